/*
 * Checks how AudioManager moves between pieces of music, adds the layer for fights, plays intros
 * and keeps the player's volumes. Pure hums stand in for music, since any gap, click or jump in
 * loudness shows clearly in them. Some checks read the manager's sources, where currentMusicSource
 * holds the music asked for and otherMusicSource what fades out or leads in; others measure the
 * sound itself through Listening. Sound advances with the game time that a test runs, so places
 * within a clip can be worked out beforehand.
 */
#include "game/core/sound/AudioManager.h"

#include <cmath>

#include "Game.h"
#include "GameScene.h"
#include "engine/audio/Audio.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/Mixer.h"
#include "engine/core/Clock.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/Surroundings.h"
#include "game/core/sound/AudioClipMusicChunk.h"
#include "game/core/sound/IntroMusicChunk.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/save/SaveManager.h"

namespace {
const std::string SoundScene = GameScene("- {use: stage/sounds.template}\n");

/// Hums all the time, and loops unheard when it is some whole seconds long.
Ref<AudioClip> Hum(const std::string& name, float pitch, int seconds) {
    std::vector<float> samples;
    for (int i = 0; i < seconds * Audio::Rate; ++i) {
        // The angle starts over every second. With a whole number as pitch a second holds whole
        // waves, so there is no jump, and the small angle keeps the float exact.
        samples.push_back(0.2f * std::sin(6.2831853f * pitch * static_cast<float>(i % Audio::Rate) / Audio::Rate));
    }
    return AudioClip::Make(name, 1, Audio::Rate, samples);
}

/// Takes down what is heard while the game runs.
class Listening {
public:
    // The recorder writes to this object's own vector from here until the destructor takes it away
    // again, so a Listening must stay where it was made.
    Listening() { Audio::Record(&sound); }
    ~Listening() { Audio::Record(nullptr); }

    /// Average loudness of each fiftieth of a second.
    std::vector<float> Loudness() const {
        std::vector<float> loudness;
        // Goes on by whole blocks. A shorter rest at the end is left out, so it can't pass for a
        // quiet moment.
        for (size_t start = 0; start + 1920 <= sound.size(); start += 1920) {
            float sum = 0;
            for (size_t i = start; i < start + 1920; ++i) sum += sound[i] * sound[i];
            loudness.push_back(std::sqrt(sum / 1920));
        }
        return loudness;
    }
    /// How sharp the sharpest bend is: a click is much sharper than any hum.
    float Sharpest() const {
        float sharpest = 0;
        // Compares each sample with those two and four before it, as left and right take turns and
        // only every second one belongs to the same channel. On a straight line the result is 0.
        for (size_t i = 4; i < sound.size(); ++i) sharpest = std::max(sharpest, std::abs(sound[i] - 2 * sound[i - 2] + sound[i - 4]));
        return sharpest;
    }
    // Needs at least one full block of sound, as there is no minimum of nothing; the same goes for
    // Loudest.
    float Quietest() const { return std::ranges::min(Loudness()); }
    float Loudest() const { return std::ranges::max(Loudness()); }

private:
    std::vector<float> sound;
};
// A sine with a height of 0.2 has an average loudness of 0.2 / sqrt(2), which is 0.1414.
constexpr float HumLoudness = 0.1414f;

const Ref<AudioManager>& Manager() { return AudioManager::me; }
Ref<AudioSource> Layer() { return Manager()->enemyTrackSource; }
/// A little later than the sharp moment itself.
constexpr float Moment = 0.06f;
}

