/*
 * Tests whom a press is meant for when a companion stands near something that can be struck. The
 * result of SystemTriggerInteraction tells whether the press went to a talk; false leaves it to
 * the sword.
 */
#include "game/characters/npc/Companion.h"

#include "Game.h"
#include "GameScene.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"

TEST_CASE("Whoever faces a chest strikes it, though a friend stands behind it") {
    Game game(GameScene(R"(
- {use: stage/sounds.template}
- {use: stage/dialog.template}
- {object: Chest, use: finds/chest.template, at: [0, 0.6]}
- {object: Friend, at: [0.6, 1.5], Companion: {isPartner: true, useNoticeEffect: false}}
)"));
    game.RunFrames(3);
    ScenePlayer::playerControl->FaceDirection(PlayerControl::Direction::Up);
    // The chest is straight ahead at 0.6, the friend further off and to the side, so the press
    // isn't hers. Each subcase runs the test anew from the top and starts from here.
    CHECK_FALSE(Surroundings::SystemTriggerInteraction());
    // A finger that points at her means her.
    SUBCASE("he points at her") { CHECK(Surroundings::SystemTriggerInteraction(Object::Find("Friend")->Get<Interactive>())); }
    SUBCASE("he turns to her") {
        ScenePlayer::playerControl->FaceDirection(PlayerControl::Direction::Right);
        CHECK(Surroundings::SystemTriggerInteraction());
    }
}

TEST_CASE("A friend who stands face to face with the player is spoken to, though she can be hurt") {
    Game game(GameScene(R"(
- {use: stage/sounds.template}
- {use: stage/dialog.template}
- {object: Friend, at: [0, 0.7], CircleCollider: {radius: 0.3}, HittableNpc: {}, Companion: {isPartner: true, useNoticeEffect: false}}
)"));
    game.RunFrames(3);
    ScenePlayer::playerControl->FaceDirection(PlayerControl::Direction::Up);
    // Nothing stands between them here, so being hittable alone mustn't turn the press into a
    // blow.
    CHECK(Surroundings::SystemTriggerInteraction());
}
