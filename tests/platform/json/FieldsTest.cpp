/*
 * Checks how records turn into JSON and back through their `Describe` methods. One description
 * serves reading, writing and copying: it names each field and binds it to a member, and the
 * caller's `ReadContext` decides how strict a reading is and which object stands behind an
 * interface. The lenient readings show what is forgiven, the strict ones which path an error
 * names, and the last tests deal with objects reached by pointer or reference.
 */
#include "platform/json/Fields.h"

#include <set>

#include <gmock/gmock.h>

#include "platform/values/OrderedMap.h"
#include "support/ErrorText.h"

namespace tarvello {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

NAMED_ENUM(Coin, Soft = 1, Hard = 2);

struct Price {
    void Describe(Fields& fields) { fields("coin", Kind)("amount", Amount); }

    Coin Kind = Coin::Soft;
    int Amount = 0;
};

struct Shop {
    // The order of these calls is the order in which the fields are written.
    void Describe(Fields& fields) {
        fields("name", Name)("open", Open)("prices", Prices)("stock", Stock)("till", Till)("rent", Rent);
        fields("tags", Tags)("size", Size)("tint", Tint)("rate", Rate);
        // A setter takes part in reading only, so "shout" never shows up in written text.
        fields.Setter<std::string>("shout", [this](const std::string& text) { Name = text + "!"; });
        fields.AfterRead([this] { ++Readings; });
    }

    std::string Name = "Shop";
    bool Open = false;
    std::vector<Price> Prices;
    OrderedMap<int, int64_t> Stock;
    OrderedMap<Coin, int> Till;
    // Differs from the defaults of `Price` itself, so a test can tell a kept record from one that
    // was made anew.
    Price Rent{Coin::Hard, 5};
    std::set<int> Tags;
    Vec2 Size{};
    Color Tint;
    std::optional<float> Rate;
    int Readings = 0;
};

Shop ReadShop(std::string_view text, const ReadContext& context = {}) {
    return FromJson<Shop>(Json::Parse(text), context);
}

TEST(Fields, FillsInPlaceAndForgivesAServer) {
    // The number 12 becomes the text "12". The second reading goes into the same object, so what
    // it leaves out, such as the tags, has to stay.
    Shop shop = ReadShop(R"({"name": 12, "prices": [{}, {}], "tags": [1]})");
    // Null leaves the name alone, "OPEN" matches whatever its case, "7" counts as a number and
    // "new" is ignored. 5000000000 needs the 64 bits of `Stock`. Keys of `Till` may be names or
    // numbers: "Hard" is Hard and "1" is Soft.
    FillFromJson(Json::Parse(R"({"name": null, "OPEN": 1, "prices": [{"coin": "hard", "amount": "7"}], "new": [],
        "stock": {"9": 1, "3": 5000000000}, "till": {"Hard": 1, "1": 2}, "rent": {"amount": 1}})"),
                 shop);

    EXPECT_EQ(shop.Name, "12");
    EXPECT_TRUE(shop.Open);
    // The list is replaced: two prices before, one now.
    EXPECT_EQ(ToJson(shop.Prices).ToString(), R"([{"coin":2,"amount":7}])");
    // The keys keep the order of the text and are not sorted.
    EXPECT_THAT(shop.Stock.Keys(), ElementsAre(9, 3));
    EXPECT_THAT(shop.Till.Keys(), ElementsAre(Coin::Hard, Coin::Soft));
    // Only the amount was given, so the coin falls back to the Soft of a new `Price`, not to the
    // shop's Hard.
    EXPECT_EQ(shop.Rent.Kind, Coin::Soft) << "a record is replaced, not merged";
    EXPECT_THAT(shop.Tags, ElementsAre(1));
    EXPECT_EQ(shop.Readings, 2);
    // Of numbers, 1 was taken for true above but 2 is not, and an empty list passes for an empty
    // map.
    EXPECT_FALSE(ReadShop(R"({"open": 2, "stock": []})").Open);
    EXPECT_EQ(ReadShop(R"({"shout": "Hey"})").Name, "Hey!");
    EXPECT_THROW(FromJson<int>(Json::Parse("{}")["rent"]), JsonError) << "a bare number has no default";
}

