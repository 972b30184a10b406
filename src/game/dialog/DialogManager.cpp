/*
 * Runs the game's dialog as a queue of items that take their turn one after another. The methods
 * that add something format its text and push an item to the back; Frame drops the current item
 * once it has finished and starts the next, while Next moves on without waiting for that. Bubbles
 * beside the dialog skip the queue: ShowAsynch opens them at once and keeps them in a list of
 * their own. Closing a bubble can change these shared lists, so they are copied or emptied before
 * anything in them is closed or touched.
 */
#include "game/dialog/DialogManager.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/data/TextFile.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Sprite.h"
#include "engine/platform/Text.h"
#include "game/core/input/OnscreenInput.h"
#include "game/core/input/StickPush.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/ActionTriggerItem.h"
#include "game/dialog/AnimationTriggerItem.h"
#include "game/dialog/ObjectCharacterSet.h"
#include "game/dialog/OptionBubbleItem.h"
#include "game/dialog/PauseItem.h"
#include "game/dialog/PerspectiveTextBubble.h"
#include "game/dialog/SpriteText.h"
#include "game/dialog/TextOptionBubble.h"
#include "game/dialog/UiTextBubble.h"
#include "game/dialog/UiTextBubbleItem.h"
#include "game/dialog/VisualItem.h"
#include "game/interface/hud/TextTutorial.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"

const std::vector<std::string> DialogManager::customImportBlacklist{".partner", ".subject", ".switchSubject", ".expr"};

RunValue<std::vector<LocalizationText>> DialogManager::staticLocalizations;
RunValue<std::vector<ObjectCharacterSetMap>> DialogManager::characterSetMap;
RunValue<std::vector<TalkSoundMap>> DialogManager::talkSoundMap;
RunValue<std::deque<std::shared_ptr<IDialogItem>>> DialogManager::dialogQueue;
RunValue<std::shared_ptr<IDialogItem>> DialogManager::currentItem;
RunValue<std::vector<Ref<TextOptionBubble>>> DialogManager::touchables;
RunValue<std::vector<Ref<TextBubble>>> DialogManager::currentAsynchBubbles;
RunValue<Event<>> DialogManager::onNextBubbleEvent;
RunValue<Event<>> DialogManager::dialogOverEvent;
RunValue<Event<>> DialogManager::dialogSkipEvent;
RunValue<std::deque<Listener<>>> DialogManager::listeners;

void DialogManager::Created() {
    dialogManager = this;
    PublishAuthoredValues();
    PopulateDialogMap();
    ClearDialogCache();
    SceneEvents::AddScreenReorientListener({this, [] { RefreshPlayerScaleFactor(); }});
    // A save without this value gives -1, so the hint is still due. CloseDialogOptionTutorial
    // stores the 1 that ends it.
    shouldShowDialogOptionTutorial = SaveManager::GetInt("ShownDialogOptionTutorial", -1) != 1;
}

void DialogManager::SetAllowTextSkip(bool enable, Component* who) {
    // The sense is turned round: what is kept is who forbids skipping, so enabling sets the entry
    // of `who` to false. Without a manager the call does nothing.
    if (dialogManager) dialogManager->skipForbidders.Set(who, !enable);
}

// Copies the fields that are registered at the end of the file to the members that the other
// methods use. A registered field that is changed later has no effect on those until this runs
// again.
void DialogManager::PublishAuthoredValues() {
    textBubblePrefab = systemTextBubblePrefab;
    optionBubblePrefab = systemOptionBubblePrefab;
    textDescriptionPrefab = systemTextDescriptionPrefab;
    textDescriptionOptionPrefab = systemTextDescriptionOptionPrefab;
    uiTextBubblePrefab = systemUiTextBubblePrefab;
    uiTextBubbleParent = systemUiTextBubbleParent;
    visualPrefab = systemVisualPrfab;
    textDescriptionSound = systemTextDescriptionSound;
    optionTouchSound = systemOptionTouchSound;
    optionSelectSound = systemOptionSelectSound;
    sparkleTextObject = systemSparkleTextObject;
    perspectiveDialogCamera = systemPerspectiveDialogCamera;
    perspectiveDialogCameraFollow = systemPerspectiveDialogCameraFollow;
    dialogOptionsTutorial = systemDialogOptionsTutorial;
    dialogFile = systemDialogFile;
    staticLocalizations = localizations;
    translationNotes = systemTranslationNotes;
    characterSetMap = systemCharacterSetMap;
    defaultCharacterSet = systemDefaultCharacterSet;
    talkSoundMap = systemTalkSoundMap;
}

