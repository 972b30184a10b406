#pragma once

#include "game/characters/npc/NPC.h"
#include "game/characters/scenes/NpcScene.h"

/// Alice, Rodazu's sister. Her hugs and kicks are hers and the player's together.
class BunSister : public NPC {
    COMPONENT(BunSister, NPC)
public:
    Ref<Animator> GetNpcAnimator() override;
    std::string GetCharacterName() override { return "BunSister"; }
    using NPC::NavigatePath;
    void NavigatePath(Ref<WaypointNodePath> aPath, bool walkThenRun) override;
    void PerformCustomAction(const std::string& anAction) override;
    void FirstFrame() override;

private:
    void PlayTogether(const char* playerState, const char* ownState);
};

/// At its end she fades.
class BunSisterPostSadMachineScene : public NpcScene {
    COMPONENT(BunSisterPostSadMachineScene, NpcScene)
public:
    std::string sceneEndAnim = "fadeOut";

    void EndScene() override;
};
