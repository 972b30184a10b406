#pragma once

#include <deque>
#include <string>
#include <vector>

#include "game/characters/npc/Interactive.h"

class AudioClip;
class AudioSource;

/// Carries the player and his companions from one end to the other.
///
/// While it moves they hang on it and pass through everything. If it is switched off or goes on the way, they are at the
/// other end at once.
class Elevator : public Interactive {
    COMPONENT(Elevator, Interactive)
public:
    enum class ElevatorState { AtTop, GoingDown, AtBottom, GoingUp };

    Ref<Object> topPoint;
    Ref<Object> bottomPoint;
    /// From top to bottom.
    std::vector<Ref<Object>> midPoints;
    /// Companions are put inside this area when the ride begins.
    Ref<Collider> elevatorBounds;
    /// Where those who ride with the player stand, counted from the elevator. Whoever finds none left stays where he is.
    std::vector<Vector2> places;
    /// Seconds that the elevator takes to catch up with where it should be.
    float smoothTime = 5;
    /// Units a second.
    float maxSpeed = 5;
    ElevatorState elevatorState = ElevatorState::AtTop;
    /// Off: the elevator stands still, wherever it is.
    bool elevatorCanMove = true;
    bool deparentOnUse = true;
    Ref<AudioClip> startSound;
    Ref<AudioClip> stopSound;
    /// The faster it goes, the higher it sounds.
    Ref<AudioSource> loopSource;
    Ref<Object> enableOnElevatorMove;
    std::vector<Ref<Object>> disableOnElevatorMove;
    /// Those who ride, or rode last.
    std::vector<Ref<Object>> currentObjects;
    /// Nearer to a point than this, the elevator has reached it.
    float endMoveThreshold = 0.02f;
    Vector3 currentVelocity;
    bool changeSpriteLayers = true;
    std::string elevatorSpriteLayer = "Elevator";
    static constexpr const char* DEFAULT_SPRITE_LAYER = "Default";
    static constexpr const char* ELEVATOR_PHYSICS_LAYER = "PassThrough";
    Vector3 previousPosition;
    std::deque<Ref<Object>> currentPoints;
    Ref<Object> currentPoint;
    Event<> onStopEvent;
    // The floors on which riders get off at the top and at the bottom.
    int topFloor = 0;
    int bottomFloor = 0;
    std::vector<Ref<Object>> enableOnLeaveTop;
    std::vector<Ref<Object>> enableOnLeaveBottom;
    std::vector<Ref<Object>> disableOnReachTop;
    std::vector<Ref<Object>> disableOnReachBottom;

    void ActivateElevator(const std::vector<Ref<Object>>& objects);
    /// Calls `listener` the next time the elevator stops, however the ride ends, and only then.
    void OnElevatorStop(const Listener<>& listener) { onStopEvent.Add(listener); }
    /// Puts the elevator there at once. Whoever rides gets off there.
    void JumpToBottom() { JumpTo(bottomPoint, ElevatorState::AtBottom); }
    void JumpToTop() { JumpTo(topPoint, ElevatorState::AtTop); }
    void SetLayer(Ref<Object> anObject, const std::string& aSpriteLayerName, bool useElevatorPhysicsLayer) const;

    virtual void OnActivate(Ref<Object>) {}
    virtual bool CanActivate();
    virtual void FinishMovemnt(const Vector3& aPoint);
    virtual void OnPointReached(Ref<Object>) {}

    void OnInteract() override;
    void Frame() override;

protected:
    /// All that lasts as long as the ride is over now.
    virtual void EndRide();

private:
    TimedState isRiding;
    bool IsMoving() const { return elevatorState == ElevatorState::GoingDown || elevatorState == ElevatorState::GoingUp; }
    void JumpTo(Ref<Object> point, ElevatorState state);
    void Board(Ref<Object> rider);
    void GetOff(Ref<Object> rider);
    void MoveTo(const Vector3& aPoint);
    void FindPlaces();
    void ManageElevatorSound();
};
