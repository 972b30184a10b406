/*
 * Writes one string into Riviz when her collider enters and another when it leaves. The value from
 * before isn't restored, so where areas overlap the last event decides.
 */
#include "game/companions/riviz/RivizSandwichContextArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/companions/riviz/ExploreFriend.h"

void RivizSandwichContextArea::TriggerEnter(Ref<Collider> other) {
    if (const Ref<ExploreFriend> riviz = other->Get<ExploreFriend>()) riviz->sandwichContext = sandwichContextOnEnter;
}

void RivizSandwichContextArea::TriggerLeave(Ref<Collider> other) {
    if (const Ref<ExploreFriend> riviz = other->Get<ExploreFriend>()) riviz->sandwichContext = sandwichContextOnExit;
}

REGISTER_COMPONENT(RivizSandwichContextArea, FIELDS(sandwichContextOnEnter, sandwichContextOnExit))
