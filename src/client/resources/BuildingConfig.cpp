/*
 * Reads a building's list of visual levels from a template and answers for the view, sprite or
 * body of one level. The three getters share `Find`, and each returns null when the level has no
 * entry.
 */
#include "client/resources/BuildingConfig.h"

#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Find.h"

namespace tarvello {

REGISTER_COMPONENTS(BuildingConfig);

void BuildingLevelViewData::Describe(Fields& fields) {
    fields("Level", Level)("View", View)("Sprite", Sprite)("Body", Body);
}

void BuildingConfig::Describe(Fields& fields) {
    fields("BuildingId", BuildingId)("ViewsList", ViewsList);
}

const Node* BuildingConfig::GetBuildingView(int buildingLevel) const {
    const BuildingLevelViewData* entry = Find(buildingLevel);
    return entry ? entry->View.Get() : nullptr;
}

SpriteRef BuildingConfig::GetBuildingSprite(int buildingLevel) const {
    const BuildingLevelViewData* entry = Find(buildingLevel);
    return entry ? entry->Sprite : nullptr;
}

SpriteRef BuildingConfig::GetBuildingBody(int buildingLevel) const {
    const BuildingLevelViewData* entry = Find(buildingLevel);
    return entry ? entry->Body : nullptr;
}

// There is no fallback to a nearby level: with entries for 1 and 3, asking for 2 gives null.
const BuildingLevelViewData* BuildingConfig::Find(int buildingLevel) const {
    return FindBy(ViewsList, &BuildingLevelViewData::Level, buildingLevel);
}

}  // namespace tarvello
