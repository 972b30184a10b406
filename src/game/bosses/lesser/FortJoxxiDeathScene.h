#pragma once

#include <string>

#include "game/characters/scenes/PlayerDeathScene.h"

class NpcScene;
class PlayerAreaCheck;
class StudentFox;
class StudentFoxPlaygroundScene;

/// Replaces the player's death in the fight against Joxxi's toy fort: he is knocked out, and she pokes him, panics and shakes him.
class FortJoxxiDeathScene : public PlayerDeathScene {
    COMPONENT(FortJoxxiDeathScene, PlayerDeathScene)
public:
    Ref<StudentFox> studentFox;
    Ref<StudentFoxPlaygroundScene> scene;
    std::string onKoDialogKey = "fortJoxxiLoose1";
    std::string panicDialogKey = "fortJoxxiLoose2";
    std::string shakeDialogKey = "fortJoxxiLoose3";
    // Where Joxxi stands, as seen from the player.
    Vector3 pokeOffset{0.8f, 0, 0};
    Vector3 panicOffset{-1.75f, 0.6f, 0};
    Ref<Object> endLoosePlayerPosition;
    Ref<Object> endLooseJoxxiPosition;
    Ref<NpcScene> postDeathScene;
    /// Where Joxxi can come to the player. From elsewhere he is brought to its edge.
    Ref<PlayerAreaCheck> okDeathArea;
    /// Keeps the player on the playground until he has talked to Joxxi.
    Ref<Object> warpBlock;

    Routine DeathSceneEnumerator() override;
    bool DoesPlayerDie() override { return false; }
    bool ShouldDestroyPlayer() override { return false; }
    bool ShouldFlashScreen() override { return false; }

private:
    void KnockOut();
    void Poke();
    void Panic();
    void Shake();
    void LieDown();
    void WakeUp();
    void Say(const std::string& line);
    /// Meanwhile the player can't be hit, and sometimes not be seen.
    TimedState isKnockedOut;
};
