#pragma once

#include "game/world/ways/Elevator.h"

class Animator;
class SpriteRendererModifyer;

/// An elevator on rails: it shuts its doors, rolls along its points and lets everyone out at the end. Who has ridden it
/// has to step away before he can ride again.
class Minecart : public Elevator {
    COMPONENT(Minecart, Elevator)
public:
    /// Seconds from boarding until the cart rolls.
    float waitToMoveTime = 1.5f;
    // How the camera follows during the ride; 0 and less change nothing.
    float cameraSpeed = -1;
    float cameraMaxSpeed = -1;
    float camerSmoothness = -1;
    bool vibrateScreen = false;
    float vibrateAmount = 0.1f;
    Ref<Animator> animator;
    // Walls around the cart while it stands upright or sideways on the screen.
    Ref<Object> verticalIdleWalls;
    Ref<Object> horizontalIdleWalls;
    // Riders sit between its body and its front.
    Ref<SpriteRendererModifyer> mainRendererMod;
    std::vector<Ref<SpriteRendererModifyer>> frontRendererMods;
    float normalRendererModOrder = -7;
    std::vector<float> frontRendererModOrders;
    bool requireLeaveBoundsToReuse = true;
    bool canReuse = true;
    bool isVertical = true;

    // States of its animator.
    std::string verticalState = "VerticalMove";
    std::string horizontalState = "HorizontalMove";
    std::string verticalOpenState = "VerticalOpen";
    std::string horizontalOpenState = "HorizontalOpen";
    std::string verticalOpenEndState = "VerticalOpenEnd";
    std::string horizontalOpenEndState = "HorizontalOpenEnd";
    std::string verticalCloseState = "VerticalClose";
    std::string horizontalCloseState = "HorizontalClose";

    bool disablePlayerMovement = false;
    /// The companions sit on the player during the ride.
    bool attachPartners = false;
    bool useCharAnims = false;
    Ref<Object> playerStandPoint;

    // States of the riders' animators.
    std::string charAnimDown = "MinecartDown";
    std::string charAnimLeft = "MinecartLeft";
    std::string charAnimRight = "MinecartRight";
    std::string charAnimUp = "MinecartUp";
    std::string charAnimStop = "MinecartStop";

    /// `quick` leaves out how the doors open.
    void SetOpenState(bool quick);

    bool CanActivate() override { return Base::CanActivate() && canReuse; }
    void OnActivate(Ref<Object> nextPoint) override;
    void OnPointReached(Ref<Object> nextPoint) override;

    void FirstFrame() override;
    void Frame() override;
    void TriggerLeave(Ref<Collider> other) override;

protected:
    void EndRide() override;

private:
    Routine waitToMove;
    bool arePartnersAttached = false;
    /// The riders get to their feet after the ride.
    TimedState isGettingOff;

    void Roll();
    void ChangeState(const std::string& vertical, const std::string& horizontal);
    void SetRendererMods();
    void ResetRendererMods();
    void SetCharAnims(Ref<Object> nextPoint);
    static void SetRiders(const std::string& state);
    void LetOff();
};
