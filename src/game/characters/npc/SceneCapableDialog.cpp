/*
 * Lets a scene steer a character's talk and walks. Enabling him, noticing the player, being spoken
 * to or coming to the end of a path can start the bound scene, depending on its trigger. While it
 * plays, it is asked first for the next point and for items, and hears of lines and custom
 * actions. The end of a dialog may end the scene, if it is still the one the dialog began with.
 * Walks and lines are held together by an event that releases pauses in the dialog queue.
 */
#include "game/characters/npc/SceneCapableDialog.h"

#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/characters/paths/WaypointNode.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/characters/scenes/NpcScene.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/player/StepBack.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/dialog/ActionTriggerItem.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"

Ref<NpcScene> SceneCapableDialog::GetScene() {
    if (!scene) scene = Get<NpcScene>();
    return scene;
}

// Binding the same scene again doesn't end it, which PlayScene relies on when AnswerPlayer hands
// it the present one.
void SceneCapableDialog::SetScene(Ref<NpcScene> aScene) {
    if (scene && scene != aScene && scene->IsPlaying()) scene->EndScene();
    scene = aScene;
    if (scene) scene->SetNPC(this);
}

void SceneCapableDialog::PlayScene(Ref<NpcScene> aScene) {
    SetScene(aScene);
    if (scene) scene->StartScene();
}

bool SceneCapableDialog::HasPlayedScene(Ref<NpcScene> aScene) { return HasSaidDialogLine(aScene->GetSceneKey()); }

bool SceneCapableDialog::IsScenePlaying() const { return scene && scene->IsPlaying(); }

// GetScene() has to come first, because it fills `scene`, which the rest reads.
bool SceneCapableDialog::IsWaitingFor(NpcScene::Trigger trigger) { return GetScene() && !scene->IsPlaying() && scene->trigger == trigger; }

// ---- What starts a scene. ----

void SceneCapableDialog::FirstFrame() {
    Base::FirstFrame();
    if (GetScene()) scene->SetNPC(this);
    if (defaultScene) defaultScene->SetNPC(this);
}

void SceneCapableDialog::Enabled() {
    Base::Enabled();
    if (!IsWaitingFor(NpcScene::Trigger::OnEnable)) return;
    // Switched off and on quickly, he would otherwise have two starts waiting.
    waitToEnableCoroutine.Stop();
    waitToEnableCoroutine = StartSceneSoon();
}

Routine SceneCapableDialog::StartSceneSoon() {
    co_await EndOfFrame();
    co_await EndOfFrame();
    // Asked again, because the scene may have been changed or begun during the two frames.
    if (scene && !scene->IsPlaying()) scene->StartScene();
}

void SceneCapableDialog::Disabled() {
    waitToEnableCoroutine.Stop();
    if (IsScenePlaying()) scene->OnNpcDisable();
    Base::Disabled();
    // He won't arrive any more. A queued pause that waits for the old event is skipped once that event is gone.
    pauseDialogOnPathEvent = std::make_shared<Event<>>();
}

/// People would stand inside one another: the player steps back a little.
static void MakeRoom(const Vector3& place) {
    // The larger part of the way decides: 0.3 across and 0.8 up gives 1.4, 0.8 across and 0.3 up
    // gives 1.1, and equal parts give 1.1 too.
    const Ref<PlayerControl> hero = ScenePlayer::playerControl;
    if (!hero) return;
    const Vector2 way = hero->Position() - place;
    // People are taller than wide.
    StepBackFrom(place, std::abs(way.y) > std::abs(way.x) ? 1.4f : 1.1f);
}

void SceneCapableDialog::OnInteract() {
    // Taken before AnswerPlayer, which may start a scene; afterwards a new one couldn't be told
    // from one that was already playing.
    const bool wasPlaying = IsScenePlaying();
    MakeRoom(Position());
    AnswerPlayer();
    // A scene that has just begun may have something else in mind than talking.
    const bool hasBegun = !wasPlaying && IsScenePlaying() && scene->EndSceneOnDialogEnd();
    if (!hasBegun && !IsBusy()) RepeatLastLine();
}

