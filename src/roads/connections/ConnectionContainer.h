#pragma once

#include "core/pools/GameObjectPullable.h"
#include "platform/context/View.h"

namespace tarvello {

class MeshRenderer;

/// One pooled piece of a connection's line.
class ConnectionItemPullable final : public GameObjectPullable {
public:
    void OnPop() override;
    void OnPush() override;
    MeshRenderer& MeshFilter() const;
};

/// Lends out the pieces from which connections are drawn.
class ConnectionContainer final : public View {
public:
    void Describe(Fields& fields) override;

    ConnectionItemPullable& AddItem();
    void RemoveItem(ConnectionItemPullable& item);
    void ClearCurrentItems();

private:
    void PostConstruct() override { jItemsPull->InstanitePull(_itemPrefab); }

    Inject<IObjectsPull> jItemsPull{this};
    Ref<Node> _containerTransform;
    Ref<ConnectionItemPullable> _itemPrefab;
    std::vector<Ref<ConnectionItemPullable>> _currentItems;
};

}  // namespace tarvello
