/*
 * Opens, closes and reuses the panels. `GetView` returns an open view or has `Open` take one from
 * the cache or make it from its template, run its opening rule against the other panels and list
 * it as open. Hiding and closing are separate steps: the rules and the hide methods only ask a
 * panel to hide, and `CloseView` later moves it from the open list to the cache.
 */
#include "ui/framework/UIManager.h"

#include <algorithm>

#include "platform/canvas/RectTransform.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/scene/Node.h"
#include "ui/framework/UIPanelView.h"
#include "ui/framework/UIPrefabLinks.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(UIManager);

// Null and views that are not panels are left as they are, so callers need not check.
void SoftClose(UIView* view) {
    if (auto* panel = dynamic_cast<UIPanelView*>(view)) panel->Hide();
}

void Move(UIView& view, Node& parent) {
    view.GetNode().SetParent(parent);
    view.GetNode().SetLocalScale(1);
}

}  // namespace

void UIManager::Describe(Fields& fields) {
    fields("PrefabLinks", _prefabLinks)("ActiveUIParent", _activeUIParent)("CachedUIParent", _cachedUIParent);
    fields("HudPanelParent", _hudPanelParent)("BalancePanelParent", _balancePanelParent);
    fields("OverlayCanvasTransform", _overlayCanvasTransform)("FlyingPanel", _flyingPanel);
}

UIView& UIManager::GetView(TypeId type) {
    UIView* open = GetActiveView(type);
    UIView& view = open ? *open : Open(type);
    // Set only after `Open`, whose rule still needs the panel that was last before this one.
    if (!StaysOnScreen(view)) _lastActive = view;
    return view;
}

// The view joins the open ones only after its rule has run, so that the rule does not close it.
UIView& UIManager::Open(TypeId type) {
    UIView* cached = _cachedUi.contains(type) ? _cachedUi.at(type).Get() : nullptr;
    UIView& view = cached ? *cached : Instantiate(type, ParentFor(type));
    _cachedUi[type] = view;  // Should the rule lead to this very panel being opened, that finds this instance.
    UseOpenRuleFor(view);

    _cachedUi.erase(type);
    // The rule may have led to this same panel being opened already, and it must not be listed
    // twice.
    if (!IsViewVisible(type)) _activeUI.emplace_back(view);
    // A new view was made under its proper parent; only one from the cache has to move there.
    if (cached) Move(view, ParentFor(type));
    return view;
}

UIView* UIManager::GetActiveView(TypeId type) const {
    const auto open =
        std::ranges::find_if(_activeUI, [type](const auto& view) { return view && view->ClassId() == type; });
    return open == _activeUI.end() ? nullptr : open->Get();
}

void UIManager::CloseView(TypeId type) {
    UIView* view = GetActiveView(type);
    if (!view) return;

    std::erase(_activeUI, view);
    _cachedUi[type] = view;
    Move(*view, *_cachedUIParent);
}

void UIManager::LoadView(TypeId type) {
    // Neither an open nor a cached view is made again, which keeps to one instance for each class.
    if (!_cachedUi.contains(type) && !IsViewVisible(type)) _cachedUi.emplace(type, Instantiate(type, *_cachedUIParent));
}

void UIManager::SetViewLastSibling(TypeId type) {
    UIView* view = GetActiveView(type);
    if (!view) return Log::Warning("You try to SetLastSibling for view that not contains in active views list.");
    view->GetNode().SetAsLastSibling();
}

void UIManager::HideAll() {
    // A copy, because a panel that hides may be closed at once, and that erases from `_activeUI`
    // during the loop. Reversed, so the newest goes first.
    std::vector open = _activeUI;
    std::ranges::reverse(open);
    for (const Ref<UIView>& view : open) {
        if (view && !StaysOnScreen(*view)) SoftClose(view.Get());
    }
}

void UIManager::HideLastActivePanel() {
    for (auto view = _activeUI.rbegin(); view != _activeUI.rend(); ++view) {
        auto* panel = dynamic_cast<UIPanelView*>(view->Get());
        // Returning right after the hide means that the iterator is not used once the list may
        // have changed.
        if (panel && panel->IsAutoClosing && !StaysOnScreen(*panel)) return panel->Hide();
    }
}

UIView& UIManager::Instantiate(TypeId type, Node& parent) {
    const UIView* prefab = _prefabLinks->Find(type);
    if (!prefab) throw std::logic_error(fmt::format("{} has no template in ui/Panels.xml", type.Name()));
    return parent.Instantiate(*prefab);
}

Node& UIManager::ParentFor(TypeId type) const {
    if (type == TypeId::Of<BalancePanelView>()) return *_balancePanelParent;
    return type == TypeId::Of<HudView>() ? *_hudPanelParent : *_activeUIParent;
}

void UIManager::UseOpenRuleFor(UIView& newPanel) {
    // The modes are flags and each is checked by itself, so one opening can apply several.
    if (HasFlag(newPanel.OpenMode(), PanelOpenMode::Solo)) HideAll();
    if (HasFlag(newPanel.OpenMode(), PanelOpenMode::Displace)) SoftClose(_lastActive.Get());
    if (HasFlag(newPanel.OpenMode(), PanelOpenMode::Reopen)) SoftClose(&newPanel);
}

bool UIManager::StaysOnScreen(const UIView& view) const {
    return std::ranges::count(jUIFilter->DefaultOnlyVisible, view.ClassId()) > 0;
}

}  // namespace tarvello
