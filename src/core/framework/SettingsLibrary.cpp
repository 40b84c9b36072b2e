#include "core/framework/SettingsLibrary.h"

#include "platform/assets/AssetLibrary.h"

namespace tarvello {

SettingsLibrary::SettingsLibrary(AssetLibrary& assets, ReadContext context)
    : _assets(assets), _context(std::move(context)) {
    _context.IsStrict = true;
}

void SettingsLibrary::Read(const std::string& name, const std::function<void(const Json&)>& pour) const {
    const std::string path = "settings/" + name + ".json";
    try {
        pour(Json::Parse(_assets.ReadFile(path)));
        for (auto [entry, end] = _overrides.equal_range(name); entry != end; ++entry) pour(entry->second);
    } catch (const JsonError& error) {
        throw std::runtime_error(path + ": " + error.what());
    }
}

}  // namespace tarvello
