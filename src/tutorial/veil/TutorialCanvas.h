#pragma once

#include "platform/scene/Component.h"
#include "tutorial/veil/VeilParams.h"

namespace tarvello {

class IUIManager;
class TutorialLookAtPanelView;

/// The canvas above all panels and popups, which shows one veil panel at a time.
class TutorialCanvas final : public Component {
public:
    void Describe(Fields& fields) override;

    void Show(TypeId panelType, const LookAtRequest& request);
    void Hide();
    TutorialLookAtPanelView* ActivePanel() const { return _activePanel.Get(); }

private:
    Ref<TutorialLookAtPanelView> _uiPanel;
    Ref<TutorialLookAtPanelView> _worldSpacePanel;
    Ref<TutorialLookAtPanelView> _mapObjectPanel;
    Ref<TutorialLookAtPanelView> _activePanel;
};

/// Makes the tutorial's canvas when a veil is first wanted.
class TutorialPanelsProvider final : public Injectable {
public:
    void Show(TypeId panelType, const LookAtRequest& request);
    void Hide();

    /// Null while no veil is laid.
    TutorialLookAtPanelView* ActivePanel() const { return _tutorialCanvas ? _tutorialCanvas->ActivePanel() : nullptr; }

private:
    Inject<IUIManager> jUIManager{this};

    Ref<TutorialCanvas> _tutorialCanvas;
};

}  // namespace tarvello
