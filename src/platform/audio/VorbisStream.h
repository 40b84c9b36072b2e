#pragma once

#include <memory>
#include <optional>

#include "platform/assets/AudioClip.h"
#include "platform/math/Vectors.h"

namespace tarvello {

/// Decodes a clip as it is listened to, so that music neither stalls a frame nor lies in memory unpacked.
class VorbisStream {
public:
    /// Throws, naming the clip, when it is damaged.
    explicit VorbisStream(const AudioClipRef& clip);
    ~VorbisStream();

    int SampleRate() const;

    /// The next left and right sample; nothing at the end.
    std::optional<Vec2> Next();
    void Rewind();

private:
    struct Decoder;
    std::unique_ptr<Decoder> _decoder;
};

}  // namespace tarvello
