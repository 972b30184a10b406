/*
 * Runs the machine's dream in the whole game, from a death in the forest to the break-in. The save
 * is made to look as if the nightmare beast had just killed the hero, and loading the forest then
 * puts him far to the right of it, into the dream. From there he walks along given points, asks
 * two questions and waits until he is back.
 */
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"
#include "game/story/machine/SadMachineInitialScene.h"

#include "engine/animation/Animator.h"
#include "game/save/StoryValues.h"
#include "game/world/Play.h"

TEST_CASE("Who follows the humming in his dream hears the machine's story, until somebody breaks in") {
    Play game("TitleScreen");
    Story::introPortal = true;
    SaveManager::SetDeathSpawnScene("ForestArea");
    SaveManager::SetString("DeathSpawnPoint", "BunShedRespawn");
    SaveManager::SetKilledBy("NightmareBeast");
    SaveManager::SetPlayerIsDead(true);
    Scenes::Load("ForestArea");
    game.RunSeconds(2);
    game.RemoveEnemies();
    game.Listen();
    game.RunSeconds(1);
    REQUIRE(game.Hero().x > 2900);

    CHECK(game.Travel({{3024, 7}, {3031, 8.5f}, {3036.5f, 10.5f}, {3039.5f, 12.5f}, {3041.5f, 15.4f}}) >= 4);
    game.RunSeconds(6.5f);
    game.Listen();
    const Ref<Animator> pictures = Object::Find("Pictures")->Get<Animator>();
    REQUIRE(game.IsAsked());
    game.hands->Choose(2);
    game.Listen();
    // Of the other two one more is left to ask.
    REQUIRE(game.IsAsked());
    game.hands->Choose(0);
    game.Listen();
    CHECK(pictures->IsIn("Torn"));
    // Whoever counts wants to be heard.
    game.RunSeconds(3);
    game.Listen();
    // The dream lies beyond x 2900 and the forest place he returns to below 1000, so x alone tells
    // that he is back. Control comes later, hence the second wait.
    CHECK(game.Comes(14, [&game] { return game.Hero().x < 1000; }));
    CHECK(game.Comes(8, [] { return ScenePlayer::PlayerControlEnabled(); }));
    CHECK(Story::sadMachineScene);
    CHECK(SaveManager::GetKilledBy() == "SadMachineNightmare");
    CHECK(DialogManager::IsAllowTextSkip());
}
