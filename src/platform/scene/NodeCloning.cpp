/*
 * Deep-copies a node with all below it and hangs the copy under the node that was asked. The copy
 * is complete, references included, before `Adopt` gives it a parent, so a node can even be copied
 * into its own subtree without the walk meeting the copy. Copying by component takes the same
 * path, then hands back that component's twin.
 */
#include <stdexcept>
#include <unordered_map>

#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

/// Copies a subtree in two passes: first its shape, then the fields, when every reference has a counterpart to lead to.
class Node::Cloner {
public:
    Cloner(const Node& original, Scene* scene) : Copy(CopyShape(original, scene)) {
        const OwnerRemap remap = [this](Owner* target) { return CounterpartOf(target); };
        for (const auto& [from, to] : _components) CopyFields(*from, *to, remap);
    }

    /// What lies outside the subtree is its own counterpart.
    Owner* CounterpartOf(Owner* original) const {
        const auto found = _counterparts.find(original);
        return found == _counterparts.end() ? original : found->second;
    }

private:
    std::unique_ptr<Node> CopyShape(const Node& original, Scene* scene) {
        std::unique_ptr<Node> copy{new Node{scene, original._name}};
        copy->_position = original._position;
        copy->_rotation = original._rotation;
        copy->_scale = original._scale;
        copy->_layer = original._layer;
        copy->_active = original._active;
        _counterparts.emplace(&original, copy.get());

        for (const auto& component : original._components) {
            // A component left out here gets no counterpart, so references to it in the copy still
            // lead to the original.
            if (!component->IsCloned()) continue;
            Component& twin = copy->Attach(*component->_componentClass);
            twin._enabled = component->_enabled;
            _counterparts.emplace(component.get(), &twin);
            _components.emplace_back(component.get(), &twin);
        }
        for (const auto& child : original._children) {
            copy->_children.emplace_back(CopyShape(*child, scene))->_parent = copy.get();
        }
        return copy;
    }

    std::unordered_map<const Owner*, Owner*> _counterparts;
    std::vector<std::pair<Component*, Component*>> _components;

public:
    std::unique_ptr<Node> Copy;  // Last, since making it fills the two above.
};

Node& Node::Instantiate(const Node& original) {
    return Adopt(Cloner{original, _scene}.Copy);
}

Component& Node::InstantiateComponent(const Component& original) {
    // Without this test `CounterpartOf` would find no twin and return the original itself, as if
    // it were the copy.
    if (!original.IsCloned()) throw std::logic_error(std::string{original.ClassId().Name()} + " cannot be cloned");

    Cloner cloner{original.GetNode(), _scene};
    Owner* counterpart = cloner.CounterpartOf(const_cast<Component*>(&original));
    // Moving the pointer leaves the nodes where they are, so `counterpart` stays good.
    Adopt(std::move(cloner.Copy));
    return static_cast<Component&>(*counterpart);
}

}  // namespace tarvello