TEST_CASE("Music fades into other music at the same place in the bar: no gap, no click, nothing suddenly loud") {
    Game game(SoundScene);
    const Ref<AudioClip> path = Hum("path", 200, 4), pond = Hum("pond", 300, 3);
    AudioManager::PlayMusic(path);
    game.RunSeconds(3.5f);
    CHECK(Manager()->currentMusicSource->Time() == doctest::Approx(3.5f).epsilon(0.01));

    // Begins when the music is already running, so the silence before it isn't measured.
    Listening ears;
    game.RunSeconds(0.5f);
    AudioManager::PlayMusic(pond);
    // Four seconds into the music, and pond is 3 long, so it joins at 4 - 3 = 1.
    CHECK(Manager()->currentMusicSource->Time() == doctest::Approx(1).epsilon(0.01));
    game.RunSeconds(0.5f);
    // Back again over the border, and once more.
    AudioManager::PlayMusic(path);
    game.RunSeconds(0.3f);
    AudioManager::PlayMusic(pond);
    // Long enough for the last of the three changes to finish, so the volumes below must be
    // exactly 1 and 0.
    game.RunSeconds(1.2f);
    CHECK(Manager()->currentMusicSource->clip == pond);
    CHECK(Manager()->currentMusicSource->volume == 1);
    CHECK(Manager()->otherMusicSource->volume == 0);
    CHECK_FALSE(Manager()->doCrossfade);

    // Two different hums at half volume each are a little quieter together than one.
    CHECK(ears.Quietest() > HumLoudness * 0.65f);
    // Half and half of two pitches gives sqrt(0.25 + 0.25), about 0.71 of one hum, which the lower
    // limit of 0.65 still lets through. The upper one would catch both playing at full volume.
    CHECK(ears.Loudest() < HumLoudness * 1.05f);
    CHECK(ears.Sharpest() < 0.004f);
}

TEST_CASE("A request for music counts by what plays and how it is asked for") {
    Game game(SoundScene);
    const Ref<AudioClip> first = Hum("first", 200, 5), second = Hum("second", 300, 2);
    // With nothing playing there is nothing to fade, so no crossfade may begin.
    AudioManager::FadeOutMusic();
    CHECK_FALSE(Manager()->doCrossfade);
    AudioManager::PlayMusic(first);
    game.RunSeconds(3.5f);
    const Ref<AudioSource> source = Manager()->currentMusicSource;

    AudioManager::PlayMusic(first);
    // Asking for what already plays must neither restart it nor change the source.
    CHECK(Manager()->currentMusicSource == source);

    SUBCASE("shorter music starts where the longer one's place lies in it") {
        AudioManager::PlayMusic(second);
        // 3.5 seconds into the first, and the second lasts 2, so it begins at 3.5 - 2 = 1.5.
        CHECK(Manager()->currentMusicSource->Time() == doctest::Approx(1.5f).epsilon(0.01));
        CHECK(game.TakeLog().find("ModTime: 1.") != std::string::npos);
    }
    SUBCASE("the same music again, as a second copy") {
        // The false asks for a change even to the same clip: it moves to the other source but goes
        // on at the same place.
        AudioManager::PlayMusic(first, false);
        CHECK(Manager()->currentMusicSource != source);
        CHECK(Manager()->currentMusicSource->Time() == doctest::Approx(source->Time()));
    }
    SUBCASE("at once") {
        AudioManager::PlayMusic(second, 0.0f);
        // Checked without running a frame, so a fade of 0 has to be complete within the call.
        CHECK(Manager()->currentMusicSource->volume == 1);
        CHECK(source->volume == 0);
        CHECK_FALSE(Manager()->doCrossfade);
    }
    SUBCASE("to silence, and from it") {
        AudioManager::FadeOutMusic();
        game.RunSeconds(1.2f);
        {
            Listening ears;
            game.RunSeconds(0.5f);
            CHECK(ears.Loudest() == 0);
        }
        AudioManager::PlayMusic(second);
        game.RunSeconds(Moment);
        // After silence there is no place to take over, so the music starts from its beginning.
        CHECK(Manager()->currentMusicSource->Time() == doctest::Approx(Moment));
    }
    SUBCASE("not while a scene holds the music") {
        AudioManager::EnableMusicChange(false);
        AudioManager::PlayMusic(second);
        AudioManager::PlayAmbience(second);
        CHECK(Manager()->currentMusic == first);
        CHECK_FALSE(Manager()->ambienceSource->clip);
    }
    SUBCASE("stopped") {
        AudioManager::StopMusic();
        CHECK_FALSE(source->IsPlaying());
        AudioManager::PlayMusic(first);
        CHECK(source->IsPlaying());
        // The clip is the one that played before, but once stopped it must start again, and from 0
        // rather than 3.5.
        CHECK(source->Time() == 0);
    }
}

