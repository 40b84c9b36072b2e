/*
 * Finds, makes and fills injected objects. A request climbs from this injector through its parents
 * until a binding fits, and the injector that holds the binding serves it, so the members of what
 * it makes are looked up from there and not from the asker. Serving fills the object, which serves
 * its members in turn. `_filled` and `_holding` note the order of all this, and both are undone
 * from the back.
 */
#include "platform/inject/Injector.h"

#include <algorithm>

#include <fmt/format.h>

#include "platform/values/Find.h"

namespace tarvello {
namespace {

// Shared instances end a cycle by being there already; fresh ones that inject each other would go on for ever.
constexpr int MaxDepth = 500;

std::string Spell(TypeId type, std::string_view name) {
    return name.empty() ? std::string{type.Name()} : fmt::format("{} named \"{}\"", type.Name(), name);
}

}  // namespace

Injector::Injector(Injector* parent) : _parent(parent) {
    BindValue<Injector>(this);
}

// Teardown comes first, while the held instances still exist; then they are let go, newest first.
Injector::~Injector() {
    Shutdown();
    for (; !_holding.empty(); _holding.pop_back()) _holding.back()->Held = {};
}

void Injector::Shutdown() {
    std::vector<Ref<Injectable>> tornDown;
    // Taken one by one from the back, since a teardown may fill further objects, which then come
    // next. With A, B and C filled, C, B and A are torn down, and only then do their lifetimes
    // end.
    while (!_filled.empty()) {
        const Ref<Injectable> object = std::move(_filled.back());
        _filled.pop_back();
        if (object) object->RunTeardown();
        tornDown.push_back(object);
    }
    for (const Ref<Injectable>& object : tornDown) {
        if (object) object->EndLifetime();
    }
    EndLifetime();
}

void Injector::Delete(Injectable* object) {
    object->RunTeardown();
    object->EndLifetime();
    delete object;
}

Injector::Binding& Injector::AddBinding(TypeId type, std::string_view name, Kind kind, TypeId implementation,
                                        Maker make) {
    // Only a binding in this very injector counts as a double; one in a parent is hidden by the
    // new one.
    if (Find(type, name).first == this) throw InjectionError(Spell(type, name) + " is bound twice");
    if (make) _classes.emplace(implementation, make);
    return *_bindings.emplace(type, std::make_unique<Binding>(Binding{std::string{name}, kind, make}))->second;
}

void Injector::AddValue(TypeId type, std::string_view name, Instance value) {
    if (!value.Object) throw InjectionError(Spell(type, name) + " is bound to an empty value");
    Binding& binding = AddBinding(type, name, Kind::Value, {}, nullptr);
    binding.Held = std::move(value);
    _holding.push_back(&binding);
}

void Injector::AddSignal(TypeId type, Maker make) {
    if (!Find(type, {}).second) AddValue(type, {}, make());
}

std::pair<Injector*, Injector::Binding*> Injector::Find(TypeId type, std::string_view name) const {
    for (auto [entry, end] = _bindings.equal_range(type); entry != end; ++entry) {
        if (entry->second->Name == name) return {const_cast<Injector*>(this), entry->second.get()};
    }
    if (_parent) return _parent->Find(type, name);
    return {};
}

std::pair<Injector*, Injector::Binding*> Injector::Require(TypeId type, std::string_view name,
                                                           const Injectable* asker) const {
    const auto found = Find(type, name);
    if (found.second) return found;
    throw InjectionError(fmt::format("Nothing is bound to {}{}", Spell(type, name),
                                     asker ? fmt::format(", which {} injects", asker->ClassId().Name()) : ""));
}

Injector::Instance Injector::Serve(Binding& binding) {
    if (binding.How == Kind::Shared && !binding.Held.Object) {
        // Kept before it is filled: when A injects B and B injects A, the inner request finds A
        // here instead of making another.
        binding.Held = binding.Make();
        _holding.push_back(&binding);
    }
    Instance instance = binding.How == Kind::Fresh ? binding.Make() : binding.Held;
    if (instance.Fillable) Fill(*instance.Fillable);
    return instance;
}

Injector::Instance Injector::Resolve(TypeId type, std::string_view name) {
    const auto [holder, binding] = Require(type, name);
    return holder->Serve(*binding);
}

void* Injector::Lend(TypeId type, std::string_view name) {
    const auto [holder, binding] = Require(type, name);
    // Nothing but the served instance would own a fresh object, so it would be gone before the
    // caller could use it.
    if (binding->How == Kind::Fresh) throw InjectionError(Spell(type, name) + " is fresh, so use GetInstance");
    return holder->Serve(*binding).Object.get();
}

std::shared_ptr<Injectable> Injector::ResolveInjectable(TypeId type) {
    const auto known = _classes.find(type);
    Binding unbound{.How = Kind::Fresh, .Make = known == _classes.end() ? nullptr : known->second};
    const Instance instance = unbound.Make && !Find(type, {}).second ? Serve(unbound) : Resolve(type, {});
    // Shares ownership with `Object` but points at the `Injectable` part, whose address may
    // differ. It is null for a value bound without filling, which `GetInstanceAs` then refuses.
    return {instance.Object, instance.Fillable};
}

void Injector::ThrowNotA(TypeId type, TypeId base) {
    throw InjectionError(fmt::format("What is bound to {} is no injectable {}", type.Name(), base.Name()));
}

void Injector::Fill(Injectable& object, std::span<const Supplied> supplied) {
    if (object.IsInjected()) return;
    if (_depth == MaxDepth) throw InjectionError(fmt::format("{} injects itself without end", object.ClassId().Name()));

    object._stage = Injectable::Stage::Injected;
    try {
        ++_depth;
        for (InjectionPoint* point = object._firstPoint; point; point = point->_next) {
            const Supplied* offered = FindBy(supplied, &Supplied::Type, point->_type);
            if (offered && point->Name().empty()) {
                point->Own(offered->Object);
                continue;
            }
            const auto [holder, binding] = Require(point->_type, point->Name(), &object);
            Instance instance = holder->Serve(*binding);
            point->_object = instance.Object.get();
            // Other instances stay with their binding, so shared objects that inject each other
            // form no ring of ownership.
            if (binding->How == Kind::Fresh) point->Own(std::move(instance.Object));
        }
        --_depth;
    } catch (...) {
        --_depth;
        object._stage = Injectable::Stage::Empty;
        throw;
    }

    // Dead entries are swept only when the list would have to grow. An object is entered after its
    // members, so that `Shutdown` reaches it before them unless they form a cycle, and before
    // `PostConstruct`, so that it is torn down even if that throws.
    if (_filled.size() == _filled.capacity()) std::erase(_filled, nullptr);
    _filled.emplace_back(object);
    object.PostConstruct();
}

}  // namespace tarvello
