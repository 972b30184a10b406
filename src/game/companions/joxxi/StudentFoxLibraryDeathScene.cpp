#include "game/companions/joxxi/StudentFoxLibraryDeathScene.h"

#include "engine/data/Register.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/core/scene/ScenePlayer.h"

void StudentFoxLibraryDeathScene::PerformCustomAction(const std::string& anAction) {
    if (anAction != "postDeathBecomePartner") return;
    ScenePlayer::EnablePlayerControl(true);
    if (const Ref<StudentFox> joxxi = GetNPC().As<StudentFox>()) joxxi->BecomePartner();
    if (sceneTrigger) sceneTrigger->Destroy();
}

REGISTER_COMPONENT(StudentFoxLibraryDeathScene, FIELDS(sceneTrigger))
