/*
 * Leads a character through his story point by point and keeps his place in the save, so that a
 * talk that was broken off can be taken up again. AdvanceDialog picks the point, SayDialogSequence
 * queues its numbered lines with DialogManager, and an end trigger or a chosen option marks the
 * point as finished. A line may go to another speaker before it takes effect here. Lines beside
 * the dialog take a path of their own and share one bubble, currentAsynchBubble, which closes when
 * a dialog sequence begins.
 */
#include "game/characters/npc/PersistentDialog.h"

#include <algorithm>

#include "engine/audio/AudioClip.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogConditions.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/save/SaveManager.h"

namespace {

/// Where a number at the end of a key begins; its length when there is none.
size_t FindTrailingNumber(const std::string& key) {
    // A key made of digits alone has no such character, so its number begins at 0. "shop12" gives
    // 4, and "shop" gives 4 too, which is its length.
    const size_t last = key.find_last_not_of("0123456789");
    return last == std::string::npos ? 0 : last + 1;
}

// Without a dot, npos + 1 wraps round to 0 and the whole key comes back. "a.b.3" gives "3".
std::string LastPart(const std::string& key) { return key.substr(key.find_last_of('.') + 1); }
}

void PersistentDialog::FirstFrame() {
    Base::FirstFrame();
    // The flag is saved under the character's name, so the setup runs once for the character and
    // not once for each object that plays him.
    if (GetCharacterInt("initialized") == 1) return;
    SetCharacterInt("initialized", 1);
    // A scene that switched him on may have set his first point already.
    if (GetCharacterString(DIALOG_KEY).empty()) SetCurrentDialogKey(DIALOG_KEY_INITIAL_VALUE);
    InitializeVariables();
    SetCharacterInt(DIALOG_INTERRUPTED_KEY, 0);
    // Lines are counted from 1, so a repeat begins at the first line until a line's .save has
    // recorded a later one.
    SetCharacterInt(DIALOG_INTERRUPTED_INDEX_KEY, 1);
}

// ---- What he remembers. ----

std::string PersistentDialog::GetCharacterString(const std::string& aKey) { return GetOtherCharacterString(GetCharacterName(), aKey); }
void PersistentDialog::SetCharacterString(const std::string& aKey, const std::string& aValue) { SetOtherCharacterString(GetCharacterName(), aKey, aValue); }
int PersistentDialog::GetCharacterInt(const std::string& aKey) { return GetOtherCharacterInt(GetCharacterName(), aKey); }
void PersistentDialog::SetCharacterInt(const std::string& aKey, int aValue) { SetOtherCharacterInt(GetCharacterName(), aKey, aValue); }
float PersistentDialog::GetCharacterFloat(const std::string& aKey) { return GetOtherCharacterFloat(GetCharacterName(), aKey); }
void PersistentDialog::SetCharacterFloat(const std::string& aKey, float aValue) { SetOtherCharacterFloat(GetCharacterName(), aKey, aValue); }

// Objects with the same character name get the same prefix and so share what is remembered. What
// belongs to one object has to carry its absolute name in the key, as "LastLine." does.
std::string PersistentDialog::GetOtherCharacterKeyPrefix(const std::string& aCharacterName) { return std::string(DIALOG_PREFIX) + "." + aCharacterName + "."; }
std::string PersistentDialog::GetOtherCharacterString(const std::string& aCharacterName, const std::string& aKey) {
    return SaveManager::GetString(GetOtherCharacterKeyPrefix(aCharacterName) + aKey);
}
void PersistentDialog::SetOtherCharacterString(const std::string& aCharacterName, const std::string& aKey, const std::string& aValue) {
    SaveManager::SetString(GetOtherCharacterKeyPrefix(aCharacterName) + aKey, aValue);
}
// A number that was never saved reads as -1. Flags are therefore compared with 1, and the result
// of an open question is set to -1 as well.
int PersistentDialog::GetOtherCharacterInt(const std::string& aCharacterName, const std::string& aKey) {
    return SaveManager::GetInt(GetOtherCharacterKeyPrefix(aCharacterName) + aKey, -1);
}
void PersistentDialog::SetOtherCharacterInt(const std::string& aCharacterName, const std::string& aKey, int aValue) {
    SaveManager::SetInt(GetOtherCharacterKeyPrefix(aCharacterName) + aKey, aValue);
}
float PersistentDialog::GetOtherCharacterFloat(const std::string& aCharacterName, const std::string& aKey) {
    return SaveManager::GetFloat(GetOtherCharacterKeyPrefix(aCharacterName) + aKey, -1);
}
void PersistentDialog::SetOtherCharacterFloat(const std::string& aCharacterName, const std::string& aKey, float aValue) {
    SaveManager::SetFloat(GetOtherCharacterKeyPrefix(aCharacterName) + aKey, aValue);
}

