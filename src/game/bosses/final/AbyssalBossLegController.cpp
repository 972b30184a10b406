/*
 * Keeps the boss's feet planted while its body moves, and lets them step after it. FirstFrame
 * makes a Leg for each foot, with a base point that the body carries along. Steps come from
 * TakeStep in walking mode or from the MoveLeg calls, and Move carries them out by changing
 * moveTarget over time. LateFrame alone then eases the feet towards it.
 */
#include "game/bosses/final/AbyssalBossLegController.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/maths/Maths.h"

void AbyssalBossLegController::FirstFrame() {
    if (!baseObject) baseObject = object;
    for (const Ref<Object>& each : legTargets) {
        const Vector3 place = each->Position();
        const Ref<Object> base = Object::Make("LegBasePosition", baseObject);
        base->SetPosition(place);
        // Taken before the push, when the size is exactly the index that this leg is about to get.
        if (each == primaryLegTransform) primaryLeg = static_cast<int>(legs.size());
        legs.push_back({each, base, false, place, {}, place});
    }
}

void AbyssalBossLegController::LateFrame() {
    if (!controllerEnabled) {
        // The feet go along with the body, and will walk on from where it has taken them.
        for (Leg& each : legs) each.place = each.moveTarget = each.target->Position();
        return;
    }
    if (walkingMode) TakeStep();
    for (Leg& each : legs) {
        // Starts from the remembered place and not from the foot's present one, which the body may
        // have dragged along since the last frame.
        each.place = Smooth(each.place, each.moveTarget, each.currentVelocity, legSmoothTime, legMaxSpeed, Clock::FrameTime());
        each.target->SetPosition(each.place);
    }
}

// Sends at most one leg per call: the one farthest from its base, if it is beyond legMoveDistance.
// With a limit of 2 and gaps of 1.5, 2.5 and 3, the third goes. Too many moving legs or too short
// a pause since the last step hold all of them back.
void AbyssalBossLegController::TakeStep() {
    const auto moving = std::count_if(legs.begin(), legs.end(), [](const Leg& each) { return each.isMoving; });
    if (moving >= maxMovingLegs || Clock::Time() - lastLegMoveTime <= timeBetweenLegMoves) return;
    Leg* farthest = nullptr;
    float most = legMoveDistance;
    for (Leg& each : legs) {
        const float distance = Distance(each.place, each.GetBasePosition());
        if (each.isMoving || distance <= most) continue;
        farthest = &each;
        most = distance;
    }
    if (!farthest) return;
    lastLegMoveTime = Clock::Time();
    MoveLeg(*farthest);
}

// Being sent

void AbyssalBossLegController::MoveLeg(Leg& leg, const Vector3& position, float legUpHeight, float aLegUpTime) {
    // The index is worked out from the address, so the leg has to be an element of legs and not a
    // copy.
    if (object->IsActiveInScene()) Move(static_cast<size_t>(&leg - legs.data()), position, legUpHeight, aLegUpTime);
}

Routine AbyssalBossLegController::Move(size_t leg, Vector3 position, float legUpHeight, float aLegUpTime) {
    legs[leg].isMoving = true;
    legs[leg].moveTarget = legs[leg].place - Vector3(0, 0, legUpHeight);
    co_await Seconds(aLegUpTime / 2);
    legs[leg].moveTarget = position;
    co_await Seconds(aLegUpTime / 2);
    legs[leg].isMoving = false;
}

void AbyssalBossLegController::MoveLeg(Ref<Object> aLeg, const Vector3& position, float legUpHeight, float aLegUpTime) {
    if (Leg* const leg = GetLegFromTransform(aLeg)) MoveLeg(*leg, position, legUpHeight, aLegUpTime);
}

void AbyssalBossLegController::MoveLegToBase(Ref<Object> aLeg, float legUpHeight, float aLegUpTime) {
    if (Leg* const leg = GetLegFromTransform(aLeg)) MoveLegToBase(*leg, legUpHeight, aLegUpTime);
}

void AbyssalBossLegController::MovePrimaryLeg(const Vector3& position, float legUpHeight, float aLegUpTime) {
    if (primaryLeg >= 0) MoveLeg(legs[static_cast<size_t>(primaryLeg)], position, legUpHeight, aLegUpTime);
}

// An unknown foot yields the primary leg, so an order for it moves that one. Null comes back only
// when there is no primary leg either.
AbyssalBossLegController::Leg* AbyssalBossLegController::GetLegFromTransform(const Ref<Object>& foot) {
    const auto found = std::find_if(legs.begin(), legs.end(), [&](const Leg& each) { return each.target == foot; });
    if (found != legs.end()) return &*found;
    return primaryLeg >= 0 ? &legs[static_cast<size_t>(primaryLeg)] : nullptr;
}

// Puts the feet on their bases at once. The velocity is cleared too, or the next smoothing would
// carry them on with their old speed.
void AbyssalBossLegController::ResetLegs() {
    for (Leg& each : legs) {
        each.place = each.moveTarget = each.GetBasePosition();
        each.target->SetPosition(each.place);
        each.isMoving = false;
        each.currentVelocity = {};
    }
}

REGISTER_COMPONENT(AbyssalBossLegController, FIELDS(controllerEnabled, walkingMode, baseObject, legMoveDistance, legRise, legSmoothTime, legMaxSpeed,
                                                    legTargets, maxMovingLegs, timeBetweenLegMoves, legUpTime, primaryLegTransform))
