/*
 * Registers the button with its click event and click operation.
 */
#include "engine/canvas/Button.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(Button, FIELDS(clicked), OPERATIONS(Click))
