#pragma once

#include <map>
#include <memory>
#include <string>

#include "platform/json/Fields.h"

namespace tarvello {

class AssetLibrary;

/// The settings files of content/settings/, read strictly: an unknown field or a bad value throws an error that names
/// the file and the field.
class SettingsLibrary {
public:
    /// `context` says how sprites and other assets are found by name.
    SettingsLibrary(AssetLibrary& assets, ReadContext context);

    /// Members that hold over the file's from now on, for the command line and for tests.
    void Override(const std::string& name, Json members) { _overrides.emplace(name, std::move(members)); }

    template <class T>
    std::shared_ptr<T> Load(const std::string& name) const {
        auto settings = std::make_shared<T>();
        Read(name, [&](const Json& json) { ReadValue(json, *settings, _context); });
        return settings;
    }

private:
    void Read(const std::string& name, const std::function<void(const Json&)>& pour) const;

    AssetLibrary& _assets;
    ReadContext _context;
    std::multimap<std::string, Json> _overrides;
};

}  // namespace tarvello
