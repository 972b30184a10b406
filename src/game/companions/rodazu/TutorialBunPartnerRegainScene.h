#pragma once

#include "engine/data/Record.h"
#include "game/characters/scenes/NpcScene.h"
#include "game/save/PersistentValue.h"

class Companion;
class ExploreFriend;
class PlayerAreaCheck;
class StudentFox;
class TutorialBun;
class TutorialBunHouseDialog;

/// After a death the companions wait on Rodazu's fence. They talk about it, and come along again; who walks off without
/// a word has them running after him.
class TutorialBunPartnerRegainScene : public NpcScene {
    COMPONENT(TutorialBunPartnerRegainScene, NpcScene)
public:
    enum class RequiredPartners { ExploreFriendOnly, StudentFoxOnly, Both };

    struct SetPersistentValue {
        RECORD(SetPersistentValue)
        std::string key;
        int value = 0;
    };
    /// One conversation that they may have.
    struct RegainScene {
        RECORD(RegainScene)
        std::string dialogKey;
        /// Exactly these are waiting.
        RequiredPartners requiredPartners = RequiredPartners::ExploreFriendOnly;
        /// It doesn't wait until somebody is spoken to.
        bool startOnNotice = false;
        bool sayOnce = true;
        std::vector<PersistentValue> showIfValues;
        std::vector<SetPersistentValue> setValuesAfter;
        /// He died of Rodazu's tea.
        bool teaDialog = false;
        Ref<TutorialBun> bun;
        bool regainExploreFriend = false;
        bool regainStudentFox = false;

        void Init(Ref<TutorialBun> aBun, bool aRegainExploreFriend, bool aRegainStudentFox);
        bool CanPlayScene() const;
        void SetPersistentValues() const;
        std::string GetPoint() const { return regainPartnerDialogPrefix + dialogKey; }
    };

    static const std::string regainPartnerDialogPrefix;

    Ref<TutorialBun> bun;
    // They stand by, switched off.
    Ref<ExploreFriend> exploreFriend;
    Ref<StudentFox> studentFox;
    /// On the fence.
    Ref<Object> bunPosition;
    /// She gets it back afterwards.
    Ref<TutorialBunHouseDialog> houseDialog;
    /// The first that fits.
    std::vector<RegainScene> regainScenes;
    /// Otherwise any of these.
    std::vector<RegainScene> genericScenes;
    bool scenePlayed = false;
    /// Empty while there is none.
    RegainScene currentScene;
    bool asynchDialogPlayed = false;
    bool anyPartnersHere = false;
    bool regainExploreFriend = false;
    bool regainStudentFox = false;
    Ref<PlayerAreaCheck> mainArea;
    Ref<PlayerAreaCheck> tryToLeaveTrigger;

    void PositionBun();
    RegainScene GetBestRegainScene();
    /// With nothing to talk about they come along at once.
    RegainScene GetRandomGenericScene();
    void RegainPartners();
    void OnPlayerEnterArea();
    void OnPlayerTryToLeave();

    void SayDialogOnSceneStart(bool isAsynch) override;
    void PerformCustomAction(const std::string& anAction) override;
    void FirstFrame() override;
    void Enabled() override;

private:
    bool isShadowBelowFence = false;
    /// Rodazu's, who doesn't lose sight of the player while they wait.
    float usualForgetRange = 0;

    /// Whether she has to be found again.
    bool Await(Ref<Companion> partner);
    void Regain(Ref<Companion> partner, const char* state);
    Routine TakeBunLater();
    void TakeBun();
    std::vector<RegainScene> FindPlayable(const std::vector<RegainScene>& scenes) const;
    bool HasConversation() const { return bun && !currentScene.dialogKey.empty(); }
};
