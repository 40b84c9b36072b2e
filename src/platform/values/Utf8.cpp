/*
 * Reads and writes UTF-8 one code point at a time. `TakeFirst` consumes the front of a view and
 * `Append` encodes onto the end of a string; decoding, encoding, counting and slicing are loops
 * over them. Both turn what is invalid into `Replacement`, so those loops need no error path. Case
 * mapping and character classes use one locale object, created on first use and kept, and not the
 * process's current locale.
 */
#include "platform/values/Utf8.h"

#include <bit>
#include <clocale>
#include <cwctype>

namespace tarvello::Utf8 {
namespace {

/// The C library's Unicode tables, which belong to no language.
locale_t Unicode() {
    static const locale_t tables = [] {
        const locale_t unicode = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
        return unicode ? unicode : newlocale(LC_CTYPE_MASK, "C", nullptr);
    }();
    return tables;
}

bool IsValid(char32_t codePoint) {
    // The range 0xD800 to 0xDFFF is reserved for UTF-16 surrogates, which are not characters of
    // their own.
    return codePoint <= 0x10FFFF && (codePoint < 0xD800 || codePoint > 0xDFFF);
}

size_t EncodedSize(char32_t codePoint) {
    return codePoint < 0x80 ? 1 : codePoint < 0x800 ? 2 : codePoint < 0x10000 ? 3 : 4;
}

std::string_view Skip(std::string_view text, size_t count) {
    for (; count > 0 && !text.empty(); --count) TakeFirst(text);
    return text;
}

}  // namespace

char32_t TakeFirst(std::string_view& text) {
    const auto lead = static_cast<unsigned char>(text.front());
    // Only the lead byte is removed before the checks, so a broken sequence costs one byte and
    // reading resumes right after it.
    text.remove_prefix(1);
    if (lead < 0x80) return lead;

    const size_t size = std::countl_one(lead);
    // The leading one bits give the length. A single one marks a continuation byte, which cannot
    // start a sequence.
    if (size < 2 || size > 4 || size - 1 > text.size()) return Replacement;
    char32_t codePoint = lead & 0x7F >> size;
    for (const char next : text.substr(0, size - 1)) {
        if ((next & 0xC0) != 0x80) return Replacement;
        // For the bytes C3 A9, the lead leaves 3 and the next adds 0x29: 3 << 6 | 0x29 is 0xE9.
        codePoint = codePoint << 6 | (next & 0x3F);
    }
    // Refuses overlong forms: C0 AF would decode to 0x2F, which needs only one byte.
    if (!IsValid(codePoint) || EncodedSize(codePoint) != size) return Replacement;
    text.remove_prefix(size - 1);
    return codePoint;
}

void Append(std::string& text, char32_t codePoint) {
    if (!IsValid(codePoint)) codePoint = Replacement;
    const size_t size = EncodedSize(codePoint);
    size_t shift = 6 * (size - 1);
    // The cast keeps the low byte, where the shifted 0xFF00 leaves `size` leading ones: for two
    // bytes 0xC0, so 0xE9 starts with 0xC3.
    text += static_cast<char>(size == 1 ? codePoint : 0xFF00 >> size | codePoint >> shift);
    while (shift > 0) text += static_cast<char>(0x80 | (codePoint >> (shift -= 6) & 0x3F));
}

std::u32string Decode(std::string_view text) {
    std::u32string codePoints;
    while (!text.empty()) codePoints += TakeFirst(text);
    return codePoints;
}

std::string Encode(std::u32string_view codePoints) {
    std::string text;
    for (const char32_t codePoint : codePoints) Append(text, codePoint);
    return text;
}

size_t Length(std::string_view text) {
    size_t length = 0;
    for (; !text.empty(); ++length) TakeFirst(text);
    return length;
}

std::string_view Substring(std::string_view text, size_t start, size_t count) {
    text = Skip(text, start);
    // The bytes to keep are those that skipping `count` code points would consume.
    return text.substr(0, text.size() - Skip(text, count).size());
}

char32_t ToUpper(char32_t codePoint) {
    return towupper_l(codePoint, Unicode());
}

char32_t ToLower(char32_t codePoint) {
    return towlower_l(codePoint, Unicode());
}

bool IsLetterOrDigit(char32_t codePoint) {
    return iswalnum_l(codePoint, Unicode());
}

bool IsSpace(char32_t codePoint) {
    // The tables leave out the spaces that do not break a line.
    return iswspace_l(codePoint, Unicode()) || codePoint == 0xA0 || codePoint == 0x2007 || codePoint == 0x202F;
}

}  // namespace tarvello::Utf8
