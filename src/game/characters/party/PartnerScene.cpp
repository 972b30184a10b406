/*
 * Decides whether a companion's scene may play, finds the character for it and starts it. When the
 * player comes into the area, the scene is played if it can be, or put on PartnerManager's list of
 * active ones, depending on its trigger; an idle wait may run beside either. playerInArea carries
 * his presence between the trigger, enable and idle code. The scene reference may be unset until
 * GetScene() has looked on the object, so each use of it comes after that call.
 */
#include "game/characters/party/PartnerScene.h"

#include <algorithm>

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "engine/platform/Text.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/input/OnscreenInput.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/dialog/DialogManager.h"
#include "game/enemies/behaviour/Enemy.h"

namespace {

// The names of the enum's values double as the companions' keys, so renaming one changes which
// companion is looked up.
const std::string& NameOf(PartnerScene::RequiredPartners partner) { return EnumNames<PartnerScene::RequiredPartners>()[static_cast<size_t>(partner)]; }

// As a requirement, AnyPartner needs at least one companion; in cantHavePartners it means that the
// player must be alone.
bool IsInParty(PartnerScene::RequiredPartners partner) {
    if (partner == PartnerScene::RequiredPartners::AnyPartner) return !PartnerManager::GetCurrentPartnerNames().empty();
    return PartnerManager::IsCurrentPartner(NameOf(partner));
}
}

Ref<NpcScene> PartnerScene::GetScene() {
    if (!scene) scene = Get<NpcScene>();
    return scene;
}

// ---- Who plays it. ----

Ref<NPC> PartnerScene::GetAnchorPartner() {
    if (IsSadMachineItemEnabled()) return PartnerManager::GetSadMachinePartner();
    if (sceneSubject == RequiredPartners::AnyPartner) return GetPartnerWithDialog(GetScene() ? scene->GetStartingDialogKey() : "");
    return PartnerManager::GetCurrentPartnerNPC(NameOf(sceneSubject));
}

// Asks for the first numbered line: for each companion, the full key made from his character and
// this one, with ".1" behind it. Without a match the first companion in the scene gets the part,
// and with nobody there the result is unset.
Ref<NPC> PartnerScene::GetPartnerWithDialog(const std::string& key) {
    for (const Ref<NPC>& each : PartnerManager::GetCurrentPartnerNPCs()) {
        if (DialogManager::DialogKeyExists(each->GetFullCharacterDialogKey(key) + ".1")) return each;
    }
    return GetFirstAvailablePartner();
}

Ref<NPC> PartnerScene::GetFirstAvailablePartner() {
    const std::vector<Ref<Object>> partners = PartnerManager::GetCurrentPartnerObjects();
    return partners.empty() ? nullptr : partners.front()->Get<NPC>();
}

// Spaces around the key and upper or lower case don't matter: " studentfox " fits StudentFox. With
// AnyPartner as the subject every key fits.
bool PartnerScene::IsUsablePartner(const std::string& partnerKey) const {
    return sceneSubject == RequiredPartners::AnyPartner || Text::ToLower(Text::Trim(partnerKey)) == Text::ToLower(NameOf(sceneSubject));
}

// ---- Whether it can be played. ----

bool PartnerScene::CanPlayScene() {
    const Ref<NPC> anchor = GetAnchorPartner();
    if (!anchor || !GetScene()) return false;
    // The character stays set in the scene even if one of the tests below then fails.
    scene->SetNPC(anchor);
    return scene->CanPlayScene() && HasRequiredPartners() && DoesntHaveSkipPartners() && (canReplayIfPlaying || !scene->IsPlaying()) &&
           !(ifNoEnemiesNearby && Surroundings::AreEnemiesNearby(6)) && RequiredEnemiesDefeated() && AreAllPersistentValuesMet();
}

// An empty list asks for nobody and passes, as an empty cantHavePartners does.
bool PartnerScene::HasRequiredPartners() const { return std::all_of(requiredPartners.begin(), requiredPartners.end(), IsInParty); }

bool PartnerScene::DoesntHaveSkipPartners() const { return std::none_of(cantHavePartners.begin(), cantHavePartners.end(), IsInParty); }

