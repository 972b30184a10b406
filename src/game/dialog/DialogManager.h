#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/StartValues.h"
#include "engine/data/Record.h"
#include "game/core/entities/Claims.h"
#include "game/dialog/DialogMap.h"
#include "game/dialog/TextOptionChoice.h"

class AudioClip;
class Camera;
class DialogObject;
class IDialogItem;
class ObjectCharacterSet;
class OnscreenInput;
class OptionBubbleItem;
class TextBubble;
class TextBubbleItem;
class TextDesciptionItem;
class TextDesciptionOptionItem;
class TextFile;
class TextOptionBubble;
class TextTutorial;
class UiTextBubbleItem;

/// The texts of a language. What they lack is looked for in the fallback, and at last in the base texts.
struct LocalizationText {
    RECORD(LocalizationText)

    std::string localeId;
    Ref<TextFile> dialogFile;
    std::string fallbackId;
};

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

/// Shows what characters say and ask, one line after the other, and knows all texts of the game.
///
///     DialogManager::AddTextBubble("npc.Miller.greeting", object, talkSound);
///     DialogManager::AddOptionBubble("npc.Miller.offer", object, {{"answer.yes", 0}, {"answer.no", 1}}, {this, &Miller::Answered});
///     DialogManager::AddActionTrigger({this, &Miller::TurnAway});
///
/// Lines and what happens between them wait in one queue, which goes on when the player has read a line. The queue
/// outlives scenes, without the lines of those who stayed behind; each scene has one DialogManager, which runs it. Bubbles
/// that close by themselves ("asynch") are shown at once, beside the queue. Wherever a text is asked for, the key of one
/// does as well.
class DialogManager : public Component {
    COMPONENT(DialogManager, Component)
public:
    static inline Ref<DialogManager> dialogManager;

    // ---- What the scene's data gives. Each `system` field is authored and feeds the static one of its name. ----

    Ref<Object> systemTextBubblePrefab;
    Ref<Object> systemOptionBubblePrefab;
    Ref<Object> systemTextDescriptionPrefab;
    Ref<Object> systemTextDescriptionOptionPrefab;
    Ref<Object> systemUiTextBubblePrefab;
    Ref<Object> systemUiTextBubbleParent;
    Ref<Object> systemVisualPrfab;
    Ref<AudioClip> systemTextDescriptionSound;
    Ref<AudioClip> systemOptionTouchSound;
    Ref<AudioClip> systemOptionSelectSound;
    Ref<Object> systemSparkleTextObject;
    Ref<Camera> systemPerspectiveDialogCamera;
    Ref<Object> systemPerspectiveDialogCameraFollow;
    Ref<TextTutorial> systemDialogOptionsTutorial;
    /// Lines of "key = text"; the first of a key counts.
    Ref<TextFile> systemDialogFile;
    std::vector<LocalizationText> localizations;
    /// Written at the top of exported texts, for those who translate them.
    Ref<TextFile> systemTranslationNotes;
    std::vector<ObjectCharacterSetMap> systemCharacterSetMap;
    Ref<ObjectCharacterSet> systemDefaultCharacterSet;
    std::vector<TalkSoundMap> systemTalkSoundMap;

    static inline Ref<Object> textBubblePrefab;
    static inline Ref<Object> optionBubblePrefab;
    static inline Ref<Object> textDescriptionPrefab;
    static inline Ref<Object> textDescriptionOptionPrefab;
    static inline Ref<Object> uiTextBubblePrefab;
    static inline Ref<Object> uiTextBubbleParent;
    static inline Ref<Object> visualPrefab;
    static inline Ref<AudioClip> textDescriptionSound;
    static inline Ref<AudioClip> optionTouchSound;
    static inline Ref<AudioClip> optionSelectSound;
    /// Drawn in place of letters between "<sparkle>" and its end.
    static inline Ref<Object> sparkleTextObject;
    /// Draws bubbles over a scene that is seen in perspective.
    static inline Ref<Camera> perspectiveDialogCamera;
    static inline Ref<Object> perspectiveDialogCameraFollow;
    static inline Ref<TextTutorial> dialogOptionsTutorial;
    static inline Ref<TextFile> dialogFile;
    static RunValue<std::vector<LocalizationText>> staticLocalizations;
    static inline Ref<TextFile> translationNotes;
    static RunValue<std::vector<ObjectCharacterSetMap>> characterSetMap;
    static inline Ref<ObjectCharacterSet> defaultCharacterSet;
    static RunValue<std::vector<TalkSoundMap>> talkSoundMap;

