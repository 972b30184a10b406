/*
 * Plays the fights with Id from the first talk to every way they can end, and checks what is
 * remembered afterwards. Ring builds a small scene with him in it, starts the fight without the
 * talk and can load the scene again to show what was saved. Most cases then force a situation by
 * moving the player or dealing damage, let time run and look at the boss. The last case uses the
 * real places instead, because it is about their music.
 */
#include "game/bosses/id/IdBoss.h"

#include "../../world/Play.h"
#include "GameScene.h"
#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/physics/CircleCollider.h"
#include "game/bosses/id/IdBossArea.h"
#include "game/bosses/id/IdBossFloorHand.h"
#include "game/bosses/id/IdBossFloorHandsAttack.h"
#include "game/bosses/id/IdBossThrowAttack.h"
#include "game/bosses/id/IdNpc.h"
#include "game/bosses/id/IdSimpleScene.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/hazards/SimpleProjectile.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

namespace {

/// The player stands before Id, somewhere on the island.
class Ring : public Game {
public:
    // The template's name picks which Id stands there, three units above the origin. Meet comes
    // after the short run, when the scene's objects can be found.
    explicit Ring(const std::string& place = "at-the-crossroads")
        : Game(GameSceneWithDevices("- {use: stage/dialog.template}\n- {object: Companions, PartnerManager: {}}\n- {use: bosses/id/" + place +
                                    ".template, at: [0, 3]}")) {
        RunSeconds(0.3f);
        Meet();
    }
    // Loading a scene replaces its objects, so ComeBack has to look both up again; the old
    // references would stay empty.
    void Meet() {
        id = Object::FindAny<IdNpc>();
        boss = Object::FindAny<IdBoss>();
    }
    // Skips the talk. The one frame lets the fight begin before a test looks at it.
    void Fight() {
        id->StartIdFight();
        RunFrames(1);
    }
    // Loads the same scene once more, as for a player who has left and returned. Saved values and
    // Story remain, so differences come from them.
    void ComeBack() {
        Scenes::Load("Test");
        RunSeconds(0.3f);
        Meet();
    }
    // Closes each bubble as soon as one is queued, one frame at a time at 50 frames a second.
    // Listen(8) thus runs 400 frames, however much is said.
    void Listen(float seconds) {
        for (int i = 0; i < static_cast<int>(seconds * 50); ++i) {
            RunFrames(1);
            if (DialogManager::IsDialogQueued()) DialogManager::CloseCurrentBubble();
        }
    }
    Ref<IdNpc> id;
    Ref<IdBoss> boss;
};
}

TEST_CASE("Whoever catches Id strikes him for a second, and then he is elsewhere") {
    Ring ring;
    REQUIRE(ring.boss);
    // They have just talked.
    ScenePlayer::player->SetPosition(ring.boss->Position() - Vector3(0, 1.2f));
    ring.Fight();
    ring.RunSeconds(0.5f);
    // The player was put 1.2 units from him, so a distance of 4 shows that he has hopped away at
    // the start.
    CHECK(Distance(ring.boss->Position(), ScenePlayer::player->Position()) >= 4);
    const Ref<IdBossAttack> hands = ring.boss->currentAttack;
    REQUIRE(hands.As<IdBossFloorHandsAttack>());
    // From here on the hands can't hurt the player, so the blows below are the only thing that
    // decides the course.
    ScenePlayer::player->hittable = false;

    const Vector3 before = ring.boss->Position();
    // Four blows, 0.2 seconds apart, end 0.8 seconds after the first. He must still be in place
    // then, and gone 0.3 seconds later, at 1.1.
    for (int blow = 0; blow < 4; ++blow) {
        CHECK(ring.boss->TakeDamage(1));
        ring.RunSeconds(0.2f);
    }
    CHECK(ring.boss->Position() == before);
    ring.RunSeconds(0.3f);
    // All four blows counted: 20 - 4 = 16.
    CHECK(ring.boss->health == 16);
    CHECK(Distance(ring.boss->Position(), ScenePlayer::player->Position()) >= 4);
    CHECK(ring.boss->bossArea->Contains(Vector2(ring.boss->Position())));
    // Being caught breaks off the attack: its hands are gone, and he needs a pause before the next
    // one.
    CHECK_FALSE(ring.boss->CanAttack());
    CHECK_FALSE(Object::FindAny<IdBossFloorHand>());

    ring.RunSeconds(2);
    CHECK(ring.boss->CanAttack());
    CHECK(ring.boss->hittable);
    // The broken attack isn't taken up again; he goes on with the second, which is a different
    // one.
    CHECK(ring.boss->attackNumber == 2);
    CHECK(ring.boss->currentAttack != hands);
}

