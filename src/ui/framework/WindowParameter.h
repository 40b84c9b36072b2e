#pragma once

#include <any>
#include <memory>
#include <type_traits>

#include "platform/object/Owner.h"

namespace tarvello {

/// What a panel is opened with: nothing, a model, or a value.
class WindowParameter {
public:
    WindowParameter() = default;

    template <class T>
    WindowParameter(T value) {
        if constexpr (requires { std::shared_ptr<Owner>{value}; } && !std::is_pointer_v<T>) {
            if (value) _value = std::shared_ptr<Owner>{std::move(value)};
        } else {
            _value = std::move(value);
        }
    }

    explicit operator bool() const { return _value.has_value(); }

    /// The model, as any class or interface of it; null when the parameter is something else.
    template <class T>
    std::shared_ptr<T> As() const {
        const auto* model = Get<std::shared_ptr<Owner>>();
        return model ? std::dynamic_pointer_cast<T>(*model) : nullptr;
    }

    /// The value, if it is exactly a `T`.
    template <class T>
    const T* Get() const {
        return std::any_cast<T>(&_value);
    }

private:
    std::any _value;
};

}  // namespace tarvello
