/*
 * Plays one sound for presses and another when the selection moves. Presses arrive through
 * listeners added in the first frame, while moves are found by comparing the selection from frame
 * to frame.
 */
#include "game/interface/screens/MenuSounds.h"

#include "engine/audio/AudioClip.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Dropdown.h"
#include "engine/canvas/Selection.h"
#include "engine/canvas/Toggle.h"
#include "engine/data/Register.h"
#include "engine/input/Input.h"
#include "game/core/sound/AudioManager.h"

// Controls that are added to the menu later aren't heard.
void MenuSounds::FirstFrame() {
    for (const Ref<Button>& each : object->GetAllBelow<Button>(true)) each->clicked.Add(this, &MenuSounds::Press);
    for (const Ref<Toggle>& each : object->GetAllBelow<Toggle>(true)) each->changed.Add({this, [this](bool) { Press(); }});
    for (const Ref<Dropdown>& each : object->GetAllBelow<Dropdown>(true)) each->changed.Add({this, [this](int) { Press(); }});
}

void MenuSounds::Frame() {
    const Ref<Object> before = std::exchange(selected, Selection::Current());
    // The first selection after none is silent, as nothing has moved yet, and so is one outside
    // this menu.
    if (!before || !selected || selected == before || !selected->IsInside(object)) return;
    // A finger is heard when it presses.
    if (Input::Touches().empty() && !Input::IsMouseHeld(0)) AudioManager::PlaySound(moveSound);
}

void MenuSounds::Press() { AudioManager::PlaySound(pressSound); }

REGISTER_COMPONENT(MenuSounds, FIELDS(moveSound, pressSound))
