#pragma once

#include <deque>

#include "platform/canvas/layout/LayoutGroup.h"
#include "platform/object/Signal.h"
#include "platform/scene/Node.h"

namespace tarvello {

class ItemContainer;
class ScrollView;

/// A list of any length that holds only the items in sight, and one more at each end. It goes on a row or column that
/// ends a scroll view's content, whose padding then stands in for the other items. All items are equally long.
class InfiniteScroll final : public Component {
public:
    void Describe(Fields& fields) override;

    /// Fills the items anew where they stand, so the list stays as it is scrolled.
    void InitData(int count);

    /// Goes back to the start with no items.
    void Clear();

    /// In the order of the list.
    template <class T>
    std::vector<T*> VisibleViews() const {
        std::vector<T*> views;
        for (const Ref<Node>& item : _held) views.push_back(&item->Require<T>());
        return views;
    }

    /// How far the content can move, and how far it has.
    float Travel() const;
    float Scrolled() const;

    /// The item is to show what has that index. It may have shown something else before.
    Signal<int, Node&> OnFill;

private:
    void OnLateUpdate() override;
    void Hold(int first, int end);
    void Pad();
    Node& Take(int index);
    void Release(Node& item);

    Axis Direction() const;
    float Pitch() const { return _itemLength + _layout->Spacing()[Direction()]; }
    int End() const { return _first + static_cast<int>(_held.size()); }

    Ref<ScrollView> _scroll;
    Ref<LayoutGroup> _layout;
    Ref<ItemContainer> _items;
    float _itemLength = 1;

    int _count = 0;
    int _first = 0;  // The index of the first item that is held.
    std::deque<Ref<Node>> _held;
};

}  // namespace tarvello
