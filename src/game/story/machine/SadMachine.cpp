#include "game/story/machine/SadMachine.h"

#include <algorithm>
#include <array>

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"

void SadMachine::ProcessDialogEffects(const std::string& aDialogKeyIndex) {
    AddEffect(aDialogKeyIndex, ".sadMachineFace", [this](const std::string& text) {
        static constexpr std::array faces{"none", "closed", "idle", "squint"};
        const auto face = std::find(faces.begin(), faces.end(), Text::ToLower(text));
        if (face != faces.end() && GetNpcAnimator()) GetNpcAnimator()->SetInt("face", static_cast<int>(face - faces.begin()));
    });
    Base::ProcessDialogEffects(aDialogKeyIndex);
}

REGISTER_COMPONENT(SadMachine)
