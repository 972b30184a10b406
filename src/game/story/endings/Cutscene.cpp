#include "game/story/endings/Cutscene.h"

#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"

void Cutscene::FirstFrame() { ScenePlayer::EnablePlayerControl(false, this); }

/// Its pauses would otherwise be waited for in the next scene.
void Cutscene::Disabled() { DialogManager::CancelAllDialog(); }

REGISTER_COMPONENT(Cutscene)
