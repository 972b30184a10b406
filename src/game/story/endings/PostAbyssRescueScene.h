#pragma once

#include "game/characters/scenes/NpcScene.h"

class Animator;
class AudioClip;
class AudioSource;
class BunAxe;
class DoorSealScene;
class ExploreFriend;
class Item;
class NPC;
class Player;
class PlayerControl;
class SadMachine;
class SpawnPoint;
class Sprite;
class SpriteRenderer;
class StudentFox;
class TutorialBun;
class VibrateScreenArea;

/// The player has won the final fight, and falls. A friend catches his hand in the dark, and pulls him up.
///
/// That is Rodazu if she is a friend, or else Riviz, or else Joxxi. The other friends wait at the last door, in DoorSealScene.
class PostAbyssRescueScene : public NpcScene {
    COMPONENT(PostAbyssRescueScene, NpcScene)
public:
    static constexpr const char* ABOVE_DARKNESS_LAYER = "AboveTextBoxes";

    /// A player who arrives at this point has just fallen. At any other the rescue is over.
    Ref<SpawnPoint> initialSpawnPoint;
    Ref<DoorSealScene> doorSealScene;

    // ---- Who is there. All of them stand by, switched off. ----

    Ref<ExploreFriend> exploreFriend;
    Ref<StudentFox> studentFox;
    Ref<TutorialBun> tutorialBun;
    Ref<BunAxe> bunAxe;
    /// The rescuer.
    Ref<NPC> mainNpc;
    bool befriendedRiviz = true;
    bool befriendedJoxxi = false;
    bool befriendedRodazu = false;

    // ---- In the dark. ----

    /// What is said in the dark, and who says it. Its end leads on to this scene.
    Ref<NpcScene> startingText;
    Ref<NPC> startingTextNpc;
    Ref<Object> darkness;
    Ref<Player> playerScript;
    Ref<PlayerControl> playerControl;
    std::string playerCurrentSortingLayer = "Default";
    Ref<AudioClip> catchSound;

    // ---- Up, and away: the ground doesn't keep still. ----

    bool pullUpPlayerOnce = true;
    /// A picture of the player that is pulled up in his place.
    Ref<Animator> dummyPlayerAnim;
    Ref<Object> newPlayerPosition;
    Ref<AudioClip> flailSound;
    Ref<AudioSource> flailAudioSource;
    Ref<VibrateScreenArea> vibrateScreenArea;
    Ref<AudioSource> rumbleSource;

    // ---- The sad machine, which the player has brought up with him. ----

    Ref<Item> sadMachineItem;
    Ref<SadMachine> sadMachineNpc;
    Ref<Sprite> sadMachineHoldUpSprite;
    Ref<SpriteRenderer> playerPropSprite;
    bool setEndValuesOnce = true;

    void FirstFrame() override;
    void StartScene() override;
    void PerformCustomAction(const std::string& anAction) override;

private:
    void FallIntoTheDark();
    void Darken();
    void Undarken();
    Routine MakeSureThatItStarts();
    void ChooseRescuer();
    void WakeRescuer();
    void TransferNpcs();
    Routine PullPlayerUp();
    void HoldUpMachine();
    void PutMachineAway();
    void SetEndValues();
};
