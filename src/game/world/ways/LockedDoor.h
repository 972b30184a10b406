#pragma once

#include "game/world/things/AskToUseItem.h"

class AudioClip;

/// A door that a player opens who has the right item, and that the save then keeps open.
class LockedDoor : public AskToUseItem {
    COMPONENT(LockedDoor, AskToUseItem)
public:
    bool destroyOnUnlock = false;
    Ref<AudioClip> unlockSound;

    bool IsOpened() const;
    /// Removes the door if `destroyOnUnlock` is set.
    void Open(bool instant);

    void PerformItemAction(Ref<Item> aItem) override;
    void FirstFrame() override;

private:
    std::string GetSaveKey() const { return GetAbsoluteName() + ".unlocked"; }
};
