#pragma once

#include "features/metro/states/MetroTrainState.h"

namespace tarvello {

/// Where every train starts when the panel opens: it picks the state that the train's data calls for.
class InitializeMetroTrainState final : public MetroTrainState {
public:
    using MetroTrainState::MetroTrainState;
    void OnStateEnter() override;

private:
    void Route();
};

/// There is no train on this track.
class NotAvailableMetroTrainState final : public MetroTrainState {
public:
    using MetroTrainState::MetroTrainState;
};

/// The train came due while the panel was closed, and arrives now.
class ExpiredMetroTrainState final : public MetroTrainState {
public:
    using MetroTrainState::MetroTrainState;
    void OnStateEnter() override;
};

}  // namespace tarvello
