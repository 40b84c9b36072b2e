/*
 * Holds label settings in two maps: the full one is keyed by label and template path, the short
 * one by label alone, and `GetItem` reads the short one. Reading fills the full map from the
 * stored list, and `DummyCopy` then derives the short map from it.
 */
#include "client/localization/ExtraLayoutStorage.h"

#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/ComponentClass.h"

namespace tarvello {

REGISTER_COMPONENTS(ExtraLayoutStorage);

ExtraLayoutSettings ExtraLayoutSettings::Of(const Label& field) {
    return {field.FontSize(), field.AutoSizes(), field.Style().Wraps};
}

void ExtraLayoutSettings::Describe(Fields& fields) {
    fields("FontSize", FontSize)("AutoSize", AutoSize)("Wrapping", Wrapping);
}

void LayoutKey::Describe(Fields& fields) {
    fields("PersistentParentType", PersistentParentType)("PersistentName", PersistentName);
}

// All parts write into the same `fields`, so an item is stored flat, without nested objects for
// key and settings.
void ExtraLayoutStorage::StoredItem::Describe(Fields& fields) {
    MainKey.Describe(fields);
    ArabicSettings.Describe(fields);
    fields("PrefabLink", PrefabLink);
}

void ExtraLayoutStorage::Describe(Fields& fields) {
    fields("Settings", _stored).AfterRead([this] {
        // An item is both key and value here: each side of the assignment takes its own base class
        // out of it.
        for (const StoredItem& item : _stored) SettingsListFull[item] = item;
        DummyCopy();
    });
}

const ExtraLayoutItem* ExtraLayoutStorage::GetItem(const LayoutKey& key) const {
    return SettingsList.contains(key) ? &SettingsList.at(key) : nullptr;
}

// Replaces an entry with the same label and path. In the short map the latest addition wins,
// whatever its path.
void ExtraLayoutStorage::AddItem(std::string parentType, std::string name, const ExtraLayoutItem& item,
                                 std::string prefabLink) {
    const LayoutKey key{std::move(parentType), std::move(name)};
    SettingsList[key] = SettingsListFull[{key, std::move(prefabLink)}] = item;
}

// When templates share a label, the greatest path wins, as the full map is sorted by it within a
// label: of "a" and "b", the item of "b" stays.
void ExtraLayoutStorage::DummyCopy() {
    SettingsList.clear();
    for (const auto& [key, item] : SettingsListFull) SettingsList[key.MainKey] = item;
}

// A type comes up once for each of its labels. The empty choice at the end stands for no filter.
std::vector<std::string> ExtraLayoutStorage::FindKey() const {
    std::vector<std::string> choices;
    for (const auto& [key, item] : SettingsList) choices.push_back(key.PersistentParentType);
    choices.emplace_back();
    return choices;
}

// An empty filter finds nothing, rather than everything, and so switches `EnableSearchResult` off.
void ExtraLayoutStorage::UseKey() {
    SearchResult.clear();
    for (const auto& entry : SettingsListFull) {
        if (!FilterPicker.empty() && entry.first.MainKey.PersistentParentType == FilterPicker)
            SearchResult.insert(entry);
    }
    EnableSearchResult = !SearchResult.empty();
}

}  // namespace tarvello
