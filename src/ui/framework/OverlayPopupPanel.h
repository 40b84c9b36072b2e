#pragma once

#include "platform/context/View.h"

namespace tarvello {

class Button;
class IHardTutorial;
class IUIManager;

/// A button behind a panel that closes the newest panel which allows it, though not during the tutorial.
class OverlayPopupPanel final : public View {
public:
    void Describe(Fields& fields) override;

private:
    void OnEnable() override;
    void OnOverlayClicked();

    Inject<IUIManager> jUiManager{this};
    Inject<IHardTutorial> jHardTutorial{this};

    Ref<Button> _overlayButton;
};

}  // namespace tarvello
