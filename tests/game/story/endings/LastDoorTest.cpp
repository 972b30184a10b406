/*
 * Plays the end of the game after the last fight, for the seven groups of friends and for a player
 * without any. LastMinutes writes the friends into the save and loads the scene that belongs to
 * them; ReadUntil reads on until a condition holds, and RunToTheDoor does the walking. With
 * friends the way leads from PostAbyssRescueScene to DoorSealScene, without them
 * NoFriendsEndingScene walks him out. Some rounds load the scene again halfway, so DoorSealScene
 * is looked up anew after that.
 */
#include <map>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/core/Life.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/companions/rodazu/TutorialBun.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/interface/hud/HudController.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/endings/DoorSealScene.h"
#include "game/story/endings/NoFriendsEndingScene.h"
#include "game/story/endings/PostAbyssRescueScene.h"
#include "game/world/Play.h"

namespace {

/// From the moment after the last fight on, with these friends.
class LastMinutes : public Play {
public:
    LastMinutes(bool riviz, bool joxxi, bool rodazu) : Play("TitleScreen") {
        if (riviz) Story::befriendedRiviz = true;
        if (joxxi) Story::befriendedJoxxi = true;
        if (rodazu) Story::befriendedRodazu = true;
        const std::string scene = riviz || joxxi || rodazu ? "PostAbyssalBossScene" : "PostAbyssalBossNoFriendsEnd";
        SaveManager::SetCurrentScene(scene);
        SaveManager::SetSpawnPointByName(scene == "PostAbyssalBossScene" ? "PostAbyssBossSpawn" : "");
        Scenes::Load(scene);
        RunFrames(2);
    }
    /// Reads all that comes for so long, as fast as it can be read.
    template <class Test>
    bool ReadUntil(float seconds, Test&& test) {
        // Counts 50 frames to a second, so 60 seconds are 3000 rounds. A line whose end is already
        // triggered is left alone, because its bubble can still be there a frame later and Next
        // would be called twice for it.
        for (int i = 0; i < static_cast<int>(seconds * 50) && !test(); ++i) {
            const Ref<TextBubble> line = DialogManager::currentTextBubble.As<TextBubble>();
            if (line && !line->isEndTriggered && line->state == TextBubble::BubbleState::WaitingForInput) DialogManager::Next();
            RunFrames(1);
        }
        return test();
    }
    /// Along the arc and through the door.
    void RunToTheDoor() {
        // Eleven points are given, so 11 means that he got all the way to (31, 13).
        CHECK(Travel({{7, 28}, {8, 33.5f}, {11, 37.5f}, {15, 39}, {20, 38.5f}, {26, 37}, {28.5f, 33}, {30, 28}, {31, 23}, {31, 18}, {31, 13}}) == 11);
    }
};

// The order is fixed, because the result becomes part of a save key: Riviz and Rodazu give
// RodazuRiviz, counted under Ending.RodazuRiviz.
std::string Names(bool riviz, bool joxxi, bool rodazu) { return std::string(rodazu ? "Rodazu" : "") + (joxxi ? "Joxxi" : "") + (riviz ? "Riviz" : ""); }
}

