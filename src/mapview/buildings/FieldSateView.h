#pragma once

#include "model/production/IAgroFieldBuilding.h"
#include "platform/scene/Component.h"

namespace tarvello {

class SpriteRenderer;

/// One crop in one phase of its growth. It needs a `SpriteRenderer` beside it.
class AgroFieldState final : public Component {
public:
    void Describe(Fields& fields) override;
    SpriteRenderer& Renderer() const;

    Id_Product ProductId;
};

/// The look of a field in one phase of growth: of the crops below it, it shows one or none.
class FieldSateView final : public Component {
public:
    void Describe(Fields& fields) override;
    void Show(std::optional<Id_Product> crop);

    AgriculturalFieldState State = AgriculturalFieldState::Empty;
};

}  // namespace tarvello
