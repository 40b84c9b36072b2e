/*
 * Reuses nodes last in, first out, making a copy under the parent only when none is free.
 */
#include "core/pools/GameObjectPool.h"

#include "platform/json/Fields.h"

namespace tarvello {

void GameObjectPool::Describe(Fields& fields) {
    fields("Template", _template)("Parent", _parent);
}

Node& GameObjectPool::Pop() {
    // Nodes destroyed while free read as null; dropping them first keeps `back()` valid.
    std::erase(_pool, nullptr);
    if (_pool.empty()) _pool.emplace_back(_parent->Instantiate(*_template));

    Node& node = *_pool.back();
    _pool.pop_back();
    node.SetActive(true);
    return node;
}

// Nothing checks for duplicates, so push a node once per `Pop`.
void GameObjectPool::Push(Node& node) {
    node.SetActive(false);
    _pool.emplace_back(node);
}

void GameObjectPool::Clear() {
    for (const Ref<Node>& node : std::exchange(_pool, {})) {
        if (node) node->Destroy();
    }
}

}  // namespace tarvello
