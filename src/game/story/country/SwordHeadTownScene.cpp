/*
 * Takes Joxxi out of her chair shortly after the start, and lets derived scenes give her a scene
 * of her own for afterwards.
 */
#include "game/story/country/SwordHeadTownScene.h"

#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/companions/joxxi/StudentFoxLighthouseKeeperScene.h"

void SwordHeadTownScene::FirstFrame() {
    Base::FirstFrame();
    After(0.5f, [this] { Prepare(); });
}

void SwordHeadTownScene::Prepare() {
    // Nothing happens if the search finds none either.
    if (!mayorJoxxi) mayorJoxxi = Object::FindAny<StudentFoxLighthouseKeeperScene>();
    if (mayorJoxxi) mayorJoxxi->RemoveJoxxiFromChair();
}

void SwordHeadTownScene::SetJoxxiEndScene() {
    // She can be talked to from here on, which leads to the scene set next.
    studentFox->canInteract = true;
    studentFox->SetScene(studentFoxPostScene);
}

REGISTER_COMPONENT(SwordHeadTownScene, FIELDS(studentFox, studentFoxPostScene, mayorJoxxi))
