/*
 * Loads the next scene behind the opening text and lets it in after a fade. The timer, a touch,
 * the controller's action button and OnContinuePressed all end in GoOn, which starts the fade. The
 * load is begun early and held back, so that the fade can finish before the scenes change.
 */
#include "game/interface/screens/OpeningTextController.h"

#include "engine/animation/Animator.h"
#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/input/InputActions.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/scene/NextScene.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/SpriteText.h"
#include "game/save/SaveManager.h"

void OpeningTextController::FirstFrame() {
    PreloadNextScene();
    After(timeBeforeNextScene, [this] { GoOn(); });
    ApplySettings();
}

void OpeningTextController::ApplySettings() {
    // Comes first, because the layout below depends on whether the screen is in landscape.
    Screen::SetOrientation(SaveManager::GetScreenOrientation());
    if (text && GameTools::IsLandscape()) {
        text->maxWidth = landscapeWidth;
        if (GameTools::IsMobile()) text->size = 1;
        text->ForceRefresh();
    }
    if (playerInputAsset) playerInputAsset->LoadOverrides(SaveManager::GetPlayerRebinds());
    Screen::ShowCursor(SaveManager::GetShowCursor());
}

Routine OpeningTextController::PreloadNextScene() {
    co_await EndOfFrame();
    const auto next = static_cast<size_t>(Scenes::ActiveIndex() + 1);
    // Takes the scene after this one in the list: from index 0 that is index 1. If this is the
    // last, it falls back to the title by name. The load is kept, so that FadeAndGoToNextScene can
    // allow it.
    asyncLoad = NextScene::Load(next < Scenes::Names().size() ? Scenes::Names()[next] : "TitleScreen", true);
}

void OpeningTextController::Frame() {
    if (!Input::Touches().empty() || VirtualInput::GetButtonDown("ControllerAction")) GoOn();
}

void OpeningTextController::OnContinuePressed() { GoOn(); }

void OpeningTextController::GoOn() {
    // The exchange clears the flag on the first call, so the timer running out after a touch
    // doesn't start a second fade.
    if (std::exchange(goToNextSceneOnce, false)) FadeAndGoToNextScene();
}

Routine OpeningTextController::FadeAndGoToNextScene() {
    GetAnimator()->CrossFade("FadeOut");
    // Leaves the fade time to play, since allowing the load ends this scene.
    co_await Seconds(0.51f);
    if (asyncLoad) asyncLoad->Allow();
}

Ref<Animator> OpeningTextController::GetAnimator() {
    if (!anim) anim = Get<Animator>();
    return anim;
}

REGISTER_COMPONENT(OpeningTextController, FIELDS(timeBeforeNextScene, mainCamera, text, landscapeWidth, playerInputAsset), OPERATIONS(OnContinuePressed))
