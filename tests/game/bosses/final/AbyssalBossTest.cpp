/*
 * Plays the last fight from Id's first words to the scenes that follow it, and checks what the
 * player would see, hear and lose on the way. Each test has a LastFight of its own and mostly puts
 * hero or boss in place, then lets frames run. ReadOn passes time and reads dialog along the way,
 * while RunSeconds leaves words standing. Tests of a single attack call DisableFight before they
 * start it by hand. Those about dying set deathCount to choose which return comes next, and wait
 * for it to rise.
 */
#include <chrono>
#include <thread>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Clock.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/SolidRenderer.h"
#include "engine/input/Input.h"
#include "game/bosses/final/AbyssalBoss.h"
#include "game/bosses/final/AbyssalBossDeathScene.h"
#include "game/bosses/final/AbyssalBossHand.h"
#include "game/bosses/final/AbyssalLongRangeHand.h"
#include "game/bosses/final/DistantSwordFall.h"
#include "game/bosses/final/Duellist.h"
#include "game/bosses/final/LastFight.h"
#include "game/bosses/final/SealedWorldLightning.h"
#include "game/characters/npc/NPC.h"
#include "game/companions/alice/BunSister.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/PerspectiveTextBubble.h"
#include "game/dialog/TextBubble.h"
#include "game/dialog/UiText.h"
#include "game/enemies/hazards/EnemyAttackArea.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/PlayerAreaCheck.h"

namespace {
// Deaths and ending depend on these values: with them the hero comes back and the story leads to
// PostAbyssalBossScene, without them he stays lying and it leads to PostAbyssalBossNoFriendsEnd.
// Set them before the fight begins.
void MakeFriends() {
    Story::befriendedRiviz = true;
    Story::playerNightmare = 4;
}
}

TEST_CASE("Id talks, the world tips over, and what comes out of the ground can be fought") {
    LastFight game;
    ScenePlayer::player->SetPosition(Vector2(0, -3));
    game.ReadOn(14);
    CHECK_FALSE(SceneCamera::mainCamera->isOrthographic);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    CHECK_FALSE(Object::Find("NormalWorld"));
    // Up to 50 steps of 0.4 seconds, twenty in all, and the loop ends as soon as the player may
    // move.
    for (int i = 0; i < 50 && !ScenePlayer::PlayerControlEnabled(); ++i) game.ReadOn(0.4f);
    REQUIRE(Object::FindAny<AbyssalBoss>());
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(ScenePlayer::player->health == 5);
    CHECK(game.Boss()->introFinished);
    game.RunSeconds(1);
    CHECK(game.Boss()->anim->IsIn("ChargeAttack"));
}

TEST_CASE("Id introduces himself until he has been heard out, also to who comes back on another day") {
    LastFight game;
    struct Visit {
        std::string opening;
        bool listens;
    };
    // The first visit breaks off early, so the second must hear the same opening. The second
    // listens to the end, and only then may the third get the other one.
    for (const Visit& each : {Visit{"sealedWorld1neverMet", false}, Visit{"sealedWorld1neverMet", true}, Visit{"sealedWorld1", false}}) {
        const Ref<NPC> id = Object::Find("Id")->Get<NPC>();
        // Wiped before he comes near, so that the check below proves the line was said on this
        // visit and not on an earlier one.
        id->SetCharacterInt("said." + each.opening, 0);
        ScenePlayer::player->SetPosition(Vector2(0, -3));
        game.RunSeconds(1);
        CHECK(id->HasSaidDialogLine(each.opening));
        for (int i = 0; each.listens && i < 60 && SceneCamera::mainCamera->isOrthographic; ++i) game.ReadOn(0.4f);
        // Stopping and starting stands for the other day: what Id knows of the hero has to outlast
        // it.
        game.Stop();
        game.Start();
        Scenes::Load("FinalBossArea");
        game.RunFrames(3);
    }
}

