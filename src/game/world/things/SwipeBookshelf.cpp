/*
 * Remembers in the save how the dodge roll button was called when the shelf was first read, and
 * picks the matching text. FirstFrame keeps the shelf's own key as its id, because OnInteract may
 * replace descriptionTextKey.
 */
#include "game/world/things/SwipeBookshelf.h"

#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerScene.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/scene/GameController.h"
#include "game/save/SaveManager.h"

std::string SwipeBookshelf::GetRollButtonText() { return SaveManager::GetString(SWIPE_KEY, UNSET_KEY); }
std::string SwipeBookshelf::GetRollButtonKey() { return SaveManager::GetString(SWIPE_EN_KEY, UNSET_KEY); }

void SwipeBookshelf::FirstFrame() {
    originalKey = descriptionTextKey;
    Base::FirstFrame();
}

void SwipeBookshelf::RecordRollButton() {
    // A value already saved is never replaced, so changing the device later has no effect.
    if (GetRollButtonText() != UNSET_KEY) return;
    const bool hasButton = VirtualInput::GetCurrentInputState() == VirtualInput::CurrentInputState::Controller;
    const auto roll = GameController::InputActionText::Roll;
    SaveManager::SetString(SWIPE_KEY, hasButton ? Text::ToUpper(GameController::GetButtonStringSingle(roll)) : TOUCH_KEY);
    SaveManager::SetString(SWIPE_EN_KEY, hasButton ? Text::ToUpper(GameController::GetButtonStringSingleEn(roll)) : TOUCH_KEY);
}

void SwipeBookshelf::OnInteract() {
    RecordRollButton();
    // The saved value decides, not the present device: a book first read with a controller keeps
    // that text.
    if (GetRollButtonText() != TOUCH_KEY) descriptionTextKey = controllerSpecificKey;
    Base::OnInteract();
}

REGISTER_COMPONENT(SwipeBookshelf, FIELDS(controllerSpecificKey))
