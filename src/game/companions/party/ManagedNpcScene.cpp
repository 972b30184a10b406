/*
 * Lets a small scene with companions judge whether it may come on this visit, and records in the
 * save when it is over. NpcSceneManager asks ShouldScenePlay at the start and calls RemoveScene if
 * the answer is no. A scene that stays can wait until the player walks into its trigger;
 * AllocateScene then has the manager give it its companions. Subclasses narrow down through
 * SubCanCharacterAppear when a companion may be in their part of the island.
 */
#include "game/companions/party/ManagedNpcScene.h"

#include <algorithm>

#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CircleCollider.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/scenes/NpcScene.h"
#include "game/companions/joxxi/StudentFoxMachine1CrossroadsEnabler.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/core/player/Player.h"
#include "game/core/tools/RandomTools.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/PlayerAreaCheck.h"

using Character = NpcSceneManager::NPC;

void ManagedNpcScene::FirstFrame() {
    if (useDefaultTriggerArea) {
        const Ref<BoxCollider> area = object->Add<BoxCollider>();
        area->isTrigger = true;
        area->size = {15, 25};
    }
    if (removeIfWalkedNear) WatchNearby();
    for (const Ref<PlayerAreaCheck>& each : removeIfPlayerEntered) {
        if (each) each->OnPlayerEnter({this, &ManagedNpcScene::RemoveScenePermenately});
    }
    for (const Ref<Interactive>& each : removeIfPlayerInteractedWith) {
        // The lambda drops the Interactive that the event hands over, as RemoveScenePermenately
        // takes no argument.
        if (each) each->OnInteractWith({this, [this](Ref<Interactive>) { RemoveScenePermenately(); }});
    }
    // This is tested at the first frame only, so a talk held later in this visit is noticed on
    // another one.
    if (removeIfScenePlayed && removeIfScenePlayed->HasScenePlayed()) RemoveScenePermenately();
}

// The circle gets an object of its own, so that entering it is told apart from entering the
// scene's trigger area. If both are centred alike, it reaches 5 units while the default area
// reaches 7.5 and 12.5, so the player can set off the scene without ending it for good.
void ManagedNpcScene::WatchNearby() {
    const Ref<Object> near = Object::Make("Near", object);
    near->SetLayer(object->GetLayer());
    const Ref<CircleCollider> circle = near->Add<CircleCollider>();
    circle->isTrigger = true;
    circle->radius = 5;
    near->Add<PlayerAreaCheck>()->OnPlayerEnter({this, &ManagedNpcScene::RemoveScenePermenately});
}

// ---- Whether it may come. ----

bool ManagedNpcScene::ShouldScenePlay() {
    if (HasSceneBeenRemovedPermenately() || !PersistentValue::AreAllTrue(showIfValues)) return false;
    // With 4, the number drawn from 0 to 4 is above 1 three times out of four, and the scene stays
    // away. At 1 or less nothing is drawn. Each call draws anew.
    if (oneInXChance > 1 && RandomTools::RandomFloat(0, oneInXChance) > 1) return false;
    // One companion who can't come is enough to call off the whole scene.
    for (const Character each : characters) {
        if (CharacterSeenInLastArea(each) || !CanCharacterAppear(each)) return false;
    }
    return !HasSpokenRecently();
}

bool ManagedNpcScene::HasSpokenRecently() {
    // If the character last spoke in period 5 and the time is 2, the scene is held back in periods
    // 5 and 6 and may come from 7 on.
    return spokeRecentlyNpc && SaveManager::GetCurrentTimePeriod() < spokeRecentlyNpc->GetTimeLastSpoke() + spokeRecentlyTime;
}

bool ManagedNpcScene::CharacterSeenInLastArea(Character npc) { return hideIfCharacterInPreviousArea && NpcSceneManager::WasCharacterSeenInLastScene(npc); }

