#pragma once

#include <string>

#include "game/core/entities/DynamicEntity.h"

class Animator;

/// Something that a character holds, and that moves along with him.
class NPCProp : public DynamicEntity {
    COMPONENT(NPCProp, DynamicEntity)
public:
    Ref<Animator> animator;

    Ref<Animator> GetAnimator();
    void SetAnimTrigger(const std::string& aTrigger);
    void SetAnimState(const std::string& aState);
    void DropSelf();
};
