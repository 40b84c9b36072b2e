/*
 * Asks for the cinema lesson to be launched when a cinema gains its road, and queues that lesson.
 * The signal only makes the request; the actions are built when the lesson is started, from a
 * fresh search of the map.
 */
#include "tutorial/soft/SoftTutorialView.h"

#include "mapview/MapObjectView.h"
#include "model/objects/IMapObject.h"
#include "model/objects/MapObjectSignals.h"
#include "tutorial/TutorialSignals.h"

namespace tarvello {

class CinemaPanelView;

void SoftTutorialViewCinema::PostConstruct() {
    SoftTutorialView::PostConstruct();
    jSignalOnBuildingRoadConnectionChanged->AddListener(this, [this](const MapObjectPtr& object) {
        // The signal also comes for other buildings and for lost connections, so both are filtered
        // out.
        if (object->MapObjectType() == MapObjectintTypes::Cinema && object->IsConnectedToGeneralRoad())
            jSignalLaunchSoftTutorial->Dispatch(SoftTutorialType(), false);
    });
}

void SoftTutorialViewCinema::AddTutorialActions() {
    Ref<MapObjectView> cinema{FindMapObjectView(BusinessSectorsTypes::Town, MapObjectintTypes::Cinema)};
    if (!cinema) cinema = FindMapObjectView(BusinessSectorsTypes::Global, MapObjectintTypes::Cinema);
    if (!cinema) return Skip("Cinema not found. Tutorial Step: ");

    // Looks at the reference again when called, and gives null if it has become empty by then.
    const auto findCinema = [cinema] { return cinema ? &cinema->GetNode() : nullptr; };
    AddShowBuildingPanelAction(TypeId::Of<CinemaPanelView>(), BusinessSectorsTypes::Town, findCinema, {}, {},
                               PointerMode::Tap, false)
        .SetInputState(InputActionType::Tap);
    AddOnlyDialogAction("SOFT_TUTORIAL_REPLIC_LEVEL_4_WATCH_VIDEO", DialogCharacter::Girl, DialogPosition::Left,
                        CharacterExpression::LookAt)
        .SetCamera(*cinema->MapObjectModel());
}

}  // namespace tarvello
