/*
 * Registers the scene, which answers any point with one line.
 */
#include "game/companions/joxxi/StudentFoxMachine2ScenePost.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(StudentFoxMachine2ScenePost)
