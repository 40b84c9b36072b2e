#pragma once

#include <optional>

#include "platform/json/Fields.h"
#include "platform/object/Signal.h"

namespace tarvello {

/// Throws the error again. One about an interface that has no converter first says what to do.
[[noreturn]] void ProcessError(const JsonError& error);

/// Writes the fields of requests as JSON, and reads the server's answers into the game's objects. An object that is
/// known by an interface is read as a `shared_ptr`, and comes from the context.
class IStringSerializer {
public:
    virtual ~IStringSerializer() = default;

    template <class T>
    static std::string Serialize(const T& value) {
        return ToJson(value).ToString();
    }

    /// None for the JSON null. Throws a `JsonError` for what cannot be read.
    template <class T>
    std::optional<T> Deserialize(const Json& json) const try {
        return FromJson<std::optional<T>>(json, Settings());
    } catch (const JsonError& error) {
        ProcessError(error);
    }

    /// Parses beside the main thread, and calls back in a later frame, in the order of the calls. What cannot be read
    /// is logged, and gives null, as the JSON null does.
    template <class T>
    void DeserializeAsync(std::string text, Callback<const T*> callback) {
        const auto value = std::make_shared<std::optional<T>>();
        Enqueue(
            std::move(text), [this, value](const Json& json) { ReadValue(json, *value, Settings()); },
            [value, callback] { callback(*value ? &**value : nullptr); });
    }

    virtual const ReadContext& Settings() const = 0;

    /// A callback of `DeserializeAsync` has thrown, so the game may no longer agree with the server.
    Signal<const std::exception&> CallbackFailed;

private:
    virtual void Enqueue(std::string text, std::function<void(const Json&)> read, std::function<void()> deliver) = 0;
};

}  // namespace tarvello