void DialogManager::ClearDialogCache() {
    // The queue outlives a scene change and goes on. The line that was open has gone with its scene.
    currentItem = nullptr;
    currentTextBubble = nullptr;
    currentAsynchDescription = nullptr;
}

void DialogManager::FirstFrame() {
    // Opens out of sight, so that letters and pictures are there when the first one speaks.
    if (textBubblePrefab) AddAsynchTextBubble("They haven't noticed it yet.", nullptr, 1, nullptr);
}

/// Whoever is beaten by a slash speaks when the sword is down.
static bool IsPlayerSlashing() { return ScenePlayer::playerControl && ScenePlayer::playerControl->isAttacking; }

void DialogManager::Frame() {
    if (!pauseAllDialog) {
        // Dropped before the queue is looked at, so that the next item can start in the same
        // frame.
        if (currentItem && currentItem->IsFinished()) currentItem = nullptr;
        if (!currentItem && !dialogQueue.empty()) {
            // During a slash the item stays at the front of the queue and is tried again in the
            // next frame.
            if (!IsPlayerSlashing()) RunNextItem();
        } else if (!IsDialogRunning() && !listeners.empty()) {
            // Copied and taken off the list before it is called, so that it can add listeners or
            // start a dialog without being called twice. One listener is called per frame, and the
            // next has to wait if this one starts a dialog.
            const Listener<> listener = listeners.front();
            listeners.pop_front();
            listener();
        }
    }
    // Outside the check above: answers can still be chosen while pauseAllDialog is set. Only the
    // pause screen stops that.
    SelectOptionByController();
}

// The cast gives null both when there is no current item and when the item isn't a question.
bool DialogManager::IsAsking() { return static_cast<bool>(std::dynamic_pointer_cast<OptionBubbleItem>(currentItem)); }

void DialogManager::SelectOptionByController() {
    const auto question = std::dynamic_pointer_cast<OptionBubbleItem>(currentItem);
    static SceneValue<StickPush> stick;
    // Read before the check below, so that the stick is followed even while nothing is asked or
    // the game is paused.
    const StickPush::Step step = stick.Next();
    if (!question || PauseController::isPaused) return;
    if (VirtualInput::GetButtonDown("ControllerSelectForward") || step == StickPush::Step::Down) question->SelectNext();
    if (VirtualInput::GetButtonDown("ControllerSelectBack") || step == StickPush::Step::Up) question->SelectPrevious();
    // Comes last: if the player moves and confirms in the same frame, the answer he has just moved
    // to is the one that counts.
    if (VirtualInput::GetButtonDown("ControllerAction")) question->ConfirmSelection();
}

// The queue must not be empty; both callers check that first.
void DialogManager::RunNextItem() {
    // Held here as well: while it runs, it may cancel everything.
    const std::shared_ptr<IDialogItem> item = dialogQueue.front();
    dialogQueue.pop_front();
    // Made current before it runs, and already off the queue, so that an item which calls Next
    // from its Run moves on to the one behind it instead of starting itself again.
    currentItem = item;
    item->Run();
}

// ---- Saying something. ----

