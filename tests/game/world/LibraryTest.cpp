/*
 * Plays through the library: its ladder, stairs, books and chest, the librarian in the hall and
 * the fight below, and the friends who are lost there or wait. Much of what is checked depends on
 * the story, so cases set story and saved values first and then load the library, which takes them
 * in as it starts. Upstairs is layer 1 and downstairs layer 0, and a case that sets the hero down
 * on another floor changes his layer as well. Talks are carried on with Listen, and Comes repeats
 * a condition until it holds or its time is up.
 */
#include "Play.h"
#include "game/bosses/library/LibraryBoss.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/party/ShatteredPartnerDeathController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/enemies/creatures/LibraryBalloon.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/things/Bookshelf.h"
#include "game/world/things/Chest.h"
#include "game/world/ways/JumpDownArea.h"

TEST_CASE("Who comes back through the library's odd door has his friend beside him, on however slow a device") {
    // Begins in another scene, so that the friend, the story and the place of arrival are set
    // before the library first loads.
    Play play("OpeningText");
    Story::worldShattered = true;
    PartnerManager::AddPartner("StudentFox");
    SaveManager::SetSpawnPointByName("LibrarySurrealDoor");
    Scenes::Load("Library");
    // Thirty frames of a tenth of a second make three seconds in very coarse steps.
    play.RunFrames(30, 0.1f);
    CHECK(Distance(PartnerManager::GetPartnerObject("StudentFox")->Position(), play.Hero()) < 1.5f);
}

TEST_CASE("The library's ladder is kicked down from above and stays a short cut, and a door leads out of the reading room") {
    Play play("Library");
    const Vector2 foot(36.5f, 28.5f), head(36.5f, 35.5f);
    // Puts him at the foot and tells whether he reaches the head, seven units higher, so it can be
    // asked before and after the kick.
    const auto climbs = [&] {
        play.PutHero(foot);
        return play.Travel({head}) == 1;
    };
    CHECK(SaveManager::GetInt("EnteredLibrary", 0) == 1);
    CHECK_FALSE(climbs());
    // Striking from below does nothing but tell about it.
    for (int i = 0; i < 3; ++i) {
        play.Tap("space");
        play.RunSeconds(0.5f);
    }
    CHECK_FALSE(climbs());

    // The long way round by the stairs, ending just above the ladder. If it fails, the kick below
    // would prove nothing.
    REQUIRE(play.Travel({{36.5f, 28}, {26, 28}, {16.5f, 28}, {16.5f, 35}, {26, 35.5f}, head, {36.5f, 34.7f}}) == 7);
    // A short press turns him down towards the ladder before he strikes.
    play.Hold("s", 0.1f);
    play.Tap("space");
    play.RunSeconds(0.5f);
    CHECK(SaveManager::GetInt("LibraryKickLadderDown", 0) == 1);

    // Left while it still falls.
    Scenes::Load("Library");
    play.RunSeconds(0.5f);
    play.RemoveEnemies();
    // The kick was saved at once, so the ladder stands after the new load although its fall was
    // never seen to the end.
    CHECK(climbs());
    REQUIRE(play.Travel({{44, 35.5f}, {52.5f, 35.5f}}) == 2);
    play.WalkTo({52.5f, 33});
    play.RunSeconds(2);
    play.Tap("space");
    play.RunSeconds(1.5f);
    play.hands->Choose(0);
    play.RunSeconds(5);
    REQUIRE(play.Hero().y < 25);
    // Having dropped to the lower floor he must be on its layer as well, not just lower in y.
    CHECK(ScenePlayer::player->GetSpriteLayer() == 0);
    // The count isn't checked, because the door carries him off on the way. His x below 40 tells
    // that he went through.
    play.Travel({{48.5f, 28}, {48.5f, 29.8f}});
    CHECK(play.Hero().x < 40);
    CHECK(play.Travel({{27.5f, 25}}) == 1);
}

