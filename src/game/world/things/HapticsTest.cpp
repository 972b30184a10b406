/*
 * Each use, marked as instant, sends the haptics controller one sequence made of three equal
 * entries.
 */
#include "game/world/things/HapticsTest.h"

#include "engine/data/Register.h"
#include "game/core/input/HapticsController.h"

void HapticsTest::AuthoringDefaults() {
    Base::AuthoringDefaults();
    isInteractionInstant = true;
}

void HapticsTest::OnInteract() { HapticsController::PerformHapticSequence(std::vector<SequenceHaptic>(3, {0.6f, 0.008f, 0.1f, 1})); }

REGISTER_COMPONENT(HapticsTest)
