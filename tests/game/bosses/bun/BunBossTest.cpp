/*
 * Puts a boss on a small stage and checks her two phases, her axe, her defeat and what a death
 * leaves behind. Fight loads the scene with the story flag set, cancels the opening talk and makes
 * her aggressive. The tests then either call boss and axe directly, setting their state by hand,
 * or let frames run. RunTalking takes the place of RunSeconds where the story goes on only once
 * its bubbles are closed.
 */
#include "game/bosses/bun/BunBoss.h"

#include "Game.h"
#include "GameScene.h"
#include "game/bosses/bun/BunBossAxe.h"
#include "game/bosses/bun/TutorialBunBossScene.h"
#include "game/characters/npc/Companion.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/rodazu/TutorialBun.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

namespace {

/// The player stands on her lawn, and she has said what she had to say.
class Fight : public Game {
public:
    Fight()
        : Game(GameScene(R"(
- {use: stage/dialog.template}
- {object: Companions, PartnerManager: {partners: [{partnerKey: ExploreFriend, partnerPrefab: people/riviz.template}]}}
- {use: enemies/rodazu-fight.template, at: [0, 6]})")) {
        RunFrames(1);
        // Set before the load, so that whatever starts up with the scene finds it true already.
        Story::bunCrushed = true;
        Scenes::Load("Test");
        RunSeconds(0.3f);
        boss = Object::FindAny<BunBoss>();
        DialogManager::CancelAllDialog();
        boss->aggro = true;
        RunSeconds(0.5f);
    }
    /// Whatever is said is read.
    void RunTalking(float seconds) {
        // A second has fifty frames, so RunTalking(12) runs 600 and closes a bubble after any of
        // them that leaves dialog queued.
        for (int i = 0; i < static_cast<int>(seconds * 50); ++i) {
            RunFrames(1);
            if (DialogManager::IsDialogQueued()) DialogManager::CloseCurrentBubble();
        }
    }
    Ref<BunBoss> boss;
};
}

TEST_CASE("Rodazu rolls away from every slash, until she rolls into her own axe") {
    Fight fight;
    const int health = fight.boss->health;
    const Vector3 before = fight.boss->Position();
    CHECK_FALSE(fight.boss->TakeDamage(5));
    fight.RunSeconds(0.4f);
    CHECK(fight.boss->health == health);
    CHECK(fight.boss->Position().y > before.y + 1);
    CHECK(fight.boss->phase == 1);

    // Not yet hard enough, and then at the right moment.
    fight.boss->axe->axeState = BunBossAxe::AxeState::SlamAttack;
    // The state is set by hand, so the same collision is tried twice: with the flag off it leaves
    // phase 1, and after a blow and with the flag on it brings phase 2.
    fight.boss->axe->canDealDamageToBun = false;
    fight.boss->AxeCollide();
    CHECK(fight.boss->phase == 1);
    fight.boss->TakeDamage(1);
    fight.boss->axe->canDealDamageToBun = true;
    fight.boss->AxeCollide();
    CHECK(fight.boss->phase == 2);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    fight.RunTalking(12);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(fight.boss->fightEnabled);

    // The same blow of 5 was refused in phase 1. Now it is taken and costs exactly 5.
    CHECK(fight.boss->TakeDamage(5));
    CHECK(fight.boss->health == health - 5);
    fight.boss->Kill();
    CHECK(Story::befriendedRodazu);
    CHECK(Story::bunBossDefeated);
    fight.RunTalking(8);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(fight.boss->axe->GetState() == BunBossAxe::AxeState::InGround);
    CHECK_FALSE(fight.boss->axe->DoSlamAttack(true));
    Scenes::Load("Test");
    fight.RunFrames(3);
    CHECK_FALSE(Object::FindAny<BunBoss>());
}

TEST_CASE("Who has beaten Rodazu can talk to his friends again") {
    Fight fight;
    PartnerManager::AddPartner("ExploreFriend");
    PartnerManager::SpawnCurrentPartners();
    fight.RunFrames(2);
    const Ref<Companion> riviz = PartnerManager::GetPartnerObject("ExploreFriend")->Get<Companion>();
    Object::FindAny<TutorialBunBossScene>()->PerformCustomAction("startBossFightOnDialogEnd");
    fight.RunTalking(0.5f);
    // Starting the fight takes his friend's interaction away; the check after her defeat proves
    // that it is given back.
    CHECK_FALSE(riviz->canInteract);
    fight.boss->Kill();
    fight.RunTalking(8);
    CHECK(riviz->canInteract);
}

