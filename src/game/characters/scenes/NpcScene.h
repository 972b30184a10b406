#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/data/Record.h"
#include "game/characters/npc/NextPoint.h"

class Item;
class NpcOptionPool;
class PersistentDialog;
class PlayerAreaCheck;
class SceneCapableDialog;
class WaypointNodePath;

/// Base of every scripted scene: for a while it decides what a character says and does.
///
/// Scenes of the story override what comes next (GetNextPoint), what lines ask for (PerformCustomAction), and how they
/// begin and end. The save remembers which ones have been played to their end.
class NpcScene : public Component {
    COMPONENT(NpcScene, Component)
public:
    enum class Trigger { OnEnable, OnNotice, OnInteract, NoTrigger };

    struct PersistentInt {
        RECORD(PersistentInt)
        std::string key;
        int value = 0;
    };
    struct GivableScene {
        RECORD(GivableScene)
        std::string itemKey;
        Ref<NpcScene> aScene;
    };

    /// Saves know the scene by it; empty is the object's name.
    std::string sceneKey;
    Trigger trigger = Trigger::OnInteract;
    /// The scene can play more than once before the area is left.
    bool sceneCanRepeat = false;
    bool endSceneOnDialogEnd = true;
    bool isAlwaysPlaying = false;
    /// Other characters who join the conversation.
    std::vector<Ref<PersistentDialog>> otherSubjects;
    bool cancelAllOtherDialog = false;
    Ref<SceneCapableDialog> npc;
    bool isPlaying = false;
    bool hasPlayedOnce = false;
    std::string startingDialogKey;
    /// It begins with that in each visit, even if the save knows that it has been said.
    bool beginsAnew = false;
    bool startDialogAsynch = false;
    /// After "talk1" comes "talk2".
    bool sequentialSceneDialogKeys = false;
    std::vector<Ref<WaypointNodePath>> paths;
    bool doFirstPathOnStart = false;
    Ref<NpcScene> nextScene;
    bool playNextSceneImmediately = true;
    bool useThisNpcForNextScene = true;
    std::string setExpressionOnEnd;
    bool setPartnerExpressions = false;
    Ref<Object> player;
    std::vector<Ref<Object>> destroyOnStart;
    std::vector<Ref<Object>> destroyOnEnd;
    std::vector<PersistentInt> setOnSceneStart;
    std::vector<PersistentInt> setOnSceneEnd;
    /// When the player walks out of this area, the scene is broken off.
    Ref<PlayerAreaCheck> sceneBounds;
    std::vector<GivableScene> givableItems;

    /// Called when the scene has got its character.
    virtual void InitializeScene() {}
    virtual void StartScene();
    virtual void SayDialogOnSceneStart(bool isAsynch);
    virtual bool CanPlayScene();
    virtual void EndScene();
    virtual Ref<NpcScene> GetNextScene() { return nextScene; }
    virtual bool HasScenePlayed();
    /// What its character says after a point; nothing: he goes on by himself.
    virtual NextPoint GetNextPoint(const std::string& point);
    std::string GetNextDialogKey(const std::string& aCurrentKey, bool makeChanges) { return GetNextPoint(aCurrentKey).Take(makeChanges); }
    virtual void PerformCustomAction(const std::string&) {}
    /// Breaks the scene off, without what belongs to its end.
    virtual void CancelScene();
    virtual bool EndSceneOnDialogEnd() { return endSceneOnDialogEnd; }
    virtual void OnNpcDisable() {}
    virtual void OnSelfTalk(const std::string&) {}
    virtual void OnOtherSubjectTalk(Ref<PersistentDialog>, const std::string&) {}
    virtual bool CanGiveItem(Ref<Item> item);
    virtual void OnGiveItem(Ref<Item> item);
    virtual std::string GetStartingDialogKey() { return startingDialogKey; }
    virtual void OnNameSelected() {}
    /// Called when the player leaves the area in which a companion plays this scene.
    virtual void OnRemoved() {}

    void SetNPC(Ref<SceneCapableDialog> aNpc);
    Ref<SceneCapableDialog> GetNPC();
    Ref<Object> GetPlayer();
    bool IsPlaying() const { return isPlaying || isAlwaysPlaying; }
    void SayDialog(const std::string& shortKey);
    void SetSceneAsPlayed();
    std::string GetSceneKey() const;
    void SetAnimTrigger(const std::string& name);
    void ResetAnimTrigger(const std::string& name);
    void SetAnimState(const std::string& state);
    // Points that ask something: see OptionPoolDialog and PlayerNameDialog.
    NextPoint AskOptions(Ref<NpcOptionPool> pool);
    NextPoint AskName(const std::string& question, const std::string& next, const Listener<>& action = {});

    void Disabled() override;

private:
    void JoinConversation();
    void LetGo();
};
