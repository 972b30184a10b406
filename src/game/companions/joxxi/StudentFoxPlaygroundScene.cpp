/*
 * Takes the player through four numbered lines, then lets him show a note, which starts a fight.
 * GetNextPoint hands over to AskForNote, OnUseNote and StartFight in turn. From then on inFight
 * decides whether the throws called by the animation do anything. The fight ends through
 * OnFortDefeat, or through Disabled if the scene is switched off meanwhile, and both share
 * CleanUpAfterFight.
 */
#include "game/companions/joxxi/StudentFoxPlaygroundScene.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/maths/Random.h"
#include "game/bosses/lesser/FortJoxxi.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/scenes/PlayerDeathScene.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/MusicChunk.h"
#include "game/core/tools/RandomTools.h"
#include "game/dialog/DialogManager.h"
#include "game/enemies/hazards/SimpleProjectile.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/StoryValues.h"
#include "game/world/things/Bouncy.h"
#include "game/world/things/DescriptionText.h"

void StudentFoxPlaygroundScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    sceneKey = "StudentFoxPlaygroundScene";
    startingDialogKey = "playground1";
}

// ---- Talking. ----

void StudentFoxPlaygroundScene::SayDialogOnSceneStart(bool) {
    // Not the base's: what she says depends on how often he has come. If he walked off in the middle, she says it again.
    const std::string last = "playground" + std::to_string(GetNPC()->GetCharacterInt("PlaygroundTalkIndex") - 1);
    // With a stored index of 3, last is "playground2": if that is still the open point, she
    // repeats it and the index stays 3, otherwise GetNextPoint offers "playground3". On a first
    // visit with index 0, last is "playground-1", which matches no line, so she begins with
    // "playground1".
    SayDialog(npc->openPoint == last ? last : GetNextPoint(startingDialogKey).Take(true));
    PauseController::SetCherub("Joxxi");
}

NextPoint StudentFoxPlaygroundScene::GetNextPoint(const std::string&) {
    const int talk = std::max(GetNPC()->GetCharacterInt("PlaygroundTalkIndex"), 1);
    if (talk < 5) {
        // talk is captured by value, so the action stores the number belonging to this very line,
        // whatever the index is by then.
        return {"playground" + std::to_string(talk), [this, talk] { npc->SetCharacterInt("PlaygroundTalkIndex", talk + 1); }};
    }
    // She says where the note is to be found: the chair that holds it stands elsewhere once the world has broken.
    if (hasShownNote || !InventoryManager::HasItem(lighthouseNoteItemKey))
        return std::string(Story::worldShattered ? "playgroundNoNoteShattered" : "playgroundNoNoteLoop");
    return {"USE_NOTE_PLACEHOLDER", [this] { AskForNote(); }};
}

void StudentFoxPlaygroundScene::AskForNote() {
    // What follows may be a fight, and it closes the sand: he stays there until the talk is over, however it ends.
    ScenePlayer::EnablePlayerControl(false, this);
    DialogManager::AddDialogOverListener({this, [this] { ScenePlayer::EnablePlayerControl(true, this); }});
    DialogManager::AddTextDescriptionOption("description.useLighthouseKeeperNote.optionText", {"item.show.verb", "item.dontVerb"}, {this, &Self::OnUseNote});
}

void StudentFoxPlaygroundScene::OnUseNote(int result) {
    // Declining leaves hasShownNote false, so GetNextPoint can put the question again.
    if (result != 0) return;
    hasShownNote = true;
    // The exchange returns the old value: false at first, which picks "playgroundShowNote", and
    // true from then on, which picks "playgroundShowNote2".
    SayDialog(std::exchange(secondShowNote, true) ? "playgroundShowNote2" : "playgroundShowNote");
    DialogManager::AddActionTrigger({this, &Self::StartFight});
}

// ---- The fight. ----

void StudentFoxPlaygroundScene::StartFight() {
    // Must be true before the throwing animation reaches its first ThrowAttack call, which would
    // otherwise do nothing.
    inFight = true;
    npc->GetNpcAnimator()->CrossFade("PlaygroundThrow");
    npc->canInteract = false;
    SwitchFightObjects(true);
    fortJoxxi->hittable = true;
    if (duringFightDeathScene) GameController::SetPlayerDeathScene(duringFightDeathScene);
    if (fightMusic) fightMusic->Play();
}

