#pragma once

#include "game/characters/npc/NPC.h"
#include "game/characters/scenes/NpcScene.h"

/// Alice, Rodazu's lost sister. When her lines ask for a hug or a kick, she and the player play it together.
class BunSister : public NPC {
    COMPONENT(BunSister, NPC)
public:
    Ref<Animator> GetNpcAnimator() override;
    std::string GetCharacterName() override { return "BunSister"; }
    using NPC::NavigatePath;
    void NavigatePath(Ref<WaypointNodePath> aPath, bool walkThenRun) override;
    void PerformCustomAction(const std::string& anAction) override;
    void FirstFrame() override;
    void Fall() override;
    void OnPathComplete(Ref<WaypointNodePath> aPath) override;

private:
    void ComeClose();
    void PlayTogether(const char* playerState, const char* ownState);
};

/// After her memory, Alice meets the player where the sad machine lies in the broken world. She says a few words and fades away.
class BunSisterPostSadMachineScene : public NpcScene {
    COMPONENT(BunSisterPostSadMachineScene, NpcScene)
public:
    std::string sceneEndAnim = "fadeOut";

    void EndScene() override;
};
