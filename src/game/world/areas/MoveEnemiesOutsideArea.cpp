/*
 * Steps each tracked enemy along until the bounds taken in FirstFrame no longer hold its place.
 */
#include "game/world/areas/MoveEnemiesOutsideArea.h"

#include "engine/data/Register.h"

void MoveEnemiesOutsideArea::FirstFrame() {
    myBounds = Get<Collider>()->Bounds();
    const Vector2 step = WayTo(moveDirection) * moveAmount;
    xMove = step.x;
    yMove = step.y;
}

void MoveEnemiesOutsideArea::Trigger() {
    for (const Ref<Enemy>& enemy : insideMe) {
        if (!enemy) continue;
        Vector3 place = enemy->Position();
        // With steps of 0.1, an enemy 0.25 from the edge takes three. They are tried on a copy, so
        // it is moved only once.
        for (; maxRuns > 0 && myBounds.Contains(place); --maxRuns) place += Vector3(xMove, yMove);
        if (place != enemy->Position()) enemy->SetPosition(place);
    }
}

REGISTER_COMPONENT(MoveEnemiesOutsideArea, FIELDS(moveDirection, moveAmount, maxRuns), OPERATIONS(Trigger))
