/*
 * Hooks sounds to whichever kind of control sits on the same object. Selecting plays touchSound, a
 * click or a new toggle or dropdown value plays selectSound, and a moving slider repeats
 * touchSound at a limited rate. Both limits are measured in real time.
 */
#include "game/interface/settings/ControlSounds.h"

#include "engine/audio/AudioClip.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Dropdown.h"
#include "engine/canvas/Slider.h"
#include "engine/canvas/Toggle.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"

void ControlSounds::Enabled() { openedAt = Clock::RealTime(); }

void ControlSounds::FirstFrame() {
    // A Control must be there, as this isn't checked; the four kinds below may each be missing.
    Get<Control>()->selected.Add(this, &ControlSounds::OnSelect);
    if (const Ref<Button> button = Get<Button>()) button->clicked.Add(this, &ControlSounds::OnClick);
    if (const Ref<Toggle> toggle = Get<Toggle>()) toggle->changed.Add(this, [this](bool) { OnClick(); });
    if (const Ref<Dropdown> dropdown = Get<Dropdown>()) dropdown->changed.Add(this, [this](int) { OnClick(); });
    if (const Ref<Slider> slider = Get<Slider>()) slider->changed.Add(this, [this](float) { OnChange(); });
}

void ControlSounds::OnSelect() {
    // While a menu opens, it selects an entry by itself: that makes no sound.
    if (Clock::RealTime() - openedAt > 0.1f) AudioManager::PlaySound(touchSound);
}

void ControlSounds::OnClick() { AudioManager::PlaySound(selectSound); }

void ControlSounds::OnChange() {
    // A finger changes it with every frame.
    if (Clock::RealTime() - changedAt < 0.08f) return;
    // Moves only when a sound plays: changes at 0.00, 0.05 and 0.10 seconds sound at the first and
    // third.
    changedAt = Clock::RealTime();
    AudioManager::PlaySound(touchSound);
}

REGISTER_COMPONENT(ControlSounds, FIELDS(touchSound, selectSound))
