/*
 * Fights the eye without the talk that normally comes first. Room ends the dialog, switches the
 * librarian off and starts the fight itself; the tests then push the eye on with damage or by
 * calling its attacks, and wait for its flags with Comes. Each hit of 15 ends a chapter, so two of
 * them lead to phase 3.
 */
#include "game/bosses/library/LibraryBoss.h"

#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"
#include "game/bosses/BossGround.h"
#include "game/bosses/library/LibrarianBossNPC.h"
#include "game/bosses/library/LibraryBossFloorCrack.h"
#include "game/core/scene/Surroundings.h"
#include "game/dialog/DialogManager.h"
#include "game/enemies/hazards/SmartProjectile.h"

namespace {

/// She has said what she had to say.
class Room : public BossGround {
public:
    Room() : BossGround({63, 24}), eye(Object::FindAny<LibraryBoss>()) {
        // The talk is ended and she is switched off before the fight is enabled, so that she can't
        // start speaking in the middle of it.
        DialogManager::CancelAllDialog();
        eye->Get<LibrarianBossNPC>()->canInteract = false;
        eye->Get<LibrarianBossNPC>()->noSlashArea->SetActive(false);
        eye->Get<LibrarianBossNPC>()->SetEnabled(false);
        eye->EnableFightAfterIntro();
        ScenePlayer::player->hittable = false;
    }
    template <class Test>
    bool Comes(float seconds, Test&& test) {
        // Counts 50 frames to the second, so 4 seconds are at most 200 frames. The condition is
        // asked once more after the loop, so it must not change anything by being asked.
        for (int i = 0; i < static_cast<int>(seconds * 50) && !test(); ++i) RunFrames(1);
        return test();
    }
    Ref<LibraryBoss> eye;
};
}

TEST_CASE("The eye begins with a slam, and never does the same more than three times in a row") {
    Room room;
    CHECK(room.Comes(4, [&] { return room.eye->meleehitNumber == 5; }));
    CHECK(Object::FindAny<LibraryBossFloorCrack>()->spriteIncrement == 2);
    CHECK(Distance(Object::FindAny<LibraryBossFloorCrack>()->Position(), ScenePlayer::player->Position()) < 1.5f);

    int slams = 0, volleys = 0;
    for (int i = 0; i < 200; ++i) {
        // The attack is only chosen and never carried out, so the test keeps the repeat counters
        // itself: one up for the chosen kind, the other back to zero.
        const bool isSlam = room.eye->DetermineNextAttack() == ComplexEnemy::Attack{&*room.eye, &LibraryBoss::StartDashToPlayer};
        (isSlam ? slams : volleys)++;
        (isSlam ? room.eye->meleeRepeatTimes : room.eye->irisRepeatTimes)++;
        (isSlam ? room.eye->irisRepeatTimes : room.eye->meleeRepeatTimes) = 0;
    }
    // With at most three in a row, each four choices hold at least one of either kind, and 200 / 4
    // = 50.
    CHECK(slams >= 50);
    CHECK(volleys >= 50);
}

TEST_CASE("A hit that ends a chapter in the middle of a dash leaves the eye able to touch and to go on") {
    Room room;
    REQUIRE(room.eye->dashing);
    // Nothing touches it now, but whoever strikes at it doesn't want to chat.
    CHECK_FALSE(Surroundings::CanTriggerInteractions());
    CHECK(Surroundings::AreEnemiesNearby(0));
    CHECK_FALSE(room.eye->collider->IsEnabled());
    // The dash has switched the collider off. The hit breaks it off, so the change of chapter has
    // to undo what the end of the dash would have undone.
    room.eye->TakeDamage(15);
    CHECK(room.eye->phase == 2);
    CHECK(room.eye->collider->IsEnabled());
    CHECK(Surroundings::CanTriggerInteractions());
    CHECK_FALSE(Surroundings::AreEnemiesNearby(0));
    CHECK_FALSE(room.eye->dashParticle->IsActive());
    CHECK(room.Comes(5, [&] { return room.eye->dashing || room.eye->isMeleeAttacking; }));
}

TEST_CASE("Two chapters that end in quick succession stop the eye once, so that it has one attack at a time") {
    Room room;
    room.RunSeconds(1.5f);
    room.eye->TakeDamage(15);
    // The second hit falls into the stop that the first one caused.
    room.RunSeconds(0.8f);
    room.eye->TakeDamage(15);
    REQUIRE(room.eye->phase == 3);
    // The stop still lasts 1.5 seconds after the second hit and is over at 1.8, which is 2.3 and
    // 2.6 after the first.
    room.RunSeconds(1.5f);
    CHECK(room.eye->anim->IsIn("Changes"));
    room.RunSeconds(0.3f);
    CHECK_FALSE(room.eye->anim->IsIn("Changes"));
}

TEST_CASE("The eye reads on when its room has been away") {
    Room room;
    room.RunSeconds(0.5f);
    // Being switched off breaks off whatever the eye was waiting for, so it has to take up its
    // attacks by itself when it returns.
    room.eye->object->SetActive(false);
    room.RunSeconds(0.5f);
    CHECK_FALSE(room.eye->IsNoticedTarget());
    room.eye->object->SetActive(true);
    CHECK(room.Comes(5, [&] { return room.eye->isMeleeAttacking || Object::FindAny<SmartProjectile>(); }));
}

TEST_CASE("The eye doesn't follow through the walls of its room") {
    Room room;
    const Vector3 middle = room.eye->Position();
    ScenePlayer::player->SetPosition(middle + Vector3(30, 0));
    // Waits for something that must not happen, so a good run takes the full 20 seconds, or 1000
    // frames.
    CHECK_FALSE(room.Comes(20, [&] { return Distance(room.eye->Position(), middle) > 16; }));
}

TEST_CASE("The last chapter has six shots and no shelves") {
    Room room;
    room.eye->TakeDamage(15);
    room.eye->TakeDamage(15);
    room.RunFrames(2);
    CHECK_FALSE(Object::Find("Shelf1"));
    // Drops whatever attack was under way, so that only the volley started here is counted.
    room.eye->ResetAttackLogic();
    room.eye->StartIrisAttack(room.eye->irisAttackNumberOfShots);
    std::vector<Ref<SmartProjectile>> seen;
    for (int i = 0; i < 130; ++i) {
        room.RunFrames(1);
        for (const Ref<SmartProjectile>& each : Object::FindAll<SmartProjectile>()) {
            // Shots may vanish before the last one is fired, so each is noted when first seen
            // instead of counting those present at the end.
            if (std::find(seen.begin(), seen.end(), each) == seen.end()) seen.push_back(each);
        }
    }
    CHECK(seen.size() == 6);
}

TEST_CASE("A plain player beats the eye without many mistakes") {
    Room room;
    ScenePlayer::player->hittable = true;
    Fencer fencer(room, {63, 106}, {6, 6});
    ScenePlayer::player->health = ScenePlayer::player->maxHealth = 40;
    CHECK(fencer.Fight(room.eye, 300));
    CHECK(static_cast<float>(fencer.hitsTaken) < fencer.fightSeconds / 3);
}
