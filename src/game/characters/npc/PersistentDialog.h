#pragma once

#include <concepts>
#include <map>
#include <string>
#include <vector>

#include "game/characters/npc/Interactive.h"
#include "game/characters/npc/NextPoint.h"

class AudioClip;
class TextBubble;
struct TextOptionChoice;

/// A character's memory, and how he talks.
///
/// What he says lies in the texts under "npc.Name.dialogPoint.KEY": numbered lines, said in order, then perhaps a question
/// with answers, or the next point. The save remembers the point he has come to and the answers he got. Each line may have
/// effects, written as texts of their own behind its key, which happen when the dialog gets to it.
///
/// Short keys name a point ("init", "3"); full ones are what the texts are found by. No key is an empty text.
class PersistentDialog : public Interactive {
    COMPONENT(PersistentDialog, Interactive)
public:
    static constexpr const char* DIALOG_PREFIX = "npc";
    static constexpr const char* DIALOG_KEY = "dialogPoint";
    static constexpr const char* DIALOG_KEY_INITIAL_VALUE = "init";
    static constexpr const char* DIALOG_REPEAT_IF_INTERRUPTED_KEY = "repeatIfInterrupted";
    static constexpr const char* DIALOG_INTERRUPTED_KEY = "DialogInterrupted";
    static constexpr const char* DIALOG_INTERRUPTED_INDEX_KEY = "DialogInterruptedIndex";
    static constexpr const char* TIME_SINCE_LAST_SPOKE = "TimePeriodLastSpoke";
    /// Seconds that a line stays which doesn't wait for the player.
    static constexpr float asynchTimePerCharacter = 0.1f;

    /// What his bubbles point at, where it isn't himself.
    Ref<Object> dialogOverrideTarget;
    /// Others who may say lines of his.
    std::vector<Ref<PersistentDialog>> otherSubjects;
    /// The same characters by their names, with those who joined later.
    std::map<std::string, Ref<PersistentDialog>> otherSubjectMap;
    /// Who speaks until another one is named; nobody is himself.
    std::string switchSubject;
    Ref<AudioClip> textSoundEffect;
    Ref<Object> customBubblePrefab;
    /// The point whose question is open.
    std::string optionDialogKey;
    bool isMyDialogRunning = false;
    bool rerunningInterruptedDialog = false;
    std::string lastDialogKey;
    /// The point that is being said, or was when the talk was broken off. Empty once it has been heard.
    std::string openPoint;
    /// What he says beside the dialog.
    Ref<TextBubble> currentAsynchBubble;
    Routine asynchDialogSequenceCoroutine;
    bool asynchDialogsCancelled = false;

    // ---- Who he is. ----

    /// The name by which saves and texts know the character.
    virtual std::string GetCharacterName() = 0;
    /// Gives his own keys their first values, once in a save.
    virtual void InitializeVariables() = 0;

    // ---- What he remembers. Numbers are -1 until they are set. ----

    std::string GetCharacterKeyPrefix() { return GetOtherCharacterKeyPrefix(GetCharacterName()); }
    std::string GetCharacterString(const std::string& aKey);
    void SetCharacterString(const std::string& aKey, const std::string& aValue);
    int GetCharacterInt(const std::string& aKey);
    void SetCharacterInt(const std::string& aKey, int aValue);
    float GetCharacterFloat(const std::string& aKey);
    void SetCharacterFloat(const std::string& aKey, float aValue);
    static std::string GetOtherCharacterKeyPrefix(const std::string& aCharacterName);
    static std::string GetOtherCharacterString(const std::string& aCharacterName, const std::string& aKey);
    static void SetOtherCharacterString(const std::string& aCharacterName, const std::string& aKey, const std::string& aValue);
    static int GetOtherCharacterInt(const std::string& aCharacterName, const std::string& aKey);
    static void SetOtherCharacterInt(const std::string& aCharacterName, const std::string& aKey, int aValue);
    static float GetOtherCharacterFloat(const std::string& aCharacterName, const std::string& aKey);
    static void SetOtherCharacterFloat(const std::string& aCharacterName, const std::string& aKey, float aValue);

