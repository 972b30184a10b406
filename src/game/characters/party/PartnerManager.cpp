/*
 * Keeps the player's party: who belongs to it, which objects stand for them in the scene, and what
 * they do together. The comma-separated keys in the save decide who belongs, partnerMap gives the
 * prefab and sound for a key, and currentPartnerMap pairs keys with living objects. Asking for the
 * current objects first drops dead entries and spawns those missing, so orders to the whole group
 * may bring companions into being. The machine is kept apart in sadMachinePartner, outside the
 * save's list. A jump takes two calls, HandlePlayerJumpDown and then HandlePlayerLand, which share
 * quickJumpDown.
 */
#include "game/characters/party/PartnerManager.h"

#include <algorithm>
#include <iterator>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/characters/npc/Companion.h"
#include "game/characters/party/PartnerScene.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/SaveManager.h"

namespace {

constexpr Vector3 spawnOffsets[] = {{0.5f, 0.5f}, {-0.5f, 0.5f}, {0.5f, -0.5f}, {-0.5f, -0.5f}};
// Where companions who jump after the player begin to fall and land, seen from where he has landed. Who comes after the third shares his place.
constexpr Vector3 landStartOffsets[] = {{-0.75f, 45}, {0.75f, 49}, {0, 51}};
constexpr Vector3 landEndOffsets[] = {{-0.75f, 0.75f}, {0.75f, 0.75f}, {0, 1}};

// Numbers 0, 1 and 2 keep their own place; 3 and above become 2, so the offset tables are not
// overrun.
size_t LandPlace(size_t number) { return std::min(number, std::size(landEndOffsets) - 1); }

/// Those in the scene, without the machine.
std::vector<Ref<Companion>> Companions() {
    // Asking is not free of effects: GetCurrentPartnerObjects spawns whoever is missing. The
    // result is a list of its own, so a loop over it isn't upset when currentPartnerMap changes.
    std::vector<Ref<Companion>> found;
    for (const Ref<Object>& each : PartnerManager::GetCurrentPartnerObjects()) {
        if (const Ref<Companion> companion = each->Get<Companion>()) found.push_back(companion);
    }
    return found;
}

/// One who isn't there is unset.
Ref<Companion> FindCompanion(const std::string& key) {
    // Unlike Companions(), this looks without spawning. An order to a single key does nothing if
    // that character isn't there yet.
    const Ref<Object> partner = PartnerManager::GetPartnerObject(key);
    return partner ? partner->Get<Companion>() : nullptr;
}

std::vector<Ref<NPC>> Jumpers() {
    std::vector<Ref<NPC>> found = PartnerManager::GetCurrentPartnerNPCs();
    // The machine is carried.
    std::erase_if(found, [](const Ref<NPC>& each) { return !each->ShouldJumpAfterPlayer() || each == PartnerManager::GetSadMachinePartner(); });
    return found;
}

/// The companion himself holds this claim: while he rides on the player or jumps after him, nobody else can set him free.
void LetAct(const Ref<NPC>& npc, bool enable) {
    // An NPC that isn't a Companion is passed over, so callers may hand in mixed lists.
    if (const Ref<Companion> companion = npc.As<Companion>()) companion->EnableNpcAgency(enable, &*companion);
}

template <class Condition>
Ref<PartnerScene> FindBestScene(const std::vector<Ref<PartnerScene>>& scenes, Condition fits) {
    Ref<PartnerScene> best;
    // The start value is also a floor: a scene must lie above -999 to be chosen. Of equals the
    // first wins, as with priorities 2, 5, 5, where the second scene is taken.
    int priority = -999;
    // A copy: asking a scene may change the list.
    for (const Ref<PartnerScene>& each : std::vector(scenes)) {
        if (!each || !each->CanPlayScene() || !fits(*each) || each->GetPriority() <= priority) continue;
        best = each;
        priority = each->GetPriority();
    }
    return best;
}
}

