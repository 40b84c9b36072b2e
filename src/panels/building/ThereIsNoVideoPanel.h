#pragma once

#include "core/framework/Views.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class Label;

/// The panel has opened; the popup of missing products makes way for it.
struct SignalShowThereIsNoVideoPanel : Signal<> {};

/// Says that there is no rewarded video to watch.
class ThereIsNoVideoPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Show() override;

    Signal<> CloseEvent;
    Signal<> ShowEvent;

private:
    void OnCreate() override;

    Ref<Button> _closeButton;
    Ref<Label> _textField;
};

class ThereIsNoVideoPanelMediator final : public AMediator<ThereIsNoVideoPanelView> {
    void OnRegister() override;

    Inject<SignalShowThereIsNoVideoPanel> jSignalShowThereIsNoVideoPanel{this};
};

}  // namespace tarvello
