#pragma once

#include "server/wire/GoodsJson.h"

namespace tarvello::server {

inline Json ConditionsJson(const std::vector<Condition>& conditions, bool met = false) {
    constexpr int NotMet = 3;
    constexpr int Met = 4;
    return ArrayOf(conditions, [&](const Condition& condition) {
        return Json::Object{{"condition_id", condition.Id},
                            {"condition_type", condition.Kind},
                            {"status", met ? Met : NotMet},
                            {"params", ParamsJson(condition.Values)}};
    });
}

}  // namespace tarvello::server
