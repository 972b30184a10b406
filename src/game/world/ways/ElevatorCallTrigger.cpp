/*
 * Brings the elevator to the chosen end when the player enters and the saved number fits; a
 * minecart is also turned and opened. Riders are told from walkers by their parent, which Elevator
 * sets when they board.
 */
#include "game/world/ways/ElevatorCallTrigger.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "engine/platform/Text.h"
#include "game/core/player/Player.h"
#include "game/save/SaveManager.h"
#include "game/world/ways/Minecart.h"

bool ElevatorCallTrigger::IsValueTrue(const std::string& key, int value) const {
    // A key not yet in the save counts as -1, so by default, when 0 is asked for, it doesn't
    // match.
    return Text::IsBlank(key) || PersistentValue::Compare(SaveManager::GetInt(key, -1), ifOperator, value);
}

void ElevatorCallTrigger::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>() || !elevator || !IsValueTrue(ifPersistentKey, ifPersistentValue)) return;
    // The player arrives on the elevator: it needn't be called.
    if (other->object->Parent() == elevator->object) return;
    if (toBottom) elevator->JumpToBottom();
    else elevator->JumpToTop();
    const Ref<Minecart> cart = elevator.As<Minecart>();
    if (!cart) return;
    cart->isVertical = !makeHorizontal;
    cart->SetOpenState(true);
}

REGISTER_COMPONENT(ElevatorCallTrigger, FIELDS(elevator, toBottom, makeHorizontal, ifPersistentKey, ifPersistentValue, ifOperator))
