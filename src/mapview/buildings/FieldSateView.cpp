/*
 * Shows one crop's sprite among the children of a phase by switching renderers on and off.
 */
#include "mapview/buildings/FieldSateView.h"

#include "platform/json/Fields.h"
#include "platform/render/SpriteRenderer.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(AgroFieldState, FieldSateView);

void AgroFieldState::Describe(Fields& fields) {
    fields("ProductId", ProductId);
}

SpriteRenderer& AgroFieldState::Renderer() const {
    return GetNode().Require<SpriteRenderer>();
}

void FieldSateView::Describe(Fields& fields) {
    fields("State", State);
}

void FieldSateView::Show(std::optional<Id_Product> crop) {
    for (const AgroFieldState* look : GetNode().GetAllInChildren<AgroFieldState>()) {
        // An empty optional equals no product id, so passing none switches every renderer off.
        // Each one is set on every call, which clears the crop shown before.
        look->Renderer().SetEnabled(look->ProductId == crop);
    }
}

}  // namespace tarvello
