/*
 * Passes expressions and looks on to the face controllers found below the character, and feeds
 * them from dialog lines, from the player's death and from the character's own movement. Faces is
 * the way to the controllers for all of these. Looks named in a line are queued with DialogManager
 * as action triggers, while the setters that take an object work at once. Whether listeners turn
 * to the speaker is one switch shared by all characters.
 */
#include "game/characters/npc/ExpressionDialog.h"

#include <cmath>

#include "engine/core/Routine.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/characters/npc/NPCExpressionController.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"

void ExpressionDialog::FirstFrame() {
    Base::FirstFrame();
    Init();
}

void ExpressionDialog::Init() {
    // The exchange lets just the first call through. Both FirstFrame and Faces come here, and a
    // second pass would add WitnessPlayerDeath to the event again.
    if (std::exchange(initOnce, true)) return;
    expressionControllers = object->GetAllBelow<NPCExpressionController>(true);
    SceneEvents::playerKilledEvent.Add(this, &ExpressionDialog::WitnessPlayerDeath);
}

// Calling Init here lets a face be set before FirstFrame has run. Controllers that are gone are
// dropped first, so the callers can use what they get without a check.
const std::vector<Ref<NPCExpressionController>>& ExpressionDialog::Faces() {
    Init();
    std::erase_if(expressionControllers, [](const Ref<NPCExpressionController>& each) { return !each; });
    return expressionControllers;
}

void ExpressionDialog::SetExpression(const std::string& expression) {
    for (const Ref<NPCExpressionController>& each : Faces()) each->SetExpression(expression);
}

void ExpressionDialog::SetExpressionImmediate(const std::string& expression) {
    for (const Ref<NPCExpressionController>& each : Faces()) each->SetExpressionImmediate(expression);
}

void ExpressionDialog::SetLookTarget(Ref<Object> aTarget) {
    for (const Ref<NPCExpressionController>& each : Faces()) each->SetLookTarget(aTarget);
}

void ExpressionDialog::SetLookAtTarget(bool aLookAtTarget) {
    for (const Ref<NPCExpressionController>& each : Faces()) each->SetLookAtTarget(aLookAtTarget);
}

void ExpressionDialog::UpdateExpressionLook(bool pop) {
    for (const Ref<NPCExpressionController>& each : Faces()) each->UpdateLook(pop);
}

void ExpressionDialog::EnableExpressionControllers(bool anEnable) {
    for (const Ref<NPCExpressionController>& each : Faces()) each->SetActive(anEnable);
}

void ExpressionDialog::UpdateLookThreshold(float aValue) {
    for (const Ref<NPCExpressionController>& each : Faces()) each->UpdateLookThreshold(aValue);
}

// The keywords match in upper or lower case, but the name of another speaker has to be written
// just as it is in the map. A name that isn't found there queues nothing, and he goes on looking
// where he did.
void ExpressionDialog::SetLookTarget(const std::string& lookTargetName) {
    const std::string name = Text::ToLower(lookTargetName);
    if (name == "player") {
        DialogManager::AddActionTrigger({this, [this] {
                                             SetLookTarget(GetPlayerLookAtTarget());
                                             SetLookAtTarget(true);
                                         }});
    } else if (name == "none" || name == "null") {
        // The target itself stays set; he merely stops looking at it.
        DialogManager::AddActionTrigger({this, [this] { SetLookAtTarget(false); }});
    } else if (const auto found = GetOtherSubjectMap().find(lookTargetName); found != otherSubjectMap.end() && found->second) {
        // The subject is captured by value, so the trigger doesn't depend on the map entry when it
        // runs later.
        DialogManager::AddActionTrigger({this, [this, subject = found->second] {
                                             SetLookTarget(subject->object);
                                             SetLookAtTarget(true);
                                         }});
    }
}

void ExpressionDialog::OnNoticePlayer() {
    Base::OnNoticePlayer();
    UpdateExpressionLook(true);
}

/// Some get up where they fell. The scene's controller waits for it: the witness may be switched off meanwhile.
static Routine TalkOnceHeLives(Ref<GameController>, Ref<ExpressionDialog> witness) {
    co_await Until([] { return ScenePlayer::player && ScenePlayer::player->health > 0; });
    if (witness) witness->canInteract = true;
}

void ExpressionDialog::WitnessPlayerDeath() {
    // Who has left with his part of the scene still knows him, and sees nothing.
    if (IsRunning() && IsNoticedPlayer()) {
        SetExpression("shock");
        SpawnNoticeEffect();
    }
    // The exchange starts the wait just for one who could be talked to. One who was already closed
    // to talk stays so when the player lives again, and a second death during the wait starts no
    // second routine.
    if (std::exchange(canInteract, false)) TalkOnceHeLives(GameController::gameController, this);
}

void ExpressionDialog::UpdateAnimatorDirection(float xSpeed, float ySpeed) {
    using enum NPCExpressionController::DirectionEnum;
    // Standing still keeps the last direction.
    if (xSpeed == 0 && ySpeed == 0) return;
    // The larger part wins: (3, -2) gives Right and (1, -2) gives Down. On a tie, as with (-1, 1),
    // the vertical part decides, here Up.
    const bool isSideways = std::abs(xSpeed) > std::abs(ySpeed);
    const auto direction = isSideways ? (xSpeed > 0 ? Right : Left) : (ySpeed > 0 ? Up : Down);
    for (const Ref<NPCExpressionController>& each : Faces()) each->SetBodyDirection(direction);
}

// The check of lookAtSubject is inside the trigger, so what counts is the switch at the time the
// dialog gets there, not when the line was queued. The speaker is left out in both places, or he
// would look at himself.
void ExpressionDialog::OnOtherSubjectTalk(Ref<PersistentDialog> subject, const std::string& fullDialogKey) {
    Base::OnOtherSubjectTalk(subject, fullDialogKey);
    DialogManager::AddActionTrigger({this, [this, subject] {
                                         if (!lookAtSubject || !subject) return;
                                         for (const auto& [name, each] : GetOtherSubjectMap()) {
                                             const Ref<ExpressionDialog> listener = each.As<ExpressionDialog>();
                                             if (listener && each != subject) listener->SetLookTarget(subject->object);
                                         }
                                         if (subject != Ref<PersistentDialog>(this)) SetLookTarget(subject->object);
                                     }});
}

void ExpressionDialog::ProcessDialogEffects(const std::string& aDialogKeyIndex) {
    const std::string& line = aDialogKeyIndex;
    Base::ProcessDialogEffects(line);
    // Called directly, since SetLookTarget queues its own trigger.
    if (HasPart(line, ".lookat")) SetLookTarget(GetPart(line, ".lookat"));
    if (HasPart(line, ".everyoneLookat")) {
        for (const auto& [name, each] : GetOtherSubjectMap()) {
            // Each of the others looks the name up in his own map, so one who doesn't know it
            // keeps his target. This character is told by ".lookat" instead.
            if (const Ref<ExpressionDialog> other = each.As<ExpressionDialog>()) other->SetLookTarget(GetPart(line, ".everyoneLookat"));
        }
    }
    AddEffect(line, ".expr", [this](const std::string& text) { SetExpression(text); });
    AddEffect(line, ".lookAtSubjectOn", [] { lookAtSubject = true; });
    AddEffect(line, ".lookAtSubjectOff", [] { lookAtSubject = false; });
}

REGISTER_COMPONENT(ExpressionDialog, OPERATIONS(SetExpressionImmediate, EnableExpressionControllers), OPERATION_TAKING(SetExpression, const std::string&))
