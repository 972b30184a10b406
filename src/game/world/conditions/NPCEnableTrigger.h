#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class DisableContainer;
class Enemy;
class PersistentDialog;

/// Switches on what is in a container when the player enters its trigger area, if a character remembers the right thing then.
class NPCEnableTrigger : public Component {
    COMPONENT(NPCEnableTrigger, Component)
public:
    enum class VarType { String, Int, Float };

    Ref<DisableContainer> container;
    Ref<PersistentDialog> npcObject;
    /// What the character remembers, by its key. Empty: the condition is always true.
    std::string npcConditionVariable;
    std::string npcConditionValue;
    VarType varType = VarType::Int;
    /// "not" in data: true for any other value than `npcConditionValue`.
    bool isNot = false;
    /// Until all of these are gone, entering does nothing.
    std::vector<Ref<Enemy>> ifNoEnemies;

    bool IsValueTrue() const;
    bool NoEnemies() const;

    void TriggerEnter(Ref<Collider> other) override;
};
