#include "game/story/endings/PreGameSecretText.h"

#include "engine/audio/Mixer.h"
#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/NextScene.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"

void PreGameSecretText::FirstFrame() {
    Base::FirstFrame();
    GameController::ShowUi(false, this);
    SetVolume();
    DialogManager::AddPause(waitBeforeTextStart);
    DialogManager::AddTextDescriptionSequence("secretDialog.gameStart");
    DialogManager::AddPause(0.5f);
    DialogManager::AddActionTrigger({this, &PreGameSecretText::Continue});
}

/// Waits, for the scene's own settings would overwrite this one.
Routine PreGameSecretText::SetVolume() {
    co_await EndOfFrame();
    co_await EndOfFrame();
    if (mixer) mixer->SetParameter("internalSfxVolume", GameTools::IsMobile() ? -15 : -20);
}

void PreGameSecretText::Continue() {
    // The save of a new game names this scene: it goes on with the one after it.
    const auto next = static_cast<size_t>(Scenes::ActiveIndex() + 1);
    const bool isNew = SaveManager::GetCurrentSceneName() == Scenes::ActiveName() && next < Scenes::Names().size();
    if (isNew) SaveManager::SetCurrentScene(Scenes::Names()[next]);
    asyncLoad = NextScene::Load(SaveManager::GetCurrentSceneName());
}

REGISTER_COMPONENT(PreGameSecretText, FIELDS(waitBeforeTextStart, mixer), OPERATIONS(Continue))