TEST_CASE("Journey: whoever has friends is pulled up, runs, and is hugged behind the last door") {
    for (int friends = 1; friends < 8; ++friends) {
        // The bits stand for the friends: 1 is Riviz, 2 Joxxi, 4 Rodazu. So 5 is Riviz with
        // Rodazu; 0, nobody, has tests of its own below.
        const bool riviz = friends & 1, joxxi = friends & 2, rodazu = friends & 4;
        const std::string names = Names(riviz, joxxi, rodazu);
        CAPTURE(names);
        Story::idStoleSadMachine = friends % 2 == 0;
        LastMinutes play(riviz, joxxi, rodazu);
        const Ref<PostAbyssRescueScene> rescue = Object::FindAny<PostAbyssRescueScene>();
        const Ref<DoorSealScene> door = Object::FindAny<DoorSealScene>();
        CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
        CHECK(rescue->darkness->IsActive());
        // Rodazu goes before Riviz, and Riviz before Joxxi. In round 3 Riviz does the rescue, and
        // Joxxi waits at the start point by the door.
        CHECK(rescue->mainNpc->object->GetName() == (rodazu ? "Rodazu" : riviz ? "Riviz" : "Joxxi"));
        if (riviz && rodazu) CHECK(rescue->exploreFriend->Position() == door->rivizStartPoint->Position());
        if (joxxi && (riviz || rodazu)) CHECK(rescue->studentFox->Position() == door->joxxiStartPoint->Position());
        CHECK(rescue->tutorialBun->object->IsActive() == rodazu);

        REQUIRE(play.ReadUntil(60, [] { return ScenePlayer::PlayerControlEnabled(); }));
        play.Listen();
        CHECK(InventoryManager::HasItem("SadMachine"));
        CHECK(PartnerManager::GetCurrentPartners().size() == 1);
        // Some quit here, and go on another day.
        if (friends >= 3 && friends <= 5) {
            // Rounds 3, 4 and 5 come back after the rescue. Control within a second means that it
            // isn't played again.
            Scenes::Load("PostAbyssalBossScene");
            play.RunSeconds(1);
            CHECK(ScenePlayer::PlayerControlEnabled());
            CHECK(PartnerManager::GetPartnerObject(PartnerManager::GetCurrentPartnerNames().front()));
        }
        play.RunToTheDoor();
        REQUIRE(play.ReadUntil(5, [] { return Object::FindAny<DoorSealScene>()->isPlaying; }));
        // Others do so while the great door shuts.
        if (friends <= 2 || friends == 4) {
            // Rounds 1, 2 and 4, those with a single friend, break off 4 seconds into the door
            // scene. He then has to run again, and the scene has to start a second time.
            play.RunSeconds(4);
            Scenes::Load("PostAbyssalBossScene");
            play.RunSeconds(1);
            CHECK(PartnerManager::GetCurrentPartners().size() == 1);
            play.RunToTheDoor();
            REQUIRE(play.ReadUntil(5, [] { return Object::FindAny<DoorSealScene>()->isPlaying; }));
        }
        if (riviz && (joxxi || !rodazu)) {
            // She has a plan. The great door closes meanwhile, with music of its own.
            const auto hearsPlan = [] { return AudioManager::me->currentMusic == AudioClip::Load("music/riviz"); };
            // Rounds 1, 3 and 7 come here. Asking again 6 seconds later shows that the door's
            // music hasn't taken over.
            CHECK(play.ReadUntil(60, hearsPlan));
            play.RunSeconds(6);
            CHECK(hearsPlan());
        }
        REQUIRE(play.ReadUntil(120, [] { return static_cast<bool>(Object::FindAny<DoorSealScene>()->endAnimTarget); }));
        CHECK(HudController::IsUiHidden());
        // Waits for the saved scene, not the active one: the save moves on while the friends can
        // still be seen in their hug.
        REQUIRE(play.ReadUntil(120, [] { return !SaveManager::GetCurrentSceneName().starts_with("PostAbyssal"); }));

        CHECK(Object::Find("Door")->Get<SpriteRenderer>()->sprite == Sprite::Load("endings/door_sealed_2"));
        const Ref<DoorSealScene> farewell = Object::FindAny<DoorSealScene>();
        for (const Ref<NPC>& each : {Ref<NPC>(farewell->exploreFriend), Ref<NPC>(farewell->studentFox), Ref<NPC>(farewell->tutorialBun)}) {
            if (!each) continue;
            CHECK(each->GetNpcAnimator()->IsIn("EndHugFinish"));
            // Before the door, from where nobody has pushed him away.
            CHECK(std::abs(each->Position().x - 31) < 0.8f);
        }
        CHECK(SaveManager::GetIntergameInt("Ending." + names, 0) == 1);
        CHECK(AchievementController::IsAchievementUnlocked(AchievementController::AnyEnding));
        // The full group, 7, goes on to PostgameScene; the other six end with the crow.
        CHECK(SaveManager::GetCurrentSceneName() == (friends == 7 ? "PostgameScene" : "EndCrowCutscene"));
        CHECK(Story::postGame == (friends == 7));
        CHECK(Story::regainPartners);
        CHECK(PartnerManager::GetCurrentPartners().empty());
        CHECK(play.Comes(100, [] { return Scenes::ActiveName() == "TitleScreen"; }));
    }
}

TEST_CASE("Who looks away from the game while he falls finds its menu, and falls on") {
    LastMinutes play(true, false, false);
    play.RunSeconds(1);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    // Losing the focus has to open the menu even while control is off. Resume is then pressed at
    // its place on the screen, so the button itself is tested.
    Life::TellFocus(false);
    play.RunFrames(30);
    REQUIRE(PauseController::IsPaused());
    const Vector2 resume = PauseController::me->resumeTextButton->Get<CanvasRect>()->OnScreen().Center();
    Hands::OnScreen(play)->Act(resume);
    CHECK_FALSE(PauseController::IsPaused());
}

TEST_CASE("Whoever has none walks out of the last door, and nobody asks") {
    LastMinutes play(false, false, false);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    const float start = play.Hero().y;
    // He walks without a key being held. The way out leads down, so start minus y grows: about 1.5
    // in 4 seconds, with about 0.5 allowed.
    play.RunSeconds(4);
    CHECK(start - play.Hero().y == doctest::Approx(1.5).epsilon(0.2));
    const Ref<NoFriendsEndingScene> scene = Object::FindAny<NoFriendsEndingScene>();
    REQUIRE(play.ReadUntil(20, [&] { return !scene->walkOnce; }));
    // Sets off the next part by hand. The ending has to be counted between 17 and 23 seconds
    // later: not yet at the first check, once at the second.
    scene->PerformCustomAction("playerLookOver");
    play.RunSeconds(17);
    CHECK(start - play.Hero().y > 6);
    CHECK(SaveManager::GetIntergameInt("Ending.NoFriends", 0) == 0);
    play.RunSeconds(6);
    CHECK(SaveManager::GetIntergameInt("Ending.NoFriends", 0) == 1);
    CHECK(SaveManager::GetCurrentSceneName() == "EndCrowCutscene");
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    CHECK(play.Comes(100, [] { return Scenes::ActiveName() == "TitleScreen"; }));
}

TEST_CASE("What is said after the one who leaves alone can be read to its last line") {
    LastMinutes play(false, false, false);
    REQUIRE(play.ReadUntil(20, [] { return !Object::FindAny<NoFriendsEndingScene>()->walkOnce; }));
    // Time for which a line has waited for input, kept by its text because bubbles come and go.
    std::map<std::string, float> readable;
    // 1000 frames of 0.02 seconds, 20 seconds in all; a line needs more than about 50 of them to
    // pass the last check.
    for (int i = 0; i < 20 * 50; ++i) {
        play.RunFrames(1);
        for (const Ref<TextBubble>& each : Object::FindAll<TextBubble>()) {
            if (each->isAsynch && each->state == TextBubble::BubbleState::WaitingForInput) readable[each->GetText()] += 0.02f;
        }
    }
    CHECK(readable.size() == 4);
    for (const auto& [line, seconds] : readable) {
        CAPTURE(line);
        CHECK(seconds > 1);
    }
}
