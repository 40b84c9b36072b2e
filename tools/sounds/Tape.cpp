/*
 * Sums sounds into stereo frames, finishes the sum and encodes it. Mix may be called in any order,
 * as it only adds; the later steps rework the same frames in place. Reverberate computes one side
 * of the reverb from a mono signal, and VorbisWriter feeds the finished frames through the encoder
 * into Ogg pages.
 */
#include "sounds/Tape.h"

#include <numbers>
#include <span>

#include <vorbis/vorbisenc.h>

namespace tarvello::tools {
namespace {

constexpr float HighestPeak = 0.8f;
// A share of the tape's own peak, about 54 dB below it.
constexpr float Silence = 0.002f;
constexpr float VorbisQuality = 0.4f;

/// Lengths in samples that share no factor, so that their echoes never line up.
constexpr int EchoLengths[] = {1327, 1433, 1549, 1657, 1777, 1889, 1997, 2111};
constexpr int DiffuserLengths[] = {557, 443, 337, 227};

/// Schroeder's reverberator: dull echoes side by side, then all-pass filters that smear them.
std::vector<float> Reverberate(const std::vector<float>& dry, float room, int stretch) {
    std::vector<float> wet(dry.size());
    for (const int length : EchoLengths) {
        std::vector<float> line(length + stretch);
        // An echo falls to a thousandth, or by 60 dB, in `room` seconds. For half a second and
        // 1327 samples that takes 22050 / 1327 = 16.6 rounds, so each keeps about 0.66.
        const float feedback = std::pow(0.001f, line.size() / (room * SampleRate));
        float dulled = 0;
        for (size_t frame = 0, at = 0; frame < dry.size(); ++frame, at = at + 1 < line.size() ? at + 1 : 0) {
            // The slot still holds what went in one line's length ago, so it must be read before
            // it is overwritten. The smoothing takes away some treble on every round, so high
            // tones die out sooner.
            dulled += 0.55f * (line[at] - dulled);
            wet[frame] += dulled / std::size(EchoLengths);
            line[at] = dry[frame] + dulled * feedback + 1e-12f;  // Denormal numbers would be very slow.
        }
    }
    for (const int length : DiffuserLengths) {
        std::vector<float> line(length + stretch);
        for (size_t frame = 0; frame < wet.size(); ++frame) {
            float& stored = line[frame % line.size()];
            // Both factors must be equal for the filter to pass all frequencies at the same
            // strength and change only their timing.
            const float entering = wet[frame] + 0.6f * stored;
            wet[frame] = stored - 0.6f * entering;
            stored = entering;
        }
    }
    return wet;
}

// Takes the frames in order, then one empty Write; only after that is File complete.
class VorbisWriter {
public:
    VorbisWriter() {
        vorbis_info_init(&_info);
        if (vorbis_encode_init_vbr(&_info, 2, SampleRate, VorbisQuality) != 0) {
            throw std::runtime_error("Cannot start the Vorbis encoder");
        }
        vorbis_analysis_init(&_encoder, &_info);
        vorbis_block_init(&_encoder, &_block);
        // The stream's serial number is fixed, so it does not make the files of equal tapes
        // differ.
        ogg_stream_init(&_stream, 1);

        vorbis_comment comment;
        vorbis_comment_init(&comment);
        ogg_packet headers[3];
        vorbis_analysis_headerout(&_encoder, &comment, &headers[0], &headers[1], &headers[2]);
        for (ogg_packet& header : headers) ogg_stream_packetin(&_stream, &header);
        vorbis_comment_clear(&comment);
        // Flushing closes the page after the headers, since Ogg Vorbis wants the sound to begin on
        // a fresh one.
        TakePages(ogg_stream_flush);
    }

    ~VorbisWriter() {
        // The reverse of the order of setting up: the encoder refers to `_info`, which therefore
        // goes last.
        ogg_stream_clear(&_stream);
        vorbis_block_clear(&_block);
        vorbis_dsp_clear(&_encoder);
        vorbis_info_clear(&_info);
    }

    // A copy would release the libraries' memory a second time.
    VorbisWriter(const VorbisWriter&) = delete;
    VorbisWriter& operator=(const VorbisWriter&) = delete;

    /// No frames mark the end.
    void Write(std::span<const glm::vec2> frames) {
        float** channels = vorbis_analysis_buffer(&_encoder, std::ssize(frames));
        for (size_t index = 0; index < frames.size(); ++index) {
            channels[0][index] = frames[index].x;
            channels[1][index] = frames[index].y;
        }
        vorbis_analysis_wrote(&_encoder, std::ssize(frames));
        for (ogg_packet packet; vorbis_analysis_blockout(&_encoder, &_block) == 1;) {
            vorbis_analysis(&_block, &packet);
            ogg_stream_packetin(&_stream, &packet);
            TakePages(ogg_stream_pageout);
        }
    }

