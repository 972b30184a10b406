/*
 * Drives the companion Riviz through small scenes written as text, covering fighting, following,
 * being knocked out and receiving items. Each case builds its scene from the fragments below,
 * fetches her by name, sets states or calls her methods directly, then lets game time pass and
 * checks positions, health and dialog keys. The order matters: at least one frame runs before she
 * is looked up, and time has to pass before effects are checked. Under doctest each SUBCASE runs
 * its whole case again from the top, so the branches share no state.
 */
#include "game/companions/riviz/ExploreFriend.h"

#include "../../characters/People.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/party/FriendlyProjectile.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/enemies/hazards/Hazard.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/AchievementController.h"

namespace {

// Registers the partner under the key ExploreFriend and also puts her template at (0, 2), so a
// scene made from this holds her from the start.
const std::string Party = R"(
- {object: Party, PartnerManager: {partners: [{partnerKey: ExploreFriend, partnerPrefab: people/riviz-companion.template}]}}
- {use: people/riviz-companion.template, at: [0, 2]}
)";

/// With all that she needs to tell friends from foes.
std::string FightScene(const std::string& objects) {
    // The scene objects come first and the layer names second: the floor mask holds Default and
    // Floor1, the enemy layers Enemy and Floor2_Enemy. Foe() uses the layer Enemy, so it falls
    // within the second list.
    return GameScene("- {use: stage/sounds.template}\n- {use: stage/dialog.template}\n" + objects,
                     "systemFloor1Mask: [Default, Floor1], systemEnemyLayers: [Enemy, Floor2_Enemy]");
}

// The extra fields are pasted inside the braces of Enemy, right after forgetRange, so they must
// begin with a comma. With ", noticeRange: 0" the key appears twice, and the case that does this
// relies on the later value counting.
std::string Foe(float x, const std::string& fields = "") {
    return "- {object: Foe, layer: Enemy, at: [" + std::to_string(x) +
           ", 2], Body: {kind: Static}, CircleCollider: {}, Enemy: {health: 9, noticeRange: 20, forgetRange: 30" + fields + "}}\n";
}

/// At the player's side, armed or not.
ExploreFriend& Join(Game& game, bool armed) {
    // One frame has to pass before she is looked up and changed.
    game.RunFrames(1);
    ExploreFriend& riviz = Find<ExploreFriend>("Riviz");
    riviz.SetPartner(true);
    riviz.SetHasSlingshot(armed);
    return riviz;
}
}

// The checks lie at about 2.1, 3.6 and 5.6 seconds. Health goes 9, 8, 8, 7, so a shot costs one
// point and the second one lands between the last two checks. Every branch below therefore begins
// with a foe at 7.
TEST_CASE("Riviz shoots at whoever hunts the player, once every few seconds and from afar") {
    Game game(FightScene(Party + Foe(6)));
    ExploreFriend& riviz = Join(game, true);
    const Ref<Enemy> foe = Object::Find("Foe")->Get<Enemy>();
    game.RunSeconds(0.3f);
    CHECK(riviz.isInCombat);
    game.RunSeconds(1.8f);
    CHECK(foe->health == 8);
    game.RunSeconds(1.5f);
    CHECK(foe->health == 8);
    game.RunSeconds(2);
    CHECK(foe->health == 7);

    SUBCASE("too near, she backs off") {
        // The foe is set two units to her right, so backing off means that her x gets smaller.
        foe->SetPosition(riviz.Position() + Vector3(2, 0));
        const float before = riviz.Position().x;
        game.RunSeconds(1);
        CHECK(riviz.Position().x < before - 0.5f);
    }
    SUBCASE("when the player goes, she comes along") {
        // The foe at x = 6 is then about 17 away from the player, still inside its forgetRange of
        // 30. The fight has to end for her because the player has gone.
        MovePlayer({-11, 0});
        game.RunSeconds(0.2f);
        CHECK_FALSE(riviz.isInCombat);
        game.RunSeconds(2);
        CHECK(Distance(riviz.Position(), ScenePlayer::player->Position()) < 6);
    }
    SUBCASE("a scene that takes her in the middle of a shot leaves her able to shoot again") {
        // Ending the cooldown by hand makes the next shot begin within three frames, so the
        // interruption surely falls inside it. The REQUIRE stops the branch if no shot is under
        // way.
        riviz.isSlingshotCooldown.End();
        game.RunFrames(3);
        REQUIRE(riviz.isAttacking);
        riviz.EnableNpcAgency(false);
        // The new state cuts off the shot's animation while her agency is away. If the attack were
        // still counted as running afterwards, she could do no partner logic again.
        riviz.SetAnimState("Idle");
        riviz.EnableNpcAgency(true);
        CHECK(riviz.CanDoPartnerLogic());
    }
    SUBCASE("looks that cut a shot short don't keep her for ever") {
        riviz.isSlingshotCooldown.End();
        game.RunFrames(3);
        REQUIRE(riviz.isAttacking);
        // Here the animation is replaced without touching her agency, so she has to get over the
        // lost shot by herself. A full cooldown and 1.5 seconds leave time for another hit, which
        // takes the foe below 7.
        riviz.SetAnimState("Look");
        game.RunSeconds(riviz.slingshotCooldownTime + 1.5f);
        CHECK(foe->health < 7);
    }
}

