/*
 * Plays the same events with logging off and then on, and compares the file that results.
 */
#include "game/save/EventSaver.h"

#include "Game.h"
#include "engine/core/Life.h"
#include "engine/platform/Files.h"
#include "game/save/AnalyticsSystem.h"

TEST_CASE("The event log keeps still unless it is switched on") {
    Game game("- {object: Events, EventSaver: {enableServerUpload: false}}");
    // Of these calls only the warp leaves a line in the file. The pause comes last because the
    // file is read right after it, with no frame in between.
    const auto play = [] {
        AnalyticsSystem::OnWarp("Gate");
        AnalyticsSystem::OnOddTap({1, 2, 0}, 90);
        AnalyticsSystem::OnEnemyHit();
        AnalyticsSystem::OnOddTap({3, 4, 0}, 90);
        AnalyticsSystem::OnItemGet(nullptr);
        Life::TellPause(true);
    };
    game.RunFrames(60, 0.1f);
    play();
    CHECK_FALSE(Files::Exists("quillmarshEvents.txt"));

    // Both switches are static, so they are turned off again before the checks, or later tests
    // would log as well.
    EventSaver::LOGGING_ENABLED = AnalyticsSystem::EVENTLOG_ENABLED = true;
    play();
    EventSaver::LOGGING_ENABLED = AnalyticsSystem::EVENTLOG_ENABLED = false;
    std::vector<std::string> lines;
    REQUIRE(Files::ReadLines("quillmarshEvents.txt", lines));
    REQUIRE(lines.size() == 1);
    CHECK(lines[0].ends_with(": ENTER_AREA: Gate(Health:null, Money:0)"));
    CHECK(EventSaver::GetEventLogString() == "");
}