    // ---- Saying something. Blank lines of speakers aren't queued; what is returned is then unset. ----

    static std::shared_ptr<TextBubbleItem> AddTextBubble(const std::string& aText, Ref<Object> aTarget, Ref<AudioClip> textSoundEffect = textDescriptionSound,
                                                         Ref<Object> customBubble = nullptr);
    /// A text that no character says, such as what a sign reads. It stands in the middle of the view, or at the height of some object.
    static std::shared_ptr<TextDesciptionItem> AddTextDescription(const std::string& aText, Ref<Object> aPosition = nullptr);
    /// The text of a key, then those of "key.1", "key.2" and so on, as far as there are any.
    static void AddTextDescriptionSequence(const std::string& aKey, Ref<Object> aPosition = nullptr);
    /// A line in a bubble on the interface's canvas.
    static std::shared_ptr<UiTextBubbleItem> AddUiTextBubble(const std::string& aText, Ref<Object> aTarget, Ref<AudioClip> textSoundEffect,
                                                             Ref<Object> customBubble = nullptr);

    // ---- Asking. `resultAction` is told the id of the answer; answers given as texts are numbered from 0. ----

    static std::shared_ptr<OptionBubbleItem> AddOptionBubble(const std::string& aText, Ref<Object> aTarget, std::vector<TextOptionChoice> options,
                                                             const Listener<int>& resultAction);
    static std::shared_ptr<OptionBubbleItem> AddOptionBubble(const std::string& aText, Ref<Object> aTarget, Ref<AudioClip> textSoundEffect,
                                                             std::vector<TextOptionChoice> options, const Listener<int>& resultAction);
    static std::shared_ptr<OptionBubbleItem> AddOptionBubble(const std::string& aText, Ref<Object> aTarget, Ref<AudioClip> textSoundEffect,
                                                             const std::vector<std::string>& options, const Listener<int>& resultAction,
                                                             bool waitToShowOptions = true);
    static std::shared_ptr<OptionBubbleItem> AddOptionBubble(const std::string& aText, Ref<Object> aTarget, Ref<AudioClip> textSoundEffect,
                                                             Ref<Object> customPrefab, std::vector<TextOptionChoice> options, const Listener<int>& resultAction,
                                                             bool waitToShowOptions = true);
    static std::shared_ptr<TextDesciptionOptionItem> AddTextDescriptionOption(const std::string& aText, const std::vector<std::string>& options,
                                                                              const Listener<int>& resultAction);
    static std::shared_ptr<TextDesciptionOptionItem> AddTextDescriptionOption(const std::string& aText, Ref<Object> aPosition,
                                                                              const std::vector<std::string>& options, const Listener<int>& resultAction);

    // ---- Between the lines. ----

    /// Calls an action when everything before it has been read.
    static void AddActionTrigger(const Listener<>& aAction);
    /// Sets a trigger of a character's animator. The character is anything with a SetAnimTrigger.
    template <class Character>
    static void AddAnimationTrigger(const std::string& aTrigger, const Character& anAnim) {
        const Ref character(anAnim);
        using Type = std::remove_reference_t<decltype(*character)>;
        if (character) QueueAnimationTrigger(aTrigger, character, {&*character, &Type::SetAnimTrigger});
    }
    static void AddPause(float aDuration);
    /// Holds the queue up until the event is raised, or gone. With a condition that doesn't hold when the pause begins there is none.
    static void AddPauseUntil(const std::shared_ptr<Event<>>& anEvent, std::function<bool()> aCondition = nullptr);
    /// A picture that fills the screen.
    static void AddVisual(Ref<Object> aVisual);
    static void AddDialogItem(std::shared_ptr<IDialogItem> anItem);

    // ---- Beside the queue. They close `duration` seconds after their text is complete. ----

    static Ref<TextBubble> AddAsynchTextBubble(const std::string& aText, Ref<Object> aTarget, float duration, Ref<AudioClip> textSoundEffect,
                                               Ref<Object> customBubble = nullptr);
    /// Takes the place of the last description that was shown beside the queue.
    static Ref<TextBubble> AddAsynchTextDescription(const std::string& aText, float duration);
    static Ref<TextBubble> AddAsynchTextDescription(const std::string& aText, Ref<Object> aPosition, float duration);
    static Ref<TextBubble> AddAsynchUiTextBubble(const std::string& aText, Ref<Object> aTarget, float duration, Ref<AudioClip> textSoundEffect,
                                                 Ref<Object> customBubble = nullptr);

