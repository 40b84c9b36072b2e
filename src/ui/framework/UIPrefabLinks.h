#pragma once

#include <unordered_map>
#include <vector>

#include "platform/scene/Component.h"

namespace tarvello {

class UIView;

/// The panels' templates, by the class of the view on their root. The first of a class wins.
class UIPrefabLinks final : public Component {
public:
    void Describe(Fields& fields) override;

    /// Null, with an error, when there is none.
    const UIView* Find(TypeId type);
    const std::vector<Ref<Node>>& Panels() const { return _prefabLinks; }
    void UpdateLinks();

private:
    std::vector<Ref<Node>> _prefabLinks;
    std::unordered_map<TypeId, Ref<UIView>> _prefabLinksLocal;
};

}  // namespace tarvello
