/*
 * Keeps server answers together with their ETag and a hash of the text, so that a stored text that
 * has changed is noticed before it is reused.
 */
#include "net/cache/LocalRequestData.h"

#include "platform/json/Fields.h"
#include "platform/values/Find.h"
#include "platform/values/Hashes.h"
#include "platform/values/Text.h"

namespace tarvello {

void LocalRequestData::Describe(Fields& fields) {
    fields("Url", Url)("Hash", Hash)("PreloadedHash", PreloadedHash);
    fields("Answer", Answer)("AnswerSecretHash", AnswerSecretHash);
}

void LocalRequestData::Store(std::string answer, const std::string& etag) {
    // The weak mark and the quotes go, so `W/"abc"` becomes `abc`. With an empty ETag both hashes
    // are empty, and `IsCurrent` stays false.
    Hash = PreloadedHash = ReplaceAll(ReplaceAll(etag, "W/", ""), "\"", "");
    Answer = std::move(answer);
    AnswerSecretHash = StableHash(Answer);
}

bool LocalRequestData::IsIntact() const {
    return StableHash(Answer) == AnswerSecretHash;
}

void LocalReuqestDataKeeper::Describe(Fields& fields) {
    fields("Items", Items);
}

LocalRequestData* LocalReuqestDataKeeper::GetLocalRequestData(std::string_view url) {
    return FindBy(Items, &LocalRequestData::Url, url);
}

}  // namespace tarvello
