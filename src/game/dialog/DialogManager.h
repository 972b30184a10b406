#pragma once

#include <deque>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/data/Record.h"

class AudioClip;
class DialogObject;
class IDialogItem;
class ObjectCharacterSet;
class OnscreenInput;
class TextDesciptionItem;
class TextFile;

/// Letters that texts ask for by name: "<font.NAME>".
struct ObjectCharacterSetMap {
    RECORD(ObjectCharacterSetMap)

    std::string name;
    Ref<ObjectCharacterSet> characterSet;
};

/// A voice that texts ask for by name: "<talksound.NAME>".
struct TalkSoundMap {
    RECORD(TalkSoundMap)

    std::string name;
    Ref<AudioClip> talkSound;
};

/// What is being said, and all texts there are.
///
/// Lines and what happens between them wait in one queue, which goes on when the player has read a line. The queue
/// outlives scenes; each scene has one DialogManager, which runs it.
class DialogManager : public Component {
    COMPONENT(DialogManager, Component)
public:
    static inline Ref<DialogManager> dialogManager;
    static inline std::deque<std::shared_ptr<IDialogItem>> dialogQueue;
    /// The one that ran last, until it is over.
    static inline std::shared_ptr<IDialogItem> currentItem;
    static inline Ref<DialogObject> currentTextBubble;
    static inline bool pauseAllDialog = false;
    static inline bool nextCalledDuringPause = false;
    static inline Event<> dialogOverEvent;
    /// Whether the action button may complete a line that is being typed.
    static inline bool allowTextSkip = true;

    /// Lines of "key = text"; the first of a key counts.
    Ref<TextFile> systemDialogFile;
    Ref<Object> systemTextDescriptionPrefab;
    Ref<AudioClip> systemTextDescriptionSound;
    Ref<Object> systemSparkleTextObject;
    std::vector<ObjectCharacterSetMap> systemCharacterSetMap;
    Ref<ObjectCharacterSet> systemDefaultCharacterSet;
    std::vector<TalkSoundMap> systemTalkSoundMap;
    static inline Ref<TextFile> dialogFile;
    static inline Ref<Object> textDescriptionPrefab;
    static inline Ref<AudioClip> textDescriptionSound;

    /// Drawn in place of letters between "<sparkle>" and its end.
    static inline Ref<Object> sparkleTextObject;
    static inline std::vector<ObjectCharacterSetMap> characterSetMap;
    static inline Ref<ObjectCharacterSet> defaultCharacterSet;
    static inline std::vector<TalkSoundMap> talkSoundMap;

    // ---- The queue. ----

    /// Says a text, or that of a key, which nobody speaks.
    static std::shared_ptr<TextDesciptionItem> AddTextDescription(const std::string& aText);
    /// Does something when all before it has been said.
    static void AddActionTrigger(const Listener<>& aAction);
    static void AddDialogItem(std::shared_ptr<IDialogItem> anItem);

    /// The player has read a line, or an item is over.
    static void Next();
    /// While it is paused, Next is only noted.
    static void PauseAllDialog(bool pause);
    /// Forgets what waits, too.
    static void CancelAllDialog();
    static void CloseCurrentBubble();
    static void CloseCurrentTextBubble();
    static bool IsDialogRunning();
    static bool IsDialogQueued() { return IsDialogRunning() || !dialogQueue.empty(); }
    /// Called once, when all has been said.
    static void AddDialogOverListener(const Listener<>& aListener) { dialogOverEvent.Add(aListener); }
    static bool IsAllowTextSkip() { return allowTextSkip; }
    static void SetAllowTextSkip(bool enable) { allowTextSkip = enable; }
    /// Whether a tap has met an answer that can be chosen.
    static bool ProcessTouch(const OnscreenInput&) { return false; }
    /// What lines that nobody speaks hang on.
    static Ref<Object> GetDescriptionTextAnchorObject();

    // ---- Texts. ----

    /// Without what follows "//"; the key itself when there is no such text.
    static std::string GetDialogFromKey(const std::string& aKey);
    static bool DialogKeyExists(const std::string& aKey) { return GetDialogFromKey(aKey) != aKey; }
    /// With names and line breaks filled in.
    static std::string FormatDialog(const std::string& aText);
    /// As the characters say it.
    static std::string GetPlayerName();
    static void RefreshPlayerName();
    static bool IsStringABadWord(const std::string& aString);

    /// How large the player wants texts in the way he holds his device.
    static float GetPlayerScaleFactor();
    /// The default one for unknown names.
    static Ref<ObjectCharacterSet> GetCharacterSetByName(const std::string& aSetName);
    static Ref<AudioClip> GetTalkSoundByName(const std::string& soundName);

    static inline std::unordered_map<std::string, std::string> dialogMap;
    /// As last read from the save; empty until it is asked for.
    static inline std::string playerName;

    void Created() override;
    void Frame() override;

private:
    static void RunNextItem();
    static void PopulateDialogMap();
};
