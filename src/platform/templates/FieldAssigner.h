#pragma once

#include <set>

#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/templates/Tag.h"
#include "platform/values/OrderedMap.h"

namespace tarvello {

/// Collects the values that a template gives, and puts them into their fields, in order, once the whole tree stands.
class FieldAssigner {
public:
    using TemplateFinder = std::function<Node&(std::string_view path)>;

    explicit FieldAssigner(ReadContext context) : _context(std::move(context)) {}

    /// Every component is introduced, with the place of its element.
    void Introduce(Component& component, const std::string& place);

    void Add(Component& component, const Argument& field, Json value);

    /// For the node itself, or the first of its components with that field. "Image.color" names the component, and
    /// "title.color" a node among the ids of `inner`.
    void Add(Node& node, const Argument& argument, const IdScope* inner);

    void AssignAll(const TemplateFinder& findTemplate);

    /// "file:line: Class.field" for each `Ref` of a view that the template does not mention.
    std::vector<std::string> UnsetReferences() const;

private:
    struct Assignment {
        Owner* Target;
        Argument Source;
        Json Value;
        const IdScope* Inner;
    };

    struct Known {
        std::string Place;
        Fields Described;
        std::set<const Field*> Given;
    };

    void Assign(Owner& target, std::string_view name, const Assignment& assignment);
    void AssignToNode(Node& node, std::string_view name, const Json& value);
    void AssignToComponent(Component& component, std::string_view name, const Json& value);

    ReadContext _context;
    std::vector<Assignment> _assignments;
    OrderedMap<Component*, Known> _components;
};

}  // namespace tarvello
