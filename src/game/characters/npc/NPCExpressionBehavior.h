#pragma once

#include <string>

#include "engine/animation/StateBehaviour.h"
#include "game/characters/npc/NPCExpressionController.h"

/// Shows a face while a character's animator is in a state.
class NPCExpressionBehavior : public StateBehaviour {
    COMPONENT(NPCExpressionBehavior, StateBehaviour)
public:
    /// Names the face, where a character has several.
    std::string controllerName;
    Vector3 firstFrameScaling{1, 1, 1};
    NPCExpressionController::DirectionEnum forceBodyDirection = NPCExpressionController::DirectionEnum::None;

    void StateEnter(Ref<Animator> animator) override;
    void StateExit(Ref<Animator> animator) override;

    /// The faces on the animator's object, or else below it.
    static std::vector<Ref<NPCExpressionController>> FindControllers(const Ref<Animator>& animator);

private:
    void Show(const Ref<Animator>& animator, bool active);
};
