/*
 * Chooses the crypt talk by two values saved with the character: whether he knows the player, and
 * whether they have met here before.
 */
#include "game/story/merchants/CaravanerCryptScene.h"

#include "engine/data/Register.h"
#include "game/story/merchants/CaravanerBase.h"

void CaravanerCryptScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    startingDialogKey = familiarKey;
    sceneCanRepeat = true;
}

void CaravanerCryptScene::SayDialogOnSceneStart(bool) {
    const bool knowsPlayer = GetNPC()->GetCharacterInt(CaravanerBase::familiarCharacterKey) == 1;
    const bool hasMetHere = GetNPC()->GetCharacterInt(CaravanerBase::metInCryptKey) == 1;
    // Set only after hasMetHere has been read; otherwise familiarKey would never be chosen.
    GetNPC()->SetCharacterInt(CaravanerBase::metInCryptKey, 1);
    SayDialog(!knowsPlayer ? newKey : hasMetHere ? loopKey : familiarKey);
}

NextPoint CaravanerCryptScene::GetNextPoint(const std::string& point) {
    // The familiar talk is followed by the loop, while newKey repeats itself.
    if (point == familiarKey) return {loopKey};
    if (point == newKey) return {newKey};
    return Base::GetNextPoint(point);
}

REGISTER_COMPONENT(CaravanerCryptScene, FIELDS(familiarKey, newKey, loopKey))
