/*
 * Turns the engine's names for keys and buttons into words for the player, taken from the dialog
 * texts or from what the gamepad's maker prints on them. A name without an entry comes back
 * unchanged.
 */
#include "game/dialog/ButtonNames.h"

#include "engine/input/Input.h"
#include "engine/platform/Text.h"
#include "game/dialog/DialogManager.h"

std::string ButtonName(const std::string& englishName) {
    // "Left Shift" is looked up as "key.leftshift".
    const std::string key = "key." + Text::ToLower(Text::Replace(englishName, " ", ""));
    return DialogManager::DialogKeyExists(key) ? Text::Trim(DialogManager::GetDialogFromKey(key)) : englishName;
}

std::string MakersName(const std::string& button) {
    struct Button {
        const char* name;
        const char* onPlayStation;
        const char* onNintendo;
    };
    // Matched by place on the pad: the lower button is "A" to the engine and "B" on Nintendo's.
    static constexpr Button buttons[] = {{"A", "Cross", "B"},    {"B", "Circle", "A"}, {"X", "Square", "Y"},
                                         {"Y", "Triangle", "X"}, {"RB", "RB", "R"},    {"LB", "LB", "L"}};

    const auto isPad = [pad = Input::GamepadName()](const char* maker) { return pad.find(maker) != std::string::npos; };
    const bool isPlayStation = isPad("DualShock") || isPad("DualSense");
    if (!isPlayStation && !isPad("Switch")) return button;
    for (const Button& each : buttons) {
        if (button == each.name) return isPlayStation ? each.onPlayStation : each.onNintendo;
    }
    return button;
}
