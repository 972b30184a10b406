/*
 * Shifts enemies in its list out of its bounds in fixed steps along one direction when Trigger is
 * called.
 */
#include "game/world/MoveEnemiesOutsideArea.h"

#include "engine/data/Register.h"

void MoveEnemiesOutsideArea::FirstFrame() {
    // Taken once, so Trigger tests against where the collider was at the first frame.
    myBounds = Get<Collider>()->Bounds();
    // For Left and an amount of 2, each step is (-2, 0).
    if (moveDirection == Direction::Left) xMove = -moveAmount;
    if (moveDirection == Direction::Right) xMove = moveAmount;
    if (moveDirection == Direction::Up) yMove = moveAmount;
    if (moveDirection == Direction::Down) yMove = -moveAmount;
}

void MoveEnemiesOutsideArea::Trigger() {
    for (const Ref<Enemy>& enemy : insideMe) {
        if (!enemy) continue;
        Vector3 place = enemy->Position();
        for (; maxRuns > 0 && myBounds.Contains(place); --maxRuns) place += Vector3(xMove, yMove);
        if (place != enemy->Position()) enemy->SetPosition(place);
    }
}

REGISTER_COMPONENT(MoveEnemiesOutsideArea, FIELDS(moveDirection, moveAmount, maxRuns), OPERATIONS(Trigger))
