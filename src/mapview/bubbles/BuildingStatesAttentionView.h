/*
 * Defines a pooled bubble that shows one attention at a time for one target. Between Retain and
 * Release, UpdateState feeds it new data, and UpdateView redraws what it already has. The data,
 * the target and the chosen attention are the state that both the icon and the tap read.
 */
#pragma once

#include <optional>

#include "core/pools/VanticPool.h"
#include "model/attentions/AttentionData.h"
#include "model/attentions/AttentionSignals.h"
#include "platform/animation/Tween.h"
#include "platform/assets/Sprite.h"
#include "platform/context/View.h"

namespace tarvello {

class Button;
class IIconProvider;
class Image;
class MapObjectLooker;
class MapObjectView;
struct ShowWindowSignal;
struct SignalOnCasinoBuildingSpinAttentionTap;
struct SignalOnConstructControllerChangeState;

/// The bubble over a building, with an icon for the most urgent thing that it wants from the player.
class BuildingStatesAttentionView final : public View, public IPoolable {
public:
    void Describe(Fields& fields) override;

    /// The same data as before changes nothing.
    void UpdateState(AttentionData data, MapObjectView& target);
    // Redraws from the stored data without the comparison in UpdateState, for when something
    // outside the data has changed. It does nothing while there is no data.
    void UpdateView();

    MapObjectView* CurrentTarget() const { return _currentTarget.Get(); }
    // Release doesn't reset this, so read it only while there is a target.
    AttentionsTypes CurrentAttentionsType() const { return _currentAttentionType; }
    // Both are needed: the data names the icon, and the registration provides the injected icon
    // provider that supplies it.
    bool CanShortPopupBeShown() const { return IsRegisteredWithContext() && _attentionData; }

    Button& AttentionButton() const { return *_attentionButton; }
    void OnShowFullPopupButtonClick();
    void SetButtonInteractability(bool interactable);
    void DisableWhileInConstructionMode(bool isConstructionModeActive);
    void ChangeAttantionSize(float size, float shiftY);

    void Retain() override;
    void Release() override;

private:
    void PostConstruct() override;
    void SetAttentionIcon(AttentionsTypes attentionType, MapObjectView* target);
    SpriteRef IconFor(AttentionsTypes attention) const;
    void StartPulse();
    void StopPulse();

    /// False when the attention has no way of its own on this building.
    bool TapByKind(const MapBuildingPtr& building);
    // False only for a City Hall or power plant that is locked or can't be upgraded. Other kinds
    // send a signal and give true.
    bool TapUpgrade(const MapBuildingPtr& building);

    Inject<IIconProvider> jIconProvider{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};
    Inject<SignalOnAchievementAttentionTap> jSignalOnAchievementAttentionTap{this};
    Inject<SignalOnTaxesAttentionTap> jSignalOnTaxesAttentionTap{this};
    Inject<SignalOnDwellingHouseCoinAttentionTap> jSignalOnDwellingHouseCoinAttentionTap{this};
    Inject<SignalOnBuildingUpgradeAttentionTap> jSignalOnBuildingUpgradeAttentionTap{this};
    Inject<SignalOnQuestsBuildingQuestsAttentionTap> jSignalOnQuestsBuildingQuestsAttentionTap{this};
    Inject<SignalOnCasinoBuildingSpinAttentionTap> jSignalOnCasinoBuildingSpinAttentionTap{this};
    Inject<SignalOnBuildingAttentionTap> jSignalOnBuildingAttentionTap{this};
    Inject<SignalOnConstructControllerChangeState> jSignalOnConstructControllerChangeState{this};

    Ref<Node> _shortPopup;
    Ref<Button> _attentionButton;
    Ref<Image> _buttonRaycastTarget;
    Ref<Node> _attentionBack;
    Ref<Image> _icon;
    Ref<MapObjectLooker> _mapObjectLooker;
    // Bounds of the pause between two pulses, which is drawn when the pulse starts. Describe
    // exposes both as fields.
    float _minAnimationDelay = 2;
    float _maxAnimationDelay = 4;

    // Empty before the first accepted update and after Release. Emptiness keeps the popup hidden
    // and lets the next data in.
    std::optional<AttentionData> _attentionData;
    AttentionsTypes _currentAttentionType = AttentionsTypes::None;
    // Null after Release, so whoever reads it must check first.
    Ref<MapObjectView> _currentTarget;
    // Loops without end until StopPulse, so a new one may start only after that.
    Tween _pulse;
};

}  // namespace tarvello
