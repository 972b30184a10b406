#pragma once

#include "game/core/entities/Hittable.h"

class StudentFoxCliffSidle;

/// Joxxi's book, stuck in the rock of the west cliffs. The player gets it out with a slash.
class StudentFoxCliffBook : public Hittable {
    COMPONENT(StudentFoxCliffBook, Hittable)
public:
    Ref<StudentFoxCliffSidle> npc;

    bool TakeDamage(int damage) override;
};
