#pragma once

#include <map>

#include "ui/popups/BasePopupView.h"

namespace tarvello {

class PageOpener;
struct IBuildSettings;

/// The user agreement of the first start. It can only be accepted.
class AgreementPopupView final : public BasePopupView {
public:
    void Describe(Fields& fields) override;

private:
    void OnEnable() override;
    void OpenPage(const std::map<std::string, std::string>& urlsByLanguage) const;

    Inject<IBuildSettings> jBuildSettings{this};
    Inject<PageOpener> jPageOpener{this};

    Ref<Button> _privacyPolicyButton;
    Ref<Button> _termsOfUseButton;
};

struct AgreementPopupSettings : BasePopupSettings {
    AgreementPopupSettings() : BasePopupSettings(TypeId::Of<AgreementPopupView>()) {}
};

}  // namespace tarvello