// The texts of a point lie under this key. A line adds a dot and its number, and an effect of that
// line adds a further part, as in ".3.pause".
std::string PersistentDialog::GetFullCharacterDialogKey(const std::string& aDialogKey) { return GetCharacterKeyPrefix() + DIALOG_KEY + "." + aDialogKey; }

// ---- Talking. ----

void PersistentDialog::StartDialog() {
    if (DialogManager::IsDialogRunning()) return;
    BeginTalk();
    PerformNextDialog();
    // If he had nothing to say, his talk is over. Otherwise he would take somebody else's next dialog for his own and break it
    // off when the player walks away.
    if (!DialogManager::IsDialogQueued()) isMyDialogRunning = false;
}

// Marks the coming dialog as his own and asks to be told when it is over, at which InteractionDone
// takes the mark back. It has to run before a sequence sets openPoint, because it clears that
// field.
void PersistentDialog::BeginTalk() {
    // The next line of what he is calling out would end this talk.
    asynchDialogSequenceCoroutine.Stop();
    openPoint.clear();
    isMyDialogRunning = true;
    DialogManager::AddDialogOverListener({this, &PersistentDialog::InteractionDone});
}

// Neither half is enough: a running dialog may be somebody else's, and his mark is set before his
// first line is queued.
bool PersistentDialog::IsMyDialogRunning() const { return isMyDialogRunning && DialogManager::IsDialogRunning(); }

void PersistentDialog::InteractionDone() {
    Base::InteractionDone();
    isMyDialogRunning = false;
}

void PersistentDialog::CancelMyDialogs() {
    // This call ends whatever dialog there is, so it is made only while the running one is his.
    if (IsMyDialogRunning()) DialogManager::CancelAllDialog();
    asynchDialogSequenceCoroutine.Stop();
}

// Either takes up the interrupted point again or moves on to the next one. In the second case the
// marks of the old point are reset first, because GetFormattedNextDialogKey asks about the
// interruption once more.
void PersistentDialog::AdvanceDialog(bool ignoreInterrupts) {
    rerunningInterruptedDialog = !ignoreInterrupts && WasLastDialogInterrupted() && ShouldRepeatIfInterrupted();
    if (!rerunningInterruptedDialog) {
        SetCharacterInt(DIALOG_INTERRUPTED_INDEX_KEY, 1);
        SetCharacterInt(DIALOG_REPEAT_IF_INTERRUPTED_KEY, 0);
    }
    const std::string next = GetFormattedNextDialogKey(true);
    // From here on the point counts as interrupted, until OnDialogCompletion or
    // SaveDialogOptionResult takes that back. It must come after the choice of the point, which
    // still depends on how the last talk ended.
    SetCharacterInt(DIALOG_INTERRUPTED_KEY, 1);
    PerformNextDialog(next);
    // Only the interrupted point begins at the line where it broke off; the next ones begin at their first.
    rerunningInterruptedDialog = false;
}

// An empty key means that there is no further point: nothing is saved or queued. Otherwise the
// point is saved before its lines are queued, because a .continue asks for the following point
// while SayDialogSequence is still running.
void PersistentDialog::PerformNextDialog(const std::string& nextDialogKey) {
    if (nextDialogKey.empty()) return;
    MissNothing(nextDialogKey);
    SetCurrentDialogKey(nextDialogKey);
    SayDialogSequence(GetFullCharacterDialogKey(nextDialogKey));
}