TEST_CASE("Neither does the world tip over nor the fight begin before Id's words have been read") {
    LastFight game;
    ScenePlayer::player->SetPosition(Vector2(0, -3));
    // Reads on until the bubble's text ends with the given words, then reads nothing for twelve
    // seconds. The same words must still stand there, or the scene has gone on by itself.
    const auto readTo = [&](const char* end) {
        const auto isSaid = [end] {
            // Between two lines there may be no bubble at all, which counts as not said yet.
            const Ref<TextBubble> words = DialogManager::currentTextBubble.As<TextBubble>();
            return words && words->GetText().ends_with(end);
        };
        for (int i = 0; i < 60 && !isSaid(); ++i) game.ReadOn(0.4f);
        REQUIRE(isSaid());
        game.RunSeconds(12);
        CHECK(isSaid());
    };
    readTo("Shall we play?");
    CHECK(SceneCamera::mainCamera->isOrthographic);
    readTo("everybody who didn't come.");
    CHECK_FALSE(SceneCamera::mainCamera->isOrthographic);
    CHECK_FALSE(game.Boss()->object->IsActiveInScene());
    game.ReadOn(5);
    CHECK(game.Boss()->object->IsActiveInScene());
}

TEST_CASE("Who has come up from behind and still presses on doesn't make Id talk while he flies past") {
    LastFight game;
    ScenePlayer::player->SetPosition(Vector2(0, 5));
    // He starts above Id and walks down for half a second, so he meets him from the other side
    // than in the tests before.
    Input::InjectKey("keyboard/s", true);
    game.RunSeconds(0.5f);
    Input::InjectKey("keyboard/s", false);
    for (int i = 0; i < 60 && SceneCamera::mainCamera->isOrthographic; ++i) game.ReadOn(0.4f);
    REQUIRE_FALSE(SceneCamera::mainCamera->isOrthographic);
    game.ReadOn(2);
    CHECK_FALSE(DialogManager::IsDialogQueued());
    // He has turned round to watch Id grow.
    CHECK(ScenePlayer::playerControl->anim->GetFloat("y") > 0.9f);
}

TEST_CASE("The player stays on his feet as the world tips over") {
    LastFight game;
    ScenePlayer::player->SetPosition(Vector2(0, -3));
    for (int i = 0; i < 60 && SceneCamera::mainCamera->isOrthographic; ++i) game.ReadOn(0.4f);
    REQUIRE_FALSE(SceneCamera::mainCamera->isOrthographic);
    const Ref<Object> sprite = ScenePlayer::player->object->Child("Sprite");
    for (int i = 0; i < 50; ++i) {
        // One step along the sprite's own up gives its head. It must be drawn above the feet in
        // every one of the 50 frames, one second of the tilt, and not just once the camera has
        // come to rest.
        const Vector3 feet = sprite->Position(), head = feet + sprite->World().up;
        CHECK(SceneCamera::mainCamera->WorldToScreen(head).y > SceneCamera::mainCamera->WorldToScreen(feet).y);
        game.RunFrames(1);
    }
}

TEST_CASE("Who sees what comes, leaves it and strikes in between wins the last fight, and has to work for it") {
    bool hasWon = false;
    // The hero may fail, so one victory in three tries is enough. The checks inside hold for lost
    // tries as well: none may be over within 50 seconds or without a hit.
    for (int i = 0; i < 3 && !hasWon; ++i) {
        LastFight game;
        // A death mustn't end the try. With friends he is brought back, and the loop can go on
        // playing him.
        MakeFriends();
        game.BeginFight();
        const Ref<AbyssalBoss> boss = game.Boss();
        Duellist hero(game);
        float seconds = 0;
        // Play runs one frame, hence the step of 0.02. `killOnce` turns false when the boss is
        // beaten; otherwise the try ends after 400 seconds.
        for (; seconds < 400 && boss->killOnce; seconds += 0.02f) hero.Play();
        hasWon = !boss->killOnce;
        CHECK(seconds > 50);
        CHECK(hero.hitsTaken > 0);
    }
    CHECK(hasWon);
}

