/*
 * Declares the state behind the panels: the open views in their order of opening, the closed ones
 * by class, and the panel last asked for. Apart from the moment of opening, a view is in either
 * the list or the cache, and its parent node changes along with that.
 */
#pragma once

#include <unordered_map>

#include "core/framework/Views.h"
#include "ui/framework/IUIManager.h"

namespace tarvello {

class UIPrefabLinks;

class UIManager final : public AViewMediator, public IUIManager {
public:
    void Describe(Fields& fields) override;

    const std::vector<Ref<UIView>>& ActiveUi() const override { return _activeUI; }
    RectTransform& OverlayCanvasTransform() const override { return *_overlayCanvasTransform; }
    Node& FlyingPanel() const override { return *_flyingPanel; }

    UIView& GetView(TypeId type) override;
    UIView* GetActiveView(TypeId type) const override;
    void CloseView(TypeId type) override;
    void LoadView(TypeId type) override;
    void SetViewLastSibling(TypeId type) override;
    void HideAll() override;
    void HideLastActivePanel() override;

private:
    UIView& Open(TypeId type);
    UIView& Instantiate(TypeId type, Node& parent);
    Node& ParentFor(TypeId type) const;
    void UseOpenRuleFor(UIView& newPanel);
    bool StaysOnScreen(const UIView& view) const;

    Inject<UIFilter> jUIFilter{this};

    Ref<UIPrefabLinks> _prefabLinks;
    // For all views but the HUD and the balance panel, which have parents of their own.
    Ref<Node> _activeUIParent;
    Ref<Node> _cachedUIParent;
    Ref<Node> _hudPanelParent;
    Ref<Node> _balancePanelParent;
    Ref<RectTransform> _overlayCanvasTransform;
    Ref<Node> _flyingPanel;

    std::vector<Ref<UIView>> _activeUI;
    // Views that are closed or loaded ahead, and for a moment the one being opened.
    std::unordered_map<TypeId, Ref<UIView>> _cachedUi;
    // What a displacing panel hides. Views that stay on screen are never put here.
    Ref<UIView> _lastActive;
};

}  // namespace tarvello
