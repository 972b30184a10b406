/*
 * Settles on each enabling whether the troll is here, has him throw rocks at intervals, and leads
 * a short talk to a choice about riddles. The choice is stored, and the next enabling reads it and
 * removes him for good.
 */
#include "game/story/country/BridgelessTroll.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/story/country/BridgeTrollBase.h"

void BridgelessTroll::Enabled() {
    Base::Enabled();
    // The troll has decided about his career, and left.
    if (GetCharacterInt(BridgeTrollBase::pursueRiddlesKey) != -1) return object->Destroy();
    // The comparison is strict: if he was passed in period 4, he appears from period 5 on. Until
    // then he is merely inactive, not destroyed, and can be enabled later.
    const bool isHisDay =
        GetCharacterInt(BridgeTrollBase::ranPastKey) == 1 && GetCharacterInt(BridgeTrollBase::ranPastTimePeriodKey) < SaveManager::GetCurrentTimePeriod();
    if (!isHisDay) return object->SetActive(false);
    SetAllLooseDialogGroups("bridgeless");
    throwRocksRoutine = ThrowRocks();
}

void BridgelessTroll::Disabled() {
    Base::Disabled();
    throwRocksRoutine.Stop();
}

Routine BridgelessTroll::ThrowRocks() {
    for (;;) {
        co_await Seconds(throwRockInterval);
        // A throw that falls into a dialog is dropped, not made up for; the next chance comes a
        // whole interval later.
        if (!DialogManager::IsDialogRunning()) SetAnimTrigger("throwRock");
    }
}

NextPoint BridgelessTroll::GetNextPoint(const std::string& point) {
    if (GetCharacterInt(firstTimeKey) != 0) return {"bridgeless1", [this] { SetCharacterInt(firstTimeKey, 0); }};
    if (point == "bridgeless1") return {"bridgeless2"};
    if (point != "bridgeless2") return {};
    const bool pursuesRiddles = GetCharacterOptionResult(point) != 0;
    return {pursuesRiddles ? "pursueRiddles" : "dontPursueRiddles", [this, pursuesRiddles] {
                // Stored as 1 or 0, both different from the undecided -1. He stays for now, with
                // new loose dialog.
                SetCharacterInt(BridgeTrollBase::pursueRiddlesKey, pursuesRiddles);
                SetAllLooseDialogGroups("bridgelessPumped");
            }};
}

void BridgelessTroll::PerformCustomAction(const std::string& anAction) {
    if (anAction == "shakeSound") AudioManager::PlaySound(shakeSound);
}

REGISTER_COMPONENT(BridgelessTroll, FIELDS(throwRockInterval, shakeSound))