TEST_CASE("The layer for fights joins in step, stays while enemies are near, and fades") {
    Game game(SoundScene + "- {object: Foe, at: [50, 0], Enemy: {}}\n");
    AudioManager::PlayMusic(Hum("music", 200, 4));
    AudioManager::SetEnemyTrack(Hum("layer", 300, 2));
    game.RunSeconds(1.5f);
    CHECK_FALSE(Layer()->IsPlaying());

    SceneEvents::enemyHitEvent.Raise();
    // Kills in a scene's first moments don't end it.
    SceneEvents::enemyKilledEvent.Raise();
    game.RunSeconds(3);
    CHECK(Layer()->volume == 1);
    // The music has run 4.5 seconds and stands at 0.5 of its 4. The layer is 2 long, so its place
    // is that of the music modulo 2.
    CHECK(Layer()->Time() == doctest::Approx(std::fmod(Manager()->currentMusicSource->Time(), 2)).epsilon(0.001));

    // From here the registered enemy holds the layer, through five quiet seconds and through the
    // kill after them.
    Surroundings::RegisterAggroEnemy(Object::FindAny<Enemy>());
    game.RunSeconds(5);
    CHECK(Layer()->volume == 1);
    SceneEvents::enemyKilledEvent.Raise();
    game.RunSeconds(1.5f);
    CHECK(Layer()->volume == 1);

    Object::FindAny<Enemy>()->object->Destroy();
    // Nobody is near any more, so this kill lets the fade begin; after 1.5 seconds it is half way.
    SceneEvents::enemyKilledEvent.Raise();
    game.RunSeconds(1.5f);
    CHECK(Layer()->volume == doctest::Approx(0.5f).epsilon(0.1));
    // An attack during the fade doesn't save the layer, which is over 0.6 seconds later.
    SceneEvents::enemyAttackEvent.Raise();
    game.RunSeconds(0.6f);
    CHECK_FALSE(Layer()->IsPlaying());
    // Touch damage does bring it back, at full volume and without waiting for a frame. With
    // nothing further happening it has ended 8.1 seconds later.
    SceneEvents::enemyTouchDamageEvent.Raise();
    CHECK(Layer()->IsPlaying());
    CHECK(Layer()->volume == 1);
    game.RunSeconds(8.1f);
    CHECK_FALSE(Layer()->IsPlaying());

    // After a death by touch no drums begin over the silence.
    AudioManager::StopMusic();
    SceneEvents::enemyTouchDamageEvent.Raise();
    CHECK_FALSE(Layer()->IsPlaying());
}

TEST_CASE("An intro is heard whole and its loop follows on the beat, whatever played before") {
    // Four beats at 240 a minute last 4 * 60 / 240 = 1 second, exactly as long as the intro made
    // below.
    Game game(SoundScene + "- {object: Fight, IntroMusicChunk: {bpm: 240, introBeatCount: 4}}\n");
    const Ref<IntroMusicChunk> fight = Object::FindAny<IntroMusicChunk>();
    fight->introClip = Hum("intro", 200, 1);
    fight->audioClip = Hum("loop", 300, 2);
    SUBCASE("nothing") {}
    SUBCASE("other music") { AudioManager::PlayMusic(Hum("before", 250, 3)); }
    game.RunSeconds(0.7f);

    Listening ears;
    fight->Play();
    game.RunSeconds(0.9f);
    // While the intro plays, the source for the current music is already reserved for the loop.
    CHECK(Manager()->otherMusicSource->clip == fight->introClip);
    CHECK(Manager()->otherMusicSource->Time() == doctest::Approx(0.9f).epsilon(0.01));
    game.RunSeconds(0.6f);
    // 1.5 seconds after the start, less the 1 of the intro, leaves the loop at 0.5.
    CHECK(Manager()->currentMusicSource->Time() == doctest::Approx(0.5f).epsilon(0.01));
    CHECK_FALSE(Manager()->otherMusicSource->IsPlaying());
    // Much stricter than for a crossfade, as one hum has to take over from the other without a
    // dip.
    CHECK(ears.Quietest() > HumLoudness * 0.9f);
    CHECK(ears.Loudest() < HumLoudness * 1.1f);
    CHECK(ears.Sharpest() < 0.01f);
}

