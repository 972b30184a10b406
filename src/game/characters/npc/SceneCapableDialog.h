#pragma once

#include <memory>

#include "game/characters/npc/PlayerNameDialog.h"
#include "game/characters/scenes/NpcScene.h"

/// A character whom a scripted scene can take over. While it plays, it decides what he says next.
class SceneCapableDialog : public PlayerNameDialog {
    COMPONENT(SceneCapableDialog, PlayerNameDialog)
public:
    /// The scene that is asked when he has nothing more to say of his own.
    Ref<NpcScene> defaultScene;
    /// A scene whose paths he may walk while no scene plays.
    Ref<NpcScene> sharedScene;
    Ref<NpcScene> scene;
    /// Raised when his walk is over, or has come to where the dialog goes on.
    std::shared_ptr<Event<>> pauseDialogOnPathEvent = std::make_shared<Event<>>();
    Routine waitToEnableCoroutine;

    /// The scene that he was given, or else the one on his own object.
    Ref<NpcScene> GetScene();
    /// Gives him a scene, and ends the one that plays.
    void SetScene(Ref<NpcScene> aScene);
    void PlayScene(Ref<NpcScene> aScene);
    bool HasPlayedScene(Ref<NpcScene> aScene);
    bool CanSceneUseItem(Ref<Item> aItem);

    void FirstFrame() override;
    void Enabled() override;
    void Disabled() override;
    void OnInteract() override;
    /// Any scene that he comes to play may ask for something.
    bool CanGiveAnyItem() override { return true; }
    bool CanGiveItem(Ref<Item> aItem) override;
    void OnGiveItem(Ref<Item> aItem) override;
    void AddDialogEndTrigger() override;
    void ProcessDialogEffects(const std::string& aDialogKeyIndex) override;
    void OnDialogCompletion() override;
    void OnSelfTalk(const std::string& fullDialogKey) override;
    void OnOtherSubjectTalk(Ref<PersistentDialog> subject, const std::string& fullDialogKey) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void StopWaypointing() override;
    void FinishWaypointingNode() override;
    void OnPathComplete(Ref<WaypointNodePath> aPath) override;
    void OnNoticePlayer() override;

protected:
    /// While a scene plays, it is asked before any rule of his own.
    NextPoint DecideNextPoint(const std::string& point) override;
    /// Goes on with whatever there is to tell to a player who speaks to him.
    virtual void AnswerPlayer();

private:
    /// The scene that the dialog which has just ended belongs to.
    Ref<NpcScene> dialogEndScene;
    bool IsScenePlaying() const;
    /// He walks somewhere, or somebody is about to say something.
    bool IsBusy() const;
    bool IsWaitingFor(NpcScene::Trigger trigger);
    Routine StartSceneSoon();
    /// Nobody begins to tell something in the middle of a fight, or of what somebody else tells.
    Routine StartSceneInPeace();
    Routine waitForPeaceCoroutine;
    /// The dialog goes on when he has come to the end of his walk, or to where it says so.
    void WaitForPath();
    void WalkScenePath(const std::string& text);
};
