#pragma once

#include "platform/assets/AssetLibrary.h"
#include "platform/json/Fields.h"

namespace tarvello {

/// Reads settings/NAME.json strictly. An error names the file.
template <class T>
T ReadSettings(const AssetLibrary& assets, std::string_view name, const ReadContext& context = ReadContext::Strict()) {
    const std::string path = fmt::format("settings/{}.json", name);
    try {
        return FromJson<T>(Json::Parse(assets.ReadFile(path)), context);
    } catch (const JsonError& error) {
        throw JsonError(fmt::format("{}: {}", path, error.what()));
    }
}

}  // namespace tarvello
