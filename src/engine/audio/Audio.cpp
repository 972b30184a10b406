/*
 * Keeps a table of the game's voices and passes changes to Voices, whose Mix makes the sound, on
 * the device's thread when there is one. Play fills a place in the table, and End and EndAll only
 * mark it. Once a frame Update brings the mixer groups up to date, SendChanges turns the table
 * into commands, and TakeReport frees the places whose voices have ended. Without a device, Update
 * moves the voices on itself, or Render does so on request.
 */
#include "engine/audio/Audio.h"

#include <SDL.h>
#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <utility>

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/Decoder.h"
#include "engine/audio/Mixer.h"
#include "engine/audio/Voices.h"
#include "engine/core/Log.h"

namespace {

/// More at once would only be noise; the places beyond serve voices that are fading out.
constexpr int MostAtOnce = 48;

/// What the game knows of a voice.
struct Playing {
    // Play makes a Free place New. It becomes Sent once its Start command is taken, Ended once its
    // End is, and Free again when a report no longer has it. One that ends while New is freed at
    // once.
    enum class State { Free, New, Sent, Ended };
    State state = State::Free;
    int id = 0;
    Ref<AudioSource> source;
    Ref<AudioClip> clip;
    bool isOnce = false;
    float volume = 1;
    int64_t startsAt = 0;
    double from = 0;
    int fadeIn = 0;
    bool shallEnd = false;
    Voices::Tone tone;
    /// The moment with which it was sent.
    int moment = 0;

    bool IsHeard() const { return (state == State::New || state == State::Sent) && !shallEnd; }
};

struct State {
    Voices voices;
    std::array<Playing, Voices::Count> playing;
    int lastId = 0;
    int moment = 0;
    int64_t now = 0;
    /// What this frame goes by; none until it is first asked for.
    const Voices::Report* report = nullptr;
    /// Without a device: parts of a frame of sound not yet passed.
    double owed = 0;
    std::vector<float>* record = nullptr;
};
std::unique_ptr<State> state = std::make_unique<State>();

SDL_AudioDeviceID device = 0;
int bufferSize = 512;

/// While it lives nothing reaches the terminal: sound libraries write there of each device they don't find.
class Silence {
public:
    Silence() : terminal(dup(STDERR_FILENO)) {
        const int nowhere = open("/dev/null", O_WRONLY);
        dup2(nowhere, STDERR_FILENO);
        close(nowhere);
    }
    ~Silence() {
        dup2(terminal, STDERR_FILENO);
        close(terminal);
    }
    Silence(const Silence&) = delete;

private:
    const int terminal;
};

bool OpenSystem() {
    const Silence silence;
    return SDL_InitSubSystem(SDL_INIT_AUDIO) == 0;
}

// The remainder of an id is its place. That place may hold a later voice by now, so the whole id
// must match too; an outdated one finds nothing.
Playing* Find(int id) {
    if (id == 0) return nullptr;
    Playing& playing = state->playing[id % Voices::Count];
    return playing.id == id && playing.IsHeard() ? &playing : nullptr;
}
}

void Audio::Start(bool withDevice) {
    // When the display goes away, its library ends the program on the spot. The threads of sound must have ended before
    // what they use is gone.
    static const struct AtExit {
        // Built at the first Start, after this file's globals, so it is destroyed before them and
        // Stop still finds them.
        ~AtExit() { Stop(); }
    } atExit;
    state = std::make_unique<State>();
    if (!withDevice) return;
    if (OpenSystem() && Open(bufferSize)) return;
    Log::Warning(std::string("The game runs without sound, as no sound device could be opened: ") + SDL_GetError());
}

bool Audio::Open(int size) {
    SDL_AudioSpec wanted{};
    wanted.freq = Rate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = static_cast<Uint16>(size);
    // Runs on the device's thread. A frame is two floats, 8 bytes, so 4096 bytes ask for 512
    // frames.
    wanted.callback = [](void*, Uint8* output, int bytes) { state->voices.Mix(reinterpret_cast<float*>(output), bytes / static_cast<int>(2 * sizeof(float))); };
    SDL_AudioSpec actual;
    const Silence silence;
    // Only the buffer size may differ from what was asked. SDL converts the rest, so Mix can count
    // on stereo floats at Rate.
    device = SDL_OpenAudioDevice(nullptr, 0, &wanted, &actual, SDL_AUDIO_ALLOW_SAMPLES_CHANGE);
    if (device == 0) return false;
    bufferSize = actual.samples;
    SDL_PauseAudioDevice(device, 0);
    return true;
}

void Audio::Stop() {
    // The device goes first: its callback uses the state replaced below, and the mixer reads
    // samples that Decoder::Stop may free.
    if (device != 0) SDL_CloseAudioDevice(std::exchange(device, 0));
    if (SDL_WasInit(SDL_INIT_AUDIO)) SDL_QuitSubSystem(SDL_INIT_AUDIO);
    Decoder::Stop();
    state = std::make_unique<State>();
}

bool Audio::HasDevice() { return device != 0; }
int Audio::BufferSize() { return bufferSize; }

