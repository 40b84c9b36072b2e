/*
 * Tests two object pools that copy a prototype, one with GetInstance and FreeObject, the other
 * with Pop and Push. Both must take a second return of the same object without handing it out
 * twice.
 */
#include "core/pools/GameObjectPullable.h"
#include "core/pools/MObjectsPull.h"
#include "core/pools/VanticPool.h"
#include "platform/context/Context.h"
#include "platform/reactive/Timers.h"
#include "support/StageTest.h"

namespace tarvello {
namespace {

struct Bubble : GameObjectPullable {};

struct Coin : Component, IPoolable {
    void Release() override { ++Releases; }
    int Releases = 0;
};

class Pools : public StageTest {
protected:
    std::shared_ptr<MObjectsPull> _pull = Context::AddTo(GetScene()).Binder().Create<MObjectsPull>();
    std::unique_ptr<Node> _prototype = Node::CreateDormant("prototype");
};

TEST_F(Pools, AReturnedObjectIsSwitchedOffLosesItsLeaseAndComesBackFirst) {
    _pull->InstanitePull(Ref{&_prototype->Add<Bubble>()}, 2);
    const Ref<Bubble> bubble = _pull->GetInstance().As<Bubble>();
    EXPECT_TRUE(bubble->IsActiveAndEnabled());
    // Returning the bubble ends its lease, so the callback must not run although RunFor(2) passes
    // its time.
    After(1, {bubble->Lease(), [] { ADD_FAILURE() << "ran for the next holder"; }});

    bubble->FreeObject();
    bubble->FreeObject();
    EXPECT_FALSE(bubble->GetNode().IsActive());

    EXPECT_EQ(_pull->GetInstance().As<Bubble>(), bubble);
    // Had the second return stored the bubble again, it would come out here once more.
    EXPECT_NE(_pull->GetInstance().As<Bubble>(), bubble);
    EXPECT_EQ(Root().ChildCount(), 2);
    RunFor(2);
}

TEST_F(Pools, CopeWithAMissingPrototypeADestroyedInstanceAndAVanishedPool) {
    _pull->InstanitePull({});
    EXPECT_FALSE(_pull->GetInstance());

    _pull->InstanitePull(Ref{&_prototype->Add<Bubble>()}, 1);
    // The pool's only instance is destroyed while it waits, yet the next request must give a
    // living one.
    Root().Child(0).Destroy();
    RunFrames();
    const Ref<Bubble> bubble = _pull->GetInstance().As<Bubble>();
    ASSERT_TRUE(bubble);

    _pull.reset();
    bubble->FreeObject();
    RunFrames();
    // With its pool gone, a returned object is destroyed.
    EXPECT_FALSE(bubble);
}

TEST_F(Pools, ASecondReturnIsHarmlessAndDisposalReachesInstancesInUse) {
    VanticPool<Coin> pool;
    pool.SetInstanceProvider(PrefabInstanceProvider<Coin>(_prototype->Add<Coin>(), Root()));
    const Ref<Coin> coin = pool.Pop();
    pool.Push(coin);
    pool.Push(coin);
    EXPECT_EQ(pool.Pop(), coin);
    EXPECT_NE(pool.Pop(), coin);

    pool.Dispose();
    // Destruction waits for the next frame, so the coin can still be read here.
    EXPECT_EQ(coin->Releases, 3);
    RunFrames();
    EXPECT_FALSE(coin);
    EXPECT_THROW(pool.Pop(), std::logic_error);
}

}  // namespace
}  // namespace tarvello
