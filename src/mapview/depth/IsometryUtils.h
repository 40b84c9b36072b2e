#pragma once

#include <span>
#include <vector>

#include "mapview/depth/IIsometryObject.h"
#include "platform/object/Ref.h"

namespace tarvello {

namespace IsometryUtils {

bool DoObjectsOverlap(const IIsometryObject& a, const IIsometryObject& b);

/// Null when they do not overlap on the screen, or when their boxes cut each other.
const IIsometryObject* GetFrontObject(const IIsometryObject& a, const IIsometryObject& b);

/// Numbers the objects from the back to the front, lets each place itself, and gives the number that would come next.
int SortObjects(std::span<IIsometryObject* const> objects);

template <class View>
int SortObjects(const std::vector<Ref<View>>& views) {
    std::vector<IIsometryObject*> objects;
    objects.reserve(views.size());
    for (const Ref<View>& view : views) {
        if (view) objects.push_back(view.Get());
    }
    return SortObjects(objects);
}

}  // namespace IsometryUtils

}  // namespace tarvello
