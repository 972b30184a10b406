#pragma once

#include "engine/core/Component.h"

class AudioSource;
class PlayerAreaCheck;

/// When the player enters this area from the north, a train goes through him, once a visit. Then his companions cling to him.
class SurrealTrain : public Component {
    COMPONENT(SurrealTrain, Component)
public:
    bool doOnce = true;
    bool trainMoving = false;
    /// Seconds that it takes to pass.
    float trainWaitTime = 5;
    float trainSpeed = 150;
    float cameraShakeTrainDistance = 10;
    /// The player is coming from the south. Then there is no train.
    bool cameFromSouth = false;
    Ref<Object> train;
    Ref<AudioSource> audioSource;
    Ref<Object> deteteOnSouthEnter;
    Ref<PlayerAreaCheck> northTrigger;
    Ref<PlayerAreaCheck> southTrigger;

    bool CanTriggerTrain() const { return doOnce && !cameFromSouth; }
    bool HasPerformed() const { return !doOnce; }

    void FirstFrame() override;
    void Frame() override;
    void TriggerEnter(Ref<Collider> other) override;

private:
    Routine RunTrain();
};