namespace {
// Hands the item back with its own type, so that the caller can go on working with what it has
// queued.
template <class Item>
std::shared_ptr<Item> Queue(std::shared_ptr<Item> item) {
    DialogManager::AddDialogItem(item);
    return item;
}

// Numbers the answers from 0 in their order: "Yes" and "No" get 0 and 1, since the size is read
// before each one is added.
std::vector<TextOptionChoice> Numbered(const std::vector<std::string>& texts) {
    std::vector<TextOptionChoice> choices;
    for (const std::string& text : texts) choices.emplace_back(text, static_cast<int>(choices.size()));
    return choices;
}

// All questions are made here. The options come by value because their texts and descriptions are
// formatted in place. Unlike a text bubble, a question with a blank text is still queued, for its
// answers matter.
template <class Item>
std::shared_ptr<Item> Ask(const std::string& text, Ref<Object> target, Ref<AudioClip> sound, Ref<Object> prefab, std::vector<TextOptionChoice> options,
                          const Listener<int>& resultAction, bool waitToShowOptions) {
    for (TextOptionChoice& each : options) {
        each.text = DialogManager::GetFormattedDialog(each.text);
        each.description = DialogManager::GetFormattedDialog(each.description);
    }
    return Queue(std::make_shared<Item>(DialogManager::GetFormattedDialog(text), target, sound, prefab, std::move(options), resultAction, waitToShowOptions));
}
}

std::shared_ptr<TextBubbleItem> DialogManager::AddTextBubble(const std::string& aText, Ref<Object> aTarget, Ref<AudioClip> textSoundEffect,
                                                             Ref<Object> customBubble) {
    const std::string text = GetFormattedDialog(aText);
    // A blank line queues nothing and returns null, so callers have to check before they use the
    // item. The text is formatted now, when it is queued, and not when its turn comes.
    return Text::IsBlank(text) ? nullptr : Queue(std::make_shared<TextBubbleItem>(text, aTarget, textSoundEffect, customBubble));
}

std::shared_ptr<UiTextBubbleItem> DialogManager::AddUiTextBubble(const std::string& aText, Ref<Object> aTarget, Ref<AudioClip> textSoundEffect,
                                                                 Ref<Object> customBubble) {
    const std::string text = GetFormattedDialog(aText);
    return Text::IsBlank(text) ? nullptr : Queue(std::make_shared<UiTextBubbleItem>(text, aTarget, textSoundEffect, customBubble));
}

std::shared_ptr<TextDesciptionItem> DialogManager::AddTextDescription(const std::string& aText, Ref<Object> aPosition) {
    // Not checked for blank text, so there is always an item to return. The anchor is moved now,
    // while the item may still have to wait in the queue.
    return Queue(std::make_shared<TextDesciptionItem>(GetFormattedDialog(aText), GetDescriptionTextAnchorObject(aPosition), textDescriptionSound));
}

// Queues the key itself, if it exists, and then those numbered from 1 without a gap: with "a",
// "a.1", "a.2" and "a.4" it queues the first three and stops at the missing "a.3".
void DialogManager::AddTextDescriptionSequence(const std::string& aKey, Ref<Object> aPosition) {
    if (DialogKeyExists(aKey)) AddTextDescription(aKey, aPosition);
    for (int i = 1; DialogKeyExists(aKey + "." + std::to_string(i)); ++i) AddTextDescription(aKey + "." + std::to_string(i), aPosition);
}

// ---- Asking. ----

