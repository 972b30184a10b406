#include "game/companions/joxxi/StudentFox.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/companions/party/PartnerManager.h"

void StudentFox::SetPartner(bool enable) {
    if (enable) return PartnerManager::AddPartner(GetCharacterName(), object);
    PartnerManager::RemovePartner(GetCharacterName());
    StopFollowing();
    StopMoving();
}

void StudentFox::SetWorryMode(float duration) {
    if (isPanicking) return;
    SetExpression("worry");
    Begin(isWorrying, duration, [this] { SetExpression("idle"); });
}

void StudentFox::ProcessDialogEffects(const std::string& aDialogKeyIndex) {
    // Fear makes her move faster, but not talk faster.
    for (const char* part : {".anim", ".animstate"}) {
        if (GetNpcAnimator()) AddEffect(aDialogKeyIndex, part, [this] { GetNpcAnimator()->speed = 1; });
    }
    Base::ProcessDialogEffects(aDialogKeyIndex);
}

REGISTER_COMPONENT(StudentFox)
