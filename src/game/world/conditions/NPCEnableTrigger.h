#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class DisableContainer;
class Enemy;
class PersistentDialog;

/// Wakes what is in a container when the player comes, if a character remembers the right thing.
class NPCEnableTrigger : public Component {
    COMPONENT(NPCEnableTrigger, Component)
public:
    enum class VarType { String, Int, Float };

    Ref<DisableContainer> container;
    Ref<PersistentDialog> npcObject;
    /// Empty: always right.
    std::string npcConditionVariable;
    std::string npcConditionValue;
    VarType varType = VarType::Int;
    /// "not" in data: any other value is right.
    bool isNot = false;
    /// It waits until they are gone.
    std::vector<Ref<Enemy>> ifNoEnemies;

    bool IsValueTrue() const;
    bool NoEnemies() const;

    void TriggerEnter(Ref<Collider> other) override;
};
