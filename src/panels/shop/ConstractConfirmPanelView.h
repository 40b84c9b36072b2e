#pragma once

#include "panels/shop/ConstructConfirmSignals.h"
#include "platform/math/Vectors.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class Button;
class IGameCamera;

/// The accept and cancel buttons that float over what is being placed.
class ConstractConfirmPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;

    void SetTarget(MapObjectView* view);
    /// The buttons follow what lies between those points of the world, at their own size whatever the zoom. They stand
    /// above it, or below it where the screen ends.
    void ShowButtonsAt(Vec3 top, Vec3 bottom);
    void HideButtons();
    void OnCancelClicked();

    Button& ConfirmButton() const { return *_acceptButton; }
    Button& CancelButton() const { return *_cancelButton; }

private:
    void PostConstruct() override;
    void OnLateUpdate() override;
    void OnAcceptClicked();

    Inject<ConstructConfirmPanelModel> jModel{this};
    Inject<IGameCamera> jGameCamera{this};
    Inject<SignalOnConfirmConstractInView> jSignalOnConfirmConstractInView{this};
    Inject<SignalOnCancelConstractInView> jSignalOnCancelConstractInView{this};
    Inject<SignalTutorialOnConfirmConstruct> jSignalTutorialOnConfirmConstruct{this};
    Ref<Node> _buttons;
    Ref<Button> _acceptButton;
    Ref<Button> _cancelButton;
    Ref<MapObjectView> _constructedObjectView;
    Vec3 _top{0};
    Vec3 _bottom{0};
};

}  // namespace tarvello