void SceneCapableDialog::AnswerPlayer() {
    if (GetScene() && scene->isPlaying && !openPoint.empty() && !DialogManager::IsDialogRunning()) {
        // The player walked away in the middle of it. What follows may have been lined up already: it comes again, too.
        if (facePlayerOnDialog) FacePlayer();
        // The present point may already be the one after it, so it is set back before he speaks.
        SetCurrentDialogKey(openPoint);
        return SayDialog(std::string(openPoint));
    }
    // A scene that waits to notice the player also starts when he is spoken to first.
    if (!IsWaitingFor(NpcScene::Trigger::OnInteract) && !IsWaitingFor(NpcScene::Trigger::OnNotice)) return StartDialog();
    // Asked before PlayScene, so that it tells how things stood before the start.
    const bool canPlay = scene->CanPlayScene();
    CancelMyDialogs();
    if (facePlayerOnDialog) FacePlayer();
    PlayScene(scene);
    // After one that plays only once he talks on by himself, unless it has something else in mind.
    if (!canPlay && !IsScenePlaying() && !DialogManager::IsDialogQueued()) StartDialog();
}

// Queued triggers say nothing, so a queue that holds just the end trigger of a dialog doesn't make
// him busy.
bool SceneCapableDialog::IsBusy() const {
    const auto isSomethingSaid = [](const std::shared_ptr<IDialogItem>& each) { return !std::dynamic_pointer_cast<ActionTriggerItem>(each); };
    return !canInteract || isWaypointing || currentAsynchBubble || DialogManager::IsDialogRunning() ||
           std::ranges::any_of(DialogManager::dialogQueue, isSomethingSaid);
}

/// He can't listen now, or somebody else is telling him something.
static bool IsPlayerBusy(const Ref<Object>& speaker) {
    return !Surroundings::CanPlayerListen() || TextBubble::WouldInterrupt(speaker);
}

void SceneCapableDialog::OnNoticePlayer() {
    Base::OnNoticePlayer();
    if (!IsWaitingFor(NpcScene::Trigger::OnNotice)) return;
    if (!IsPlayerBusy(GetDialogTarget())) return scene->StartScene();
    // A second notice replaces the first wait, so that one routine at a time looks for a quiet
    // moment.
    waitForPeaceCoroutine.Stop();
    waitForPeaceCoroutine = StartSceneInPeace();
}

Routine SceneCapableDialog::StartSceneInPeace() {
    while (IsPlayerBusy(GetDialogTarget())) co_await Seconds(0.25f);
    // The player may have gone, or another scene may be bound by now; then the start is dropped.
    if (IsNoticedPlayer() && IsWaitingFor(NpcScene::Trigger::OnNotice)) scene->StartScene();
}

void SceneCapableDialog::OnPathComplete(Ref<WaypointNodePath> aPath) {
    Base::OnPathComplete(aPath);
    if (!aPath || !aPath->destinationScene) return;
    SetScene(aPath->destinationScene);
    // He is enabled already, so a scene that waits for that starts on arrival. One that waits for
    // notice starts now if he has noticed the player, else OnNoticePlayer does it later. One that
    // waits to be spoken to is just bound.
    const bool starts = scene->trigger == NpcScene::Trigger::OnEnable || (scene->trigger == NpcScene::Trigger::OnNotice && IsNoticedPlayer());
    if (starts) scene->StartScene();
}

// ---- What a playing scene decides or hears of. ----

NextPoint SceneCapableDialog::DecideNextPoint(const std::string& point) {
    // The class name in front of GetNextPoint switches off the virtual call, so a derived
    // character's own story is passed over while a scene plays. Otherwise the base asks the
    // overridden one.
    const bool isInScene = GetScene() && scene->isPlaying;
    return isInScene ? SceneCapableDialog::GetNextPoint(point) : Base::DecideNextPoint(point);
}

// The order is the bound scene, even if it isn't playing, then his own story, then the default
// scene.
NextPoint SceneCapableDialog::GetNextPoint(const std::string& point) {
    if (GetScene()) {
        if (const NextPoint next = scene->GetNextPoint(point); !next.point.empty()) return next;
    }
    const NextPoint own = Base::GetNextPoint(point);
    // A point of his own that no text has counts as nothing to say, but is still given back if the
    // default scene has no point either.
    if (!defaultScene || (!own.point.empty() && DialogManager::DialogKeyExists(own.point))) return own;
    const NextPoint next = defaultScene->GetNextPoint(point);
    if (next.point.empty()) return own;
    // The default scene is bound when the point is taken. Just asking whether he has something to
    // say must not change `scene`.
    return {next.point, [this, next] {
                // The one bound before goes on playing.
                scene = defaultScene;
                next.Take(true);
            }};
}

bool SceneCapableDialog::CanSceneUseItem(Ref<Item> aItem) { return IsScenePlaying() && scene->CanGiveItem(aItem); }

bool SceneCapableDialog::CanGiveItem(Ref<Item> aItem) { return CanSceneUseItem(aItem) || Base::CanGiveItem(aItem); }

