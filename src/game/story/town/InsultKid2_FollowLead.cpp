#include "game/story/town/InsultKid2_FollowLead.h"

#include "engine/data/Register.h"
#include "game/dialog/DialogManager.h"

void InsultKid2_FollowLead::FirstFrame() {
    Base::FirstFrame();
    if (!dialogOverrideTarget || dialogOverrideTarget == object) return;
    // Two bubbles side by side need more room the larger the player's texts are.
    const Vector3 anchor = dialogOverrideTarget->Position();
    dialogOverrideTarget->SetPosition(Vector3(anchor.x, anchor.y + DialogManager::GetPlayerScaleFactor() * 1.5f - 1.5f, 0));
}

REGISTER_COMPONENT(InsultKid2_FollowLead)