    /// The answer to a point's question, counted from 0.
    int GetCharacterOptionResult(const std::string& aKey) { return GetCharacterInt(aKey + ".result"); }
    void SetSaidDialogLine(const std::string& aShortDialogKey) { SetCharacterInt("said." + aShortDialogKey, 1); }
    bool HasSaidDialogLine(const std::string& aDialogKey) { return GetCharacterInt("said." + aDialogKey) == 1; }
    /// When he last spoke, in the game's time periods.
    int GetTimeLastSpoke() { return GetCharacterInt(TIME_SINCE_LAST_SPOKE); }
    /// True from the moment a point is queued until all of it has been said.
    bool WasLastDialogInterrupted() { return GetCharacterInt(DIALOG_INTERRUPTED_KEY) == 1; }
    bool ShouldRepeatIfInterrupted() { return GetCharacterInt(DIALOG_REPEAT_IF_INTERRUPTED_KEY) == 1; }
    int GetDialogInterruptSaveIndex() { return GetCharacterInt(DIALOG_INTERRUPTED_INDEX_KEY); }
    void SetCurrentDialogKey(const std::string& aDilaogKey) { SetCharacterString(DIALOG_KEY, aDilaogKey); }
    std::string GetFullCharacterDialogKey(const std::string& aDialogKey);
    std::string GetLastSaidDialogKey() const { return lastDialogKey; }

    // ---- Talking. ----

    /// The player talks to him. Ignored while any dialog runs.
    virtual void StartDialog();
    virtual void CancelMyDialogs();
    /// Goes on to the next point, or says one again that was broken off and wants it.
    void PerformNextDialog() { PerformNextDialog(false); }
    /// Only a true bool fits: a text in quotes is a key.
    void PerformNextDialog(std::same_as<bool> auto ignoreInterrupts) { AdvanceDialog(ignoreInterrupts); }
    /// Remembers a point as the present one and says it.
    virtual void PerformNextDialog(const std::string& nextDialogKey);
    /// Says a point now, whatever he would have said next.
    virtual void SayDialog(const std::string& shortDialogKey);
    virtual bool CharacterDialogSequenceExists(const std::string& aShortDialogKey);
    bool HasDialog();
    std::string GetFormattedNextDialogKey(bool makeChanges);
    /// What comes after a point. Those with a story of their own override it.
    virtual NextPoint GetNextPoint(const std::string& point);
    /// The key of that point. Without `makeChanges` he is just being asked whether he has something to say.
    std::string GetNextDialogKey(const std::string& aCurrentKey, bool makeChanges);
    std::string GetNextDialogKey(bool makeChanges) { return GetNextDialogKey(GetCharacterString(DIALOG_KEY), makeChanges); }
    bool IsMyDialogRunning() const;
    /// Says the point of a full key, line by line, with what follows it.
    void SayDialogSequence(const std::string& fullDialogKey);
    void SaveDialogOptionResult(int aResult);
    /// Says his last line once more, without its effects, for he has nothing else to say. Each object of a character has its own.
    void RepeatLastLine();

    // ---- What makes up a point. ----

    virtual void AddDialogEndTrigger();
    virtual void ProcessDialogEffects(const std::string& aDialogKeyIndex);
    /// Called when the point has been said to its end.
    virtual void OnDialogCompletion();
    virtual void AddTextBubble(const std::string& fullDialogKey);
    virtual void OnSelfTalk(const std::string&) {}
    virtual void OnOtherSubjectTalk(Ref<PersistentDialog>, const std::string&) {}
    virtual void AddOptionBubble(const std::string& fullDialogKey, const std::vector<TextOptionChoice>& choices, const Listener<int>& resultAction);
    virtual bool ShouldShowOption(const std::string&, int) { return true; }
    /// Does what a line asks for by its `.customAction`.
    virtual void PerformCustomAction(const std::string&) {}
    Ref<Object> GetDialogTarget() const { return dialogOverrideTarget ? dialogOverrideTarget : object; }

    // ---- Those who speak with him. ----

    std::map<std::string, Ref<PersistentDialog>>& GetOtherSubjectMap();
    void AddOtherSubject(Ref<PersistentDialog> aOtherSubject);
    void RemoveOtherSubject(Ref<PersistentDialog> aOtherSubject);
    void ClearDialogSubject() { switchSubject.clear(); }

    // ---- Lines beside the dialog. They close by themselves and hold nobody up. ----
    // Without a duration they stay as long as it takes to read them. The bubble comes back, or nothing where none was made.

