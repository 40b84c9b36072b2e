/*
 * Shows a single message in a bubble over a map object, a scenery building or a fixed point. Each
 * hint first sets its place and then calls Say, which ties its release to the end of the bubble's
 * animation. OnPush clears the bubble and the target, so that the next use starts empty.
 */
#include "mapview/floating/WorldHints.h"

#include "client/localization/LocalizationMLS.h"
#include "mapview/floating/SceneryLookers.h"
#include "mapview/land/NonPlayableBuildingView.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(HintOverObjectUI, NonPlayableBuildUI, FloatingTextObject);

}  // namespace

void WorldHint::Say(std::string_view message) {
    TooltipSettings& bubble = _hints.NewBubble();
    bubble.Init(message);
    bubble.OnAnimationEndSignal.AddOnce(Lease(), [this] { FreeObject(); });
}

void WorldHint::OnPush() {
    _hints.RemoveBubble();
    MapFollower::OnPush();
}

void HintOverObjectUI::Init(MapObjectView& target, std::string_view message) {
    Follow(target);
    Say(message);
}

void NonPlayableBuildUI::Init(NonPlayableBuildingView& target) {
    GetNode().Require<NonPlayableBuildingLooker>().Target = &target;
    Say(LocalizationMLS::GetText("NONPLAYABLEBUILD_COMING_SOON"));
}

void NonPlayableBuildUI::OnPush() {
    // Without a target the looker's late update returns early and no longer moves this node.
    GetNode().Require<NonPlayableBuildingLooker>().Target = nullptr;
    WorldHint::OnPush();
}

void FloatingTextObject::Show(Vec3 worldPoint, std::string_view message) {
    GetNode().SetPosition(worldPoint);
    Say(message);
}

}  // namespace tarvello