// A point to be repeated is the saved one, and no change is taken for it. With makeChanges false
// this only looks ahead, as HasDialog does.
std::string PersistentDialog::GetFormattedNextDialogKey(bool makeChanges) {
    if (WasLastDialogInterrupted() && ShouldRepeatIfInterrupted()) return GetCharacterString(DIALOG_KEY);
    return GetNextDialogKey(makeChanges);
}

// DecideNextPoint may only decide. What it wants to save belongs into the change of the NextPoint,
// since HasDialog asks the same question without any talk taking place. The save's change count,
// compared before and after, shows whether that rule was broken.
std::string PersistentDialog::GetNextDialogKey(const std::string& aCurrentKey, bool makeChanges) {
    const int changes = GameFileManager::ChangeCount();
    const NextPoint next = DecideNextPoint(aCurrentKey);
    if (GameFileManager::ChangeCount() != changes) {
        Log::Error(Describe() + " saves something when asked what comes after \"" + aCurrentKey + "\". Return it as the change of the next point.");
    }
    return next.Take(makeChanges);
}

// Counts on in two ways. The whole point is tried as a number first, so "4" leads to "5". If there
// is no such point, the number at its end is raised, so "shop2" leads to "shop3", but only if this
// same object spoke last. An empty result means that nothing follows.
NextPoint PersistentDialog::GetNextPoint(const std::string& point) {
    int number = 0;
    Text::ParseInt(point, number);
    const std::string candidate = std::to_string(number + 1);
    if (CharacterDialogSequenceExists(candidate)) return candidate;
    // Another object of the same character has told that part of the story.
    if (GetCharacterString("LastDialogIncrementObject") != GetAbsoluteName()) return "";

    const size_t start = FindTrailingNumber(point);
    // Without a number at the end, start equals the length of the point, for which substr still
    // gives an empty text and doesn't throw.
    if (!Text::ParseInt(point.substr(start), number)) return "";
    const std::string next = point.substr(0, start) + std::to_string(number + 1);
    return CharacterDialogSequenceExists(next) ? next : "";
}

// A point exists if it has a first line, a text of its own or a question. One whose lines began at
// 2 wouldn't count, and SayDialogSequence would stop before them too.
bool PersistentDialog::CharacterDialogSequenceExists(const std::string& aShortDialogKey) {
    const std::string key = GetFullCharacterDialogKey(aShortDialogKey);
    return DialogManager::DialogKeyExists(key + ".1") || DialogManager::DialogKeyExists(key) || DialogManager::DialogKeyExists(key + ".optionText");
}

bool PersistentDialog::HasDialog() {
    const std::string next = GetFormattedNextDialogKey(false);
    return !next.empty() && CharacterDialogSequenceExists(next);
}

// This only reports. The callers go on with the point even when it has no text.
void PersistentDialog::MissNothing(const std::string& point) {
    if (CharacterDialogSequenceExists(point)) return;
    // Some points are only a moment in which something else happens: a wait, an item shown.
    if (point.starts_with("waitFor") || point == Text::ToUpper(point)) return;
    Log::Error(GetCharacterName() + " has nothing to say: there is no text " + GetFullCharacterDialogKey(point) + ".1.");
}

// Says a point without saving it as the current one or marking it as interrupted, so by itself it
// doesn't move the story on.
void PersistentDialog::SayDialog(const std::string& shortDialogKey) {
    MissNothing(shortDialogKey);
    BeginTalk();
    SayDialogSequence(GetFullCharacterDialogKey(shortDialogKey));
}

void PersistentDialog::SayDialogUi(const std::string& shortDialogKey) {
    BeginTalk();
    SayDialogUiSequence(GetFullCharacterDialogKey(shortDialogKey));
}

