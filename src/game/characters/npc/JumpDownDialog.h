#pragma once

#include "engine/physics/Body.h"
#include "game/characters/npc/DodgingDialog.h"

/// A character who jumps down ledges. His animations call Fall when he is off his feet and FinishLand when he is on them
/// again.
class JumpDownDialog : public DodgingDialog {
    COMPONENT(JumpDownDialog, DodgingDialog)
public:
    bool falling = false;
    /// The character falls to the height of this object.
    Ref<Object> jumpDownTarget;
    float preJumpDrag = 0;
    Body::Kind preJumpBody = Body::Kind::Dynamic;
    /// Listeners are called once.
    Event<> onLandEvent;
    bool isQuickLand = false;

    virtual void JumpDown(bool quickLand);
    virtual void OnPlayerJumpDown(bool) {}
    virtual void Fall();
    virtual void FinishLand();
    virtual bool ShouldJumpAfterPlayer() { return true; }
    void OnJumpDownLand(const Listener<>& aAction) { onLandEvent.Add(aAction); }

    bool CanDodge() override { return !falling && Base::CanDodge(); }
    void Frame() override;
    void Disabled() override;

private:
    void Land();
};
