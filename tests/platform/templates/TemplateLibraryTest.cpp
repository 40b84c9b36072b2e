/*
 * Writes XML templates into a temporary folder, has the library turn them into node trees, and
 * checks the objects that come out. The fixture puts a theme, four widgets and one template with a
 * parameter on disk before each test, and a test adds its own files before its first call to
 * Library(), which creates the library. From then on one library serves the whole test, so the
 * unset references it reports come from the builds made before. The tests cover references between
 * nodes, the expansion of widgets, and the messages for bad input.
 */
#include "platform/templates/TemplateLibrary.h"

#include <gmock/gmock.h>

#include "platform/assets/AssetLibrary.h"
#include "platform/context/View.h"
#include "platform/json/Fields.h"
#include "platform/values/OrderedMap.h"
#include "support/ErrorText.h"
#include "support/StageTest.h"
#include "support/TempFolder.h"

namespace tarvello {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct Plaque final : Component {
    void Describe(Fields& fields) override {
        // These strings are the attribute names that the XML must use, and they differ from the
        // C++ names in more than case: Tint is set by "color". An attribute outside the list is an
        // error, as the "colour" case below shows.
        fields("text", Text)("size", Size)("color", Tint)("sprite", Picture)("about", About);
    }

    std::string Text = "blank";
    int Size = 0;
    Color Tint;
    SpriteRef Picture;
    Ref<Node> About;
};

struct Row {
    void Describe(Fields& fields) { fields("weight", Weight)("plaque", Shown); }

    // An element without the attribute keeps this default, which the second, empty Row of the
    // Board template relies on.
    float Weight = 1;
    Ref<Plaque> Shown;
};

struct BoardView final : View {
    void Describe(Fields& fields) override {
        fields("Title", Title)("Spare", Spare)("Stars", Stars)("Rows", Rows)("Names", Names);
    }

    Ref<Plaque> Title;
    Ref<Plaque> Spare;
    std::vector<Ref<Node>> Stars;
    std::vector<Row> Rows;
    OrderedMap<int, std::string> Names;
};

REGISTER_COMPONENTS(Plaque, BoardView);

class TemplateLibraryTest : public StageTest {
protected:
    TemplateLibraryTest() {
        // "big" inherits from "body" and overrides its size, so a Plaque in that style gets size
        // 40 and the ink colour at half opacity: (0, 0, 1, 0.5).
        Write("theme", R"(<Theme>
            <Color name="ink" value="#0000FF"/>
            <Style name="body" size="20" color="ink/0.5"/>
            <Style name="big" for="Plaque" base="body" size="40"/></Theme>)");
        // Frame declares title, about and closable with defaults, and "$name" puts the value in.
        // Children of a Frame go into the unnamed slot unless they name another one, and "foot"
        // shows its own content when nothing is given for it. Loop contains itself on purpose, for
        // the test of cycles.
        Write("widgets/all", R"(
            <Widget name="Plaque"><Node><Plaque/></Node></Widget>
            <Widget name="Frame" title="" about="" closable="true">
              <Node>
                <This.Plaque text="frame"/>
                <Plaque id="title" style="big" text="$title" about="$about"/>
                <Node id="close" if="$closable"/>
                <Plaque id="body"><Slot/></Plaque>
                <Node id="foot"><Slot name="foot"><Node name="default"/></Slot></Node>
              </Node>
            </Widget>
            <Widget name="Loop"><Node><Loop/></Node></Widget>)");
        // The parameter n is 1 unless the template is included with another value.
        Write("parts/Spare", R"(<Template n="1"><Plaque text="spare ${n}"/></Template>)");
    }

    // The path is relative to the templates folder and has no extension, so it is the same name
    // that a template uses after "@" or in an Include.
    void Write(const std::string& path, std::string_view text) {
        Files::Write(_folder.Path() / "templates" / (path + ".xml"), text);
    }

    TemplateLibrary& Library() { return _library ? *_library : _library.emplace(_assets); }

