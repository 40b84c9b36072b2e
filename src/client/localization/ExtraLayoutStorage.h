#pragma once

#include <map>
#include <string>
#include <vector>

#include "platform/scene/Component.h"

namespace tarvello {

class Label;

/// How a label sets its text.
struct ExtraLayoutSettings {
    static ExtraLayoutSettings Of(const Label& field);
    void Describe(Fields& fields);

    float FontSize = 0;
    bool AutoSize = false;
    bool Wrapping = false;
};

struct ExtraLayoutItem {
    ExtraLayoutSettings ArabicSettings;
};

/// Names one label of one kind of screen.
struct LayoutKey {
    void Describe(Fields& fields);
    auto operator<=>(const LayoutKey&) const = default;

    std::string PersistentParentType;
    std::string PersistentName;
};

struct LayoutKeyExt {
    auto operator<=>(const LayoutKeyExt&) const = default;

    LayoutKey MainKey;
    std::string PrefabLink;  ///< The path of the label's template.
};

/// The Arabic settings of labels, in a template of its own. All but `GetItem` is for development tools.
class ExtraLayoutStorage final : public Component {
public:
    void Describe(Fields& fields) override;

    /// Null without one.
    const ExtraLayoutItem* GetItem(const LayoutKey& key) const;

    void AddItem(std::string parentType, std::string name, const ExtraLayoutItem& item, std::string prefabLink);

    /// Makes `SettingsList` anew from `SettingsListFull`.
    void DummyCopy();

    /// The choices for `FilterPicker`.
    std::vector<std::string> FindKey() const;

    /// Searches for the entries of `FilterPicker`.
    void UseKey();

    std::map<LayoutKey, ExtraLayoutItem> SettingsList;
    std::map<LayoutKeyExt, ExtraLayoutItem> SettingsListFull;
    std::map<LayoutKeyExt, ExtraLayoutItem> SearchResult;
    std::string FilterPicker;
    bool EnableSearchResult = false;

private:
    struct StoredItem : LayoutKeyExt, ExtraLayoutItem {
        void Describe(Fields& fields);
    };

    std::vector<StoredItem> _stored;
};

}  // namespace tarvello
