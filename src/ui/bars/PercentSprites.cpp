/*
 * Turns an amount into a whole percentage and shows the sprite of the first range, in list order,
 * that holds it. Two of the components read their source at each update, while the third is handed
 * its value by a caller. In all three the sprite reaches the image through ShowIfAny, so an amount
 * without a sprite leaves the old picture standing.
 */
#include "ui/bars/PercentSprites.h"

#include "platform/canvas/controls/Slider.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"
#include "ui/bars/HorizontalProgressBar.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(SpriteChanger, FillImagePercentSprites, SliderChangePercentageGraphics);

// Ranges are compared in whole percentages, so 0 to 49 followed by 50 to 100 leaves no gap for an
// amount such as 0.495.
int ToPercent(float amount) {
    return SaturatingCast<int>(amount * 100);
}

void ShowIfAny(Image* image, const SpriteRef& sprite) {
    if (image && sprite) image->SetSprite(sprite);
}

}  // namespace

void SliderFill::Describe(Fields& fields) {
    fields("Fill", Fill)("Min", MinValueToShowInPercents)("Max", MaxValueToShowInPercents);
}

void ProgressBarStates::Describe(Fields& fields) {
    fields("SliderFills", SliderFills);
}

SpriteRef ProgressBarStates::FindSprite(float fillAmount) const {
    const int percent = ToPercent(fillAmount);
    // The order of the list decides where ranges overlap: with 0 to 50 and 50 to 100, an amount of
    // 0.5 takes the first.
    for (const SliderFill& range : SliderFills) {
        if (range.MinValueToShowInPercents <= percent && percent <= range.MaxValueToShowInPercents) return range.Fill;
    }
    return nullptr;
}

SpriteRef ProgressBarStates::GetSprite(float fillAmount) const {
    const SpriteRef sprite = FindSprite(fillAmount);
    // Only the sprite is tested, so a matching range whose Fill is unset falls back to the first
    // range as well. An empty list gives null, and front() is not reached.
    return sprite || SliderFills.empty() ? sprite : SliderFills.front().Fill;
}

void SpriteChanger::Describe(Fields& fields) {
    fields("TargetImage", _targetImage);
    _barStates.Describe(fields);
}

void SpriteChanger::SetValue(float value) {
    _value = Clamp01(value);
    ShowIfAny(_targetImage.Get(), _barStates.GetSprite(_value));
}

void FillImagePercentSprites::Describe(Fields& fields) {
    fields("Image", _image)("ProgressBar", _progressBar);
    _states.Describe(fields);
}

void FillImagePercentSprites::OnUpdate() {
    ShowIfAny(_image.Get(), _states.FindSprite(_progressBar->FillAmount()));
}

void SliderChangePercentageGraphics::Describe(Fields& fields) {
    fields("Slider", _slider);
    _states.Describe(fields);
}

void SliderChangePercentageGraphics::OnUpdate() {
    if (!_slider) return;
    const int percent = ToPercent(_slider->Value());
    // The exchange stores the new percentage and compares the old one, so a move within the same
    // percentage ends here without a search.
    if (std::exchange(_cachedPercentageSliderValue, percent) == percent) return;
    ShowIfAny(GetNode().Get<Image>(), _states.FindSprite(_slider->Value()));
}

}  // namespace tarvello
