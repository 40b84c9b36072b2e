/*
 * Lets templates fill the setters' fields. SetFrames only logs a warning, so SetFramesAndPlay
 * plays the frames that the target already holds.
 */
#include "client/animation/FrameSetters.h"

#include "client/animation/CustomSpriteRender.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/scene/ComponentClass.h"

namespace tarvello {

REGISTER_COMPONENTS(SpriteMeshAnimatorPatternSetter, SpriteMeshAnimatorSetter, SpriteRenderSetter);

void SpriteMeshAnimatorPatternSetter::Describe(Fields& fields) {
    fields("Pattern", _pattern)("StartFrame", _startFrame)("EndFrame", _endFrame)("Target", _target);
    // Keeps the range from running backwards once all fields are read: a start of 5 with an end of
    // 3 becomes 5 to 5.
    fields.AfterRead([this] { _endFrame = std::max(_endFrame, _startFrame); });
}

void SpriteMeshAnimatorPatternSetter::SetFrames() {
    Log::Warning("Unresolved view.");
}

void SpriteMeshAnimatorPatternSetter::SetFramesAndPlay() {
    if (!_target) return;
    SetFrames();
    _target->Play();
}

void SpriteMeshAnimatorSetter::Describe(Fields& fields) {
    fields("FrameNames", FrameNames)("TargetAnimator", TargetAnimator);
}

void SpriteRenderSetter::Describe(Fields& fields) {
    fields("TargetRender", TargetRender)("SpriteName", SpriteName);
}

}  // namespace tarvello
