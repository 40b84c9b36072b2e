/*
 * Keeps the tree of nodes, in which a parent owns its children and a node its components. Creating
 * or moving a node ends in Adopt, which links it, marks its world matrix stale and passes on the
 * activity of its new parent. Components hear of such changes through Notify and Reconcile, and
 * their hooks may change the tree again, so the loops around them are built to bear that. A node
 * without a scene is a template, whose activity is never worked out.
 */
#include "platform/scene/Node.h"

#include <algorithm>
#include <stdexcept>

#include "platform/log/Log.h"
#include "platform/scene/Scene.h"

namespace tarvello {
namespace {

// A scale of zero has no inverse, so that axis gives 0 instead of infinity or NaN: (6, 4, 5) by
// (2, 0, 5) is (3, 0, 1).
Vec3 DivideOrZero(Vec3 value, Vec3 divisor) {
    for (int axis = 0; axis < 3; ++axis) value[axis] = divisor[axis] == 0 ? 0 : value[axis] / divisor[axis];
    return value;
}

}  // namespace

Node::Node(Scene* scene, std::string name) : _scene(scene), _name(std::move(name)) {}

Node::~Node() = default;

std::unique_ptr<Node> Node::CreateDormant(std::string name) {
    return std::unique_ptr<Node>{new Node{nullptr, std::move(name)}};
}

std::string Node::Path() const {
    // In a scene the root's name is left out: a House in a Town below the root is "Town/House". A
    // template's path starts with its topmost node.
    const bool isTop = !_parent || (_scene && !_parent->_parent);
    return isTop ? _name : _parent->Path() + '/' + _name;
}

Scene& Node::GetScene() const {
    if (!_scene) throw std::logic_error(fmt::format("'{}' is a template, not part of a scene", Path()));
    return *_scene;
}

void Node::SetActive(bool active) {
    if (active == _active) return;
    _active = active;
    RefreshActivity();
    if (_parent) _parent->Notify(&Component::OnChildrenChanged);
}

void Node::Destroy() {
    if (!_parent) throw std::logic_error(fmt::format("The root '{}' cannot be destroyed", _name));
    // Only queues the node, which stays in the tree for now.
    GetScene()._doomedNodes.emplace_back(this);
}

// Searches depth first, and the path may start at any depth. Each child is tried as the path's
// first part, then its subtree is searched for the whole path. A deep match under the first child
// therefore wins over a direct match in the second.
Node* Node::Find(std::string_view path) const {
    const size_t slash = path.find('/');
    for (const auto& child : _children) {
        Node* match = nullptr;
        if (child->_name == path.substr(0, slash)) {
            match = slash == std::string_view::npos ? child.get() : child->Find(path.substr(slash + 1));
        }
        if (!match) match = child->Find(path);
        if (match) return match;
    }
    return nullptr;
}

bool Node::IsWithin(const Node& ancestor) const {
    return this == &ancestor || (_parent && _parent->IsWithin(ancestor));
}

Node& Node::CreateChild(std::string name) {
    return Adopt(std::unique_ptr<Node>{new Node{_scene, std::move(name)}});
}

void Node::SetParent(Node& parent, Keep keep) {
    if (&parent == _parent) return;
    // Refuses the root, a parent from another scene, and a parent inside this node's own subtree,
    // which would leave the branch owning itself.
    if (!_parent || parent._scene != _scene || parent.IsWithin(*this)) {
        throw std::logic_error(fmt::format("'{}' cannot become a child of '{}'", Path(), parent.Path()));
    }

    // Has to happen before the move, while the world values still come from the old parent. A
    // world scale of 6 becomes 3 under a parent with scale 2.
    if (keep == Keep::World) {
        _position = parent.ToLocal(Position());
        _rotation = glm::inverse(parent.Rotation()) * Rotation();
        _scale = DivideOrZero(Scale(), parent.Scale());
    }
    for (const auto& component : _components) component->OnReparenting(parent, keep);
    // Detach clears `_parent`, so the old parent is remembered here. Adopt tells the new parent's
    // components about their children; the old one's are told at the end.
    Node& former = *_parent;
    parent.Adopt(Detach());
    NotifyBelow(&Component::OnParentChanged);
    former.Notify(&Component::OnChildrenChanged);
}

int Node::SiblingIndex() const {
    if (!_parent) return 0;
    const auto& siblings = _parent->_children;
    return static_cast<int>(std::ranges::find(siblings, this, &std::unique_ptr<Node>::get) - siblings.begin());
}

void Node::SetSiblingIndex(int index) {
    if (!_parent) return;
    const auto first = _parent->_children.begin();
    const auto from = first + SiblingIndex();
    const auto to = first + std::clamp(index, 0, _parent->ChildCount() - 1);
    if (from == to) return;

    // Shifts only the nodes in between. In A B C D, moving A to 2 gives B C A D, and moving D to 1
    // gives A D B C.
    from < to ? std::rotate(from, from + 1, to + 1) : std::rotate(to, from, from + 1);
    _parent->Notify(&Component::OnChildrenChanged);
}

void Node::SetAsLastSibling() {
    if (_parent) SetSiblingIndex(_parent->ChildCount() - 1);
}

Component& Node::Add(const ComponentClass& componentClass) {
    Component& added = Attach(componentClass);
    added.Reconcile();
    return added;
}

// Runs no hooks, unlike Add, whose Reconcile may call OnCreate and OnEnable before it returns.
Component& Node::Attach(const ComponentClass& componentClass) {
    Component& added = *_components.emplace_back(componentClass.Create());
    added.AttachTo(*this, componentClass);
    return added;
}

Node& Node::Adopt(std::unique_ptr<Node> child) {
    Node& adopted = *_children.emplace_back(std::move(child));
    // Comes first, because both the world matrix and the activity are derived from the parent.
    adopted._parent = this;
    adopted.InvalidateWorldMatrix();
    adopted.RefreshActivity();
    Notify(&Component::OnChildrenChanged);
    return adopted;
}

std::unique_ptr<Node> Node::Detach() {
    const auto place = _parent->_children.begin() + SiblingIndex();
    // Takes over ownership before the erase, which would otherwise destroy the node. Its activity
    // stays as it was until Adopt compares it with the new parent's, so a move between two active
    // parents disables nothing.
    std::unique_ptr<Node> self = std::move(*place);
    _parent->_children.erase(place);
    _parent = nullptr;
    return self;
}

void Node::Walk(Search search, const std::function<void(const Node&)>& visit) const {
    visit(*this);
    for (const auto& child : _children) {
        if (child->_active || search == Search::All) child->Walk(search, visit);
    }
}

void Node::ThrowMissing(TypeId component) const {
    throw std::logic_error(fmt::format("'{}' has no {}", Path(), component.Name()));
}

// The whole subtree takes its new state before any hook runs, so every hook sees a consistent tree and may change it.
void Node::RefreshActivity() {
    if (!_scene) return;
    // The scene's list serves as a stack. A hook that changes activity again adds its entries
    // behind these and removes them before it returns. The list may be reallocated meanwhile,
    // hence indices and not iterators.
    std::vector<Component*>& affected = _scene->_reconciling;
    const size_t first = affected.size();
    SpreadActivity(affected);
    for (size_t index = first, end = affected.size(); index < end; ++index) affected[index]->Reconcile();
    affected.resize(first);
}

void Node::SpreadActivity(std::vector<Component*>& affected) {
    const bool active = _active && (!_parent || _parent->_activeInHierarchy);
    // What lies below depends on this node's state, so if that stays the same, nothing below
    // changes either.
    if (active == _activeInHierarchy) return;

    _activeInHierarchy = active;
    for (const auto& component : _components) {
        if (!active) component->StopAllRoutines();
        affected.push_back(component.get());
    }
    for (const auto& child : _children) child->SpreadActivity(affected);
}

void Node::Notify(void (Component::*hook)()) {
    // The hook may add components, which can move the vector's contents, so size and element are
    // read anew each time.
    for (size_t index = 0; index < _components.size(); ++index) {
        Component& component = *_components[index];
        if (component._created && !component._retired) Log::Guarded([&] { (component.*hook)(); });
    }
}

void Node::NotifyBelow(void (Component::*hook)()) {
    Notify(hook);
    for (size_t index = 0; index < _children.size(); ++index) _children[index]->NotifyBelow(hook);
}

// A hook may add to the subtree or move part of it out, so this goes on until it finds nothing left to retire.
void Node::Retire() {
    // Ends with a pass that retires nothing, so even a single component takes two. Within a pass,
    // components that an earlier hook has moved out of the subtree are skipped.
    for (bool again = true; std::exchange(again, false);) {
        for (Component* component : GetAllInChildren<Component>(Search::All)) {
            if (component->_retired || !component->GetNode().IsWithin(*this)) continue;
            component->Retire();
            again = true;
        }
    }
}

void Node::End() {
    EndLifetime();
    for (const auto& component : _components) component->End();
    for (const auto& child : _children) child->End();
}

void Node::SetLocalPosition(Vec3 position) {
    if (std::exchange(_position, position) != position) InvalidateWorldMatrix();
}

void Node::SetLocalRotation(Quat rotation) {
    if (std::exchange(_rotation, rotation) != rotation) InvalidateWorldMatrix();
}

void Node::SetLocalScale(Vec3 scale) {
    if (std::exchange(_scale, scale) != scale) InvalidateWorldMatrix();
}

Quat Node::Rotation() const {
    return _parent ? _parent->Rotation() * _rotation : _rotation;
}

// Multiplies axis by axis and ignores rotations in between: 2 above 3 gives 6.
Vec3 Node::Scale() const {
    return _parent ? _parent->Scale() * _scale : _scale;
}

void Node::SetPosition(Vec3 position) {
    SetLocalPosition(_parent ? _parent->ToLocal(position) : position);
}

void Node::SetRotation(Quat rotation) {
    SetLocalRotation(_parent ? glm::inverse(_parent->Rotation()) * rotation : rotation);
}

// Undoes the transforms from the root downwards, and in each node the position, then the rotation,
// then the scale. Without rotation, a point at 16 in a node at 10 with scale 2 is at 3. The
// conjugate is the inverse only for a rotation of unit length.
Vec3 Node::ToLocal(Vec3 worldPoint) const {
    const Vec3 inParent = _parent ? _parent->ToLocal(worldPoint) : worldPoint;
    return DivideOrZero(glm::conjugate(_rotation) * (inParent - _position), _scale);
}

void Node::InvalidateWorldMatrix() {
    // Below a stale node everything is stale already, because UpdateWorldMatrix asks for the
    // parent's matrix before it clears its own flag. That is why the walk can stop here.
    if (std::exchange(_worldIsStale, true)) return;
    for (const auto& child : _children) child->InvalidateWorldMatrix();
    Notify(&Component::OnTransformChanged);
}

void Node::UpdateWorldMatrix() const {
    const glm::mat3 axes = glm::mat3_cast(_rotation);
    // Scaling the rotation's columns applies the scale first, then the rotation, then the
    // position.
    const Mat4 local{Vec4{axes[0] * _scale.x, 0}, Vec4{axes[1] * _scale.y, 0}, Vec4{axes[2] * _scale.z, 0},
                     Vec4{_position, 1}};
    _world = _parent ? _parent->WorldMatrix() * local : local;
    _worldIsStale = false;
}

}  // namespace tarvello
