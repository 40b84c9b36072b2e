#pragma once

#include <string>
#include <vector>

#include "platform/scene/Component.h"

namespace tarvello {

class Dropdown;

/// Chooses the language from a list of the languages' own names.
class SettingsLanguageDropdown final : public Component {
public:
    void Describe(Fields& fields) override;

private:
    void OnStart() override;

    Ref<Dropdown> _langDropdown;
    std::vector<std::string> _languageCodes;
};

}  // namespace tarvello
