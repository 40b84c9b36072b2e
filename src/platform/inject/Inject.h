#pragma once

#include <memory>
#include <string_view>

#include "platform/object/Owner.h"
#include "platform/object/TypeId.h"

namespace tarvello {

class InjectionPoint;

/// The base of every class with `Inject<T>` members.
class Injectable : public Owner {
public:
    Injectable() = default;
    Injectable(const Injectable&) = delete;
    Injectable& operator=(const Injectable&) = delete;

    /// The exact class, for an object that an injector or a node has made.
    TypeId ClassId() const { return _class; }
    bool IsInjected() const { return _stage != Stage::Empty; }

protected:
    /// Runs once the members are filled. In a cycle, the objects behind them may not have had theirs yet.
    virtual void PostConstruct() {}

    /// Runs once for an injected object, before it or its injector goes, while the members are still usable.
    virtual void Teardown() {}

private:
    friend class Component;
    friend class InjectionPoint;
    friend class Injector;

    enum class Stage : unsigned char { Empty, Injected, TornDown };

    void RunTeardown();

    InjectionPoint* _firstPoint = nullptr;
    TypeId _class;
    Stage _stage = Stage::Empty;
};

/// What the injector sees of an `Inject<T>`.
class InjectionPoint {
public:
    InjectionPoint(const InjectionPoint&) = delete;
    InjectionPoint& operator=(const InjectionPoint&) = delete;

    explicit operator bool() const { return _object != nullptr; }

protected:
    InjectionPoint(Injectable* host, TypeId type, std::string_view name);
    ~InjectionPoint();

    void* Object() const { return _object ? _object : ThrowNotInjected(); }

private:
    friend class Injector;

    /// A town has tens of thousands of points, and few of them are named or own their object.
    struct Extras;

    [[noreturn]] void* ThrowNotInjected() const;
    std::string_view Name() const;
    void Own(std::shared_ptr<void> object);

    InjectionPoint* _next = nullptr;
    TypeId _type;
    void* _object = nullptr;
    std::unique_ptr<Extras> _extras;
};

/// A member that the injector fills: `Inject<ITimerManager> jTimerManager{this};`. It owns a fresh instance and only
/// points to a shared one. A forward declaration of `T` is enough. `name` must be a constant.
template <class T>
class Inject final : public InjectionPoint {
public:
    explicit Inject(Injectable* host, std::string_view name = {}) : InjectionPoint(host, TypeId::Of<T>(), name) {}

    T* operator->() const { return static_cast<T*>(Object()); }
    T& operator*() const { return *operator->(); }
};

}  // namespace tarvello
