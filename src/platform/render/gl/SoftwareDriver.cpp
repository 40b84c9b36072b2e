/*
 * Recognises Mesa's software rasterizer by how the current context's renderer string begins.
 */
#include "platform/render/gl/SoftwareDriver.h"

#include <string_view>

#include <GLES3/gl3.h>

namespace tarvello {

bool PaintsInSoftware() {
    return std::string_view{reinterpret_cast<const char*>(glGetString(GL_RENDERER))}.starts_with("llvmpipe");
}

}  // namespace tarvello
