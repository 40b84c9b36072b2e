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
    /// The buttons follow that point of the world, at their own size whatever the zoom.
    void ShowButtonsAt(Vec3 point);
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
    Vec3 _point{0};
};

}  // namespace tarvello