void SceneCapableDialog::OnGiveItem(Ref<Item> aItem) {
    if (CanSceneUseItem(aItem)) {
        scene->OnGiveItem(aItem);
    } else {
        Base::OnGiveItem(aItem);
    }
}

void SceneCapableDialog::AddDialogEndTrigger() {
    // The scene is remembered with the trigger, because `scene` may be another one by the time this dialog ends. If it is broken
    // off, this is never called.
    DialogManager::AddActionTrigger({this, [this, bound = scene] {
                                         // OnDialogCompletion takes no arguments, so the scene
                                         // reaches it through this field.
                                         dialogEndScene = bound;
                                         OnDialogCompletion();
                                     }});
}

void SceneCapableDialog::OnDialogCompletion() {
    // Emptied at once, so a completion that comes without the trigger ends no scene. If a dialog
    // began under one scene and another is bound by now, the two differ and the new one plays on.
    const Ref<NpcScene> ended = std::exchange(dialogEndScene, nullptr);
    if (ended && ended == scene && scene->IsPlaying() && scene->EndSceneOnDialogEnd()) scene->EndScene();
    Base::OnDialogCompletion();
}

void SceneCapableDialog::PerformCustomAction(const std::string& anAction) {
    if (IsScenePlaying()) scene->PerformCustomAction(anAction);
    Base::PerformCustomAction(anAction);
}

void SceneCapableDialog::OnSelfTalk(const std::string& fullDialogKey) {
    if (IsScenePlaying()) scene->OnSelfTalk(fullDialogKey);
}

void SceneCapableDialog::OnOtherSubjectTalk(Ref<PersistentDialog> subject, const std::string& fullDialogKey) {
    Base::OnOtherSubjectTalk(subject, fullDialogKey);
    if (!IsScenePlaying()) return;
    if (HasPart(fullDialogKey, ".customAction")) scene->PerformCustomAction(GetPart(fullDialogKey, ".customAction"));
    // Asked again, because the custom action may have ended the scene.
    if (IsScenePlaying()) scene->OnOtherSubjectTalk(subject, fullDialogKey);
}

// ---- Lines and paths. ----

void SceneCapableDialog::ProcessDialogEffects(const std::string& aDialogKeyIndex) {
    const std::string& line = aDialogKeyIndex;
    // The walk is queued before the pause. The other way round, the pause would find him standing
    // still and be skipped.
    AddEffect(line, ".path", [this](const std::string& text) { WalkScenePath(text); });
    if (IsScenePlaying() && HasPart(line, ".waitForPath") && GetPart(line, ".waitForPath") != "false") {
        WaitForPath();
    }
    Base::ProcessDialogEffects(line);
}

// Paths count from 0, and text that is no number, or a negative one, does nothing. With "2" and a
// playing scene of two paths, 2 is out of range, so the third path of the shared scene is taken,
// if there is one.
void SceneCapableDialog::WalkScenePath(const std::string& text) {
    int number = 0;
    if (!Text::ParseInt(Text::Trim(text), number) || number < 0) return;
    const auto place = static_cast<size_t>(number);
    if (IsScenePlaying() && place < scene->paths.size()) {
        NavigatePath(scene->paths[place], true);
    } else if (sharedScene && place < sharedScene->paths.size()) {
        NavigatePath(sharedScene->paths[place], true);
    }
}

void SceneCapableDialog::StopWaypointing() {
    Base::StopWaypointing();
    // Raised after the base has stopped the walk, so that whoever goes on finds him no longer
    // walking.
    pauseDialogOnPathEvent->Raise();
}

void SceneCapableDialog::FinishWaypointingNode() {
    // At such a node the talk moves on during the walk: the open bubble closes, the raise releases
    // the present pause, and a new pause holds what follows until the next such node or the end.
    if (!remainingNodeSequence.empty() && remainingNodeSequence.front()->sayNextDialog) {
        DialogManager::CloseCurrentBubble();
        pauseDialogOnPathEvent->Raise();
        WaitForPath();
    }
    Base::FinishWaypointingNode();
}

// The condition is asked later, when the queue gets to the pause, so it holds a reference of its
// own and checks that first.
void SceneCapableDialog::WaitForPath() {
    // He may have arrived, or gone, while the lines before it were read.
    DialogManager::AddPauseUntil(pauseDialogOnPathEvent, [self = Ref<SceneCapableDialog>(this)] { return self && self->IsRunning() && self->IsWaypointing(); });
}

REGISTER_COMPONENT(SceneCapableDialog, FIELDS(defaultScene, sharedScene))
