/*
 * Reads a settings file and then pours the overrides of the same name over it, through the same
 * callback.
 */
#include "core/framework/SettingsLibrary.h"

#include "platform/assets/Settings.h"

namespace tarvello {

SettingsLibrary::SettingsLibrary(AssetLibrary& assets, ReadContext context)
    : _assets(assets), _context(std::move(context)) {
    _context.IsStrict = true;
}

void SettingsLibrary::Read(const std::string& name, const std::function<void(const Json&)>& pour) const {
    ReadSettingsFile(_assets, name, [&](const Json& file) {
        pour(file);
        // Equal keys keep the order in which they were added, so of two overrides for one member
        // the later wins.
        for (auto [entry, end] = _overrides.equal_range(name); entry != end; ++entry) pour(entry->second);
    });
}

}  // namespace tarvello
