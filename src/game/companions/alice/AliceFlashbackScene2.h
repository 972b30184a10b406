#pragma once

#include "game/characters/scenes/NpcScene.h"

class AliceFlashbackPortal;
class AliceFlashbackScene2Death;
class AliceFlashbackVendingController;
class Animator;
class Enemy;
class PlayerAreaCheck;
class SpawnPoint;
class SpriteRenderer;

/// A portal opens over the meadow in Alice's memory. The player fights a blob that falls out, and dodges a vending machine.
class AliceFlashbackScene2 : public NpcScene {
    COMPONENT(AliceFlashbackScene2, NpcScene)
public:
    Ref<AliceFlashbackPortal> portal;
    Ref<Enemy> blob;
    /// Where the blob lands.
    Ref<Object> blobPoint;
    Ref<AliceFlashbackScene2Death> deathScene;
    /// Who quits once the blob is gone comes back here, and only the vending machine falls again.
    Ref<SpawnPoint> afterFight;
    Ref<Object> vendingMachine;
    /// Where the vending machine lands.
    Ref<Object> vendingPosition;
    /// The view while the portal opens and while they talk after the fight: from where the player stands, a screen may not show all of it.
    Ref<Object> meadowView;
    Ref<Animator> vendingFallAnimator;
    /// Under the falling machine: a player who stands here is made to roll aside.
    Ref<PlayerAreaCheck> vendingAreaCheck;
    // The machine and its lamp post, drawn over everything while they fall.
    Ref<SpriteRenderer> vendingRenderer;
    Ref<SpriteRenderer> lampPostRenderer;
    Ref<AliceFlashbackVendingController> vendingController;

    void PlayerDodgeVending();

    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void FirstFrame() override;

private:
    void LookUp();
    void PullMonster();
    void DropMonster();
    void StandUpMonster();
    void StartFight();
    void EndFight();
    void PullVending();
    Routine DropVending();
    void SetVendingLayer(const char* layer);
    void PostVendingPull();
};
