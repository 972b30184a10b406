/*
 * Mixes all voices into stereo sound and tells the game how far they are. The game's side writes
 * commands into a ring and publishes them together; Mix or Pass takes them on the device's thread,
 * moves the voices and the clock on, and hands back a report. Voices and clock belong to the
 * device's side alone. The two threads meet only in the queue with its two counters and in three
 * reports that change hands by one atomic index. Times are counted in frames.
 */
#include "engine/audio/Voices.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <numbers>

#include "engine/audio/Audio.h"
#include "engine/audio/AudioClip.h"

namespace {

constexpr int FadeOutFrames = Audio::Rate / 100;
/// Longer than a frame of the game, so that what it changes each frame moves evenly.
constexpr int ChangeFrames = Audio::Rate / 50;
// Half of the largest number leaves room to add to it or subtract from it without overflow.
constexpr int64_t Never = INT64_MAX / 2;

/// Between four neighbours, a curve through the middle two.
float Between(float before, float a, float b, float after, float part) {
    // The slope at a is half the way between its neighbours, so adjoining pieces meet without a
    // kink. Part 0 gives a and part 1 gives b. Halfway through 0, 1, 1, 0 the curve rises to
    // 1.125.
    const float slope = (b - before) * 0.5f;
    const float bend = before - 2.5f * a + 2 * b - 0.5f * after;
    const float twist = 1.5f * (a - b) + 0.5f * (after - before);
    return ((twist * part + bend) * part + slope) * part + a;
}

/// Loud moments are rounded off instead of cut.
float Soften(float value) {
    // Up to here nothing changes, and the curve leaves this point with the same slope. A value of
    // 1 becomes about 0.93, and larger ones approach 1.
    constexpr float Free = 0.7f;
    const float size = std::abs(value);
    if (size <= Free) return value;
    return std::copysign(Free + (1 - Free) * std::tanh((size - Free) / (1 - Free)), value);
}
}

// The game's side.

bool Voices::Send(const Command& command) {
    // Both counters run on and wrap around; their unsigned difference is still the number of
    // commands waiting. The size is a power of two, so the remainder stays right after a wrap.
    // Reading taken with acquire ensures that the device is done with a place before it is filled
    // again.
    if (sent - taken.load(std::memory_order_acquire) == QueueSize) return false;
    queue[sent++ % QueueSize] = command;
    return true;
}

// The release makes the commands written before it visible to TakeCommands, which acquires this
// counter.
void Voices::Publish() { published.store(sent, std::memory_order_release); }

const Voices::Report& Voices::Latest() {
    // Swaps only for a newer report; otherwise the last one is kept. The flag lies above the
    // indices 0 to 2 and is stripped from the one received. The returned report stays unchanged
    // until the next call.
    if (between.load(std::memory_order_relaxed) & IsNew) read = between.exchange(read, std::memory_order_acq_rel) & ~IsNew;
    return reports[read];
}

// The device's side.

void Voices::WriteReport() {
    Report& report = reports[written];
    report.time = time;
    report.writtenAt = std::chrono::steady_clock::now().time_since_epoch() / std::chrono::nanoseconds(1);
    report.moment = lastMoment;
    // Step reads the clip, which an unused voice may not have.
    for (int i = 0; i < Count; ++i) report.voices[i] = {voices[i].id, voices[i].position, voices[i].id ? voices[i].Step() : 0};
    // Gives the finished report away and gets back either the one the game has returned or an
    // older one that it has not fetched, which is then overwritten.
    written = between.exchange(written | IsNew, std::memory_order_acq_rel) & ~IsNew;
}

void Voices::TakeCommands() {
    const uint32_t end = published.load(std::memory_order_acquire);
    uint32_t next = taken.load(std::memory_order_relaxed);
    for (; next != end; ++next) {
        const Command& command = queue[next % QueueSize];
        Voice& voice = voices[command.place];
        switch (command.kind) {
            case Command::Kind::Moment:
                // At time 1000 a moment of 900 gives a lateness of 100, so an end meant for 950
                // comes at 1050. A moment still ahead gives 0.
                lateness = std::max<int64_t>(time - command.at, 0);
                lastMoment = command.id;
                break;
            case Command::Kind::Start: Start(command); break;
            case Command::Kind::Change:
                // The place may have passed to another sound since the command was sent, hence the
                // check of the id.
                if (voice.id == command.id) voice.tone = command.tone;
                break;
            case Command::Kind::End:
                if (voice.id == command.id) voice.endsAt = command.at + lateness;
                break;
        }
    }
    // Frees the places only after the last command has been carried out, as Send may overwrite
    // them from then on.
    taken.store(next, std::memory_order_release);
}

