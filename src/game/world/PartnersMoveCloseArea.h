#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/save/PersistentValue.h"

/// Where it is narrow, the companions keep right behind the player.
class PartnersMoveCloseArea : public Component {
    COMPONENT(PartnersMoveCloseArea, Component)
public:
    std::vector<PersistentValue> performIfValues;

    bool AreAllPersistentValuesMet() const;

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    TimedState areClose;
};
