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

/// The end of Alice's memory: on a cliff she shows the player the big sword, until the picture breaks up. Then he sees her ill in
/// bed, and himself at some graves, where a portal opens. The broken world is loaded next.
class AliceFlashbackScene3 : public NpcScene {
    COMPONENT(AliceFlashbackScene3, NpcScene)
public:
    // From the cliff to the bed, and on into the dead woods.
    Ref<Warp> fromWarp;
    Ref<Warp> glitchWarp;
    Ref<Warp> deadWoodsWarp;
    bool glitchOnce = true;
    /// Shown over the picture from the jump to the bed on. It moves with the camera.
    Ref<Object> warpEffect;
    Ref<NPCLookTarget> postGlitchAlice;
    bool vibrateScreen = false;
    Ref<SpriteRenderer> panoramaRenderer;
    Ref<Sprite> panoramaGlitchSprite;
    Ref<Object> glitchEffects;
    /// Alice, ill in bed.
    Ref<Animator> glitchAliceAnim;
    Ref<Animator> graveyardPlayer;
    Ref<Animator> graveyardPortal;
    /// Says the last words, on a black screen.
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