// Queues the whole point at once: its lines, then either its question or the end, behind which a
// .continue puts the next point. Conditions are therefore asked while the lines are being queued
// and not when the player reaches them.
void PersistentDialog::SayDialogSequence(const std::string& fullDialogKey) {
    BeginSequence(fullDialogKey);
    for (int line = rerunningInterruptedDialog ? GetDialogInterruptSaveIndex() : 1;; ++line) {
        const std::string key = fullDialogKey + "." + std::to_string(line);
        // The first missing number ends the point, so a gap in the numbering hides the lines
        // behind it. A line whose condition fails is merely skipped.
        if (!DialogManager::DialogKeyExists(key)) break;
        if (!DialogConditions::IsTrueNow(key)) continue;
        if (HasPart(key, ".response")) {
            // The player's single reply. Its listener is empty, so in contrast to the question
            // below it saves no result and doesn't choose the next point.
            AddOptionBubble(key, {{key + ".response", 0}}, {});
        } else {
            AddTextBubble(key);
        }
    }
    if (HasPart(fullDialogKey, ".optionText")) {
        // Kept in a field because the answer comes after this method has returned, and
        // SaveDialogOptionResult needs to know which question it belongs to.
        optionDialogKey = LastPart(fullDialogKey);
        // Whoever leaves without a word hasn't answered what he did the time before.
        SetCharacterInt(optionDialogKey + ".result", -1);
        // The listener is bound to this object, so the answer is saved here even when another
        // subject asks the question.
        AddOptionBubble(fullDialogKey + ".optionText", GetChoices(fullDialogKey), {this, &PersistentDialog::SaveDialogOptionResult});
    } else {
        ContinueOrEnd(fullDialogKey);
    }
    FinishSequence();
}

void PersistentDialog::SayDialogUiSequence(const std::string& fullDialogKey) {
    BeginSequence(fullDialogKey);
    for (int line = 1;; ++line) {
        const std::string key = fullDialogKey + "." + std::to_string(line);
        if (!DialogManager::DialogKeyExists(key)) break;
        if (DialogConditions::IsTrueNow(key)) AddUiTextBubble(key);
    }
    ContinueOrEnd(fullDialogKey);
    FinishSequence();
}

// BeginTalk has to come first, since it empties openPoint, which is then filled with the first
// point of the talk.
void PersistentDialog::BeginSequence(const std::string& fullDialogKey) {
    // He may go on when the dialog was over already, as after the player has written his name.
    if (!isMyDialogRunning) BeginTalk();
    CloseAsynchBubble();
    // Points that follow by themselves are said again with the first one.
    if (openPoint.empty()) openPoint = LastPart(fullDialogKey);
    SetSaidDialogLine(LastPart(fullDialogKey));
    lastDialogKey = fullDialogKey;
}

// A .continue queues the next point right behind this one, so a chain of points is one talk. The
// end trigger is left to the last of them, and until it is reached the talk counts as interrupted.
void PersistentDialog::ContinueOrEnd(const std::string& fullDialogKey) {
    if (HasPart(fullDialogKey, ".continue")) {
        PerformNextDialog(true);
    } else {
        AddDialogEndTrigger();
    }
}

// Runs when the lines have been queued, not when they have been read. GetNextPoint compares the
// name saved here with its own to learn which object spoke last.
void PersistentDialog::FinishSequence() {
    SetCharacterInt(TIME_SINCE_LAST_SPOKE, SaveManager::GetCurrentTimePeriod());
    SetCharacterString("LastDialogIncrementObject", GetAbsoluteName());
}

// The texts count options from 1 and the results from 0. A hidden option keeps its number: if
// .option2 isn't shown, .option1 and .option3 still give 0 and 2, so a saved result means the same
// whatever else was on offer.
std::vector<TextOptionChoice> PersistentDialog::GetChoices(const std::string& fullDialogKey) {
    std::vector<TextOptionChoice> choices;
    for (int number = 0;; ++number) {
        const std::string key = fullDialogKey + ".option" + std::to_string(number + 1);
        if (!DialogManager::DialogKeyExists(key)) return choices;
        if (!ShouldShowOption(LastPart(fullDialogKey), number)) continue;
        TextOptionChoice choice(key, number);
        // A price that can't be read is reported, and the option is offered all the same.
        if (HasPart(key, ".price") && !Text::ParseInt(Text::Trim(GetPart(key, ".price")), choice.cost)) {
            Log::Error("The price of " + key + " is no whole number.");
        }
        choices.push_back(choice);
    }
}