// Start and end of the fight share this switch, so whatever is added here is undone by the call
// with false.
void StudentFoxPlaygroundScene::SwitchFightObjects(bool isFight) {
    Objects::SetActive(enableDuringFight, isFight);
    Objects::SetActive(disableDuringFight, !isFight);
    for (const Ref<DescriptionText>& each : descriptions) each->canInteract = !isFight;
}

void StudentFoxPlaygroundScene::ThrowAttack() {
    if (!inFight || throwProjectiles.empty()) return;
    AudioManager::PlaySound(throwSound);
    const Ref<SimpleProjectile> thrown = Instantiate(RandomTools::RandomEntry(throwProjectiles), Position());
    // Listed at once, so that the cleanup can remove what is still about when the fight ends.
    AddDespawnOnDefeat(thrown->object);
    thrown->destroyOnCollision = false;
    thrown->SetDirection(GetInaccurateTargetDirection());
    // What Joxxi throws reaches the player after a second, wherever he stands. It would come down a step before him otherwise.
    thrown->speed = Distance(Position(), GetPlayer()->Position()) * 1.04f;
    thrown->SetSourceName("StudentFox");
    thrown->SetSource(npc->object);
    if (const Ref<Bouncy> bouncy = thrown->Get<Bouncy>()) {
        bouncy->SetPassthroughLayer("PassThrough");
        // It begins inside her, and would push her down into her fort.
        bouncy->EnableCollider(false);
    }
}

Vector3 StudentFoxPlaygroundScene::GetInaccurateTargetDirection() {
    // The error is added to the target point, not to the angle: with the default accuracyLoss of
    // 0.25 she misses by the same small distance near or far.
    return GetPlayer()->Position() + Vector3(Random::Shared().PointInCircle() * accuracyLoss) - Position();
}

void StudentFoxPlaygroundScene::EnableTears() {
    for (const Ref<ParticleSystem>& each : tears) each->Play();
}

void StudentFoxPlaygroundScene::DisableTears() {
    for (const Ref<ParticleSystem>& each : tears) each->Stop();
}

// Joxxi can't be spoken to after this, as canInteract stays off until another scene restores it.
void StudentFoxPlaygroundScene::OnFortDefeat() {
    CleanUpAfterFight();
    npc->GetNpcAnimator()->CrossFade("PlaygroundDefeat");
}

void StudentFoxPlaygroundScene::CleanUpAfterFight() {
    // Cleared first, so that a late call from the throwing animation adds nothing after the thrown
    // things are removed.
    inFight = false;
    fortJoxxi->hittable = false;
    DisableTears();
    DespawnDefeatObjects();
    SwitchFightObjects(false);
}

void StudentFoxPlaygroundScene::DespawnDefeatObjects() { Projectile::DestroyAll(despawnOnDefeat); }

void StudentFoxPlaygroundScene::Disabled() {
    // The scene may be switched off while the question about the note is open, and the player
    // would be left without control.
    ScenePlayer::EnablePlayerControl(true, this);
    // Still true only if the fort hasn't been defeated. The fight is then called off: she goes
    // back to her sad pose, can be spoken to, and the special death scene no longer applies.
    // CleanUpAfterFight resets the flag, so it has to be tested before.
    if (inFight) {
        npc->GetNpcAnimator()->CrossFade("LieSad1");
        CleanUpAfterFight();
        npc->canInteract = true;
        GameController::RemovePlayerDeathScene(duringFightDeathScene);
    }
    Base::Disabled();
}

REGISTER_COMPONENT(StudentFoxPlaygroundScene,
                   FIELDS(lighthouseNoteItemKey, throwProjectiles, throwSound, accuracyLoss, tears, enableDuringFight, disableDuringFight, descriptions,
                          fortJoxxi, duringFightDeathScene, fightMusic),
                   OPERATIONS(ThrowAttack, EnableTears, DisableTears))
