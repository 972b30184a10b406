#include "game/story/endings/PreGameSecretText.h"

#include "engine/audio/Mixer.h"
#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "game/dialog/DialogManager.h"
#include "game/save/GameTools.h"
#include "game/save/SaveManager.h"

void PreGameSecretText::FirstFrame() {
    Base::FirstFrame();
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

void PreGameSecretText::Continue() { asyncLoad = Scenes::LoadInBackground(SaveManager::GetCurrentSceneName()); }

REGISTER_COMPONENT(PreGameSecretText, FIELDS(waitBeforeTextStart, mixer), OPERATIONS(Continue))
