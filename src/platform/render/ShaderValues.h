#pragma once

#include <map>
#include <string>
#include <string_view>

#include "platform/assets/Texture.h"
#include "platform/math/Color.h"

namespace tarvello {

/// Named inputs of a content-defined shader, each feeding the uniform of its name. One that was never set is zero.
class ShaderValues {
public:
    void SetFloat(std::string_view name, float value) { SetVector(name, Vec4{value, 0, 0, 0}); }
    void SetColor(std::string_view name, Color value) { SetVector(name, {value.R, value.G, value.B, value.A}); }
    void SetVector(std::string_view name, Vec4 value) { Entry(name).Numbers = value; }
    void SetTexture(std::string_view name, TextureRef texture) { Entry(name).Picture = std::move(texture); }

    bool Has(std::string_view name) const { return _values.contains(name); }
    float GetFloat(std::string_view name) const { return GetVector(name).x; }
    Vec4 GetVector(std::string_view name) const;
    TextureRef GetTexture(std::string_view name) const;

private:
    struct Value {
        Vec4 Numbers{};
        TextureRef Picture;
    };

    Value& Entry(std::string_view name);

    std::map<std::string, Value, std::less<>> _values;
};

/// The values that every shader sees, unless its material has one of the same name. A service.
class ShaderGlobals final : public ShaderValues {};

}  // namespace tarvello
