#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

/// Clears things away when the player comes, or when he has gone.
class DestroyObjectArea : public Component {
    COMPONENT(DestroyObjectArea, Component)
public:
    enum class Trigger { OnEnter, OnExit };

    std::vector<Ref<Object>> objectsToDelete;
    /// Component classes: every object that has one of them goes as well.
    std::vector<std::string> objectsOfType;
    /// Leaves those alone that are switched off.
    bool onlyTypeIfEnabled = true;
    Trigger trigger = Trigger::OnEnter;

    void DeleteObjects();

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    void DeleteObjectsOfType(const std::string& name) const;
};
