/*
 * Converts the screen point to a world position, because the mediator that receives the signal
 * converts it back. A null `destination` leaves the choice to the target's counter.
 */
#include "ui/rewards/RewardFlights.h"

#include "client/camera/IGameCamera.h"
#include "platform/canvas/RectTransform.h"

namespace tarvello {

void RewardFlights::Fly(FlyDestinationType target, Vec3 screenPoint, int amount, SpriteRef sprite,
                        Ref<RectTransform> destination) const {
    AddItemSettings gain{target, jGameCamera->ScreenToWorldPoint(screenPoint), amount, std::move(sprite)};
    gain.Destination = destination;
    jAddRewardItemSignal->Dispatch(gain);
}

}  // namespace tarvello
