#pragma once

#include "game/enemies/behaviour/JumpingEnemy.h"

/// A toad that hunts squirrels with small hops, where the player can watch it. Once it has eaten one, it hunts him from its next appearance on.
class TutorialJumpingEnemy : public JumpingEnemy {
    COMPONENT(TutorialJumpingEnemy, JumpingEnemy)
public:
    std::string TARGET_NAME = "Squirrel";
    bool ateSquirrel = false;
    // What the toad hunts the player with.
    float defaultNoticeRange = 3;
    float defaultForgetRange = 4;
    float defaultJumpSpeed = 350;

    void Notice() override;
    void FirstFrame() override;
    void TriggerStay(Ref<Collider> other) override;
    void Disabled() override;

private:
    Ref<Object> FindNearestTarget() const;
};
