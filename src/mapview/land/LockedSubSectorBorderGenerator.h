#pragma once

#include <span>

#include "platform/context/View.h"
#include "platform/object/Ref.h"

namespace tarvello {

class LockedSectorView;
class MeshRenderer;

/// Outlines all the locked land of one sector with a single mesh.
class LockedSubSectorBorderGenerator final : public View {
public:
    void Describe(Fields& fields) override;
    void CreateMesh(std::span<LockedSectorView* const> sectors, float depth);

private:
    float _borderWidth = 0.2f;
    float _tilingPerUnit = 4;
    Ref<MeshRenderer> _renderer;
};

}  // namespace tarvello
