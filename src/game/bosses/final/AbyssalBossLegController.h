#pragma once

#include <vector>

#include "engine/core/Component.h"

/// Moves the final boss's long legs as it walks: each foot stays where it stands until the body has left it too far behind.
class AbyssalBossLegController : public Component {
    COMPONENT(AbyssalBossLegController, Component)
public:
    struct Leg {
        /// The foot.
        Ref<Object> target;
        /// Where the foot stands when the body rests.
        Ref<Object> basePosition;
        bool isMoving = false;
        Vector3 moveTarget;
        Vector3 currentVelocity;
        /// Where the foot is: the body doesn't carry it along.
        Vector3 place;

        Vector3 GetBasePosition() const { return basePosition->Position(); }
        Vector3 GetCrouchPosition() const { return GetBasePosition() + Vector3(0, 0, 3); }
        Vector3 GetJumpPosition() const { return GetBasePosition() * 0.5f + Vector3(0, 0, -8); }
    };

    bool controllerEnabled = true;
    /// Off: feet go only where they are sent.
    bool walkingMode = true;
    /// The body that the legs carry. Unset: this component's object.
    Ref<Object> baseObject;
    float legMoveDistance = 5;
    float legRise = 5;
    float legSmoothTime = 0.3f;
    float legMaxSpeed = 50;
    std::vector<Ref<Object>> legTargets;
    std::vector<Leg> legs;
    int maxMovingLegs = 1;
    float timeBetweenLegMoves = 0.5f;
    float lastLegMoveTime = 0;
    float legUpTime = 0.2f;
    Ref<Object> primaryLegTransform;
    /// The primary leg's number among the legs; -1: none.
    int primaryLeg = -1;

    // A move lifts the foot for half its time and sets it down in the other half. Without a place it leads to the base.
    void MoveLeg(Leg& leg) { MoveLeg(leg, leg.GetBasePosition()); }
    void MoveLeg(Leg& leg, const Vector3& position) { MoveLeg(leg, position, legRise, legUpTime); }
    void MoveLeg(Leg& leg, const Vector3& position, float legUpHeight, float legUpTime);
    void MoveLeg(Ref<Object> aLeg, const Vector3& position, float legUpHeight, float legUpTime);
    void MoveLegToBase(Leg& leg, float legUpHeight, float legUpTime) { MoveLeg(leg, leg.GetBasePosition(), legUpHeight, legUpTime); }
    void MoveLegToBase(Ref<Object> aLeg, float legUpHeight, float legUpTime);
    void MovePrimaryLeg(const Vector3& position, float legUpHeight, float legUpTime);
    /// The leg that ends in this foot, or else the primary leg, if there is one.
    Leg* GetLegFromTransform(const Ref<Object>& foot);
    /// All feet stand below the body again.
    void ResetLegs();

    void FirstFrame() override;
    void LateFrame() override;

private:
    void TakeStep();
    Routine Move(size_t leg, Vector3 position, float legUpHeight, float legUpTime);
};