TEST_CASE("The boss does what fits where the player is, and hardly ever twice the same") {
    LastFight game;
    game.BeginFight();
    const Ref<AbyssalBoss> boss = game.Boss();
    boss->DisableFight();
    boss->Notice();
    using Attack = AbyssalBoss::Attack;
    // An attack is the boss together with one of its methods, so choices can be compared without
    // carrying any of them out.
    const Attack charge{&*boss, &AbyssalBoss::ChargeAttack}, spike{&*boss, &AbyssalBoss::SpikeAttack}, smash{&*boss, &AbyssalBoss::SmashAttack},
        smashFace{&*boss, &AbyssalBoss::FaceSmashAttack}, reachFar{&*boss, &AbyssalBoss::LongRangeHandAttack};
    CHECK(boss->DetermineNextAttack() == charge);
    // The charge was chosen because it was the first attack. With the flag cleared, the choices
    // below follow from place and history.
    boss->firstAttack = false;

    const auto stand = [&](Vector2 place) {
        ScenePlayer::player->SetPosition(place);
        // The areas need frames to notice that the player has been moved.
        game.RunFrames(2);
    };
    stand(boss->leftSideSpikeArea->Position());
    boss->lastAttack = charge;
    CHECK(boss->DetermineNextAttack() == spike);
    boss->lastAttack = spike;
    // In the same place, spike is ruled out as the last attack and the face smash by its count of
    // three, so something else has to come.
    boss->concurrentFaceSmashes = 3;
    const Attack jump = boss->DetermineNextAttack();
    CHECK(jump != spike);
    CHECK(jump != smashFace);

    boss->triggeredHandAttack = Object::Find("FrontLeftHand")->Get<AbyssalBossHand>();
    stand(boss->triggeredHandAttack->Position() + Vector3(-2, -2));
    CHECK(boss->DetermineNextAttack() == smash);
    boss->triggeredHandAttack = nullptr;

    // At 32 below the boss he is far off. The far hand was used last, which leaves the charge.
    stand(boss->Position() - Vector3(0, 32));
    boss->lastAttack = reachFar;
    CHECK(boss->DetermineNextAttack() == charge);
}

TEST_CASE("The boss charges up to the hero from wherever it has leapt to, and doesn't beat the ground out of his reach") {
    LastFight game;
    game.BeginFight();
    game.RunSeconds(8);
    const Ref<AbyssalBoss> boss = game.Boss();
    boss->DisableFight();
    ScenePlayer::player->SetPosition(Vector2(0, -38));
    boss->SetPosition(boss->GetJumpAwayPosition());
    // Makes sure that this is the long way. From a nearer point the charge could pass without
    // showing anything.
    REQUIRE(Distance(boss->Position(), ScenePlayer::player->Position()) > 80);
    boss->ChargeAttack();
    game.RunSeconds(8);
    CHECK(Distance(boss->Position(), ScenePlayer::player->Position()) < 5);
}

TEST_CASE("The boss ends its charge when it has run against a hero who stands with his back to the rim") {
    LastFight game;
    game.BeginFight();
    game.RunSeconds(8);
    const Ref<AbyssalBoss> boss = game.Boss();
    boss->DisableFight();
    // The rim is right behind him and the boss 27.6 away, so the charge can't push him on or run
    // past.
    ScenePlayer::player->SetPosition(Vector2(0, -39.6f));
    boss->SetPosition({0, -12, 0});
    boss->ChargeAttack();
    // The warm-up is read from the boss, so changing it doesn't upset the test; 2.5 seconds remain
    // for the run itself. Lost health shows that the charge did reach him.
    game.RunSeconds(boss->chargeWarmupTime + 2.5f);
    CHECK_FALSE(boss->isCharging);
    CHECK(ScenePlayer::player->health < ScenePlayer::player->maxHealth);
}

TEST_CASE("Where the boss has leapt to, the hero can run round it as anywhere else") {
    LastFight game;
    game.BeginFight();
    game.RunSeconds(8);
    const Ref<AbyssalBoss> boss = game.Boss();
    boss->DisableFight();
    for (const Ref<Object>& place : boss->jumpAwayPoints) {
        CAPTURE(place->GetName());
        // Points from the middle of the places outwards. The hero starts five on the inner side,
        // which is -5 along it.
        const Vector2 out = Vector2(place->Position() - place->Parent()->Position()).Normalized();
        boss->SetPosition(place->Position());
        ScenePlayer::player->SetPosition(place->Position() - Vector3(out * 5));
        game.RunSeconds(0.5f);
        Input::InjectKey("keyboard/d", true);
        // Measures how far out he gets as seen from the boss. More than 4 means that he has come
        // round from -5 to its far side, which he can't do if the ground ends too close behind it.
        float farthest = -5;
        for (int i = 0; i < 300; ++i) {
            game.RunFrames(1);
            farthest = std::max(farthest, Dot(Vector2(ScenePlayer::player->Position() - boss->Position()), out));
        }
        Input::InjectKey("keyboard/d", false);
        CHECK(farthest > 4);
    }
}

