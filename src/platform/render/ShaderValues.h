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
    void SetVector(std::string_view name, Vec4 value) { Set(Entry(name), &Value::Numbers, value); }
    void SetTexture(std::string_view name, TextureRef texture) {
        Set(Entry(name), &Value::Picture, std::move(texture));
    }

    bool Has(std::string_view name) const { return _values.contains(name); }
    float GetFloat(std::string_view name) const { return GetVector(name).x; }
    Vec4 GetVector(std::string_view name) const;
    TextureRef GetTexture(std::string_view name) const;

    /// Greater than that of any value which was set before it, and 0 for one that never was.
    uint64_t RevisionOf(std::string_view name) const;

private:
    struct Value {
        Vec4 Numbers{};
        TextureRef Picture;
        uint64_t Revision = 0;
    };

    Value& Entry(std::string_view name);

    template <class T>
    static void Set(Value& held, T Value::*part, T value) {
        if (std::exchange(held.*part, value) != value) held.Revision = ++_latestRevision;
    }

    std::map<std::string, Value, std::less<>> _values;
    static inline uint64_t _latestRevision = 0;
};

/// The values that every shader sees, unless its material has one of the same name. A service.
class ShaderGlobals final : public ShaderValues {};

}  // namespace tarvello
