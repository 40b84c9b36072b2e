#pragma once

#include "platform/object/Signal.h"
#include "platform/scene/Component.h"
#include "ui/bars/PercentSprites.h"

namespace tarvello {

class Button;
class LayoutElement;
class Toggle;
class UIPanelView;

/// A background whose click closes a panel.
class ClickableRadialBackground final : public Component {
public:
    void Describe(Fields& fields) override;

private:
    void OnCreate() override;

    Ref<Button> _button;
    Ref<UIPanelView> _panel;
};

/// Chooses the sprite of the `Image` beside it by the range in which its value lies.
class ValueStageImage final : public Component {
public:
    void Describe(Fields& fields) override;

    float Value = 0;  ///< From 0 to 1.

private:
    void OnUpdate() override;

    ProgressBarStates _states;
};

/// One tab of a list's filter.
struct Filter {
    void Describe(Fields& fields);

    Ref<tarvello::Toggle> Toggle;
};

class BaseFilterList : public Component {
public:
    void Describe(Fields& fields) override;

    std::vector<Filter> Filters;
    Signal<BaseFilterList&> SignalOnFilterChanged;

protected:
    void OnCreate() override;
};

/// Enlarges a filter tab's icon, and swaps its background, while the `Toggle` at or above it is on.
class FilterToggleView final : public Component {
public:
    void Describe(Fields& fields) override;
    void SetIconSize(bool selected);

private:
    void OnCreate() override;

    Ref<LayoutElement> _icon;
    Ref<Node> _foneTab;
    Ref<Node> _mainTab;
    bool _isNeedSHowFone = false;
    float _size = 0;
};

}  // namespace tarvello
