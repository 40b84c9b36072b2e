/*
 * Turns the listed templates into a lookup by view class. The map is built at the first `Find` and
 * reused from then on, so a later change to the list needs a call of `UpdateLinks`.
 */
#include "ui/framework/UIPrefabLinks.h"

#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/scene/Node.h"
#include "ui/framework/UIView.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(UIPrefabLinks);

void LogMissing(std::string_view name) {
    Log::Error("ViewPrefab of type {} not found in PrefabsLinks.", name);
}

}  // namespace

void UIPrefabLinks::Describe(Fields& fields) {
    fields("PrefabLinks", _prefabLinks);
}

const UIView* UIPrefabLinks::Find(TypeId type) {
    if (_prefabLinksLocal.empty()) UpdateLinks();

    const auto found = _prefabLinksLocal.find(type);
    if (found != _prefabLinksLocal.end()) return found->second.Get();
    LogMissing(type.Name());
    return nullptr;
}

void UIPrefabLinks::UpdateLinks() {
    _prefabLinksLocal.clear();
    for (const Ref<Node>& prefab : _prefabLinks) {
        if (!prefab) {
            Log::Warning("UIPrefabLinks contains nullable list items.");
        } else if (UIView* view = prefab->Get<UIView>()) {
            // `emplace` leaves an existing entry alone, so a second template of the same class is
            // passed over without a message.
            _prefabLinksLocal.emplace(view->ClassId(), view);
        } else {
            LogMissing(prefab->Name());
        }
    }
}

}  // namespace tarvello
