/*
 * Keeps its object only while the state is exactly Broken, neither before nor after.
 */
#include "game/companions/joxxi/StudentFoxMachineTrailSpawner.h"

#include "engine/data/Register.h"
#include "game/save/StoryValues.h"

bool StudentFoxMachineTrailSpawner::ShouldDespawn() { return Story::joxxiMachine != JoxxiMachine::Broken; }

REGISTER_COMPONENT(StudentFoxMachineTrailSpawner)
