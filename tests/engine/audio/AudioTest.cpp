/*
 * Plays made-up clips through sources and mixer groups, pulls the mixed sound out with `Left` and
 * compares it with values worked out beforehand. Pulling frames also moves the playback on, so the
 * calls of `Left` within a test form one timeline and can't be swapped or dropped. The music and
 * mixer that come with the game are checked as data. Where a device is needed, SDL's dummy driver
 * stands in, and the sound then runs in real time beside the game.
 */
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <cmath>
#include <cstdlib>
#include <thread>

#include "Game.h"
#include "engine/audio/Audio.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/Mixer.h"
#include "engine/core/Clock.h"
#include "engine/platform/Files.h"

namespace {

/// Each value tells its place in the clip.
float Mark(int frame) { return static_cast<float>(frame + 1) / 20000; }
// Frame 0 is 1/20000 and not 0, so the first frame differs from silence. The default 4800 frames
// last 0.1 seconds and reach 0.24.
Ref<AudioClip> Marks(int frames = 4800, int rate = Audio::Rate) {
    std::vector<float> samples;
    for (int i = 0; i < frames; ++i) samples.push_back(Mark(i));
    return AudioClip::Make("marks", 1, rate, samples);
}
// One second long: a pitch in whole hertz fits a whole number of waves into it, so the loop has no
// seam of its own.
Ref<AudioClip> Tone(float pitch = 220) {
    std::vector<float> samples;
    for (int i = 0; i < Audio::Rate; ++i) samples.push_back(0.4f * std::sin(6.2831853f * pitch * static_cast<float>(i) / Audio::Rate));
    return AudioClip::Make("tone", 1, Audio::Rate, samples);
}
Ref<AudioSource> MakeSource(Ref<AudioClip> clip) {
    const Ref<AudioSource> source = Object::Make("Source")->Add<AudioSource>();
    source->clip = clip;
    return source;
}
/// The left side, and the largest bend in it: a click is a sudden one.
std::vector<float> Left(int frames) {
    // The rendered sound has left and right values in turn, hence the step of two below.
    const std::vector<float> sound = Audio::Render(frames);
    std::vector<float> left;
    for (size_t i = 0; i < sound.size(); i += 2) left.push_back(sound[i]);
    return left;
}
float Peak(const std::vector<float>& sound) {
    float peak = 0;
    for (const float value : sound) peak = std::max(peak, std::abs(value));
    return peak;
}
float Decibels(float loudness) { return 20 * std::log10(loudness); }

// `Music` feeds into `All`, so its loudness is `music` plus `master`: -6 + 0 at the start.
constexpr const char* TestMixer = R"(
parameters: {master: 0, music: -6, speed: 1, muffle: 20000}
groups:
  All: {volume: [master]}
  Music: {into: All, volume: [music], pitch: [speed], lowPass: [muffle]}
snapshots:
  Normal: {}
  Quiet: {music: -26}
  Muffled: {muffle: 300}
)";
}

TEST_CASE("Sounds start at their exact time, loop without a gap and end with their clip") {
    Game game;
    const Ref<AudioSource> source = MakeSource(Marks());
    source->loop = true;
    // 0.01 seconds are 480 frames of silence before the first mark.
    source->PlayAt(Audio::Time() + 0.01);
    std::vector<float> sound = Left(10000);
    int wrong = 0;
    // Compared exactly, without tolerance: a start that is one frame late or a gap in the loop
    // makes nearly all later frames wrong.
    for (int i = 0; i < 10000; ++i) wrong += sound[i] != (i < 480 ? 0 : Mark((i - 480) % 4800));
    CHECK(wrong == 0);
    CHECK(source->Time() == doctest::Approx((10000 - 480) % 4800 / 48000.0));

    // The loop stands at frame 9520 % 4800 = 4720, so 80 frames are left to play: index 79 holds
    // the last mark and silence follows.
    source->loop = false;
    sound = Left(4800);
    CHECK(sound[79] == Mark(4799));
    CHECK(Peak({sound.begin() + 80, sound.end()}) == 0);
    CHECK_FALSE(source->IsPlaying());
}