// The party is asked for without an instance at hand, so its state is static. The component's own
// fields are just the source that Created copies from.
RunValue<std::map<std::string, Partner>> PartnerManager::partnerMap;
// A list of pairs and not a map, because the order counts: it settles ties in the follow order and
// is the order in which RefreshPersistedPartners writes the keys.
RunValue<std::vector<std::pair<std::string, Ref<Object>>>> PartnerManager::currentPartnerMap;
RunValue<std::vector<Ref<Object>>> PartnerManager::addToPartnersInternal;
RunValue<std::vector<Ref<PartnerScene>>> PartnerManager::activePartnerScenes;
// Filled by RecordPartnerOffsets and read by TeleportPartnersWithOffsets.
RunValue<std::map<std::string, Vector3>> PartnerManager::partnerOffsetMap;

void PartnerManager::Created() {
    addToPartnersInternal = addToPartners;
    // The table is filled once and then kept, whereas addToPartnersInternal is taken over anew
    // from each manager. If a key stands twice in partners, the later entry wins.
    if (!partnerMap.empty()) return;
    for (const Partner& each : partners) partnerMap[each.partnerKey] = each;
}

void PartnerManager::FirstFrame() {
    TrySpawnPartnerOnStart();
    CheckAndSpawnSadMachine();
}

void PartnerManager::CheckAndSpawnSadMachine() {
    // Without the prefab or the item sadMachinePartner is left as it is. Code that uses it has to
    // check it first.
    if (!sadMachinePrefab || !InventoryManager::HasItem("SadMachine")) return;
    // Out of sight until the player takes it into his hands.
    sadMachinePartner = Instantiate(sadMachinePrefab, Vector3(-9999, -9999))->Get<NPC>();
}

// ---- Who is with the player. ----

std::vector<Partner> PartnerManager::GetCurrentPartners() {
    std::vector<Partner> found;
    // Saved keys that partnerMap doesn't know are skipped here but stay in the save. The result
    // keeps the saved order.
    for (const std::string& key : Text::Split(SaveManager::GetPartners(), ',')) {
        if (const auto partner = partnerMap.find(key); partner != partnerMap.end()) found.push_back(partner->second);
    }
    return found;
}

std::vector<std::string> PartnerManager::GetCurrentPartnerNames() {
    std::vector<std::string> names;
    for (const Partner& each : GetCurrentPartners()) names.push_back(each.partnerKey);
    // The machine is named although it isn't in the saved list, so IsCurrentPartner("SadMachine")
    // holds once it has been spawned.
    if (sadMachinePartner) names.push_back("SadMachine");
    return names;
}

bool PartnerManager::IsCurrentPartner(const std::string& aPartnerKey) {
    const std::vector<std::string> names = GetCurrentPartnerNames();
    // Spaces around the key are forgiven, as it may come from written data. Otherwise it must
    // match exactly.
    return std::find(names.begin(), names.end(), Text::Trim(aPartnerKey)) != names.end();
}

void PartnerManager::AddPartner(const std::string& aPartner) {
    // Whoever was left behind by a death in the broken world may come along again elsewhere. She doesn't wait there any more.
    for (const char* place : {"ShatteredPartnerRegain.", "ShatteredPartnerRegainLibrary."}) SaveManager::SetInt(place + aPartner, 0);
    const std::vector<std::string> names = GetCurrentPartnerNames();
    // One who is already along is neither written twice nor greeted with the sound again.
    if (std::find(names.begin(), names.end(), aPartner) != names.end()) return;
    const std::string saved = SaveManager::GetPartners();
    // "A" and a new "B" give "A,B". This writes the save and spawns nobody; the character appears
    // when the current objects are next asked for.
    SaveManager::SetPartners(saved.empty() ? aPartner : saved + "," + aPartner);
    if (const auto known = partnerMap.find(aPartner); known != partnerMap.end()) AudioManager::PlaySound(known->second.joinSound);
}

// For a character who already stands in the scene. He is entered as the object for his key, so
// that SpawnPartner finds him and doesn't make a second one.
void PartnerManager::AddPartner(const std::string& aPartner, Ref<Object> aObject) {
    AddPartner(aPartner);
    if (!partnerMap.contains(aPartner)) return;
    const auto place = std::find_if(currentPartnerMap.begin(), currentPartnerMap.end(), [&](const auto& each) { return each.first == aPartner; });
    if (place == currentPartnerMap.end()) {
        currentPartnerMap.emplace_back(aPartner, aObject);
    } else {
        // Replaced where it stands, so that he keeps his place in the order.
        place->second = aObject;
    }
    RefreshPartnerFollowOrder();
}

