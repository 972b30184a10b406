#pragma once

#include <vector>

#include "engine/core/Component.h"

class Animator;
class AudioClip;
class EnemyAttackArea;
class Material;
class Tube;

/// A hand that flies far out to where the player is going, an arm behind it, and comes back when it is told to.
class AbyssalLongRangeHand : public Component {
    COMPONENT(AbyssalLongRangeHand, Component)
public:
    Ref<Object> handObject;
    /// Points the way it flies.
    Ref<Object> handRotateObject;
    /// The arm: the first one below it.
    Ref<Tube> lineRenderer;
    Ref<Material> armMaterial;
    /// Where it lands, once that has been asked for.
    Vector3 targetPosition;
    Ref<Animator> handAnimator;
    // The whole way takes one second at 1.
    float speed = 1;
    float retractSpeed = 2;
    float maxRetractTime = 2;
    float roughTimeToLand = 1;
    bool isMoving = true;
    bool isRetracting = false;
    /// The arm gets a joint each time.
    float segmentTime = 0.1f;
    float lastSegmentTime = 0;
    float startTime = 0;
    /// The shadow's.
    Ref<EnemyAttackArea> attackArea;
    Vector3 startPos;
    Vector3 lastPos;
    // Where the way bends to, as seen from its start and its end.
    Vector3 curveControlStart{0, 0, 50};
    Vector3 curveControlEnd{0, 0, 50};
    float initialCurveControlRandomXY = 200;
    std::vector<Vector3> linePoints;
    Ref<Object> shadowPrefab;
    Ref<Object> shadow;
    Ref<Object> groundHitPrefab;
    /// Of what it leaves where it lands.
    Ref<Object> prefabParent;
    Ref<AudioClip> hitSound;

    Vector3 GetTargetPosition();
    float GetTimeToLand() const { return roughTimeToLand / speed; }
    void Retract();
    void SetPrefabParent(Ref<Object> aParent) { prefabParent = aParent; }

    void FirstFrame() override;
    void Frame() override;
    void Destroyed() override;

private:
    void FlyOut();
    void Land();
    void FlyBack();
    void SpawnShadow();
    void DrawArm();
    void FaceAlong(const Vector3& way);
};
