#pragma once

#include "core/values/ModelIds.h"
#include "net/serialization/IStringSerializer.h"
#include "net/transport/RequestData.h"

namespace tarvello {

class IDebug;
class IServerRequest;

/// One request in the making. Its last step says how the answer is read, and queues it:
///
///     Put("/v1/user/building/").Tail(mapId).Field("action", "skip").Ignore(callback);
///
/// An answer that lacks what its callback needs is an error, and so brings up the reload popup.
class [[nodiscard]] ServerCall {
public:
    using TextHandler = std::function<void(const std::string&)>;

    ServerCall(const OwnedBy& owner, IServerRequest& transport, IStringSerializer& serializer, IDebug& debug,
               RequestData request);

    ServerCall& Tail(LazyParameter restOfPath);
    ServerCall& Field(std::string name, LazyParameter value);
    ServerCall& Header(std::string name, std::string value);

    /// A bool is sent as 1 or 0, and an enum as its number.
    template <class T>
    requires std::is_integral_v<T> || std::is_enum_v<T> ServerCall& Field(std::string name, T number) {
        return Field(std::move(name), std::to_string(static_cast<int64_t>(number)));
    }

    template <class T>
    ServerCall& Field(std::string name, Id<T> id) {
        return Field(std::move(name), id.Value);
    }

    ServerCall& InCity(Id_IUserCity city) { return Header("city-id", city.ToString()); }

    /// Goes through the ETag queue.
    ServerCall& Cached();

    /// The answer is logged before it is read.
    ServerCall& Logged(std::string prefix = {});

    /// The answer is a bare list, and is read as this member of an object.
    ServerCall& WrappedAs(std::string member);

    /// In place of the error popup.
    ServerCall& OnError(Callback<const ErrorData&> handler);

    /// The handler runs only while the communicator lasts. If it throws, the request has failed.
    void Then(TextHandler handler);
    void Ignore(Callback<> callback);

    /// `read` turns the text into the callback's argument.
    template <class T, class Reader>
    void Scalar(Callback<T> callback, Reader read) {
        Then([callback, read](const std::string& text) { callback(read(text)); });
    }

    /// Read beside the main thread; the next request may go out before the callback runs.
    template <class T>
    void Async(Callback<T> callback) {
        AsyncOrNone(Callback<const Stored<T>*>{
            _owner, [callback, path = _request.URL](const Stored<T>* answer) { Require(answer, path, callback); }});
    }

    template <class T>
    void AsyncOrNone(Callback<const T*> callback) {
        Then([&serializer = _serializer, callback](const std::string& text) {
            serializer.DeserializeAsync<T>(text, callback);
        });
    }

    /// Read at once.
    template <class T>
    void Sync(Callback<T> callback) {
        SyncOrNone(Callback<const Stored<T>*>{
            _owner, [callback, path = _request.URL](const Stored<T>* answer) { Require(answer, path, callback); }});
    }

    /// JSON of another kind than a `T` is written as gives none; damaged JSON, or a bad element, fails.
    template <class T>
    void SyncOrNone(Callback<const T*> callback) {
        Then([&serializer = _serializer, callback](const std::string& text) {
            const Json json = Json::Parse(text);
            const bool fits = ListLike<T> ? json.IsArray() : json.IsObject();
            const std::optional<T> answer = fits ? serializer.Deserialize<T>(json) : std::nullopt;
            callback(answer ? &*answer : nullptr);
        });
    }

private:
    /// A callback takes one of the context's own objects by a plain reference.
    template <class T>
    static constexpr bool IsShared = std::is_reference_v<T> && !std::is_const_v<std::remove_reference_t<T>>;

    template <class T>
    using Stored = std::conditional_t<IsShared<T>, std::shared_ptr<std::decay_t<T>>, std::decay_t<T>>;

    template <class T>
    static void Require(const Stored<T>* answer, const std::string& path, const Callback<T>& callback) {
        if (!callback) return;
        if (!answer) ThrowUnreadable(path);
        if constexpr (IsShared<T>) {
            callback(**answer);
        } else {
            callback(*answer);
        }
    }

    [[noreturn]] static void ThrowUnreadable(const std::string& path);

    Lifetime _owner;
    IServerRequest& _transport;
    IStringSerializer& _serializer;
    IDebug& _debug;
    RequestData _request;
    bool _isCached = false;
    std::optional<std::string> _logPrefix;
    std::string _wrappingMember;
};

}  // namespace tarvello
