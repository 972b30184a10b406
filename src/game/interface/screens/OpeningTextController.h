#pragma once

#include "engine/core/Component.h"

class Animator;
class Camera;
class InputActions;
class SceneLoad;
class SpriteText;

/// Shows the first thing to be seen in the game: a few words, while the title screen is being loaded. They fade after a
/// moment, or at once when the player wants to go on.
class OpeningTextController : public Component {
    COMPONENT(OpeningTextController, Component)
public:
    Ref<Animator> anim;
    bool goToNextSceneOnce = true;
    /// Seconds.
    float timeBeforeNextScene = 3;
    Ref<SceneLoad> asyncLoad;
    Ref<Camera> mainCamera;
    Ref<SpriteText> text;
    /// The width of the text's lines on a lying screen.
    float landscapeWidth = 16;
    /// Takes the player's own bindings.
    Ref<InputActions> playerInputAsset;

    void OnContinuePressed();
    static bool CanPlayGame() { return true; }
    Ref<Animator> GetAnimator();

    void FirstFrame() override;
    void Frame() override;

private:
    void ApplySettings();
    void GoOn();
    Routine PreloadNextScene();
    Routine FadeAndGoToNextScene();
};
