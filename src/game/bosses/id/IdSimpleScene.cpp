/*
 * Chooses Id's words around a fight from the fight count and the last result that IdNpc remembers.
 * StartScene hands the boss his words of defeat and, if the scene may play, silences the music.
 * GetNextPoint leads from the greeting to the line from GetChronoDialog, and from there through
 * the player's answer.
 */
#include "game/bosses/id/IdSimpleScene.h"

#include "engine/data/Register.h"
#include "game/bosses/id/IdBoss.h"
#include "game/bosses/id/IdNpc.h"
#include "game/core/sound/AudioManager.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/StoryValues.h"

void IdSimpleScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    sceneCanRepeat = true;
    endSceneOnDialogEnd = false;
}

Ref<IdNpc> IdSimpleScene::GetIdNpc() { return GetNPC().As<IdNpc>(); }

int IdSimpleScene::GetFightNumber() { return GetIdNpc() ? GetIdNpc()->GetFightNumber() : 0; }

void IdSimpleScene::StartScene() {
    Base::StartScene();
    if (!idBoss && GetNPC()) idBoss = npc->Get<IdBoss>();
    // Set before the check below, so the boss has his words even when the talk isn't played. The
    // coming fight isn't counted yet: before the first one the number is 0, which gives
    // "firstFightDefeat".
    if (idBoss) idBoss->defeatDialogKey = GetDefeatDialog();
    if (!CanPlayScene()) return;
    AudioManager::FadeOutMusic(0.4f);
    // Until they have fought, or the player leaves him alone.
    if (idBoss) idBoss->EnableMusicTriggerAreas(false);
    PauseController::SetCherub("Id");
}

NextPoint IdSimpleScene::GetNextPoint(const std::string& point) {
    // Whoever then refuses to fight has met him all the same.
    if (point == startingDialogKey) return {GetChronoDialog(), [] { Story::hasSeenId = true; }};
    // Answer 1 is the refusal. It leads to "firstFightNo" and on to "firstFightNoAfter", which
    // asks again, so the player can refuse again and again.
    if (point == "firstFight" || point == "firstFightNoAfter") return npc->GetCharacterOptionResult(point) == 1 ? "firstFightNo" : "firstFightYes";
    if (point == "firstFightNo") return "firstFightNoAfter";
    return startingDialogKey;
}

std::string IdSimpleScene::GetChronoDialog() {
    const int number = GetFightNumber();
    // Whoever has refused once is asked differently, as promised, wherever they meet next.
    if (number == 0) return npc->GetCharacterOptionResult("firstFight") == 1 ? "firstFightNoAfter" : "firstFight";
    if (number == 2) return "thirdFight";
    // From the fourth meeting on, with a count of 3 or more, nothing follows the greeting.
    if (number != 1) return "";
    // There is an IdNpc here: without one the count is 0, and the method has returned above.
    switch (GetIdNpc()->GetPlayerLastFightResult()) {
        case IdNpc::LAST_FIGHT_PLAYER_WON: return "secondFightPlayerWon";
        case IdNpc::LAST_FIGHT_PLAYER_DIED: return "secondFightPlayerLost";
        case IdNpc::LAST_FIGHT_PLAYER_RAN: return "secondFightPlayerRan";
        case IdNpc::LAST_FIGHT_PLAYER_QUIT: return "secondFightPlayerQuit";
        default: return "";
    }
}

std::string IdSimpleScene::GetDefeatDialog() {
    constexpr const char* Words[] = {"firstFightDefeat", "secondFightDefeat", "thirdFightDefeat"};
    const int number = GetFightNumber();
    // The table ends at index 2, so higher counts give an empty key.
    return number < 3 ? Words[number] : "";
}

REGISTER_COMPONENT(IdSimpleScene)
REGISTER_COMPONENT(IdHittableAfterScene)