// The result must be saved before PerformNextDialog, because the next point may depend on it. The
// interruption must be taken back by then too, or a point with .repeatIfInterrupted would be asked
// again instead of followed.
void PersistentDialog::SaveDialogOptionResult(int aResult) {
    openPoint.clear();
    SetCharacterInt(optionDialogKey + ".result", aResult);
    SetCharacterInt(DIALOG_INTERRUPTED_KEY, 0);
    PerformNextDialog();
}

// The trigger is queued behind the lines, so that the point isn't marked as finished at the moment
// it is queued.
void PersistentDialog::AddDialogEndTrigger() { DialogManager::AddActionTrigger({this, &PersistentDialog::OnDialogCompletion}); }

void PersistentDialog::OnDialogCompletion() {
    openPoint.clear();
    SetCharacterInt(DIALOG_INTERRUPTED_KEY, 0);
}

// ---- Who says a line. ----

void PersistentDialog::AddTextBubble(const std::string& fullDialogKey) {
    // Whoever takes the line adds it with his own effects, sound and bubble, so nothing more may
    // be done with it here.
    if (LetOtherSay(fullDialogKey, [&](PersistentDialog& speaker) { speaker.AddTextBubble(fullDialogKey); })) return;
    ProcessDialogEffects(fullDialogKey);
    OnSelfTalk(fullDialogKey);
    // RepeatLastLine reads this. The absolute name keeps apart objects that share a character.
    SetCharacterString("LastLine." + GetAbsoluteName(), fullDialogKey);
    DialogManager::AddTextBubble(fullDialogKey, GetDialogTarget(), textSoundEffect, customBubblePrefab);
}

// Shows the line again without its effects, so nothing is saved or triggered twice. The speaker
// isn't looked up either, because the line was recorded by the one who said it. An unknown line
// returns before BeginTalk, which would otherwise mark a talk without content.
void PersistentDialog::RepeatLastLine() {
    const std::string line = GetCharacterString("LastLine." + GetAbsoluteName());
    if (!DialogManager::DialogKeyExists(line)) return;
    BeginTalk();
    DialogManager::AddTextBubble(line, GetDialogTarget(), textSoundEffect, customBubblePrefab);
}

void PersistentDialog::AddUiTextBubble(const std::string& fullDialogKey) {
    if (LetOtherSay(fullDialogKey, [&](PersistentDialog& speaker) { speaker.AddUiTextBubble(fullDialogKey); })) return;
    ProcessDialogEffects(fullDialogKey);
    OnSelfTalk(fullDialogKey);
    DialogManager::AddUiTextBubble(fullDialogKey, GetDialogTarget(), textSoundEffect, customBubblePrefab);
}

// Only a subject can take over a question; .partner and .descriptionText aren't looked at. The
// listener travels along, so the answer goes to the one who asked for it.
void PersistentDialog::AddOptionBubble(const std::string& fullDialogKey, const std::vector<TextOptionChoice>& choices, const Listener<int>& resultAction) {
    if (const Ref<PersistentDialog> subject = TakeSubject(fullDialogKey)) {
        OnOtherSubjectTalk(subject, fullDialogKey);
        return subject->AddOptionBubble(fullDialogKey, choices, resultAction);
    }
    ProcessDialogEffects(fullDialogKey);
    DialogManager::AddOptionBubble(fullDialogKey, GetDialogTarget(), textSoundEffect, customBubblePrefab, choices, resultAction);
}

Ref<PersistentDialog> PersistentDialog::TakeSubject(const std::string& line) {
    if (HasPart(line, ".clearSubject")) ClearDialogSubject();
    if (HasPart(line, ".switchSubject")) switchSubject = Text::Trim(GetPart(line, ".switchSubject"));
    const std::string name = HasPart(line, ".subject") ? Text::Trim(GetPart(line, ".subject")) : switchSubject;
    // His own name stops the passing on: the subject who receives the line looks it up again and
    // finds himself.
    if (name.empty() || name == GetCharacterName()) return nullptr;
    const auto found = GetOtherSubjectMap().find(name);
    return found == otherSubjectMap.end() ? nullptr : found->second;
}

