#pragma once

#include "engine/core/StartValues.h"
#include "engine/maths/Vector2.h"
#include "game/world/things/DescriptionText.h"

class Animator;
class AudioClip;

/// A wall with a tunnel on it. Who runs into that finds out, and is told so by the sticker peeling off.
class IdTunnelPrank : public DescriptionText {
    COMPONENT(IdTunnelPrank, DescriptionText)
public:
    static constexpr const char* PERSISTENT_KEY = "HaveHitIdWallPrank";
    static inline RunValue<bool> haveHitWall{false};
    /// In this run.
    static inline RunValue<bool> haveLookedAtWall{false};

    bool scriptEnabled = true;
    Vector2 hitWallReboundForce{0, -1};
    /// He has to come up to it at least this fast.
    float upwardVelocityThreshold = 0.25f;
    Ref<AudioClip> hitWallSound;
    float hitWallShakeForce = 0.5f;
    static constexpr float SHAKE_DURATION = 0.007f;
    // Triggers of the player's animator.
    std::string hitWallTrigger = "hitWallUp";
    std::string recoverTrigger = "returnToIdle";
    Ref<Animator> anim;
    /// Has something to say about it.
    Ref<NPC> talkAboutStickerNpc;
    float waitToPeelTime = 3;
    float waitToGetUpTime = 4;

    static bool HaveHitWall();
    static bool HaveLookedAtWall() { return haveLookedAtWall; }
    /// It has been found out without a bump.
    static void DisableWall();
    void SetEnabled(bool anEnabled) { scriptEnabled = anEnabled; }

    void OnInteract() override;
    void ContactBegin(Ref<Collider> other) override;
    void FirstFrame() override;

private:
    /// From the bump until he has control again.
    TimedState isPlayerDown;
    Routine HitWall();
    void GetPlayerUp();
    void GiveControlBack();
    void SetWallTrigger(const char* trigger);
};
