/*
 * Calls the functions that animation clips trigger on AnimationTools and checks what they do to
 * the camera, objects, particles, colours and music. Clips can pass only simple values, so the
 * tools read a strength and seconds out of a text, or take a number as the place in one of their
 * lists. Bad text or a bad place must do no harm and log no error. A last test checks the message
 * of MissingReference when a component's partner was never set.
 */
#include "game/core/entities/AnimationTools.h"

#include "Game.h"
#include "GameScene.h"
#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/MissingReference.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/ParticleSystem.h"
#include "game/core/camera/CameraShake.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/player/PlayerAnimationTrigger.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"

TEST_CASE("Clips shake the screen by a strength and, behind a comma, the seconds") {
    Game game(GameScene("- {object: Door, AnimationTools: {}}\n"));
    // The shake is added and registered by hand, so the test can read the amounts with which it
    // was started.
    const Ref<CameraShake> shake = SceneCamera::cameraShake = SceneCamera::mainCamera->object->Add<CameraShake>();
    const Ref<AnimationTools> tools = Object::Find("Door")->Get<AnimationTools>();
    const auto shaken = [&](const char* text) {
        // The last shake is stopped first, so that what is read belongs to this text and not to
        // the one before.
        shake->StopCameraShake();
        tools->ShakeScreen(text);
        return Vector2{shake->startAmount, shake->startDuration};
    };
    CHECK(shaken("0.3,2") == Vector2{0.3f, 2});
    // Without a comma the seconds are 1. Blanks around the parts don't matter, a third part is
    // ignored, and text that is no number counts as a strength of 0.
    CHECK(shaken("0.3") == Vector2{0.3f, 1});
    CHECK(shaken(" 0.3 , 0.5,7") == Vector2{0.3f, 0.5f});
    CHECK(shaken("much").x == 0);
}

TEST_CASE("What a clip lets tremble is still when its object has been away") {
    Game game(GameScene("- {object: Engine, AnimationTools: {}}\n"));
    game.RunFrames(2);
    const Ref<CameraShake> shake = SceneCamera::cameraShake = SceneCamera::mainCamera->object->Add<CameraShake>();
    const Ref<AnimationTools> tools = Object::Find("Engine")->Get<AnimationTools>();
    tools->VibrateScreen(1);
    game.RunSeconds(0.1f);
    // It still runs after a tenth of a second, so one call from a clip keeps the trembling up
    // until something ends it.
    CHECK(shake->isRunning);

    tools->object->SetActive(false);
    game.RunSeconds(1);
    // Coming back must not take up the old trembling again.
    tools->object->SetActive(true);
    game.RunSeconds(0.1f);
    CHECK_FALSE(shake->isRunning);
}

TEST_CASE("Clips name what they change by its place in a list, and a wrong place does nothing") {
    Game game(GameScene(R"(
- {use: stage/sounds.template}
- object: Room
  DisableContainer: {}
  children: [{object: Chair}]
- {object: Dusk, ColorCurve: {}}
- object: Door
  AnimationTools:
    disableContainers: [{container: /Room, action: Disable}, {container: /Room}, {}]
    disableObjects: [Handle]
    particleSystems: [Handle]
    colorCurves: [{curve: /Dusk, priority: 3}, {curve: /Dusk, priority: 1, transitionTime: 9}]
    musicChunks: [/Theme]
    customHaptics: [{strength: 0.5}]
  children: [{object: Handle, ParticleSystem: {emits: false, rate: 10, duration: 5, life: 1, sprites: [props/lily], playsAtStart: false}}]
- {object: Theme, AudioClipMusicChunk: {audioClip: music/title}}
)"));
    game.RunFrames(1);
    // Takes away what loading has logged, so that the check at the end sees just the messages
    // caused by the tools.
    game.TakeLog();
    const Ref<AnimationTools> tools = Object::Find("Door")->Get<AnimationTools>();
    const auto isThere = [](const char* name) { return static_cast<bool>(Object::Find(name)); };

    tools->TriggerContainer(0);
    CHECK_FALSE(isThere("Chair"));
    // Entry 2 names no container and 3 is past the end, so both leave the room as it was. Entry 1
    // gives no action, and then the container is switched on.
    tools->TriggerContainer(2);
    tools->TriggerContainer(3);
    CHECK_FALSE(isThere("Chair"));
    tools->TriggerContainer(1);
    CHECK(isThere("Chair"));

    tools->PlayParticle(0);
    game.RunSeconds(0.5f);
    const Ref<ParticleSystem> dust = tools->particleSystems[0];
    CHECK(dust->Count() > 0);
    tools->StopParticleEmission(0);
    CHECK_FALSE(dust->emits);

    tools->ChangeColorCurve(0);
    // Both entries name the same curve, so only the time tells them apart: the 0.5 must stay, as
    // the second, with priority 1 against 3, is refused and its 9 with it.
    tools->ChangeColorCurve(1);
    CHECK(ScreenEffects::currentColorCurve == Object::FindAny<ColorCurve>());
    CHECK(ScreenEffects::currentColorLerpTime == 0.5f);

    tools->PlayMusicChunk(0);
    CHECK(AudioManager::me->currentMusic == AudioClip::Load("music/title"));
    tools->StopBackgroundMusic();
    CHECK_FALSE(AudioManager::me->currentMusic);

    tools->DisableObject(0);
    CHECK_FALSE(isThere("Handle"));
    tools->EnableObject(0);
    CHECK(isThere("Handle"));
    // One place before the lists and one behind them, as the longest has three entries. Several of
    // the lists aren't filled in at all.
    for (const int place : {-1, 5}) {
        tools->EnableObject(place);
        tools->PlayAudioClip(place);
        tools->PlayRiff(place);
        tools->PlayMusicChunk(place);
        tools->ChangeColorCurve(place);
        tools->StopParticle(place);
        tools->TriggerAnim(place);
        tools->SayAsynchDialog(place);
        tools->PlayPartnerScene(place);
        tools->PerformCustomHaptic(place);
    }
    CHECK(game.TakeLog().find("Error") == std::string::npos);
}

TEST_CASE("A missing reference tells what was sought, and by whom") {
    // This scene is made without GameScene and has no PlayerControl, so the call finds nothing to
    // work on.
    Game game("- {object: Hero, PlayerAnimationTrigger: {}}");
    game.RunFrames(2);
    std::string message;
    try {
        Object::Find("Hero")->Get<PlayerAnimationTrigger>()->ClearForceMovement();
    } catch (const MissingReference& problem) {
        message = problem.what();
    }
    // If nothing were thrown the message would stay empty and fail here. The whole text is
    // compared, so renaming the function or the type changes it.
    CHECK(message == "The PlayerControl, used by PlayerAnimationTrigger::ClearForceMovement, was never set.");
}
