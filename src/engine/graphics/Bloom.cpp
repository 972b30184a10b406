/*
 * Opens two fields of Bloom to scene data.
 */
#include "engine/graphics/Bloom.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(Bloom, FIELDS(intensity, threshold))
