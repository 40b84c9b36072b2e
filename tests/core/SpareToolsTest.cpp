/*
 * Checks that asking for a component too early does not settle the answer: the singleton and the
 * component cache give null at first, and find the component once it has been added.
 */
#include "client/animation/AnimationExtensions.h"
#include "core/utilities/CacheMonobehavior.h"
#include "core/utilities/Singleton.h"
#include "core/values/MultiKeyDictionary.h"
#include "features/seaport/SeaportOrder.h"
#include "model/production/GrowingPlantData.h"
#include "social/notifications/IOSLocalNotificationSettings.h"
#include "support/StageTest.h"

// The game includes none of these headers, so only this file has them compiled.
namespace tarvello {
namespace {

struct Bell : Singleton<Bell> {};
struct Clapper : Component {};

using SpareTools = StageTest;

TEST_F(SpareTools, FindAComponentThatCameLate) {
    EXPECT_EQ(Bell::Instance(GetScene()), nullptr);
    Bell& bell = Root().Add<Bell>();
    EXPECT_EQ(Bell::Instance(GetScene()), &bell);

    CacheMonobehavior cache(bell);
    EXPECT_EQ(cache.GetCacheComponent<Clapper>(), nullptr);
    Clapper& clapper = Root().Add<Clapper>();
    EXPECT_EQ(cache.GetCacheComponent<Clapper>(), &clapper);
    // The node already has a Clapper, so that one is returned and no second is made.
    EXPECT_EQ(cache.AddCacheComponent<Clapper>(), &clapper);
    EXPECT_EQ(_log.Count("You can't cached component"), 1);
}

}  // namespace
}  // namespace tarvello
