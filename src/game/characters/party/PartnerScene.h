#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "game/save/PersistentValue.h"

class Enemy;
class NPC;
class NpcScene;
class OnscreenInput;

/// An area in which the player's companions have something to say: a scripted scene, played by one of them.
class PartnerScene : public Component {
    COMPONENT(PartnerScene, Component)
public:
    enum class SceneTrigger { OnEnter, OnInteractInside, OnSadMachineUse, None };
    /// Companions by their keys, or whoever has the dialog.
    enum class RequiredPartners { ExploreFriend, StudentFox, TutorialBun, SadMachine, AnyPartner };

    /// Unset: the one on its object.
    Ref<NpcScene> scene;
    int priority = 0;
    bool setIdleExprOnEnd = true;
    SceneTrigger sceneTrigger = SceneTrigger::OnEnter;
    /// Seconds that the player has to stay without a tap on the screen; 0 or less is never.
    float playAutomaticallyIfIdleFor = -1;
    bool ifNoEnemiesNearby = true;
    std::vector<Ref<Enemy>> requiredToDefeat;
    std::vector<PersistentValue> showIfValues;
    std::vector<RequiredPartners> requiredPartners{RequiredPartners::ExploreFriend};
    std::vector<RequiredPartners> cantHavePartners;
    /// The companion who plays it.
    RequiredPartners sceneSubject = RequiredPartners::ExploreFriend;
    bool playerInArea = false;
    /// When the player leaves the area, his companions forget the scene.
    bool removeSceneOnExitArea = false;
    bool canReplayIfPlaying = false;

    /// Gives the scene its character, too.
    bool CanPlayScene();
    void PlayScene();
    void PlaySceneIfAble();
    Ref<NpcScene> GetScene();
    int GetPriority() const { return priority; }
    Ref<NPC> GetAnchorPartner();
    bool IsPartnerAvailable() { return static_cast<bool>(GetAnchorPartner()); }
    bool IsUsablePartner(const std::string& partnerKey) const;
    bool IsSadMachineItemEnabled() const { return sceneTrigger == SceneTrigger::OnSadMachineUse; }
    bool HasRequiredPartners() const;
    bool DoesntHaveSkipPartners() const;
    bool RequiredEnemiesDefeated() const;
    bool AreAllPersistentValuesMet() const;
    /// The first companion who has lines of his own for this point, or else the first of all.
    static Ref<NPC> GetPartnerWithDialog(const std::string& key);
    static Ref<NPC> GetFirstAvailablePartner();

    void Enabled() override;
    void FirstFrame() override;
    void Disabled() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    /// Companions and the machine ask the active ones.
    bool IsAsked() const { return sceneTrigger == SceneTrigger::OnInteractInside || IsSadMachineItemEnabled(); }
    void PlayerEntered();
    void WaitIdly();
    void OnTap(const OnscreenInput& touch);
    Routine idleWait;
};
