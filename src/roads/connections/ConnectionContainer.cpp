/*
 * Borrows mesh pieces from an object pool, parents them under one node and lists those on loan, so
 * that they can go back singly or all together. A piece drops its mesh whenever it passes through
 * the pool, so one use leaves no shape behind for the next.
 */
#include "roads/connections/ConnectionContainer.h"

#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/render/MeshRenderer.h"

namespace tarvello {

REGISTER_COMPONENTS(ConnectionItemPullable, ConnectionContainer);

MeshRenderer& ConnectionItemPullable::MeshFilter() const {
    return GetNode().Require<MeshRenderer>();
}

void ConnectionItemPullable::OnPop() {
    MeshFilter().SetMesh(nullptr);
    GameObjectPullable::OnPop();
}

void ConnectionItemPullable::OnPush() {
    MeshFilter().SetMesh(nullptr);
    GameObjectPullable::OnPush();
}

void ConnectionContainer::Describe(Fields& fields) {
    fields("ContainerTransform", _containerTransform)("ItemPrefab", _itemPrefab);
}

ConnectionItemPullable& ConnectionContainer::AddItem() {
    ConnectionItemPullable& item = *jItemsPull->GetInstance().As<ConnectionItemPullable>();
    item.GetNode().SetParent(*_containerTransform);
    _currentItems.emplace_back(item);
    return item;
}

void ConnectionContainer::RemoveItem(ConnectionItemPullable& item) {
    // A piece that is not on the list is only logged, so removing it twice does not free it twice.
    if (std::erase(_currentItems, &item) == 0) return Log::Warning("Doesn't contains item+{}", item.GetNode().Name());
    item.FreeObject();
}

void ConnectionContainer::ClearCurrentItems() {
    // The list is emptied before the first piece is freed, and the loop runs over what it held.
    for (const Ref<ConnectionItemPullable>& item : std::exchange(_currentItems, {})) item->FreeObject();
}

}  // namespace tarvello
