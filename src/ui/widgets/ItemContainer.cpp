/*
 * Keeps an ordered list of items that come from an injected pool and go back to it. The pool is
 * set up with the template on the first AddItem, unless InstaniteContainer was called before. An
 * item can free itself without telling this list, so entries may be stale or null, and the methods
 * here allow for that.
 */
#include "ui/widgets/ItemContainer.h"

#include "platform/json/Fields.h"
#include "platform/log/Log.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(ItemContainer);

Node& NodeOf(const Pulled& item) {
    return item.As<Component>()->GetNode();
}

}  // namespace

void ItemContainer::Describe(Fields& fields) {
    fields("Container", _container)("ItemPrefab", _itemPrefab)("MadeInAdvance", _madeInAdvance);
}

void ItemContainer::InstaniteContainer() {
    InstaniteContainer(_itemPrefab->Require<IPullableObject>(), _madeInAdvance);
}

void ItemContainer::InstaniteContainer(IPullableObject& prefab, int count) {
    if (!dynamic_cast<Component*>(&prefab)) throw std::invalid_argument("Prefab item must be Component!");
    RegisterWithContext();
    ClearCurrentItems();
    jItemsPull->ClearPull();
    jItemsPull->InstanitePull(Ref{&prefab});
    // Set before the loop, because AddItem would otherwise call InstaniteContainer again.
    _isInstantiateed = true;

    for (int made = 0; made < count; ++made) AddItem();
    // The items made ahead go back to the pool, where later calls of AddItem find them.
    ClearCurrentItems();
}

Pulled ItemContainer::AddItem() {
    if (!_isInstantiateed) InstaniteContainer();
    const Pulled item = jItemsPull->GetInstance();
    // The pool may hand out an item that freed itself and is still listed. Its old entry goes, so
    // that it is listed once, at the end.
    std::erase_if(_currentItems, [&](const Pulled& listed) { return !listed || listed == item; });
    _currentItems.push_back(item);

    Node& node = NodeOf(item);
    node.SetParent(Container());
    node.SetAsLastSibling();
    node.SetLocalScale(1);
    return item;
}

void ItemContainer::RemoveItem(IPullableObject& item) {
    // An item that is not listed is left alone and not freed.
    if (std::erase(_currentItems, Pulled{Ref{&item}}) == 0) {
        return Log::Warning("Doesn't contains item+{}", NodeOf(Ref{&item}).Name());
    }
    item.FreeObject();
}

void ItemContainer::RemoveItem(int index) {
    if (index < 0 || index >= Count()) return Log::Error("Item indes is out of range");
    const Pulled item = _currentItems[index];
    _currentItems.erase(_currentItems.begin() + index);
    if (item) item->FreeObject();
}

void ItemContainer::ClearCurrentItems() {
    // The list is emptied before the first item is freed, so whatever FreeObject sets off cannot
    // disturb this loop.
    for (const Pulled& item : std::exchange(_currentItems, {})) {
        if (item) item->FreeObject();
    }
}

void ItemContainer::ClearContainer() {
    // The items in use are freed only afterwards, so they stay in the pool for the next AddItem.
    if (_isInstantiateed) jItemsPull->ClearPull();
    ClearCurrentItems();
}

}  // namespace tarvello
