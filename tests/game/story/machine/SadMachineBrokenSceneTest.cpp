/*
 * Plays the broken machine's scene from the first look to the theft, in a small scene with a place
 * to land and a witness who is switched off. The hero has to hear the machine before its part can
 * be mended. Using the part again takes control from him, and the test reads on until the story
 * notes the theft, then checks where he stands and what has been saved and switched on.
 */
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/story/machine/SadMachineBrokenScene.h"

#include "game/save/StoryValues.h"
#include "game/story/Visit.h"
#include "game/story/machine/SadMachineBrokenComponent.h"

TEST_CASE("Whoever mends the machine loses it to Id, and wakes somewhere else") {
    Game game(TalkScene(R"(
- use: people/broken-sad-machine.template
  at: [0, 2]
  children: [{object: SadMachine, SadMachineBrokenScene: {teleportPosition: /Landing, enableAtEnd: [/Witness]}}]
- {object: Landing, at: [40, 0], SimpleSpawnPoint: {}}
- {object: Witness, active: false, at: [43, 0]})"));
    game.RunFrames(2);
    const Ref<AudioClip> wind = AudioClip::Load("music/nothing");
    AudioManager::PlayAmbience(wind);
    auto& part = Find<SadMachineBrokenComponent>("BrokenSadMachine");
    // Until it has asked, there is only something to look at.
    part.OnInteract();
    CHECK(Heard(game).find("A red cable") != std::string::npos);
    Find("SadMachine").OnInteract();
    Read(game);
    game.RunSeconds(0.5f);
    REQUIRE(part.canFix);

    part.OnInteract();
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    // The scene mixes words with pauses, so each round reads and then lets half a second pass.
    // After 60 rounds, some 30 seconds, the loop gives up and the check below fails instead of the
    // test hanging.
    for (int i = 0; i < 60 && !Story::idStoleSadMachine; ++i) {
        Read(game);
        game.RunSeconds(0.5f);
    }
    CHECK(Story::idStoleSadMachine);
    game.RunSeconds(0.2f);
    CHECK(ScenePlayer::player->Position().x == doctest::Approx(40).epsilon(0.01));
    CHECK(SaveManager::GetString("SpawnPointName") == "Landing");
    CHECK(Object::Find("Witness")->IsActive());
    // It still blows there.
    CHECK(AudioManager::me->ambienceSource->clip == wind);
    // Only who speaks there lets him go.
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
}
