/*
 * Declares the groups that together fill the game's injector. TarvelloGameContext::MapBindings
 * calls many of them directly, and others are reached through a group that calls them, as
 * BuildingsBinds is through BuildingSystemBinds. Before adding a call, look for one inside another
 * group. A group takes the whole context when it loads settings, looks up scene objects, binds
 * mediators or passes the context on.
 */
#pragma once

#include "app/TarvelloGameContext.h"

// The groups of bindings, by the file that holds them. A group that takes only the injector needs no scene.

namespace tarvello {

// ApplicationBindings.cpp
void SettingsBinds(TarvelloGameContext& context);
void GameManagerBinds(Injector& binder);
// Binds IDebug, while the console commands are in DebugBinds.
void UtilitesBinds(Injector& binder);
void GameSettingsBinds(Injector& binder);
void CommonBinds(Injector& binder);
void ConfigsBinds(Injector& binder);

// ClientBindings.cpp
void BindResources(TarvelloGameContext& context);
// Called by SettingsBinds, so it runs before the other client groups.
void BindSound(TarvelloGameContext& context);
// Reads ClientSettings to choose touch or mouse, so SettingsBinds must have run.
void InputControllersBinds(TarvelloGameContext& context);
void LocalizationBinds(Injector& binder);
void DebugBinds(Injector& binder);

// NetBindings.cpp
void ServerBinds(Injector& binder);
void BindsMessageCallbackSignals(Injector& binder);
void BindsMessageEventHandlers(Injector& binder);

// CityBindings.cpp
void UserCityBinds(Injector& binder);
void BusinessSectorsBinds(Injector& binder);
void BuildingsBinds(Injector& binder);
void BuildingSystemBinds(TarvelloGameContext& context);

// EconomyBindings.cpp
void PlayerProfileBinds(Injector& binder);
void CommonLevelsBinds(Injector& binder);
// Needs the scene for the icon provider, which is an object there and is not made by the injector.
void ProductsBinds(TarvelloGameContext& context);
void PopulationBinds(Injector& binder);
void HappinessBinds(Injector& binder);

// MapViewBindings.cpp
void MapObjectViewBinds(TarvelloGameContext& context);
// Called by BuildingSystemBinds, as is CityCameraBinds.
void CityMapLogicBings(TarvelloGameContext& context);

// CameraBindings.cpp
void CityCameraBinds(TarvelloGameContext& context);
// Binds the camera's settings and model; the camera itself and its mediator are in
// CityCameraBinds.
void BindingCamera(TarvelloGameContext& context);
void VfxBinds(Injector& binder);

// RoadBindings.cpp
void BindRoads(TarvelloGameContext& context);

// FeatureBindings.cpp
void BindFeatures(Injector& binder);
// Binds one signal only; the restaurant service comes from BindFeatures.
void RestaurantPanelBinds(Injector& binder);
// Called by MapBindings itself and not through BindFeatures.
void CasinoBinds(Injector& binder);

// TradeBindings.cpp
void BindTrade(TarvelloGameContext& context);
void BindActionCommands(TarvelloGameContext& context);

// UiBindings.cpp
void UIsBinds(TarvelloGameContext& context);
void NotEnoughtResourcesPanelBinds(Injector& binder);

// HudBindings.cpp
void BindHud(Injector& binder);

// PanelBindings.cpp
void BindBuildingPanels(Injector& binder);
void ThereIsNoVideoPanelBinds(TarvelloGameContext& context);

// MediatorBindings.cpp
void BindPanelMediators(TarvelloGameContext& context);

// QuestBindings.cpp
void ConditionsBinds(Injector& binder);
void ConditionsLinksBinds(Injector& binder);
void QuestsBinds(Injector& binder);
void QuestPanelBinds(TarvelloGameContext& context);
void AchievementsBinds(Injector& binder);
void AchievementsPanelBinds(Injector& binder);
void AwardBinds(Injector& binder);

// TutorialBindings.cpp
void TutorialBinds(TarvelloGameContext& context);
void BubbleMessageBinds(Injector& binder);

// SocialBindings.cpp
void AnalyticsBinds(Injector& binder);
void PushNotificationsBinds(Injector& binder);
void DailyBonusBinds(Injector& binder);
void MonetizationBinds(TarvelloGameContext& context);
void SocialNetworksBinds(TarvelloGameContext& context);

// SequenceBindings.cpp
void StartApplicationSequenceBinds(TarvelloGameContext& context);

}  // namespace tarvello
