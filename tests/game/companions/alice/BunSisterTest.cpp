/*
 * Puts the player left and then right of Alice in a small written scene and follows the meeting
 * through run, hug and fade-out, until he has control again.
 */
#include "game/companions/alice/BunSister.h"

#include "engine/animation/Animator.h"
#include "game/characters/People.h"
#include "game/core/player/PlayerControl.h"

TEST_CASE("In the broken world Alice runs to the player from either side, holds him, and is gone") {
    for (const float side : {-2.5f, 2.5f}) {
        CAPTURE(side);
        Game game(TalkScene(R"(
- use: people/alice.template
  at: [0, 5]
  BunSister: {noticeRange: 4, forgetRange: 40, canInteract: false, useNoticeEffect: false}
  BunSisterPostSadMachineScene: {trigger: OnNotice, startingDialogKey: postSadMachine1})"));
        game.RunFrames(2);
        MovePlayer({side, 5});
        game.RunSeconds(2.5f);
        CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
        BunSister& alice = Find<BunSister>("Alice");
        // She starts at x 0 and has to stop on his left in both runs: below -3 when he stands at
        // -2.5, so she must pass him, and below 2 when he stands at 2.5.
        CHECK(alice.Position().x < side - 0.5f);

        const Ref<Animator> hero = ScenePlayer::playerControl->anim;
        alice.PerformCustomAction("hugAlice1");
        game.RunSeconds(1.5f);
        CHECK(hero->IsIn("HugAliceStiff"));
        Read(game);
        game.RunSeconds(2.5f);
        CHECK(alice.anim->IsIn("FadeOut"));
        CHECK(hero->IsIn("Idle"));
        CHECK(ScenePlayer::PlayerControlEnabled());
    }
}
