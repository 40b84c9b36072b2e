#pragma once

#include <map>
#include <memory>

#include "platform/inject/Injector.h"

namespace tarvello {

/// Knows step classes by the key in their `Attribute`, and makes a fresh step for each run.
template <class Key, class Step>
class StepTable {
public:
    template <class... Steps>
    void Bind() {
        (_makers.emplace(Steps::Attribute.Step,
                         [](Injector& binder) -> std::shared_ptr<Step> { return binder.Create<Steps>(); }),
         ...);
    }

    bool Has(Key key) const { return _makers.contains(key); }
    std::shared_ptr<Step> Create(Key key, Injector& binder) const { return _makers.at(key)(binder); }

private:
    std::map<Key, std::shared_ptr<Step> (*)(Injector&)> _makers;
};

}  // namespace tarvello
