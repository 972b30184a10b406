/*
 * Plays the credits for each number of friends and checks their timing, their last words, their
 * text tags, their music and the song file they leave behind. The ending follows from the
 * befriended flags in Story, which are set after the Game is made and before the credits start.
 * The song depends on saved values instead, so that test rolls the credits several times in one
 * Game and changes the save and the files in between.
 */
#include "game/interface/screens/CreditsController.h"

#include <filesystem>
#include <numeric>

#include "Game.h"
#include "GameScene.h"
#include "engine/audio/Audio.h"
#include "engine/audio/AudioClip.h"
#include "engine/platform/Files.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/SpriteText.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

namespace {
const std::string Credits = "- {use: stage/dialog.template}\n- {use: interface/credits.template}";

std::string Song() {
    std::string file;
    // Empty also stands for a file that can't be read, which is how the tests see that there is
    // none.
    return Files::Read("What she hummed.wav", file) ? file : "";
}
}

TEST_CASE("Each ending has its credits, and they stop with its last words") {
    struct {
        int friends;
        const char* last;
    } const endings[] = {{0, "EndAlone"}, {1, "EndSome"}, {3, "EndAll"}};
    for (const auto& each : endings) {
        CAPTURE(each.friends);
        Game game(GameScene(Credits));
        if (each.friends > 0) Story::befriendedRiviz = true;
        if (each.friends > 1) Story::befriendedJoxxi = true;
        if (each.friends > 2) Story::befriendedRodazu = true;
        game.RunFrames(2);
        const Ref<CreditsController> credits = Object::FindAny<CreditsController>();
        credits->StartCredits();
        // A second start must change nothing; the times below are counted from the first.
        credits->StartCredits();
        game.RunSeconds(14);
        // The text stands still for the first 14 seconds. It still scrolls after 72 and has
        // stopped by 76, and the achievement comes in that last stretch.
        CHECK(credits->creditsContainer->LocalPosition().y == 0);
        game.RunSeconds(58);
        CHECK(credits->scrollCreditsBlock);
        CHECK_FALSE(AchievementController::IsAchievementUnlocked(AchievementController::FixTheIsland));
        game.RunSeconds(4);
        CHECK_FALSE(credits->scrollCreditsBlock);
        CHECK(credits->GetFinalCreditsObject()->GetName() == each.last);
        CHECK(credits->GetFinalCreditsObject()->Position() == credits->Position());
        // Comparing the two truths checks both sides: with three friends it is unlocked, with
        // fewer it stays locked.
        CHECK(AchievementController::IsAchievementUnlocked(AchievementController::FixTheIsland) == (each.friends == 3));
    }
}

TEST_CASE("Tags of the credits count in their own ending only") {
    Game game(GameScene(Credits));
    const Ref<CreditsController> credits = Object::FindAny<CreditsController>();
    const std::string text = "<green>a</green><BadEndGlitch>b</BadEndGlitch><NormalEndGlitch>c</NormalEndGlitch>";
    // The place in this list is the ending's number: 0 drops the green and glitches b, 1 colours a
    // and glitches c, 2 only colours a.
    const char* const wanted[] = {"a<font.weirdDelayed>b</font>c", "<color=#9FC46E>a</color>b<font.weirdDelayed>c</font>", "<color=#9FC46E>a</color>bc"};
    for (int ending = 0; ending < 3; ++ending) {
        credits->endingType = ending;
        CHECK(credits->FormatCreditsText(text) == wanted[ending]);
    }
}

TEST_CASE("The player gets the song once, after he has heard it") {
    Game game(GameScene(Credits));
    const auto roll = [&] {
        const Ref<CreditsController> credits = Object::FindAny<CreditsController>();
        credits->playOnce = true;
        credits->aliceSaveMusic = AudioClip::Make("hum", 2, 8000, {0, 0.5f, -0.5f, 3, -3, 1});
        credits->StartCredits();
    };
    game.RunFrames(2);
    roll();
    CHECK(Song().empty());
    CHECK_FALSE(SaveManager::IsPlayTrueTitleTheme());

    SaveManager::SetInt("AliceAbyssScene", 1);
    // Something stands in its way; the next credits try again.
    REQUIRE(Files::Write("What she hummed.wav/x", "x"));
    roll();
    CHECK(SaveManager::IsPlayTrueTitleTheme());
    CHECK_FALSE(SaveManager::HasExportedAliceSong());
    CHECK(game.TakeLog().find("The song couldn't be saved") != std::string::npos);
    std::filesystem::remove_all(Files::UserPath("What she hummed.wav"));

    roll();
    const std::string song = Song();
    // 44 bytes of header, then six samples of two bytes each.
    REQUIRE(song.size() == 44 + 12);
    CHECK(song.substr(0, 4) == "RIFF");
    // The samples 3 and -3 are beyond the range and get clipped, so 3 gives the same bytes as 1.
    // The length 12 is needed because the text begins with a zero byte, where a plain C string
    // would end.
    CHECK(song.substr(44) == std::string("\x00\x00\xff\x3f\x01\xc0\xff\x7f\x01\x80\xff\x7f", 12));
    CHECK(SaveManager::HasExportedAliceSong());

    REQUIRE(Files::Remove("What she hummed.wav"));
    // The saved mark decides and not the file, so a song he has thrown away isn't written again.
    roll();
    CHECK(Song().empty());
}

TEST_CASE("Each friend who came along is heard in the credits' song") {
    double before = 0;
    for (int friends = 0; friends <= 3; ++friends) {
        CAPTURE(friends);
        Game game(GameScene(Credits + "\n- {use: stage/sounds.template}"));
        if (friends > 0) Story::befriendedRiviz = true;
        if (friends > 1) Story::befriendedJoxxi = true;
        if (friends > 2) Story::befriendedRodazu = true;
        game.RunFrames(2);
        std::vector<float> heard;
        Audio::Record(&heard);
        Object::FindAny<CreditsController>()->StartCredits();
        game.RunSeconds(10);
        // The recorder holds a pointer to this round's vector and must let go before the vector is
        // gone.
        Audio::Record(nullptr);
        // The sum of the squares measures loudness, and each friend has to add more than a tenth
        // to it. The 0.0 makes the sum a double.
        const double loud = std::inner_product(heard.begin(), heard.end(), heard.begin(), 0.0);
        CHECK(loud > before * 1.1);
        CHECK(loud > 0);
        before = loud;
    }
}
