#pragma once

#include "core/framework/IGameService.h"
#include "core/game/AdData.h"
#include "platform/object/Signal.h"

namespace tarvello {

/// Shows videos in exchange for rewards.
class IAdsService : public IGameService {
public:
    virtual void Initialize() = 0;

    virtual bool IsVideoLoaded() const = 0;
    virtual bool HasAvailableAdsByPanelType(AdTypePanel placement) const = 0;
    virtual void ShowVideo(AdTypePanel placement) = 0;
    virtual void LoadVideo() = 0;

    AdTypePanel PlayingAdType = AdTypePanel::None;  ///< Of the video that was asked for last.

    Signal<> VideoStarted;
    Signal<> VideoLoaded;
    Signal<> VideoSkipped;
    Signal<> VideoWatched;
};

}  // namespace tarvello