void Audio::SetBufferSize(int frames) {
    // Rounds up to a power of two from 16 to 8192: 600 becomes 1024, and 10000 becomes 8192.
    int size = 16;
    while (size < frames && size < 8192) size *= 2;
    if (size == bufferSize) return;
    const int before = std::exchange(bufferSize, size);
    if (device == 0) return;
    // The voices stay where they are while the device is away.
    SDL_CloseAudioDevice(std::exchange(device, 0));
    if (Open(size) || Open(before)) return;
    Log::Warning(std::string("The game goes on without sound, as the sound device didn't open again: ") + SDL_GetError());
}

double Audio::Time() { return static_cast<double>(Now()) / Rate; }

int64_t Audio::Now() {
    // TakeReport unsets the report, so the first call after it works out the time and later ones
    // repeat it.
    if (state->report) return state->now;
    const Voices::Report& report = state->voices.Latest();
    state->report = &report;
    int64_t now = report.time;
    if (device != 0) {
        // Between two calls of the device its time stands still, so the rest is estimated. One buffer later, what this
        // frame asks for arrives before its moment has been mixed.
        const double seconds = static_cast<double>(std::chrono::steady_clock::now().time_since_epoch() / std::chrono::nanoseconds(1) - report.writtenAt) / 1e9;
        // With a buffer of 512, a report 5 ms old adds 512 + 240 frames. One 20 ms old would add
        // 512 + 960, but the second part is held to 512.
        now += bufferSize + static_cast<int64_t>(std::clamp<double>(seconds * Rate, 0, bufferSize));
    }
    // A smaller buffer or too high an estimate before could otherwise turn the clock back.
    state->now = std::max(state->now, now);
    return state->now;
}

// The clip must be set. Returns 0 when no place is free, even if an old sound was just told to
// end: its place comes free later, in SendChanges or TakeReport.
int Audio::Play(AudioSource& source, const Begin& begin) {
    const auto heard = std::count_if(state->playing.begin(), state->playing.end(), [](const Playing& each) { return each.IsHeard(); });
    if (heard >= MostAtOnce) {
        // The oldest short sound makes room; music and loops never do.
        Playing* oldest = nullptr;
        for (Playing& each : state->playing) {
            if (each.IsHeard() && each.isOnce && (!oldest || each.id < oldest->id)) oldest = &each;
        }
        if (oldest) oldest->shallEnd = true;
    }
    const auto free = std::find_if(state->playing.begin(), state->playing.end(), [](const Playing& each) { return each.state == Playing::State::Free; });
    if (free == state->playing.end()) return 0;

    // Rising numbers, of which the last digits are the place.
    const int place = static_cast<int>(free - state->playing.begin());
    // Grows before it is used, so no id is 0 and a later one is greater whatever its place. Were
    // Count 64, the second voice, in place 1, would get 128 + 1 = 129, and 129 % 64 is 1 again.
    state->lastId += Voices::Count;
    *free = {
        .state = Playing::State::New,
        .id = state->lastId + place,
        .source = source,
        .clip = begin.clip,
        .isOnce = begin.isOnce,
        .volume = begin.volume,
        .startsAt = begin.at,
        .from = begin.from,
        .fadeIn = begin.fadeIn,
    };
    if (device != 0) Decoder::Start(*begin.clip, static_cast<int>(begin.from));
    return free->id;
}

void Audio::End(int voice) {
    if (Playing* const playing = Find(voice)) playing->shallEnd = true;
}

void Audio::EndAll(AudioSource& source) {
    for (Playing& playing : state->playing) {
        if (playing.state != Playing::State::Free && playing.source == Ref<AudioSource>(source)) playing.shallEnd = true;
    }
}

bool Audio::IsPlaying(int voice) {
    const Playing* const playing = Find(voice);
    return playing && playing->source && playing->clip == playing->source->clip;
}

int64_t Audio::StartOf(int voice) {
    const Playing* const playing = Find(voice);
    return playing ? playing->startsAt : 0;
}

double Audio::Position(int voice) {
    const Playing* const playing = Find(voice);
    if (!playing) return 0;
    // Called first, because it sets the report that is read next.
    const int64_t now = Now();
    const Voices::Report& report = *state->report;
    const Voices::Report::Voice& heard = report.voices[voice % Voices::Count];
    double position = playing->from;
    if (heard.id == voice) {
        // The report holds the position at its own time. The frames since then, or since the start
        // if that came later, are added at the reported step.
        position = heard.position + static_cast<double>(std::max<int64_t>(now - std::max(report.time, playing->startsAt), 0)) * heard.step;
    } else {
        // Not in the report yet, so reckoned from the start. At pitch 1, a clip with a rate of
        // 24000 is 240 frames further after 480 on the clock.
        position += static_cast<double>(std::max<int64_t>(now - playing->startsAt, 0)) * playing->tone.pitch * playing->clip->rate / Rate;
    }
    const int length = playing->clip->frames;
    return playing->source->loop && length > 0 ? std::fmod(position, length) : std::min<double>(position, length);
}

