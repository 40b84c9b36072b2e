#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace tarvello {

struct BundleDocument;

/// Which bundles there are, in loading order, and the version of each.
class BundleManifest {
public:
    /// Reads the one document of a manifest bundle. Throws an error that names it when it is damaged.
    explicit BundleManifest(const BundleDocument& document);

    const std::vector<std::string>& Names() const { return _names; }

    /// The 128-bit hash of the bundle's file, as 32 hexadecimal digits; empty for a bundle that is not listed.
    std::string HashOf(std::string_view name) const;

private:
    std::vector<std::string> _names;
    std::vector<std::string> _hashes;
};

}  // namespace tarvello
