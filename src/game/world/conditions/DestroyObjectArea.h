#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

/// Destroys objects when the player enters its trigger area, or when he leaves.
class DestroyObjectArea : public Component {
    COMPONENT(DestroyObjectArea, Component)
public:
    enum class Trigger { OnEnter, OnExit };

    std::vector<Ref<Object>> objectsToDelete;
    /// Names of component classes: every object of the scene that has one of them goes as well.
    std::vector<std::string> objectsOfType;
    /// With `objectsOfType`: leaves objects alone that are switched off.
    bool onlyTypeIfEnabled = true;
    Trigger trigger = Trigger::OnEnter;

    void DeleteObjects();

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    void DeleteObjectsOfType(const std::string& name) const;
};