    // Writes a tree as names with the children in brackets, in sibling order: a node "a" with the
    // leaves "b" and "c" becomes "a(b c)". The first child opens the bracket and the later ones
    // add a blank, while a leaf gets no brackets.
    static std::string Shape(const Node& node) {
        std::string shape = node.Name();
        for (const auto& child : node.Children()) shape += (child->SiblingIndex() == 0 ? "(" : " ") + Shape(*child);
        return node.Children().empty() ? shape : shape + ')';
    }

    // The order of these three matters. The asset library is built from the folder's path, and
    // destruction runs backwards, so the template library goes before the assets it was given and
    // the folder goes last.
    TempFolder _folder;
    AssetLibrary _assets{_folder.Path()};
    std::optional<TemplateLibrary> _library;
};

// BoardView stands before the frame and the stars it refers to, so references can be resolved only
// after the whole copy is built. "#" leads to a node in that copy and "@" to the template itself.
TEST_F(TemplateLibraryTest, ReferencesLeadIntoTheCopyAndPrefabsToTheirTemplate) {
    Write("Board", R"(<Node scale="2 3" layer="Ground">
        <BoardView Title="#frame.title" Spare="@parts/Spare" Stars="#star1 #star2" enabled="false">
          <Rows><Row weight="2" plaque="#frame"/><Row/></Rows>
          <Names><Item key="7" value="seven"/><Item key="3">three</Item></Names>
        </BoardView>
        <Frame id="frame"/>
        <Repeat count="2" start="1"><Node id="star${index}" position="${index} 0" active="false"/></Repeat></Node>)");

    const auto& board = Library().Instantiate<BoardView>("Board", Root());
    const Node& node = board.GetNode();
    EXPECT_EQ(node.LocalScale(), Vec3(2, 3, 1));
    EXPECT_FALSE(board.IsEnabled());
    // "#frame.title" steps into the expanded widget. It names a node, but the field wants a
    // Plaque, so the reference ends at that node's component.
    EXPECT_EQ(&board.Title->GetNode(), node.Find("frame/title"));
    EXPECT_EQ(&board.Spare->GetNode(), &Library().Get("parts/Spare"));
    // Counting starts at 1 and runs twice, which gives star1 and star2 with x positions 1 and 2.
    // Both are inactive and must be found all the same.
    EXPECT_THAT(board.Stars, ElementsAre(node.Find("star1"), node.Find("star2")));
    EXPECT_EQ(board.Stars[1]->LocalPosition().x, 2);
    EXPECT_EQ(board.Rows.at(0).Shown, node.Find("frame")->Get<Plaque>());
    EXPECT_EQ(board.Rows.at(1).Weight, 1);
    // The order is the one in the file, not that of the keys 7 and 3, and an item's value may be
    // an attribute or its text.
    EXPECT_THAT(board.Names.Values(), ElementsAre("seven", "three"));
    // The theme and the widget file lie in the same folder but do not count as templates.
    EXPECT_THAT(Library().AllPaths(), ElementsAre("Board", "parts/Spare"));
}

TEST_F(TemplateLibraryTest, WidgetsTakeParametersSlotsStylesAndLeftovers) {
    // Frame declares a title but no size, so "size" falls through to the Plaque on its own root,
    // while "title.size" is meant for the part with the id "title".
    const auto root = Library().Build(R"(<Frame title="Taxes" about="#title" size="5" title.size="41" closable="false">
        <This.Plaque text="adjusted"/>
        <BoardView Title="#body"/>
        <Frame id="title"><Node name="ok" slot="foot"/></Frame>
        <Include template="parts/Spare" name="spare" n="2"/></Frame>)",
                                      "bundle/Taxes.xml");