// Takes him out of the party but leaves his object standing in the scene.
// RemoveCurrentPartnerObject does the opposite: it destroys the object and leaves the save alone.
void PartnerManager::RemovePartner(const std::string& partnerKey) {
    if (!partnerMap.contains(partnerKey)) return;
    std::erase_if(currentPartnerMap, [&](const auto& each) { return each.first == partnerKey; });
    RefreshPersistedPartners();
}

void PartnerManager::RefreshPersistedPartners() {
    std::string keys;
    // Written from currentPartnerMap, not from the old save: a key without an entry there drops
    // out. Entries A and B give "A,B", and an empty list gives "".
    for (const auto& [key, partner] : currentPartnerMap) keys += (keys.empty() ? "" : ",") + key;
    SaveManager::SetPartners(keys);
}

void PartnerManager::ClearPartners() {
    // Both have to go. With the save left as it was, the next question for the current objects
    // would spawn them again. The objects themselves are not destroyed here.
    SaveManager::SetPartners("");
    currentPartnerMap.clear();
}

Partner PartnerManager::GetPartner(const std::string& aPartnerKey) {
    const auto found = partnerMap.find(aPartnerKey);
    // An unknown key gives an empty Partner. Its prefab is unset, which SpawnPartner takes as
    // nothing to make.
    return found == partnerMap.end() ? Partner() : found->second;
}

// ---- Their characters. ----

void PartnerManager::TrySpawnPartnerOnStart() {
    // Dead entries go first, so that the list holds living objects when the missing ones are
    // added.
    ClearNullPartnerObjects();
    SpawnCurrentPartners();
}

void PartnerManager::ClearNullPartnerObjects() {
    std::erase_if(currentPartnerMap, [](const auto& each) { return !each.second; });
}

void PartnerManager::SpawnCurrentPartners() {
    // Asked while a scene ends, they mustn't come back with nobody to follow.
    if (!ScenePlayer::player || !ScenePlayer::player->object->IsActiveInScene()) return;
    size_t place = 0;
    for (const Partner& each : GetCurrentPartners()) {
        // The corner follows the place in the save, counting those who are there already. The
        // fifth has place 4, and 4 % 4 is 0, so he shares the first corner.
        SpawnPartner(each.partnerKey, ScenePlayer::player->Position() + spawnOffsets[place++ % std::size(spawnOffsets)]);
    }
}

void PartnerManager::SpawnPartner(const std::string& aPartnerKey, const Vector3& position) {
    const Partner partner = GetPartner(aPartnerKey);
    // Makes repeated calls harmless: whoever has a living object is left as he is. This matters
    // because the getters come through here again and again.
    if (!partner.partnerPrefab || GetPartnerObject(aPartnerKey)) return;
    // An entry whose object is gone may remain under this key. It is dropped, so that the key
    // doesn't stand twice in the list.
    std::erase_if(currentPartnerMap, [&](const auto& each) { return each.first == aPartnerKey; });
    // They are put under the same parent as the player, or under none if there is no player.
    const Ref<Object> parent = ScenePlayer::player ? ScenePlayer::player->object->Parent() : nullptr;
    const Ref<Object> made = Instantiate(partner.partnerPrefab, position, {}, parent);
    // At once: on the ground below she would stand in its walls, and be pushed out before anything could lift her up.
    if (ScenePlayer::player) made->Get<Entity>()->ChangeLayer(ScenePlayer::player->currentEntityLayer);
    for (const Ref<Object>& each : addToPartnersInternal) {
        // The extras become children of the new character and sit exactly on him.
        if (each) Instantiate(each, made)->SetLocalPosition({});
    }
    currentPartnerMap.emplace_back(aPartnerKey, made);
    RefreshPartnerFollowOrder();
}

void PartnerManager::DestroyPartnerObjects() {
    // The list is emptied before the first object goes, so nothing that reacts to the destruction
    // finds half a party in it. The save is untouched, and they can be spawned again from it.
    for (const auto& [key, partner] : std::exchange(currentPartnerMap, {})) {
        if (partner) partner->Destroy();
    }
}

