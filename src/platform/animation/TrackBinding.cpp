/*
 * Turns a property name into a function that writes a track's value to a node. `BindTrack` tries
 * "active", then the node's transform, then the fields of its components; the first match wins.
 * Names are looked up once, at binding, and the returned function only checks that its target
 * still exists before it writes. An empty function from a helper means "not mine", and when both
 * helpers return one, `BindTrack` throws.
 */
#include "platform/animation/TrackBinding.h"

#include "platform/animation/Tween.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {
namespace {

struct TransformProperty {
    std::string_view Name;
    Vec3 (Node::*Get)() const;
    void (Node::*Set)(Vec3);
};

constexpr TransformProperty TransformProperties[] = {
    {"position", &Node::LocalPosition, &Node::SetLocalPosition},
    {"rotation", &Node::LocalEuler, &Node::SetLocalEuler},
    {"scale", &Node::LocalScale, &Node::SetLocalScale},
};

TrackBinding BindTransform(Ref<Node> node, std::string_view name) {
    for (const TransformProperty& property : TransformProperties) {
        if (!name.starts_with(property.Name)) continue;
        const std::string_view suffix = name.substr(property.Name.size());
        // A longer name that merely begins alike, such as "positions", leaves another suffix and
        // is passed over.
        if (!suffix.empty() && suffix != ".x" && suffix != ".y" && suffix != ".z") continue;

        // The other axes are read once: angles do not survive being read back while they pass a quarter turn of pitch.
        const Vec3 rest = ((*node).*property.Get)();
        // No axis is set for a whole property, which then takes three parts of the value. For
        // "position.y" a value of 5 turns (1, 2, 3) into (1, 5, 3).
        const glm::bvec3 moved{suffix == ".x", suffix == ".y", suffix == ".z"};
        const bool keepsRest = property.Name == "rotation" && suffix == ".x";
        // The reference to `property` may outlive this call, because the table it points into is
        // static.
        return [=, &property](Vec4 value) {
            if (!node) return;
            const Vec3 others = keepsRest ? rest : ((*node).*property.Get)();
            ((*node).*property.Set)(glm::any(moved) ? glm::mix(others, Vec3{value.x}, moved) : Vec3{value});
        };
    }
    return nullptr;
}

template <class... Types>
struct AnimatedTypes {
    static bool Has(TypeId type) { return ((type == TypeId::Of<Types>()) || ...); }
    // The fold stops at the first type that the field accepts.
    static void Set(const Field& field, TweenValue value) { (field.TrySet(value.As<Types>()) || ...); }
};

using Animated = AnimatedTypes<float, Vec2, Vec3, Vec4, Color>;

TrackBinding BindField(Node& node, std::string_view name) {
    const size_t dot = name.find('.');
    for (const auto& candidate : node.Components()) {
        // Without a dot the class is not checked, and the first component with a fitting field is
        // taken. `npos + 1` wraps to 0, so the `substr` below then yields the whole name.
        if (dot != name.npos && candidate->ClassId().Name() != name.substr(0, dot)) continue;
        const auto fields = std::make_shared<Fields>(Fields::Of(*candidate));
        const Field* field = fields->Find(name.substr(dot + 1));
        if (!field || !Animated::Has(field->Type())) continue;

        // `field` was found in `fields`, so the function shares ownership of `fields` to keep the
        // pointer usable.
        return [component = Ref{*candidate}, fields, field](Vec4 value) {
            if (!component) return;
            Animated::Set(*field, value);
            fields->FinishReading();  // That is how a component hears that its fields were changed from outside.
        };
    }
    return nullptr;
}

}  // namespace

TrackBinding BindTrack(Node& node, const std::string& property) {
    if (property == "active") {
        return [target = Ref{node}](Vec4 value) {
            if (target) target->SetActive(value.x != 0);
        };
    }
    if (TrackBinding transform = BindTransform(node, property)) return transform;
    if (TrackBinding field = BindField(node, property)) return field;
    throw std::runtime_error(fmt::format("'{}' has no \"{}\" to animate", node.Path(), property));
}

}  // namespace tarvello