TEST_CASE("The view follows the player up the library's stairs without a jump") {
    Play play("Library");
    play.PutHero({16.5f, 28});
    // Gives the view time to settle on him, or its first move would be taken for a jump.
    play.RunSeconds(2);
    Vector2 last = SceneCamera::mainCamera->Position();
    for (int i = 0; i < 100; ++i) {
        play.WalkTo({16.5f, 35}, 1);
        const Vector2 now = SceneCamera::mainCamera->Position();
        // Compared after each single step, so one sudden move can't hide in an even average.
        REQUIRE(Distance(now, last) < 0.5f);
        if (play.Hero().y > 32) CHECK_MESSAGE(ScenePlayer::player->GetSpriteLayer() == 1, "the upper steps don't cover his head");
        last = now;
    }
    // Without this a hero who is stuck at the bottom would pass, since the view wouldn't move at
    // all.
    CHECK(play.Hero().y > 34);
}

TEST_CASE("All books that the library lends can be read") {
    Play play("Library");
    const std::vector<Ref<Bookshelf>> shelves = Object::FindAll<Bookshelf>();
    // With no shelves the loop below would check nothing.
    REQUIRE(shelves.size() > 4);
    for (const Ref<Bookshelf>& each : shelves) {
        CAPTURE(each->object->Describe());
        // Asked before each book, so the achievement may not come until the last one has been
        // read.
        CHECK_FALSE(AchievementController::IsAchievementUnlocked(AchievementController::ReadAllLibraryBooks));
        // Shelves stand on both floors or either, so he takes the shelf's own layer before he is
        // set down in front of it.
        ScenePlayer::player->Get<Entity>()->ChangeLayer(each->startingFloor);
        // From a step away.
        play.PutHero(each->Position() - Vector3(0, 1.6f));
        play.RunSeconds(0.3f);
        play.ActOn(each->Position());
        play.Listen();
        if (Play::IsAsked()) play.hands->Choose(0);
        play.Listen();
        play.RunSeconds(0.5f);
    }
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::ReadAllLibraryBooks));
}

TEST_CASE("The chest upstairs stays there, open, also on the next visit") {
    Play play("Library");
    Object::Find("LibraryChest")->Get<Chest>()->Kill();
    // The first round looks at the chest right after it was opened, the second after the load at
    // the end of the first.
    for (int visit = 0; visit < 2; ++visit) {
        play.RunFrames(3);
        const Ref<Object> open = Object::Find("OpenChest");
        REQUIRE(open);
        CHECK(open->Get<Entity>()->GetSpriteLayer() == 1);
        CHECK_FALSE(Object::Find("LibraryChest"));
        Scenes::Load("Library");
    }
}

TEST_CASE("A book closes when its reader falls") {
    Play play("Library");
    const Ref<Bookshelf> shelf = Object::FindAny<Bookshelf>();
    ScenePlayer::player->ChangeLayer(shelf->startingFloor);
    play.PutHero(shelf->Position() - Vector3(0, 1.6f));
    play.RunSeconds(0.3f);
    play.ActOn(shelf->Position());
    // Makes sure that the book is open, or finding it closed at the end would mean nothing.
    REQUIRE(DialogManager::IsDialogQueued());
    ScenePlayer::player->TakeDamage(1000);
    play.RunSeconds(1);
    CHECK_FALSE(DialogManager::IsDialogQueued());
}

TEST_CASE("The librarian lends her map to whoever has asked for it") {
    Play play("Library");
    // Both values are set before the load: the fight is over, and the question about the map has
    // been asked.
    for (const char* key : {"npc.Librarian.BossFightOver", "npc.Librarian.said.generalQuestionPool-nightmareMap"}) SaveManager::SetInt(key, 1);
    Scenes::Load("Library");
    play.RunSeconds(0.5f);
    play.PutHero(Object::Find("HerTable")->Position());
    play.RunSeconds(0.2f);
    CHECK(Story::gotNightmareMap);
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::GetNightmareWoodsMap));
    // The line must have been said and the hero be free to move again. Listen in the condition
    // carries the talk on until then.
    CHECK(play.Comes(10, [&play] {
        play.Listen();
        return ScenePlayer::PlayerControlEnabled() && Object::Find("HallLibrarian")->Get<PersistentDialog>()->HasSaidDialogLine("lendsTheMap1");
    }));
}

