#include "game/bosses/lesser/FlamingoNeck.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "game/bosses/lesser/Flamingo.h"

void FlamingoNeck::LateFrame() {
    if (!flamingo || !flamingo->downFoot.obj) return;
    const Vector3 place = flamingo->downFoot.obj->Position() + bodyOffset;
    body->SetPosition(MoveTowards(body->Position(), place, bodySpeed * Clock::FrameTime()));

    // The neck leaves the body on the side where the head is.
    const float side = head->Position().x < body->Position().x ? -1.0f : 1.0f;
    body->SetScale({side, 1, 1});
    const Vector3 start = body->Position() + Vector3(neckOffset.x * side, neckOffset.y, 0);
    const Vector3 end = head->ToWorld(headOffset);
    for (size_t i = 0; i < pieces.size(); ++i) {
        const float part = static_cast<float>(i + 1) / static_cast<float>(pieces.size() + 1);
        pieces[i]->SetPosition(start + (end - start) * part + Vector3(0, 4 * bend * part * (1 - part), 0));
    }
}

REGISTER_COMPONENT(FlamingoNeck, FIELDS(flamingo, body, bodyOffset, bodySpeed, neckOffset, head, headOffset, pieces, bend))
