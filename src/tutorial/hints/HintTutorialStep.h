#pragma once

#include "core/game/IHintTutorial.h"
#include "platform/reactive/Routine.h"
#include "tutorial/LessonView.h"
#include "ui/framework/IUIManager.h"

namespace tarvello {

class BasePopupView;
class IMapObjectPlacementService;
class PlotFinder;
class UIPanelView;
struct SignalOnBuyMissingProductsAction;

/// Every hint class has a constant `Attribute` of this type, by which the runner knows it.
struct HintStepAttribute {
    HintType Step;
};

/// The base of the hints. Unlike the tutorial, a hint meets a player who may lack what it asks for: when the game
/// refuses an act, the hint lets them read why. It goes on if they buy what is missing, and ends if they decline.
class HintTutorialStep : public LessonView {
public:
    /// Also waits for the popups that are open to be closed.
    void BaseInit() override;
    void ForceCompleteStep();

    /// It has ended before its script did.
    bool HasGivenUp() const { return _hasGivenUp; }

    /// Otherwise it has found nothing to teach, or has gone on without a word.
    bool HasSpoken() const;

    /// The player comes from the hint before, and knows what this one is about.
    bool IsLedOn = false;

protected:
    void PostConstruct() override;

    /// Whether the script points the way through the offer of missing products.
    virtual bool LeadsThroughPurchases() const { return false; }

    /// Whether the building could be put there now.
    bool HasRoomFor(const BuildingPlace& place) const;

    /// The best place near that cell for a building that may stand anywhere.
    BuildingPlace ProposePlace(const BuildingPlace& any, Vector2F cell) const;

    /// A first line for a script that would otherwise begin with an arrow. Whoever is led on does without.
    void Introduce(const MapObjectView& building, std::string_view key, DialogCharacter character);

    /// Logs that the hint has nothing to do.
    void SkipHint(std::string_view reason) const;

    /// Null unless it is open, and not on its way out.
    template <class Panel>
    Panel* OpenPanel() const {
        auto* panel = jUIManager->GetActiveView<Panel>();
        return panel && !panel->IsHiding() ? panel : nullptr;
    }

    /// The touch that closes a dialog also reaches the panel under it. So its controls are switched off until the hint
    /// ends; an action switches on the one that it points at.
    void LockControls(const UIPanelView& panel);

    /// Has the player open the building's panel, unless it is open; locks its controls, and lets the script go on.
    template <class Panel>
    TutorialAction& AddVisit(MapObjectView& building, std::function<void(Panel&)> then) {
        LockOnOpening(TypeId::Of<Panel>());
        return AddTapToOpen(building, TypeId::Of<Panel>()).AddCompleteListener([this, then] {
            Panel* panel = OpenPanel<Panel>();
            if (!panel) return StartOver();
            LockControls(*panel);
            then(*panel);
        });
    }

private:
    /// As if the player held it; null for an unknown type.
    MapObjectPtr NewBuilding(const BuildingPlace& place) const;

    void LockOnOpening(TypeId panel);
    void OnPopupOpened(BasePopupView& popup);
    Routine AwaitDecision();

    Inject<IMapObjectPlacementService> jPlacementService{this};
    Inject<PlotFinder> jPlotFinder{this};
    Inject<SignalOnBuyMissingProductsAction> jSignalOnBuyMissingProductsAction{this};

    bool _isAwaitingDecision = false;
    bool _hasBought = false;
    bool _hasGivenUp = false;
};

}  // namespace tarvello