std::shared_ptr<OptionBubbleItem> DialogManager::AddOptionBubble(const std::string& aText, Ref<Object> aTarget, std::vector<TextOptionChoice> options,
                                                                 const Listener<int>& resultAction) {
    // Without a sound of its own, a question uses that of the descriptions.
    return AddOptionBubble(aText, aTarget, textDescriptionSound, std::move(options), resultAction);
}
std::shared_ptr<OptionBubbleItem> DialogManager::AddOptionBubble(const std::string& aText, Ref<Object> aTarget, Ref<AudioClip> textSoundEffect,
                                                                 std::vector<TextOptionChoice> options, const Listener<int>& resultAction) {
    return AddOptionBubble(aText, aTarget, textSoundEffect, nullptr, std::move(options), resultAction);
}
std::shared_ptr<OptionBubbleItem> DialogManager::AddOptionBubble(const std::string& aText, Ref<Object> aTarget, Ref<AudioClip> textSoundEffect,
                                                                 const std::vector<std::string>& options, const Listener<int>& resultAction,
                                                                 bool waitToShowOptions) {
    return AddOptionBubble(aText, aTarget, textSoundEffect, nullptr, Numbered(options), resultAction, waitToShowOptions);
}
std::shared_ptr<OptionBubbleItem> DialogManager::AddOptionBubble(const std::string& aText, Ref<Object> aTarget, Ref<AudioClip> textSoundEffect,
                                                                 Ref<Object> customPrefab, std::vector<TextOptionChoice> options,
                                                                 const Listener<int>& resultAction, bool waitToShowOptions) {
    // The other versions of AddOptionBubble end up here, after filling in the sound, the prefab or
    // the numbers of the choices.
    return Ask<OptionBubbleItem>(aText, aTarget, textSoundEffect, customPrefab, std::move(options), resultAction, waitToShowOptions);
}

std::shared_ptr<TextDesciptionOptionItem> DialogManager::AddTextDescriptionOption(const std::string& aText, const std::vector<std::string>& options,
                                                                                  const Listener<int>& resultAction) {
    return AddTextDescriptionOption(aText, nullptr, options, resultAction);
}
std::shared_ptr<TextDesciptionOptionItem> DialogManager::AddTextDescriptionOption(const std::string& aText, Ref<Object> aPosition,
                                                                                  const std::vector<std::string>& options, const Listener<int>& resultAction) {
    return Ask<TextDesciptionOptionItem>(aText, GetDescriptionTextAnchorObject(aPosition), textDescriptionSound, nullptr, Numbered(options), resultAction,
                                         true);
}

// ---- Between the lines. ----

void DialogManager::AddActionTrigger(const Listener<>& aAction) { AddDialogItem(std::make_shared<ActionTriggerItem>(aAction)); }
void DialogManager::QueueAnimationTrigger(const std::string& aTrigger, Ref<Component> anAnim, const Listener<const std::string&>& setAnimTrigger) {
    AddDialogItem(std::make_shared<AnimationTriggerItem>(aTrigger, anAnim, setAnimTrigger));
}
void DialogManager::AddPause(float aDuration) { AddDialogItem(std::make_shared<PauseItem>(aDuration)); }
void DialogManager::AddPauseUntil(const std::shared_ptr<Event<>>& anEvent, std::function<bool()> aCondition) {
    AddDialogItem(std::make_shared<PauseItem>(anEvent, std::move(aCondition)));
}
void DialogManager::AddVisual(Ref<Object> aVisual) { AddDialogItem(std::make_shared<VisualItem>(aVisual)); }
// Only puts the item at the back. It runs once Frame or Next gets to it, even if the queue was
// empty.
void DialogManager::AddDialogItem(std::shared_ptr<IDialogItem> anItem) { dialogQueue.push_back(std::move(anItem)); }

// ---- Beside the queue. ----

Ref<TextBubble> DialogManager::ShowAsynch(Ref<TextBubble> aBubble, const std::string& aText, Ref<Object> aTarget, float duration,
                                          Ref<AudioClip> textSoundEffect) {
    // Bubbles beside the dialog are drawn below those that the player reads. Each has a depth of its own, which the next one
    // takes over once it closes: what somebody has said doesn't lie over what he says next.
    std::vector<Ref<TextBubble>>& bubbles = currentAsynchBubbles;
    // The first place whose bubble is gone or closing. If all of them are still open, this is the
    // end of the list.
    const auto place = std::find_if(bubbles.begin(), bubbles.end(), [](const Ref<TextBubble>& each) {
        return !each || each->state == TextBubble::BubbleState::Closing;
    });
    // The first place gives -10, the third -30. It has to be worked out before push_back, which
    // makes `place` invalid.
    const int depth = -10 * static_cast<int>(place - bubbles.begin() + 1);
    if (place == bubbles.end()) bubbles.push_back(aBubble);
    else *place = aBubble;
    // Added to the order that each part already has, so the parts of a bubble keep their order
    // among themselves. Prefabs whose orders span 10 or more would reach into the next bubble's
    // depth.
    for (const Ref<Renderer>& part : aBubble->object->GetAllBelow<Renderer>(true)) part->order += depth;
    for (const Ref<SpriteText>& text : aBubble->object->GetAllBelow<SpriteText>(true)) text->sortingOrder += depth;
    aBubble->Init(aText, aTarget, duration, nullptr, textSoundEffect);
    ModifyTextBubble(aBubble);
    return aBubble;
}

