#pragma once

#include "platform/assets/AssetLibrary.h"
#include "platform/json/Fields.h"

namespace tarvello {

/// Hands the contents of settings/NAME.json to `read`. An error, in the text or from `read`, names the file.
auto ReadSettingsFile(const AssetLibrary& assets, std::string_view name, std::invocable<const Json&> auto read) {
    const std::string path = fmt::format("settings/{}.json", name);
    try {
        return read(Json::Parse(assets.ReadFile(path)));
    } catch (const JsonError& error) {
        throw JsonError(fmt::format("{}: {}", path, error.what()));
    }
}

/// Reads settings/NAME.json strictly.
template <class T>
T ReadSettings(const AssetLibrary& assets, std::string_view name) {
    return ReadSettingsFile(assets, name, [](const Json& json) { return FromJson<T>(json, ReadContext::Strict()); });
}

}  // namespace tarvello