TEST_CASE("Fast typing leaves blips out") {
    Game game(SoundScene);
    game.RunSeconds(1);
    const Ref<AudioClip> blip = Hum("blip", 200, 1);
    AudioManager::PlayTextSound(blip);
    const float first = Manager()->lastTalkSoundTime;
    game.RunSeconds(0.1f);
    AudioManager::PlayTextSound(blip);
    // The blip after 0.1 seconds is dropped and must not move the time. The next one, 0.14 after
    // the first, is measured from there and comes through.
    CHECK(Manager()->lastTalkSoundTime == first);
    game.RunSeconds(0.04f);
    AudioManager::PlayTextSound(blip);
    CHECK(Manager()->lastTalkSoundTime > first);
}

TEST_CASE("The player's volumes count from the first sound on and are remembered") {
    Game game(SoundScene);
    // Saved before the first frame, in which the manager has to pass it on to the mixer.
    SaveManager::SetPlayerMusicVolume(-12);
    game.RunFrames(1);
    const auto value = [](const char* name) {
        float found = 0;
        AudioManager::GetAudioMixer()->GetParameter(name, found);
        return found;
    };
    CHECK(value("playerMusicVolume") == -12);
    CHECK(value("internalSfxVolume") == -15);
    AudioManager::SetPlayerSfxVolume(-20);
    CHECK(value("playerSfxVolume") == -20);
    // The setter has to reach both places: the mixer for now and the save for later.
    CHECK(SaveManager::GetPlayerSfxVolume() == -20);

    AudioManager::MuteMusic(0);
    AudioManager::PlayMusic(Hum("music", 200, 1));
    game.RunFrames(2);
    {
        Listening ears;
        game.RunSeconds(0.2f);
        CHECK(ears.Loudest() < 0.001f);
        AudioManager::UnmuteMusic(0.1f);
        game.RunSeconds(0.3f);
        // The loudest moment comes after unmuting, so the silence before doesn't count. -12
        // decibels are a factor of 10^(-12/20), about 0.25.
        CHECK(ears.Loudest() == doctest::Approx(HumLoudness * std::pow(10, -12 / 20.0f)).epsilon(0.05));
    }
}

TEST_CASE("Without an audio manager the game plays on silently") {
    // The scene leaves out the sounds template, so AudioManager::me stays empty and these calls
    // have to get along without it.
    Game game(GameScene());
    const Ref<AudioClip> hum = Hum("hum", 200, 1);
    AudioManager::PlaySound(hum);
    AudioManager::PlayMusic(hum);
    AudioManager::PlayMusicScheduled(hum, 1);
    AudioManager::MuteMusic(1);
    AudioManager::SetCustomParameter("musicPitch", 1);
    SceneEvents::enemyHitEvent.Raise();
    CHECK_FALSE(AudioManager::GetAudioSource());
    // Throws away what the calls above may have logged, as the last check compares the whole log.
    game.TakeLog();
    AudioManager::ClearAudioMixerSnapshot();
    CHECK(game.TakeLog() == "Error: ERROR: Audio snapshot or Audio manager missing (ClearAudioMixerSnapshot)\n");
}
