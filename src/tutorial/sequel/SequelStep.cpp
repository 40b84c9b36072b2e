/*
 * Supplies the building blocks that the sequel steps put together: a spoken line, a checked search
 * for a building, and the two halves of a factory lesson. AddFactoryJob starts a product, and
 * AddEmptyFactory later has the finished goods collected. Both go through FindOrSkip, so a missing
 * factory is logged in one place and the caller just stops.
 */
#include "tutorial/sequel/SequelStep.h"

#include "mapview/MapObjectView.h"
#include "tutorial/actions/ProductionActions.h"
#include "ui/framework/IUIManager.h"

namespace tarvello {

class FactoryPanelView;
class FxPopUpPanelView;

TutorialAction& SequelStep::Tell(std::string term, DialogCharacter character, CharacterExpression expression) {
    return AddOnlyDialogAction(std::move(term), character, DialogPosition::Left, expression);
}

MapObjectView* SequelStep::FindOrSkip(BusinessSectorsTypes sector, MapObjectintTypes kind) const {
    MapObjectView* view = FindMapObjectViewOnMapByType(sector, kind, 0);
    // A view of another kind counts as none, so callers can rely on the kind they asked for.
    if (view && view->MapObjectModel()->MapObjectType() == kind) return view;
    SkipStep("Building does not exist");
    return nullptr;
}

void SequelStep::AddFactoryJob(BusinessSectorsTypes sector, Id_Product product, std::string term,
                               DialogCharacter character) {
    MapObjectView* factory = FindOrSkip(sector, MapObjectintTypes::Factory);
    if (!factory) return;

    Tell(std::move(term), character, CharacterExpression::LookAt);
    AddTapToOpen(*factory, TypeId::Of<FactoryPanelView>());
    AddWaitForSecondsAction(0.1f);
    AddStartProductionAction(product, 0, MapObjectintTypes::Factory, sector);
    AddWaitForSecondsAction(3);
}

bool SequelStep::AddEmptyFactory(BusinessSectorsTypes sector) {
    const bool isInPanel = jUIManager->IsViewVisible<FactoryPanelView>();
    // Clears the way to the factory on the map. This comes before the search, so the screen is
    // cleared even when the result is false.
    if (!isInPanel) jUIManager->HideAll();
    const MapObjectView* view = FindOrSkip(sector, MapObjectintTypes::Factory);
    if (!view) return false;

    const auto factory = view->ModelAs<IProductionBuilding>();
    // Takes effect at once on the model, while the collecting is only being queued.
    factory->MaximalSlotsCount = 2;
    AddCollectProducts(factory, isInPanel);
    return true;
}

void SequelStep::AddWaitForFanfare() {
    AddWaitForPanelShowAction(TypeId::Of<FxPopUpPanelView>(), true);
    AddWaitForPanelCloseAction(TypeId::Of<FxPopUpPanelView>(), true);
}

}  // namespace tarvello
