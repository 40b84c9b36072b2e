#pragma once

namespace tarvello {

class SeaportPanelMediator;

/// Decides what a click on the seaport's panel does. Whoever calls it holds it meanwhile, since it may replace itself.
class SeaportState {
public:
    explicit SeaportState(SeaportPanelMediator& mediator) : Mediator(mediator) {}
    virtual ~SeaportState() = default;

    virtual void Select(int position);
    virtual void Send() {}
    virtual void Shuffle() {}
    virtual void SkipByAd() {}
    virtual void SkipByPremium() {}

protected:
    SeaportPanelMediator& Mediator;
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
    void Select(int) override {}
};

/// The selected order waits.
class SeaportShuffleState final : public SeaportState {
public:
    using SeaportState::SeaportState;
    void SkipByPremium() override;
};

}  // namespace tarvello
