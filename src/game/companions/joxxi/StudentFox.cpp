#include "game/companions/joxxi/StudentFox.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"

void StudentFox::RidePlayer(bool enable) {
    if (enable) AttachToPlayer({-0.5f, 0.2f});
    else GetOffPlayer({-0.3f, 0}, {-1.5f, 0});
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
