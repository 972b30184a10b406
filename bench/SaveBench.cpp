/*
 * Times the saving of 10,000 keys: a full save against a plain write of the same bytes, then the
 * share of it that falls on a single frame.
 */
#include "Bench.h"
#include "TemporaryData.h"
#include "engine/platform/Files.h"
#include "game/save/GameFileManager.h"

BENCH("save") {
    const TemporaryFolder folder;
    Files::SetUserFolder(folder.path);
    for (int i = 0; i < 10000; ++i) {
        const std::string key = "Chest" + std::to_string(i) + ".Props.Forest.opened";
        // Of ten keys one is a float, one a string and eight are whole numbers.
        if (i % 10 == 0) GameFileManager::SetFloat(key, 0.1f * static_cast<float>(i));
        else if (i % 10 == 1) GameFileManager::SetString(key, "item.AliceSword");
        else GameFileManager::SetInt(key, i);
    }
    const double save = Milliseconds([] { GameFileManager::Save(); });
    std::string text;
    if (!Files::Read("save.json", text)) return;
    const double floor = Milliseconds([&] { (void)Files::Write("plain.json", text); });
    PrintRow("10,000 keys saved (floor: the same bytes written)", save, floor);
    PrintLimit("10,000 keys saved", save, 20);
    int round = 0;
    double best = 1e9;
    for (int i = 0; i < 15; ++i) {
        // Waits, untimed, for the write of the round before, then changes a key so that there is
        // something new to save.
        GameFileManager::WaitForWrites();
        GameFileManager::SetInt("round", ++round);
        best = std::min(best, Milliseconds([] { GameFileManager::SaveIfDue(); }, 1));
    }
    PrintLimit("the frame that begins it", best, 5);
    // Times 1000 turns milliseconds into microseconds.
    PrintLimit("a frame without changes", Milliseconds([] { GameFileManager::SaveIfDue(); }) * 1000, 1, "us");
    GameFileManager::Save();
}