TEST_CASE("Far hands fall where the player is going, hurt like all else, and leave with the boss") {
    for (const bool isDark : {false, true}) {
        LastFight game;
        game.BeginFight();
        const Ref<AbyssalBoss> boss = game.Boss();
        game.RunFrames(5);
        if (isDark) boss->EnterDarkMode();
        boss->LongRangeHandAttack();
        game.RunSeconds(0.6f);
        const Ref<AbyssalLongRangeHand> hand = Object::FindAny<AbyssalLongRangeHand>();
        REQUIRE(hand);
        // He stands still, so where he is going is where he is, and the hand must aim within half
        // a step of that.
        CHECK(Distance(Vector2(hand->GetTargetPosition()), Vector2(ScenePlayer::player->Position())) < 0.5f);
        game.RunSeconds(1.2f);
        // Of five hearts, four are left after a plain hand and two after a dark one.
        CHECK(ScenePlayer::player->health == 5 - (isDark ? 3 : 1));
        // Standing still, he meets no second one.
        CHECK(boss->hands.size() == 1);
        // The hand isn't touched here, only the boss is switched off. Both references must then
        // come up empty, or an arm and its shadow would stay behind.
        boss->object->SetActive(false);
        game.RunFrames(2);
        CHECK_FALSE(hand);
        CHECK_FALSE(Object::Find("FarHandShadow"));
    }
}

TEST_CASE("A far hand that he has run past is drawn back, or its arm would hide him") {
    LastFight game;
    game.BeginFight();
    game.RunFrames(5);
    game.Boss()->LongRangeHandAttack();
    game.RunSeconds(1.8f);
    const Ref<AbyssalLongRangeHand> hand = Object::FindAny<AbyssalLongRangeHand>();
    REQUIRE(hand);
    CHECK_FALSE(hand->isRetracting);
    // Up to here the hand rests and isn't drawn back. Moving him three up, past it, is the only
    // change before it has to go.
    ScenePlayer::player->SetPosition(ScenePlayer::player->Position() + Vector3(0, 3));
    game.RunSeconds(2);
    CHECK_FALSE(hand);
}

TEST_CASE("Whoever has beaten every Id finds it harder") {
    LastFight game;
    game.BeginFight();
    const Ref<AbyssalBoss> boss = game.Boss();
    // Entered twice, and the figures must come out all the same: a charge costs 3, as much as a
    // far hand does after a single call.
    for (int i = 0; i < 2; ++i) boss->EnterDarkMode();
    CHECK(boss->numberOfLongRangeHands == 12);
    CHECK(boss->fistSmashTime == doctest::Approx(0.48));
    CHECK(boss->chargeAttackArea->damage == 3);
    CHECK(boss->flashingMeshes[0]->materials[0] == boss->darkModeMaterial);
    // A hit shows, and then it is dark again.
    boss->TakeDamage(1);
    CHECK(boss->flashingMeshes[0]->materials[0] == boss->flashMaterial);
    game.RunSeconds(0.5f);
    CHECK(boss->flashingMeshes[0]->materials[0] == boss->darkModeMaterial);
}

TEST_CASE("Whoever has beaten every Id fights to other music, also after a death") {
    LastFight game;
    MakeFriends();
    // Set before he comes near Id, because the boss must already be dark when the fight begins.
    Story::idDefeatCount = 3;
    ScenePlayer::player->SetPosition(Vector2(0, -3));
    game.ReadOn(14);
    for (int i = 0; i < 50 && !ScenePlayer::PlayerControlEnabled(); ++i) game.ReadOn(0.4f);
    REQUIRE(game.Boss()->isDarkMode);
    const Ref<AudioClip> darkMusic = AudioClip::Load("music/last_dark_fight");
    CHECK(AudioManager::me->currentMusic == darkMusic);

    const Ref<AbyssalBossDeathScene> scene = Object::FindAny<AbyssalBossDeathScene>();
    scene->deathCount = 3;
    // With the music stopped, the last check is about what the return from death starts, not about
    // what was still playing.
    AudioManager::StopMusic();
    ScenePlayer::player->TakeDamage(99);
    for (int i = 0; i < 60 && scene->deathCount == 3; ++i) game.ReadOn(0.8f);
    CHECK(AudioManager::me->currentMusic == darkMusic);
}