    Ref<TextBubble> PerformAsynchDialog(const std::string& aDialogKey);
    Ref<TextBubble> PerformAsynchDialog(const std::string& aDialogKey, float duration) { return PerformAsynchDialog(aDialogKey, duration, true); }
    virtual Ref<TextBubble> PerformAsynchDialog(const std::string& aDialogKey, float duration, bool keepBubbleInCamera);
    Ref<TextBubble> PerformAsynchDialogRaw(const std::string& aFullDialogKey);
    Ref<TextBubble> PerformAsynchDialogRaw(const std::string& aFullDialogKey, float duration, bool forceSay = false);
    Ref<TextBubble> PerformAsynchDialogRaw(const std::string& aFullDialogKey, float duration, bool forceSay, bool cancelDialog);
    /// `forceSay` speaks over the character's own dialog, `cancelDialog` ends it first.
    virtual Ref<TextBubble> PerformAsynchDialogRaw(const std::string& aFullDialogKey, float duration, bool forceSay, bool cancelDialog,
                                                   bool keepBubbleInCamera);
    Ref<TextBubble> SayDialogAsynch(const std::string& shortDialogKey) { return PerformAsynchDialog(shortDialogKey); }
    Ref<TextBubble> ForceSayDialogAsynch(const std::string& shortDialogKey, float aDuration = 2);
    /// Says all lines of a point, one after the other.
    void SayDialogAsynchSequence(const std::string& shortDialogKey, bool keepBubbleInCamera = true);
    void StopAsynchDialogs();
    float GetAsynchTextDuration(const std::string& aShortDialogKey);
    static float GetAsynchTextDurationRaw(const std::string& aFullDialogKey);
    /// The line's own duration, where it has one.
    static float CheckForDurationInDialog(const std::string& aFullDialogKey, float duration);

    // ---- The same in bubbles of the interface. ----

    virtual void SayDialogUi(const std::string& shortDialogKey);
    void SayDialogUiSequence(const std::string& fullDialogKey);
    virtual void AddUiTextBubble(const std::string& fullDialogKey);
    void SayDialogUiAsynch(const std::string& shortDialogKey);
    virtual void SayDialogUiAsynch(const std::string& shortDialogKey, float duration);

    void FirstFrame() override;
    void OnInteract() override { StartDialog(); }
    void InteractionDone() override;

protected:
    /// Who is asked what comes next: he himself, unless a scene has him.
    virtual NextPoint DecideNextPoint(const std::string& point) { return GetNextPoint(point); }
    /// Closes his line beside the dialog, because he says something else now.
    virtual void CloseAsynchBubble();

    /// Whether a text has another one behind its key, such as a line's ".pause", and what stands there.
    static bool HasPart(const std::string& key, const char* part);
    static std::string GetPart(const std::string& key, const char* part);
    /// Anything but "false".
    static bool IsTrue(const std::string& text);
    /// Does something when the dialog gets to a line, if the line has this part. The action may take its text.
    template <class Action>
    void AddEffect(const std::string& line, const char* part, Action action) {
        if (!HasPart(line, part)) return;
        if constexpr (std::invocable<Action>) {
            AddAction(Listener<>(this, std::move(action)));
        } else {
            AddAction(Listener<>(this, [action = std::move(action), text = GetPart(line, part)] { action(text); }));
        }
    }

private:
    bool knowsOtherSubjects = false;

    static void AddAction(const Listener<>& action);
    /// Reports a point that he is to say and that no text has.
    void MissNothing(const std::string& point);
    void AdvanceDialog(bool ignoreInterrupts);
    /// Begins a talk, which lasts until all has been said.
    void BeginTalk();
    void BeginSequence(const std::string& fullDialogKey);
    std::vector<TextOptionChoice> GetChoices(const std::string& fullDialogKey);
    void ContinueOrEnd(const std::string& fullDialogKey);
    void FinishSequence();

    /// The speaker whom this or an earlier line names; unset when that is the character himself.
    Ref<PersistentDialog> TakeSubject(const std::string& line);
    /// Gives the line to whom it belongs. False: to himself.
    bool LetOtherSay(const std::string& line, const std::function<void(PersistentDialog&)>& say);
    bool LetOtherCallOut(const std::string& line);

    void BeginAsynchLine(const std::string& line);
    Routine SayAsynchLine(std::string fullDialogKey, int line, bool keepBubbleInCamera);
};
