/*
 * Checks when Rodazu is in the cave, what she does there, and what keeps her away. Each case
 * writes save values or story flags and loads MachineCave again, because her presence is settled
 * as the scene loads. The cases with a meeting go through MeetHer and then wait for her to leave
 * or to hand over her lunch. The others only ask HasHerOnTheNextVisit after each change, so every
 * answer builds on the values set before it.
 */
#include "game/bosses/bun/BunAxe.h"
#include "game/companions/rodazu/TutorialBun.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/Play.h"

namespace {

/// The cave, to somebody whom she knows.
class Cave : public Play {
public:
    // The base class opens the scene first, so it is loaded a second time once the save values
    // stand. One flag sets the played tape, the machine's scene and her knowing his name together.
    // Enemies are removed last, since a load brings them back.
    explicit Cave(bool hasPlayedHerTape) : Play("MachineCave") {
        SaveManager::SetInt("npc.TutorialBun.FirstTimeNotice", 0);
        SaveManager::SetInt("DialogDeckPlayed.4", hasPlayedHerTape);
        // The machine has told him what is on it.
        SaveManager::SetInt("npc.SadMachine.HasSeenScaryFlicker", hasPlayedHerTape);
        Story::rodazuKnowsName = hasPlayedHerTape;
        Scenes::Load("MachineCave");
        RunFrames(3);
        RemoveEnemies();
    }
    // Clears her first notice, loads the cave again and tells whether she is in it. The load
    // replaces all objects, so references taken before it must not be used afterwards.
    bool HasHerOnTheNextVisit() {
        SaveManager::SetInt("npc.TutorialBun.FirstTimeNotice", 0);
        Scenes::Load("MachineCave");
        RunFrames(3);
        return static_cast<bool>(Object::FindAny<TutorialBun>());
    }
    Ref<TutorialBun> MeetHer() {
        // Exactly one of her may be there, or the reference could belong to the wrong one. It
        // turns false when she is gone, which callers use to wait for her to leave.
        REQUIRE(Object::FindAll<TutorialBun>().size() == 1);
        const Ref<TutorialBun> bun = Object::FindAny<TutorialBun>();
        // He is put just below her, and the second that follows gives her time to notice him.
        PutHero(Vector2(bun->Position()) - Vector2(0, 1.3f));
        RunSeconds(1);
        return bun;
    }
};
}

TEST_CASE("Rodazu hears her sister's voice in the cave, and goes") {
    Cave cave(true);
    const Ref<TutorialBun> bun = cave.MeetHer();
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    cave.Listen();
    CHECK(Story::rodazuFoundTapes);
    // He stands in her way, and isn't pushed along.
    const Vector3 place = cave.Hero();
    CHECK(cave.Comes(10, [&bun] { return !bun; }));
    CHECK(Distance(cave.Hero(), place) < 0.1f);
    CHECK(ScenePlayer::PlayerControlEnabled());
}

TEST_CASE("Rodazu gives her lunch away in the dark, once") {
    Cave cave(false);
    const Ref<TutorialBun> bun = cave.MeetHer();
    bun->OnInteract();
    // Whoever quits before he has it is offered it again.
    for (int i = 0; i < 100 && !InventoryManager::HasItem("Bagel"); ++i) {
        // The scene must not count as complete while he still lacks the bagel, or quitting at this
        // point would lose it for good.
        REQUIRE(SaveManager::GetInt("BunExploreSceneComplete") != 1);
        cave.hands->Act(Play::OnScreen(cave.Hero()));
        cave.RunSeconds(0.3f);
    }
    CHECK(InventoryManager::HasItem("Bagel"));
    // He holds it up, and reads what it is.
    cave.RunSeconds(2);
    cave.Listen();
    // Control coming back isn't enough: she has to be open to talk again too, or the next
    // OnInteract would prove nothing.
    CHECK(cave.Comes(6, [&bun] { return ScenePlayer::PlayerControlEnabled() && bun->canInteract; }));
    bun->OnInteract();
    CHECK(bun->lastDialogKey.ends_with("nothingNew"));
    Scenes::Load("MachineCave");
    cave.RunFrames(3);
    CHECK_FALSE(Object::FindAny<TutorialBun>());
}

TEST_CASE("Rodazu doesn't stand by in silence while her sister speaks on a tape") {
    Cave cave(false);
    cave.MeetHer();
    // The cart uncovers the tape, and she is gone when he comes back for it.
    const Vector3 cart = Object::Find("RailTop")->Position();
    cave.PutHero(cart - Vector3(0, 1.2f));
    cave.RunSeconds(0.3f);
    cave.ActOn(cart);
    // The tape and the hero's control may come at different moments, so both are awaited within
    // the same 20 seconds.
    REQUIRE(cave.Comes(20, [] { return Object::Find("FourthTape") && ScenePlayer::PlayerControlEnabled(); }));
    CHECK_FALSE(Object::FindAny<TutorialBun>());
    CHECK_FALSE(Object::FindAny<BunAxe>());
    // The fourth tape is now found but not yet played, as the constructor set DialogDeckPlayed.4
    // to 0. That pair has to keep her away after a load as well.
    SaveManager::SetInt("FoundDialogDeck4", 1);
    Scenes::Load("MachineCave");
    cave.RunFrames(3);
    CHECK_FALSE(Object::FindAny<TutorialBun>());
}

TEST_CASE("Whoever wakes under the fallen roof hears those who were there first, and meets Rodazu on his way out") {
    Cave cave(true);
    Story::joxxiMachine = JoxxiMachine::Broken;
    SaveManager::SetSpawnPointByName("BrokenCaveAwakening");
    Scenes::Load("MachineCave");
    cave.RunSeconds(2);
    cave.RemoveEnemies();
    CHECK_FALSE(Story::rodazuFoundTapes);
    // He walks the way instead of being put at its end, so that he passes whatever is set off
    // along it.
    cave.WalkTo({226.3f, 23}, 300);
    CHECK(Story::rodazuFoundTapes);
}

TEST_CASE("Rodazu doesn't stand by while the hero plays a tape with her sister's voice") {
    Cave cave(false);
    CHECK(cave.HasHerOnTheNextVisit());
    // A tape that is found but not played keeps her away, and playing it brings her back. The
    // third tape goes through both steps here: absent after the first value, present after the
    // second.
    SaveManager::SetInt("FoundDialogDeck3", 1);
    CHECK_FALSE(cave.HasHerOnTheNextVisit());
    SaveManager::SetInt("DialogDeckPlayed.3", 1);
    CHECK(cave.HasHerOnTheNextVisit());
    // The next one lies there for whoever comes back on foot.
    SaveManager::SetInt("MinecartDeckPileDestroyed", 1);
    CHECK_FALSE(cave.HasHerOnTheNextVisit());
}

TEST_CASE("Rodazu doesn't come to the cave once the machine has taken her, until the world is mended") {
    Cave cave(true);
    Story::rodazuFoundTapes = true;
    // The constructor has already marked this tape as played, so finding it doesn't keep her away.
    // The check below is the starting point that makes the next two mean something.
    SaveManager::SetInt("FoundDialogDeck4", 1);
    CHECK(cave.HasHerOnTheNextVisit());
    Story::bunCrushed = true;
    CHECK_FALSE(cave.HasHerOnTheNextVisit());
    // bunCrushed stays set, so this shows that postGame outweighs it.
    Story::postGame = true;
    CHECK(cave.HasHerOnTheNextVisit());
}
