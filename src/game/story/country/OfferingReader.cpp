/*
 * Turns the reader's head with the dialog and keeps track of his offer. Ask sets askToTeleport
 * along with a point, and derived readers hand the next answer to TakeAnswer, which clears it
 * again on yes or no.
 */
#include "game/story/country/OfferingReader.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"

void OfferingReader::PerformNextDialog(const std::string& nextDialogKey) {
    Base::PerformNextDialog(nextDialogKey);
    TurnHead(true);
}

void OfferingReader::InteractionDone() {
    Base::InteractionDone();
    TurnHead(false);
}

void OfferingReader::TurnHead(bool toPlayer) {
    if (const Ref<Animator> animator = GetNpcAnimator()) animator->SetBool("turnHead", toPlayer);
}

NextPoint OfferingReader::Ask(const std::string& point, const std::function<void()>& change) {
    return {point, [this, change] {
                if (change) change();
                askToTeleport = true;
            }};
}

NextPoint OfferingReader::TakeAnswer(const std::string& point, const NextPoint& otherwise) {
    // Option 0 is yes and 1 is no. Any other result leaves askToTeleport alone and goes on with
    // the caller's point.
    const int answer = GetCharacterOptionResult(point);
    if (answer == 1) return {"noTeleport", [this] { askToTeleport = false; }};
    if (answer != 0) return otherwise;
    return {"yesTeleport", [this] {
                askToTeleport = false;
                TeleportPlayer();
            }};
}

REGISTER_COMPONENT(OfferingReader)
