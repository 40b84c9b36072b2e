/*
 * Keeps switched-off nodes for reuse; a node that is handed out is not tracked until it is pushed
 * back.
 */
#pragma once

#include <vector>

#include "platform/scene/Node.h"

namespace tarvello {

/// A plain stack of copies of one node.
class GameObjectPool {
public:
    void Describe(Fields& fields);

    // Hides the template itself; `Pop` switches its copies on.
    void Init() { _template->SetActive(false); }
    Node& Pop();
    void Push(Node& node);
    void Clear();

    template <class T>
    T& Pop() {
        return Pop().Require<T>();
    }

    void Push(Component& component) { Push(component.GetNode()); }

private:
    Ref<Node> _template;
    Ref<Node> _parent;
    std::vector<Ref<Node>> _pool;
};

}  // namespace tarvello