    const Bytes& File() const { return _file; }

private:
    void TakePages(int (*take)(ogg_stream_state*, ogg_page*)) {
        // A page points into memory of the stream, so its bytes are copied before the next one is
        // taken.
        for (ogg_page page; take(&_stream, &page) != 0;) {
            _file.append(page.header, page.header + page.header_len);
            _file.append(page.body, page.body + page.body_len);
        }
    }

    vorbis_info _info;
    vorbis_dsp_state _encoder;
    vorbis_block _block;
    ogg_stream_state _stream;
    Bytes _file;
};

}  // namespace

void Tape::Mix(float start, const std::vector<float>& samples, float pan) {
    // The squares of both sides add up to 1, so panning keeps the power: -1 gives (1, 0), and 0
    // gives about 0.71 on each side.
    const float angle = (std::clamp(pan, -1.0f, 1.0f) + 1) * std::numbers::pi_v<float> / 4;
    const glm::vec2 sides{std::cos(angle), std::sin(angle)};
    size_t frame = ToFrames(start);
    _frames.resize(std::max(_frames.size(), frame + samples.size()), glm::vec2(0));
    for (const float sample : samples) _frames[frame++] += sides * sample;
}

void Tape::AddReverb(float amount, float room) {
    // Makes room for the tail; what rings on beyond it is lost.
    _frames.resize(_frames.size() + ToFrames(room), glm::vec2(0));
    std::vector<float> dry;
    for (const glm::vec2 frame : _frames) dry.push_back((frame.x + frame.y) * amount);
    // Lines that are 24 samples longer make the right side's echoes differ from the left's, which
    // spreads the reverb.
    const std::vector<float> left = Reverberate(dry, room, 0), right = Reverberate(dry, room, 24);
    for (size_t frame = 0; frame < _frames.size(); ++frame) _frames[frame] += glm::vec2(left[frame], right[frame]);
}

void Tape::Loop(float seconds) {
    const size_t length = ToFrames(seconds);
    // In a loop of 2 seconds, what sounds at 2.5 is added at 0.5.
    for (size_t frame = length; frame < _frames.size(); ++frame) _frames[frame % length] += _frames[frame];
    _frames.resize(length, glm::vec2(0));
}

void Tape::Trim() {
    // A silent tape has a limit of 0 and is emptied, after which there is nothing to fade.
    const float quiet = Peak() * Silence;
    while (!_frames.empty() && glm::length(_frames.back()) <= quiet) _frames.pop_back();
    const size_t fade = std::min(_frames.size(), ToFrames(0.01f));
    for (size_t back = 0; back < fade; ++back) _frames[_frames.size() - 1 - back] *= static_cast<float>(back) / fade;
}

void Tape::Normalise(float decibels, float window) {
    const size_t length = ToFrames(window);
    const auto power = [this](size_t frame) { return double{glm::dot(_frames[frame], _frames[frame])} / 2; };
    double sum = 0, loudest = 0;
    for (size_t frame = 0; frame < _frames.size(); ++frame) {
        // The window slides: the newest frame comes in and the one that falls out of it is taken
        // off, so no stretch is summed afresh.
        sum += power(frame) - (frame >= length ? power(frame - length) : 0);
        loudest = std::max(loudest, sum / length);
    }
    // Silence has no loudness to divide by.
    if (loudest == 0) return;
    // -19 decibels ask for a root mean square of 0.112. With 0.05 on the tape and a peak of 0.4,
    // that would take a gain of 2.24, but the peak allows only 2.
    const float gain = std::min<float>(std::pow(10, decibels / 20) / std::sqrt(loudest), HighestPeak / Peak());
    for (glm::vec2& frame : _frames) frame *= gain;
}

Bytes Tape::ToOggVorbis() const {
    constexpr size_t Block = 4096;
    VorbisWriter writer;
    for (size_t start = 0; start < _frames.size(); start += Block) {
        writer.Write(std::span(_frames).subspan(start, std::min(Block, _frames.size() - start)));
    }
    // Marking the end also releases the last page, which may be only partly full.
    writer.Write({});
    return writer.File();
}

float Tape::Peak() const {
    float peak = 0;
    for (const glm::vec2 frame : _frames) peak = std::max({peak, std::abs(frame.x), std::abs(frame.y)});
    return peak;
}

}  // namespace tarvello::tools
