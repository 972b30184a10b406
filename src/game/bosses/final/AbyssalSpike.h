#pragma once

#include "engine/core/Component.h"

class AudioClip;
class EnemyAttackArea;
class Mesh;

/// Grows out of an eye to where the player stood, and shrinks back when it is told to.
class AbyssalSpike : public Component {
    COMPONENT(AbyssalSpike, Component)
public:
    /// Half the width of its base, and its first length.
    float spikeSize = 1;
    /// Units a second.
    float spikeSpeed = 1;
    float targetPassDistance = 0.5f;
    /// How long it gets.
    float targetDistance = 0;
    Vector3 targetPosition;
    bool isSpiking = true;
    bool isRetracting = false;
    /// A sixtieth of a second takes so much away.
    float retractSpeed = 0.5f;
    Ref<Mesh> mesh;
    static constexpr size_t pointVertIndex = 3;
    Vector3 currentPointVert;
    /// At its tip.
    Ref<EnemyAttackArea> attackArea;
    Ref<Object> groundHitPrefab;
    Ref<AudioClip> hitSound;
    /// Of what it leaves where it lands.
    Ref<Object> prefabParent;

    void Retract();
    void SetPrefabParent(Ref<Object> aParent) { prefabParent = aParent; }

    void FirstFrame() override;
    void Frame() override;

private:
    void GrowBy(float length);
    void Hit();
};
