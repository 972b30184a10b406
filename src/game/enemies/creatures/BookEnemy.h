#pragma once

#include "engine/maths/Color.h"
#include "game/enemies/behaviour/RunAroundEnemy.h"

class MagicCircle;
class PolygonCollider;

/// An enemy of the library: it lies there as a book until the player comes near. Then it runs to his side, turns to him, and casts a bolt.
class BookEnemy : public RunAroundEnemy {
    COMPONENT(BookEnemy, RunAroundEnemy)
public:
    Direction direction = Direction::Down;
    /// The book is up and about from the start.
    bool skipBookForm = false;
    Ref<MagicCircle> castCirclePrefab;
    Color castCircleColor;
    /// The book's first attack comes at any distance.
    bool doBookFormAttack = true;
    /// The book attacks from the left, the right, below or above, so far from its target,
    float attackDistance = 2.8f;
    /// and about so exactly,
    float attackDistanceLenience = 0.5f;
    /// or from anywhere closer than this.
    float closeAttackDistance = 2;
    float attackHitboxDuration = 0.2f;
    float magicCircleDuration = 0.7f;
    /// The bolt: the child "Magic".
    Ref<Object> magicObject;
    /// What the bolt hurts with, while it is out.
    Ref<PolygonCollider> magicCollider;
    Ref<AudioClip> initSound;
    Ref<AudioClip> magicSound;
    Ref<AudioClip> magicBoltSound;

    // For the clips.
    void AnimatorSetDirection(Direction aDirection);
    void SpawnCircles();
    void EndAttack();
    void PlayInitSound();

    bool CanAttack() override;
    void BeginAttack() override;
    void DoAttack() override;
    Vector3 GetCurrentTarget() override;

    void Enabled() override;
    void FirstFrame() override;

private:
    TimedState isBoltOut;
};