    // The root takes its name from the file. The outer frame is not closable and loses its "close"
    // node, while the inner one keeps it by default. "ok" replaces the default in the inner foot
    // only.
    EXPECT_EQ(Shape(*root), "Taxes(title body(title(title close body foot(ok)) spare) foot(default))");
    // This.Plaque adjusts the component that the widget brought along instead of adding a second
    // one.
    EXPECT_EQ(root->GetAll<Plaque>().size(), 1u);
    EXPECT_EQ(root->Require<Plaque>().Text, "adjusted");
    EXPECT_EQ(root->Require<Plaque>().Size, 5);

    const auto& title = root->Child(0).Require<Plaque>();
    EXPECT_EQ(title.Text, "Taxes");
    EXPECT_EQ(title.Size, 41);
    EXPECT_EQ(title.Tint, (Color{0, 0, 1, 0.5f}));
    EXPECT_EQ(title.About, root->Find("body/title")) << "an id is looked up where it was written";
    EXPECT_EQ(root->Find("body/title/title")->Require<Plaque>().Text, "blank") << "an empty parameter sets nothing";
    EXPECT_EQ(root->Find("spare")->Require<Plaque>().Text, "spare 2");
    // BoardView stands on the third line of the text. Its Title is set, and its empty Stars list
    // is not reported.
    EXPECT_THAT(Library().UnsetReferences(), ElementsAre("bundle/Taxes.xml:3: BoardView.Spare"));
}

TEST_F(TemplateLibraryTest, EveryErrorNamesTheFileAndTheLine) {
    // These two files run in circles by different ways, Self by including itself and Mirror by a
    // reference to its own template.
    Write("Self", R"(<Node><Include template="Self"/></Node>)");
    Write("Mirror", R"(<Plaque about="@Mirror"/>)");
    const std::pair<std::string, const char*> cases[] = {
        {"<Node a=>", "damaged XML"},
        {"<Plague/>", "<Plague> is neither"},
        {R"(<Plaque colour="ink"/>)", "colour: unknown field"},
        {R"(<BoardView><Rows><Row weight="x"/></Rows></BoardView>)", "Rows: [0].weight: expected a number"},
        {R"(<BoardView Title="#title"/><Frame/>)", "nothing has the id \"title\""},
        {R"(<BoardView Title="#a"/><Node id="a"/>)", "#a has no Plaque"},
        {R"(<BoardView Spare="@Nowhere"/>)", "no such template"},
        {R"(<Plaque sprite="ui/none"/>)", "there is no sprite \"ui/none\""},
        {R"(<Plaque color="mauve"/>)", "expected a colour"},
        {R"(<Node style="big"/>)", "no style \"big\""},
        {R"(<Node id="a"/><Node id="a"/>)", "is taken"},
        {R"(<Plaque text="$what"/>)", "no parameter \"what\""},
        {R"(<Frame><Node slot="head"/></Frame>)", "no slot \"head\""},
        {R"(<Frame nose.size="1"/>)", "no component or id \"nose\""},
        {R"(<Repeat count="-1"/>)", "needs a count"},
        {"<Loop/>", "a cycle"},
        {R"(<Include template="Self"/>)", "a cycle"},
        {R"(<Plaque about="@Mirror"/>)", "a cycle"},
    };
    // One library serves all the cases, so a build that fails must leave nothing behind that would
    // change the result of the next one.
    for (const auto& [line, problem] : cases) {
        const std::string text = "<Node>\n" + line + "\n</Node>";
        EXPECT_THAT(ErrorText([&] { Library().Build(text, "Bad.xml"); }),
                    testing::AllOf(HasSubstr("Bad.xml:2"), HasSubstr(problem)));
    }

    // The text is well-formed, so its depth alone must be refused, and with the ordinary exception
    // rather than by running out of stack.
    std::string bottomless;
    for (int level = 0; level < 100'000; ++level) bottomless += "<Node>";
    for (int level = 0; level < 100'000; ++level) bottomless += "</Node>";
    EXPECT_THROW(Library().Build(bottomless, "Deep.xml"), TemplateError);
    EXPECT_THROW(Library().Build("", "Empty.xml"), TemplateError);
}

}  // namespace
}  // namespace tarvello
