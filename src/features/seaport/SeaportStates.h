#pragma once

#include "features/seaport/ReactiveSeaportCollection.h"

namespace tarvello {

class SeaportPanelMediator;

/// Decides what a click on the seaport's panel does. Whoever calls it holds it meanwhile, since it may replace itself.
class SeaportState : public std::enable_shared_from_this<SeaportState> {
public:
    explicit SeaportState(SeaportPanelMediator& mediator) : Mediator(mediator) {}
    virtual ~SeaportState() = default;

    /// Begins to watch the desk, whether or not the mediator adopts it, and goes on while the panel is closed.
    virtual void Start() {}

    virtual void Select(int position);
    virtual void Send() {}
    virtual void Shuffle() {}
    virtual void SkipByAd() {}
    virtual void SkipByPremium() {}

protected:
    /// Lives on until the stream has replaced the slot that is selected now.
    void Watch(ReactiveSeaportCollection::Stream& stream);
    virtual void OnReplaced(const SeaportReplaceEvent&) {}
    void ToIdle();

    SeaportPanelMediator& Mediator;

private:
    Subscription _watching;
};

class SeaportIdleState final : public SeaportState {
public:
    using SeaportState::SeaportState;
    void Send() override;
    void Shuffle() override;
};

/// The ship is away. Nothing can be done until it is back.
class SeaportSendState final : public SeaportState {
public:
    using SeaportState::SeaportState;
    void Start() override;
    void Select(int) override {}

private:
    void OnReplaced(const SeaportReplaceEvent& event) override;
};

/// The selected order waits.
class SeaportShuffleState final : public SeaportState {
public:
    using SeaportState::SeaportState;
    void Start() override;
    void SkipByPremium() override;

private:
    void OnReplaced(const SeaportReplaceEvent& event) override;
};

}  // namespace tarvello