// True means that the line is dealt with and the caller must leave it alone, even if nobody says
// it. A subject comes before a partner, and a partner before a description.
bool PersistentDialog::LetOtherSay(const std::string& line, const std::function<void(PersistentDialog&)>& say) {
    if (const Ref<PersistentDialog> subject = TakeSubject(line)) {
        OnOtherSubjectTalk(subject, line);
        say(*subject);
        return true;
    }
    if (HasPart(line, ".partner")) {
        const std::string name = Text::Trim(GetPart(line, ".partner"));
        if (name == GetCharacterName()) return false;
        // A line of a companion who isn't with the player is left out.
        if (!PartnerManager::IsCurrentPartner(name)) return true;
        const Ref<PersistentDialog> partner = PartnerManager::GetCurrentPartnerNPC(name);
        // The partner found may be this very object although the names differ. Without this check
        // he would hand the line to himself without end.
        if (partner == Ref<PersistentDialog>(this)) return false;
        if (partner) say(*partner);
        return true;
    }
    if (HasPart(line, ".descriptionText")) {
        DialogManager::AddTextDescriptionSequence(line);
        return true;
    }
    return false;
}

std::map<std::string, Ref<PersistentDialog>>& PersistentDialog::GetOtherSubjectMap() {
    // The flag is set before the loop, because AddOtherSubject calls this method again. Set
    // afterwards, the two would call each other without end.
    if (!std::exchange(knowsOtherSubjects, true)) {
        for (const Ref<PersistentDialog>& each : otherSubjects) AddOtherSubject(each);
    }
    return otherSubjectMap;
}

void PersistentDialog::AddOtherSubject(Ref<PersistentDialog> aOtherSubject) {
    if (!aOtherSubject) return;
    // The first object of a name keeps the place, and later ones are ignored.
    Ref<PersistentDialog>& place = GetOtherSubjectMap()[aOtherSubject->GetCharacterName()];
    if (!place) place = aOtherSubject;
}

void PersistentDialog::RemoveOtherSubject(Ref<PersistentDialog> aOtherSubject) {
    // Asking for the map fills it first if need be. Otherwise a subject listed in otherSubjects
    // would come back at the first use.
    if (aOtherSubject) GetOtherSubjectMap().erase(aOtherSubject->GetCharacterName());
}

// ---- Effects of lines. ----

bool PersistentDialog::HasPart(const std::string& key, const char* part) { return DialogManager::DialogKeyExists(key + part); }

std::string PersistentDialog::GetPart(const std::string& key, const char* part) { return DialogManager::GetDialogFromKey(key + part); }

// Anything but "false" counts as true, even an empty text. Case matters here, so the caller turns
// the text into lower case first.
bool PersistentDialog::IsTrue(const std::string& text) { return Text::Trim(text) != "false"; }

void PersistentDialog::AddAction(const Listener<>& action) { DialogManager::AddActionTrigger(action); }

void PersistentDialog::ProcessDialogEffects(const std::string& aDialogKeyIndex) {
    const std::string& line = aDialogKeyIndex;
    int number = 0;
    // Only a numbered line can be a place to resume: a key that ends in ".3" records 3, while one
    // that ends in ".optionText" has no number to record.
    if (Text::ParseInt(LastPart(line), number)) {
        AddEffect(line, ".save", [this, number] { SetCharacterInt(DIALOG_INTERRUPTED_INDEX_KEY, number); });
    }
    AddEffect(line, ".repeatIfInterrupted",
              [this](const std::string& text) { SetCharacterInt(DIALOG_REPEAT_IF_INTERRUPTED_KEY, IsTrue(Text::ToLower(text))); });
    AddEffect(line, ".customAction", [this](const std::string& text) { PerformCustomAction(text); });
    AddEffect(line, ".shake", [](const std::string& text) {
        const std::vector<std::string> numbers = Text::Split(text, ',');
        // The first value is at least 0.05. The second is at least 0, and 0.007 when it is left
        // out. So "0.01" gives 0.05 and 0.007, and "0.5,0.02" is taken as it stands.
        SceneCamera::ShakeScreen(std::max(GameTools::Parse(numbers[0]), 0.05f), numbers.size() > 1 ? std::max(GameTools::Parse(numbers[1]), 0.0f) : 0.007f);
    });
    // Callers process the effects before they add the bubble, so the pause is added ahead of its
    // line. A negative one becomes 0.
    if (HasPart(line, ".pause")) DialogManager::AddPause(std::max(GameTools::Parse(GetPart(line, ".pause")), 0.0f));
}

