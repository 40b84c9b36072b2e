#pragma once

#include <vector>

#include "ui/effects/BaseSpecialEffect.h"
#include "ui/framework/UIView.h"

namespace tarvello {

class Button;
class IPopupManager;
class Toggle;
struct SignalOnHidePanel;
struct SignalOnShownPanel;

/// A panel that comes and goes through the show and hide effects on its own node, or at once without them.
class UIPanelView : public UIView {
public:
    void Describe(Fields& fields) override;

    virtual void Show();

    /// While the panel is still coming, it cuts that short and closes.
    virtual void Hide();

    /// Ends a running hide effect now, with all that follows from it.
    void FinishHiding();

    /// From the end of the show effect to the end of the hide effect.
    bool Visible() const { return _visible; }
    bool IsHiding() const { return _visible && _specialHideEffect && _specialHideEffect->IsPlaying(); }

    /// Locks the controls that the template lists, for the tutorial.
    virtual void SetButtonsAndTogglesEnabled(bool enabled);

    /// Greys the buttons that close it. They also stay on where a lesson has switched the others off.
    void KeepOpenWhile(const OwnedBy& holder) const;

    bool IsAutoClosing = false;  ///< A click beside it closes it.

    Signal<UIPanelView&> OnShown;
    Signal<UIPanelView&> OnHide;

protected:
    void OnCreate() override;

    // An override calls this class's first.
    virtual void ShowEffectEnded();
    virtual void HideEffectEnded();

    Inject<IPopupManager> jPopupManager{this};

private:
    void SetCatchesPointer(bool catches);
    void LogStep(std::string_view step) const;
    void AwaitEnd(const Ref<BaseSpecialEffect>& effect, void (UIPanelView::*ended)());

    Inject<SignalOnShownPanel> jSignalOnShownPanel{this};
    Inject<SignalOnHidePanel> jSignalOnHidePanel{this};

    std::vector<Ref<Button>> _closeButtons;
    std::vector<Ref<Button>> _buttonsToEnableDisable;
    std::vector<Ref<Toggle>> _togglesToEnableDisable;
    Ref<BaseSpecialEffect> _specialShowEffect;
    Ref<BaseSpecialEffect> _specialHideEffect;
    Scope _showing;
    bool _visible = false;
};

/// Plays its sub-effects when its panel is shown.
class UIPanelShowEffect final : public BaseSpecialEffect {
public:
    void Play() override;
};

/// Plays its sub-effects backwards when its panel is hidden.
class UIPanelHideEffect final : public BaseSpecialEffect {
public:
    void Play() override;
};

}  // namespace tarvello
