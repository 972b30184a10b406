/*
 * Answers a step into the trigger area with a refusal, a question or a jump without asking. The
 * player's control is taken at the start and given back through LetGo(): when the dialog is over,
 * on a "no", or as Jump() begins. A running jump or a list of dialog items that isn't empty keeps
 * the area from starting again, so each end of a dialog has to clear that list.
 */
#include "game/world/ways/JumpDownArea.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/OptionBubbleItem.h"
#include "game/dialog/TextBubbleItem.h"
#include "game/save/SaveManager.h"

/// Seconds from the jump until the ledge asks again.
static constexpr float timeToLand = 5;

void JumpDownArea::TriggerEnter(Ref<Collider> other) {
    if (jumping || !dialogItems.empty() || !other->object->Get<Player>()) return;
    if (IsClosed()) return TellWhyNot();
    HoldPlayer();
    // 0 is the index of the "yes" option, so this goes the same way as an accepted question.
    if (umprompted) return PlayerJumpDown(0);
    LetGoAfterDialog();
    for (const std::string& each : dialog) dialogItems.push_back(DialogManager::AddTextDescription(each));
    dialogItems.push_back(DialogManager::AddTextDescriptionOption(question, {yesOption, noOption}, {this, &JumpDownArea::PlayerJumpDown}));
}

// A key that was never saved reads as -999 and so doesn't match a value such as 1: the ledge stays
// open. An empty key never closes it.
bool JumpDownArea::IsClosed() const { return !disableIfPersistentKey.empty() && SaveManager::GetInt(disableIfPersistentKey, -999) == disableIfPersistentValue; }

void JumpDownArea::TellWhyNot() {
    if (disabledDescription.empty()) return;
    HoldPlayer();
    LetGoAfterDialog();
    dialogItems.push_back(DialogManager::AddTextDescription(disabledDescription));
}

void JumpDownArea::PlayerJumpDown(int aResult) {
    dialogItems.clear();
    if (aResult != 0) return LetGo();
    const float pause = quick ? 0.0f : 1.0f;
    // Begins before the pause, so that the listener for the end of the dialog finds it running and
    // doesn't free the player early. It lasts 1 + 5 = 6 seconds, or 5 for a quick jump.
    Begin(jumping, pause + timeToLand);
    After(pause, [this] { Jump(); });
}

void JumpDownArea::Jump() {
    // Comes before the check of the control, so the hold is dropped even if there is no jump.
    LetGo();
    const Ref<PlayerControl> control = ScenePlayer::playerControl;
    if (!control) return;
    if (jumpDownParallax) control->SetJumpDownParallax(jumpDownParallax);
    control->JumpDown(stopPosition, quick);
    TriggerAnimations();
    jumpDownEvent.RaiseOnce();
}

void JumpDownArea::TriggerAnimations() {
    for (const AnimTrigger& each : jumpDownTriggers) {
        if (each.animator && !each.animState.empty()) each.animator->CrossFade(each.animState);
    }
}

void JumpDownArea::HoldPlayer() { ScenePlayer::EnablePlayerControl(false, this); }

// Gives the player control again when the dialog is over, also when somebody else breaks it off.
void JumpDownArea::LetGoAfterDialog() {
    // After a "yes" the hold has to last through the pause; Jump() ends it then.
    DialogManager::AddDialogOverListener({this, [this] {
                                              if (!jumping) LetGo();
                                          }});
}

void JumpDownArea::LetGo() {
    dialogItems.clear();
    ScenePlayer::EnablePlayerControl(true, this);
}

void JumpDownArea::Disabled() {
    // The member is emptied first: if closing an item leads to LetGo(), its clear() doesn't touch
    // the list that this loop walks through.
    for (const std::shared_ptr<IDialogItem>& each : std::exchange(dialogItems, {})) {
        if (each) each->Close();
    }
}

REGISTER_RECORD(JumpDownArea::AnimTrigger, FIELDS(animator, animState))
REGISTER_COMPONENT(JumpDownArea, FIELDS(stopPosition, dialog, question, yesOption, noOption, umprompted, quick, disableIfPersistentKey,
                                        disableIfPersistentValue, disabledDescription, jumpDownParallax, jumpDownTriggers))