Ref<TextBubble> DialogManager::AddAsynchTextBubble(const std::string& aText, Ref<Object> aTarget, float duration, Ref<AudioClip> textSoundEffect,
                                                   Ref<Object> customBubble) {
    const std::string text = GetFormattedDialog(aText);
    // As in AddTextBubble, blank text shows nothing and returns null.
    if (Text::IsBlank(text)) return nullptr;
    return ShowAsynch(MakeTextBubble(customBubble ? customBubble : textBubblePrefab), text, aTarget, duration, textSoundEffect);
}

Ref<TextBubble> DialogManager::AddAsynchTextDescription(const std::string& aText, float duration) { return AddAsynchTextDescription(aText, nullptr, duration); }
Ref<TextBubble> DialogManager::AddAsynchTextDescription(const std::string& aText, Ref<Object> aPosition, float duration) {
    const std::string text = GetFormattedDialog(aText);
    if (Text::IsBlank(text)) return nullptr;
    // One description beside the dialog at a time: the former one is closed before the new one
    // takes over. A blank text has returned by now and leaves the former one open.
    if (currentAsynchDescription) currentAsynchDescription->Close();
    currentAsynchDescription = MakeTextBubble(textDescriptionPrefab);
    return ShowAsynch(currentAsynchDescription, text, GetDescriptionTextAnchorObject(aPosition), duration, textDescriptionSound);
}

Ref<TextBubble> DialogManager::AddAsynchUiTextBubble(const std::string& aText, Ref<Object> aTarget, float duration, Ref<AudioClip> textSoundEffect,
                                                     Ref<Object> customBubble) {
    const std::string text = GetFormattedDialog(aText);
    const Ref<Object> prefab = customBubble ? customBubble : uiTextBubblePrefab;
    const bool isPerspective = static_cast<bool>(prefab->Get<PerspectiveTextBubble>());
    // Checked before anything is made, so that no bubble is left over. A perspective bubble needs
    // its camera, and any other prefab needs a UiTextBubble.
    if (Text::IsBlank(text) || (isPerspective ? !perspectiveDialogCamera : !prefab->Get<UiTextBubble>())) return nullptr;
    // Brings the camera to the player before the bubble opens in front of it.
    if (isPerspective) ResetPerspectiveDialogCamera();
    return ShowAsynch(MakeUiTextBubble(prefab), text, aTarget, duration, textSoundEffect);
}

// Made far away from everything, so that it can't be seen before it is moved to its place.
Ref<TextBubble> DialogManager::MakeTextBubble(Ref<Object> aPrefab) { return Instantiate(aPrefab, Vector3(-99999, -99999, 0))->Get<TextBubble>(); }

// A perspective bubble is shown by its own camera and has no parent in the interface. All others
// are hung below uiTextBubbleParent, and so is a perspective one if there is no camera.
Ref<TextBubble> DialogManager::MakeUiTextBubble(Ref<Object> aPrefab) {
    const Ref<TextBubble> bubble = MakeTextBubble(aPrefab);
    const Ref<PerspectiveTextBubble> perspective = bubble.As<PerspectiveTextBubble>();
    if (perspective && perspectiveDialogCamera) {
        perspective->SetDialogCamera(perspectiveDialogCamera);
    } else {
        bubble->object->SetParent(uiTextBubbleParent, false);
    }
    return bubble;
}

