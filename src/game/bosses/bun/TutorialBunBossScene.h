#pragma once

#include "game/characters/scenes/NpcScene.h"

class BunBoss;

/// Rodazu's talk before her boss fight, which begins with its last line. From the second try on she only counts the rounds.
class TutorialBunBossScene : public NpcScene {
    COMPONENT(TutorialBunBossScene, NpcScene)
public:
    Ref<BunBoss> boss;
    /// Rodazu talks about the companions who stand in this area.
    Ref<Collider> partnerHereArea;
    std::vector<Ref<Object>> enableOnFightStart;
    bool enableOnFightStartOnce = true;

    bool IsRivizHere() const { return IsHere("ExploreFriend"); }
    bool IsJoxxiHere() const { return IsHere("StudentFox"); }
    void StartBossFight();

    void StartScene() override;
    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void FirstFrame() override;

private:
    /// The camera looks between Rodazu, the player and his companions, so that one sees whoever speaks.
    TimedState areAllShown;

    void ShowAll();
    bool IsHere(const char* partner) const;
};
