/*
 * Records the victory as soon as the scene starts and, if the player had lost his companion here,
 * brings her back while the talk goes on. ReturnStudentFox runs beside the dialog as a routine and
 * slows her for her entrance. EndScene gives back control and sets her speed as well, so it
 * doesn't depend on the routine having reached its end.
 */
#include "game/bosses/bun/TutorialBunBossSceneEnd.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/bosses/bun/BunBoss.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/MusicChunk.h"
#include "game/save/StoryValues.h"

void TutorialBunBossSceneEnd::StartScene() {
    if (!CanPlayScene()) return;
    Story::bunBossDefeated = true;
    Story::befriendedRodazu = true;
    // The exchange stands last, so the flag is used up only when she really is brought back.
    if (Story::killedByBunWithJoxxi && returnStudentFox && std::exchange(returnStudentFoxOnce, false)) {
        Story::killedByBunWithJoxxi = false;
        ReturnStudentFox();
    }
    Base::StartScene();
}

Routine TutorialBunBossSceneEnd::ReturnStudentFox() {
    const Ref<StudentFox> joxxi = returnStudentFox;
    // From now on Joxxi is a companion again, whatever happens to this scene.
    PartnerManager::AddPartner("StudentFox", joxxi->object);
    co_await Seconds(1);
    // The normal speed is kept in a member because EndScene needs it too; for the 16 seconds below
    // she walks at 3.
    studentFoxFollowSpeed = joxxi->followSpeed;
    joxxi->followSpeed = 3;
    joxxi->object->SetActive(true);
    joxxi->SetPartner(true);
    joxxi->object->SetParent(nullptr);
    if (joxxi->GetNpcAnimator()) joxxi->GetNpcAnimator()->CrossFade("FollowWalk");
    co_await Seconds(16);
    joxxi->followSpeed = studentFoxFollowSpeed;
    PartnerManager::SetPartnersInteractive(true);
    PartnerManager::EnableStudentFoxFarFollow(false);
}

void TutorialBunBossSceneEnd::EndScene() {
    ScenePlayer::EnablePlayerControl(true);
    PartnerManager::SetPartnersInteractive(true);
    PartnerManager::EnableStudentFoxFarFollow(false);
    // This scene has changed Joxxi's speed only if it has brought her back.
    if (returnStudentFox) returnStudentFox->followSpeed = studentFoxFollowSpeed;
    Base::EndScene();
}

void TutorialBunBossSceneEnd::PerformCustomAction(const std::string& anAction) {
    if (anAction == "aliceMusic" && aliceMusic) aliceMusic->Play();
}

REGISTER_COMPONENT(TutorialBunBossSceneEnd, FIELDS(boss, returnStudentFox, aliceMusic))