TEST_CASE("Who has none is seen lying there when he has fallen") {
    LastFight game;
    game.BeginFight();
    // The camera has come down by the time that the boss can strike.
    game.RunSeconds(3);
    // He has no friends here, so this blow is final and FallenHero lies in his place.
    ScenePlayer::player->TakeDamage(99);
    game.RunSeconds(0.5f);
    // Up is -z here, and the camera looks down at him a little.
    CHECK(Object::Find("FallenHero")->Child("Sprite")->World().up.z < -0.8f);
}

TEST_CASE("A charge that fells the hero ends before him, and not in the camera") {
    LastFight game;
    game.BeginFight();
    game.RunSeconds(3);
    // With one heart left, the first hit fells him. The loop waits up to ten seconds for the
    // player to be gone.
    ScenePlayer::player->health = 1;
    for (int i = 0; i < 500 && ScenePlayer::player; ++i) game.RunFrames(1);
    REQUIRE_FALSE(ScenePlayer::player);
    // Time for the charge to run out. The boss must still be above the body then, not past it.
    game.RunSeconds(0.8f);
    CHECK(game.Boss()->Position().y > Object::Find("FallenHero")->Position().y);
}

TEST_CASE("Who has friends comes back from every death: alone, alone, with Alice, and then cheered") {
    LastFight game;
    MakeFriends();
    game.BeginFight();
    game.RunSeconds(8);
    const Ref<AbyssalBoss> boss = game.Boss();
    const Ref<AbyssalBossDeathScene> scene = Object::FindAny<AbyssalBossDeathScene>();
    boss->health = 50;
    const Ref<Player> hero = ScenePlayer::player;
    struct Death {
        int heroAfter, bossAfter;
    };
    // The hearts he returns with, and the boss's health. The first two returns give him one heart,
    // the later ones all five; the boss goes from 50 to 60 every time.
    for (const Death& death : {Death{1, 60}, {1, 60}, {5, 60}, {5, 60}}) {
        CAPTURE(scene->deathCount);
        boss->health = 50;
        boss->SetPosition(hero->Position() + Vector3(-6, 0));
        // Clears what an earlier hit has left on him, so that the next blow counts.
        hero->ResetBlinkAndFlash();
        hero->TakeDamage(99);
        game.RunSeconds(1);
        CHECK(scene->deathWorld->IsActive());
        CHECK_FALSE(boss->object->IsActiveInScene());
        // Whoever comes stands beside him, and both are seen.
        CHECK(SceneCamera::mainCamera->WorldToViewport(hero->Position()).y > 0.1f);
        for (const Ref<Object>& fades : {scene->mimicPlayerFades, scene->vagueBunFades}) {
            // Only the group that is showing is looked at; the other yields an empty list.
            for (const Ref<Object>& each : fades->IsActive() ? fades->Children() : std::vector<Ref<Object>>()) {
                const Vector2 place = Vector2(SceneCamera::mainCamera->WorldToViewport(each->Position()));
                CHECK(place.x > 0);
                CHECK(place.x < 1);
                CHECK(place.y > SceneCamera::mainCamera->WorldToViewport(hero->Position()).y);
            }
        }
        const int before = scene->deathCount;
        // The count rises when he returns. The wait is 120 steps of 0.4 seconds, 48 in all, and
        // mustn't go on longer, since the boss fights again.
        for (int i = 0; i < 120 && scene->deathCount == before; ++i) game.ReadOn(0.4f);
        // Nothing falls on him before he has seen where he is.
        game.RunSeconds(1.1f);
        CHECK(scene->normalWorld->IsActive());
        // Death slows time, so the return has to set it back or the fight would go on in slow
        // motion.
        CHECK(Clock::TimeScale() == 1);
        CHECK(hero->health == death.heroAfter);
        CHECK(boss->health == death.bossAfter);
        CHECK(ScenePlayer::PlayerControlEnabled());
        CHECK_FALSE(SaveManager::PlayerIsDead());
        // He lies at its feet. What it does to those who are far away isn't to be seen coming from there.
        CHECK_FALSE(boss->lastAttack == AbyssalBoss::Attack{&*boss, &AbyssalBoss::ChargeAttack});
        CHECK_FALSE(boss->lastAttack == AbyssalBoss::Attack{&*boss, &AbyssalBoss::LongRangeHandAttack});
    }
    CHECK(Story::aliceAbyssScene);
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::TalkToAlice));
    // Whoever leaves after a bite begins the fight anew, with all his hearts.
    hero->SetHealthQuiet(2);
    // The loss of hearts is saved at once. Loading the title must fill them up again, or he would
    // begin anew with two.
    CHECK(SaveManager::GetCurrentHealth() == 2);
    Scenes::Load("TitleScreen");
    game.RunFrames(2);
    CHECK(SaveManager::GetCurrentHealth() == SaveManager::GetMaxHealth());
}

