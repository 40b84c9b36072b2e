#pragma once

#include "client/localization/ExtraLayoutStorage.h"
#include "client/localization/LocalizedText.h"
#include "platform/object/Ref.h"

namespace tarvello {

/// Gives its label the storage's settings under a right-to-left language, and its default ones otherwise or where the
/// storage has none. Unless a template says so, the default ones are those with which the label starts.
class LangExtraLayout final : public LanguageFollower {
public:
    void Describe(Fields& fields) override;

    const LayoutKey& PersistentID() const { return _persistentId; }
    void SetLayoutStorageLink(ExtraLayoutStorage& storage) { _extraLayoutStorage = storage; }
    void SaveDefaultSettings(const Label& field) { _defaultSettings = ExtraLayoutSettings::Of(field); }
    void SetLayout(const ExtraLayoutSettings& settings);
    void SetDefaultLayout();

private:
    void Refresh(Label& field, bool isRightToLeft) override;

    std::optional<ExtraLayoutSettings> _defaultSettings;
    LayoutKey _persistentId;
    Ref<ExtraLayoutStorage> _extraLayoutStorage;
};

}  // namespace tarvello
