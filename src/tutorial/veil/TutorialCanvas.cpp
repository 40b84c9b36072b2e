/*
 * Chooses which veil panel is on screen, and keeps at most one active. The provider makes the
 * canvas from its template when it has none, and reuses it afterwards. The canvas then picks the
 * panel whose class is the requested type, activates it and passes it the request.
 */
#include "tutorial/veil/TutorialCanvas.h"

#include "core/logging/Logging.h"
#include "platform/canvas/RectTransform.h"
#include "platform/json/Fields.h"
#include "platform/scene/Scene.h"
#include "platform/templates/TemplateLibrary.h"
#include "tutorial/veil/TutorialLookAtPanelView.h"
#include "ui/framework/IUIManager.h"

namespace tarvello {

REGISTER_COMPONENTS(TutorialCanvas);

void TutorialCanvas::Describe(Fields& fields) {
    fields("UiPanel", _uiPanel)("WorldSpacePanel", _worldSpacePanel)("MapObjectPanel", _mapObjectPanel);
}

void TutorialCanvas::Show(TypeId panelType, const LookAtRequest& request) {
    // Comes before the search, so a type that matches no panel still takes the old veil away.
    Hide();
    for (const auto& panel : {_uiPanel, _worldSpacePanel, _mapObjectPanel}) {
        if (panel->ClassId() != panelType) continue;
        _activePanel = panel;
        // Must precede Initialize: the hand starts its animation only if it is active in the
        // hierarchy.
        panel->Show();
        return panel->Initialize(request);
    }
    Logging::LogError(LoggingChannel::Debug, fmt::format("Not valid panel type [{}]", panelType.Name()));
}

void TutorialCanvas::Hide() {
    if (const auto panel = std::exchange(_activePanel, nullptr)) panel->Hide();
}

void TutorialPanelsProvider::Show(TypeId panelType, const LookAtRequest& request) {
    if (!_tutorialCanvas) {
        Scene& scene = jUIManager->OverlayCanvasTransform().GetScene();
        _tutorialCanvas =
            scene.Service<TemplateLibrary>().Instantiate<TutorialCanvas>("UI Prefabs/TutorialCanvas", scene.Root());
    }
    _tutorialCanvas->Show(panelType, request);
}

void TutorialPanelsProvider::Hide() {
    if (_tutorialCanvas) _tutorialCanvas->Hide();
}

}  // namespace tarvello
