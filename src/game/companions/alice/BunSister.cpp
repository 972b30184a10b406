#include "game/companions/alice/BunSister.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"

void BunSister::FirstFrame() {
    Base::FirstFrame();
    anim = GetNpcAnimator();
}

Ref<Animator> BunSister::GetNpcAnimator() {
    if (!anim) anim = object->GetBelow<Animator>();
    return anim;
}

void BunSister::NavigatePath(Ref<WaypointNodePath> aPath, bool walkThenRun) {
    GetNpcAnimator()->CrossFade("Idle");
    Base::NavigatePath(aPath, walkThenRun);
}

void BunSister::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction == "hugAlice1") PlayTogether("HugAlice1", "AbyssHug1");
    if (anAction == "hugAlice2") PlayTogether("HugAlice2", "");
    if (anAction == "hugAlice3") PlayTogether("HugAlice3", "AbyssHug2");
    if (anAction == "AbyssAnim2") After(2, [this] { PlayTogether("AbyssAlice3", "AbyssKick2"); });
}

void BunSister::PlayTogether(const char* playerState, const char* ownState) {
    ScenePlayer::playerControl->SetPlayerAnimState(playerState);
    if (*ownState) SetAnimState(ownState);
}

void BunSisterPostSadMachineScene::EndScene() {
    SetAnimTrigger(sceneEndAnim);
    Base::EndScene();
}

REGISTER_COMPONENT(BunSister)
REGISTER_COMPONENT(BunSisterPostSadMachineScene, FIELDS(sceneEndAnim))