TEST_CASE("A blow rolls Rodazu into the axe that sticks beyond her") {
    Fight fight;
    fight.boss->axe->StopFight();
    fight.boss->fightEnabled = false;
    // All three stand in a line: the player 1.2 to her left, the axe 2.6 to her right. A blow from
    // the left has to send her right, into it.
    ScenePlayer::player->SetPosition(fight.boss->Position() - Vector3(1.2f, 0, 0));
    fight.boss->axe->SetPosition(fight.boss->Position() + Vector3(2.6f, 0, 0));
    fight.boss->axe->axeState = BunBossAxe::AxeState::SlamAttack;
    fight.boss->axe->canDealDamageToBun = true;
    // Standing near the axe mustn't be enough. Phase 1 after these frames shows that the later
    // change comes from the roll.
    fight.RunFrames(3);
    CHECK(fight.boss->phase == 1);
    fight.boss->TakeDamage(1);
    fight.RunSeconds(0.6f);
    CHECK(fight.boss->phase == 2);
}

TEST_CASE("Rodazu's axe bounces after six slams at the latest, and stays on its ground") {
    Fight fight;
    int slams = 0, most = 0;
    // No frame runs between the choices, so this tests only how attacks are picked; `most` keeps
    // the highest slam count seen.
    for (int i = 0; i < 300; ++i) {
        fight.boss->DetermineNextAttack();
        slams = fight.boss->currentSlam;
        most = std::max(most, slams);
    }
    CHECK(most <= 6);

    const Ref<BunBossAxe> axe = fight.boss->axe;
    axe->StopFight();
    fight.boss->fightEnabled = false;
    REQUIRE(axe->DoBounceAttack(4));
    CHECK_FALSE(axe->DoSlamAttack(false));
    // Both start beyond the opposite end, so the first frame replaces them. The last check needs a
    // way of more than 5, or an axe that stood still would pass, too.
    float left = 99, right = -99;
    for (int i = 0; i < 250; ++i) {
        fight.RunFrames(1);
        left = std::min(left, axe->Position().x);
        right = std::max(right, axe->Position().x);
    }
    CHECK(left > -9.5f);
    CHECK(right < 9.5f);
    CHECK(right - left > 5);
}

TEST_CASE("Whoever dies to Rodazu loses his friends, and she counts") {
    Fight fight;
    PartnerManager::AddPartner("ExploreFriend");
    // Only the event is raised. The player himself stays alive and can be moved about below.
    SceneEvents::playerKilledEvent.Raise();
    CHECK(Story::bunBossKillCount == 1);
    CHECK(Story::trollCage == TrollCage::Shut);
    CHECK(Story::killedByBunWithRiviz);
    CHECK(PartnerManager::GetCurrentPartnerNames().empty());

    // The second round has a beginning of its own.
    SaveManager::SetInt("npc.TutorialBun.said.bossPreDialog1", 0);
    Scenes::Load("Test");
    fight.RunFrames(2);
    const Ref<TutorialBun> bun = Object::FindAny<BunBoss>()->npc;
    ScenePlayer::player->SetPosition(bun->Position() - Vector3(0, 4));
    fight.RunSeconds(1);
    CHECK(bun->lastDialogKey.ends_with("round2withRiviz"));
    CHECK_FALSE(bun->HasSaidDialogLine("bossPreDialog1"));
}

TEST_CASE("Rodazu fights on when her lawn has been away in the middle of a blow") {
    Fight fight;
    const Ref<BunBossAxe> axe = fight.boss->axe;
    const auto attacks = [&fight, &axe] {
        // Waits 400 frames at most, which is eight seconds, and tells whether an attack has begun.
        for (int i = 0; i < 400 && !axe->isAttacking; ++i) fight.RunFrames(1);
        return axe->isAttacking;
    };
    REQUIRE(attacks());
    const Ref<Object> lawn = fight.boss->object->Parent();
    // No frame runs before the check, so switching the lawn off must itself end the attack. A flag
    // left standing would make the second wait succeed at once.
    lawn->SetActive(false);
    CHECK_FALSE(axe->isAttacking);
    lawn->SetActive(true);
    CHECK(attacks());
}
