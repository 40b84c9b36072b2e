/*
 * Prepares texts for labels and writes them. StringProperty, ReverseText and CovertTimeFromSecond
 * only compute strings, while the other helpers change the widget they are given or look texts up.
 * Lookups go through LocalizationMLS::GetText and use the language of that moment; nothing here
 * updates a label when the language changes later.
 */
#include "client/localization/Utility.h"

#include <algorithm>
#include <cmath>

#include "client/localization/LocalizationMLS.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/log/Log.h"
#include "platform/values/Numbers.h"
#include "platform/values/Text.h"
#include "platform/values/Utf8.h"

namespace tarvello {

void Utility::SetValueText(Label* field, const std::optional<FormatArgument>& value) {
    if (!field) return Log::Warning("Utility::SetValueText obj - NULL");
    // An absent value empties the label rather than leaving its old text.
    LettrinExtensions::SetLocalizedText(*field, value ? ToText(*value) : "");
}

void Utility::SetValueImage(RawImage* image, TextureRef texture) {
    if (!image) return Log::Warning("Utility::SetValueImage obj - NULL");
    image->SetTexture(std::move(texture));
}

std::string Utility::StringProperty(std::string text, std::span<const ETextProperty> properties) {
    // Each property works on the result of the one before, so Upper followed by Lower ends in
    // lower case. None changes nothing.
    for (const ETextProperty property : properties) {
        if (property == ETextProperty::Upper) text = ToUpper(text);
        if (property == ETextProperty::Lower) text = ToLower(text);
        if (property == ETextProperty::Trim) text = std::string{Trim(text)};
    }
    return text;
}

std::string Utility::ReverseText(std::string_view text) {
    // Decoded first, since reversing the bytes would break multi-byte UTF-8 characters.
    std::u32string codePoints = Utf8::Decode(text);
    std::ranges::reverse(codePoints);
    return Utf8::Encode(codePoints);
}

std::string Utility::CovertTimeFromSecond(double seconds, bool useMS, const TimeValuesString& units) {
    if (seconds == 0) return units.None;

    // Rounded once, before the split, so that the carry reaches the larger units: 59.9996 becomes
    // 60000 ms and gives one minute, not 60 seconds.
    const auto milliseconds = SaturatingCast<int64_t>(std::round(seconds * 1000));
    const int64_t whole = milliseconds / 1000;
    std::string text;
    const auto add = [&text](int64_t count, std::string_view before, std::string_view unit, std::string_view after) {
        // Parts that are zero are left out along with their separators. With milliseconds, 90061.5
        // gives "1d 1h 1m 1s.500ms"; days do not wrap, the smaller units do.
        if (count > 0) text += fmt::format("{}{}{}{}", before, count, unit, after);
    };
    add(whole / 86400, "", units.D, " ");
    add(whole / 3600 % 24, "", units.H, " ");
    add(whole / 60 % 60, "", units.M, " ");
    add(whole % 60, "", units.S, "");
    if (useMS) add(milliseconds % 1000, units.Delimeter, units.MS, "");
    return text;
}

Utility::TimeValuesString LocalizationKeys::GetTimeLocalizeClass() {
    const auto text = [](std::string_view key) { return LocalizationMLS::GetText(key); };
    // Filled by position, so the order must stay that of the fields in TimeValuesString.
    return {text("TIME_NONE"), text("TIME_D"),  text("TIME_H"),        text("TIME_M"),
            text("TIME_S"),    text("TIME_MS"), text("TIME_DELIMETER")};
}

void LettrinExtensions::SetLocalizedText(Label& field, std::string_view text) {
    field.SetText(text);
}

void LettrinExtensions::Localize(Label& field, std::string_view key) {
    SetLocalizedText(field, LocalizationMLS::GetText(key));
}

void LettrinExtensions::SetArabicAlignment(Label& field) {
    if (field.Alignment() == TextAlign::Left) field.SetAlignment(TextAlign::Right, field.VerticalAlignment());
}

void LettrinExtensions::SetLatinicAlignment(Label& field) {
    if (field.Alignment() == TextAlign::Right) field.SetAlignment(TextAlign::Left, field.VerticalAlignment());
}

}  // namespace tarvello
