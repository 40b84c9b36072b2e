/*
 * Copies each template in every loaded language and gathers its faults as sentences: missing
 * terms, and texts that overflow, even in parts that start hidden. FaultsOf leads the way: it sets
 * the language, makes a copy on a screen of the design size, gives its nodes rectangles, and then
 * runs the three checks on that copy. One test plants faults to prove that the checks find them.
 * The last one compares the clips of a vehicle with the traffic lanes at the entrances of the
 * start city.
 */
#include <gmock/gmock.h>

#include "platform/animation/Animator.h"
#include "platform/assets/AssetLibrary.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/templates/TemplateLibrary.h"
#include "platform/terms/TermStore.h"
#include "roads/IRoad.h"
#include "roads/traffic/TrafficManager.h"
#include "support/Driver.h"
#include "support/TextFaults.h"

namespace tarvello {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using Faults = std::set<std::string>;

/// Copies are made below an inactive node, so no view wakes up to miss its context.
class Templates : public DriverTest {
protected:
    Faults FaultsOf(const Node& original) {
        // A set, because the same overflow may be met in several passes and should be told once.
        Faults faults;
        for (const std::string& language : Service<TermStore>().Codes()) {
            Service<TermStore>().SetCode(language);
            // The screen bears the language code, so a fault's path tells the language too, as in
            // ar/Faulty/lost.
            Node& screen = Root().CreateChild(language);
            screen.SetActive(false);
            screen.Add<RectTransform>().SetSize(Canvas::DesignSize);
            Node& copy = screen.Instantiate(original);
            // This switches on the copy's own flag only; the screen above stays off, so the copy
            // is still not active in the scene.
            copy.SetActive(true);

            GiveRectangles(copy);
            CheckTerms(copy, faults);
            CheckFit(copy, screen, faults);
            CheckHiddenParts(copy, screen, faults);
            screen.Destroy();
            // Destruction takes effect as frames run, so the old screen is gone before the next
            // language begins.
            RunFrames();
        }
        return faults;
    }

    TemplateLibrary& _library = Service<TemplateLibrary>();

private:
    // As a running canvas does for the plain nodes on it.
    void GiveRectangles(Node& node) {
        // Anchors from 0 to 1 stretch a plain node over its whole parent.
        if (!node.Get<RectTransform>()) node.Add<RectTransform>().SetAnchors(Vec2{0}, Vec2{1});
        // A canvas without a size would leave no room to whatever stretches over it.
        if (node.Get<Canvas>() && node.Get<RectTransform>()->Size() == Vec2{}) {
            node.Get<RectTransform>()->SetSize(Canvas::DesignSize);
        }
        for (const auto& child : node.Children()) GiveRectangles(*child);
    }

    void CheckTerms(const Node& root, Faults& faults) {
        const auto check = [&](const Component& user, const std::string& term) {
            // A label without a term is no fault.
            if (term.empty() || Service<TermStore>().Has(term)) return;
            faults.insert(fmt::format("{}: the term {} is missing", user.GetNode().Path(), term));
        };
        for (Component* component : root.GetAllInChildren<Component>(Search::All)) {
            if (const auto* label = dynamic_cast<Label*>(component)) check(*label, label->Term());
            const Fields fields = Fields::Of(*component);
            for (const Field& field : fields.All()) {
                if (field.Type() != TypeId::Of<std::string>() || !field.HasValue()) continue;
                // Labels are checked for any term, but the text fields of components only if they
                // begin with this prefix, since other strings need not be terms.
                if (const std::string text = field.Write().AsText(); text.starts_with("Localization/"))
                    check(*component, text);
            }
        }
    }

    void CheckFit(const Node& part, const Node& screen, Faults& faults) {
        // Showing or hiding a part can move others, so the layout is rebuilt from the screen down
        // before each measurement.
        screen.Require<RectTransform>().RebuildLayout();
        for (const std::string& fault : OverflowingTexts(part)) faults.insert(fault);
    }