bool PartnerScene::RequiredEnemiesDefeated() const {
    // An unset entry counts as defeated, and so does an enemy with 0 health.
    return std::none_of(requiredToDefeat.begin(), requiredToDefeat.end(), [](const Ref<Enemy>& each) { return each && each->health > 0; });
}

bool PartnerScene::AreAllPersistentValuesMet() const { return PersistentValue::AreAllTrue(showIfValues); }

// Tests only that there are a character and a scene. Whoever wants the other conditions kept calls
// PlaySceneIfAble().
void PartnerScene::PlayScene() {
    const Ref<NPC> anchor = GetAnchorPartner();
    if (!anchor || !GetScene()) return;
    if (scene->startDialogAsynch) {
        // A word in passing: whatever scene the companion is in goes on.
        scene->SetNPC(anchor);
        scene->StartScene();
        return scene->EndScene();
    }
    if (setIdleExprOnEnd) scene->setExpressionOnEnd = "idle";
    anchor->PlayScene(scene);
}

void PartnerScene::PlaySceneIfAble() {
    if (CanPlayScene()) PlayScene();
}

// ---- The player comes and goes. ----

void PartnerScene::Enabled() {
    // Disabled() takes the scene off the active list but leaves playerInArea as it is, so a scene
    // enabled again around the player is offered again.
    if (playerInArea && IsAsked()) PartnerManager::AddActivePartnerScene(this);
}

void PartnerScene::FirstFrame() {
    if (playAutomaticallyIfIdleFor > 0) GameController::RegisterTouchButton({this, &PartnerScene::OnTap});
    const Ref<Collider> area = Get<Collider>();
    if (area && ScenePlayer::player && area->Bounds().Contains(ScenePlayer::player->Position())) PlayerEntered();
}

void PartnerScene::Disabled() {
    idleWait.Stop();
    PartnerManager::RemoveActivePartnerScene(this);
}

void PartnerScene::TriggerEnter(Ref<Collider> other) {
    // He may have stood here from the start.
    if (!playerInArea && other->Get<Player>()) PlayerEntered();
}

void PartnerScene::PlayerEntered() {
    if (!GetScene()) return;
    // Set before the test below, so that Enabled() can still offer the scene if the component
    // isn't running yet.
    playerInArea = true;
    if (!IsRunning()) return;
    if (IsAsked()) PartnerManager::AddActivePartnerScene(this);
    if (sceneTrigger == SceneTrigger::OnEnter) PlaySceneIfAble();
    WaitIdly();
}

void PartnerScene::TriggerLeave(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    playerInArea = false;
    idleWait.Stop();
    if (IsAsked()) PartnerManager::RemoveActivePartnerScene(this);
    if (!removeSceneOnExitArea || !GetScene()) return;
    // Reached only with removeSceneOnExitArea; otherwise the companions keep the scene after the
    // player has left.
    scene->OnRemoved();
    PartnerManager::RemoveScenesFromPartnerNpcs();
}

// Starts the wait over. With 10 seconds set, a tap 7 seconds after entering puts the scene off to
// the 17th second. The conditions are tested when the time is up, not when the wait begins.
void PartnerScene::WaitIdly() {
    if (playAutomaticallyIfIdleFor <= 0) return;
    After(idleWait, playAutomaticallyIfIdleFor, [this] {
        if (playerInArea) PlaySceneIfAble();
    });
}

void PartnerScene::OnTap(const OnscreenInput&) {
    if (playerInArea && idleWait) WaitIdly();
}

// playerInArea isn't listed, as it follows from where the player stands.
REGISTER_COMPONENT(PartnerScene,
                   FIELDS(scene, priority, setIdleExprOnEnd, sceneTrigger, playAutomaticallyIfIdleFor, ifNoEnemiesNearby, requiredToDefeat, showIfValues,
                          requiredPartners, cantHavePartners, sceneSubject, removeSceneOnExitArea, canReplayIfPlaying),
                   OPERATIONS(PlayScene, PlaySceneIfAble))