TEST_CASE("An intro and the loop behind it, and a layer placed on running music, are in step to the sample") {
    Game game;
    const Ref<AudioSource> intro = MakeSource(Marks(9600)), loop = MakeSource(Marks()), layer = MakeSource(Marks());
    loop->loop = layer->loop = true;
    // 0.0173 seconds are 830.4 sample frames, so the game's frames don't line up with whole
    // samples.
    game.RunFrames(3, 0.0173f);
    intro->Play();
    // The intro's 9600 frames last exactly 0.2 seconds, so the loop's first mark must follow its
    // last one directly.
    loop->PlayAt(Audio::Time() + 0.2);
    std::vector<float> sound = Left(9600 + 1000);
    CHECK(sound[9599] == Mark(9599));
    CHECK(sound[9600] == Mark(0));

    // The loop is 1000 frames in by now, and the layer joins it there.
    layer->SetTime(loop->Time());
    layer->Play();
    sound = Left(4800);
    // Both sources give the same mark, hence the factor 2. The first 500 frames are left out as
    // room for a soft start, and 3700 + 1000 stays below the 4800 where the loop wraps.
    for (int i = 500; i < 3800; i += 100) CHECK(sound[i] == doctest::Approx(2 * Mark(i + 1000)));
    CHECK(layer->Time() == doctest::Approx(loop->Time()));
}

TEST_CASE("Pitch changes the speed, and at 0 a sound stands still and counts as playing") {
    Game game;
    // Half the output's rate and half the pitch make a quarter of the speed: output frame 200 lies
    // at clip frame 50.
    const Ref<AudioSource> source = MakeSource(Marks(24000, 24000));
    source->pitch = 0.5f;
    source->PlayAt(0);
    const std::vector<float> sound = Left(4800);
    for (int i = 0; i < 4800; i += 200) CHECK(sound[i] == doctest::Approx(1.0 / 20000 + i / 4.0 / 20000).epsilon(0.01));

    source->pitch = 0;
    const float time = source->Time();
    // Leaves time for the sound to fade before silence is demanded.
    Left(2000);
    CHECK(Peak(Left(4800)) == 0);
    CHECK(source->IsPlaying());
    CHECK(source->Time() == doctest::Approx(time));
    source->pitch = 1;
    // The clip stood still near frame 1200, whose mark is about 0.06. A higher peak than 0.05
    // shows that it goes on from there, not from its quiet beginning.
    CHECK(Peak(Left(4800)) > 0.05f);
}

TEST_CASE("Nothing clicks when sounds start inside a wave, stop, move, change their volume or make room") {
    Game game;
    const Ref<AudioSource> source = MakeSource(Tone());
    source->loop = true;
    // 0.0011 seconds are 0.242 of a wave, close to its top, so a hard start would leap from 0 to
    // almost 0.4.
    source->SetTime(0.0011f);
    source->Play();
    std::vector<float> sound;
    const auto listen = [&] {
        const std::vector<float> next = Left(3000);
        sound.insert(sound.end(), next.begin(), next.end());
    };
    // doctest runs the test again from its first line for each subcase, so every change below
    // meets the same playing tone.
    listen();
    SUBCASE("volume") { source->volume = 0.1f; }
    // From near a zero crossing, about -0.02, to 110.264 waves, where the tone is at about 0.4.
    SUBCASE("place") { source->SetTime(0.5012f); }
    SUBCASE("start again") { source->Play(); }
    SUBCASE("stop") { source->Stop(); }
    SUBCASE("another clip") { source->clip = nullptr; }
    SUBCASE("switched off") { source->object->SetActive(false); }
    SUBCASE("destroyed") { source->object->Destroy(); }
    SUBCASE("standing still") { source->pitch = 0; }
    SUBCASE("room for others") {
        source->Stop();
        source->PlayOnce(Tone(), 1);
        listen();
        const Ref<AudioSource> others = MakeSource(nullptr);
        // So many short sounds compete with the tone for room. At this volume they stay below
        // 0.000003, so a click can come only from the tone.
        for (int i = 0; i < 60; ++i) others->PlayOnce(Marks(480), 0.0001f);
    }
    listen();
    listen();
    float sharpest = 0;
    // The second difference measures the bend: the tone itself stays near 0.0003, while a jump
    // adds about its own height.
    for (size_t i = 2; i < sound.size(); ++i) sharpest = std::max(sharpest, std::abs(sound[i] - 2 * sound[i - 1] + sound[i - 2]));
    // A jump within this wave would be ten times as sharp.
    CHECK(sharpest < 0.02f);
}

