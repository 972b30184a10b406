#include "game/story/endings/Cutscene.h"

#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"

void Cutscene::FirstFrame() { ScenePlayer::EnablePlayerControl(false, this); }

/// Otherwise the next scene would wait for this one's pauses.
void Cutscene::Disabled() { DialogManager::CancelAllDialog(); }

REGISTER_COMPONENT(Cutscene)