TEST_CASE("Alice holds the hero before she kicks him back up, and is seen beside him wherever the boss was") {
    LastFight game;
    MakeFriends();
    game.BeginFight();
    game.RunSeconds(8);
    const Ref<AbyssalBossDeathScene> scene = Object::FindAny<AbyssalBossDeathScene>();
    const Ref<Player> hero = ScenePlayer::player;
    // Beyond the boss instead of before it, where the camera might lose sight of those who come.
    hero->SetPosition(game.Boss()->Position() + Vector3(0, 12));
    game.RunSeconds(1);
    // Two deaths are taken as done, so this is the third, the one with Alice.
    scene->deathCount = 2;
    hero->ResetBlinkAndFlash();
    hero->TakeDamage(99);
    game.RunFrames(3);
    CHECK(ScenePlayer::playerControl->anim->IsIn("AliceAbyss1"));
    game.RunSeconds(1);
    const auto onScreen = [](const Ref<Object>& object) { return SceneCamera::mainCamera->WorldToViewport(object->Position()); };
    CHECK(onScreen(scene->bunSister->object).x < onScreen(hero->object).x);

    // The poses in the order in which they must come. Only the first of the list is looked for and
    // then struck off, so the list runs empty only if none is missing or out of turn.
    std::vector<std::string> together{"HugAlice1", "HugAlice2", "HugAlice3", "AbyssAlice3", "AbyssAliceEnd"};
    for (int i = 0; i < 400 && !scene->normalWorld->IsActive(); ++i) {
        // Short steps, because a pose that came and went between two looks would be missed.
        game.ReadOn(0.2f);
        if (!together.empty() && ScenePlayer::playerControl->anim->IsIn(together[0])) together.erase(together.begin());
    }
    CHECK(together.empty());
    game.RunSeconds(1);
    CHECK(ScenePlayer::playerControl->anim->IsIn("Idle"));

    // She sings to him when he falls again, and not over the fight.
    hero->ResetBlinkAndFlash();
    hero->TakeDamage(99);
    game.RunSeconds(1);
    CHECK(scene->deathSceneAudioSource->IsPlaying());
    game.RunSeconds(5);
    // If he weren't back yet, silence would prove nothing about the fight.
    REQUIRE(scene->normalWorld->IsActive());
    CHECK_FALSE(scene->deathSceneAudioSource->IsPlaying());
}

TEST_CASE("Who runs on where he has fallen passes the place where the boss was, and comes no further than the fight's edge") {
    LastFight game;
    MakeFriends();
    game.BeginFight();
    game.RunSeconds(8);
    // With three deaths behind him he can run at once, without the long scene with Alice.
    Object::FindAny<AbyssalBossDeathScene>()->deathCount = 3;
    game.Boss()->SetPosition(Vector2(0, 49));
    const Ref<Player> hero = ScenePlayer::player;
    hero->SetPosition(Vector2(0, 45.5f));
    hero->ResetBlinkAndFlash();
    hero->TakeDamage(99);
    Input::InjectKey("keyboard/w", true);
    game.RunSeconds(4);
    // He starts at 45.5 and the boss was at 49, so 58 lies well past it. The edge must stop him
    // before 60.5.
    CHECK(hero->Position().y > 58);
    CHECK(hero->Position().y < 60.5f);
}

