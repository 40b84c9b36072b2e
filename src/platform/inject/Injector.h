#pragma once

#include <memory>
#include <span>
#include <stdexcept>
#include <string>
#include <unordered_map>
#include <vector>

#include "platform/inject/Inject.h"
#include "platform/object/Ref.h"

namespace tarvello {

struct InjectionError : std::logic_error {
    using std::logic_error::logic_error;
};

/// A value offered, by its type, to the members of one object: a signal's arguments to its command, a view to its
/// mediator.
struct Supplied {
    TypeId Type;
    std::shared_ptr<void> Object;
};

/// Knows which object serves each type, makes those that it must, and fills `Inject<T>` members. What it does not know
/// it asks of its parent. It is bound to itself, so `Inject<Injector>` works.
///
/// A binding with a name is found only under that name. Binding a type and name twice is an error, except for signals.
class Injector final : public Owner {
public:
    explicit Injector(Injector* parent = nullptr);
    ~Injector() override;
    Injector(const Injector&) = delete;
    Injector& operator=(const Injector&) = delete;

    /// One instance, made at the first request.
    template <class Interface, class Class = Interface>
    void BindShared(std::string_view name = {}) {
        AddBinding(TypeId::Of<Interface>(), name, Kind::Shared, TypeId::Of<Class>(), &Make<Interface, Class>);
    }

    /// A new instance for every request and every member.
    template <class Interface, class Class = Interface>
    void BindFresh(std::string_view name = {}) {
        AddBinding(TypeId::Of<Interface>(), name, Kind::Fresh, TypeId::Of<Class>(), &Make<Interface, Class>);
    }

    /// This very object, as it is. A pointer is not owned and must outlast its users; an empty one is an error.
    template <class Interface>
    void BindValue(std::type_identity_t<Interface>* value, std::string_view name = {}) {
        BindValue<Interface>(Borrow(value), name);
    }

    template <class Interface>
    void BindValue(std::shared_ptr<std::type_identity_t<Interface>> value, std::string_view name = {}) {
        AddValue(TypeId::Of<Interface>(), name, {std::move(value)});
    }

    /// Like `BindValue`, but the object's own members are filled at the first request.
    template <class Interface>
    void BindFilledValue(std::type_identity_t<Interface>* value, std::string_view name = {}) {
        BindFilledValue<Interface>(Borrow(value), name);
    }

    template <class Interface>
    void BindFilledValue(std::shared_ptr<std::type_identity_t<Interface>> value, std::string_view name = {}) {
        Injectable* injectable = nullptr;
        if constexpr (std::is_polymorphic_v<Interface>) injectable = dynamic_cast<Injectable*>(value.get());
        AddValue(TypeId::Of<Interface>(), name, {std::move(value), injectable});
    }

    /// One instance of each signal class, made now. A signal that is bound already stays as it is.
    template <class... Signals>
    void BindSignals() {
        (AddSignal(TypeId::Of<Signals>(), &Make<Signals, Signals>), ...);
    }

    template <class T>
    bool IsBound(std::string_view name = {}) const {
        return Find(TypeId::Of<T>(), name).second != nullptr;
    }

    /// The shared instance or the value bound to `T`.
    template <class T>
    T& Get(std::string_view name = {}) {
        return *static_cast<T*>(Lend(TypeId::Of<T>(), name));
    }

    /// Whatever is bound to `T`, fresh instances included.
    template <class T>
    std::shared_ptr<T> GetInstance(std::string_view name = {}) {
        return std::static_pointer_cast<T>(Resolve(TypeId::Of<T>(), name).Object);
    }

    /// For a type known only at run time: what is bound to it, or else a new object of that class, which some binding
    /// must have named as its implementation. `GetInstanceAs<IMapObject>(ClassId())` gives another of one's own kind.
    template <class Base>
    std::shared_ptr<Base> GetInstanceAs(TypeId type) {
        auto instance = std::dynamic_pointer_cast<Base>(ResolveInjectable(type));
        if (!instance) ThrowNotA(type, TypeId::Of<Base>());
        return instance;
    }

    /// A new, filled object of a class that needs no binding.
    template <class Class>
    std::shared_ptr<Class> Create(std::span<const Supplied> supplied = {}) {
        Instance made = Make<Class, Class>();
        if (made.Fillable) Fill(*made.Fillable, supplied);
        return std::static_pointer_cast<Class>(std::move(made.Object));
    }

    /// Fills the members of an existing object in their order, then post-constructs it; once, however often asked.
    void Fill(Injectable& object, std::span<const Supplied> supplied = {});

    /// Tears down every object that it filled, newest first, and cuts off all that waits for them. Nothing is freed
    /// until the injector is.
    void Shutdown();

    template <class T>
    static std::shared_ptr<T> Borrow(T* object) {
        return {std::shared_ptr<void>{}, object};
    }

private:
    enum class Kind { Shared, Fresh, Value };

    struct Instance {
        std::shared_ptr<void> Object;
        Injectable* Fillable = nullptr;
    };

    using Maker = Instance (*)();

    struct Binding {
        std::string Name;
        Kind How = Kind::Value;
        Maker Make = nullptr;
        Instance Held;
    };

    template <class Interface, class Class>
    static Instance Make() {
        if constexpr (std::is_base_of_v<Injectable, Class>) {
            const std::shared_ptr<Class> object{new Class, &Injector::Delete};
            Injectable* injectable = object.get();
            injectable->_class = TypeId::Of<Class>();
            return {std::shared_ptr<Interface>{object}, injectable};
        } else {
            return {std::shared_ptr<Interface>{std::make_shared<Class>()}};
        }
    }

    static void Delete(Injectable* object);
    [[noreturn]] static void ThrowNotA(TypeId type, TypeId base);

    Binding& AddBinding(TypeId type, std::string_view name, Kind kind, TypeId implementation, Maker make);
    void AddValue(TypeId type, std::string_view name, Instance value);
    void AddSignal(TypeId type, Maker make);

    std::pair<Injector*, Binding*> Find(TypeId type, std::string_view name) const;
    std::pair<Injector*, Binding*> Require(TypeId type, std::string_view name, const Injectable* asker = nullptr) const;
    Instance Serve(Binding& binding);
    Instance Resolve(TypeId type, std::string_view name);
    std::shared_ptr<Injectable> ResolveInjectable(TypeId type);
    void* Lend(TypeId type, std::string_view name);

    Injector* _parent;
    std::unordered_multimap<TypeId, std::unique_ptr<Binding>> _bindings;
    std::unordered_map<TypeId, Maker> _classes;
    std::vector<Binding*> _holding;  // In the order in which they got their instance.
    std::vector<Ref<Injectable>> _filled;
    int _depth = 0;
};

}  // namespace tarvello
