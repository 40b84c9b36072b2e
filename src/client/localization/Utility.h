#pragma once

#include <optional>
#include <span>
#include <string>

#include "platform/assets/Texture.h"
#include "platform/values/Format.h"

namespace tarvello {

class Label;
class RawImage;

/// Small helpers for the texts of panels.
namespace Utility {

NAMED_ENUM(ETextProperty, None, Upper, Lower, Trim);

/// The units of a duration.
struct TimeValuesString {
    std::string None = "None";
    std::string D = "d";
    std::string H = "h";
    std::string M = "m";
    std::string S = "s";
    std::string MS = "ms";
    std::string Delimeter = ".";
};

// A missing widget is a warning.
void SetValueText(Label* field, const std::optional<FormatArgument>& value);
void SetValueImage(RawImage* image, TextureRef texture);

/// Applies the properties in their order.
std::string StringProperty(std::string text, std::span<const ETextProperty> properties);

/// By code point.
std::string ReverseText(std::string_view text);

/// "1h 2m 5s"; nothing for a negative time.
std::string CovertTimeFromSecond(double seconds, bool useMS, const TimeValuesString& units = {});

}  // namespace Utility

namespace LocalizationKeys {

/// In the current language.
Utility::TimeValuesString GetTimeLocalizeClass();

}  // namespace LocalizationKeys

namespace LettrinExtensions {

/// For a text that is translated already.
void SetLocalizedText(Label& field, std::string_view text);
void Localize(Label& field, std::string_view key);

// Left becomes right, and right left; any other alignment stays.
void SetArabicAlignment(Label& field);
void SetLatinicAlignment(Label& field);

}  // namespace LettrinExtensions

}  // namespace tarvello