TEST_CASE("Who runs on past Alice leaves her words behind, too") {
    LastFight game;
    MakeFriends();
    game.BeginFight();
    game.RunSeconds(8);
    const Ref<AbyssalBossDeathScene> scene = Object::FindAny<AbyssalBossDeathScene>();
    scene->deathCount = 3;
    ScenePlayer::player->ResetBlinkAndFlash();
    ScenePlayer::player->TakeDamage(99);
    Input::InjectKey("keyboard/w", true);
    // A negative depth means that she is behind the camera.
    const auto isBehind = [&] { return SceneCamera::mainCamera->WorldToViewport(scene->bunSister->object->Position()).z < 0; };
    for (int i = 0; i < 200 && !isBehind(); ++i) game.RunFrames(1);
    REQUIRE(isBehind());
    // The bubble gets a few frames to follow her. Below 0 it has left its own camera's picture at
    // the lower edge, instead of staying in view without her.
    game.RunFrames(10);
    const Ref<PerspectiveTextBubble> words = scene->bunSister->currentAsynchBubble.As<PerspectiveTextBubble>();
    REQUIRE(words);
    CHECK(words->dialogCamera->WorldToViewport(words->object->Position()).y < 0);
}

TEST_CASE("Who quits while death slows time down doesn't wait longer for the title, and takes neither that world's words nor its light along") {
    LastFight game;
    MakeFriends();
    game.BeginFight();
    game.RunSeconds(8);
    ScenePlayer::player->TakeDamage(99);
    game.RunSeconds(2);
    // Quitting must fall into the slowed time, or the test would pass without trying it.
    REQUIRE(Clock::TimeScale() < 1);
    GameController::QuitToTitle();
    game.RunSeconds(1);
    CHECK(Object::Find("VagueWords")->Child("Words")->Get<UiText>()->text.empty());
    game.RunSeconds(2);
    // The title may still be read, which takes no time of the game's.
    for (int i = 0; i < 20000 && Scenes::ActiveName() != "TitleScreen"; ++i) {
        // Loading needs real time but mustn't use up the game's: 20000 steps of 0.00001 add only
        // 0.2 seconds to its clock, while the sleeps give the loader at least twenty.
        game.RunFrames(1, 0.00001f);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    CHECK(Scenes::ActiveName() == "TitleScreen");
    CHECK(Clock::TimeScale() == 1);
    CHECK(ScreenEffects::currentBloomTargetFactor == 0);
}

TEST_CASE("Alice cheers beside the hero, face and all, also on an upright screen") {
    for (const Screen::Orientation orientation : {Screen::Orientation::LandscapeLeft, Screen::Orientation::Portrait}) {
        CAPTURE(static_cast<int>(orientation));
        LastFight game;
        MakeFriends();
        Screen::SetOrientation(orientation);
        // Proves that the screen has really turned, since all places below are measured against
        // its shape.
        REQUIRE((Screen::Width() < Screen::Height()) == (orientation == Screen::Orientation::Portrait));
        game.BeginFight();
        game.RunSeconds(8);
        const Ref<AbyssalBossDeathScene> scene = Object::FindAny<AbyssalBossDeathScene>();
        const Ref<Player> hero = ScenePlayer::player;
        // Nothing is counted up here: the deaths themselves raise deathCount, from 3 until it
        // reaches 9.
        for (scene->deathCount = 3; scene->deathCount < 9;) {
            const int before = scene->deathCount;
            // Goes through the three cheers by the count: 3 gives AbyssCheer1, 4 gives 2, 5 gives
            // 3, and 6 begins again.
            const std::string cheer = "AbyssCheer" + std::to_string(before % 3 + 1);
            scene->bunSister->startAnimStateName = cheer;
            hero->ResetBlinkAndFlash();
            // He is running to the right when he falls, so Alice has to find her place beside
            // someone in motion.
            Input::InjectKey("keyboard/d", true);
            game.RunSeconds(0.2f);
            hero->TakeDamage(99);
            Input::InjectKey("keyboard/d", false);
            game.RunSeconds(1);
            CHECK(scene->bunSister->GetNpcAnimator()->IsIn(cheer));
            const Ref<Object> looks = scene->bunSister->object->Child("Sprite");
            const Vector3 place = SceneCamera::mainCamera->WorldToViewport(looks->Position());
            CHECK(place.x > 0);
            CHECK(place.x < 1);
            // Less depth is nearer to the camera. Behind the sprite, the face would be hidden by
            // it.
            CHECK(SceneCamera::mainCamera->WorldToViewport(looks->Child("Face")->Position()).z < place.z);
            for (int i = 0; i < 100 && scene->deathCount == before; ++i) game.RunSeconds(0.1f);
            // Has to stop the test, because the loop would never end if the count stayed as it is.
            REQUIRE(scene->deathCount > before);
        }
    }
}

TEST_CASE("From the fatal blow on nobody is hurt any more, and the story goes on") {
    for (const bool isAlone : {true, false}) {
        CAPTURE(isAlone);
        const std::string next = isAlone ? "PostAbyssalBossNoFriendsEnd" : "PostAbyssalBossScene";
        LastFight game;
        // The game needs a scene of that name to go to; one with a single object will do.
        game.Write("scenes/" + next + ".scene", "objects: [{object: After}]");
        if (!isAlone) MakeFriends();
        game.BeginFight();
        game.RunSeconds(8);
        const Ref<AbyssalBoss> boss = game.Boss();
        boss->TakeDamage(999);
        CHECK_FALSE(boss->TakeDamage(1));
        // The boss is beaten but the ending still runs. A blow of 99 must be refused, or the
        // victor could die in it.
        CHECK_FALSE(ScenePlayer::player->TakeDamage(99));
        // Whoever quits before its last word has won all the same.
        CHECK(SaveManager::GetCurrentSceneName() == next);
        CHECK(SaveManager::GetString("SpawnPointName") == (isAlone ? "" : "PostAbyssBossSpawn"));
        if (!isAlone) {
            // Waits up to ten seconds for the first sword, then looks at once, while they are
            // still high. Smaller z is higher here.
            for (int i = 0; i < 100 && !Object::FindAny<DistantSwordFall>(); ++i) game.RunSeconds(0.1f);
            // They come from the sky.
            for (const Ref<DistantSwordFall>& sword : Object::FindAll<DistantSwordFall>()) CHECK(sword->Position().z < sword->HIT_GROUND_POS - 50);
            // Nor do its words hide the one that falls on the boss.
            for (int i = 0; i < 300 && !boss->anim->IsIn("DeathSword"); ++i) game.RunSeconds(0.1f);
            game.RunSeconds(0.5f);
            CHECK_FALSE(boss->npc->currentAsynchBubble);
        }
        // Nothing is read here, so the ending must reach the next scene by itself, and it is given
        // longer when he is alone.
        game.RunSeconds(isAlone ? 70 : 45);
        CHECK(Scenes::ActiveName() == next);
    }
}

TEST_CASE("Who has nobody walks on towards what he has beaten, also where the fight couldn't go") {
    LastFight game;
    game.BeginFight();
    game.RunSeconds(8);
    const Ref<AbyssalBoss> boss = game.Boss();
    const Ref<Player> hero = ScenePlayer::player;
    // Both stand close to the fight's edge, which holds him back at about 60 as long as the fight
    // lasts. Afterwards he has to get past it.
    hero->SetPosition(Vector2(0, 49));
    boss->SetPosition(Vector2(0, 53));
    boss->TakeDamage(999);
    game.RunSeconds(40);
    CHECK(hero->Position().y > 60);
    CHECK(boss->Position().y > 80);
}

TEST_CASE("Lightning leaves the sky as it was, whenever it ends") {
    LastFight game;
    game.BeginFight();
    const Ref<SealedWorldLightning> storm = SealedWorldLightning::me;
    // The boss has brought some along.
    game.RunSeconds(1.2f);
    SealedWorldLightning::LightningFlash({{1, 5, 0}});
    // By now the flash should have all but faded by itself, so 0.95 leaves a little room.
    game.RunSeconds(2);
    CHECK(storm->skybox->numbers["_Exposure"] > 0.95f);
    // Switched off at whatever point it has reached, the storm must put back the exact exposure,
    // since no later frame of its own could finish the fading.
    storm->object->SetActive(false);
    CHECK(storm->skybox->numbers["_Exposure"] == storm->skyboxDefaultExposure);
}
