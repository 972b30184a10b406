#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Component.h"

class ManagedNpcScene;

/// Decides which of an area's scenes with companions take place in this visit. Nobody can be in two of them, and whoever
/// the player has met here isn't in the next area.
class NpcSceneManager : public Component {
    COMPONENT(NpcSceneManager, Component)
public:
    /// The companions by their keys: Riviz, Joxxi and Rodazu.
    enum class NPC { Null, ExploreFriend, StudentFox, TutorialBun };
    enum class CharacterDistributionMode {
        /// All scenes wait; the first one that the player walks into takes its companions.
        Superstate,
        /// Chance gives each companion to one scene.
        Random
    };
    static constexpr const char* CHARACTER_SEEN_KEY = "SceneManager.CharacterSeen.";

    CharacterDistributionMode characterDistributionMode = CharacterDistributionMode::Superstate;
    std::vector<Ref<ManagedNpcScene>> sceneList;
    std::map<std::string, Ref<ManagedNpcScene>> scenesByKey;
    /// Characters in the order in which they first came.
    std::vector<std::pair<NPC, std::vector<Ref<ManagedNpcScene>>>> scenesByCharacter;
    std::vector<NPC> allocatedCharacters;

    void AllocateCharactersForScene(Ref<ManagedNpcScene> scene) { AllocateCharactersForScenes({scene}); }
    /// These scenes get their companions, and all others that need one of them are removed. The given ones may share a companion.
    void AllocateCharactersForScenes(const std::vector<Ref<ManagedNpcScene>>& scenes);
    bool CharactersAvailableForScene(Ref<ManagedNpcScene> scene) const;
    void RemoveScenesWithCharacter(NPC npc, const std::vector<std::string>& exceptions);
    void AddScene(Ref<ManagedNpcScene> scene);
    void RemoveScene(Ref<ManagedNpcScene> scene);
    void DisableScene(const std::string& key);
    void SetManagedSceneNoticed(Ref<ManagedNpcScene> scene) { AllocateCharactersForScene(scene); }

    static bool WasCharacterSeenInLastScene(NPC npc);
    static void SetCharacterSeenInScene(NPC npc, bool seen);
    static void ClearCharacterSeenVariables();

    void FirstFrame() override;

private:
    void AllocateByPriority(const std::map<int, std::vector<Ref<ManagedNpcScene>>>& scenesByPriority);
    void AllocateByChance();
};
