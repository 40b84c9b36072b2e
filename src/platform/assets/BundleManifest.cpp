#include "platform/assets/BundleManifest.h"

#include <algorithm>
#include <sstream>

#include <fmt/format.h>

#include "platform/assets/Bundle.h"

namespace tarvello {
namespace {

/// A name becomes part of a path or an address, so it must not be able to lead anywhere else.
bool IsPlainName(std::string_view name) {
    return name.find_first_not_of("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_-") == name.npos;
}

bool IsHash(std::string_view text) {
    return text.size() == 32 && text.find_first_not_of("0123456789abcdef") == text.npos;
}

}  // namespace

BundleManifest::BundleManifest(const BundleDocument& document) {
    std::istringstream words(document.Text);
    for (std::string name, hash; words >> name;) {
        if (!(words >> hash) || !IsPlainName(name) || !IsHash(hash)) {
            throw std::runtime_error(fmt::format("The manifest {} is damaged", document.Origin));
        }
        _names.push_back(name);
        _hashes.push_back(hash);
    }
}

std::string BundleManifest::HashOf(std::string_view name) const {
    const auto found = std::ranges::find(_names, name);
    return found == _names.end() ? "" : _hashes[found - _names.begin()];
}

}  // namespace tarvello
