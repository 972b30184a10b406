#pragma once

#include "game/characters/scenes/NpcScene.h"

class Animator;
class AudioClip;
class NPC;
class NPCLookTarget;
class SceneLoad;
class Sprite;
class SpriteRenderer;
class Warp;

/// The best evening of Alice's life, up to where she can't remember it any more. What comes after it is the player's own
/// memory: a bed, some graves, and a hole in the air.
class AliceFlashbackScene3 : public NpcScene {
    COMPONENT(AliceFlashbackScene3, NpcScene)
public:
    // From the cliff to the bed, and on into the dead woods.
    Ref<Warp> fromWarp;
    Ref<Warp> glitchWarp;
    Ref<Warp> deadWoodsWarp;
    bool glitchOnce = true;
    /// Goes with the camera.
    Ref<Object> warpEffect;
    Ref<NPCLookTarget> postGlitchAlice;
    bool vibrateScreen = false;
    Ref<SpriteRenderer> panoramaRenderer;
    Ref<Sprite> panoramaGlitchSprite;
    Ref<Object> glitchEffects;
    /// In bed.
    Ref<Animator> glitchAliceAnim;
    Ref<Animator> graveyardPlayer;
    Ref<Animator> graveyardPortal;
    /// Says the last words.
    Ref<NPC> secretTextNpc;
    Ref<SceneLoad> asyncLoad;
    Ref<AudioClip> riserAudio;

    void PerformCustomAction(const std::string& anAction) override;
    void Frame() override;

private:
    Routine GlitchEnumerator();
    void BeginGlitch();
    void WarpToBed();
    void WarpToDeadWoods();
    void SayLastWords();
    Routine LoadNextSceneEnumerator();
};
