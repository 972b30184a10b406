#pragma once

#include "game/characters/scenes/NpcScene.h"

class Animator;
class AudioClip;
class AudioSource;
class BunAxe;
class Canvas;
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

/// The player has won, and falls. Somebody catches his hand in the dark, and pulls him up.
///
/// That is whoever carries two cups, or else whoever runs ahead, or else whoever reads. The other friends wait at the last door.
class PostAbyssRescueScene : public NpcScene {
    COMPONENT(PostAbyssRescueScene, NpcScene)
public:
    static constexpr const char* ABOVE_DARKNESS_LAYER = "AboveTextBoxes";

    /// Who arrives here has just fallen.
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

    /// What one hears there, and who says it. It leads on to this scene.
    Ref<NpcScene> startingText;
    Ref<NPC> startingTextNpc;
    Ref<Canvas> uiObject;
    Ref<Object> darkness;
    Ref<Player> playerScript;
    Ref<PlayerControl> playerControl;
    std::string playerCurrentSortingLayer = "Default";
    Ref<AudioClip> catchSound;

    // ---- Up, and away: the ground doesn't keep still. ----

    bool pullUpPlayerOnce = true;
    /// Is pulled up in the player's place.
    Ref<Animator> dummyPlayerAnim;
    Ref<Object> newPlayerPosition;
    Ref<AudioClip> flailSound;
    Ref<AudioSource> flailAudioSource;
    Ref<VibrateScreenArea> vibrateScreenArea;
    Ref<AudioSource> rumbleSource;

    // ---- What he has brought up with him. ----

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
