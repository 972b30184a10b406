/*
 * Forwards calls made by a picture's animations to the character above it, whose own methods do
 * the work. The forwards go through GetParent, which finds him on first use. Turning the player is
 * the exception: it needs just this object's position.
 */
#include "game/characters/npc/NPCAnimationTrigger.h"

#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"

// Looks again until a character is found, then keeps him. The forwarding methods use the result at
// once, so this object must stand below a character.
Ref<NPC> NPCAnimationTrigger::GetParent() {
    if (!parent) parent = object->GetAbove<NPC>();
    return parent;
}

// The number is cast as it stands, so it must be one of Direction's values.
void NPCAnimationTrigger::MoveDirection(int direction) { GetParent()->Move(static_cast<Direction>(direction)); }
void NPCAnimationTrigger::StopMoving() { GetParent()->StopMoving(); }
void NPCAnimationTrigger::SetSpeed(float aSpeed) { GetParent()->SetSpeed(aSpeed); }
void NPCAnimationTrigger::PerformNextDialog() { GetParent()->PerformNextDialog(); }
void NPCAnimationTrigger::StartDialog() { GetParent()->StartDialog(); }
void NPCAnimationTrigger::PerformCustomAction(const std::string& anAction) { GetParent()->PerformCustomAction(anAction); }
void NPCAnimationTrigger::PerformAsynchDialog(const std::string& aDialogKey) { GetParent()->PerformAsynchDialog(aDialogKey); }
void NPCAnimationTrigger::EnableInteraction() { GetParent()->canInteract = true; }
void NPCAnimationTrigger::DisaableInteraction() { GetParent()->canInteract = false; }
// Does nothing while the scene has no player control.
void NPCAnimationTrigger::PlayerLookHere() {
    if (ScenePlayer::playerControl) ScenePlayer::playerControl->FacePosition(Position());
}
void NPCAnimationTrigger::SpawnNoticeEffect() { GetParent()->SpawnNoticeEffect(); }

REGISTER_COMPONENT(NPCAnimationTrigger, OPERATIONS(MoveDirection, StopMoving, SetSpeed, PerformNextDialog, StartDialog, PerformCustomAction,
                                                   PerformAsynchDialog, EnableInteraction, DisaableInteraction, PlayerLookHere, SpawnNoticeEffect))
