/*
 * Walks through a page of sample widgets in two languages and several window sizes, taking
 * pictures on the way. The fixture loads the templates and gives the buttons their behaviour,
 * since no game stands behind them; the tests then click and look at texts, positions and
 * overflow.
 */
#include <gmock/gmock.h>

#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/templates/TemplateLibrary.h"
#include "platform/terms/TermStore.h"
#include "support/Driver.h"
#include "support/TextFaults.h"

namespace tarvello {
namespace {

class Showcase : public DriverTest {
protected:
    Showcase() {
        Load([](Scene& scene) {
            scene.Service<TemplateLibrary>().Instantiate("map/Camera", scene.Root());
            scene.Service<TemplateLibrary>().Instantiate("showcase/Widgets", scene.Root());
        });
        Find<Button>("language").OnClick.AddListener(GetScene(), [&terms = Service<TermStore>()] {
            terms.SetCode(terms.IsRightToLeft() ? "en" : "ar");
        });
        // Found once, while it is active: a closed window can't be found by name, so the city
        // button needs this reference to open it again.
        const Ref<Node> window = Find("window");
        Find<Button>("close").OnClick.AddListener(*window, [window] { window->SetActive(false); });
        Find<Button>("city").OnClick.AddListener(*window, [window] { window->SetActive(true); });
        Find<Button>("collect").OnClick.AddListener(GetScene(), [this] {
            // The bar empties over 0.3 seconds, which is why the test runs for 0.5 before it reads
            // the fill.
            Tweens::Fill(Find<Image>("taxes/fill"), 0, 0.3f);
            Find<Label>("coins").SetText("13,200");
        });
    }

    void ShootEveryPage(std::string_view language) {
        for (const char* page : {"controls", "store", "build"}) {
            ClickOn(fmt::format("{}Tab", page));
            EXPECT_NE(TryFind(page), nullptr);
            EXPECT_THAT(OverflowingTexts(Root()), testing::IsEmpty());
            Shot(fmt::format("showcase-{}-{}", page, language));
        }
    }
};

TEST_F(Showcase, ShowsEveryPageInBothLanguages) {
    ClickOn("close");
    EXPECT_EQ(TryFind("window"), nullptr);
    Shot("showcase-hud");

    ClickOn("city");
    ShootEveryPage("en");
    // Read from left to right, the offers stand left of the collect button; in Arabic the layout
    // is mirrored and the comparison turns round.
    EXPECT_LT(At("offers").x, At("collect").x);

    ClickText("العربية");
    EXPECT_EQ(TextOf("window/title"), "دار البلدية");
    EXPECT_GT(At("offers").x, At("collect").x);
    ShootEveryPage("ar");
}

TEST_F(Showcase, WorksInNarrowAndWideWindows) {
    for (const Vec2i size : {Vec2i{1024, 768}, Vec2i{2560, 1080}}) {
        Resize(size);
        // The button has to keep to the right edge: beyond 921.6 at a width of 1024, beyond 2304
        // at 2560.
        EXPECT_GT(At("city").x, size.x * 0.9f);
        ClickOn("lastOffer/buy");
        Shot(fmt::format("showcase-{}x{}", size.x, size.y));
    }
    ClickText("Collect");
    RunFor(0.5);
    EXPECT_EQ(TextOf("coins"), "13,200");
    EXPECT_EQ(Find<Image>("taxes/fill").FillAmount(), 0);
}

}  // namespace
}  // namespace tarvello
