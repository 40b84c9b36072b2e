#pragma once

#include <string>
#include <vector>

#include "client/localization/Utility.h"
#include "platform/scene/Component.h"

namespace tarvello {

/// Keeps the label of its node up with the language, from its start on. A label that only shows a term needs none.
class LanguageFollower : public Component {
private:
    void OnStart() final;
    void OnChangedLanguage();

    virtual void Refresh(Label& field, bool isRightToLeft) = 0;
};

/// Shows the text of a key.
class LocalizedText : public LanguageFollower {
public:
    void Describe(Fields& fields) override;

    std::string LocalizedKey;
    bool IsRichText = true;

protected:
    std::string Translate() const;
};

class UITextMLS final : public LocalizedText {
public:
    void Describe(Fields& fields) override;

    std::vector<Utility::ETextProperty> TextProperties;

private:
    void Refresh(Label& field, bool isRightToLeft) override;
};

/// Reverses its text under a right-to-left language. Labels order Arabic by themselves, so it is not for Arabic words.
class UIRegularTextMLS final : public LocalizedText {
    void Refresh(Label& field, bool isRightToLeft) override;
};

}  // namespace tarvello
