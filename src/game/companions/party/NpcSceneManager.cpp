/*
 * Shares out the companions among the scenes of an area. FirstFrame gathers the scenes that may
 * come, settles them by priority and, in the Random mode, draws among what is left. Giving a
 * companion to a scene removes the others that need the same one; this also happens later, when
 * the player walks into a waiting scene. Session flags carry who was met over to the next area,
 * whose scenes read them before they are cleared.
 */
#include "game/companions/party/NpcSceneManager.h"

#include <algorithm>

#include "engine/data/Register.h"
#include "game/companions/party/ManagedNpcScene.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/tools/RandomTools.h"

namespace {

template <class T>
bool Contains(const std::vector<T>& list, const T& wanted) {
    return std::find(list.begin(), list.end(), wanted) != list.end();
}
}

void NpcSceneManager::FirstFrame() {
    std::map<int, std::vector<Ref<ManagedNpcScene>>> scenesByPriority;
    for (const Ref<ManagedNpcScene>& each : Object::FindAll<ManagedNpcScene>(true)) {
        // Even a scene that is removed at once gets its manager, before it is asked anything.
        each->SetManager(this);
        if (each->ShouldScenePlay()) {
            AddScene(each);
            scenesByPriority[each->GetPriority()].push_back(each);
        } else {
            each->RemoveScene();
        }
    }
    // Scenes of equal priority wait for the player, who chooses by walking into one.
    if (scenesByPriority.size() > 1) AllocateByPriority(scenesByPriority);
    if (characterDistributionMode == CharacterDistributionMode::Random) AllocateByChance();
    // Must come after the loop, where ShouldScenePlay reads the flags of the last area. It also
    // wipes those that the allocations above have just set, so being chosen doesn't count as being
    // met; AllocateScene sets them again when the player walks in.
    ClearCharacterSeenVariables();
}

void NpcSceneManager::AllocateByPriority(const std::map<int, std::vector<Ref<ManagedNpcScene>>>& scenesByPriority) {
    // Goes from the highest priority down to 0; scenes below 0 are left alone. If a scene of
    // priority 2 takes Joxxi, one of priority 0 with her is removed, while one of priority 0
    // without her stays and waits.
    for (auto place = scenesByPriority.rbegin(); place != scenesByPriority.rend() && place->first >= 0; ++place) {
        std::vector<Ref<ManagedNpcScene>> kept;
        for (const Ref<ManagedNpcScene>& each : place->second) {
            if (CharactersAvailableForScene(each)) {
                kept.push_back(each);
            } else {
                // The scene may already have been removed by a higher one, since the map still
                // lists it. Both calls then change nothing.
                each->RemoveScene();
                RemoveScene(each);
            }
        }
        // Scenes of equal priority are allocated together, so they may share a companion. Those of
        // priority 0 take nobody yet.
        if (place->first > 0) AllocateCharactersForScenes(kept);
    }
}

void NpcSceneManager::AllocateByChance() {
    std::vector<NPC> characters;
    // The characters are copied first, and the possible scenes gathered below, because an
    // allocation erases scenes from these lists.
    for (const auto& [npc, scenes] : scenesByCharacter) characters.push_back(npc);
    for (const NPC npc : characters) {
        std::vector<Ref<ManagedNpcScene>> possible;
        for (const auto& [character, scenes] : scenesByCharacter) {
            if (character != npc) continue;
            for (const Ref<ManagedNpcScene>& each : scenes) {
                // For a companion who already has a scene this finds nothing, so nobody is drawn
                // for twice.
                if (CharactersAvailableForScene(each)) possible.push_back(each);
            }
        }
        if (!possible.empty()) AllocateCharactersForScene(RandomTools::RandomEntry(possible));
    }
}

bool NpcSceneManager::CharactersAvailableForScene(Ref<ManagedNpcScene> scene) const {
    const std::vector<NPC>& characters = scene->GetCharacters();
    // Null stands for nobody and never blocks a scene.
    return std::none_of(characters.begin(), characters.end(), [this](NPC each) { return each != NPC::Null && Contains(allocatedCharacters, each); });
}

void NpcSceneManager::AllocateCharactersForScenes(const std::vector<Ref<ManagedNpcScene>>& scenes) {
    std::vector<std::string> exceptions;
    // All keys are gathered before the first removal; otherwise scenes of the same group that
    // share a companion would remove each other. This needs keys that are unique in the area.
    for (const Ref<ManagedNpcScene>& each : scenes) exceptions.push_back(each->key);
    for (const Ref<ManagedNpcScene>& each : scenes) {
        for (const NPC npc : each->GetCharacters()) {
            allocatedCharacters.push_back(npc);
            RemoveScenesWithCharacter(npc, exceptions);
            SetCharacterSeenInScene(npc, true);
        }
    }
}

void NpcSceneManager::RemoveScenesWithCharacter(NPC npc, const std::vector<std::string>& exceptions) {
    // Walks over a copy, as RemoveScene erases from `sceneList` during the loop.
    for (const Ref<ManagedNpcScene>& each : std::vector(sceneList)) {
        if (!each || !Contains(each->GetCharacters(), npc) || Contains(exceptions, each->key)) continue;
        each->RemoveScene();
        RemoveScene(each);
    }
}

// ---- The lists. ----

void NpcSceneManager::AddScene(Ref<ManagedNpcScene> scene) {
    sceneList.push_back(scene);
    scenesByKey[scene->key] = scene;
    for (const NPC npc : scene->GetCharacters()) {
        auto place = std::find_if(scenesByCharacter.begin(), scenesByCharacter.end(), [npc](const auto& each) { return each.first == npc; });
        // A scene with two companions is listed under both, which is why RemoveScene has to go
        // through all the lists.
        if (place == scenesByCharacter.end()) place = scenesByCharacter.insert(place, {npc, {}});
        place->second.push_back(scene);
    }
}

void NpcSceneManager::RemoveScene(Ref<ManagedNpcScene> scene) {
    std::erase(sceneList, scene);
    scenesByKey.erase(scene->key);
    for (auto& [npc, scenes] : scenesByCharacter) std::erase(scenes, scene);
}

void NpcSceneManager::DisableScene(const std::string& key) {
    // A key that isn't listed is ignored.
    if (const auto found = scenesByKey.find(key); found != scenesByKey.end()) found->second->RemoveScene();
}

// ---- Who was met. ----

static std::string SeenKey(NpcSceneManager::NPC npc) {
    return NpcSceneManager::CHARACTER_SEEN_KEY + EnumNames<NpcSceneManager::NPC>()[static_cast<size_t>(npc)];
}

bool NpcSceneManager::WasCharacterSeenInLastScene(NPC npc) { return npc != NPC::Null && GameSystem::GetSessionBool(SeenKey(npc), false); }

void NpcSceneManager::SetCharacterSeenInScene(NPC npc, bool seen) {
    if (npc != NPC::Null) GameSystem::SetSessionBool(SeenKey(npc), seen);
}

void NpcSceneManager::ClearCharacterSeenVariables() {
    // A new companion in the enum must be added here too, or his flag would stay set for the rest
    // of the session.
    for (const NPC npc : {NPC::ExploreFriend, NPC::StudentFox, NPC::TutorialBun}) SetCharacterSeenInScene(npc, false);
}

REGISTER_COMPONENT(NpcSceneManager, FIELDS(characterDistributionMode))
