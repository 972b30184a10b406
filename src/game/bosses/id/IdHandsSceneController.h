#pragma once

#include <vector>

#include "engine/core/Event.h"
#include "engine/data/Record.h"

class IdHandController;

/// Lets Id's large hands do one thing after the other when the player comes by.
class IdHandsSceneController : public Component {
    COMPONENT(IdHandsSceneController, Component)
public:
    struct IdHandAction {
        enum class Action { MoveToPoint, MoveToTransform, ExitArea, Grab, Release, Point, Pause };
        RECORD(IdHandAction)

        Ref<IdHandController> handController;
        Action action = Action::MoveToPoint;
        /// Seconds that a movement or a pause takes.
        float time = 1;
        Vector3 position;
        /// Where to, or what to take.
        Ref<Object> transform;

        void DoAction(const Listener<>& then) const;
    };

    std::vector<IdHandAction> actions;
    /// The hands begin when the player enters this area.
    Ref<Collider> triggerArea;
    /// The hands begin once in so many times.
    int chance = 1;
    bool onlyOnce = false;

    void Frame() override;

private:
    bool isPlayerHere = false;
    TimedState isPlaying;
    void Play(size_t number);
};