TEST_CASE("The librarian in the hall still speaks to whoever has lost to her below") {
    Play play("Library");
    const Ref<PersistentDialog> librarian = Object::Find("HallLibrarian")->Get<PersistentDialog>();
    // Puts her talk directly where the lost fight leaves it, without playing the fight.
    librarian->SetCurrentDialogKey("bossIntro2No");
    play.PutHero(librarian->Position() - Vector3(0, 1.2f));
    play.ActOn("HallLibrarian");
    play.Listen();
    CHECK(librarian->HasSaidDialogLine("libraryFamiliar"));
}

TEST_CASE("Whoever has lost a friend in the fight below the library is told in the hall where she is") {
    for (const bool isBack : {false, true}) {
        CAPTURE(isBack);
        Play play("OpeningText");
        Story::worldShattered = true;
        SaveManager::SetInt("ShatteredPartnerRegainLibrary.StudentFox", 1);
        Scenes::Load("Library");
        play.RunSeconds(0.5f);
        // Set after the load, so she has to look at who goes along when she is spoken to, not when
        // the hall is built.
        if (isBack) SaveManager::SetPartners("StudentFox");
        const Ref<PersistentDialog> librarian = Object::Find("HallLibrarian")->Get<PersistentDialog>();
        play.PutHero(librarian->Position() - Vector3(0, 1.2f));
        play.ActOn("HallLibrarian");
        play.Listen();
        // With the friend still lost, the first talk tells of her and the second doesn't turn to
        // the familiar words. With the friend back it is the other way round: no word of her, and
        // the familiar line is said by the second talk at the latest.
        CHECK(librarian->HasSaidDialogLine("friendsBelow") == !isBack);
        play.RunSeconds(1);
        play.ActOn("HallLibrarian");
        play.Listen();
        CHECK_MESSAGE(librarian->HasSaidDialogLine("libraryFamiliar") == isBack, "there she threatens whoever jumps down");
    }
}

TEST_CASE("The librarian's talk ends in a fight, and in the hall there is only a hole where she was") {
    Play play("Library");
    REQUIRE(Object::Find("HallLibrarian"));
    Scenes::Load("Library");
    play.RunSeconds(0.5f);
    play.PutHero({52.5f, 20});
    const Ref<Enemy> eye = Object::Find("LibrarianBelow")->Get<Enemy>();
    // One step of the talk: listen, take the first answer if asked, and tell whether she can be
    // hit yet, which marks the start of the fight.
    const auto hears = [&] {
        play.Listen();
        if (Play::IsAsked()) play.hands->Choose(0);
        return eye->hittable;
    };
    CHECK(play.Comes(60, hears));
    CHECK_FALSE(Object::Find("HallLibrarian"));
    CHECK(Object::Find("FloorHole"));

    // Who has been read out of the room is followed by nothing, and finds the fight where he has left it.
    const int health = eye->health -= 10;
    // Ten points were taken off just before, so a fight that starts afresh on his return would
    // show in her health.
    play.PutHero({27.5f, 21});
    play.RunSeconds(0.5f);
    CHECK_FALSE(eye->object->IsActiveInScene());
    const Ref<ShatteredPartnerDeathControllerLibrary> death = Object::FindAny<ShatteredPartnerDeathControllerLibrary>();
    CHECK_FALSE(death->librarianFightEnabled);
    play.PutHero({52.5f, 20});
    play.RunSeconds(0.5f);
    CHECK(eye->object->IsActiveInScene());
    CHECK(eye->hittable);
    CHECK(eye->health == health);
    CHECK(death->librarianFightEnabled);

    const Ref<LibraryBoss> boss = eye.As<LibraryBoss>();
    // Has her strike at a place and tells whether the floor cracks there. The offset is added to
    // her position, and the count of blows goes back to 0 so that both calls start alike.
    const auto cracks = [&boss](Vector2 place) {
        boss->SetPosition(place + Vector2(boss->dashTargetOffset));
        boss->meleehitNumber = 0;
        boss->MeleeAttackShake();
        return bool(boss->currentFloorCrack);
    };
    CHECK(cracks({52.5f, 17}));
    // The place without a floor comes second, so a crack left over from the first would be
    // noticed.
    CHECK_MESSAGE(!cracks({52.5f, 13}), "there is no floor");
}

