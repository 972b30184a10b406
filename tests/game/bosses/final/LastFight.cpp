/*
 * Loads the last fight's real scene and brings it straight to the point where the boss is active.
 * BeginFight needs the opening scene object to be still there, since it copies the camera's final
 * values from it before destroying it.
 */
#include "game/bosses/final/LastFight.h"

#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "game/bosses/final/AbyssalBoss.h"
#include "game/bosses/id/IdSealedWorldScene.h"
#include "game/core/camera/Follow3D.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"

LastFight::LastFight(Engine::Options options) : Game(" []", options) {
    Scenes::Load("FinalBossArea");
    RunFrames(3);
}

Ref<AbyssalBoss> LastFight::Boss() const {
    // BeginFight asks for the boss before switching him on, so the search has to find inactive
    // ones too.
    const std::vector<Ref<AbyssalBoss>> all = Object::FindAll<AbyssalBoss>(true);
    return all.empty() ? nullptr : all[0];
}

void LastFight::BeginFight() {
    const Ref<IdSealedWorldScene> scene = Object::FindAny<IdSealedWorldScene>();
    ScenePlayer::player->SetPosition(Vector2(0, -2.5f));
    scene->SwitchTo3d();
    RunSeconds(1);
    scene->perspectiveCamera->SetActive(true);
    SceneCamera::mainCamera->fieldOfView = scene->fovEnd;
    scene->cameraFocus->SetLocalPosition({});
    scene->cameraFollow->smoothness = scene->cameraFollowSpeed;
    scene->object->Destroy();
    Boss()->object->SetActive(true);
    RunFrames(2);
}

void LastFight::ReadOn(float seconds) {
    // Each round takes 2 + 18 = 20 frames, which is 0.4 seconds at 50 frames a second. ReadOn(1)
    // therefore presses three times, at 0, 0.4 and 0.8.
    for (float time = 0; time < seconds; time += 0.4f) {
        Input::InjectKey("keyboard/space", true);
        RunFrames(2);
        Input::InjectKey("keyboard/space", false);
        RunFrames(18);
    }
}
