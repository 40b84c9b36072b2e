#pragma once

#include <functional>
#include <memory>
#include <unordered_map>

#include "platform/json/Json.h"
#include "platform/object/Owner.h"
#include "platform/object/TypeId.h"

namespace tarvello {

/// How a reading is done, and where the values come from that the text only names.
class ReadContext {
public:
    /// For settings and templates, which are our own: an unknown member, an unknown enum number, a fraction for an
    /// integer or a doubtful bool is an error, and a record is filled in place, so that it keeps its defaults.
    static ReadContext Strict() {
        ReadContext context;
        context.IsStrict = true;
        return context;
    }

    bool IsStrict = false;

    /// Finds the target of a `Ref`: the object that the value names and that `fits`, or else throws a `JsonError`.
    std::function<Owner*(const Json& value, TypeId type, bool (*fits)(Owner&))> FindTarget;

    /// Chooses the object for every `std::shared_ptr<T>`, which is then filled from the same JSON object.
    ///
    ///     context.Choose<ICondition>([this](const Json& object) { return Create(object["condition_type"].AsInt()); });
    template <class T, class Function>
    void Choose(Function choose) {
        _choosers[TypeId::Of<T>()] = [choose](const Json& json) { return std::shared_ptr<T>{choose(json)}; };
    }

    /// Takes over the reading of every `T`; the function throws a `JsonError` for a value it does not know.
    ///
    ///     context.Resolve<SpriteRef>([this](const Json& name) { return FindSprite(name.AsText()); });
    template <class T, class Function>
    void Resolve(Function resolve) {
        _resolvers[TypeId::Of<T>()] = [resolve](const Json& json, void* value) {
            *static_cast<T*>(value) = resolve(json);
        };
    }

    /// Null when nobody chooses for this type. Throws when the one who does has no object.
    std::shared_ptr<void> TryChoose(TypeId type, const Json& json) const;
    bool TryResolve(TypeId type, const Json& json, void* value) const;

private:
    std::unordered_map<TypeId, std::function<std::shared_ptr<void>(const Json&)>> _choosers;
    std::unordered_map<TypeId, std::function<void(const Json&, void*)>> _resolvers;
};

}  // namespace tarvello
