/*
 * Plays the scene between the player's death and his return. After a short wait the doctor appears
 * beside the body and speaks, and the fade begins once his words have had their time. A counter
 * kept with the doctor lets his three remarks take turns.
 */
#include "game/story/town/DoctorDeathScene.h"

#include <algorithm>

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"

/// Right of where the player lies, unless a friend stands there.
static Vector3 FindPlaceBeside(const Vector3& place) {
    // For a player at (4, 2) this is (5.1, 2.1). If somebody stands less than 0.9 from there, the
    // result is (2.9, 2.1).
    const Vector3 right = place + Vector3(1.1f, 0.1f);
    const std::vector<Ref<NPC>> people = Object::FindAll<NPC>();
    const bool isTaken = std::ranges::any_of(people, [&right](const Ref<NPC>& each) { return Distance(each->Position(), right) < 0.9f; });
    return isTaken ? place + Vector3(-1.1f, 0.1f) : right;
}

Routine DoctorDeathScene::DeathSceneEnumerator() {
    // Read now, because the player's object is destroyed during the wait.
    const Vector3 place = ScenePlayer::player->Position();
    // The doctor is put on this layer later, so that he appears on the floor where the player
    // died.
    const int floor = ScenePlayer::player->GetEntityLayer();
    co_await Seconds(1.3f);
    if (doctor) {
        doctor->ChangeLayer(floor);
        co_await Seconds(Comment(place));
    }
    GameController::FadeOutAndRespawnPlayer(0);
}

// Starts the words and returns at once; the caller does the waiting. Needs `doctor` to be set.
float DoctorDeathScene::Comment(const Vector3& place) {
    constexpr int REMARKS = 3;
    const Vector3 beside = FindPlaceBeside(place);
    if (appearEffect) Instantiate(appearEffect, beside);
    AudioManager::PlaySound(appearSound);
    doctor->object->SetActive(true);
    doctor->SetPosition(beside);
    doctor->FacePoint(place);
    // A negative count is taken as 0, which keeps the key between `rescue1` and `rescue3`. A count
    // of 4 gives 4 % 3 + 1 = 2, so `rescue2`, and 5 is stored.
    const int number = std::max(0, doctor->GetCharacterInt("Rescues"));
    doctor->SetCharacterInt("Rescues", number + 1);
    const std::string key = "rescue" + std::to_string(number % REMARKS + 1);
    doctor->ForceSayDialogAsynch(key, doctor->GetAsynchTextDuration(key));
    return doctor->GetAsynchTextDuration(key);
}

REGISTER_COMPONENT(DoctorDeathScene, FIELDS(doctor, appearEffect, appearSound))
