// What the author of a scene can leave in it that the player never sees.

#include "platform/json/Fields.h"
#include "platform/scene/ComponentClass.h"
#include "platform/scene/Node.h"

namespace tarvello {
namespace {

/// Hides a stand-in picture as soon as the game runs.
class TestSpriteDisabler final : public Component {
    void OnCreate() override { GetNode().SetActive(false); }
};

/// Records the cell and the turn that a piece of scenery was drawn for.
class PropScript final : public Component {
public:
    void Describe(Fields& fields) override { fields("MapPosition", MapPosition)("EulerRotation", EulerRotation); }

    Vec2 MapPosition{};
    Vec3 EulerRotation{30, 45, 0};
};

REGISTER_COMPONENTS(TestSpriteDisabler, PropScript);

}  // namespace
}  // namespace tarvello
