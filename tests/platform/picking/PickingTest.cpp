/*
 * Casts rays through screen points into a small town built from a template and checks which
 * collider is hit first. Cast turns a world point into its place on the screen and sends a ray
 * from there, so whatever stands before the point is hit in its stead. NameAt reduces the hit to a
 * node's name, or "nothing".
 */
#include "platform/picking/Picking.h"

#include "platform/picking/Collider.h"
#include "platform/render/Camera.h"
#include "platform/render/SpriteRenderer.h"
#include "platform/templates/TemplateLibrary.h"
#include "support/Driver.h"

namespace tarvello {
namespace {

// The camera looks at the origin from about 320 units away. The plot lies flat, covers x from 3 to
// 5, and is raised by 0.01 so that it is nearer than the ground.
constexpr std::string_view Town = R"(
<Node>
  <Node position="-196 160 -196" rotation="30 45 0"><Camera/></Node>
  <Node name="Ground" layer="Ground" scale="40 1 40"><MeshCollider Mesh="tile"/></Node>
  <Node name="Plot" layer="Buildings" position="4 0.01 0" rotation="90 0 0" scale="2 2 0"><BoxCollider/></Node>
  <Node name="Tree" layer="Buildings" rotation="30 45 0"><SpriteRenderer Sprite="world/tree_fir"/><SpriteCollider/></Node>
</Node>)";

class PickingTest : public DriverTest {
protected:
    PickingTest() { Root().Instantiate(*Service<TemplateLibrary>().Build(Town, "Town.xml")); }

    std::optional<RayHit> Cast(Vec3 point, LayerMask layers = LayerMask::All()) {
        return GetScene().System<Picking>().RaycastScreen(AtWorld(point), layers);
    }

    std::string NameAt(Vec3 point, LayerMask layers = LayerMask::All()) {
        const std::optional<RayHit> hit = Cast(point, layers);
        return hit ? hit->Target->Name() : "nothing";
    }
};

TEST_F(PickingTest, FindsTheNearestColliderOfTheLayersAsked) {
    EXPECT_EQ(NameAt({4.9f, 0, 0.9f}), "Plot");
    EXPECT_EQ(NameAt({4.9f, 0, 0.9f}, Layer{"Ground"}), "Ground");
    EXPECT_EQ(NameAt({5.1f, 0, 0.9f}), "Ground");
    EXPECT_EQ(NameAt({30, 0, 0}), "nothing");
    // The ground is some 320 units off, beyond a reach of 100.
    EXPECT_FALSE(GetScene().System<Picking>().RaycastScreen(AtWorld({}), LayerMask::All(), 100));

    // On the diagonal that the ground's two triangles share.
    EXPECT_LT(glm::distance(Cast({-3, 0, -3}).value().Point, Vec3(-3, 0, -3)), 1e-3f);
}

TEST_F(PickingTest, FollowsWhatMovesChangesOrGoes) {
    Node& plot = *Root().Find("Plot");
    EXPECT_EQ(NameAt({4, 0, 0}), "Plot");
    plot.SetPosition({-4, 0.01f, 0});
    EXPECT_EQ(NameAt({4, 0, 0}), "Ground");
    EXPECT_EQ(NameAt({-4, 0, 0}), "Plot");

    // Ten times the node's scale of 2 makes 20 units, so from x = -4 the box now reaches to 6 and
    // covers 4 again.
    plot.Require<BoxCollider>().Size = Vec3{10};
    EXPECT_EQ(NameAt({4, 0, 0}), "Plot");
    plot.Require<BoxCollider>().SetEnabled(false);
    EXPECT_EQ(NameAt({4, 0, 0}), "Ground");

    Root().Find("Ground")->Destroy();
    RunFrames();
    EXPECT_EQ(NameAt({4, 0, 0}), "nothing");
}

TEST_F(PickingTest, ASpriteIsHitOnlyWithinItsOutline) {
    Node& tree = *Root().Find("Tree");
    const Rect area = tree.Require<SpriteRenderer>().GetSprite()->Bounds();
    EXPECT_EQ(NameAt(tree.ToWorld({0, area.Center().y, 0})), "Tree");
    // This corner is inside the sprite's rectangle but outside its outline, so the ray goes on to
    // the ground.
    EXPECT_EQ(NameAt(tree.ToWorld({area.Max() - 0.05f, 0})), "Ground");
}

}  // namespace
}  // namespace tarvello