// The key stays in the save, so the next call of GetCurrentPartnerObjects may spawn a fresh one
// beside the player.
void PartnerManager::RemoveCurrentPartnerObject(const std::string& aPartner) {
    if (const Ref<Object> partner = GetPartnerObject(aPartner)) partner->Destroy();
    std::erase_if(currentPartnerMap, [&](const auto& each) { return each.first == aPartner; });
}

Ref<Object> PartnerManager::GetPartnerObject(const std::string& aPartnerKey) {
    for (const auto& [key, partner] : currentPartnerMap) {
        // An entry with a dead object counts as missing. SpawnPartner relies on this to replace
        // it.
        if (key == aPartnerKey && partner) return partner;
    }
    return nullptr;
}

std::vector<Ref<Object>> PartnerManager::GetCurrentPartnerObjects() {
    // The lazy spawning happens here. Callers that must not create anybody should use
    // GetPartnerObject.
    TrySpawnPartnerOnStart();
    std::vector<Ref<Object>> found;
    for (const auto& [key, partner] : currentPartnerMap) {
        if (partner) found.push_back(partner);
    }
    return found;
}

std::vector<Ref<NPC>> PartnerManager::GetCurrentPartnerNPCs() {
    const std::vector<Ref<Companion>> companions = Companions();
    std::vector<Ref<NPC>> found(companions.begin(), companions.end());
    // The machine comes last and is no Companion from the list, so loops over Companions() don't
    // reach it.
    if (sadMachinePartner) found.push_back(sadMachinePartner);
    return found;
}

Ref<NPC> PartnerManager::GetCurrentPartnerNPC(const std::string& aPartnerKey) {
    return aPartnerKey == "SadMachine" ? sadMachinePartner : FindCompanion(aPartnerKey);
}

Ref<Object> PartnerManager::GetSadMachinePartnerObject() { return sadMachinePartner ? sadMachinePartner->object : nullptr; }

void PartnerManager::RefreshPartnerFollowOrder() {
    std::vector<Ref<NPC>> followers;
    for (const auto& [key, partner] : currentPartnerMap) {
        const Ref<NPC> npc = partner ? partner->Get<NPC>() : nullptr;
        if (npc) followers.push_back(npc);
    }
    // Lower priority follows closer, and equals keep their order in the list. Priorities 5, 1, 5
    // get the positions 1, 0, 2.
    std::stable_sort(followers.begin(), followers.end(), [](const Ref<NPC>& a, const Ref<NPC>& b) { return a->GetFollowPriority() < b->GetFollowPriority(); });
    int position = 0;
    for (const Ref<NPC>& each : followers) each->SetFollowerPosition(position++);
}

// ---- What they do. ----

void PartnerManager::EnablePartnerAgency(bool enable, Component* who) {
    for (const Ref<Companion>& each : Companions()) each->EnableNpcAgency(enable, who);
}

void PartnerManager::PartnerFollowThroughWarp() {
    for (const Ref<Companion>& each : Companions()) each->FollowThroughWarp();
}

void PartnerManager::OnPartnerPostWarp(Ref<Object> aPartner, const Vector3& aOldPosition) {
    const Ref<NPC> npc = aPartner ? aPartner->Get<NPC>() : nullptr;
    // Told after the move, with the place he left, so that he can work out how far he was carried.
    if (npc) npc->OnFollowerPostWarp(aOldPosition);
}

void PartnerManager::PartnersFaceDirection(Direction direction) {
    for (const Ref<Companion>& each : Companions()) each->FaceDirection(direction);
}
void PartnerManager::PartnerFaceDirection(const std::string& partnerKey, Direction direction) {
    if (const Ref<Companion> npc = FindCompanion(partnerKey)) npc->FaceDirection(direction);
}
void PartnerManager::PartnersFacePoint(const Vector3& aPoint) {
    for (const Ref<Companion>& each : Companions()) each->FacePoint(aPoint);
}
void PartnerManager::PartnersFacePlayer() {
    // Hands over the point where the player stands now. For a target that may move,
    // SetPartnersLookTarget takes the object itself.
    if (ScenePlayer::player) PartnersFacePoint(ScenePlayer::player->Position());
}

