#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/inject/Inject.h"
#include "platform/object/Signal.h"

namespace tarvello {

// The two shapes in which rewarded-video networks come. Their signals arrive on the main thread, and never inside the
// call that causes them.

enum class VideoResult { Failed, Skipped, Finished };

/// A network that knows its videos by their placement.
class IPlacementAdNetwork : public Injectable {
public:
    virtual void Initialize(const std::string& gameId, bool testMode) = 0;
    virtual bool IsReady(const std::string& placement) const = 0;
    virtual void Load(const std::string& placement) = 0;
    virtual void Show(const std::string& placement) = 0;

    bool DebugMode = false;
    Signal<const std::string&> OnReady;
    Signal<const std::string&> OnStarted;
    Signal<VideoResult> OnFinished;
    Signal<const std::string&> OnError;  ///< With its message.
};

/// One video, which is loading from its making on and can be shown once.
class IRewardedAd : public Injectable {
public:
    virtual bool IsLoaded() const = 0;
    virtual void Show() = 0;

    Signal<> OnLoaded;
    Signal<> OnOpening;
    Signal<> OnRewardEarned;
    Signal<> OnClosed;
    Signal<const std::string&> OnFailedToLoad;
    Signal<const std::string&> OnFailedToShow;
};

/// A network that hands out each video as an object.
class IUnitAdNetwork : public Injectable {
public:
    struct Configuration {
        bool IsChildDirected = false;
        std::vector<std::string> TestDeviceIds;
    };

    virtual void Initialize(const Configuration& configuration) = 0;
    virtual std::shared_ptr<IRewardedAd> LoadRewardedAd(const std::string& unitId) = 0;
};

}  // namespace tarvello