// ---- Lines beside the dialog. ----

Ref<TextBubble> PersistentDialog::PerformAsynchDialog(const std::string& aDialogKey) {
    return PerformAsynchDialog(aDialogKey, GetAsynchTextDuration(aDialogKey));
}

Ref<TextBubble> PersistentDialog::PerformAsynchDialog(const std::string& aDialogKey, float duration, bool keepBubbleInCamera) {
    return PerformAsynchDialogRaw(GetFullCharacterDialogKey(aDialogKey), duration, false, false, keepBubbleInCamera);
}

Ref<TextBubble> PersistentDialog::PerformAsynchDialogRaw(const std::string& aFullDialogKey) {
    return PerformAsynchDialogRaw(aFullDialogKey, GetAsynchTextDurationRaw(aFullDialogKey));
}

Ref<TextBubble> PersistentDialog::PerformAsynchDialogRaw(const std::string& aFullDialogKey, float duration, bool forceSay) {
    // A forced line also breaks off his own dialog, because forceSay is handed on as cancelDialog
    // too.
    return PerformAsynchDialogRaw(aFullDialogKey, duration, forceSay, forceSay);
}

Ref<TextBubble> PersistentDialog::PerformAsynchDialogRaw(const std::string& aFullDialogKey, float duration, bool forceSay, bool cancelDialog) {
    return PerformAsynchDialogRaw(aFullDialogKey, duration, forceSay, cancelDialog, true);
}

// The other overloads end here. Without forceSay a line is dropped while his own dialog runs. The
// result is null then, and also when somebody else takes the line, so callers must expect null.
Ref<TextBubble> PersistentDialog::PerformAsynchDialogRaw(const std::string& aFullDialogKey, float duration, bool forceSay, bool cancelDialog,
                                                         bool keepBubbleInCamera) {
    if (cancelDialog) CancelMyDialogs();
    if (!forceSay && IsMyDialogRunning()) return nullptr;
    if (LetOtherCallOut(aFullDialogKey)) return nullptr;
    BeginAsynchLine(aFullDialogKey);
    currentAsynchBubble = DialogManager::AddAsynchTextBubble(aFullDialogKey, GetDialogTarget(), CheckForDurationInDialog(aFullDialogKey, duration),
                                                             textSoundEffect, customBubblePrefab);
    if (currentAsynchBubble && !keepBubbleInCamera) currentAsynchBubble->SetKeepBubbleInCameraVertically(false);
    return currentAsynchBubble;
}

bool PersistentDialog::LetOtherCallOut(const std::string& line) {
    // The other speaker's bubble is kept as the current one, so that this character can close it
    // early.
    return LetOtherSay(line, [&](PersistentDialog& speaker) { currentAsynchBubble = speaker.PerformAsynchDialogRaw(line); });
}

void PersistentDialog::BeginAsynchLine(const std::string& line) {
    asynchDialogsCancelled = false;
    ProcessDialogEffects(line);
    // The old bubble must be closed before the caller overwrites the field, or it could no longer
    // be reached through it.
    CloseAsynchBubble();
}

void PersistentDialog::CloseAsynchBubble() {
    if (currentAsynchBubble) currentAsynchBubble->AsynchCloseEarly();
}

