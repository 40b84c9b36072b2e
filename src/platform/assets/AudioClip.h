#pragma once

#include <memory>
#include <string>

namespace tarvello {

/// A sound or a piece of music, as it is stored.
struct AudioClip {
    std::string Name;  ///< The file's name, without folder and extension.
    float Length = 0;  ///< In seconds.
    std::string Path;  ///< Of an Ogg Vorbis file, which is in memory only while it plays.
};

using AudioClipRef = std::shared_ptr<const AudioClip>;

}  // namespace tarvello
