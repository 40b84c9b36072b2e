#pragma once

#include <string>
#include <string_view>

/// Text by code point. A damaged byte reads as one `Replacement`, never as an error.
namespace tarvello::Utf8 {

inline constexpr char32_t Replacement = 0xFFFD;

/// Removes the first code point from a text that is not empty.
char32_t TakeFirst(std::string_view& text);
void Append(std::string& text, char32_t codePoint);

std::u32string Decode(std::string_view text);
std::string Encode(std::u32string_view codePoints);

size_t Length(std::string_view text);

/// As much of that range as there is. The result points into `text`.
std::string_view Substring(std::string_view text, size_t start, size_t count = std::string_view::npos);

char32_t ToUpper(char32_t codePoint);
char32_t ToLower(char32_t codePoint);
bool IsLetterOrDigit(char32_t codePoint);
bool IsSpace(char32_t codePoint);

}  // namespace tarvello::Utf8
