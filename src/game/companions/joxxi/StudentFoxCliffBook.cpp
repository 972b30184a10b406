#include "game/companions/joxxi/StudentFoxCliffBook.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/companions/joxxi/StudentFoxCliffSidle.h"

bool StudentFoxCliffBook::TakeDamage(int damage) {
    if (!CanBeHit()) return false;
    Get<Animator>()->SetTrigger("knockoff");
    npc->OnBookHit();
    return Base::TakeDamage(damage);
}

REGISTER_COMPONENT(StudentFoxCliffBook, FIELDS(npc))