    // ---- The queue. ----

    static RunValue<std::deque<std::shared_ptr<IDialogItem>>> dialogQueue;
    /// The entry of the queue that ran last, until it is over.
    static RunValue<std::shared_ptr<IDialogItem>> currentItem;
    static inline Ref<DialogObject> currentTextBubble;
    /// The answers that a tap can choose now.
    static RunValue<std::vector<Ref<TextOptionBubble>>> touchables;
    /// Ends with its scene, for whoever has paused the dialog may be gone by then.
    static inline SceneValue<bool> pauseAllDialog{false};
    static inline SceneValue<bool> nextCalledDuringPause{false};
    static RunValue<std::vector<Ref<TextBubble>>> currentAsynchBubbles;
    static inline Ref<TextBubble> currentAsynchDescription;
    static RunValue<Event<>> onNextBubbleEvent;
    static RunValue<Event<>> dialogOverEvent;
    static RunValue<Event<>> dialogSkipEvent;
    static RunValue<std::deque<Listener<>>> listeners;
    /// Whether the action button may complete a line that is being typed.
    static inline SceneValue<bool> allowTextSkip{true};
    static inline SceneValue<float> offscreenDistanceOverride{-1};

    /// Goes on to the next entry of the queue: the player has read a line, or an entry is over.
    static void Next();
    /// While the dialog is paused, a call of Next is only noted. A scene change ends the pause.
    static void PauseAllDialog(bool pause);
    /// Closes what is being said and empties the queue.
    static void CancelAllDialog();
    static void CloseCurrentBubble();
    static void CloseCurrentTextBubble();
    static void CloseAsynchBubbles();
    static bool IsDialogRunning() { return currentItem || currentTextBubble; }
    /// Whether a question is open. Up and down choose an answer then.
    static bool IsAsking();
    static bool IsDialogQueued() { return IsDialogRunning() || !dialogQueue.empty(); }
    static Ref<DialogObject> GetCurrentTextBubble() { return currentTextBubble; }
    static bool CurrentTextExistWithSameTarget(Ref<Object> aTarget);
    static std::vector<Ref<TextBubble>>& GetCurrentAsynchTextBubbles() { return currentAsynchBubbles; }
    static void UnregisterAsynchTextBubble(Ref<TextBubble> aTextBubble);

    /// Called once, when all has been said.
    static void AddDialogOverListener(const Listener<>& aListener) { dialogOverEvent.Add(aListener); }
    /// Called once, when the next line of the queue is shown.
    static void OnNextBubbleCreation(const Listener<>& anAction) { onNextBubbleEvent.Add(anAction); }
    /// Called whenever the player hurries through a line.
    static void AddDialogSkipListener(const Listener<>& aListener) { dialogSkipEvent.Add(aListener); }
    static void RemoveDialogSkipListener(const KnownListener<>& aListener) { dialogSkipEvent.Remove(aListener); }
    static void TriggerDialogSkipEvent() { dialogSkipEvent.Raise(); }
    /// Called once, when nothing waits or is being said any more. One listener is called each frame.
    static void OnDialogEnd(const Listener<>& aListener) { listeners.push_back(aListener); }

    static bool IsAllowTextSkip() { return allowTextSkip; }
    /// `who` forbids skipping, or doesn't any more. It is allowed while nobody forbids it: see Claims.
    static void SetAllowTextSkip(bool enable, Component* who = nullptr);
    /// How far beyond the view a speaker may be for new bubbles to stay on the screen, in parts of the view.
    static void OverrideBubbleOffscreenDistance(float aOverride) { offscreenDistanceOverride = aOverride; }
    static void ClearOverrideBubbleOffscreenDistance() { offscreenDistanceOverride = -1; }
    /// Gives a new bubble what has been set for all of them.
    static void ModifyTextBubble(Ref<TextBubble> aTextBubble);
    // New bubbles stay out of sight until they have found their place.
    static Ref<TextBubble> MakeTextBubble(Ref<Object> aPrefab);
    static Ref<TextBubble> MakeUiTextBubble(Ref<Object> aPrefab);

    /// The object that takes the speaker's part for texts that no character says.
    static Ref<Object> GetDescriptionTextAnchorObject(Ref<Object> aPosition = nullptr);
    static void ResetPerspectiveDialogCamera();
    /// Tells all open answers of a tap. Returns whether it has met one that can be chosen.
    static bool ProcessTouch(const OnscreenInput& aTouch);