void PartnerManager::SetPartnersLookTarget(Ref<Object> aTarget) {
    for (const Ref<Companion>& each : Companions()) each->SetLookTarget(aTarget);
}
void PartnerManager::ResetPartnersLookTarget() {
    if (ScenePlayer::player) SetPartnersLookTarget(ScenePlayer::player->object);
}

void PartnerManager::SetPartnersInteractive(bool enable) {
    for (const Ref<Companion>& each : Companions()) each->canInteract = enable;
}

void PartnerManager::PartnerAnimTrigger(const std::string& partnerKey, const std::string& aTrigger) {
    const Ref<Companion> npc = FindCompanion(partnerKey);
    if (npc && npc->GetNpcAnimator()) npc->GetNpcAnimator()->SetTrigger(aTrigger);
}
void PartnerManager::PartnerAnimState(const std::string& partnerKey, const std::string& aState) {
    const Ref<Companion> npc = FindCompanion(partnerKey);
    if (npc && npc->GetNpcAnimator()) npc->GetNpcAnimator()->CrossFade(aState);
}
void PartnerManager::PartnersAnimState(const std::string& aState) {
    for (const Ref<Companion>& each : Companions()) {
        if (each->GetNpcAnimator()) each->GetNpcAnimator()->CrossFade(aState);
    }
}

void PartnerManager::PartnerExpression(const std::string& partnerKey, const std::string& aExpression) {
    if (const Ref<Companion> npc = FindCompanion(partnerKey)) npc->SetExpression(aExpression);
}
void PartnerManager::SetPartnerExpression(const std::string& aExpression) {
    // Goes over the NPCs and not the Companions, so the machine changes its face too.
    // PartnerExpression looks in currentPartnerMap alone.
    for (const Ref<NPC>& each : GetCurrentPartnerNPCs()) each->SetExpression(aExpression);
}

void PartnerManager::PartnerSayAsynch(const std::string& aPartnerKey, const std::string& aDialogKey) {
    if (const Ref<Companion> npc = FindCompanion(aPartnerKey)) npc->SayDialogAsynch(aDialogKey);
}

void PartnerManager::PartnersFollowPlayer() {
    for (const Ref<Companion>& each : Companions()) {
        // Counterpart of the call in PartnersFollowPath: both name nobody, so this gives back what
        // that one took. Agency comes before the order to follow.
        each->EnableNpcAgency(true);
        each->FollowTarget();
    }
}
void PartnerManager::PartnerFollowPath(const std::string& partnerKey, Ref<WaypointNodePath> aPath) {
    if (const Ref<Companion> npc = FindCompanion(partnerKey)) npc->NavigatePath(aPath);
}
void PartnerManager::PartnersFollowPath(Ref<WaypointNodePath> aPath) {
    for (const Ref<Companion>& each : Companions()) {
        // Or some turn back to the player at once.
        each->EnableNpcAgency(false);
        each->NavigatePath(aPath);
    }
}
void PartnerManager::PartnersFollowClose(bool enable) {
    for (const Ref<Companion>& each : Companions()) each->FollowClose(enable);
}

void PartnerManager::PartnersAttachToPlayer() {
    for (const Ref<Companion>& each : Companions()) {
        // Taken under the companion's own name, so that a call to PartnersFollowPlayer, which
        // names nobody, doesn't free him while he rides. PartnersGetOffPlayer gives it back under
        // the same name.
        LetAct(each, false);
        each->RidePlayer(true);
    }
}
void PartnerManager::PartnersGetOffPlayer() {
    for (const Ref<Companion>& each : Companions()) {
        LetAct(each, true);
        each->FollowTarget();
        each->RidePlayer(false);
    }
}