TEST_CASE("Whoever speaks to the reader in the round room's south at once doesn't seem to say the answer himself") {
    Play play("Library");
    play.RunSeconds(0.5f);
    play.PutHero({47.4f, 17.6f});
    play.RunSeconds(1);
    play.WalkTo({47.4f, 16});
    play.Tap("space");
    play.RunSeconds(1);
    const Ref<TextBubble> words = DialogManager::currentTextBubble.As<TextBubble>();
    REQUIRE(words);
    // The reader is south of him, so the words belong below. A bubble half a unit or more above
    // his own position would seem to be his.
    CHECK(words->object->Position().y < play.Hero().y + 0.5f);
}

TEST_CASE("What hunts upstairs leaves whoever has gone down in peace, and people there speak to him") {
    Play play("Library");
    Scenes::Load("Library");
    play.RunSeconds(0.5f);
    const Ref<Enemy> balloon = Object::FindAny<LibraryBalloon>();
    balloon->SetPosition(Vector2(34, 35.5f));
    ScenePlayer::player->ChangeLayer(1);
    play.PutHero({30, 35.5f});
    play.RunSeconds(0.2f);
    // She must really be hunting him first, or peace downstairs would prove nothing.
    CHECK(balloon->target);
    ScenePlayer::player->ChangeLayer(0);
    play.PutHero({35, 26});
    play.RunSeconds(0.2f);
    CHECK(Surroundings::CanPlayerListen());
}

TEST_CASE("Friends who were lost to the librarian go along again, and don't wait for him a second time") {
    Play play("TitleScreen");
    Story::worldShattered = true;
    for (const char* name : {"ExploreFriend", "StudentFox"}) SaveManager::SetInt(std::string("ShatteredPartnerRegainLibrary.") + name, 1);
    Scenes::Load("Library");
    play.RunSeconds(0.5f);
    REQUIRE(Object::Find("LostToHer")->Child("Riviz")->IsActive());
    play.PutHero({52.5f, 20});
    // Whoever walks out on her, or quits, before she has given them back finds all as it was.
    REQUIRE(play.Comes(10, DialogManager::IsDialogRunning));
    play.RunSeconds(0.5f);
    // The case runs from its beginning once for each of the three ways, and all of them must come
    // to the same end.
    SUBCASE("at once") {}
    SUBCASE("after a walk") {
        play.PutHero({27.5f, 21});
        play.RunSeconds(1);
        // Leaving the room must break off the talk, so that it can begin again when he returns.
        REQUIRE_FALSE(DialogManager::IsDialogRunning());
        play.PutHero({52.5f, 20});
    }
    SUBCASE("after a quit") {
        Scenes::Load("Library");
        play.RunSeconds(0.5f);
        play.PutHero({52.5f, 20});
    }
    // Both friends are back when two names go along. Listen keeps her talking until then.
    CHECK(play.Comes(30, [&play] {
        play.Listen();
        return PartnerManager::GetCurrentPartnerNames().size() == 2;
    }));
    CHECK(PartnerManager::GetCurrentPartnerNPC("ExploreFriend")->canInteract);

    // Older saves say that she still waits.
    SaveManager::SetInt("ShatteredPartnerRegainLibrary.ExploreFriend", 1);
    Scenes::Load("Library");
    play.RunSeconds(0.5f);
    // The friend already goes along, which counts for more than the saved value that says she
    // waits.
    CHECK_FALSE(Object::Find("LostToHer")->Child("Riviz")->IsActive());
    CHECK_FALSE(Object::Find("LostToHer")->Child("Joxxi")->IsActive());

    // In the mended world nobody does.
    PartnerManager::ClearPartners();
    SaveManager::SetInt("ShatteredPartnerRegainLibrary.ExploreFriend", 1);
    // The friends are gone and the value is set, as at the start of the case, so the mended world
    // alone must keep her from waiting.
    Story::worldShattered = false;
    Scenes::Load("Library");
    play.RunSeconds(0.5f);
    CHECK_FALSE(Object::Find("LostToHer")->Child("Riviz")->IsActive());
}