    // ---- The hint that tells how answers are chosen by keys. It comes with each question until the player has chosen an answer beside it. ----

    static inline RunValue<bool> shouldShowDialogOptionTutorial{false};
    static inline Ref<TextTutorial> dialogOptionsTutorialInstance;

    static void CheckDialogOptionTutorial();
    /// The hint goes, and comes again with the next question.
    static void CancelDialogOptionTutorial();
    /// The hint goes for good.
    static void CloseDialogOptionTutorial();

    // ---- Texts. ----

    static inline RunValue<DialogMap> dialogMap;
    /// Parts of keys that tell characters what to do. In a player's own texts they are passed over.
    static const std::vector<std::string> customImportBlacklist;
    /// As last read from the save; empty until it is asked for.
    static inline RunValue<std::string> playerName;
    // Each of these is read again once its `check` is set.
    static inline RunValue<bool> useGrayText{false};
    static inline RunValue<bool> checkUseGrayText{true};
    static inline RunValue<float> playerScaleFactor{1};
    static inline RunValue<bool> checkPlayerScaleFactor{true};
    static inline RunValue<bool> studentFoxCapitalize{false};
    static inline RunValue<bool> checkStudentFoxCapitalize{true};
    static inline RunValue<bool> isPostGame{false};
    static inline RunValue<bool> checkPostGame{true};

    static void PopulateDialogMap(bool forceRefresh = false);
    /// After a change of the language.
    static void RefreshDialogMap();
    /// The text of a key without what follows "//"; the key itself when there is no such text.
    static std::string GetDialogFromKey(const std::string& aKey);
    static bool DialogKeyExists(const std::string& aKey);
    /// A text with names, buttons and line breaks filled in, and the short tags written out.
    static std::string FormatDialog(const std::string& aText);
    /// What the player gets to read for a text or a key: GetDialogFromKey and FormatDialog together.
    static std::string GetFormattedDialog(const std::string& aText) { return FormatDialog(GetDialogFromKey(aText)); }

    /// The player's name as the characters say it, free of anything that texts would take for a tag.
    static std::string GetPlayerName();
    static void RefreshPlayerName();
    static bool IsStringABadWord(const std::string& aString);
    /// Whether a text holds one of these words, in any letter case. An empty word is in none.
    static bool HoldsAnyOf(const std::string& aString, const std::vector<std::string>& words);

    static std::string GetLeftParenthesis();
    static std::string GetRightParenthesis();
    static std::string GetColorTag(const std::string& aColor, bool endTag);
    static std::string GetSmallTextTag();
    static std::string GetSmallTextEndTag();
    static bool GrayTextEnabled();
    static bool IsPostGame();
    static bool GetStudentFoxCapitalize();
    /// How large the player wants texts in the way he holds his device.
    static float GetPlayerScaleFactor();
    static void RefreshCheckGrayText() { checkUseGrayText = true; }
    static void RefreshPostgame() { checkPostGame = true; }
    static void RefreshStudentFoxCapitalize() { checkStudentFoxCapitalize = true; }
    static void RefreshPlayerScaleFactor() { checkPlayerScaleFactor = true; }

    /// The default one for unknown names.
    static Ref<ObjectCharacterSet> GetCharacterSetByName(const std::string& aSetName);
    static Ref<AudioClip> GetTalkSoundByName(const std::string& soundName);

    /// Writes all texts to a file that the player can change and choose as a language. False when that failed.
    static bool SaveDialogFileCondensed();

    void Created() override;
    void FirstFrame() override;
    void Frame() override;

private:
    Claims skipForbidders{[this] { allowTextSkip = !skipForbidders; }};
    void PublishAuthoredValues();
    static void QueueAnimationTrigger(const std::string& aTrigger, Ref<Component> anAnim, const Listener<const std::string&>& setAnimTrigger);
    static void ClearDialogCache();
    static void RunNextItem();
    static void SelectOptionByController();
    static Ref<TextBubble> ShowAsynch(Ref<TextBubble> aBubble, const std::string& aText, Ref<Object> aTarget, float duration, Ref<AudioClip> textSoundEffect);

    static void LoadCustomDialogFile();
    static void PopulateFromText(const std::string& aText, bool isCustom = false);
    static void PopulateFromLocale(const std::string& aLocale, int maxFallbacks);
};