// ---- The queue. ----

void DialogManager::Next() {
    // During a pause the wish to go on is only noted. However often it is called, PauseAllDialog
    // makes up for it with a single Next.
    if (pauseAllDialog) {
        nextCalledDuringPause = true;
        return;
    }
    // The answers have to go in either case. The bubble itself is closed below only if nothing
    // follows.
    if (const auto question = std::dynamic_pointer_cast<OptionBubbleItem>(currentItem)) question->CloseOptions();
    if (dialogQueue.empty()) {
        CloseCurrentBubble();
        // The last line may have been followed by something else.
        if (currentTextBubble) currentTextBubble->Close();
        // Raised after the closing above, so that a dialog which a listener starts isn't closed
        // along with the old one.
        dialogOverEvent.RaiseOnce();
    } else {
        // Starts the next item at once, even if the current one hasn't finished, and doesn't wait
        // for a slash to end as Frame does.
        RunNextItem();
    }
    GameController::CleanUpTempObjects();
}

void DialogManager::PauseAllDialog(bool pause) {
    pauseAllDialog = pause;
    // The pause has to be lifted before this line, or Next would merely note the wish again. The
    // note is cleared first, so that it is used once.
    if (std::exchange(nextCalledDuringPause, false) && !pause) Next();
}

// Ends the whole dialog: what is open, what is queued, the answers, the bubbles beside it and the
// hint. The call of Next at the end then finds an empty queue and raises dialogOverEvent. During a
// pause that has to wait until the pause is over.
void DialogManager::CancelAllDialog() {
    CloseCurrentBubble();
    // Cleared after the current item was closed, so that whatever its closing adds to the queue
    // goes too, and before Next, which would otherwise run it.
    dialogQueue.clear();
    // The list is emptied first and the loop runs over the old one, because a bubble that closes
    // may take others off the list.
    for (const Ref<TextOptionBubble>& each : std::exchange(touchables, {})) {
        if (each) each->Close();
    }
    CloseAsynchBubbles();
    CancelDialogOptionTutorial();
    Next();
    GameController::CleanUpTempObjects();
}

// Leaves currentItem as it is; Frame drops it once it says that it has finished.
void DialogManager::CloseCurrentBubble() {
    // Held here: what it closes may end it.
    if (const std::shared_ptr<IDialogItem> item = currentItem) item->Close();
    GameController::CleanUpTempObjects();
}

// Closes just the bubble and forgets it. The current item and the queue stay, so the dialog can go
// on.
void DialogManager::CloseCurrentTextBubble() {
    if (currentTextBubble) currentTextBubble->Close();
    currentTextBubble = nullptr;
}

void DialogManager::CloseAsynchBubbles() {
    // Emptied first for the same reason as the answers: UnregisterAsynchTextBubble erases from
    // this list, which would upset a loop over it.
    for (const Ref<TextBubble>& each : std::exchange(currentAsynchBubbles, {})) {
        if (each) each->Close();
    }
}

bool DialogManager::CurrentTextExistWithSameTarget(Ref<Object> aTarget) { return currentTextBubble && currentTextBubble->GetTarget() == aTarget; }
void DialogManager::UnregisterAsynchTextBubble(Ref<TextBubble> aTextBubble) { std::erase(currentAsynchBubbles, aTextBubble); }

void DialogManager::ModifyTextBubble(Ref<TextBubble> aTextBubble) {
    // At 0 or below there is no override, and the bubble keeps its own distance.
    if (offscreenDistanceOverride > 0) aTextBubble->SetMaxOffscreenDistance(offscreenDistanceOverride);
}

