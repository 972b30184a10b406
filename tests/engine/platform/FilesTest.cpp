/*
 * Checks that file names stay within the player's folder and that preferences outlast a restart.
 * The values are set, the game is stopped and started, and they are read back, the second time
 * from a broken file.
 */
#include "engine/platform/Files.h"

#include "Game.h"
#include "engine/platform/Preferences.h"

TEST_CASE("A name can't lead out of the player's folder") {
    Game game;
    std::string content;
    // The length of 3 keeps the zero byte and what follows it in the name.
    for (const std::string& name : {std::string(), std::string("../data"), std::string("a/../../b"), std::string("/etc/hostname"), std::string("a\0b", 3)}) {
        CAPTURE(name);
        CHECK_FALSE(Files::Write(name, "x"));
        CHECK_FALSE(Files::Read(name, content));
        CHECK_FALSE(Files::Remove(name));
    }
    CHECK(Files::Write("notes/deep/a.txt", "one\ntwo"));
    CHECK(Files::Append("notes/deep/a.txt", "\n\nthree\n"));
    std::vector<std::string> lines;
    CHECK(Files::ReadLines("notes/deep/a.txt", lines));
    // The text is "one\ntwo\n\nthree\n": an empty line counts, the closing line break adds none.
    CHECK(lines == std::vector<std::string>{"one", "two", "", "three"});
    CHECK_FALSE(Files::Read("notes/deep", content));
    CHECK(Files::Remove("notes/deep/a.txt"));
    CHECK_FALSE(Files::Exists("notes/deep/a.txt"));
}

TEST_CASE("Preferences last, and keep what kind of value they are") {
    Game game;
    Preferences::SetInt("zero", 0);
    Preferences::SetFloat("volume", 0.1f);
    Preferences::SetString("name", "Jörg \"the quill\"");
    game.RunFrames(1);
    CHECK(Files::Exists("preferences.json"));
    // No frame passes before Stop, so stopping has to write it.
    Preferences::SetFloat("volume", 3);

    game.Stop();
    game.Start();
    CHECK(Preferences::GetInt("zero", -1) == 0);
    CHECK(Preferences::GetFloat("volume") == 3);
    // A float asked for as an int gives the fallback, not 3.
    CHECK(Preferences::GetInt("volume", -1) == -1);
    CHECK(Preferences::GetString("name") == "Jörg \"the quill\"");
    CHECK(Preferences::GetString("other", "none") == "none");

    game.Stop();
    REQUIRE(Files::Write("preferences.json", "{\"zero\": "));
    game.Start();
    CHECK(Preferences::GetInt("zero", -1) == -1);
    CHECK(game.TakeLog().find("damaged") != std::string::npos);
    CHECK(Files::Exists("preferences_damaged.json"));
}
