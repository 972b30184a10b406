#pragma once

#include "game/core/StaticEntity.h"

/// A door that the save keeps open once it has been unlocked.
class LockedDoor : public StaticEntity {
    COMPONENT(LockedDoor, StaticEntity)
public:
    bool destroyOnUnlock = false;

    bool IsOpened() const;
    /// Shows that it is open.
    void Open(bool instant);

    void FirstFrame() override;
};
