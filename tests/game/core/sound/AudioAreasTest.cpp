/*
 * Moves the hero about and listens to what places do to the sound: trigger areas start music or
 * add layers, and distance turns into a volume. Walk sets him down and runs a few frames so the
 * triggers can notice, and the results are read from AudioManager::me. A layer is an AudioSource
 * added to the manager's object, and it has to run in step with the music it belongs to. The last
 * tests let partners and story values decide which music or layer a scene gets.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/Mixer.h"
#include "engine/core/Layers.h"
#include "engine/physics/CircleCollider.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/entities/ObjectDistanceLogic.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioClipMusicChunk.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/PlayMusicTriggerArea.h"
#include "game/core/sound/PlaySoundLayerTriggerArea.h"
#include "game/save/StoryValues.h"

namespace {
// The template goes before the given objects, which must themselves start a list item on a new
// line.
std::string SoundScene(const std::string& objects) { return GameScene("- {use: stage/sounds.template}\n" + objects); }
Ref<Object> Hero() { return ScenePlayer::player->object; }
// He jumps rather than walks; the three frames afterwards let the areas see him enter or leave.
void Walk(Game& game, Vector2 to) {
    Hero()->SetPosition(to);
    game.RunFrames(3);
}
// Counts the sources on the manager's own object, whether they can be heard or not. It is 0 before
// any layer exists.
size_t LayersPlaying() { return AudioManager::me->object->GetAll<AudioSource>().size(); }
}

TEST_CASE("A place has its music, its ambience and its sound, but who only passes through changes nothing") {
    Game game(SoundScene(R"(
- {use: stage/marsh-music.template, at: [100, 0], BoxCollider: {size: [10, 10]}, PlayMusicTriggerArea: {waitTime: 2}}
)"));
    const auto isPlaying = [] { return AudioManager::me->currentMusic == AudioClip::Load("music/marsh"); };
    Walk(game, {100, 0});
    game.RunSeconds(1);
    Walk(game, {0, 0});
    // More than the 2 seconds of waitTime have passed since he came in, but he had left by then.
    game.RunSeconds(1.5f);
    CHECK_FALSE(isPlaying());

    Walk(game, {100, 0});
    // He spends 0.9 seconds inside, 0.4 outside and 0.7 inside again. That makes 2 seconds since
    // he first came in, but only about 1.6 spent there, so a short step outside must not start the
    // wait anew.
    game.RunSeconds(0.9f);
    Walk(game, {0, 0});
    game.RunSeconds(0.4f);
    Walk(game, {100, 0});
    CHECK_FALSE(isPlaying());
    game.RunSeconds(0.7f);
    CHECK(isPlaying());
    CHECK(AudioManager::me->ambienceSource->clip == AudioClip::Load("music/marsh_ambience"));
    CHECK(AudioManager::me->ambienceSource->IsPlaying());
    CHECK(AudioManager::me->enemyTrackSource->clip == AudioClip::Load("music/marsh_enemies"));
}

TEST_CASE("A place that is put away while the player comes in still has its music later") {
    Game game(SoundScene(R"(
- {use: stage/marsh-music.template, at: [100, 0], BoxCollider: {size: [10, 10]}, PlayMusicTriggerArea: {waitTime: 1}}
)"));
    const Ref<Object> place = Object::FindAny<PlayMusicTriggerArea>()->object;
    Walk(game, {100, 0});
    // Put away while he stands in it, and he leaves before it returns, so it may never see him go.
    // It must still take his next visit as a new one and play after its second of waiting.
    place->SetActive(false);
    Walk(game, {0, 0});
    place->SetActive(true);
    Walk(game, {100, 0});
    game.RunSeconds(1.1f);
    CHECK(AudioManager::me->currentMusic == AudioClip::Load("music/marsh"));
}

TEST_CASE("A sound layer is heard once, however often and with however many colliders the player comes in") {
    Game game(SoundScene(R"(
- {object: Fall, at: [100, 0], layer: Area, BoxCollider: {size: [10, 10], isTrigger: true},
   PlaySoundLayerTriggerArea: {audioClip: splash, mixerGroup: main/Ambience}}
)"));
    // A second collider 4 to his right. The area reaches from 95 to 105: at 100 both are inside,
    // at 103 this one is centred on 107 and only his own remains.
    Hero()->Add<CircleCollider>()->offset = {4, 0};
    CHECK(LayersPlaying() == 0);
    Walk(game, {100, 0});
    CHECK(LayersPlaying() == 1);
    // Kept for comparison: the same source after rolling proves that the layer wasn't ended and
    // started again.
    const Ref<AudioSource> layer = Object::FindAny<PlaySoundLayerTriggerArea>()->newAudioSource;

    // Rolling changes what he touches, not where he is.
    Hero()->SetLayer(Layers::Find("Roll"));
    game.RunFrames(3);
    Hero()->SetLayer(Layers::Find("Player"));
    game.RunFrames(3);
    CHECK(Object::FindAny<PlaySoundLayerTriggerArea>()->newAudioSource == layer);
    CHECK(layer->IsPlaying());

    // One collider is out, the other isn't.
    Walk(game, {103, 0});
    CHECK(LayersPlaying() == 1);
    Walk(game, {0, 0});
    CHECK(LayersPlaying() == 0);
    Walk(game, {100, 0});
    CHECK(LayersPlaying() == 1);
    // He is still inside, so here the area itself has to take its layer away.
    Object::Find("Fall")->SetActive(false);
    game.RunFrames(1);
    CHECK(LayersPlaying() == 0);
}

TEST_CASE("A friend's tune belongs to its music: other music silences it, and it comes back in step") {
    Game game(SoundScene(R"(
- {object: Found, layer: Area, BoxCollider: {size: [10, 10], isTrigger: true},
   PlaySoundLayerTriggerArea: {audioClip: music/shattered_riviz, mixerGroup: main/Music, music: music/shattered}}
)"));
    const Ref<AudioClip> music = AudioClip::Load("music/shattered");
    AudioManager::PlayMusic(music);
    game.RunSeconds(1);
    // The area lies where he starts, so the layer exists without a walk. This reference is read
    // again after other music has played, which works since the layer is silenced then, not
    // removed.
    const AudioSource& tune = *Object::FindAny<PlaySoundLayerTriggerArea>()->newAudioSource;
    CHECK(tune.volume == 1);
    AudioManager::PlayMusic(AudioClip::Load("music/cave"), 0.f);
    game.RunSeconds(2);
    CHECK(tune.volume == 0);
    AudioManager::PlayMusic();
    AudioManager::PlayMusic(music);
    game.RunSeconds(0.5f);
    // About half way after half a second, so it rises over roughly one second. Its place must
    // match the music already.
    CHECK(tune.volume == doctest::Approx(0.5f).epsilon(0.1));
    CHECK(tune.Time() == doctest::Approx(AudioManager::me->currentMusicSource->Time()));

    // So does one that begins later than the music.
    Walk(game, {100, 0});
    Walk(game, {0, 0});
    // Fetched anew, as leaving the area drops its layer and coming back makes another.
    const AudioSource& again = *Object::FindAny<PlaySoundLayerTriggerArea>()->newAudioSource;
    CHECK(again.Time() == doctest::Approx(AudioManager::me->currentMusicSource->Time()));
}

namespace {
// Keeps the last value it was given, starting with -1, which no closeness can be.
class TestCloseness : public ObjectDistanceLogic {
    COMPONENT(TestCloseness, ObjectDistanceLogic)
public:
    float last = -1;

protected:
    void DoDistanceLogic(float percentDistance) override { last = percentDistance; }
};
REGISTER_COMPONENT(TestCloseness)
}

TEST_CASE("TestCloseness runs from 1 at the near distance to 0 at the far one") {
    Game game(SoundScene("- {object: Fire, TestCloseness: {minDistance: 2, maxDistance: 10}}\n"));
    const Ref<TestCloseness> fire = Object::FindAny<TestCloseness>();
    const auto at = [&](Vector2 place) {
        // One frame is enough for the new distance to arrive in last.
        Hero()->SetPosition(place);
        game.RunFrames(1);
        return fire->last;
    };
    CHECK(at({1, 0}) == 1);
    // (10 - 6) / (10 - 2) = 0.5. Nearer than 2 stays at 1 and farther than 10 at 0.
    CHECK(at({0, -6}) == doctest::Approx(0.5f));
    CHECK(at({12, 0}) == 0);
    fire->inverse = true;
    CHECK(at({1, 0}) == 0);
    fire->inverse = false;
    fire->onlyInYDirection = true;
    // The 50 to the side is left out, and the height of 6 gives 0.5 again.
    CHECK(at({50, 6}) == doctest::Approx(0.5f));
    fire->onlyIfAbove = true;
    // A distance of 2 would give 1, so this 0.5 is the value left from the check before: below the
    // fire nothing new is reported.
    CHECK(at({0, -2}) == doctest::Approx(0.5f));
    CHECK(at({0, 2}) == 1);
}

TEST_CASE("Music fades with the distance to something, and comes back without it") {
    Game game(SoundScene("- {object: Hole, SetMusicVolumeByPlayerDistance: {closerIsLouder: false}}\n"));
    // Runs a frame before reading, so the mixer has heard of the latest position.
    const auto volume = [&] {
        float value = 0;
        game.RunFrames(1);
        AudioManager::GetAudioMixer()->GetParameter("MusicVol", value);
        return value;
    };
    CHECK(volume() == doctest::Approx(-80));
    Hero()->SetPosition(Vector2{5, 0});
    // Half way between silence at -80 and full volume at 0, counted in decibels.
    CHECK(volume() == doctest::Approx(-40));
    Hero()->SetPosition(Vector2{20, 0});
    CHECK(volume() == doctest::Approx(0));
    Hero()->SetPosition(Vector2{0, 0});
    // Called for its frame alone: the music is silent again when the hole is put away, and has to
    // recover without it.
    volume();
    Object::Find("Hole")->SetActive(false);
    CHECK(volume() == 0);
}

TEST_CASE("Places that share their music begin with a phrase of their own, and the layer for fights with it") {
    Game game(SoundScene("- {use: stage/marsh-music.template, AudioClipMusicChunk: {beginsAt: 24}}"));
    game.RunFrames(5);
    const Ref<AudioSource> music = AudioManager::me->currentMusicSource;
    CHECK(music->Time() == doctest::Approx(24).epsilon(0.01));
    AudioManager::EnableEnemyTrack(true);
    // The fight layer starts near 24 like the music, not at its own beginning.
    CHECK(AudioManager::me->enemyTrackSource->Time() == doctest::Approx(music->Time()));
}

TEST_CASE("Where Riviz comes along she joins the river's music") {
    for (const bool isWithRiviz : {false, true}) {
        Game game(GameScene(""));
        CAPTURE(isWithRiviz);
        // She has to be a partner before the scene loads, as its music is chosen during the first
        // frames there.
        if (isWithRiviz) PartnerManager::AddPartner("ExploreFriend");
        Scenes::Load("River");
        game.RunFrames(5);
        CHECK(AudioManager::me->currentMusic == AudioClip::Load(isWithRiviz ? "music/river_with_riviz" : "music/river"));
    }
}

TEST_CASE("A friend who was found joins the shattered world's music in step") {
    Game game(SoundScene("- {object: World, children: [{object: Later, active: false, children: [{use: stage/shattered-music.template}]}]}"));
    // Set while the music's object is still inactive, so it is known when that object wakes.
    Story::befriendedJoxxi = true;
    Object::Find("World")->Child("Later")->SetActive(true);
    game.RunFrames(5);
    const std::vector<Ref<AudioSource>> layers = AudioManager::me->object->GetAll<AudioSource>();
    REQUIRE(layers.size() == 1);
    CHECK(layers[0]->clip == AudioClip::Load("music/shattered_joxxi"));
    // Checked before the comparison, which two sources standing at 0 would pass as well.
    CHECK(layers[0]->Time() > 0);
    CHECK(layers[0]->Time() == AudioManager::me->currentMusicSource->Time());
}
