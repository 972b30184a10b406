/*
 * Tells the chef about stools that cross the edge of the shop, and remembers which of them he
 * counted.
 */
#include "game/story/town/RamenShopStoolStealTrigger.h"

#include <algorithm>

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/story/town/RamenChef.h"

void RamenShopStoolStealTrigger::TriggerLeave(Ref<Collider> other) {
    const bool isStool = std::find(stools.begin(), stools.end(), other->object) != stools.end();
    // The chef is asked last, because his answer already changes his count.
    if (isStool && ramenChef && ramenChef->TriggerStoolSteal()) stolenStools.push_back(other->object);
}

void RamenShopStoolStealTrigger::TriggerEnter(Ref<Collider> other) {
    // Only a stool that was counted on leaving is reported back, which keeps the chef's number
    // equal to the length of this list.
    if (ramenChef && std::erase(stolenStools, other->object) > 0) ramenChef->TriggerStoolReturn();
}

REGISTER_COMPONENT(RamenShopStoolStealTrigger, FIELDS(stools, ramenChef))
