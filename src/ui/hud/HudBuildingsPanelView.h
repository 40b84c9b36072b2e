/*
 * Holds the three sectors' shop buttons in one common shape, so that counting, pulsing and opening
 * work alike for each, and adds a lock for the farm alone. The template fills the buttons, images
 * and tooltip through `Describe`, and the methods that use them need that done first. Other code
 * may set the lock, start a pulse or open a shop, while the counters also keep themselves up to
 * date from `OnStart` on.
 */
#pragma once

#include "core/framework/Views.h"
#include "core/values/ModelIds.h"
#include "platform/animation/Tween.h"
#include "platform/render/Material.h"

namespace tarvello {

class Button;
class HudNotificationButton;
class HudViewTooltip;
class IBuildingsUnlockService;
class IMapObjectsData;
class Image;
struct AchievementCompletedSignal;
struct BuildingConstructionStartedSignal;
struct PlayerOpenedPanelSignal;
struct RoadConstructSetActiveSignal;
struct ShowWindowSignal;
struct SignalOnBuildingRepaired;
struct SignalOnBuildingUnlocked;
struct SignalOnMapObjectBuildFinished;
struct SignalOnQuestAchive;
struct SignalOnQuestComplete;
struct SignalOnUserAchievementUnlocked;
struct SignalOnUserAchievmentsInit;
struct UserLevelUpSignal;

/// A shop button for each sector, with the number of buildings that the player may still build there.
class HudBuildingsPanelView final : public AView {
public:
    void Describe(Fields& fields) override;

    // A plain dereference of the template's link, so it is valid only after `Describe` has filled
    // it.
    Button& CityBuildingsButton() const { return *_city.Button; }
    Button& FarmBuildingsButton() const { return *_farm.Button; }
    Button& IndustryBuildingsButton() const { return *_industry.Button; }

    bool FarmLocked() const { return _farmLocked; }
    // Sets the flag, the lock's node and the images together, so that look and click agree.
    void SetFarmLocked(bool locked);

    /// The level that the locked farm's hint names.
    void SetUnlockGetter(std::string level);

    void UpdateBuildingsNotifications();
    // Does not look at the farm's lock; only the click on the farm button does.
    void StartBuildingInSector(BusinessSectorsTypes sector);

    // A pulse that leads the player to the button.
    void DoCityAnimation(bool play) { _city.Pulse(play); }
    void DoAgroAnimation(bool play) { _farm.Pulse(play); }
    void DoIndustryAnimation(bool play) { _industry.Pulse(play); }

private:
    // Each button has its own tween, so one can pulse while another is stopped.
    struct ShopButton {
        void Describe(Fields& fields);
        void Pulse(bool play);

        // Qualified, because the member's name hides the class inside this struct.
        Ref<tarvello::Button> Button;
        Ref<HudNotificationButton> Notification;
        // Kept so that it can be killed, since the pulse loops endlessly.
        Tween Pulsing;
    };

    void OnStart() override;
    void OnAgroClicked();
    void OnFarmLockedClick();
    // Each type once; empty when the sector has no list.
    std::vector<Id_IMapObjectType> GetMapObjectTypes(BusinessSectorsTypes sector) const;

    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};
    Inject<RoadConstructSetActiveSignal> jRoadConstructSetActiveSignal{this};
    Inject<PlayerOpenedPanelSignal> jSignalPlayerOpenedPanel{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};
    // This signal and those below it serve only to trigger a recount. Each must also be passed to
    // `recountOn` in `OnStart` to have an effect.
    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};
    Inject<SignalOnMapObjectBuildFinished> jOnMapBuildFinishedSignal{this};
    Inject<BuildingConstructionStartedSignal> jBuildingConstructionStartedSignal{this};
    Inject<SignalOnBuildingUnlocked> jOnBuildingUnlockedSignal{this};
    Inject<SignalOnBuildingRepaired> jSignalOnBuildingRepaired{this};
    Inject<SignalOnUserAchievmentsInit> jSignalOnUserAchievmentsInit{this};
    Inject<AchievementCompletedSignal> jAchievementCompletedSignal{this};
    Inject<SignalOnUserAchievementUnlocked> jSignalOnUserAchievementUnlocked{this};
    Inject<SignalOnQuestAchive> jSignalOnQuestAchive{this};
    Inject<SignalOnQuestComplete> jSignalOnQuestComplete{this};

    ShopButton _city;
    ShopButton _farm;
    ShopButton _industry;
    std::vector<Ref<Image>> _farmImages;
    Ref<Node> _farmLock;
    MaterialRef _locked;
    Ref<HudViewTooltip> _hudViewTooltip;
    // Until the first `SetFarmLocked`, clicks treat the farm as open, and the lock's node stays as
    // the template has it.
    bool _farmLocked = false;
};

}  // namespace tarvello
