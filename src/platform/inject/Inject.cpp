#include "platform/inject/Inject.h"

#include <stdexcept>

#include "platform/log/Log.h"

namespace tarvello {

void Injectable::RunTeardown() {
    if (_stage != Stage::Injected) return;
    _stage = Stage::TornDown;
    Log::Guarded([this] { Teardown(); });
}

InjectionPoint::InjectionPoint(Injectable* host, TypeId type, std::string_view name) : _type(type), _name(name) {
    InjectionPoint** end = &host->_firstPoint;
    while (*end) end = &(*end)->_next;
    *end = this;
}

InjectionPoint::~InjectionPoint() = default;

void* InjectionPoint::ThrowNotInjected() const {
    throw std::logic_error(fmt::format("An injected {} was used before it was injected", _type.Name()));
}

}  // namespace tarvello
