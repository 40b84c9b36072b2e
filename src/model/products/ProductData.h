#pragma once

#include "core/values/ModelIds.h"

namespace tarvello {

// A product and a count, as the server sends them in its several answers.

struct ProductData {
    void Describe(auto& fields) { fields("product_id", ProductId)("product_count", Count); }
    bool operator==(const ProductData&) const = default;

    Id_Product ProductId;
    int Count = 0;
};

struct ProductRequirementItem {
    void Describe(auto& fields) { fields("product_id", ProductID)("count", Count); }

    Id_Product ProductID;
    int Count = 0;
};

struct AwardProduct {
    void Describe(auto& fields) { fields("product_id", ProductId)("count", Count); }
    bool operator==(const AwardProduct&) const = default;

    Id_Product ProductId{-1};
    int Count = 0;
};

}  // namespace tarvello
