/*
 * Holds the encoded file in memory and lets vorbisfile read it through callbacks that imitate a
 * file. Next hands out one stereo sample at a time from the block decoded last, and decodes
 * another when that is used up.
 */
#include "platform/audio/VorbisStream.h"

#include <algorithm>
#include <cstring>
#include <stdexcept>

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include "platform/storage/Files.h"

namespace tarvello {

struct VorbisStream::Decoder {
    static size_t Read(void* target, size_t size, size_t count, void* self) {
        auto& decoder = *static_cast<Decoder*>(self);
        // Copies no more than what is left, and 0 bytes at the end. The offset must not pass the
        // size, or copy would throw; Seek sees to that.
        const size_t bytes = decoder.Encoded.copy(static_cast<char*>(target), size * count, decoder.Offset);
        decoder.Offset += bytes;
        return bytes / size;
    }

    static int Seek(void* self, ogg_int64_t offset, int whence) {
        auto& decoder = *static_cast<Decoder*>(self);
        const auto size = std::ssize(decoder.Encoded);
        // In a file of 1000 bytes, -100 from the end gives 900.
        decoder.Offset = std::clamp<int64_t>(offset + (whence == SEEK_END   ? size
                                                       : whence == SEEK_CUR ? Tell(self)
                                                                            : 0),
                                             0, size);
        return 0;
    }

    static long Tell(void* self) { return static_cast<long>(static_cast<Decoder*>(self)->Offset); }

    std::string Encoded;  // The whole file, so that the sound device's thread never waits for the disk.
    size_t Offset = 0;
    OggVorbis_File File{};
    int SampleRate = 0;

    // What has been decoded and not yet handed out.
    const float* Left = nullptr;
    const float* Right = nullptr;
    long Ready = 0;
};

// A file that cannot be read becomes an empty string, which then fails to open like a damaged one.
VorbisStream::VorbisStream(const AudioClipRef& clip) : _decoder(new Decoder{Files::Read(clip->Path).value_or("")}) {
    // There is nothing to close, as the Decoder owns the bytes. vorbisfile keeps the Decoder's
    // address, which stays the same on the heap.
    const ov_callbacks callbacks{&Decoder::Read, &Decoder::Seek, nullptr, &Decoder::Tell};
    if (ov_open_callbacks(_decoder.get(), &_decoder->File, nullptr, 0, callbacks) != 0) {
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
        // Zero is the end and a negative number an error; both end the sound.
        if (decoder.Ready <= 0) return std::nullopt;
        // These point into vorbisfile's own buffer, which is good only until the next read or
        // seek.
        decoder.Left = channels[0];
        // A mono clip plays its one channel on both sides.
        decoder.Right = channels[ov_info(&decoder.File, -1)->channels > 1 ? 1 : 0];
    }
    --decoder.Ready;
    return Vec2{*decoder.Left++, *decoder.Right++};
}

void VorbisStream::Rewind() {
    // What is left of the old block must not be heard after the jump.
    _decoder->Ready = 0;
    ov_pcm_seek(&_decoder->File, 0);
}

}  // namespace tarvello
