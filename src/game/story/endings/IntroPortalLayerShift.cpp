/*
 * Gives the FollowPlayer on this object a child object as its target, and keeps moving that child
 * to random spots near its parent.
 */
#include "game/story/endings/IntroPortalLayerShift.h"

#include "engine/data/Register.h"
#include "engine/maths/Random.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/tools/RandomTools.h"

void IntroPortalLayerShift::FirstFrame() {
    target = Object::Make("Target", object);
    if (const Ref<FollowPlayer> follow = Get<FollowPlayer>()) follow->ChangeTarget(target);
    Drift();
}

Routine IntroPortalLayerShift::Drift() {
    while (true) {
        // The first spot is taken at once; the wait comes after each move.
        target->SetLocalPosition(Vector3(Random::Shared().PointInCircle() * randomDiameter));
        co_await Seconds(RandomTools::RandomFloat(minChangeTime, maxChangeTime));
    }
}

REGISTER_COMPONENT(IntroPortalLayerShift, FIELDS(randomDiameter, minChangeTime, maxChangeTime))
