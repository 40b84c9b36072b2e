#pragma once

#include <functional>

#include "core/framework/Views.h"
#include "platform/object/Signal.h"

namespace tarvello {

class Button;
class IMapObject;
class Label;
class RectTransform;
struct SignalOnBeginTouch;

/// A panel's header: the building's name, arrows to its neighbours, and a description that unfolds until the next
/// touch.
class BuildingNameInfoPanelView final : public AViewMediator {
public:
    void Describe(Fields& fields) override;

    /// While `mayUnfold` says no, the info button does nothing.
    void Initialize(const IMapObject* building, std::function<bool()> mayUnfold, Callback<> onLeft, Callback<> onRight);
    bool IsDescriptionShowing() const;
    void ChangeDescriptionShowing(bool show);

private:
    void OnRegister() override;
    void OnDisable() override { ChangeDescriptionShowing(false); }
    void Step(Callback<> toNeighbour);

    Inject<SignalOnBeginTouch> jSignalOnBeginTouch{this};
    Ref<Label> _nameText;
    Ref<Label> _descriptionText;
    Ref<Node> _infoInner;
    Ref<RectTransform> _smallBackgroundRect;
    Ref<Button> _leftArrowButton;
    Ref<Button> _rightArrowButton;
    Ref<Button> _infoButton;
    float _titleHeight = 100;
    float _descriptionHeight = 200;
    std::function<bool()> _infoClickCallback;
    Callback<> _leftArrowClickCallback;
    Callback<> _rightArrowClickCallback;
    Subscription _awaitingTouch;
};

}  // namespace tarvello
