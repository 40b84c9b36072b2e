/*
 * Tests the trade filter and the lot views on small canvases made from template text, without the
 * market around them. Each test loads its scene, listens to the signals of the views, clicks the
 * buttons by their ids and compares what was signalled. The views find their buttons, icons and
 * labels through the # references in the template.
 */
#include "features/bazaar/MarketViews.h"

#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/templates/TemplateLibrary.h"
#include "support/Driver.h"

namespace tarvello {

namespace {

class MarketViews : public DriverTest {
protected:
    void Show(const std::string& views) {
        // The text is captured by value, so the scene builder does not depend on the caller's
        // string.
        Load([this, views](Scene& scene) {
            scene.Root().Instantiate(*Service<TemplateLibrary>().Build("<Canvas>" + views + "</Canvas>", "Test.xml"));
        });
    }

    // Ties the listeners to the lifetime of the fixture.
    Scope Listening;
};

TEST_F(MarketViews, TheFilterTellsOfEachChangeAndNamesTheFirstCategoryThatIsOn) {
    Show(R"(<Row><TradeFilter GrayScaleMaterial="grey"><Filters>
                <Item Toggle="#shop" Icon="#shopIcon" TradeCategory="Shop"/>
                <Item Toggle="#market" Icon="#marketIcon" TradeCategory="Market"/>
              </Filters></TradeFilter>
              <Checkbox id="shop"/><Icon id="shopIcon"/><Checkbox id="market"/><Icon id="marketIcon"/></Row>)");
    auto& filter = Find<TradeFilter>();
    std::vector<TradeToggleFilter> changed;
    filter.SignalOnFilterChanged.AddListener(Listening, [&](const TradeToggleFilter& one) { changed.push_back(one); });
    // Both checkboxes start off, and Unsupported stands for no category.
    EXPECT_EQ(filter.CurrentSelectedCategory(), TradeType::Unsupported);

    ClickOn("market");
    EXPECT_EQ(filter.CurrentSelectedCategory(), TradeType::Market);
    filter.SetCurrentSelectedCategory(TradeType::Shop);
    EXPECT_EQ(filter.CurrentSelectedCategory(), TradeType::Shop);
    // One change came from the click on the market, the other from setting the shop in code. The
    // check is an assertion because the next step reads the last element.
    ASSERT_EQ(changed.size(), 2u);

    filter.SetFilterEnabled(false, changed.back());
    // The shop is on, so a click that got through would switch it off; the category stays because
    // the filter is disabled.
    ClickOn("shop");
    EXPECT_EQ(filter.CurrentSelectedCategory(), TradeType::Shop);
}

TEST_F(MarketViews, ALotTakesNoClickWhileItWaitsForTheServer) {
    Show(R"(<Row><Box><EmptyLotView EmptySlotButton="#sell"/></Box>
              <Box><NewSlotView NewSlotPrice="#price" NewSlotButton="#buy" NewSlotButtonSmall="#plus"/></Box>
              <Button id="sell"/><Label id="price"/><Button id="buy"/><Button id="plus"/></Row>)");
    int asked = 0;
    Find<EmptyLotView>().OnCreateLotSignal.AddListener(Listening, [&] { ++asked; });
    Find<NewSlotView>().AddNewSlotSignal.AddListener(Listening, [&] { ++asked; });

    // The counter is not reset between the rounds. Three clicks while waiting add nothing, and
    // three more afterwards bring it to 3, so the earlier clicks are dropped and not kept for
    // later.
    for (const bool waits : {true, false}) {
        Find<EmptyLotView>().WaitForServer(waits);
        Find<NewSlotView>().WaitForServer(waits);
        for (const char* button : {"sell", "buy", "plus"}) ClickOn(button);
        EXPECT_EQ(asked, waits ? 0 : 3);
    }
}

}  // namespace

}  // namespace tarvello