void Audio::Update(float realSeconds) {
    Mixer::UpdateAll(realSeconds);
    SendChanges();
    if (device == 0) {
        // At 144 updates a second each brings about 333.3 frames of sound: 333 pass now, and the
        // rest is kept for the next.
        state->owed += static_cast<double>(realSeconds) * Rate;
        const int frames = static_cast<int>(state->owed);
        state->owed -= frames;
        if (state->record) {
            const std::vector<float> sound = Mix(frames);
            state->record->insert(state->record->end(), sound.begin(), sound.end());
        } else {
            state->voices.Pass(frames);
        }
    }
    TakeReport();
}

void Audio::SendChanges() {
    // When this isn't taken, nothing else is sent. The changes stay in the table and are tried
    // again in the next frame.
    if (!state->voices.Send({.kind = Voices::Command::Kind::Moment, .id = ++state->moment, .at = Now()})) return;
    for (int place = 0; place < Voices::Count; ++place) {
        Playing& playing = state->playing[place];
        if (playing.state == Playing::State::Free || playing.state == Playing::State::Ended) continue;
        if (!playing.source || (!playing.isOnce && playing.source->clip != playing.clip)) playing.shallEnd = true;
        if (playing.shallEnd) SendEnd(place);
        else SendTone(place);
    }
    state->voices.Publish();
}

void Audio::SendEnd(int place) {
    Playing& playing = state->playing[place];
    if (playing.state == Playing::State::New) {
        Free(place);
    } else if (state->voices.Send({.kind = Voices::Command::Kind::End, .place = place, .id = playing.id, .at = Now()})) {
        playing.state = Playing::State::Ended;
    }
}

void Audio::SendTone(int place) {
    Playing& playing = state->playing[place];
    const AudioSource& source = *playing.source;
    Voices::Tone tone{.volume = std::max(source.volume, 0.0f) * playing.volume, .pitch = source.pitch, .loop = source.loop && !playing.isOnce};
    if (const Ref<MixerGroup> group = source.group) {
        tone.volume *= group->volume;
        tone.pitch *= group->pitch;
        tone.lowPass = std::clamp(group->lowPass, 20.0f, Voices::Open);
    }
    tone.pitch = std::max(tone.pitch, 0.0f);

    const bool isNew = playing.state == Playing::State::New;
    if (!isNew && tone == playing.tone) return;
    Voices::Command command{.kind = Voices::Command::Kind::Change, .place = place, .id = playing.id, .tone = tone};
    if (isNew) {
        command.kind = Voices::Command::Kind::Start;
        command.at = playing.startsAt;
        // Voices gets a bare pointer. The place keeps its Ref until Play fills it anew, which
        // can't happen before Free.
        command.clip = &*playing.clip;
        command.from = playing.from;
        command.fadeIn = playing.fadeIn;
        command.isSudden = playing.isOnce;
    }
    // Not taken: state and tone stay as they were, so the next frame tries again.
    if (!state->voices.Send(command)) return;
    playing.tone = tone;
    if (isNew) playing.moment = state->moment;
    playing.state = Playing::State::Sent;
}

void Audio::TakeReport() {
    state->report = nullptr;
    const Voices::Report& report = state->voices.Latest();
    for (int place = 0; place < Voices::Count; ++place) {
        Playing& playing = state->playing[place];
        const bool isSent = playing.state == Playing::State::Sent || playing.state == Playing::State::Ended;
        // A voice sent with moment 7 may be missing from a report of moment 6 because that came
        // too early. Missing from moment 7 on, it has ended.
        if (isSent && report.moment >= playing.moment && report.voices[place].id != playing.id) Free(place);
    }
}

void Audio::Free(int place) {
    Playing& playing = state->playing[place];
    // Set before the search below, so this place doesn't count as using the clip.
    playing.state = Playing::State::Free;
    const bool isUsed = std::any_of(state->playing.begin(), state->playing.end(),
                                    [&](const Playing& each) { return each.state != Playing::State::Free && each.clip == playing.clip; });
    if (playing.clip->IsLong() && !isUsed) Decoder::Forget(*playing.clip);
}

std::vector<float> Audio::Render(int frames) {
    if (device != 0) return {};
    Mixer::UpdateAll(0);
    SendChanges();
    const std::vector<float> sound = Mix(frames);
    TakeReport();
    return sound;
}

// The vector stays the caller's and must live until this is unset, or Start or Stop replaces the
// state. With a device nothing is added.
void Audio::Record(std::vector<float>* sound) { state->record = sound; }

std::vector<float> Audio::Mix(int frames) {
    for (const Playing& playing : state->playing) {
        // Waits until each clip is decoded whole, so the sound doesn't depend on how fast the
        // decoder is. Ended voices count too, as they may still be fading out.
        if (playing.state != Playing::State::Free) playing.clip->Samples();
    }
    std::vector<float> sound(static_cast<size_t>(frames) * 2);
    state->voices.Mix(sound.data(), frames);
    return sound;
}
