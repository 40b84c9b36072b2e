#pragma once

#include <vector>

#include "core/pools/GameObjectPullable.h"
#include "platform/context/View.h"

namespace tarvello {

/// A list whose items are pooled copies of one template. The template may name that itself, as `ItemPrefab`.
///
///     _cards->ClearCurrentItems();
///     for (const Product& product : products) _cards->AddItem<ProductCard>().Show(product);
class ItemContainer : public View {
public:
    void Describe(Fields& fields) override;

    /// Starts over with another template, and makes that many items ahead of their use.
    void InstaniteContainer(IPullableObject& prefab, int count = 0);
    /// The same, with the template and the count that it was described with.
    void InstaniteContainer();
    bool IsInstantiateed() const { return _isInstantiateed; }

    /// Appends an item, at scale 1.
    Pulled AddItem();
    template <class T>
    T& AddItem() {
        return dynamic_cast<T&>(*AddItem().operator->());
    }

    void RemoveItem(IPullableObject& item);
    void RemoveItem(int index);
    /// Returns every item to the pool.
    void ClearCurrentItems();
    /// Destroys the free items first.
    void ClearContainer();

    /// In the order of their adding. One that has freed itself stays listed until it is added again.
    template <class T>
    std::vector<T*> CurrentItems() const {
        std::vector<T*> items;
        for (const Pulled& item : _currentItems) {
            if (T* match = item.As<T>().Get()) items.push_back(match);
        }
        return items;
    }
    int Count() const { return static_cast<int>(_currentItems.size()); }

    /// The parent of the items: its own node, unless the template names another.
    Node& Container() const { return _container ? *_container : GetNode(); }

private:
    Inject<IObjectsPull> jItemsPull{this};

    Ref<Node> _container;
    Ref<Node> _itemPrefab;
    int _madeInAdvance = 0;

    std::vector<Pulled> _currentItems;
    bool _isInstantiateed = false;
};

}  // namespace tarvello
