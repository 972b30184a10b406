#pragma once

#include "game/core/entities/Hittable.h"

class StudentFoxCliffSidle;

/// Joxxi's book, stuck in the rock. A slash gets it out.
class StudentFoxCliffBook : public Hittable {
    COMPONENT(StudentFoxCliffBook, Hittable)
public:
    Ref<StudentFoxCliffSidle> npc;

    bool TakeDamage(int damage) override;
};
