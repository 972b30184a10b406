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

/// After a death, the player's companions wait by Rodazu's fence, talk about it and join him. If he just walks off, they follow.
class TutorialBunPartnerRegainScene : public NpcScene {
    COMPONENT(TutorialBunPartnerRegainScene, NpcScene)
public:
    enum class RequiredPartners { ExploreFriendOnly, StudentFoxOnly, Both };

    struct SetPersistentValue {
        RECORD(SetPersistentValue)
        std::string key;
        int value = 0;
    };
    /// One conversation that Rodazu and the companions may have.
    struct RegainScene {
        RECORD(RegainScene)
        std::string dialogKey;
        /// Exactly these companions have to be waiting.
        RequiredPartners requiredPartners = RequiredPartners::ExploreFriendOnly;
        /// It begins as soon as the player is noticed, not only when he talks to somebody.
        bool startOnNotice = false;
        bool sayOnce = true;
        std::vector<PersistentValue> showIfValues;
        std::vector<SetPersistentValue> setValuesAfter;
        /// Only for a player who has died of Rodazu's tea.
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
    // Switched off unless they wait here.
    Ref<ExploreFriend> exploreFriend;
    Ref<StudentFox> studentFox;
    /// Where Rodazu sits on the fence.
    Ref<Object> bunPosition;
    /// Rodazu's usual talk, which she goes back to afterwards.
    Ref<TutorialBunHouseDialog> houseDialog;
    /// The first conversation that fits is played.
    std::vector<RegainScene> regainScenes;
    /// If none fits, any of these that does.
    std::vector<RegainScene> genericScenes;
    bool scenePlayed = false;
    /// The conversation of this visit; without a key if there is none.
    RegainScene currentScene;
    bool asynchDialogPlayed = false;
    bool anyPartnersHere = false;
    bool regainExploreFriend = false;
    bool regainStudentFox = false;
    Ref<PlayerAreaCheck> mainArea;
    Ref<PlayerAreaCheck> tryToLeaveTrigger;

    void PositionBun();
    RegainScene GetBestRegainScene();
    /// If none fits, the companions come along at once.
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

    /// Switches the companion on if he waits here since the player's death. Returns whether he does.
    bool Await(Ref<Companion> partner);
    void Regain(Ref<Companion> partner, const char* state);
    Routine TakeBunLater();
    void TakeBun();
    std::vector<RegainScene> FindPlayable(const std::vector<RegainScene>& scenes) const;
    bool HasConversation() const { return bun && !currentScene.dialogKey.empty(); }
};
