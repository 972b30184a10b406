#include "game/companions/joxxi/StudentFoxCliffBook.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/companions/joxxi/StudentFoxCliffSidle.h"

bool StudentFoxCliffBook::TakeDamage(int damage) {
    // Whoever wakes on this side of the ledge may be here before her.
    if (!CanBeHit() || !npc->endSidle) return false;
    Get<Animator>()->SetTrigger("knockoff");
    npc->OnBookHit();
    const bool wasHit = Base::TakeDamage(damage);
    // The book has come out of the rock and lies at Joxxi's feet.
    hittable = false;
    return wasHit;
}

REGISTER_COMPONENT(StudentFoxCliffBook, FIELDS(npc))
