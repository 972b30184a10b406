#pragma once

#include "game/bosses/machine/ISadMachineBossMechanism.h"

/// Base of the sad machine's parts in its fight: each slides in from beyond the screen, works, and slides out again. One that is
/// broken leaves and doesn't come back.
class SadMachineBossMechanism : public ISadMachineBossMechanism {
    COMPONENT(SadMachineBossMechanism, ISadMachineBossMechanism)
public:
    enum class FromDirection { FromBottom, FromTop };

    FromDirection fromDirection = FromDirection::FromBottom;
    float INACTIVE_OFFSET = 50;
    /// Where it works, and where it waits.
    Vector3 startPos;
    Vector3 inactivePos;
    /// The part is wanted in an attack.
    bool active = false;
    bool inPosition = false;
    Vector3 currentVelocity;
    float activateSmoothTime = 0.15f;
    float deactivateSmoothTime = 1.5f;
    float maxSpeed = 55;
    /// So near to its place the part has arrived.
    float endPositionThreshold = 0.1f;
    float waitToAttackTime = 0.06f;
    Routine waitToAttackCoroutine;
    Ref<SadMachineBossAttack> attack;
    Ref<Object> destroyOnKill;
    /// What stands in the player's way, but only while the part works.
    Ref<Collider> col;
    /// On its way the part is drawn before or behind the place.
    std::vector<Ref<SpriteRenderer>> defaultLayerRenderers;
    Routine randomExplosionCoroutine;
    bool canDoRandomExplosions = false;

    void StartAttack();
    bool IsDead() const { return health <= 0; }
    void SetRenderersToBg();
    void SetRenderersToDefault();
    const char* GetActiveLayerName() const { return "Default"; }
    const char* GetMovingLayerName() const { return fromDirection == FromDirection::FromTop ? "Foreground" : "Elevator"; }
    Vector3 GetInactivePosition() const;
    void EnableRandomExplosions(bool enable);
    void ExplosionAtRandomPositionOnSelf();

    void Activate(Ref<SadMachineBossAttack> anAttack) override;
    void Deactivate() override;
    bool IsActive() const override { return active; }
    virtual void DoAttack() {}
    virtual void OnMechanismKill() {}

    Ref<SpriteRenderer> GetSpriteRenderer() override;
    void Kill() override;
    void FirstFrame() override;
    void Frame() override;

private:
    void SetRendererLayers(const char* layer);
    void Slide(const Vector3& target, float smoothTime);
    void Arrive();
    Routine Explode();
};