TEST_CASE("Joxxi doesn't go through the surreal door, and waits in the hall for who has") {
    Play play("TitleScreen");
    // How far her story has come has to be known before the library loads.
    Story::joxxiLibraryScene = JoxxiLibrary::Joined;
    Scenes::Load("Library");
    play.RunSeconds(0.5f);
    play.RemoveEnemies();
    ScenePlayer::player->ChangeLayer(1);
    play.PutHero({36.5f, 39});
    PartnerManager::AddPartner("StudentFox");
    PartnerManager::SpawnCurrentPartners();
    // Who only looks at it keeps her.
    play.PutHero(Object::Find("SurrealDoor")->Position() - Vector3(0, 0.8f));
    play.RunSeconds(0.2f);
    // Standing 0.8 below the door isn't going through it, so she is still with him.
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
    play.Leave("LibrarySurrealDoor");
    REQUIRE(play.Arrives("SurrealShatteredArea"));
    CHECK_FALSE(PartnerManager::IsCurrentPartner("StudentFox"));

    // Whoever comes back and walks on stands in the door once more.
    SaveManager::SetSpawnPointByName("LibrarySurrealDoor");
    Scenes::Load("Library");
    play.RunSeconds(1.2f);
    // Held on while time runs, as by somebody who doesn't let go after he has come through.
    play.hands->Steer({0, 1});
    play.RunSeconds(0.5f);
    CHECK(Object::Find("JoxxiHasSeenHimDie")->Child("Waits/Joxxi")->IsActiveInScene());
    CHECK(Story::lostStudentFoxAtSurreal);
}

TEST_CASE("Who walks on when he has come through the surreal door isn't sent back until he has stepped away from it") {
    Play play("TitleScreen");
    SaveManager::SetSpawnPointByName("LibrarySurrealDoor");
    Scenes::Load("Library");
    play.RunSeconds(1.2f);
    play.RemoveEnemies();
    // How far he pushes upwards: fully with keys, 0.6 with the stick. Both must lead to the same
    // result.
    float tilt = 1;
    SUBCASE("with keys") {}
    SUBCASE("with a stick that he tilts halfway") {
        play.hands = Hands::OnGamepad(play);
        tilt = 0.6f;
    }
    // Not let go until the turn below, so he arrives in the next scene still pushing towards the
    // door.
    play.hands->Steer({0, tilt});
    REQUIRE(play.Arrives("SurrealShatteredArea"));
    CHECK_FALSE(play.Comes(3, GameController::IsLeaving));
    // Half a second downwards takes him off the door, and after that pushing up counts as going
    // through again.
    play.hands->Steer({0, -1});
    play.RunSeconds(0.5f);
    play.hands->Steer({0, 1});
    CHECK(play.Arrives("Library"));
    // He is still pushing up here, so the same rule is checked on the library's side.
    CHECK_FALSE(play.Comes(3, GameController::IsLeaving));
}

TEST_CASE("In the broken world Joxxi falls after the hero, however often he has lost to the librarian") {
    for (const int attempt : {1, 2, 5}) {
        CAPTURE(attempt);
        Play play("OpeningText");
        Story::worldShattered = true;
        Story::enteredLibrary = true;
        SaveManager::SetInt("npc.Librarian.FightAttempt", attempt);
        PartnerManager::AddPartner("StudentFox");
        Scenes::Load("Library");
        play.RunSeconds(1);
        const Ref<JumpDownArea> balcony = Object::Find("Balcony")->Get<JumpDownArea>();
        ScenePlayer::player->Get<Entity>()->ChangeLayer(1);
        play.PutHero(Vector2(balcony->Position()) + Vector2(0, 1));
        const Ref<Object> joxxi = PartnerManager::GetPartnerObject("StudentFox");
        // One unit beside him, so that the way she has to go doesn't depend on where she was left.
        joxxi->SetPosition(play.Hero() + Vector3(1, 0));
        balcony->PlayerJumpDown(0);
        play.RunSeconds(5);
        // After five seconds he has jumped but she is still upstairs. She follows later, once her
        // words are done.
        CHECK(joxxi->Position().y > 30);
        CHECK(play.Comes(12, [&] {
            // Closes what is being said, since nobody presses a key here and an open bubble would
            // hold her up.
            if (DialogManager::IsDialogRunning()) DialogManager::CloseCurrentBubble();
            return joxxi->Position().y < 25;
        }));
    }
}
