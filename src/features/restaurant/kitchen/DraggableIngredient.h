#pragma once

#include "platform/assets/Sprite.h"
#include "platform/canvas/pointer/Pointer.h"
#include "platform/context/View.h"

namespace tarvello {

class ISoundManager;
class Image;

/// The piece under the finger. At rest it lies unseen on its shelf slot, waiting to be grabbed.
class DraggableIngredient final : public View, public IBeginDragHandler, public IDragHandler, public IEndDragHandler {
public:
    void Describe(Fields& fields) override;
    void Init(SpriteRef sprite);

    /// It still counts as dragged while it fades away.
    bool IsActived() const { return _isActived; }
    void SetGrabbable(bool grabbable);
    void HideAndDeactivate();
    void Deactivate();

    void OnBeginDrag(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnEndDrag(const Pointer&) override { HideAndDeactivate(); }

private:
    void SetActived(bool actived);

    Inject<ISoundManager> jSoundManager{this};

    Ref<Node> _draggingContainer;
    Ref<Node> _defaultContainer;
    Ref<Image> _imageIngredient;
    Vec2 _pointerPosition{};
    bool _isActived = false;
    bool _isGrabbable = true;
};

}  // namespace tarvello
