/*
 * Describes the metro's shuffle settings, which are 0 until data fills them.
 */
#pragma once

namespace tarvello {

struct MetroConfig {
    void Describe(auto& fields) { fields("shuffle_time", ShuffleTime)("shuffle_skip_price", ShuffleSkipPrice); }

    float ShuffleTime = 0;  ///< Seconds.
    int ShuffleSkipPrice = 0;
};

}  // namespace tarvello
