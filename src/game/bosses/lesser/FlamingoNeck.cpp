/*
 * Poses the body, legs and neck anew in each late frame from where the feet and the head are. The
 * body goes first, since the legs and the neck hang on its new place. Each leg lies in an object
 * that is lifted within its foot, and the height of that object tells how far the foot is raised.
 */
#include "game/bosses/lesser/FlamingoNeck.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "game/bosses/lesser/Flamingo.h"

void FlamingoNeck::LateFrame() {
    if (!flamingo || !flamingo->downFoot.obj) return;
    CarryBody();
    for (const Ref<Object>& each : legs) PoseLeg(each);
    BendNeck();
}

float FlamingoNeck::LiftOf(const Ref<Object>& leg) const { return leg->Parent()->LocalPosition().y / foldedHeight; }

void FlamingoNeck::CarryBody() {
    // In the middle of a step it is between its feet.
    Vector3 ground;
    float weight = 0;
    for (const Ref<Object>& each : legs) {
        // A foot on the ground weighs 1 and a folded one 0. With lifts of 0 and 0.5 the body aims
        // a third of the way from the first foot to the second.
        const float part = 1 - LiftOf(each);
        ground += each->Parent()->Parent()->Position() * part;
        weight += part;
    }
    // With both feet folded the weight is near 0 and can't be divided by.
    ground = weight > 0.01f ? ground / weight : flamingo->downFoot.obj->Position();
    body->SetPosition(MoveTowards(body->Position(), ground + bodyOffset, bodySpeed * Clock::FrameTime()));
}

void FlamingoNeck::PoseLeg(const Ref<Object>& leg) {
    const Ref<Object> lifted = leg->Parent();
    const float lift = LiftOf(leg);
    const Vector3 folded = body->Position() - bodyOffset + Vector3(foldedOffset, foldedHeight, 0);
    leg->SetPosition(lifted->Parent()->Position() * (1 - lift) + folded * lift);
    // It ends in the body, wherever that is.
    const Vector2 way = lifted->ToLocal(body->Position() + Vector3(foldedOffset * lift, 0, 0)) - leg->LocalPosition();
    leg->SetLocalRotation(Quaternion::AboutZ(SignedAngle({0, 1}, way)));
    // Stretched to reach the body: with a length of 8.8, a way of 4.4 gives a scale of 0.5.
    leg->SetScale({1, way.Length() / legLength, 1});
}

void FlamingoNeck::BendNeck() {
    // It leaves the body on the side where the head is.
    const float side = head->Position().x < body->Position().x ? -1.0f : 1.0f;
    body->SetScale({side, 1, 1});
    const Vector3 start = body->Position() + Vector3(neckOffset.x * side, neckOffset.y, 0);
    const Vector3 end = head->ToWorld(headOffset);
    for (size_t i = 0; i < pieces.size(); ++i) {
        // Leaves out both ends: three pieces sit at 1/4, 1/2 and 3/4. The middle one is raised by
        // the whole bend, the others by three quarters of it.
        const float part = static_cast<float>(i + 1) / static_cast<float>(pieces.size() + 1);
        pieces[i]->SetPosition(start + (end - start) * part + Vector3(0, 4 * bend * part * (1 - part), 0));
    }
}

REGISTER_COMPONENT(FlamingoNeck,
                   FIELDS(flamingo, body, bodyOffset, bodySpeed, legs, legLength, foldedHeight, foldedOffset, neckOffset, head, headOffset, pieces, bend))