void Voices::Start(const Command& command) {
    Voice& voice = voices[command.place];
    voice = {};
    voice.clip = command.clip;
    voice.id = command.id;
    voice.startsAt = command.isSudden ? time : command.at + lateness;
    voice.endsAt = Never;
    voice.position = command.from;
    voice.tone = command.tone;
    voice.isSudden = command.isSudden;
    voice.cutoff = command.tone.lowPass;
    // The same rule for pitch 0 as in Play. If the targets differed, Play would replace the
    // fade-in with its own shorter change.
    voice.volume.To(voice.Step() == 0 ? 0 : command.tone.volume, command.fadeIn);
}

void Voices::Mix(float* output, int frames) {
    TakeCommands();
    std::fill_n(output, frames * 2, 0.0f);
    for (int done = 0; done < frames;) {
        // Play keeps a block on the stack, so no more than BlockSize frames may go through at
        // once.
        const int count = std::min(frames - done, BlockSize);
        float* const block = output + done * 2;
        for (Voice& voice : voices) {
            if (voice.id) Add(voice, block, count);
        }
        // Rounded after the voices are summed, since it is their sum that may grow too loud.
        for (int i = 0; i < count * 2; ++i) block[i] = Soften(block[i]);
        done += count;
        time += count;
    }
    WriteReport();
}

void Voices::Add(Voice& voice, float* block, int frames) {
    // Ended before it could begin: it goes without a sound or a fade.
    if (voice.endsAt <= voice.startsAt && voice.endsAt < time + frames) {
        voice.id = 0;
        return;
    }
    // Turns a time into a frame of this block. At time 1000 with 256 frames, 1100 becomes 100, an
    // earlier time 0 and a far later one 256.
    const auto within = [&](int64_t moment) { return static_cast<int>(std::clamp<int64_t>(moment - time, 0, frames)); };
    const int start = within(voice.startsAt);
    const int end = within(voice.endsAt);
    if (end > start) Play(voice, block + start * 2, end - start);
    if (end == frames || !voice.id) return;

    // The fade is set up once; doing so in each block would stretch it out. The voice plays on
    // past its end until the volume is 0.
    if (!voice.isEnding) {
        voice.isEnding = true;
        voice.volume.To(0, FadeOutFrames);
    }
    Play(voice, block + end * 2, frames - end);
    if (voice.volume.value == 0) voice.id = 0;
}

void Voices::Play(Voice& voice, float* block, int frames) {
    // A voice with pitch 0 is silent but keeps its place in the clip.
    const float volume = voice.isEnding || voice.Step() == 0 ? 0 : voice.tone.volume;
    // Only for a new target, or the glide would begin again with each block.
    if (volume != voice.volume.target) voice.volume.To(volume, ChangeFrames);

    float sound[BlockSize * 2];
    const int count = Read(voice, sound, frames);
    // Also runs while the cutoff is on its way back to open, so that the filter doesn't stop
    // abruptly.
    if (voice.cutoff < Open || voice.tone.lowPass < Open) Muffle(voice, sound, count);
    for (int i = 0; i < count; ++i) {
        const float gain = voice.volume.Next();
        block[i * 2] += sound[i * 2] * gain;
        block[i * 2 + 1] += sound[i * 2 + 1] * gain;
    }
    if (count < frames) voice.id = 0;
}

// Frames of the clip for each one of output: a clip of half the output rate at pitch 2 gives 1.
double Voices::Voice::Step() const { return static_cast<double>(tone.pitch) * clip->rate / Audio::Rate; }

// With one channel, first and last are the same, so mono goes to both sides.
static void CopyToStereo(const float* in, int channels, float* out, int count) {
    for (int i = 0; i < count; ++i, in += channels) {
        *out++ = in[0];
        *out++ = in[channels - 1];
    }
}

void Voices::Resample(const Voice& voice, float* out, int count) {
    const AudioClip& clip = *voice.clip;
    const double step = voice.Step();
    const int right = clip.channels - 1;
    // The end may be joined to the beginning only when all is decoded. In a loop of 100 frames, -1
    // is then 99 and 101 is 1; otherwise frames outside stick to the nearest end.
    const bool goesRound = voice.tone.loop && clip.decoded == clip.frames;
    const auto at = [&](int frame) {
        if (frame < 0) frame = goesRound ? clip.frames - 1 : 0;
        if (frame >= clip.frames) frame = goesRound ? (frame - clip.frames) % clip.frames : clip.frames - 1;
        return clip.samples.get() + static_cast<size_t>(frame) * clip.channels;
    };
    for (int i = 0; i < count; ++i) {
        const double position = voice.position + i * step;
        const int frame = static_cast<int>(position);
        const auto part = static_cast<float>(position - frame);
        const float *const before = at(frame - 1), *const a = at(frame), *const b = at(frame + 1), *const after = at(frame + 2);
        *out++ = Between(before[0], a[0], b[0], after[0], part);
        *out++ = Between(before[right], a[right], b[right], after[right], part);
    }
}