TEST_CASE("Id rests when he is out of breath, unless somebody catches him") {
    Ring ring;
    ScenePlayer::player->hittable = false;
    ring.Fight();
    // Waits for an animation state for at most 2000 frames, or 40 seconds, and tells whether it
    // came. A state that never comes thus fails the test instead of hanging it.
    const auto comes = [&](const char* state) {
        for (int i = 0; i < 50 * 40 && !ring.boss->anim->IsIn(state); ++i) ring.RunFrames(1);
        return ring.boss->anim->IsIn(state);
    };
    REQUIRE(comes("Tired"));
    // He tires after three attacks, and the rest itself doesn't count as one. The fourth starts
    // within a second of his being idle again.
    CHECK(ring.boss->attackNumber == 3);
    REQUIRE(comes("Idle"));
    ring.RunSeconds(1);
    CHECK(ring.boss->attackNumber == 4);

    // Empty stamina brings on the next rest without waiting for more attacks, so that the blow can
    // fall during it.
    ring.boss->stamina = 0;
    REQUIRE(comes("Tired"));
    ring.boss->TakeDamage(1);
    CHECK_FALSE(ring.boss->anim->GetBool("tired"));
    ring.RunSeconds(3);
    CHECK(ring.boss->CanAttack());
}

TEST_CASE("Id's hands run along the row in which the player was, and hurt nobody who has left it") {
    Ring ring;
    // With a single hand there is just one row to watch, and one possible hit.
    ring.boss->object->GetBelow<IdBossFloorHandsAttack>()->handNumber = 1;
    const Ref<Player> hero = ScenePlayer::player;
    const int health = hero->health;
    // The run in which he steps aside comes first. It must cost no health, so the second run still
    // starts from the same value.
    for (const bool stays : {false, true}) {
        CAPTURE(stays);
        hero->SetPosition(Vector2(0, -3));
        // The fight is started twice in the same scene, so the count of attacks is put back by
        // hand.
        ring.boss->attackNumber = 0;
        ring.Fight();
        Ref<IdBossFloorHand> hand;
        for (int i = 0; i < 200 && !hand; ++i) {
            ring.RunFrames(1);
            hand = Object::FindAny<IdBossFloorHand>();
        }
        REQUIRE(hand);
        // Stops the fight once a hand is out, so that no later attack can touch the player or be
        // mistaken for this hand.
        ring.boss->DisableFight();
        // The side from which the hand starts. Once it has crossed the middle, its x has the other
        // sign and the product below is negative: -5 and 4 give -20.
        const float side = hand->Position().x;
        if (!stays) hero->SetPosition(Vector2(0, -2));
        ring.RunSeconds(3.3f);
        REQUIRE(hand);
        CHECK(hand->Position().x * side < 0);
        // The bool counts as a number: nothing is lost when he left the row, and exactly one point
        // when he stayed.
        CHECK(hero->health == health - stays);
        ring.RunSeconds(2);
        CHECK_FALSE(hand);
    }
}

