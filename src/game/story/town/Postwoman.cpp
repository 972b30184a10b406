#include "game/story/town/Postwoman.h"

#include "engine/data/Register.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/save/SaveManager.h"

/// While she leads him she waits for the player long before she gives him up: one call after the other.
static constexpr float LeadingForgetRange = WaypointDialog::LEAD_WAIT_DISTANCE + 5;

void Postwoman::FirstFrame() {
    Base::FirstFrame();
    usualForgetRange = forgetRange;
}

NextPoint Postwoman::GetNextPoint(const std::string& point) {
    const int answer = GetCharacterOptionResult("hello");
    // What she says among the voters doesn't count: whoever hasn't answered her greeting has yet to meet her.
    if (point == DIALOG_KEY_INITIAL_VALUE || answer < 0) return "hello";
    if (point == "hello") return answer == 0 ? "expectsLetter" : "expectsNothing";
    if (GetCharacterInt(knowsPlayerNameKey) != 1) return AskName("askName", "showHome");
    if (!HasLedPlayerHome()) return IsWaypointing() ? "onTheWay" : "showHomeAgain";

    if (SaveManager::GetCurrentTimePeriod() == GetTimeLastSpoke()) return "sameDay";
    if (!HasSaidDialogLine("nextDay")) return "nextDay";
    // She hasn't forgotten whether the player was waiting for a letter.
    return answer == 0 ? "anotherDayLetter" : "anotherDay";
}

void Postwoman::OnDialogCompletion() {
    Base::OnDialogCompletion();
    if (!GetCharacterString(DIALOG_KEY).starts_with("showHome") || !wayHome || IsWaypointing()) return;
    forgetRange = LeadingForgetRange;
    NavigatePath(wayHome);
}

void Postwoman::OnPathComplete(Ref<WaypointNodePath> aPath) {
    Base::OnPathComplete(aPath);
    if (aPath == wayHome) ShowHouse();
}

Routine Postwoman::ShowHouse() {
    co_await Until([this] { return TextBubble::IsNoticeable(object) && !DialogManager::IsDialogQueued(); });
    forgetRange = usualForgetRange;
    if (HasLedPlayerHome()) co_return;
    SetCharacterInt("LedPlayerHome", 1);
    SayDialogAsynchSequence("atHome");
}

REGISTER_COMPONENT(Postwoman, FIELDS(wayHome))
