/*
 * Checks how the game points the player somewhere: from a product to a building or the shop, by
 * attention bubbles over buildings, and by icons. Each test starts its own game and then works
 * through the interfaces that Get returns.
 */
#include "mapview/MapObjectView.h"
#include "mapview/bubbles/BuildingStatesAttentionView.h"
#include "model/ModelTest.h"
#include "model/attentions/IBuildingAttentionsController.h"
#include "model/icons/IIconProvider.h"
#include "model/products/IProductService.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {
namespace {

using Guidance = ModelTest;

TEST_F(Guidance, AProductLeadsToItsBuildingOrElseToTheShop) {
    StartGame();
    auto& products = Get<IProductService>();
    Scope listening;
    MapBuildingPtr visited, offered;
    products.OnGoToProductionBuilding.AddListener(listening, [&](MapBuildingPtr building) { visited = building; });
    products.OnGoToBuildingsShop.AddListener(listening, [&](MapBuildingPtr prototype) { offered = prototype; });
    // With its listeners gone, the signal opens no window while the test follows the two
    // navigation events.
    Get<ShowWindowSignal>().RemoveAllListeners();

    products.GoToBuildingByProduct(Id_Product{IronOre});
    EXPECT_EQ(visited, First(IronMine));
    EXPECT_EQ(offered, nullptr);

    products.GoToBuildingByProduct(Id_Product{Planks});
    // An ASSERT, because the next line dereferences the pointer.
    ASSERT_NE(offered, nullptr);
    EXPECT_EQ(offered->Id(), (MapObjectId{Sawmill, 0}));
    EXPECT_EQ(products.GetProductDescription(Id_Product{Planks}), "Comes from: Sawmill");
    EXPECT_FALSE(products.CanGoToBuildingByProduct(Id_Product{-9999}));
}

TEST_F(Guidance, TheBubbleOfTheNearerBuildingIsDrawnOnTop) {
    StartGame(Settled({.Level = 1, .Buildings = {{Cottage, 7, 4}}}));
    auto& bubbles = Get<IBuildingAttentionsController>();
    const auto bubbleOver = [&](int type) -> BuildingStatesAttentionView& {
        BuildingStatesAttentionView& bubble = bubbles.GetAttentionView(First(type)->MapID);
        // Both bubbles get the same state, so that only the position of their buildings can decide
        // the order.
        bubble.UpdateState({AttentionsTypes::Road}, *Get<IGameManager>().GetMapObjectView(First(type)));
        return bubble;
    };
    const BuildingStatesAttentionView& nearer = bubbleOver(Duplex);
    const BuildingStatesAttentionView& farther = bubbleOver(Cottage);
    bubbles.OrderBuildingStatesAttentionViews();
    // Siblings with a higher index are drawn later, and so on top.
    EXPECT_GT(nearer.GetNode().SiblingIndex(), farther.GetNode().SiblingIndex());
}

TEST_F(Guidance, EveryCurrencyAndGiftBoxHasAPictureOfItsOwn) {
    StartGame();
    const auto& icons = Get<IIconProvider>();
    // The set starts with nullptr, so a missing picture fails the insertion just as a repeated one
    // does.
    std::set<SpriteRef> pictures{nullptr};
    for (const PriceType currency : {PriceType::Soft, PriceType::Hard, PriceType::Gold}) {
        EXPECT_TRUE(pictures.insert(icons.GetCurrencySprite(currency)).second) << EnumName(currency);
    }
    for (int box = 0; box < 7; ++box) EXPECT_TRUE(pictures.insert(icons.GetRewardBoxSprite(box)).second) << box;
    // Numbers outside 0 to 6 are clamped to the nearer end: -2 gives box 0 and 9 gives box 6.
    EXPECT_EQ(icons.GetRewardBoxSprite(-2), icons.GetRewardBoxSprite(0));
    EXPECT_EQ(icons.GetRewardBoxSprite(9), icons.GetRewardBoxSprite(6));
}

}  // namespace

}  // namespace tarvello
