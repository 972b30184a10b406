// Where reading and naming touch the rest of the game.
#include "engine/core/Instantiate.h"
#include "engine/graphics/Camera.h"
#include "engine/platform/Text.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/screens/NameSelectScreen.h"
#include "game/save/SaveManager.h"

// The naming runs across two callbacks, so the action and the name are stored here first:
// SpawnNameSelectScreen runs when the fade-out ends, FinishNameSelection when a name is chosen.
// The latter undoes what is switched off here.
void GameController::ShowNameSelectionScreen(const Listener<>& anAction, const std::string& aNpcName) {
    postSelectionAction = anAction;
    nameSelectNpcName = aNpcName;
    EnablePlayerControl(false, &*gameController);
    DialogManager::PauseAllDialog(true);
    DialogManager::CloseCurrentBubble();
    isNameSelectScreenActive = true;
    FadeOutScreen(0.5f, {&*gameController, [] { SpawnNameSelectScreen(); }});
}

void GameController::SpawnNameSelectScreen() {
    Ref<Object> chooser = nameChooserPrefab;
    // Languages may have keyboards of their own.
    int layout = 0;
    Text::ParseInt(Text::Trim(DialogManager::GetDialogFromKey("nameSelectScreen.keyboardLayout")), layout);
    // The key counts from 1, the list from 0: with three alternatives, 2 picks index 1, while 0 or
    // 4 keeps nameChooserPrefab.
    if (layout >= 1 && layout <= static_cast<int>(nameChooserAltPrefab.size())) chooser = nameChooserAltPrefab[static_cast<size_t>(layout) - 1];

    const Vector2 center = mainCamera->Position();
    nameScreen = Instantiate(chooser, Vector3(center), {}, mainCamera->object)->GetBelow<NameSelectScreen>();
    nameScreen->SetCamera(mainCamera);
    nameScreen->endEvent = {&*gameController, [](const std::string& name) { FinishNameSelection(name); }};
    nameScreen->SetNpcName(nameSelectNpcName);
    FadeInScreen(0.52f);
}

void GameController::FinishNameSelection(const std::string& newName) {
    SaveManager::SetPlayerName(newName);
    SaveManager::SetPlayerSelectedName();
    FadeInScreen(0.5f);
    EnablePlayerControl(true, &*gameController);
    DialogManager::RefreshPlayerName();
    DialogManager::PauseAllDialog(false);
    isNameSelectScreenActive = false;
    // The stored action is taken out before it runs, so one that opens the screen again can store
    // its successor without losing it.
    std::exchange(postSelectionAction, {})();
}

Ref<NameSelectScreen> GameController::GetNameSelectScreen() { return isNameSelectScreenActive ? nameScreen : nullptr; }

// Notes where the player stands when reading begins. UpdateReading measures from this point, not
// from the document.
void GameController::EndDialogIfPlayerMoves() {
    startReadingPoint = player->Position();
    isReadingDocument = true;
    // A scene that has begun meanwhile speaks after the document.
    DialogManager::AddActionTrigger({&*gameController, [] { isReadingDocument = false; }});
}

void GameController::UpdateReading() {
    // Somebody else may have broken it off.
    if (!DialogManager::IsDialogQueued()) isReadingDocument = false;
    // While control is taken from the player, a distance he is moved doesn't count as walking
    // away.
    if (isReadingDocument && player && PlayerControlEnabled() && Distance(player->Position(), startReadingPoint) > READING_EXIT_INTERACTION_RANGE) EndReading();
}

// Unlike the trigger above, which only clears the flag once the dialog gets there, this one also
// cancels what is still queued.
void GameController::EndReading() {
    isReadingDocument = false;
    DialogManager::CancelAllDialog();
}