TEST_CASE("Whoever runs away from Id isn't followed by his hands, hears him and finds his crown") {
    Ring ring;
    ring.Fight();
    // Running off matters while a hand is out, so this waits up to 200 frames for one.
    for (int i = 0; i < 200 && !Object::FindAny<IdBossFloorHand>(); ++i) ring.RunFrames(1);
    REQUIRE(Object::FindAny<IdBossFloorHand>());
    ScenePlayer::player->SetPosition(Vector2(40, 0));
    ring.RunSeconds(1.5f);
    // The reference was not looked up again: it is empty because Id himself is gone.
    CHECK_FALSE(ring.id);
    CHECK_FALSE(Object::FindAny<IdBossFloorHand>());
    // He calls after him, so loudly that it can be read there.
    REQUIRE_FALSE(DialogManager::currentAsynchBubbles.empty());
    CHECK(SceneCamera::IsPointInCamera(DialogManager::currentAsynchBubbles.back()->Position()));
    // Walking back to the middle is what shows the crown's place; Id isn't there to be asked.
    ScenePlayer::player->SetPosition(Vector2());
    ring.RunSeconds(1);
    CHECK(Object::Find("BesideHim"));
}

TEST_CASE("A beaten Id takes back all that he threw, says his last words and leaves his crown") {
    Ring ring;
    // The last of three
    Story::idDefeatCount = 2;
    ring.Fight();
    // The opening talk is started and cut off at once, since Fight alone would leave the talk's
    // scene unstarted.
    Object::FindAny<IdSimpleScene>()->StartScene();
    DialogManager::CancelAllDialog();
    // The key is set by hand because the talk that leads to this fight was skipped.
    ring.boss->defeatDialogKey = "firstFightDefeat";
    ring.RunSeconds(3.5f);
    REQUIRE(Object::FindAny<IdBossFloorHand>());
    // He stands only 0.8 units away when the last blow falls. The distance of more than 1.5 below
    // can therefore come only from the two being moved apart.
    ScenePlayer::player->SetPosition(ring.boss->Position() - Vector3(0.8f, 0));
    ring.boss->TakeDamage(100);
    ring.RunSeconds(1);
    CHECK_FALSE(Object::FindAny<IdBossFloorHand>());
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    const Vector3 place = ring.boss->Position();
    // Both can be seen.
    CHECK(Distance(place, ScenePlayer::player->Position()) > 1.5f);
    ring.RunSeconds(2);
    // After that one move he stays where he is, and the crown must later lie on this very spot.
    CHECK(Distance(ring.boss->Position(), place) < 0.1f);
    // The last words have to be closed one by one; only after them does Id vanish and the player
    // get control back.
    ring.Listen(8);
    CHECK_FALSE(ring.boss);
    CHECK(ScenePlayer::PlayerControlEnabled());
    REQUIRE(Object::Find("FallenCrown"));
    CHECK(Distance(Object::Find("FallenCrown")->Position(), place) < 0.1f);
    CHECK(Distance(Object::Find("BesideHim")->Position(), ScenePlayer::player->Position()) > 1.5f);
    CHECK(Story::idDefeatCount == 3);
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::BeatAllIds));
    CHECK(IdNpc::GetIdFightResult("CrossroadsFight") == IdNpc::LAST_FIGHT_PLAYER_WON);

    // After a reload the crown is there under another name than the one that fell, and Id doesn't
    // return.
    ring.ComeBack();
    CHECK_FALSE(ring.id);
    CHECK(Object::Find("Crown"));
}

