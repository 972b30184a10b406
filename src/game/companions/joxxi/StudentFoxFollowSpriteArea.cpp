/*
 * Puts Joxxi into her worry mode for the set duration when the player walks in with her. If she
 * isn't his partner at that moment, the area stays for a later visit, even with once set.
 */
#include "game/companions/joxxi/StudentFoxFollowSpriteArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFox.h"

void StudentFoxFollowSpriteArea::TriggerEnter(Ref<Collider> other) {
    if (!other->object->HasTag("Player")) return;
    const Ref<Object> partner = PartnerManager::GetPartnerObject("StudentFox");
    const Ref<StudentFox> joxxi = partner ? partner->Get<StudentFox>() : nullptr;
    if (!joxxi) return;
    if (spriteSet == SpriteSet::Worry) joxxi->SetWorryMode(duration);
    if (once) Destroy();
}

REGISTER_COMPONENT(StudentFoxFollowSpriteArea, FIELDS(spriteSet, duration, once))