// Two runs: an armed Riviz beside a foe that notices nobody, and an unarmed one beside a foe that
// hunts. Only the second counts as combat, yet in both the foe keeps its 9 health and she follows
// the player to x = -6.
TEST_CASE("Riviz leaves those alone who hunt nobody, and without a slingshot she keeps by the player") {
    std::string foe;
    bool armed = true, fights = false;
    // The branches only fill in variables, since the scene text is built from them afterwards.
    SUBCASE("it sleeps") { foe = ", noticeRange: 0"; }
    SUBCASE("no slingshot") { armed = false, fights = true; }
    Game game(FightScene(Party + Foe(6, foe)));
    ExploreFriend& riviz = Join(game, armed);
    game.RunSeconds(3);
    CHECK(riviz.isInCombat == fights);
    CHECK(Object::Find("Foe")->Get<Enemy>()->health == 9);
    MovePlayer({-6, 0});
    game.RunSeconds(3);
    CHECK(Distance(riviz.Position(), ScenePlayer::player->Position()) < 5.5f);
}

TEST_CASE("Riviz runs when she has to, and a warp is no run") {
    Game game(TalkScene(Party));
    ExploreFriend& riviz = Join(game, false);
    riviz.FollowTarget();
    game.RunSeconds(0.5f);
    CHECK_FALSE(riviz.wasFastRunning);
    const Vector3 before = riviz.Position();
    riviz.SetPosition(Vector3(0.5f, 1));
    // She is handed the place she came from, so that the leap is not taken for speed in the next
    // frame. Only the distance to x = 30 may make her run.
    riviz.OnFollowerPostWarp(before);
    game.RunFrames(1);
    CHECK_FALSE(riviz.wasFastRunning);
    MovePlayer({30, 0});
    game.RunSeconds(0.4f);
    CHECK(riviz.wasFastRunning);
    CHECK(riviz.anim->GetBool("isRunning"));
}

