#pragma once

#include "game/characters/npc/PropEnabledDialog.h"
#include "game/core/entities/Direction.h"

/// A character who faces one of four ways.
class DirectionalDialog : public PropEnabledDialog {
    COMPONENT(DirectionalDialog, PropEnabledDialog)
public:
    using Direction = ::Direction;

    /// Whether he faces the way below each time he is switched on.
    bool faceDirectionOnStart = false;
    Direction startFaceDirection = Direction::Down;
    bool facePlayerOnDialog = true;

    void FaceDirection(Direction aDirection);
    /// "up", "down", "left", "right" or "player". Anything else does nothing.
    void FaceDirection(const std::string& aStringDirection);
    void FacePlayer();
    void FacePoint(const Vector3& aPoint);
    static Direction GetDirectionFromVector(Vector2 vector) { return DirectionOf(vector); }
    static Direction GetDirectionFromAngle(float angle) { return DirectionAt(angle); }

    /// Called when the character has turned or moves that way.
    virtual void UpdateAnimatorDirection(float, float) {}

    void Enabled() override;
    void StartDialog() override;
    void ProcessDialogEffects(const std::string& aDialogKeyIndex) override;

private:
    Routine FaceStartDirection();
};
