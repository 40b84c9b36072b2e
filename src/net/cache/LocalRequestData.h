#pragma once

#include <string>

#include "net/cache/ILocalDataManager.h"

namespace tarvello {

/// The stored answer for one balance table.
struct LocalRequestData {
    void Describe(Fields& fields);

    /// Keeps an answer under the value of its "Etag" header.
    void Store(std::string answer, const std::string& etag);

    /// The text is still what was stored.
    bool IsIntact() const;

    /// It is intact, and the server has no newer one.
    bool IsCurrent() const { return !PreloadedHash.empty() && PreloadedHash == Hash && IsIntact(); }

    std::string Url;
    std::string Hash;           ///< The ETag of `Answer`.
    std::string PreloadedHash;  ///< The ETag that the server last said it has.
    std::string Answer;
    int AnswerSecretHash = 0;
};

/// The ETag cache.
struct LocalReuqestDataKeeper final : ILocalRecord {
    void Describe(Fields& fields) override;

    LocalRequestData* GetLocalRequestData(std::string_view url);

    std::vector<LocalRequestData> Items;
};

}  // namespace tarvello
