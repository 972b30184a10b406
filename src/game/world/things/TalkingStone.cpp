/*
 * Runs the stone's talk as a queue of dialog steps. OnInteract wakes it and queues greeting and
 * question; the chosen answer leads to a description and then to OpenMenu, which holds the player
 * until CloseMenu lets him go. Leaving cancels the dialog, and disabling the stone also closes the
 * menu.
 */
#include "game/world/things/TalkingStone.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"

void TalkingStone::FirstFrame() {
    Base::FirstFrame();
    asleepSprite = Get<SpriteRenderer>()->sprite;
}

void TalkingStone::OnInteract() {
    Get<SpriteRenderer>()->sprite = awakeSprite;
    // Counting starts at 1 and ends at the first gap: with ".1", ".2" and ".4", two lines are
    // said.
    for (int i = 1; DialogManager::DialogKeyExists(dialogKey + "." + std::to_string(i)); ++i) Say("." + std::to_string(i));
    DialogManager::AddOptionBubble(dialogKey + ".question", object, dialogSound, options, {this, &TalkingStone::OnOptionChoose});
    DialogManager::AddDialogOverListener({this, &TalkingStone::InteractionDone});
}

void TalkingStone::InteractionDone() {
    Base::InteractionDone();
    FallAsleep();
}

void TalkingStone::FallAsleep() { Get<SpriteRenderer>()->sprite = asleepSprite; }

void TalkingStone::Say(const std::string& key) { DialogManager::AddTextBubble(dialogKey + key, object, dialogSound); }

void TalkingStone::OnOptionChoose(int aOption) {
    for (const TextOptionChoice& each : options) {
        // An option that costs nothing never reaches SpendMoney. If paying fails, neither the
        // description nor the menu follows.
        if (each.choiceID == aOption && each.cost > 0 && !PlayerGear::SpendMoney(each.cost)) return Say(".noMoney");
    }
    Say(".answer." + std::to_string(aOption));
    DialogManager::AddActionTrigger({this, &TalkingStone::FallAsleep});
    DialogManager::AddTextDescriptionSequence("description." + dialogKey);
    DialogManager::AddActionTrigger({this, &TalkingStone::OpenMenu});
}

void TalkingStone::OpenMenu() {
    ScenePlayer::EnablePlayerControl(false, this);
    // Below the middle, where the stone and the player are.
    menu->SetPosition(Vector2(SceneCamera::mainCamera->Position()) - Vector2(0, 2.3f));
    menu->SetActive(true);
}

void TalkingStone::CloseMenu() {
    // Disabled comes here too, even with no menu open. Control is given back only if OpenMenu took
    // it.
    if (!menu || !menu->IsActive()) return;
    menu->SetActive(false);
    ScenePlayer::EnablePlayerControl(true, this);
}

void TalkingStone::ChooseFromMenu(const std::string& choice) {
    CloseMenu();
    DialogManager::AddTextDescription("description." + dialogKey + "." + choice);
}

void TalkingStone::PlayerLeftInteraction() { DialogManager::CancelAllDialog(); }

void TalkingStone::Disabled() {
    Base::Disabled();
    CloseMenu();
}

REGISTER_COMPONENT(TalkingStone, FIELDS(dialogKey, options, dialogSound, awakeSprite, menu), OPERATIONS(Touch, Leave))
