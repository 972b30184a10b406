#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/data/Record.h"

class Animator;
class IDialogItem;

/// A ledge: a player who enters its trigger area is asked whether he wants to jump down, or does so at once.
class JumpDownArea : public Component {
    COMPONENT(JumpDownArea, Component)
public:
    /// An animation of the scenery that is played with the jump.
    struct AnimTrigger {
        RECORD(AnimTrigger)

        Ref<Animator> animator;
        std::string animState;
    };

    /// The jump ends at the height of this object.
    Ref<Object> stopPosition;
    /// What is told before the question.
    std::vector<std::string> dialog;
    std::string question;
    std::string yesOption;
    std::string noOption;
    /// From the decision until some time after the jump has begun; so long nobody is asked again.
    TimedState jumping;
    /// The player jumps without being asked.
    bool umprompted = false;
    /// A short hop.
    bool quick = false;
    // While the save has this value, nobody jumps here.
    std::string disableIfPersistentKey;
    int disableIfPersistentValue = 1;
    /// Tells the player why he can't jump. Empty: he just walks past.
    std::string disabledDescription;
    /// Moves with the player while he falls.
    Ref<Object> jumpDownParallax;
    std::vector<AnimTrigger> jumpDownTriggers;
    Event<> jumpDownEvent;
    std::vector<std::shared_ptr<IDialogItem>> dialogItems;

    /// Called with the player's answer: 0 jumps.
    void PlayerJumpDown(int aResult);
    /// Calls `aAction` at the next jump only.
    void OnJumpDown(const Listener<>& aAction) { jumpDownEvent.Add(aAction); }
    void TriggerAnimations();

    void TriggerEnter(Ref<Collider> other) override;
    void Disabled() override;

private:
    bool IsClosed() const;
    void TellWhyNot();
    void HoldPlayer();
    void LetGoAfterDialog();
    void LetGo();
    void Jump();
};