TEST_CASE("Id stands still while he says that he has won") {
    Ring ring;
    ring.Fight();
    ring.RunSeconds(1);
    // Whom somebody has caught hops away a second later, and what the player has thrown may still be flying.
    bool isHitAfterwards = false;
    // The body runs once for each subcase, from the start. In this one the blow comes before the
    // player's death, so the hop it causes would fall due while Id speaks.
    SUBCASE("just after he was caught") { ring.boss->TakeDamage(1); }
    SUBCASE("also when something hits him then") { isHitAfterwards = true; }
    // The attacker's name is set before the deadly blow, so that the death is put down to Id.
    ScenePlayer::player->SetHitBy(ring.boss->GetEnemyName());
    ScenePlayer::player->TakeDamage(100);
    ring.RunFrames(2);
    if (isHitAfterwards) ring.boss->TakeDamage(1);
    const Vector3 place = ring.boss->Position();
    // 100 frames are two seconds, twice the time after which a caught Id would hop. Checking every
    // frame also finds a hop there and back.
    for (int i = 0; i < 100; ++i) {
        ring.RunFrames(1);
        REQUIRE(ring.boss);
        CHECK(Distance(ring.boss->Position(), place) < 0.1f);
    }
}

TEST_CASE("Id makes room for the player whom he has beaten") {
    Ring ring;
    ring.Fight();
    ring.RunSeconds(1);
    // The player falls 0.8 units beside him, too close for both to be seen, and Id must end up
    // more than 2 away.
    const Vector3 fallen = ring.boss->Position() - Vector3(0.8f, 0);
    ScenePlayer::player->SetPosition(fallen);
    ScenePlayer::player->SetHitBy(ring.boss->GetEnemyName());
    ScenePlayer::player->TakeDamage(100);
    ring.RunSeconds(1);
    CHECK(Distance(ring.boss->Position(), fallen) > 2);
}

TEST_CASE("Id asks again until he hears yes") {
    Ring ring;
    // The keys are asked for directly, without playing the talk. Answers are stored as
    // "<key>.result", where 1 leads to the no and 0 to the yes.
    CHECK(Object::FindAny<IdSimpleScene>()->GetNextDialogKey("crossroadsMeeting", false) == "firstFight");
    const Ref<NpcScene> talk = Object::FindAny<IdSimpleScene>();
    ring.id->SetCharacterInt("firstFight.result", 1);
    CHECK(talk->GetNextDialogKey("firstFight", true) == "firstFightNo");
    CHECK(talk->GetNextDialogKey("firstFightNo", true) == "firstFightNoAfter");
    // Also if the player has been away, or meets him somewhere else.
    CHECK(talk->GetNextDialogKey("crossroadsMeeting", true) == "firstFightNoAfter");
    CHECK(Story::hasSeenId);
    ring.id->SetCharacterInt("firstFightNoAfter.result", 0);
    CHECK(talk->GetNextDialogKey("firstFightNoAfter", true) == "firstFightYes");
    talk->StartScene();
    ring.id->SayDialog("firstFightYes");
    // Listen(0.02f) is a single frame, so the loop stops right when he can no longer be spoken to,
    // before the last word is closed.
    for (int i = 0; i < 100 && ring.id->canInteract; ++i) ring.Listen(0.02f);
    REQUIRE_FALSE(ring.id->canInteract);
    // Who walks off before the last word hasn't lost him.
    DialogManager::CancelAllDialog();
    // A cut-off talk must give him back: he can be spoken to again and no fight has begun. Saying
    // yes once more, and hearing it out, then starts the first attack.
    ring.RunSeconds(1);
    CHECK(ring.id->canInteract);
    CHECK_FALSE(ring.id->idFightStarted);
    ring.id->SayDialog("firstFightYes");
    ring.Listen(2);
    CHECK(ring.id->idFightStarted);
    CHECK(ring.boss->attackNumber == 1);
}

