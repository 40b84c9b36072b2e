/*
 * Walks JSON lists and objects for the collection codecs, adding the index or member name to an
 * error as it passes, so nested calls build up its whole path.
 */
#include "platform/json/CollectionCodecs.h"

#include "platform/values/Text.h"

namespace tarvello::codecs {
namespace {

Json SplitList(std::string_view text) {
    Json::Array items;
    // A colon rules out splitting at blanks, so "a:b c" stays one item.
    for (const std::string& item : text.find_first_of(",:") == text.npos ? SplitWords(text) : SplitWords(text, ",")) {
        items.emplace_back(Trim(item));
    }
    return items;
}

}  // namespace

void ForEachItem(const Json& list, const ReadContext& context, const std::function<void(const Json&)>& read) {
    if (context.IsStrict && list.IsString()) return ForEachItem(SplitList(list.AsText()), context, read);

    for (const Json& item : list.Items()) {
        try {
            read(item);
        } catch (const JsonError& error) {
            throw error.Within(fmt::format("[{}]", &item - list.Items().data()));
        }
    }
}

void ForEachMember(const Json& object, const std::function<void(const Json::Member&)>& read) {
    for (const Json::Member& member : object.Members()) {
        try {
            read(member);
        } catch (const JsonError& error) {
            throw error.Within(member.Name);
        }
    }
}

std::string KeyText(const Json& key) {
    // An object with any other number of members is not unwrapped and goes to `AsText` as it is.
    return (key.IsObject() && key.Members().size() == 1 ? key.Members().front().Value : key).AsText();
}

}  // namespace tarvello::codecs
