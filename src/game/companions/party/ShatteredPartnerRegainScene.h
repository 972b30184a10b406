#pragma once

#include "game/characters/scenes/NpcScene.h"

class Companion;
class ExploreFriend;
class StudentFox;

/// Riviz and Joxxi wait here after the player has died in the broken world, and join him again. They say less each time.
class ShatteredPartnerRegainScene : public NpcScene {
    COMPONENT(ShatteredPartnerRegainScene, NpcScene)
public:
    /// The area that starts the scene. It is removed once they have joined.
    Ref<Object> sceneTrigger;
    // Switched off unless they wait here.
    Ref<ExploreFriend> exploreFriend;
    Ref<StudentFox> studentFox;
    bool anyPartnersHere = false;
    bool exploreFriendHere = false;
    bool studentFoxHere = false;
    int numberOfDialogRounds = 4;
    /// How often companions have been regained like this before.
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
