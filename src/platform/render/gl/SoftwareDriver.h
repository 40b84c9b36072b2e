#pragma once

#include <string_view>

#include <GLES3/gl3.h>

namespace tarvello {

/// Whether Mesa paints without a graphics card, which makes some savings worth their while.
inline bool PaintsInSoftware() {
    return std::string_view{reinterpret_cast<const char*>(glGetString(GL_RENDERER))}.starts_with("llvmpipe");
}

}  // namespace tarvello