void PartnerManager::SetJoxxiWorry(float aTime) {
    if (const Ref<Companion> fox = FindCompanion("StudentFox")) fox->SetWorryMode(aTime);
}
void PartnerManager::StopPartnerCombat() {
    for (const Ref<Companion>& each : Companions()) each->StopCombat();
}
void PartnerManager::EnableStudentFoxFarFollow(bool enable) {
    const Ref<NPC> fox = GetCurrentPartnerNPC("StudentFox");
    if (!enable) {
        // Numbers the whole party afresh, which overwrites the fox's 8. Adding or spawning
        // somebody does the same, so the far place lasts until the next such change.
        RefreshPartnerFollowOrder();
    } else if (fox) {
        fox->SetFollowerPosition(8);
    }
}

// ---- Their scenes. ----

void PartnerManager::AddActivePartnerScene(Ref<PartnerScene> aPartnerScene) {
    // With nullptr this removes just the scenes that no longer exist, so the list doesn't fill up
    // with dead ones.
    RemoveActivePartnerScene(nullptr);
    // A scene that announces itself twice is listed once, and one call to remove it is enough.
    if (std::find(activePartnerScenes.begin(), activePartnerScenes.end(), aPartnerScene) == activePartnerScenes.end()) {
        activePartnerScenes.push_back(aPartnerScene);
    }
}
void PartnerManager::RemoveActivePartnerScene(Ref<PartnerScene> aPartnerScene) {
    std::erase_if(activePartnerScenes, [&](const Ref<PartnerScene>& each) { return !each || each == aPartnerScene; });
}

Ref<NpcScene> PartnerManager::GetActivePartnerScene(const std::string& aPartnerKey) {
    const Ref<PartnerScene> best =
        FindBestScene(activePartnerScenes, [&](PartnerScene& scene) { return scene.IsUsablePartner(aPartnerKey) && !scene.IsSadMachineItemEnabled(); });
    return best ? best->GetScene() : nullptr;
}

void PartnerManager::PlayBestPartnerScene(const std::vector<Ref<PartnerScene>>& partnerScenes) {
    // Chooses from the caller's list, not from activePartnerScenes. If nothing fits, nothing
    // happens.
    const Ref<PartnerScene> best = FindBestScene(partnerScenes, [](PartnerScene& scene) { return !scene.IsSadMachineItemEnabled(); });
    if (best) best->PlayScene();
}

void PartnerManager::PlayBestSadMachineScene() {
    const Ref<PartnerScene> best = FindBestScene(activePartnerScenes, [](PartnerScene& scene) { return scene.IsSadMachineItemEnabled(); });
    // Tested before control is taken from the player: without a scene he gets a line of text and
    // can walk on.
    if (!best) {
        DialogManager::AddTextDescription("description.noSadMachineDialog");
        return;
    }
    ScenePlayer::EnablePlayerControl(false);
    PullOutSadMachine();
    // Queued ahead of the scene, so that there is time to bring the machine out before the first
    // words.
    DialogManager::AddPause(2);
    best->PlayScene();
}

void PartnerManager::RemoveScenesFromPartnerNpcs() {
    for (const Partner& each : GetCurrentPartners()) {
        // Not the scene he lay in wait with before he came along.
        if (const Ref<Companion> npc = FindCompanion(each.partnerKey)) npc->SetScene(npc->smallTalk);
    }
}

void PartnerManager::PullOutSadMachine() {
    // Both are needed, the machine and the hands to hold it. If either is missing, the call does
    // nothing.
    if (sadMachinePartner && ScenePlayer::playerControl) ScenePlayer::playerControl->PullOutSadMachine(sadMachinePartner);
}
void PartnerManager::PutAwaySadMachine() {
    if (sadMachinePartner && ScenePlayer::playerControl) ScenePlayer::playerControl->PutAwaySadMachine();
}

// ---- Moving with the player. ----

void PartnerManager::HandlePlayerJumpDown(const Vector3& startPoint, bool quick) {
    // Kept for HandlePlayerLand, which must treat the jump in the same way and isn't told again.
    quickJumpDown = quick;
    size_t number = 0;
    for (const Ref<NPC>& each : Jumpers()) {
        if (!quick) each->StopMoving();
        // From here until he lands he must not act by himself. The listener set in
        // HandlePlayerLand gives his agency back.
        LetAct(each, false);
        each->StopFollowing();
        if (quick) {
            // In a quick jump they run on to their places around startPoint. In a full one they
            // leave the ground by themselves and are set above the landing place later.
            each->MoveTowardsAndStop(startPoint + landEndOffsets[LandPlace(number++)]);
        } else {
            each->OnPlayerJumpDown(false);
        }
    }
    for (const Ref<Companion>& each : Companions()) {
        // Those who don't jump would be left behind by a full jump, so they are sent round. A
        // quick one leaves them as they are.
        if (!quick && !each->ShouldJumpAfterPlayer()) each->ComeAnotherWay();
    }
}