TEST_CASE("Scenes and clips name sounds: one plays from the start, a missing one is told") {
    Game game("- {object: Frog, AudioSource: {clip: coin1, group: main/Sfx, playWhenEnabled: true}}");
    const Ref<AudioSource> frog = Object::FindAny<AudioSource>();
    CHECK(frog->IsPlaying());
    CHECK(Peak(Left(9600)) > 0.02f);
    game.RunSeconds(1);
    CHECK_FALSE(frog->IsPlaying());

    frog->PlayOnce("thud");
    CHECK(Peak(Left(4800)) > 0.02f);
    // Checked before the misspelt name is played, so the message found below can't stem from the
    // sounds before it.
    CHECK(game.TakeLog() == "");
    frog->PlayOnce("thut");
    CHECK(game.TakeLog().find("there is no sound \"thut\"") != std::string::npos);
}

TEST_CASE("Loud sounds are rounded off, never cut") {
    Game game;
    const Ref<AudioSource> source = MakeSource(nullptr);
    // Eight equal tones in step would add up to 3.2 at full volume, far over the limit of 1.
    for (int i = 0; i < 8; ++i) source->PlayOnce(Tone());
    const float peak = Peak(Left(4800));
    CHECK(peak > 0.9f);
    CHECK(peak <= 1);
}

TEST_CASE("A mixer's groups add up their volumes, snapshots move them in real time, and code has the last word") {
    Game game;
    game.Write("mixes/test.mixer", TestMixer);
    const Ref<Mixer> mixer = Mixer::Load("mixes/test");
    REQUIRE(mixer);
    // 4000 hertz give 12 samples to a wave, one of them right on the top, so the peak is exact. It
    // also lies far above the 300 hertz of `Muffled`.
    const Ref<AudioSource> source = MakeSource(Tone(4000));
    source->group = MixerGroup::Load("mixes/test/Music");
    source->loop = true;
    source->Play();
    const auto loudness = [&] {
        // These frames are thrown away, so that a change of volume has settled before 40 waves are
        // measured.
        Left(4800);
        return Decibels(Peak(Left(480)) / 0.4f);
    };
    CHECK(loudness() == doctest::Approx(-6).epsilon(0.01));
    mixer->SetParameter("master", -4);
    CHECK(loudness() == doctest::Approx(-10).epsilon(0.01));

    TimeHold pause;
    // Game time stands still from here on, yet the transition below has to advance.
    pause.Hold();
    mixer->Snapshot("Quiet")->TransitionTo(1);
    game.RunSeconds(0.5f);
    // Halfway, the strengths are averaged and not the decibels: (0.501 + 0.050) / 2 is about
    // -11.2, and `master` takes off 4 more. Averaged decibels would give -20.
    CHECK(loudness() == doctest::Approx(Decibels((std::pow(10.0f, -0.3f) + std::pow(10.0f, -1.3f)) / 2) - 4).epsilon(0.01));
    game.RunSeconds(0.6f);
    CHECK(loudness() == doctest::Approx(-30).epsilon(0.01));

    // A parameter set by code outweighs the snapshot: `Normal` alone would bring `music` back to
    // -6, as it does once the parameter is cleared.
    mixer->SetParameter("music", 0);
    MixerSnapshot::Load("mixes/test/Normal")->TransitionTo(0);
    CHECK(loudness() == doctest::Approx(-4).epsilon(0.01));
    mixer->ClearParameter("music");
    CHECK(loudness() == doctest::Approx(-10).epsilon(0.01));

    mixer->Snapshot("Muffled")->TransitionTo(0);
    CHECK(loudness() < -40);
    mixer->Snapshot("Normal")->TransitionTo(0);
    CHECK(loudness() == doctest::Approx(-10).epsilon(0.01));

    source->SetTime(0);
    mixer->SetParameter("speed", 0.5f);
    game.RunSeconds(0.1f);
    // 0.1 seconds at half speed move the source by 0.05, even while game time is held.
    CHECK(source->Time() == doctest::Approx(0.05f).epsilon(0.02));
    float value = 0;
    CHECK_FALSE(mixer->SetParameter("sped", 1));
    CHECK(mixer->GetParameter("speed", value));
    CHECK(value == 0.5f);
}

