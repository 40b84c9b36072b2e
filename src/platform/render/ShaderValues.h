#pragma once

#include <map>
#include <string>
#include <string_view>
#include <utility>

#include "platform/assets/Texture.h"
#include "platform/math/Color.h"

namespace tarvello {

/// Named inputs of a content-defined shader, each feeding the uniform of its name. One that was never set is zero.
class ShaderValues {
public:
    void SetFloat(std::string_view name, float value) { SetVector(name, Vec4{value, 0, 0, 0}); }
    void SetColor(std::string_view name, Color value) { SetVector(name, {value.R, value.G, value.B, value.A}); }
    void SetVector(std::string_view name, Vec4 value) { Set(Entry(name).Numbers, value); }
    void SetTexture(std::string_view name, TextureRef texture) { Set(Entry(name).Picture, std::move(texture)); }

    bool Has(std::string_view name) const { return _values.contains(name); }
    float GetFloat(std::string_view name) const { return GetVector(name).x; }
    Vec4 GetVector(std::string_view name) const;
    TextureRef GetTexture(std::string_view name) const;

    /// Changes with every value that does, and is never that of other values.
    uint64_t Revision() const { return _revision; }

private:
    struct Value {
        Vec4 Numbers{};
        TextureRef Picture;
    };

    Value& Entry(std::string_view name);

    template <class T>
    void Set(T& held, T value) {
        if (std::exchange(held, value) != value) _revision = ++_latestRevision;
    }

    std::map<std::string, Value, std::less<>> _values;
    uint64_t _revision = 0;
    static inline uint64_t _latestRevision = 0;
};

/// The values that every shader sees, unless its material has one of the same name. A service.
class ShaderGlobals final : public ShaderValues {};

}  // namespace tarvello
