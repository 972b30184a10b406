/*
 * Plays short scenes with one kind of enemy each and checks how it moves, attacks and reacts. The
 * scenes are built from text, time is run in frames or seconds, and the state is then read from
 * the enemy's own fields. Several cases switch the enemy off and on and look at once, without a
 * frame in between, so the reset has to happen in the switching itself.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/KitePlayer.h"
#include "game/enemies/creatures/DarknessStalker.h"
#include "game/enemies/creatures/ForegroundPuff.h"
#include "game/enemies/creatures/LegacySwordHead.h"
#include "game/enemies/creatures/SurrealCryptKeepr.h"
#include "game/save/SaveManager.h"

TEST_CASE("Who kites keeps his distance, and is slow for a moment after a shot") {
    Game game(
        GameScene("- {object: Archer, layer: Enemy, at: [3, 0], Body: {drag: 2}, CircleCollider: {}, Enemy: {noticeRange: 8, forgetRange: 12}, KitePlayer: "
                  "{moveSpeed: 5}}"));
    const Ref<KitePlayer> kite = Object::FindAny<KitePlayer>();
    game.RunSeconds(6);
    // Starting at 3 it has to back off, and from 7.5, still within its noticeRange of 8, it has to
    // come closer. Both times it ends within 1 of x = 5.
    CHECK(std::abs(kite->Position().x - 5) < 1);
    kite->SetPosition(Vector2(7.5f, 0));
    game.RunSeconds(6);
    CHECK(std::abs(kite->Position().x - 5) < 1);
    kite->Slow();
    CHECK(kite->currentSpeed == 0.5f);
    kite->object->SetActive(false);
    kite->object->SetActive(true);
    CHECK(kite->currentSpeed == 5);
    // It doesn't care for whom it hasn't seen.
    kite->enemy->aggro = false;
    game.RunFrames(1);
    // What is left of its speed would carry it on from x = 2, and the exact comparison below would
    // fail.
    kite->Get<Body>()->velocity = {};
    kite->SetPosition(Vector2(2, 0));
    game.RunSeconds(1);
    CHECK(kite->Position() == Vector3(2, 0));
}

TEST_CASE("A stalker lunges in the dark, shrinks from light, and is no threat to the best lantern") {
    Game game(GameScene("- {use: enemies/darkness-stalker.template, at: [1.9, 0]}"));
    const Ref<DarknessStalker> stalker = Object::FindAny<DarknessStalker>();
    game.RunSeconds(0.1f);
    CHECK(stalker->isAttacking);
    CHECK(stalker->isHazardToTouch);
    CHECK(stalker->darknessSprite->maskUse == Renderer::MaskUse::None);
    // It is switched off in the middle of its attack, which has to take back both the danger of
    // touching it and the mask of its sprite.
    stalker->object->SetActive(false);
    CHECK_FALSE(stalker->isHazardToTouch);
    CHECK(stalker->darknessSprite->maskUse == Renderer::MaskUse::Outside);
    stalker->object->SetActive(true);
    CHECK(stalker->PartnerTargetable());
    // The level changes while the stalker is awake, so it has to take this up during play. Two
    // frames are run for that.
    SaveManager::SetLanternLevel(3);
    game.RunFrames(2);
    CHECK_FALSE(stalker->PartnerTargetable());
    CHECK_FALSE(stalker->triggerEnemyHitEvent);
}

TEST_CASE("The sword's head stabs where the player stood, and begins anew when its room has slept") {
    Game game(GameScene("- {use: enemies/sword-head.template, at: [4, 0]}"));
    const Ref<LegacySwordHead> head = Object::FindAny<LegacySwordHead>();
    game.RunSeconds(0.5f);
    CHECK(head->inInitAnimation);
    CHECK_FALSE(head->startedFighting);
    while (!head->isLeaping) game.RunFrames(1);
    // Frames are run until the state changes instead of for a fixed time, so the player moves away
    // in the very frame in which the leap is first seen.
    ScenePlayer::player->SetPosition(Vector2(0, 3));
    while (head->canSlash) game.RunFrames(1);
    game.RunSeconds(0.2f);
    CHECK(std::abs(head->Position().x) < 1.5f);
    CHECK(head->Get<Body>()->kind == Body::Kind::Kinematic);
    head->object->SetActive(false);
    // Switching it off has already put it back to where the scene placed it, and its body from
    // Kinematic to Dynamic.
    CHECK(head->Position() == Vector3(4, 0));
    CHECK(head->Get<Body>()->kind == Body::Kind::Dynamic);
    head->object->SetActive(true);
    CHECK_FALSE(head->startedFighting);
    CHECK(head->CanAttack());
    game.RunFrames(3);
    CHECK(head->inInitAnimation);
}

TEST_CASE("All puffs around one that is hit flinch, and calm down when their room has slept") {
    Game game(
        GameScene("- {use: enemies/foreground-puff.template, at: [5, 0]}\n- {use: enemies/foreground-puff.template, at: [11, 0]}\n- {use: "
                  "enemies/foreground-puff.template, at: [25, 0]}"));
    game.RunFrames(2);
    // The indices below count on the puff at 25 coming last. From the one at 5 it is 6 units to
    // the second, which flinches, and 20 to the third, which doesn't.
    const std::vector<Ref<ForegroundPuff>> puffs = Object::FindAll<ForegroundPuff>();
    puffs[0]->TakeDamage(1);
    const auto isShocked = [&](size_t puff) { return puffs[puff]->Get<Animator>()->GetBool("shock"); };
    CHECK(isShocked(0));
    CHECK(isShocked(1));
    CHECK_FALSE(isShocked(2));
    puffs[1]->object->SetActive(false);
    CHECK_FALSE(isShocked(1));
}

TEST_CASE("The keeper drifts to the left, hurries once it has seen the player, and leaves its dust where it ends") {
    Game game(
        GameScene("- {object: End, at: [-2, 20], BoxCollider: {isTrigger: true, size: [2, 9]}}\n"
                  "- {use: enemies/crypt-keeper.template, at: [10, 20], SurrealCryptKeepr: {endTriggerArea: /End}}"));
    const Ref<SurrealCryptKeepr> keeper = Object::FindAny<SurrealCryptKeepr>();
    // Gives how far the keeper gets to the left in one second. A positive result means that x has
    // become smaller.
    const auto way = [&] {
        const float start = keeper->Position().x;
        game.RunSeconds(1);
        return start - keeper->Position().x;
    };
    const float slow = way();
    CHECK(slow > 0);
    keeper->NoticeSuccessful();
    // The keeper is at a height of 20, far from the player, so the range is widened to keep it
    // from losing him again while it hurries.
    keeper->forgetRange = 99;
    CHECK(way() > slow * 5);
    game.RunSeconds(5);
    CHECK_FALSE(keeper);
    CHECK(Object::Find("Dust"));
}
