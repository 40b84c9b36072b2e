/*
 * Writes the localized unlock hint and plays its short appearance. The level is kept as text, so a
 * change of language can build the sentence again without asking for it.
 */
#include "ui/hud/HudViewTooltip.h"

#include "client/localization/LocalizationUtils.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(HudViewTooltip);

void HudViewTooltip::Describe(Fields& fields) {
    fields("Text", _text);
}

void HudViewTooltip::OnStart() {
    if (LocalizationMLS* localization = LocalizationMLS::Instance()) {
        localization->OnChangedLanguage.AddListener(this, &HudViewTooltip::OnLanguageChange);
    }
    // Needed even without a localization instance, as the label has no text from here until then.
    OnLanguageChange();
}

void HudViewTooltip::SetUnlockLevel(std::string level) {
    _unlockLevel = std::move(level);
    OnLanguageChange();
}

void HudViewTooltip::OnLanguageChange() {
    _text->SetText(LocalizationUtils::Localize("HINT_UNLOCK_SECTOR_LEVEL", _unlockLevel));
}

void HudViewTooltip::AnimationIn() {
    if (_showing.IsActive()) return;

    auto& group = GetNode().Require<CanvasGroup>();
    // The last run ended at alpha 0, so without this a second hint would stay invisible.
    group.Alpha = 1;
    // Grows from scale 0 in 0.16, waits 1 and fades in 0.1, which makes 1.26 in all.
    _showing = Tweens::Sequence(this)
                   .Append(Tweens::Scale(GetNode(), 0.0f, 0.16f).From())
                   .AppendInterval(1)
                   .Append(Tweens::Fade(group, 0, 0.1f));
}

}  // namespace tarvello
