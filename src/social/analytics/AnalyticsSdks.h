#pragma once

#include <string>
#include <variant>

#include "platform/object/Callback.h"
#include "platform/values/Enum.h"
#include "platform/values/OrderedMap.h"

namespace tarvello {

/// A value of any enum.
struct NamedNumber {
    template <NamedEnum E>
    NamedNumber(E value) : Number(static_cast<int>(value)), Name(EnumName(value)) {}

    int Number;
    std::string Name;
};

using EventValue = std::variant<bool, int, float, std::string, NamedNumber>;
using EventParameters = OrderedMap<std::string, EventValue>;

/// A picture with which an analytics service addresses the player.
class IImageMessage {
public:
    virtual ~IImageMessage() = default;

    virtual void Show() = 0;
};

/// An analytics service that keeps a session for one user, and may answer an event.
class IGameEventSdk {
public:
    virtual ~IGameEventSdk() = default;

    virtual void Start(const std::string& userId) = 0;
    virtual void RecordEvent(const std::string& name, const EventParameters& parameters) = 0;

    std::string ClientVersion;
    Callback<IImageMessage&> ImageMessageHandler;
    Callback<const EventParameters&> GameParameterHandler;
};

/// An analytics service that knows nothing but what each event tells it.
class ICustomEventSdk {
public:
    virtual ~ICustomEventSdk() = default;

    virtual void CustomEvent(const std::string& name, const EventParameters& data) = 0;
};

}  // namespace tarvello