TEST(Fields, ReadsShortTextsAndWritesInDeclarationOrder) {
    // Vectors, colours and lists may be written as short texts. The empty "rent" leaves the shop's
    // own record as it was, coin 2 and amount 5.
    const Shop shop = ReadShop(R"({"size": "1 2.5", "tint": "#FF0000", "tags": "3 4", "rate": 0.1, "rent": {},
        "till": {"2": 1}})",
                               ReadContext::Strict());
    const std::string text = ToJson(shop).ToString();
    // An enum is written as its number when it is a value ("coin":2) but by name when it is a key
    // ("Hard").
    EXPECT_EQ(text, R"({"name":"Shop","open":false,"prices":[],"stock":{},"till":{"Hard":1},)"
                    R"("rent":{"coin":2,"amount":5},"tags":[3,4],"size":{"x":1.0,"y":2.5},)"
                    R"("tint":{"r":1.0,"g":0.0,"b":0.0,"a":1.0},"rate":0.1})");
    // What was written must read back to the same text, also without the strict context.
    EXPECT_EQ(ToJson(ReadShop(text)).ToString(), text);
}

TEST(Fields, StrictErrorsNameThePath) {
    // Each pair is a text and the start of its error. List elements appear by index and map
    // entries by key, as in prices[1] and stock.x; 3 is no `Coin`, and 5000000000 does not fit an
    // int.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"prices": [{}, {"amout": 1}]})", "prices[1].amout: unknown field"},
        {R"({"rent": {"coin": 3}})", "rent.coin: expected one of Soft, Hard"},
        {R"({"rent": {"amount": 1.5}})", "rent.amount: expected a whole number"},
        {R"({"rent": {"amount": 5000000000}})", "rent.amount: expected a number from"},
        {R"({"stock": {"x": 1}})", "stock.x: expected a number"},
        {R"({"open": "yes"})", "open: expected true or false"},
        {R"({"size": [1, 2, 3]})", "size: expected 2 numbers"},
        {R"({"tint": "red"})", "tint: expected a colour"},
        {R"({"name": {}})", "name: expected a single value"},
    };
    for (const auto& [text, error] : cases) {
        EXPECT_THAT(ErrorText([&] { ReadShop(text, ReadContext::Strict()); }), HasSubstr(error));
    }
}

struct IAnimal {
    virtual ~IAnimal() = default;
};

// Described through a virtual method, so its fields can be reached when only an `IAnimal` is
// known.
struct Cat final : Owner, IAnimal, IDescribed {
    void Describe(Fields& fields) override { fields("lives", Lives)("friends", Friends)("toy", Toy); }

    int Lives = 9;
    OrderedMap<int, std::vector<Ref<IAnimal>>> Friends;
    std::shared_ptr<Price> Toy;
};

TEST(Fields, TheContextChoosesTheObjectBehindAnInterface) {
    using Animals = std::vector<std::shared_ptr<IAnimal>>;
    const auto cat = std::make_shared<Cat>();
    ReadContext context;
    // The chooser looks at the JSON and returns the object to fill, here one that exists already.
    // Returning null means that nothing suits, which makes the reading fail.
    context.Choose<IAnimal>([&](const Json& object) { return object["kind"].AsInt() == 1 ? cat : nullptr; });

    // The list holds `cat` itself, and its lives are set in place.
    EXPECT_THAT(FromJson<Animals>(Json::Parse(R"([{"kind": 1, "lives": 3}])"), context), ElementsAre(cat));
    EXPECT_THROW(FromJson<Animals>(Json::Parse("[null]"), context), JsonError);
    EXPECT_EQ(cat->Lives, 3);
    EXPECT_THROW(FromJson<Animals>(Json::Parse(R"([{"kind": 2}])"), context), JsonError);
    // With no chooser for the interface there is nothing to create, and the error names the type.
    EXPECT_THAT(ErrorText([] { FromJson<Animals>(Json::Parse("[{}]")); }), HasSubstr("IAnimal"));
}

TEST(Fields, ACopyRemapsReferencesAndSharesPointers) {
    Cat original, copy, stranger;
    original.Friends[1] = {&original, &stranger, nullptr};
    original.Toy = std::make_shared<Price>();

    // Each reference goes through the function: the one to `original` becomes `copy`, the others
    // stay as they are. The shared pointer is not cloned, so both cats end up with one toy.
    CopyFields(original, copy, [&](Owner* target) { return target == &original ? &copy : target; });

    EXPECT_EQ(copy.Friends[1], (std::vector<Ref<IAnimal>>{&copy, &stranger, nullptr}));
    EXPECT_EQ(copy.Toy, original.Toy);
}

}  // namespace
}  // namespace tarvello