TEST_CASE("All of Id remember how the last fight ended") {
    struct Case {
        const char* how;
        // Lambdas without captures fit this pointer, so each ending works through the Ring it is
        // given and through global state.
        void (*end)(Ring&);
        int result;
        const char* nextTime;
        int nextHealth;
    };
    const Case cases[] = {
        {"won", [](Ring& ring) { ring.boss->TakeDamage(100); }, IdNpc::LAST_FIGHT_PLAYER_WON, "secondFightPlayerWon", 40},
        {"died",
         [](Ring& ring) {
             ScenePlayer::player->SetHitBy(ring.boss->GetEnemyName());
             ScenePlayer::player->TakeDamage(100);
         },
         IdNpc::LAST_FIGHT_PLAYER_DIED, "secondFightPlayerLost", 20},
        {"ran",
         [](Ring& ring) {
             ScenePlayer::player->SetPosition(Vector2(40, 0));
             ring.RunSeconds(2);
         },
         IdNpc::LAST_FIGHT_PLAYER_RAN, "secondFightPlayerRan", 20},
        {"quit", [](Ring&) { GameController::Leave(GameController::WayOut::Quit); }, IdNpc::LAST_FIGHT_PLAYER_QUIT, "secondFightPlayerQuit", 20},
    };
    for (const Case& each : cases) {
        CAPTURE(each.how);
        Ring ring;
        ring.Fight();
        ring.RunSeconds(0.5f);
        each.end(ring);
        ring.RunFrames(2);
        // After a win, a plain return finds the crown and no Id. This value is put back to 0
        // before the reload, and he is then required to be there for the next fight.
        SaveManager::SetInt("IdFight.IdAtTheCrossroads.FightRun", 0);
        ring.ComeBack();
        REQUIRE(ring.id);
        CHECK(IdNpc::GetIdFightResult("CrossroadsFight") == each.result);
        // The comparison gives 1 for the case in which the player died and 0 for the rest, so no
        // other ending may count as a death.
        CHECK(ring.id->GetPlayerDeathCount() == (each.result == IdNpc::LAST_FIGHT_PLAYER_DIED));
        CHECK(Object::FindAny<IdSimpleScene>()->GetChronoDialog() == each.nextTime);
        ring.Fight();
        // Winning doubles his health for the next fight, from 20 to 40; after the other endings it
        // stays at 20.
        CHECK(ring.boss->health == each.nextHealth);
    }
}

TEST_CASE("Each of Id's fights has its own music, and his places sound as before when the player is done with him") {
    struct Case { const char* place; const char* fightMusic; };
    // The first entry names its type so that the list's element type can be deduced; the others
    // are converted to it.
    for (const auto& [place, fightMusic] : {Case{"Crossroads", "music/id1_fight"}, {"Lighthouse", "music/id2_fight"}, {"Beach", "music/id3_fight"},
                                            {"SurrealShatteredArea", "music/id3_fight"}}) {
        CAPTURE(place);
        Game game(" []");
        // The camera jumps along with the player, and 1.5 seconds pass, so that the place can
        // react before the music is read.
        const auto put = [&game](const Vector3& where) {
            ScenePlayer::player->SetPosition(where);
            SceneCamera::InstantJumpCameraToPlayer();
            game.RunSeconds(1.5f);
        };
        const auto enter = [&] {
            Scenes::Load(place);
            game.RunSeconds(1);
            put(Object::FindAny<IdBossArea>()->Position() + Vector3(0, -2));
        };
        const auto music = [] { return AudioManager::me->currentMusic; };
        enter();
        // Whatever plays on arrival is the measure; the test doesn't name it, since it differs by
        // place.
        const Ref<AudioClip> before = music();
        const Vector3 ring = Object::FindAny<IdBossArea>()->Position();
        Object::FindAny<IdSimpleScene>()->StartScene();
        game.RunSeconds(1);
        CHECK_FALSE(music());
        // Nine units below the middle he has left Id's ground. The talk had silenced the music,
        // and walking off must bring it back without a fight.
        put(ring + Vector3(0, -9));
        CHECK(music() == before);

        put(ring + Vector3(0, -2));
        Object::FindAny<IdNpc>()->StartIdFight();
        game.RunSeconds(1);
        CHECK(music() == AudioClip::Load(fightMusic));
        // Enough to beat him in one blow. The old music has to return within a second, while his
        // last words may still be running.
        Object::FindAny<IdBoss>()->TakeDamage(100);
        game.RunSeconds(1);
        CHECK(music() == before);
    }
}
