#pragma once

#include <string>

#include "engine/core/Component.h"

class NPC;

/// Stands on a character's picture, so that its animations can call what the character does.
class NPCAnimationTrigger : public Component {
    COMPONENT(NPCAnimationTrigger, Component)
public:
    /// The character: the nearest one above this object.
    Ref<NPC> parent;

    /// As Direction counts.
    void MoveDirection(int direction);
    void StopMoving();
    void SetSpeed(float aSpeed);
    void PerformNextDialog();
    void StartDialog();
    void PerformCustomAction(const std::string& anAction);
    void PerformAsynchDialog(const std::string& aDialogKey);
    void EnableInteraction();
    void DisaableInteraction();
    /// Turns the player to this character.
    void PlayerLookHere();
    void SpawnNoticeEffect();

private:
    Ref<NPC> GetParent();
};
