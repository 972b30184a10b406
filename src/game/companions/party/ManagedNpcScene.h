#pragma once

#include <string>
#include <vector>

#include "game/companions/party/NpcSceneManager.h"
#include "game/save/PersistentValue.h"

class Interactive;
class NPC;
class NpcScene;
class PlayerAreaCheck;

/// A small scene with companions who aren't with the player. On visits for which NpcSceneManager doesn't choose it, it is removed
/// with all that stands below its object.
class ManagedNpcScene : public Component {
    COMPONENT(ManagedNpcScene, Component)
public:
    /// Unique in the area. Under this name the save remembers that the scene is over for good.
    std::string key;
    /// Higher ones choose their companions first.
    int priority = 0;
    /// Gives the object a trigger area of 15 by 25. When the player enters it, the scene takes place.
    bool useDefaultTriggerArea = true;
    /// Those who take part. The scene comes only if all of them are free.
    std::vector<NpcSceneManager::NPC> characters{NpcSceneManager::NPC::Null};
    std::vector<PersistentValue> showIfValues;
    bool hideIfCharacterInPreviousArea = true;
    // What ends the scene for good.
    bool removeIfWalkedNear = false;
    std::vector<Ref<PlayerAreaCheck>> removeIfPlayerEntered;
    std::vector<Ref<Interactive>> removeIfPlayerInteractedWith;
    Ref<NpcScene> removeIfScenePlayed;
    /// The scene comes in one of so many visits.
    float oneInXChance = 1;
    /// May be unset. The scene doesn't come before `spokeRecentlyTime` time periods have passed since this character last spoke.
    Ref<::NPC> spokeRecentlyNpc;
    int spokeRecentlyTime = 2;
    bool hasBeenRemoved = false;
    Ref<NpcSceneManager> manager;

    virtual bool ShouldScenePlay();
    virtual bool CharacterSeenInLastArea(NpcSceneManager::NPC npc);
    /// Whether the story has come far enough for this companion to be in this part of the island.
    virtual bool SubCanCharacterAppear(NpcSceneManager::NPC) { return true; }
    /// Takes its companions from all other scenes of the area, which are then removed.
    virtual void AllocateScene();
    virtual int GetPriority() { return priority; }
    bool CanCharacterAppear(NpcSceneManager::NPC npc);
    /// Ends the scene for good, from the next visit on.
    void RemoveScenePermenately();
    bool HasSceneBeenRemovedPermenately() const;
    /// Removes it for this visit.
    void RemoveScene();
    void SetManager(Ref<NpcSceneManager> aManager) { manager = aManager; }
    const std::vector<NpcSceneManager::NPC>& GetCharacters() const { return characters; }

    void FirstFrame() override;
    void TriggerEnter(Ref<Collider> other) override;

private:
    void WatchNearby();
    bool HasSpokenRecently();
};

/// A scene in the woods, to which Riviz comes only after her talk at the big sword.
class ForestAreaManagedNpcScene : public ManagedNpcScene {
    COMPONENT(ForestAreaManagedNpcScene, ManagedNpcScene)
public:
    bool SubCanCharacterAppear(NpcSceneManager::NPC npc) override;
};

/// A scene in the blue woods, to which Riviz comes under the same condition.
class BlueWoodsManagedNpcScene : public ForestAreaManagedNpcScene {
    COMPONENT(BlueWoodsManagedNpcScene, ForestAreaManagedNpcScene)
};

/// A scene in town. Riviz comes once she has told her plan, Joxxi before she has shown her machine and again as the mayor.
class TownAreaManagedNpcScene : public ManagedNpcScene {
    COMPONENT(TownAreaManagedNpcScene, ManagedNpcScene)
public:
    enum class JoxxiMayorMode { JoxxiNotMayor, JoxxiMayor, Either };

    /// For which of these two times Joxxi's lines are meant.
    JoxxiMayorMode joxxiMayorMode = JoxxiMayorMode::Either;

    bool SubCanCharacterAppear(NpcSceneManager::NPC npc) override;

private:
    bool FitsMayor() const;
};
