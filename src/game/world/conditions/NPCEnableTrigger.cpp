/*
 * Enables a container's children when a collider with a Player on its object enters, provided that
 * a character's remembered value fits and none of the listed enemies is left. The conditions are
 * read only at the moment of entry, so a change while the player stands inside counts from his
 * next entry on.
 */
#include "game/world/conditions/NPCEnableTrigger.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "engine/platform/Text.h"
#include "game/characters/npc/PersistentDialog.h"
#include "game/core/player/Player.h"
#include "game/core/tools/GameTools.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/world/conditions/DisableContainer.h"

void NPCEnableTrigger::TriggerEnter(Ref<Collider> other) {
    // `isNot` flips the whole result, also where no value could be compared: if the character is
    // gone, IsValueTrue gives false, and with `isNot` set the container is enabled.
    if (other->Get<Player>() && IsValueTrue() != isNot && NoEnemies()) container->EnableChildren();
}

bool NPCEnableTrigger::NoEnemies() const {
    // An empty list passes.
    return std::none_of(ifNoEnemies.begin(), ifNoEnemies.end(), [](const Ref<Enemy>& each) { return static_cast<bool>(each); });
}

bool NPCEnableTrigger::IsValueTrue() const {
    if (npcConditionVariable.empty()) return true;
    // The story may have taken the character away.
    if (!npcObject) return false;
    if (varType == VarType::String) return npcObject->GetCharacterString(npcConditionVariable) == npcConditionValue;
    if (varType == VarType::Int) {
        int wanted = 0;
        // Text that is no whole number makes the condition false, instead of being compared as 0.
        return Text::ParseInt(npcConditionValue, wanted) && npcObject->GetCharacterInt(npcConditionVariable) == wanted;
    }
    float wanted = 0;
    return GameTools::TryParse(npcConditionValue, wanted) && npcObject->GetCharacterFloat(npcConditionVariable) == wanted;
}

REGISTER_COMPONENT(NPCEnableTrigger, FIELDS(container, npcObject, npcConditionVariable, npcConditionValue, varType, ifNoEnemies),
                   type.AddField<&NPCEnableTrigger::isNot>("not"))