    // Each is shown in turn, in place of its siblings, as the pages of tabs are.
    void CheckHiddenParts(const Node& node, const Node& screen, Faults& faults) {
        for (const auto& child : node.Children()) {
            const bool wasActive = child->IsActive();
            child->SetActive(true);
            std::vector<Node*> displaced;
            // Only a part that was hidden and holds a label needs a measurement of its own;
            // visible ones were covered by the pass before.
            if (!wasActive && child->GetInChildren<Label>(Search::All)) {
                for (const auto& sibling : node.Children()) {
                    if (sibling == child || !sibling->IsActive()) continue;
                    sibling->SetActive(false);
                    // Only siblings that were visible are noted, so the hidden ones stay hidden
                    // afterwards. With page A shown and B and C hidden, B is measured without A, A
                    // returns, and then C is measured in the same way.
                    displaced.push_back(sibling.get());
                }
                CheckFit(*child, screen, faults);
            }
            // This comes before the siblings return, so parts hidden deeper down are measured with
            // the same page open.
            CheckHiddenParts(*child, screen, faults);
            for (Node* sibling : displaced) sibling->SetActive(true);
            child->SetActive(wasActive);
        }
    }
};

TEST_F(Templates, AllAreWholeAndFitInEnglishAndArabic) {
    ASSERT_FALSE(_library.AllPaths().empty());
    for (const std::string& path : _library.AllPaths()) {
        // Catching the error for each path lets the other templates be checked after one that
        // throws.
        try {
            for (const std::string& fault : FaultsOf(_library.Get(path))) ADD_FAILURE() << path << ": " << fault;
        } catch (const std::exception& error) {
            ADD_FAILURE() << error.what();
        }
    }
    for (const std::string& reference : _library.UnsetReferences()) ADD_FAILURE() << reference << " is not bound";
}

TEST_F(Templates, TheCheckFindsMissingTermsAndOverflowAlsoInHiddenParts) {
    const auto faulty = _library.Build(R"(
        <Column name="Faulty">
          <Label id="lost" term="Nowhere/LOST"/>
          <Button id="narrow" width="80" text="Far too much to say" active="false"/>
        </Column>)",
                                       "faulty.xml");

    // The set is sorted, so Arabic comes before English. The button is inactive, so its overflow
    // shows that hidden parts are measured.
    EXPECT_THAT(FaultsOf(*faulty), ElementsAre(HasSubstr("ar/Faulty/lost"), HasSubstr("ar/Faulty/narrow"),
                                               HasSubstr("en/Faulty/lost"), HasSubstr("en/Faulty/narrow")));
}

TEST_F(Templates, VehiclesComeInAndLeaveAtTheEntrancesOfTheStartCity) {
    const std::map<std::string, std::string> sectors{{"town", "Town"}, {"industry", "HeavyIndustry"}, {"farm", "Farm"}};
    const auto& traffic = _library.Get("traffic/Traffic").Require<TrafficManager>();
    const auto& lanes = traffic.TrafficConfig.Lanes.Of(RoadTileType::CityEnter).Offsets;
    // With the root switched off, the vehicle below it does not wake up.
    Root().SetActive(false);
    Node& vehicle = _library.Instantiate("traffic/Vehicle", Root());
    auto& clips = vehicle.Require<Animator>();

    std::set<std::string> found;
    const Json city = Json::Parse(AssetLibrary::BuiltIn().ReadFile("balance/start-city.json"));
    for (const Json& building : city["buildings"].Items()) {
        if (building["level"] != Json{static_cast<int>(RoadLevelType::EnterPoint)}) continue;
        const std::string& sector = sectors.at(building["sector"].AsText());
        const Json::Array& at = building["at"].Items();
        const Vec3 cell{at.at(0).AsInt(), 0, at.at(1).AsInt()};
        // No frame runs before the position is read, so it is that of the first moment: the end of
        // the Enter clip when played backwards, and the start of the Exit clip.
        clips.PlayBackwards("Enter" + sector);
        EXPECT_EQ(vehicle.LocalPosition(), cell + lanes[Directions::LeftBottom]) << sector;
        clips.Play("Exit" + sector);
        EXPECT_EQ(vehicle.LocalPosition(), cell + lanes[Directions::LeftTop]) << sector;
        found.insert(sector);
    }
    // Two entrances in one sector count once, and a city without any entrance fails here.
    EXPECT_EQ(found.size(), sectors.size());
}

}  // namespace
}  // namespace tarvello
