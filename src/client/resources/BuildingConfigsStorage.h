#pragma once

#include <optional>
#include <string>
#include <vector>

namespace tarvello {

class Fields;

/// Where in the project each building type's config lies.
class IBuildingConfigsStorage {
public:
    virtual ~IBuildingConfigsStorage() = default;

    /// That of the first record with the id.
    virtual std::optional<std::string> GetBuildingConfigPath(int buildingId) const = 0;
};

class BuildingConfigsStorage final : public IBuildingConfigsStorage {
public:
    static constexpr std::string_view SearchAssetsFilter = "t:BuildingConfig";

    struct BuildingConfigData {
        void Describe(Fields& fields);
        bool operator==(const BuildingConfigData&) const = default;
        size_t Hash() const;

        int BuildingId = 0;
        std::string ConfigPath;
    };

    void Describe(Fields& fields);
    std::optional<std::string> GetBuildingConfigPath(int buildingId) const override;

private:
    std::string _configsFolderPath;
    std::vector<BuildingConfigData> _buildingConfigs;
};

}  // namespace tarvello
