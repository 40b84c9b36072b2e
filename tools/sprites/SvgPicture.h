#pragma once

#include "sprites/Picture.h"

namespace tarvello::tools {

/// The picture of an SVG file, with the border, pivot and scale that its root element names.
Recipe SvgPicture(const Path& file);

/// An SVG file as an ordinary PNG file of its own size.
Recipe SvgTexture(const Path& file);

}  // namespace tarvello::tools
