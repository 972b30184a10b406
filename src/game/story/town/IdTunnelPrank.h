#pragma once

#include "engine/core/StartValues.h"
#include "engine/maths/Vector2.h"
#include "game/world/things/DescriptionText.h"

class Animator;
class AudioClip;

/// A wall in the town's back alley with a sticker of a tunnel on it. Running into it knocks the player down, and the sticker falls.
class IdTunnelPrank : public DescriptionText {
    COMPONENT(IdTunnelPrank, DescriptionText)
public:
    static constexpr const char* PERSISTENT_KEY = "HaveHitIdWallPrank";
    static inline RunValue<bool> haveHitWall{false};
    /// The player has examined the wall since the game was started.
    static inline RunValue<bool> haveLookedAtWall{false};

    bool scriptEnabled = true;
    Vector2 hitWallReboundForce{0, -1};
    /// The player is knocked down only if he runs up to the wall at least this fast.
    float upwardVelocityThreshold = 0.25f;
    Ref<AudioClip> hitWallSound;
    float hitWallShakeForce = 0.5f;
    static constexpr float SHAKE_DURATION = 0.007f;
    // Triggers of the player's animator.
    std::string hitWallTrigger = "hitWallUp";
    std::string recoverTrigger = "returnToIdle";
    Ref<Animator> anim;
    /// The alley man, who talks to the player once the sticker has peeled off.
    Ref<NPC> talkAboutStickerNpc;
    float waitToPeelTime = 3;
    float waitToGetUpTime = 4;

    static bool HaveHitWall();
    static bool HaveLookedAtWall() { return haveLookedAtWall; }
    /// Ends the prank for good, after a bump or without one. From the next visit on the sticker is off.
    static void DisableWall();
    void SetEnabled(bool anEnabled) { scriptEnabled = anEnabled; }

    void OnInteract() override;
    void ContactBegin(Ref<Collider> other) override;
    void FirstFrame() override;

private:
    /// From the bump until the player has control again.
    TimedState isPlayerDown;
    Routine HitWall();
    void GetPlayerUp();
    void GiveControlBack();
    void SetWallTrigger(const char* trigger);
};