// The area's own condition comes first, then what holds everywhere: a companion who travels with
// the player can't stand in a scene as well. Null and TutorialBun have no further condition here.
bool ManagedNpcScene::CanCharacterAppear(Character npc) {
    if (!SubCanCharacterAppear(npc)) return false;
    if (npc == Character::StudentFox) {
        return Story::joxxiMachine != JoxxiMachine::GrampsCame && Story::joxxiMachine != JoxxiMachine::Broken &&
               !PartnerManager::IsCurrentPartner("StudentFox");
    }
    if (npc == Character::ExploreFriend) {
        return !SaveManager::IsRivizInShattered() && !PartnerManager::IsCurrentPartner("ExploreFriend");
    }
    return true;
}

// ---- Its end. ----

void ManagedNpcScene::RemoveScenePermenately() { SaveManager::SetInt("ManagedNpcScene.Finished." + key, 1); }

// Reads the name that RemoveScenePermenately writes, so both must change together. A scene whose
// key is changed comes back even if it was over.
bool ManagedNpcScene::HasSceneBeenRemovedPermenately() const { return SaveManager::GetInt("ManagedNpcScene.Finished." + key) == 1; }

// May be called repeatedly, as the flag lets only the first call through. Just the children are
// destroyed: this component stays, so the manager can still read its key and characters.
void ManagedNpcScene::RemoveScene() {
    if (std::exchange(hasBeenRemoved, true)) return;
    Objects::Destroy(object->Children());
}

// ---- The player meets it. ----

void ManagedNpcScene::AllocateScene() {
    if (manager) manager->AllocateCharactersForScene(this);
}

void ManagedNpcScene::TriggerEnter(Ref<Collider> other) {
    // The trigger outlives RemoveScene. Without the test of `hasBeenRemoved`, a scene that is gone
    // would take companions away from those still waiting.
    if (!hasBeenRemoved && manager && other->Get<Player>()) AllocateScene();
}

// ---- Areas. ----

bool ForestAreaManagedNpcScene::SubCanCharacterAppear(Character npc) { return npc != Character::ExploreFriend || Story::rivizPostBigSwordTalk; }

bool TownAreaManagedNpcScene::SubCanCharacterAppear(Character npc) {
    if (npc == Character::StudentFox) {
        return Story::joxxiCliffBookScene && StudentFoxMachine1CrossroadsEnabler::ShouldHideCrossroadsScene() && FitsMayor();
    }
    if (npc == Character::ExploreFriend) {
        return Story::rivizPostBigSwordTalk && Story::rivizToldPlan && !SaveManager::IsRivizInShattered() && !Story::postGame;
    }
    return true;
}

// Relies on the order of the values in JoxxiMachine. From Shown until just before JoxxiIsMayor no
// mode fits, not even Either, so Joxxi is in no town scene during that time.
bool TownAreaManagedNpcScene::FitsMayor() const {
    const JoxxiMachine machine = Story::joxxiMachine;
    switch (joxxiMayorMode) {
        case JoxxiMayorMode::JoxxiNotMayor: return machine < JoxxiMachine::Shown;
        case JoxxiMayorMode::JoxxiMayor: return machine >= JoxxiMachine::JoxxiIsMayor;
        case JoxxiMayorMode::Either: return machine < JoxxiMachine::Shown || machine >= JoxxiMachine::JoxxiIsMayor;
    }
    return false;
}

REGISTER_COMPONENT(ManagedNpcScene,
                   FIELDS(key, priority, useDefaultTriggerArea, characters, showIfValues, hideIfCharacterInPreviousArea, removeIfWalkedNear,
                          removeIfPlayerEntered, removeIfPlayerInteractedWith, removeIfScenePlayed, oneInXChance, spokeRecentlyNpc, spokeRecentlyTime),
                   OPERATIONS(RemoveScenePermenately, AllocateScene))
REGISTER_COMPONENT(ForestAreaManagedNpcScene)
REGISTER_COMPONENT(BlueWoodsManagedNpcScene)
REGISTER_COMPONENT(TownAreaManagedNpcScene, FIELDS(joxxiMayorMode))
