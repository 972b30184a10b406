#pragma once

#include <string>
#include <vector>

#include "game/companions/party/NpcSceneManager.h"
#include "game/save/PersistentValue.h"

class Interactive;
class NPC;
class NpcScene;
class PlayerAreaCheck;

/// Companions who may turn up in an area. All that belongs to it stands below its object, and goes when it isn't chosen
/// for this visit.
class ManagedNpcScene : public Component {
    COMPONENT(ManagedNpcScene, Component)
public:
    /// Unique in the area. The save knows by it what is over for good.
    std::string key;
    /// Higher ones choose their companions first.
    int priority = 0;
    /// A box around the object, 15 by 25.
    bool useDefaultTriggerArea = true;
    std::vector<NpcSceneManager::NPC> characters{NpcSceneManager::NPC::Null};
    std::vector<PersistentValue> showIfValues;
    bool hideIfCharacterInPreviousArea = true;
    // What ends it for good.
    bool removeIfWalkedNear = false;
    std::vector<Ref<PlayerAreaCheck>> removeIfPlayerEntered;
    std::vector<Ref<Interactive>> removeIfPlayerInteractedWith;
    Ref<NpcScene> removeIfScenePlayed;
    /// It comes in one of so many visits.
    float oneInXChance = 1;
    /// Not while his last talk is so many time periods old.
    Ref<::NPC> spokeRecentlyNpc;
    int spokeRecentlyTime = 2;
    bool hasBeenRemoved = false;
    Ref<NpcSceneManager> manager;

    virtual bool ShouldScenePlay();
    virtual bool CharacterSeenInLastArea(NpcSceneManager::NPC npc);
    /// What the area has to say about it.
    virtual bool SubCanCharacterAppear(NpcSceneManager::NPC) { return true; }
    /// Takes its companions from all other scenes.
    virtual void AllocateScene();
    virtual int GetPriority() { return priority; }
    bool CanCharacterAppear(NpcSceneManager::NPC npc);
    /// From the next visit on.
    void RemoveScenePermenately();
    bool HasSceneBeenRemovedPermenately() const;
    void RemoveScene();
    void SetManager(Ref<NpcSceneManager> aManager) { manager = aManager; }
    const std::vector<NpcSceneManager::NPC>& GetCharacters() const { return characters; }

    void FirstFrame() override;
    void TriggerEnter(Ref<Collider> other) override;

private:
    void WatchNearby();
    bool HasSpokenRecently();
};

class ForestAreaManagedNpcScene : public ManagedNpcScene {
    COMPONENT(ForestAreaManagedNpcScene, ManagedNpcScene)
public:
    bool SubCanCharacterAppear(NpcSceneManager::NPC npc) override;
};

class BlueWoodsManagedNpcScene : public ForestAreaManagedNpcScene {
    COMPONENT(BlueWoodsManagedNpcScene, ForestAreaManagedNpcScene)
};

class TownAreaManagedNpcScene : public ManagedNpcScene {
    COMPONENT(TownAreaManagedNpcScene, ManagedNpcScene)
public:
    enum class JoxxiMayorMode { JoxxiNotMayor, JoxxiMayor, Either };

    JoxxiMayorMode joxxiMayorMode = JoxxiMayorMode::Either;

    bool SubCanCharacterAppear(NpcSceneManager::NPC npc) override;

private:
    bool FitsMayor() const;
};
