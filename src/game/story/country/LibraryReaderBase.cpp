/*
 * Registers the component, with no fields of its own.
 */
#include "game/story/country/LibraryReaderBase.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(LibraryReaderBase)