Ref<TextBubble> PersistentDialog::ForceSayDialogAsynch(const std::string& shortDialogKey, float aDuration) {
    return PerformAsynchDialogRaw(GetFullCharacterDialogKey(shortDialogKey), aDuration, true);
}

void PersistentDialog::SayDialogUiAsynch(const std::string& shortDialogKey) { SayDialogUiAsynch(shortDialogKey, GetAsynchTextDuration(shortDialogKey)); }

// Unlike PerformAsynchDialogRaw, this doesn't ask whether his own dialog is running.
void PersistentDialog::SayDialogUiAsynch(const std::string& shortDialogKey, float duration) {
    const std::string key = GetFullCharacterDialogKey(shortDialogKey);
    if (LetOtherCallOut(key)) return;
    BeginAsynchLine(key);
    currentAsynchBubble =
        DialogManager::AddAsynchUiTextBubble(key, GetDialogTarget(), CheckForDurationInDialog(key, duration), textSoundEffect, customBubblePrefab);
}

// Takes back an earlier StopAsynchDialogs and ends the old sequence, so that two of them don't
// call out at the same time.
void PersistentDialog::SayDialogAsynchSequence(const std::string& shortDialogKey, bool keepBubbleInCamera) {
    asynchDialogsCancelled = false;
    asynchDialogSequenceCoroutine.Stop();
    asynchDialogSequenceCoroutine = SayAsynchLine(GetFullCharacterDialogKey(shortDialogKey), 1, keepBubbleInCamera);
}

// Says one line, waits and starts a new routine for the next, until a number is missing or the
// sequence is cancelled. The key is passed by value because the routine lives on after its caller
// has returned.
Routine PersistentDialog::SayAsynchLine(std::string fullDialogKey, int line, bool keepBubbleInCamera) {
    const std::string key = fullDialogKey + "." + std::to_string(line);
    if (asynchDialogsCancelled || !DialogManager::DialogKeyExists(key)) co_return;
    // This stops the routine of the line before, which has nothing left to do.
    const Ref<TextBubble> bubble = PerformAsynchDialogRaw(key, 2, true);
    if (bubble && !keepBubbleInCamera) bubble->SetKeepBubbleInCameraVertically(false);
    co_await Seconds(CheckForDurationInDialog(key, GetAsynchTextDurationRaw(key)));
    // The field holds the routine of the current line, so stopping it ends the sequence wherever
    // it stands.
    asynchDialogSequenceCoroutine = SayAsynchLine(fullDialogKey, line + 1, keepBubbleInCamera);
}

// Closes the open bubble at once, which CancelMyDialogs doesn't do.
void PersistentDialog::StopAsynchDialogs() {
    asynchDialogsCancelled = true;
    asynchDialogSequenceCoroutine.Stop();
    CloseAsynchBubble();
}

float PersistentDialog::GetAsynchTextDuration(const std::string& aShortDialogKey) {
    return GetAsynchTextDurationRaw(GetFullCharacterDialogKey(aShortDialogKey));
}

float PersistentDialog::GetAsynchTextDurationRaw(const std::string& aFullDialogKey) {
    if (!DialogManager::DialogKeyExists(aFullDialogKey)) return 2;
    // At 0.05 seconds per character, 30 characters would give 1.5 and be raised to 2, while 60
    // would give 3.
    return std::max(2.0f, asynchTimePerCharacter * static_cast<float>(Text::Characters(DialogManager::GetDialogFromKey(aFullDialogKey)).size()));
}

// The duration passed in is meant for lines that have no .duration of their own.
float PersistentDialog::CheckForDurationInDialog(const std::string& aFullDialogKey, float duration) {
    if (HasPart(aFullDialogKey, ".duration")) GameTools::TryParse(GetPart(aFullDialogKey, ".duration"), duration);
    return duration;
}

REGISTER_COMPONENT(PersistentDialog, FIELDS(dialogOverrideTarget, otherSubjects, textSoundEffect, customBubblePrefab),
                   OPERATIONS(StartDialog, CancelMyDialogs, SayDialog, PerformCustomAction, StopAsynchDialogs))
