#pragma once

#include "game/characters/scenes/NpcScene.h"

class Companion;
class ExploreFriend;
class StudentFox;

/// Where the companions wait after a death in the broken world. The more often they have, the less there is to say.
class ShatteredPartnerRegainScene : public NpcScene {
    COMPONENT(ShatteredPartnerRegainScene, NpcScene)
public:
    /// Goes with the scene.
    Ref<Object> sceneTrigger;
    // They stand by, switched off.
    Ref<ExploreFriend> exploreFriend;
    Ref<StudentFox> studentFox;
    bool anyPartnersHere = false;
    bool exploreFriendHere = false;
    bool studentFoxHere = false;
    int numberOfDialogRounds = 4;
    /// How often it has happened before.
    int regainTime = 0;

    void RegainPartners();

    void SayDialogOnSceneStart(bool isAsynch) override;
    void PerformCustomAction(const std::string& anAction) override;
    void FirstFrame() override;

private:
    bool Await(Ref<Companion> partner);
    void Regain(Ref<Companion> partner, const char* state);
    std::string GetFirstTalk() const;
    Routine QuickRegain();
    void Play(const char* rivizState, const char* joxxiState);
};