/// The next part of the clip. Fewer frames than asked for when it ends.
int Voices::Read(Voice& voice, float* to, int frames) {
    const AudioClip& clip = *voice.clip;
    const double step = voice.Step();
    int done = 0;
    while (done < frames) {
        if (voice.position >= clip.frames) {
            if (!voice.tone.loop || clip.frames == 0) return done;
            // Keeps what went beyond the end, so the loop stays in time: 100.5 in 100 frames
            // becomes 0.5.
            voice.position = std::fmod(voice.position, clip.frames);
        }
        const double left = clip.frames - voice.position;
        // With 10 frames left and a step of 1.5 it takes 7, which ends 0.5 beyond the clip. A step
        // of 0 fails the comparison and so is not divided by.
        const int count = left < (frames - done) * step ? static_cast<int>(std::ceil(left / step)) : frames - done;
        const int first = static_cast<int>(voice.position);
        float* out = to + done * 2;
        // Counted before the check below, so the loop ends even when a waiting voice stays where
        // it is.
        done += count;

        // Asks for more than the stretch itself, because Resample looks one frame back and two
        // ahead.
        if (!clip.IsReady(first - 1, first + static_cast<int>(count * step) + 3)) {
            // Decoding has just begun. A sudden sound waits for it, others keep their place in time.
            std::fill_n(out, count * 2, 0.0f);
            voice.volume.value = 0;
            voice.volume.To(voice.volume.target, FadeOutFrames);
            if (!voice.isSudden) voice.position += count * step;
            continue;
        }
        // At whole frames the curve would give the same values, so they are copied.
        if (step == 1 && voice.position == first) CopyToStereo(clip.samples.get() + static_cast<size_t>(first) * clip.channels, clip.channels, out, count);
        else Resample(voice, out, count);
        voice.position += count * step;
    }
    return done;
}

/// A low pass of twelve decibels an octave that stays calm while its frequency moves.
void Voices::Muffle(Voice& voice, float* sound, int frames) {
    // Each call goes half of the remaining way in octaves: from 20000 towards 200 by way of 2000
    // and 632. Both frequencies must be above zero.
    voice.cutoff *= std::pow(voice.tone.lowPass / voice.cutoff, 0.5f);
    // Arriving exactly lets Play leave the filter out once it is open.
    if (std::abs(voice.cutoff - voice.tone.lowPass) < 1) voice.cutoff = voice.tone.lowPass;
    const float g = std::tan(std::numbers::pi_v<float> * std::min(voice.cutoff, Open) / Audio::Rate);
    const float first = 1 / (1 + g * (g + std::numbers::sqrt2_v<float>));
    const float second = g * first, third = g * second;
    // Near its open end it is blended in, so that it comes and goes unheard.
    const float share = std::clamp((Open - voice.cutoff) / 4000, 0.0f, 1.0f);
    for (int side = 0; side < 2; ++side) {
        float& a = voice.memory[side][0];
        float& b = voice.memory[side][1];
        for (int i = 0; i < frames; ++i) {
            float& value = sound[i * 2 + side];
            const float rest = value - b;
            const float band = first * a + second * rest;
            const float low = b + second * a + third * rest;
            a = 2 * band - a;
            b = 2 * low - b;
            value += share * (low - value);
        }
    }
}

// Takes commands and reports as Mix does, so the game sees sounds move on and end although nothing
// is mixed.
void Voices::Pass(int frames) {
    TakeCommands();
    for (Voice& voice : voices) {
        if (voice.id) Pass(voice, time, frames);
    }
    time += frames;
    WriteReport();
}

void Voices::Pass(Voice& voice, int64_t from, int frames) {
    if (voice.endsAt < from + frames) {
        voice.id = 0;
        return;
    }
    // From 1000 for 256 frames, a voice that starts at 1100 is heard for 156. One that starts
    // later gives zero or less and stays put.
    const int64_t heard = from + frames - std::max(from, voice.startsAt);
    if (heard <= 0) return;
    voice.position += static_cast<double>(heard) * voice.Step();
    // Skips a fade under way, as nobody hears it.
    voice.volume = {voice.tone.volume, voice.tone.volume};
    if (voice.position < voice.clip->frames) return;
    if (voice.tone.loop && voice.clip->frames > 0) {
        voice.position = std::fmod(voice.position, voice.clip->frames);
    } else {
        voice.id = 0;
    }
}

void Voices::Glide::To(float newTarget, int frames) {
    target = newTarget;
    left = frames;
    if (frames > 0) {
        step = (target - value) / static_cast<float>(frames);
    } else {
        value = target;
    }
}

float Voices::Glide::Next() {
    // The last step takes the target itself, free of rounding errors. Add relies on this when it
    // waits for exactly 0.
    if (left > 0) value = --left > 0 ? value + step : target;
    return value;
}
