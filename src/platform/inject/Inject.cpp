/*
 * Chains each injected member to its host as it is constructed, for the injector to find, and sees
 * to it that an injected object is torn down once.
 */
#include "platform/inject/Inject.h"

#include <stdexcept>

#include "platform/log/Log.h"

namespace tarvello {

void Injectable::RunTeardown() {
    // The stage changes before the call, so a `Teardown` that throws or leads back here is not
    // repeated.
    if (_stage != Stage::Injected) return;
    _stage = Stage::TornDown;
    Log::Guarded([this] { Teardown(); });
}

struct InjectionPoint::Extras {
    std::string_view Name;
    std::shared_ptr<void> Owned;
};

InjectionPoint::InjectionPoint(Injectable* host, TypeId type, std::string_view name) : _type(type) {
    if (!name.empty()) _extras = std::make_unique<Extras>(Extras{name});
    // Walks to the end, so that the chain keeps the order in which the members are declared.
    InjectionPoint** end = &host->_firstPoint;
    while (*end) end = &(*end)->_next;
    *end = this;
}

InjectionPoint::~InjectionPoint() = default;

std::string_view InjectionPoint::Name() const {
    return _extras ? _extras->Name : std::string_view{};
}

void InjectionPoint::Own(std::shared_ptr<void> object) {
    if (!_extras) _extras = std::make_unique<Extras>();
    _object = object.get();
    _extras->Owned = std::move(object);
}

void* InjectionPoint::ThrowNotInjected() const {
    throw std::logic_error(fmt::format("An injected {} was used before it was injected", _type.Name()));
}

}  // namespace tarvello
