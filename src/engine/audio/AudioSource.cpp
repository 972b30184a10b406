/*
 * Lets a component play clips through Audio. Begin replaces the source's one voice and uses up the
 * start that SetTime left behind, while PlayOnce adds voices whose numbers aren't kept. Switching
 * the component off ends them all.
 */
#include "engine/audio/AudioSource.h"

#include <algorithm>
#include <cmath>

#include "engine/audio/Audio.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/Mixer.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"

namespace {
/// Too short to dull the beginning of a sound, long enough for one that doesn't begin in silence.
constexpr int EdgeFrames = Audio::Rate / 1000;
/// For starts in the middle of a clip.
constexpr int FadeFrames = Audio::Rate / 100;
}

// Further into the clip the fade takes 480 frames instead of 48.
void AudioSource::Play() { Begin(Audio::Now(), from > 0 ? FadeFrames : EdgeFrames); }

// Without a fade: it may go on where another clip ends.
void AudioSource::PlayAt(double audioTime) { Begin(std::llround(audioTime * Audio::Rate), 0); }

void AudioSource::Begin(int64_t at, int fadeIn) {
    // The old voice ends and the stored start returns to 0 even when nothing new can play.
    Audio::End(std::exchange(voice, 0));
    const double start = std::exchange(from, 0);
    if (!clip) return;
    if (!IsEnabled() || !object->IsActiveInScene()) return Log::Warning(Describe() + " can't play: it is switched off.");
    voice = Audio::Play(*this, {.clip = clip, .at = at, .from = start, .fadeIn = fadeIn});
}

void AudioSource::Stop() {
    // Ends the sounds of PlayOnce too, which Begin leaves alone.
    Audio::EndAll(*this);
    voice = 0;
    from = 0;
}

bool AudioSource::IsPlaying() const { return Audio::IsPlaying(voice); }

void AudioSource::PlayOnce(const Ref<AudioClip>& once, float onceVolume) {
    if (!once) return;
    if (!IsEnabled() || !object->IsActiveInScene()) return Log::Warning(Describe() + " can't play: it is switched off.");
    Audio::Play(*this, {.clip = once, .isOnce = true, .volume = onceVolume, .fadeIn = EdgeFrames});
}

void AudioSource::PlayOnce(const std::string& name) {
    const Ref<AudioClip> once = AudioClip::Load(name);
    if (!once) return Log::Error(Describe() + ": there is no sound \"" + name + "\".");
    PlayOnce(once);
}

float AudioSource::Time() const {
    if (!clip) return 0;
    return static_cast<float>((IsPlaying() ? Audio::Position(voice) : from) / clip->rate);
}

void AudioSource::SetTime(float seconds) {
    if (!clip || clip->frames == 0) return;
    const double frame = std::max(seconds, 0.0f) * static_cast<double>(clip->rate);
    // For a clip of 2 seconds, 2.5 gives 0.5 in a loop and the end otherwise.
    from = loop ? std::fmod(frame, clip->frames) : std::min<double>(frame, clip->frames);
    if (!IsPlaying()) return;
    // Less than a frame off, the voice runs on untouched. The stored start is cleared, or the next
    // Play would begin there.
    if (std::abs(from - Audio::Position(voice)) < 1) {
        from = 0;
    } else {
        // A voice that PlayAt has set for a later moment keeps that moment.
        Begin(std::max(Audio::Now(), Audio::StartOf(voice)), FadeFrames);
    }
}

void AudioSource::Enabled() {
    if (playWhenEnabled && !IsPlaying()) Play();
}

void AudioSource::Disabled() { Stop(); }

REGISTER_COMPONENT(AudioSource, FIELDS(clip, group, loop, playWhenEnabled, volume, pitch), OPERATIONS(Play, Stop),
                   OPERATION_TAKING(PlayOnce, const std::string&))
