#pragma once

#include "app/TarvelloGameContext.h"

namespace tarvello {

// One function, and one file, for each area of the game.
void BindApplication(TarvelloGameContext& context);
void BindNet(TarvelloGameContext& context);
void BindClientServices(TarvelloGameContext& context);
void BindCity(TarvelloGameContext& context);
void BindEconomy(TarvelloGameContext& context);
void BindMapView(TarvelloGameContext& context);
void BindCamera(TarvelloGameContext& context);
void BindRoads(TarvelloGameContext& context);
void BindUi(TarvelloGameContext& context);
void BindHud(TarvelloGameContext& context);
void BindPanels(TarvelloGameContext& context);
void BindProductionPanels(TarvelloGameContext& context);
void BindFeatures(TarvelloGameContext& context);
void BindTrade(TarvelloGameContext& context);
void BindQuests(TarvelloGameContext& context);
void BindTutorial(TarvelloGameContext& context);
void BindSocial(TarvelloGameContext& context);
void BindSequences(TarvelloGameContext& context);

// The parts of those that need no scene.
void BindNetServices(Injector& binder);
void BindAwards(Injector& binder);

}  // namespace tarvello
