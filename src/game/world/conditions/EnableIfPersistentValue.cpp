/*
 * Only registers the fields, since the test itself stands in the header.
 */
#include "game/world/conditions/EnableIfPersistentValue.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(EnableIfPersistentValue, FIELDS(key, value, useOperator))
