#pragma once

#include <vector>

#include "engine/core/Component.h"

class Animator;
class AudioClip;
class EnemyAttackArea;
class Material;
class Tube;

/// A hand on a long arm that the final boss sends to where the player is going. It stays where it lands until it is called back.
class AbyssalLongRangeHand : public Component {
    COMPONENT(AbyssalLongRangeHand, Component)
public:
    Ref<Object> handObject;
    /// Turned to the way that the hand flies.
    Ref<Object> handRotateObject;
    /// The arm. Unset: the first tube below this object.
    Ref<Tube> lineRenderer;
    Ref<Material> armMaterial;
    /// What its blow costs.
    int damage = 1;
    /// Where the hand lands. Chosen when it is first asked for.
    Vector3 targetPosition;
    Ref<Animator> handAnimator;
    // The whole way takes one second at 1.
    float speed = 1;
    float retractSpeed = 2;
    float maxRetractTime = 2;
    float roughTimeToLand = 1;
    bool isMoving = true;
    bool isRetracting = false;
    /// Seconds after which the arm gets another joint.
    float segmentTime = 0.1f;
    float lastSegmentTime = 0;
    float startTime = 0;
    /// What hurts where the hand lands; it belongs to the shadow.
    Ref<EnemyAttackArea> attackArea;
    Vector3 startPos;
    Vector3 lastPos;
    // Where the hand's way bends to, as seen from its start and its end.
    Vector3 curveControlStart{0, 0, 50};
    Vector3 curveControlEnd{0, 0, 50};
    float initialCurveControlRandomXY = 200;
    std::vector<Vector3> linePoints;
    Ref<Object> shadowPrefab;
    Ref<Object> shadow;
    Ref<Object> groundHitPrefab;
    /// Parent of the crack that the hand leaves where it lands.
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
    /// The arm would stand between him and the camera, and hide where the next hand falls.
    bool HasBeenPassed() const;
    void FlyBack();
    void SpawnShadow();
    void DrawArm();
    void FaceAlong(const Vector3& way);
};
