/*
 * Loads term files from strings and checks the texts that come back, the switch of language and
 * the position named in errors. A name in brackets becomes the prefix of the keys below it, and
 * each indented line holds the text for one language.
 */
#include "platform/terms/TermStore.h"

#include <gmock/gmock.h>

#include "support/ErrorText.h"

namespace tarvello {
namespace {

TEST(TermStore, AnswersInTheCurrentLanguage) {
    TermStore terms;
    // The text mixes both kinds of line end and has a colon inside a value, an escaped line break,
    // empty brackets that end the prefix, and quotes that keep the outer blanks.
    terms.Load("# Shared\n[Ui]\nOK\n  en: Time: {0}\\nleft\r\n  ar: حسنًا\n[]\nBARE\n  en: \" x \"\n", "a.terms");
    EXPECT_EQ(terms.Get("Ui/OK"), "Time: {0}\nleft");
    EXPECT_EQ(terms.Get("BARE"), " x ");

    Scope scope;
    int changes = 0;
    terms.LanguageChanged.AddListener(scope, [&] { ++changes; });
    terms.SetCode("ar");
    // Setting the same language again must not notify the listeners, so the count stays at 1.
    terms.SetCode("ar");
    EXPECT_EQ(changes, 1);
    EXPECT_TRUE(terms.IsRightToLeft());
    EXPECT_EQ(terms.Get("Ui/OK"), "حسنًا");
    // BARE has no Arabic text, and the answer is empty rather than the English one.
    EXPECT_EQ(terms.Get("BARE"), "");
}

TEST(TermStore, ErrorsNameTheFileAndTheLine) {
    const std::pair<const char*, const char*> cases[] = {
        {"\n[Ui]\nOK", "b.terms:3: Ui/OK is defined already, at a.terms:2"},
        {"  en: Lost", "b.terms:1: a text needs a key"},
        {"KEY\nen: Flat", "b.terms:2: a text must be indented"},
        {"KEY\n  just words", "b.terms:2: expected a language code"},
        {"KEY\n  en: a\n  en: b", "b.terms:3: a second text"},
        {"KEY\n  en: a\\", "b.terms:2: unknown escape"},
    };
    for (const auto& [text, error] : cases) {
        TermStore terms;
        terms.Load("[Ui]\nOK\n  en: OK", "a.terms");
        EXPECT_THAT(ErrorText([&] { terms.Load(text, "b.terms"); }), testing::StartsWith(error));
    }
}

}  // namespace
}  // namespace tarvello