void PartnerManager::HandlePlayerLand(const Vector3& landPoint) {
    size_t number = 0;
    for (const Ref<NPC>& each : Jumpers()) {
        const size_t place = LandPlace(number++);
        // Each jumper gets a target object of his own, which lives until he has landed.
        const Ref<Object> marker = Object::Make("LandMarker");
        marker->SetPosition(landPoint + landEndOffsets[place]);
        each->jumpDownTarget = marker;
        if (!quickJumpDown) {
            each->SetExpression("idle");
            // Lifted high above his place, to fall into it. With the player landing at (10, 20)
            // the first starts at (9.25, 65) and comes down at (9.25, 20.75).
            each->SetPosition(landPoint + landStartOffsets[place]);
        }
        // Set before JumpDown, so that the landing can't come before somebody listens for it. npc
        // and marker are captured by value, as the loop is over by the time it is called.
        each->OnJumpDownLand({&*each, [npc = each, marker] {
                                  LetAct(npc, true);
                                  npc->FollowTarget();
                                  npc->FaceDirection(Direction::Down);
                                  marker->Destroy();
                              }});
        each->JumpDown(quickJumpDown);
    }
}

void PartnerManager::RecordPartnerOffsets() {
    // Cleared first, or one who has left the party since the last time would keep an old offset.
    // Call this before the player is moved.
    partnerOffsetMap.clear();
    for (const Partner& each : GetCurrentPartners()) {
        const Ref<Object> partner = GetPartnerObject(each.partnerKey);
        if (partner && ScenePlayer::player) partnerOffsetMap[each.partnerKey] = partner->Position() - ScenePlayer::player->Position();
    }
}

void PartnerManager::TeleportPartnersWithOffsets() {
    for (const Partner& each : GetCurrentPartners()) {
        const Ref<Object> partner = GetPartnerObject(each.partnerKey);
        const auto offset = partnerOffsetMap.find(each.partnerKey);
        // One who joined after the offsets were recorded has none and stays where he is.
        if (!partner || offset == partnerOffsetMap.end() || !ScenePlayer::player) continue;
        // x and y of the old offset are used and its depth is dropped. A companion recorded 1 to
        // the left and 2 above stands so again beside the player's new place.
        partner->SetPosition(ScenePlayer::player->Position() + Vector3(offset->second.x, offset->second.y));
    }
}

// Carries the party along after a jump of the player, who must have been moved already: his
// present position is the new centre, and playerOriginalPosition is the old one.
void PartnerManager::JumpPartnersImmediately(const Vector3& playerOriginalPosition, float maxDistance) {
    if (!ScenePlayer::player) return;
    const Vector3 now = ScenePlayer::player->Position();
    if (ScenePlayer::playerControl) ScenePlayer::playerControl->WarpTrailData(playerOriginalPosition);
    for (const Ref<Object>& each : GetCurrentPartnerObjects()) {
        const Vector3 old = each->Position();
        Vector3 offset = old - playerOriginalPosition;
        // Stragglers are drawn in, the direction kept. An offset of (6, 8) is 10 long; with
        // maxDistance 2 it becomes (1.2, 1.6). Shorter ones are used as they are, which also keeps
        // a zero offset away from Normalized.
        if (offset.Length() > maxDistance) offset = offset.Normalized() * maxDistance;
        each->SetPosition(now + offset);
        OnPartnerPostWarp(each, old);
    }
}

REGISTER_RECORD(Partner, FIELDS(partnerKey, partnerPrefab, joinSound))
REGISTER_COMPONENT(PartnerManager, FIELDS(partners, addToPartners, sadMachinePrefab), ORDER(-30))
