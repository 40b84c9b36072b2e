#include "platform/audio/VorbisStream.h"

#include <stdexcept>

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

namespace tarvello {

struct VorbisStream::Decoder {
    OggVorbis_File File{};
    int SampleRate = 0;

    // What has been decoded and not yet handed out.
    const float* Left = nullptr;
    const float* Right = nullptr;
    long Ready = 0;
};

VorbisStream::VorbisStream(const AudioClipRef& clip) : _decoder(new Decoder) {
    if (ov_fopen(clip->Path.c_str(), &_decoder->File) != 0) {
        throw std::runtime_error("The sound '" + clip->Name + "' is damaged");
    }
    _decoder->SampleRate = static_cast<int>(ov_info(&_decoder->File, -1)->rate);
}

VorbisStream::~VorbisStream() {
    ov_clear(&_decoder->File);
}

int VorbisStream::SampleRate() const {
    return _decoder->SampleRate;
}

std::optional<Vec2> VorbisStream::Next() {
    Decoder& decoder = *_decoder;
    if (decoder.Ready <= 0) {
        float** channels = nullptr;
        decoder.Ready = ov_read_float(&decoder.File, &channels, 1024, nullptr);
        if (decoder.Ready <= 0) return std::nullopt;
        decoder.Left = channels[0];
        decoder.Right = channels[ov_info(&decoder.File, -1)->channels > 1 ? 1 : 0];
    }
    --decoder.Ready;
    return Vec2{*decoder.Left++, *decoder.Right++};
}

void VorbisStream::Rewind() {
    _decoder->Ready = 0;
    ov_pcm_seek(&_decoder->File, 0);
}

}  // namespace tarvello
