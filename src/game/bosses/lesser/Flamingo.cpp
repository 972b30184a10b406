#include "game/bosses/lesser/Flamingo.h"

#include "engine/data/Register.h"

void Flamingo::Kill() {
    Base::Kill();
    defeatedEvent.Raise();
}

REGISTER_COMPONENT(Flamingo, FIELDS(defeatedEvent))
