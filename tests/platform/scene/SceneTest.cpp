/*
 * Follows components and nodes through activation, destruction, cloning and changes of parent.
 * Probe writes each hook it receives to a shared string, prefixed with its node's name, and the
 * tests compare that record with the order they expect. TakeHooks empties the record, so a check
 * covers only what happened since the one before.
 */
#include "platform/scene/Scene.h"

#include "platform/json/Fields.h"
#include "support/StageTest.h"

namespace tarvello {
namespace {

std::string hooks;

struct Probe : Component {
    // The three fields are what the cloning test expects to find in the copy: a plain value, a
    // reference to a component and a list of references to nodes.
    void Describe(Fields& fields) override { fields("Power", Power)("Part", Part)("Others", Others); }
    void Note(std::string_view hook) { hooks += fmt::format("{}.{} ", GetNode().Name(), hook); }

    Routine Later() {
        co_await Seconds(0.1);
        Note("later");
    }

    void OnCreate() override { Note("create"); }
    void OnEnable() override { Note("enable"); }
    void OnStart() override { Note("start"); }
    void OnUpdate() override { Note("update"); }
    void OnLateUpdate() override { Note("late"); }
    void OnDisable() override { Note("disable"); }
    void OnDestroy() override { Note("destroy"); }

    int Power = 0;
    Ref<Probe> Part;
    std::vector<Ref<Node>> Others;
};

class Scenes : public StageTest {
protected:
    // The record is global and outlives a test, so it is cleared before the next one begins.
    Scenes() { hooks.clear(); }
    static std::string TakeHooks() { return std::exchange(hooks, {}); }
};

TEST_F(Scenes, HooksFollowActivityAndDestructionWaitsForTheEndOfTheStep) {
    Node& parent = Root().CreateChild("parent");
    parent.SetActive(false);
    const Ref<Probe> probe = parent.CreateChild("a").Add<Probe>();
    RunFrames();
    // Below an inactive parent not even OnCreate is called. It waits for the first activation.
    EXPECT_EQ(TakeHooks(), "");

    parent.SetActive(true);
    RunFrames();
    EXPECT_EQ(TakeHooks(), "a.create a.enable a.start a.update a.late ");

    probe->StartRoutine(probe->Later());
    parent.SetActive(false);
    parent.SetActive(true);
    probe->SetEnabled(false);
    RunFor(1);
    // Hooks run inside the calls that cause them, so the brief deactivation is recorded too.
    // Create and start are not repeated, and "later" is missing because the routine ended before
    // its 0.1 s were over.
    EXPECT_EQ(TakeHooks(), "a.disable a.enable a.disable ");

    probe->SetEnabled(true);
    probe->Destroy();
    parent.Destroy();
    // Destruction is only marked at this point. The reference stays valid, and the probe gets one
    // more update before it is disabled and destroyed, once, although its parent was destroyed as
    // well.
    EXPECT_TRUE(probe);
    RunFrames(2);
    EXPECT_EQ(TakeHooks(), "a.enable a.update a.late a.disable a.destroy ");
    EXPECT_FALSE(probe);
}

TEST_F(Scenes, AHookMayUndoTheActivationThatCalledItOrThrow) {
    struct Shy : Component {
        void OnEnable() override {
            GetNode().SetActive(false);
            throw std::runtime_error("too shy");
        }
    };
    Node& node = Root().CreateChild("a");
    node.SetActive(false);
    // Added before the probe, so its hook runs first. By the time the probe's turn comes, the node
    // is inactive again, and the probe is not even created.
    node.Add<Shy>();
    node.Add<Probe>();

    node.SetActive(true);
    RunFrames();

    EXPECT_EQ(TakeHooks(), "");
    EXPECT_TRUE(_log.TakeError("too shy"));
}

TEST_F(Scenes, ACloneRefersToItsOwnPartsAndToTheSameOutsiders) {
    Node& outsider = Root().CreateChild("outsider");
    const auto prototype = Node::CreateDormant("card");
    Probe& original = prototype->Add<Probe>();
    Node& part = prototype->CreateChild("part");
    part.SetLocalPosition({1, 2, 3});
    original.Power = 5;
    original.Part = part.Add<Probe>();
    original.Part->SetEnabled(false);
    original.Others = {part, outsider};

    Probe& copy = Root().Instantiate(original);

    // The dormant prototype calls no hooks, so these come from the copy. The disabled part is
    // created but not enabled, and nothing has started because no frame has run.
    EXPECT_EQ(TakeHooks(), "card.create card.enable part.create ");
    EXPECT_EQ(copy.Power, 5);
    EXPECT_EQ(&copy.Part->GetNode(), Root().Find("card/part"));
    EXPECT_EQ(copy.Others[0]->Position(), Vec3(1, 2, 3));
    // References to nodes inside the cloned tree lead to their copies, and those to nodes outside
    // it stay as they were.
    EXPECT_NE(copy.Others[0], &part);
    EXPECT_EQ(copy.Others[1], &outsider);
}

TEST_F(Scenes, TransformsComposeAndSurviveANewParent) {
    const auto near = [](Vec3 a, Vec3 b) { return glm::distance(a, b) < 1e-3f; };
    Node& camera = Root().CreateChild();
    camera.SetLocalEuler({30, 45, 0});
    // A pitch of 30 and a yaw of 45 degrees give cos 30 × sin 45 = 0.6124 sideways and ahead, and
    // -sin 30 = -0.5 in height.
    EXPECT_TRUE(near(camera.Forward(), {0.6124f, -0.5f, 0.6124f}));
    EXPECT_TRUE(near(camera.Euler(), {30, 45, 0}));

    camera.SetLocalScale(2);
    Node& node = Root().CreateChild();
    node.SetPosition({4, 5, 6});
    node.SetParent(camera, Keep::World);
    EXPECT_TRUE(near(node.Position(), {4, 5, 6}));
    // The new parent is turned and has a scale of 2. Keeping the world transform cancels both, so
    // one local unit is still one unit along x.
    EXPECT_TRUE(near(node.ToWorld({1, 0, 0}), {5, 5, 6}));

    camera.SetLocalPosition({1, 0, 0});
    EXPECT_TRUE(near(node.Position(), {5, 5, 6}));
    // A node cannot go below its own child, since that would close a loop.
    EXPECT_THROW(camera.SetParent(node), std::logic_error);

    camera.SetLocalScale({1, 1, 0});
    // A scale of 0 has no inverse. The lost axis must come back as 0, not as infinity or NAN.
    EXPECT_EQ(camera.ToLocal({9, 9, 9}).z, 0);
}

}  // namespace
}  // namespace tarvello
