/*
 * Switches nodes to other layout values according to the shape of the screen. Most of the
 * components here only hold values and an `ApplyState` that writes them to the node; their base,
 * `TargetRatioUiScaler`, decides when that is called. `AspectRatioScaler` and
 * `RectTransformPositioner` go without that base and read the screen's aspect themselves, the one
 * to blend between two sets of values, the other to choose at a fixed limit. `Describe` ties the
 * members to named fields, and a scaler with the base must call the base's version too, or the
 * base's settings would be left out.
 */
#include "ui/scaling/UiScalers.h"

#include "platform/animation/Animator.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(RectTransformUiScaler, TransformScalerUi, GridLayoutScaler, HorizontalOrVerticalLayoutScaler,
                    LayoutElementScaler, AnimationSwapScaler, FontScaler, AspectRatioScaler, RectTransformPositioner);

}  // namespace

void RectTransformUiScaler::Describe(Fields& fields) {
    TargetRatioUiScaler::Describe(fields);
    fields("Insets", _insets)("Size", _size)("LocalPosition", _localPosition);
}

void RectTransformUiScaler::ApplyState() {
    auto& rect = GetNode().Require<RectTransform>();
    // A size of zero both ways means that the insets count, and `_localPosition` is then ignored.
    // The right and top insets are negated because offsets grow rightwards and upwards: an inset
    // of 10 on the right is an offset of -10.
    if (_size == Vec2{0}) return rect.SetOffsets({_insets.Left, _insets.Bottom}, {-_insets.Right, -_insets.Top});
    rect.SetSizeDelta(_size);
    rect.SetAnchoredPosition(_localPosition);
}

void TransformScalerUi::Describe(Fields& fields) {
    TargetRatioUiScaler::Describe(fields);
    fields("TargetScale", _targetScale)("TargetLocalPositon", _targetLocalPositon);
}

void TransformScalerUi::ApplyState() {
    GetNode().SetLocalScale(_targetScale);
    // The scale is written in any case, but the position only if one was given, so a node without
    // a `RectTransform` can still be scaled.
    if (_targetLocalPositon) GetNode().Require<RectTransform>().SetAnchoredPosition(*_targetLocalPositon);
}

void GridLayoutScaler::Describe(Fields& fields) {
    TargetRatioUiScaler::Describe(fields);
    fields("Padding", _padding)("CellSize", _cellSize)("Spacing", _spacing)("ConstraintCount", _constraintCount);
}

void GridLayoutScaler::ApplyState() {
    auto& grid = GetNode().Require<GridLayout>();
    grid.SetCellSize(_cellSize);
    grid.SetSpacing(_spacing);
    grid.SetColumns(_constraintCount);
    grid.SetPadding(_padding);
}

void HorizontalOrVerticalLayoutScaler::Describe(Fields& fields) {
    TargetRatioUiScaler::Describe(fields);
    fields("Padding", _padding)("Spacing", _spacing);
}

void HorizontalOrVerticalLayoutScaler::ApplyState() {
    auto& group = GetNode().Require<LayoutGroup>();
    group.SetPadding(_padding);
    group.SetSpacing(_spacing);
}

void LayoutElementScaler::Describe(Fields& fields) {
    TargetRatioUiScaler::Describe(fields);
    fields("PrefferedWidth", _prefferedWidth)("PrefferedHeight", _prefferedHeight);
}

void LayoutElementScaler::ApplyState() {
    GetNode().Require<LayoutElement>().SetPreferredSize({_prefferedWidth, _prefferedHeight});
}

void AnimationSwapScaler::Describe(Fields& fields) {
    TargetRatioUiScaler::Describe(fields);
    fields("Clip", _clip);
}

void AnimationSwapScaler::ApplyState() {
    GetNode().Require<Animator>().SetInitial(_clip);
}

void FontScaler::Describe(Fields& fields) {
    TargetRatioUiScaler::Describe(fields);
    fields("TargetFontSize", _targetFontSize);
}

void FontScaler::ApplyState() {
    GetNode().Require<Label>().SetFontSize(_targetFontSize);
}

void AspectRatioScaler::Params::Describe(Fields& fields) {
    fields("Width", Width)("Height", Height)("Scale", Scale)("Position", Position);
}

void AspectRatioScaler::Describe(Fields& fields) {
    // The three moments are separate flags, unlike the single update type of `BaseUiScaler`, so
    // several can be on at once.
    fields("From", _from)("To", _to)("OnCreate", _onCreate)("OnStart", _onStart)("EveryFrame", _everyFrame);
}

void AspectRatioScaler::CalculateIf(bool due) {
    if (!due) return;
    const float range = _to.Aspect() - _from.Aspect();
    // Two equal shapes would divide by zero, so they give the values of `_from`. From 4:3 to 16:9,
    // a screen of 3:2 gives (1.5 - 1.333) / 0.444 = 0.375, and scales of 1 and 2 blend to 1.375.
    // `_from` may also be the wider one, since both signs then flip. Outside the two shapes the
    // clamp holds the nearer end.
    const float share = range == 0 ? 0 : Clamp01((ScreenAspect() - _from.Aspect()) / range);
    GetNode().SetLocalScale(glm::mix(_from.Scale, _to.Scale, share));
    GetNode().SetLocalPosition(glm::mix(_from.Position, _to.Position, share));
}

void RectTransformPositioner::Describe(Fields& fields) {
    fields("Target", _target)("OptimalPosition", _optimalPosition);
}

void RectTransformPositioner::OnEnable() {
    // The limit lies between 4:3 (1.33) and 3:2 (1.5). It is tested at each enabling only, and a
    // narrower screen leaves the target where it is.
    if (ScreenAspect() > 1.4f) _target->SetAnchoredPosition(_optimalPosition->AnchoredPosition());
}

}  // namespace tarvello