TEST_CASE("Struck often enough in a fight, Riviz falls, and gets up again by herself or with the player's help") {
    Game game(
        FightScene(Party + Foe(6) +
                   "- {object: Blow, layer: EnemyAttack, at: [0, 2], active: false, CircleCollider: {isTrigger: true, radius: 0.2}, Hazard: {damage: 1}}"));
    ExploreFriend& riviz = Join(game, false);
    // The blow starts inactive, so the search has to include inactive objects, which is what the
    // true asks for.
    const Ref<Object> blow = Object::FindAll<Hazard>(true).front()->object;
    int blows = 0;
    // The limit of 20 ends the loop even if she never falls; the REQUIRE after it then reports
    // that.
    while (!riviz.isKod && blows < 20) {
        ++blows;
        // She rolls away each time.
        riviz.SetPosition(Vector3(0, 2));
        blow->SetPosition(riviz.Position());
        game.RunFrames(3);
        // The blow is switched on only after it has been moved onto her and three frames have
        // passed. It stays for 0.1 seconds, and 1.2 seconds go by before the next one.
        blow->SetActive(true);
        game.RunSeconds(0.1f);
        blow->SetActive(false);
        game.RunSeconds(1.2f);
    }
    CHECK(blows > 2);
    REQUIRE(riviz.isKod);
    CHECK(riviz.anim->IsIn("Ko"));
    const Vector3 place = riviz.Position();

    SUBCASE("by herself") {
        // Talking to her while she lies there must start no dialog. The player then walks off in
        // steps of 0.2, and two seconds later she still lies within 0.5 of the place. Eight more
        // seconds are enough for her to rise and catch up.
        riviz.OnInteract();
        for (float x = 0; x > -11; x -= 0.2f) {
            MovePlayer({x, 0});
            game.RunFrames(2);
        }
        game.RunSeconds(2);
        CHECK_FALSE(DialogManager::IsDialogQueued());
        CHECK(Distance(riviz.Position(), place) < 0.5f);
        game.RunSeconds(8);
        CHECK(Distance(riviz.Position(), ScenePlayer::player->Position()) < 5.5f);
    }
    SUBCASE("helped") {
        // One unit below her and facing up, the player goes through the ordinary interaction
        // instead of a direct call to her.
        MovePlayer(place + Vector3(0, -1));
        ScenePlayer::playerControl->direction = {0, 1};
        Surroundings::SystemTriggerInteraction();
        game.RunSeconds(0.8f);
        CHECK_FALSE(riviz.isKod);
        CHECK_FALSE(riviz.anim->IsIn("Ko"));
        CHECK(riviz.currentAsynchBubble);
    }
    SUBCASE("a scene needs her") {
        // No time passes between the call and the check, so both this and the dialog below have to
        // end the knockout at once.
        riviz.EnableNpcAgency(false);
        CHECK_FALSE(riviz.isKod);
    }
    SUBCASE("she has something to tell") {
        riviz.SayDialog("chat1");
        CHECK_FALSE(riviz.isKod);
    }
}

TEST_CASE("Riviz eats what comes from the ground, and thanks for it less and less") {
    Game game(TalkScene("- {use: people/riviz.template}\n- {use: items/RivizGroundSandwich.template}\n- {use: items/BrokenSlingshot.template}"));
    game.RunFrames(1);
    ExploreFriend& riviz = Find<ExploreFriend>("Riviz");
    const Ref<Item> sandwich = Object::Find("RivizGroundSandwich")->Get<Item>(), slingshot = Object::Find("BrokenSlingshot")->Get<Item>();
    // The third and fourth sandwich share one key: from there on the thanks repeat. Each dialog is
    // read to its end before the next gift.
    for (const char* point : {"genericGiveSandwich", "genericGiveSandwichAgain", "genericGiveSandwichAgainRepeat", "genericGiveSandwichAgainRepeat"}) {
        REQUIRE(riviz.CanGiveItem(sandwich));
        riviz.OnGiveItem(sandwich);
        CHECK(riviz.GetLastSaidDialogKey() == riviz.GetFullCharacterDialogKey(point));
        Read(game);
    }
    CHECK(riviz.GetCharacterInt("SandwichesGiven") == 4);

    // Hers at once in the save; in her hands when she has thanked for it.
    riviz.OnGiveItem(slingshot);
    CHECK(SaveManager::GetInt("ExploreFriendHasSlingshot") == 1);
    CHECK_FALSE(riviz.HasSlingshot());
    Read(game);
    CHECK(riviz.HasSlingshot());
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::GiveRivizSlingshotBack));
}

TEST_CASE("Riviz takes what is hers on the way, also after a talk") {
    // Both ways of ending the talk, reading it through or cancelling it after half a second, have
    // to leave her ready to take the sandwich and to talk again later.
    Game game(TalkScene(Party + "- {use: items/RivizGroundSandwich.template}"));
    game.RunFrames(5);
    ExploreFriend& riviz = Find<ExploreFriend>("Riviz");
    const Ref<Item> sandwich = Object::Find("RivizGroundSandwich")->Get<Item>();
    riviz.OnInteract();
    SUBCASE("that is over") { Read(game); }
    SUBCASE("that he walked away from") {
        game.RunSeconds(0.5f);
        DialogManager::CancelAllDialog();
        game.RunSeconds(0.5f);
    }
    REQUIRE(riviz.CanGiveItem(sandwich));
    riviz.OnGiveItem(sandwich);
    CHECK(riviz.GetLastSaidDialogKey() == riviz.GetFullCharacterDialogKey("genericGiveSandwich"));
    Read(game);
    riviz.OnInteract();
    CHECK_FALSE(Read(game).empty());
}
