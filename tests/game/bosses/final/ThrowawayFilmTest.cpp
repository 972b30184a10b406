/*
 * Plays parts of the last fight and saves pictures of them to look at; nothing is checked. Each
 * case sets the story values, begins the fight, lets some seconds pass and then causes a defeat or
 * heavy damage. All write to the same directory with overlapping numbers, so a later case
 * overwrites pictures of an earlier one.
 */
#include <cstdlib>
#include <filesystem>

#include "engine/core/Clock.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "game/bosses/final/AbyssalBoss.h"
#include "game/bosses/final/AbyssalBossDeathScene.h"
#include "game/bosses/final/LastFight.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/StoryValues.h"

TEST_CASE("film of the hug") {
    LastFight game({.pictures = true});
    Story::befriendedRiviz = true;
    Story::playerNightmare = 4;
    game.BeginFight();
    game.RunSeconds(8);
    const Ref<AbyssalBossDeathScene> scene = Object::FindAny<AbyssalBossDeathScene>();
    scene->deathCount = 2;
    const Ref<Player> hero = ScenePlayer::player;
    hero->ResetBlinkAndFlash();
    hero->TakeDamage(99);
    std::filesystem::create_directories("/tmp/film");
    int frame = 0;
    // PRESS sets the seconds between two presses of space. Text that isn't a number gives 0, and
    // then space is pressed in every round.
    const float press = std::getenv("PRESS") ? std::atof(std::getenv("PRESS")) : 3;
    float since = 0;
    // Sixty seconds would make 120 pictures, so the limit of 100 ends the loop first unless the
    // normal world appears.
    for (float t = 0; t < 60 && frame < 100; t += 0.5f) {
        game.RunSeconds(0.5f);
        // Counting from 100 keeps the numbers at three digits, so the names sort in the order of
        // the film.
        Screen::SavePicture("/tmp/film/f" + std::to_string(100 + frame++) + ".png");
        if ((since += 0.5f) >= press) {
            since = 0;
            Input::InjectKey("keyboard/space", true);
            game.RunFrames(2);
            Input::InjectKey("keyboard/space", false);
        }
        if (scene->normalWorld->IsActive()) break;
    }
    // The last moments are filmed more closely, every 0.15 seconds instead of every half.
    for (int i = 0; i < 4; ++i) {
        game.RunSeconds(0.15f);
        Screen::SavePicture("/tmp/film/f" + std::to_string(100 + frame++) + ".png");
    }
}

TEST_CASE("film of cheers") {
    LastFight game({.pictures = true});
    Story::befriendedRiviz = true;
    Story::playerNightmare = 4;
    Story::aliceAbyssScene = true;
    game.BeginFight();
    game.RunSeconds(8);
    const Ref<Player> hero = ScenePlayer::player;
    std::filesystem::create_directories("/tmp/film");
    int frame = 0;
    // Each of the four defeats gets two pictures, 0.7 and 2.2 seconds after the blow, and then 4
    // seconds before the next.
    for (int d = 0; d < 4; ++d) {
        hero->ResetBlinkAndFlash();
        hero->TakeDamage(99);
        game.RunSeconds(0.7f);
        Screen::SavePicture("/tmp/film/f" + std::to_string(100 + frame++) + ".png");
        game.RunSeconds(1.5f);
        Screen::SavePicture("/tmp/film/f" + std::to_string(100 + frame++) + ".png");
        game.RunSeconds(4);
    }
}

TEST_CASE("film of swords") {
    LastFight game({.pictures = true});
    Story::befriendedRiviz = true;
    game.BeginFight();
    game.RunSeconds(9);
    std::filesystem::create_directories("/tmp/film");
    Screen::SavePicture("/tmp/film/f000.png");
    game.Boss()->TakeDamage(999);
    for (int i = 0; i < 22; ++i) {
        game.RunSeconds(1);
        // The first four seconds after the blow are skipped: pictures run from f104 to f121, next
        // to f000 from before it.
        if (i > 3) Screen::SavePicture("/tmp/film/f" + std::to_string(100 + i) + ".png");
    }
}