TEST_CASE("The game's own sounds and mixer are whole, and its music loops unheard") {
    Game game;
    // Reports gather across loads, so older ones must go before the check at the end.
    DataReader::ForgetReports();
    for (const char* folder : {"sounds", "music"}) {
        // Clips are loaded by name without the four letters of ".ogg".
        for (const std::string& file : Files::ListData(folder, ".ogg")) CHECK_MESSAGE(AudioClip::Load(file.substr(0, file.size() - 4)), file);
    }
    const Ref<AudioClip> marsh = AudioClip::Load("music/marsh"), enemies = AudioClip::Load("music/marsh_enemies");
    // The two can stay in step over many loops only with equal lengths.
    CHECK(marsh->frames == enemies->frames);
    for (const Ref<AudioClip>& clip : {marsh, enemies}) {
        const auto samples = clip->Samples();
        // With two channels in turn, the second value from the end is the last one on the left.
        // The step from there back to the start must be smaller than the largest step in the first
        // 48000 frames.
        const float jump = std::abs(samples[0] - samples[samples.size() - 2]);
        float usual = 0;
        for (size_t i = 2; i < 96000; i += 2) usual = std::max(usual, std::abs(samples[i] - samples[i - 2]));
        CHECK(jump < usual);
    }

    const Ref<Mixer> mixer = Mixer::Load("main");
    REQUIRE(mixer);
    for (const char* group : {"Music", "EnemyMusic", "Ambience", "Sfx", "Interface", "Text"}) CHECK_MESSAGE(mixer->Group(group), group);
    CHECK(DataReader::Reports().empty());
    CHECK(game.TakeLog() == "");
}

TEST_CASE("Music goes on over a device, also when its buffer changes") {
    // Must be set before the engine starts its sound, as SDL reads it when it opens the audio
    // driver.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    Game game;
    Engine::Stop();
    Engine::Start({.sound = true});
    REQUIRE(Audio::HasDevice());
    const Ref<AudioSource> music = MakeSource(AudioClip::Load("music/marsh"));
    music->loop = true;
    music->SetTime(30);
    music->Play();
    double time = Audio::Time();
    const auto run = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            // A device takes its sound in real time, so running game frames alone wouldn't move it
            // on.
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            game.RunFrames(1, 0.005f);
            CHECK(Audio::Time() >= time);
            time = Audio::Time();
        }
    };
    run(20);
    const double start = time, place = music->Time();
    Audio::SetBufferSize(1024);
    run(20);
    CHECK(Audio::BufferSize() == 1024);
    CHECK(time > start + 0.05);
    CHECK(music->IsPlaying());
    // Music and audio clock must advance alike: frames lost or played twice at the switch of
    // buffers would part them.
    CHECK(music->Time() - place == doctest::Approx(time - start).epsilon(0.001));
    Audio::SetBufferSize(512);
}

// Skipped in a normal run, since it ends the whole program. The next test starts it by its name in
// another process.
TEST_CASE("Ends on the spot" * doctest::skip()) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    Game game;
    Engine::Stop();
    Engine::Start({.sound = true, .userFolder = Files::UserPath(""), .firstScene = "Test"});
    const Ref<AudioSource> source = MakeSource(AudioClip::Load("music/marsh"));
    source->Play();
    Engine::RunFrame(0.02f);
    // `exit` runs the destructors of globals but not those of locals, so the game and the music
    // are still in use at that moment.
    std::exit(Audio::HasDevice() ? 0 : 1);
}

TEST_CASE("The program may end on the spot while sounds are decoded and played") {
    // In a program of its own: what other tests have loaded waits at the end for threads that a mere copy lacks.
    const pid_t child = fork();
    if (child == 0) {
        // Replaces the forked copy by a fresh run of the same program; `--no-skip` lets the
        // skipped test run.
        execl("/proc/self/exe", "tests", "--no-skip", "--no-version", "--test-case=Ends on the spot", nullptr);
        // Reached only if the start failed. `_exit` keeps the copy from running the exit handlers
        // it shares with its parent.
        _exit(1);
    }
    int status = 0;
    waitpid(child, &status, 0);
    // The raw status is 0 only after an exit with code 0, so a crash by a signal fails here too.
    CHECK(status == 0);
}