// Descriptions share this one anchor, and each call moves it. With a position it lies at that
// height but in the middle of the camera's view; without one it goes back to the origin of its
// parent. Null if the scene has no anchor.
Ref<Object> DialogManager::GetDescriptionTextAnchorObject(Ref<Object> aPosition) {
    const Ref<Object> anchor = SceneCamera::mainCameraDialogAnchor;
    if (!anchor) return nullptr;
    if (aPosition) {
        anchor->SetPosition({SceneCamera::mainCamera->Position().x, aPosition->Position().y, 0});
    } else {
        anchor->SetLocalPosition({});
    }
    return anchor;
}

void DialogManager::ResetPerspectiveDialogCamera() {
    // The player's own depth is dropped, so the camera is at -10 whatever his is.
    if (perspectiveDialogCameraFollow) perspectiveDialogCameraFollow->SetPosition(Vector3(Vector2(ScenePlayer::player->Position()), -10));
}

// Sends a ray from the finger into the world and offers it to each answer. The loop doesn't stop
// at the first hit. The result tells whether any answer took the touch.
bool DialogManager::ProcessTouch(const OnscreenInput& aTouch) {
    if (!SceneCamera::mainCamera) return false;
    Vector3 origin, direction;
    SceneCamera::mainCamera->ScreenToRay(aTouch.GetPosition(), origin, direction);
    bool hit = false;
    // A copy: the one that is chosen takes them all off the list.
    for (const Ref<TextOptionBubble>& each : std::vector(touchables)) {
        if (each && each->ProcessTouch(origin, direction)) hit = true;
    }
    return hit;
}

// ---- The hint that tells how answers are chosen. ----

void DialogManager::CheckDialogOptionTutorial() {
    // Nothing to do if the player has seen the hint, the scene has none, or it is already on the
    // screen.
    if (!shouldShowDialogOptionTutorial || !dialogOptionsTutorial || dialogOptionsTutorialInstance) return;
    // The hint is for those who play with a controller.
    if (VirtualInput::GetCurrentInputState() != VirtualInput::CurrentInputState::Controller) return;
    dialogOptionsTutorialInstance = Instantiate(dialogOptionsTutorial);
}

// Fades the hint out without noting it as seen, so it can come back with the next question.
// CancelAllDialog uses this one.
void DialogManager::CancelDialogOptionTutorial() {
    if (dialogOptionsTutorialInstance) dialogOptionsTutorialInstance->FadeOut();
    dialogOptionsTutorialInstance = nullptr;
}

void DialogManager::CloseDialogOptionTutorial() {
    // A hint that wasn't on the screen doesn't count as seen.
    if (!dialogOptionsTutorialInstance) return;
    CancelDialogOptionTutorial();
    // The flag holds for this manager, and the saved value for those created later, which read it
    // in Created.
    shouldShowDialogOptionTutorial = false;
    SaveManager::SetInt("ShownDialogOptionTutorial", 1);
}

// A new authored field of the manager needs two entries: its name in the list below, and a line in
// PublishAuthoredValues that hands it on.
REGISTER_RECORD(LocalizationText, FIELDS(localeId, dialogFile, fallbackId))
REGISTER_RECORD(ObjectCharacterSetMap, FIELDS(name, characterSet))
REGISTER_RECORD(TextOptionChoice, FIELDS(text, choiceID, icon, cost, description, armorDefense, armorChance))
REGISTER_RECORD(TalkSoundMap, FIELDS(name, talkSound))
REGISTER_COMPONENT(DialogManager, FIELDS(systemTextBubblePrefab, systemOptionBubblePrefab, systemTextDescriptionPrefab, systemTextDescriptionOptionPrefab,
                                         systemUiTextBubblePrefab, systemUiTextBubbleParent, systemVisualPrfab, systemTextDescriptionSound,
                                         systemOptionTouchSound, systemOptionSelectSound, systemSparkleTextObject, systemPerspectiveDialogCamera,
                                         systemPerspectiveDialogCameraFollow, systemDialogOptionsTutorial, systemDialogFile, localizations,
                                         systemTranslationNotes, systemCharacterSetMap, systemDefaultCharacterSet, systemTalkSoundMap))
