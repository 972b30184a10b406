#pragma once

#include "engine/core/Component.h"

class AudioClip;
class EnemyAttackArea;
class Mesh;

/// A spike of the final boss's: it grows out of an eye to where the player stood, and shrinks back when the boss tells it to.
class AbyssalSpike : public Component {
    COMPONENT(AbyssalSpike, Component)
public:
    /// Half the width of the spike's base, and its first length.
    float spikeSize = 1;
    /// Units a second.
    float spikeSpeed = 1;
    float targetPassDistance = 0.5f;
    /// How long the spike gets.
    float targetDistance = 0;
    Vector3 targetPosition;
    bool isSpiking = true;
    bool isRetracting = false;
    /// By how much the spike shrinks in a sixtieth of a second.
    float retractSpeed = 0.5f;
    Ref<Mesh> mesh;
    static constexpr size_t pointVertIndex = 3;
    Vector3 currentPointVert;
    /// What hurts at the spike's tip.
    Ref<EnemyAttackArea> attackArea;
    Ref<Object> groundHitPrefab;
    Ref<AudioClip> hitSound;
    /// Parent of the crack that the spike leaves in the ground.
    Ref<Object> prefabParent;

    void Retract();
    void SetPrefabParent(Ref<Object> aParent) { prefabParent = aParent; }

    void FirstFrame() override;
    void Frame() override;

private:
    void GrowBy(float length);
    void Hit();
};
