/*
 * Swaps one vending machine for another with Riviz in it, and frees her when that one is
 * destroyed. FirstFrame() hooks both machines: an attack by the normal one is saved, which
 * ShouldScenePlay() asks for, and the destruction of the other calls FreeRiviz(), which saves the
 * key that keeps the scene from playing again.
 */
#include "game/companions/riviz/ExploreFriendVendingMachineTrigger.h"

#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/JumpingEnemy.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

void ExploreFriendVendingMachineTrigger::FirstFrame() {
    Base::FirstFrame();
    if (normalVendingMachine) normalVendingMachine->OnAttack({this, [] { SaveManager::SetInt(MACHINE_ATTACK_KEY, 1); }});
    if (rivizVendingMachine) rivizVendingMachine->OnHittableDestroy({this, &ExploreFriendVendingMachineTrigger::FreeRiviz});
}

void ExploreFriendVendingMachineTrigger::FreeRiviz() {
    // Saved before freedRiviz is tested, so the scene is over for good even without her object.
    SaveManager::SetInt(SCENE_KEY, 1);
    if (!freedRiviz) return;
    // On the far side of it, or she and whoever has struck it would hide each other.
    const Vector3 machine = rivizVendingMachine->Position();
    const Vector3 away = ScenePlayer::player ? (machine - ScenePlayer::player->Position()).Normalized() : Vector3();
    // With the machine at x = 5 and the player at x = 3, away is 1 along x and she stands at 5.6.
    freedRiviz->SetPosition(machine + away * 0.6f);
}

bool ExploreFriendVendingMachineTrigger::ShouldScenePlay() {
    return Base::ShouldScenePlay() && SaveManager::GetInt(SCENE_KEY, -1) == -1 && Story::rivizKnowsName && SaveManager::GetInt(MACHINE_ATTACK_KEY, -1) == 1;
}

void ExploreFriendVendingMachineTrigger::AllocateScene() {
    if (normalVendingMachine) normalVendingMachine->object->Destroy();
    Base::AllocateScene();
}

REGISTER_COMPONENT(ExploreFriendVendingMachineTrigger, FIELDS(normalVendingMachine, rivizVendingMachine, freedRiviz))
