/*
 * Turns the key that the bookshelf recorded for rolling into lines of a dialog. StartScene stores
 * the key before the base class starts the scene, since GetNextPoint picks the touch or the
 * controller line from it and then the line for the button. A flag set with the button's line
 * decides whether a closing line follows.
 */
#include "game/companions/joxxi/StudentFoxDodgeRollComboScene.h"

#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/world/things/SwipeBookshelf.h"

void StudentFoxDodgeRollComboScene::StartScene() {
    // She may read it before he does.
    SwipeBookshelf::RecordRollButton();
    rollbuttonKey = SwipeBookshelf::GetRollButtonKey();
    Log::Message("StudentFoxDodgeRollComboScene: " + rollbuttonKey);
    Base::StartScene();
}

NextPoint StudentFoxDodgeRollComboScene::GetNextPoint(const std::string& point) {
    const std::string talk = "LibraryBookIntermediateCombatRiviz";
    if (point == talk) return {talk + (rollbuttonKey == SwipeBookshelf::TOUCH_KEY ? "Touch" : "Controller")};
    if (point == talk + "Controller") {
        const std::string button = GetButtonName();
        return {talk + "Button" + button, [this, button] { rivizButtonResponse = button != "Generic"; }};
    }
    if (!rivizButtonResponse) return {};
    // Clears the flag along with the closing line, which would otherwise lead to itself again.
    return {talk + "End", [this] { rivizButtonResponse = false; }};
}

std::string StudentFoxDodgeRollComboScene::GetButtonName() const {
    const std::string key = Text::Trim(rollbuttonKey);
    if (Text::ToUpper(key) == "SPACE") return "Space";
    if (Text::ToUpper(key).ends_with("SHIFT")) return "Shift";
    // Compares whole names, because a search for the letter R would also find "TRIGGER".
    for (const char* name : {"Z", "Y", "A", "B", "X", "Cross", "Circle", "Triangle", "Square", "R", "Escape", "Backspace"}) {
        if (key == Text::ToUpper(name)) return name;
    }
    if (key.find("SHOULDER") != std::string::npos) return "Shoulder";
    return key.find("TRIGGER") != std::string::npos ? "Trigger" : "Generic";
}

REGISTER_COMPONENT(StudentFoxDodgeRollComboScene)
