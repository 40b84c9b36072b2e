/*
 * Writes conditions as JSON, each with its id, kind, numbers and a status that says whether it is
 * met.
 */
#pragma once

#include "server/wire/GoodsJson.h"

namespace tarvello::server {

inline Json ConditionJson(const Condition& condition, bool met) {
    constexpr int NotMet = 3;
    constexpr int Met = 4;
    return Json::Object{{"condition_id", condition.Id},
                        {"condition_type", condition.Kind},
                        {"status", met ? Met : NotMet},
                        {"params", ParamsJson(condition.Values)}};
}

// For listing conditions without checking them: each goes out as not met, with status 3.
inline Json ConditionsJson(const std::vector<Condition>& conditions) {
    return ArrayOf(conditions, [](const Condition& condition) { return ConditionJson(condition, false); });
}

}  // namespace tarvello::server
