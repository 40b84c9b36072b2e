/*
 * Wraps JSON text in an object, takes a file name out of an address, and checks the form of an
 * e-mail address with plain character sets.
 */
#include "core/utilities/Extensions.h"

#include <algorithm>

#include "platform/values/Text.h"

namespace tarvello {
namespace {

const std::string Letters = "abcdefghijklmnopqrstuvwxyz";
const std::string DomainCharacters = Letters + "0123456789-";

bool IsDottedGroups(std::string_view text, const std::string& allowed) {
    return std::ranges::all_of(Split(text, '.'), [&](const std::string& group) {
        return !group.empty() && group.find_first_not_of(allowed) == std::string::npos;
    });
}

}  // namespace

std::string StringExtensions::WrapToJsonObjectWithField(std::string_view text, std::string_view fieldName) {
    if (text.empty() || fieldName.empty()) return std::string{text};
    return fmt::format(R"({{"{}": {}}})", fieldName, text);
}

std::string StringExtensions::GetAssetBundleNameFromUrl(std::string_view url) {
    // Leaves out the last character, so a '?' at the very end does not count as a query. For an
    // empty address the size wraps round to the maximum, and substr still gives an empty view.
    const size_t query = url.substr(0, url.size() - 1).rfind('?');
    if (query == std::string_view::npos) return std::string{url};

    const std::string_view path = url.substr(0, query);
    // "a/b.c?v=1" gives "b.c". Without a slash rfind returns npos, and adding 1 wraps to 0, so the
    // whole path is kept.
    return std::string{path.substr(path.rfind('/') + 1)};
}

bool EmailValidationUtils::IsEmailValid(std::string_view email) {
    // A second '@' lands in the domain part, whose character set lacks it, and so fails there.
    const size_t at = email.find('@');
    const size_t lastDot = email.rfind('.');
    if (at == std::string_view::npos || lastDot == std::string_view::npos || lastDot < at) return false;

    const std::string_view ending = email.substr(lastDot + 1);
    return IsDottedGroups(email.substr(0, at), DomainCharacters + '_') &&
           IsDottedGroups(email.substr(at + 1), DomainCharacters) && IsDottedGroups(ending, Letters) &&
           ending.size() >= 2 && ending.size() <= 4;
}

}  // namespace tarvello
