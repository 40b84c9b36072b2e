/*
 * Queues the values of a template and later sets them on nodes and components. Add only records;
 * AssignAll then works through the queue in order, so a later value for a field is applied after
 * an earlier one, and Assign follows each dotted name to a node or a component. References are
 * resolved at that point through FindTarget, with the ids of the place where the value was
 * written. A component must be introduced before its fields are assigned, and UnsetReferences
 * relies on what AssignAll has noted as given.
 */
#include "platform/templates/FieldAssigner.h"

#include "platform/context/View.h"
#include "platform/values/Text.h"

namespace tarvello {
namespace {

/// Gives an error that does not know its place this one.
template <class Action>
void At(const std::string& place, Action action) {
    try {
        action();
    } catch (const std::exception& error) {
        throw TemplateError(place, error.what());
    }
}

Owner& FindNamed(const std::string& text, const IdScope& ids, const FieldAssigner::TemplateFinder& findTemplate) {
    if (text.starts_with('@')) return findTemplate(text.substr(1));
    if (!text.starts_with('#')) Json(text).Reject("\"#id\", \"@path\" or \"none\"");
    Owner* named = ids.Find(text.substr(1));
    if (!named) throw JsonError(fmt::format("nothing has the id \"{}\"", text.substr(1)));
    return *named;
}

/// What was named, or else its node, or else the first component there that fits.
Owner* FindFitting(Owner& named, bool (*fits)(Owner&)) {
    if (fits(named)) return &named;
    // From a component the search goes on once with its node, and so reaches the component's
    // siblings too. An Owner that is no Component is taken to be a Node.
    if (const auto* component = dynamic_cast<Component*>(&named)) return FindFitting(component->GetNode(), fits);
    for (const auto& component : static_cast<Node&>(named).Components()) {
        if (fits(*component)) return component.get();
    }
    return nullptr;
}

}  // namespace

void FieldAssigner::Introduce(Component& component, const std::string& place) {
    // A widget's component can be introduced again by the element that adjusts it. The first place
    // and field list stay.
    if (!_components.Contains(&component)) _components.Set(&component, {place, Fields::Of(component)});
}

void FieldAssigner::Add(Component& component, const Argument& field, Json value) {
    _assignments.push_back({&component, field, std::move(value), nullptr});
}

void FieldAssigner::Add(Node& node, const Argument& argument, const IdScope* inner) {
    _assignments.push_back({&node, argument, argument.Value, inner});
}

void FieldAssigner::AssignAll(const TemplateFinder& findTemplate) {
    for (const Assignment& assignment : _assignments) {
        // Set anew for each assignment, because "#id" is looked up in the ids of that assignment's
        // own source. It refers to locals of this method, hence the reset after the loop.
        _context.FindTarget = [&](const Json& value, TypeId type, bool (*fits)(Owner&)) -> Owner* {
            if (value == "none") return nullptr;
            Owner* target = FindFitting(FindNamed(value.AsText(), *assignment.Source.Ids, findTemplate), fits);
            if (!target) throw JsonError(fmt::format("{} has no {}", value.AsText(), type.Name()));
            return target;
        };
        const Argument& source = assignment.Source;
        At(source.Place + ": " + source.Name, [&] { Assign(*assignment.Target, source.Name, assignment); });
    }
    _context.FindTarget = nullptr;
    // By now the whole queue is done, so each component has received its values.
    for (const auto& entry : _components) At(entry.second.Place, [&] { entry.second.Described.FinishReading(); });
}

void FieldAssigner::Assign(Owner& target, std::string_view name, const Assignment& assignment) {
    if (auto* component = dynamic_cast<Component*>(&target))
        return AssignToComponent(*component, name, assignment.Value);
    Node& node = static_cast<Node&>(target);
    const size_t dot = name.rfind('.');
    if (dot == name.npos) return AssignToNode(node, name, assignment.Value);

    for (const auto& component : node.Components()) {
        if (component->ClassId().Name() == name.substr(0, dot))
            return Assign(*component, name.substr(dot + 1), assignment);
    }
    // The longest id path is tried first. For "title.Image.color" that is "title.Image", then
    // "title"; if the latter is a node, it is assigned "Image.color" and finds its component Image
    // in the loop above. The check for end > 0 keeps end - 1 from wrapping round.
    for (size_t end = dot; assignment.Inner && end != name.npos && end > 0; end = name.rfind('.', end - 1)) {
        Owner* part = assignment.Inner->Find(name.substr(0, end));
        if (part) return Assign(*part, name.substr(end + 1), assignment);
    }
    throw JsonError(fmt::format("there is no component or id \"{}\"", name.substr(0, dot)));
}

void FieldAssigner::AssignToNode(Node& node, std::string_view name, const Json& value) {
    // A flat thing needs only x and y, and turns only about z.
    const size_t parts = SplitWords(value.AsText(), " ,").size();
    const auto vector = [&](float z) {
        // Two numbers leave z at the default passed in: "2 3" becomes (2, 3, 0) as a position, but
        // (2, 3, 1) as a scale.
        return parts == 2 ? Vec3{FromJson<Vec2>(value, _context), z} : FromJson<Vec3>(value, _context);
    };
    if (name == "position") return node.SetLocalPosition(vector(0));
    if (name == "rotation") return node.SetLocalEuler(parts == 1 ? Vec3{0, 0, value.AsDouble()} : vector(0));
    if (name == "scale") return node.SetLocalScale(vector(1));
    if (name == "layer") return node.SetLayer(Layer{value.AsText()});
    if (name == "active") return node.SetActive(value.AsBool());

    for (const auto& component : node.Components()) {
        // The first component with the field gets the value. The node's own names above win, so a
        // component's field called "scale" needs its class in front, as in "Image.scale".
        const Known* known = _components.Find(component.get());
        if (known && known->Described.Find(name)) return AssignToComponent(*component, name, value);
    }
    throw JsonError("unknown field: neither the node nor any of its components has it");
}

void FieldAssigner::AssignToComponent(Component& component, std::string_view name, const Json& value) {
    if (name == "enabled") return component.SetEnabled(value.AsBool());
    Known& known = _components.At(&component);
    const Field* field = known.Described.Find(name);
    if (!field) throw JsonError(fmt::format("unknown field of {}", component.ClassId().Name()));
    field->Read(value, _context);
    // Noted only after the read succeeded; a reference set to "none" counts as given too. The
    // pointer leads into Described, whose fields must therefore stay in place.
    known.Given.insert(field);
}

std::vector<std::string> FieldAssigner::UnsetReferences() const {
    std::vector<std::string> unset;
    for (const auto& [component, known] : _components) {
        if (!dynamic_cast<View*>(component)) continue;
        for (const Field& field : known.Described.All()) {
            if (!field.Type().Name().starts_with("Ref<") || known.Given.contains(&field)) continue;
            unset.push_back(fmt::format("{}: {}.{}", known.Place, component->ClassId().Name(), field.Name()));
        }
    }
    return unset;
}

}  // namespace tarvello
