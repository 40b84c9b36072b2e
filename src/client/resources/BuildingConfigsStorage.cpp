#include "client/resources/BuildingConfigsStorage.h"

#include <algorithm>

#include "platform/json/Fields.h"

namespace tarvello {

void BuildingConfigsStorage::BuildingConfigData::Describe(Fields& fields) {
    fields("BuildingId", BuildingId)("ConfigPath", ConfigPath);
}

size_t BuildingConfigsStorage::BuildingConfigData::Hash() const {
    return static_cast<size_t>(BuildingId) * 397 ^ (ConfigPath.empty() ? 0 : std::hash<std::string>{}(ConfigPath));
}

void BuildingConfigsStorage::Describe(Fields& fields) {
    fields("ConfigsFolderPath", _configsFolderPath)("BuildingConfigs", _buildingConfigs);
}

std::optional<std::string> BuildingConfigsStorage::GetBuildingConfigPath(int buildingId) const {
    const auto found = std::ranges::find(_buildingConfigs, buildingId, &BuildingConfigData::BuildingId);
    return found == _buildingConfigs.end() ? std::nullopt : std::optional{found->ConfigPath};
}

}  // namespace tarvello
