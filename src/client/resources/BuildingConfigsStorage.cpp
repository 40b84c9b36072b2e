/*
 * Keeps a list of building ids with config paths, read through `Describe`, and looks a path up by
 * id.
 */
#include "client/resources/BuildingConfigsStorage.h"

#include "platform/json/Fields.h"
#include "platform/values/Find.h"

namespace tarvello {

void BuildingConfigsStorage::BuildingConfigData::Describe(Fields& fields) {
    fields("BuildingId", BuildingId)("ConfigPath", ConfigPath);
}

size_t BuildingConfigsStorage::BuildingConfigData::Hash() const {
    // Uses the same two fields as `==`, so equal records hash alike. The cast comes before the
    // product, which therefore wraps without undefined behaviour.
    return static_cast<size_t>(BuildingId) * 397 ^ (ConfigPath.empty() ? 0 : std::hash<std::string>{}(ConfigPath));
}

void BuildingConfigsStorage::Describe(Fields& fields) {
    fields("ConfigsFolderPath", _configsFolderPath)("BuildingConfigs", _buildingConfigs);
}

std::optional<std::string> BuildingConfigsStorage::GetBuildingConfigPath(int buildingId) const {
    const BuildingConfigData* found = FindBy(_buildingConfigs, &BuildingConfigData::BuildingId, buildingId);
    return found ? std::optional{found->ConfigPath} : std::nullopt;
}

}  // namespace tarvello
