/*
 * Takes rides with the caravaner and checks what they cost, along with his music, his leaning in
 * and his day off. The stop's warp leads back to the scene it stands in, so one small scene serves
 * for ride after ride. What lasts from one ride to the next is in the save: the money, the place
 * in the row of prices and the name of the warp last used. Tests set these before they load the
 * scene again.
 */
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/story/merchants/Caravaner.h"

#include "engine/audio/AudioSource.h"
#include "engine/audio/Mixer.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/sound/AudioManager.h"
#include "game/save/AchievementController.h"
#include "game/story/Visit.h"

namespace {
/// A stop that leads to a scene like itself.
std::string Stop() {
    return TalkScene(R"(- {use: stage/sounds.template}
- {use: props/caravan-stop.template, at: [0, 1], children: [{object: CaravanWarpTo, InterSceneWarp: {sceneName: Test}}]})");
}

/// Rides on, and tells what that cost; -1 when nobody went anywhere.
int Ride(Game& game, int money = 100) {
    Caravaner& caravaner = Find<Caravaner>("Caravaner");
    // Adds the difference, which may be negative, so that he has exactly the given sum. What he
    // had left from the ride before doesn't matter.
    PlayerGear::AddMoney(money - PlayerGear::GetMoney());
    // On a first talk the yes leads to introYes, which asks once more. Later talks reach
    // acceptRide at once, so the second answer is given only where it is needed.
    std::string point = Visit(game, caravaner, {0});
    if (point == "introYes") {
        Answer(0);
        Read(game);
        point = caravaner.GetCharacterString("dialogPoint");
    }
    game.RunSeconds(3);
    // With 100 coins and a price of 7 he has 93 left, and the result is 7. Any other end of the
    // talk gives -1, also when money is missing.
    return point == "acceptRide" ? money - PlayerGear::GetMoney() : -1;
}
}

TEST_CASE("The caravaner's prices follow no reason, but always the same way") {
    Game game(Stop());
    // The row ends with its sixth price, and every ride after that costs 2 again. The two extra
    // entries show that it doesn't start over with 7.
    for (const int price : {2, 7, 13, 3, 30, 2, 2, 2}) {
        CHECK(Ride(game) == price);
        // On foot, or he would take one back for a coin.
        SaveManager::SetWarpFromName("TownWest");
        Scenes::Load("Test");
        game.RunSeconds(0.5f);
    }
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::AllCaravanPrices));
}

TEST_CASE("Whoever has just come by caravan rides back for a coin") {
    Game game(Stop());
    CHECK(Ride(game) == 2);
    SaveManager::SetWarpFromName("CaravanWarpTo");
    Scenes::Load("Test");
    game.RunSeconds(0.5f);
    CHECK(Ride(game) == 1);
    // Two rides are done, but the index is only 1: the ride back for a coin doesn't use up a price
    // of the row.
    CHECK(Find<Caravaner>("Caravaner").GetCharacterInt("CaravanPriceIndex") == 1);
}

TEST_CASE("Without money nobody rides, and the caravaner begins anew") {
    Game game(Stop());
    // The first price is 2, so a single coin is just too little, and it must still be there
    // afterwards.
    CHECK(Ride(game, 1) == -1);
    CHECK(PlayerGear::GetMoney() == 1);
    CHECK(Find<Caravaner>("Caravaner").GetCharacterString("dialogPoint") == "notEnoughMoney");
    CHECK(Visit(game, Find("Caravaner")) == "intro");
}

TEST_CASE("On his day off the caravaner never runs out of words, of which he has few") {
    Game game(TalkScene("- {use: people/caravaner-at-rest.template, at: [1.5, 0]}"));
    PersistentDialog::SetOtherCharacterInt("Caravaner", "CaravanerFamiliar", 1);
    // The greeting for those who know him comes once. The loop line is asked for twice, to show
    // that it follows on itself.
    for (const char* point : {"cryptFamiliar", "cryptLoop", "cryptLoop"}) {
        game.RunSeconds(0.7f);
        Find("Caravaner").OnInteract();
        Read(game);
        CHECK(Find("Caravaner").GetCharacterString("dialogPoint") == point);
    }
}

TEST_CASE("A caravan's music is heard beside it, where the place's music makes way, and not in the whole country") {
    Game game(Stop());
    const AudioSource& music = *Find<Caravaner>("Caravaner").caravanMusic;
    game.RunSeconds(0.2f);
    CHECK(music.IsPlaying());
    CHECK(music.volume > 0.5f);
    const auto loudnessOfPlace = [] {
        // Starts at 0, so the -80 expected beside the caravan can only come from the mixer.
        float decibels = 0;
        AudioManager::GetAudioMixer()->GetParameter("MusicVol", decibels);
        return decibels;
    };
    CHECK(loudnessOfPlace() == -80);
    MovePlayer({0, -20});
    game.RunFrames(2);
    CHECK(music.volume == 0);
    CHECK(loudnessOfPlace() == 0);
}

TEST_CASE("When the caravaner leans in, the world is dark and still until he laughs or is left") {
    Game game(Stop());
    Caravaner& caravaner = Find<Caravaner>("Caravaner");
    caravaner.PerformCustomAction("leanIn");
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    // The part above runs anew for each of the two ways. Both have to give control back, also the
    // one where he is switched off in the middle of it.
    SUBCASE("he laughs") { caravaner.PerformCustomAction("laugh"); }
    SUBCASE("he is gone") { caravaner.object->SetActive(false); }
    CHECK(ScenePlayer::PlayerControlEnabled());
}

TEST_CASE("Whoever arrives by caravan hears the place's music there") {
    Game game(Stop());
    GameSystem::SetSessionFloat("JustCaravaned", 1);
    Scenes::Load("Test");
    game.RunSeconds(0.2f);
    CHECK_FALSE(Find<Caravaner>("Caravaner").caravanMusic->IsPlaying());
    // Starts at the silent value, so the check for 0 can't pass unless the mixer has been read.
    float decibels = -80;
    AudioManager::GetAudioMixer()->GetParameter("MusicVol", decibels);
    CHECK(decibels == 0);
}

TEST_CASE("Whoever quits after paying the caravaner, and before the ride, has his coins again") {
    Game game(Stop());
    PlayerGear::AddMoney(10 - PlayerGear::GetMoney());
    REQUIRE(Visit(game, Find<Caravaner>("Caravaner"), {0}) == "introYes");
    Answer(0);
    // The first price of 2 is taken from the 10 coins with the second yes, before any ride begins.
    CHECK(PlayerGear::GetMoney() == 8);
    // Neither does a ride begin that he hears announced while the picture fades.
    GameController::Leave(GameController::WayOut::Quit);
    Read(game);
    Scenes::Load("Test");
    game.RunSeconds(0.5f);
    CHECK(PlayerGear::GetMoney() == 10);
    // The price is still the first one, not 7, so the broken-off ride hasn't moved the row on
    // either.
    CHECK(Ride(game) == 2);
}
