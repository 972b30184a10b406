/*
 * Plays the caged troll's riddles and the way out of the cage. GetNextPoint greets the player by
 * what the bridge troll remembers, then steps through up to six riddles, while JudgeAnswer counts
 * right answers and answers of "time" separately. The "openCage" action starts OpenLater, which
 * saves first and then runs OpenCage and ExitArea in that order. Both can also be called by name
 * as operations, so each guards itself against a second run.
 */
#include "game/story/country/BridgeTrollCageScene.h"

#include <utility>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/core/entities/Hittable.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"
#include "game/story/country/BridgeTrollBase.h"
#include "game/world/conditions/DisableContainer.h"

void BridgeTrollCageScene::FirstFrame() {
    for (const Ref<Hittable>& each : cageHittables) {
        if (each) each->OnHittableHit({this, &BridgeTrollCageScene::CountHit});
    }
}

// ---- Riddles. ----

NextPoint BridgeTrollCageScene::GetNextPoint(const std::string& point) {
    if (point == "cageScene1") return Greet();
    if (point == "cageScene1pursueRiddles" || point == "cageScene1dontPursueRiddles") {
        // "cageSceneJustLetMeOut" is no riddle point, so GoOn answers it with
        // "cageSceneOutOfRiddles".
        return {GetNPC()->GetCharacterOptionResult(point) == 0 ? "cageSceneSolveSomeRiddles" : "cageSceneJustLetMeOut"};
    }
    if (point == "cageScene1neverMetOrFailed" || point == "cageScene1ranPast" || point == "cageSceneSolveSomeRiddles") {
        return {"cageSceneRiddle1", [this] { doingRiddles = true; }};
    }
    // A remark that breaks in once. The point it interrupted is kept, so that after
    // "cageSceneRiddle3Cage" and the remark GoOn still finds its way to riddle 4.
    if (doingRiddles && numberCorrect == 3 && !saidThreeCorrect) {
        return {"cageSceneFirstThreeCorrect", [this, point] {
                    saidThreeCorrect = true;
                    dialogKeyBeforeThreeCorrect = point;
                }};
    }
    // Takes five such answers. Someone who says "time" to riddles 1 to 5 also has three right ones
    // by then, so he hears the remark above first and this one next, instead of riddle 6.
    if (doingRiddles && numberTime > 4) return {"cageSceneTimeAnswers"};
    return GoOn(point == "cageSceneFirstThreeCorrect" ? dialogKeyBeforeThreeCorrect : point);
}

NextPoint BridgeTrollCageScene::Greet() {
    if (GetNPC()->GetCharacterInt(BridgeTrollBase::ranPastKey) != 1) return {"cageScene1neverMetOrFailed"};
    switch (GetNPC()->GetCharacterInt(BridgeTrollBase::pursueRiddlesKey)) {
        case 0: return {"cageScene1dontPursueRiddles"};
        case 1: return {"cageScene1pursueRiddles"};
        // Covers the -1 that BridgeTroll::InitializeVariables writes.
        default: return {"cageScene1ranPast"};
    }
}

NextPoint BridgeTrollCageScene::GoOn(const std::string& point) {
    const std::string riddle = "cageSceneRiddle";
    // The length check also makes sure that there is a digit to read below.
    if (!point.starts_with(riddle) || point.size() == riddle.size()) return {"cageSceneOutOfRiddles"};
    // A bare number is a question and anything longer a verdict: "cageSceneRiddle3" gets judged,
    // "cageSceneRiddle3Cage" leads to "cageSceneRiddle4". The one exception is a verdict that asks
    // again.
    const bool isQuestion = point.size() == riddle.size() + 1 || point == "cageSceneRiddle5SaidThatOne";
    if (isQuestion) return JudgeAnswer(point, GetNPC()->GetCharacterOptionResult(point));
    // Reads a single digit, so the riddles can't go beyond 9 without a change here.
    const int number = point[riddle.size()] - '0';
    return {number < 6 ? riddle + std::to_string(number + 1) : "cageSceneOutOfRiddles"};
}

NextPoint BridgeTrollCageScene::JudgeAnswer(const std::string& riddle, int answer) {
    const auto judge = [this, &riddle](const char* verdict, bool isRight, bool isTime = false) -> NextPoint {
        // Cuts the point down to its number before adding the verdict, so
        // "cageSceneRiddle5SaidThatOne" gives "cageSceneRiddle5Correct". The counters change only
        // in the NextPoint's change, not while judging.
        return {riddle.substr(0, std::string("cageSceneRiddle1").size()) + verdict, [this, isRight, isTime] {
                    numberCorrect += isRight;
                    numberTime += isTime;
                }};
    };
    if (riddle == "cageSceneRiddle1") {
        if (answer == 3) return judge("Cage", true);
        // Right and "time" are independent: answer 2 raises both counters, answer 0 only the
        // first.
        return answer == 1 ? judge("Incorrect", false) : judge("Correct", true, answer == 2);
    }
    // Every answer to this riddle is right.
    if (riddle == "cageSceneRiddle2") return answer == 0 ? judge("Gift", true) : judge("Correct", true, answer == 4);
    if (riddle == "cageSceneRiddle3") {
        if (answer == 0) return judge("Yourself", false);
        // "Time" is wrong here, yet still adds to numberTime.
        return answer == 1 ? judge("Time", false, true) : judge("Cage", true);
    }
    if (riddle == "cageSceneRiddle4") {
        if (answer == 0) return judge("Tomorrow", false);
        return answer == 3 ? judge("Time", false, true) : judge("Unknown", true);
    }
    if (riddle == "cageSceneRiddle6") {
        if (answer == 0) return judge("Words", true);
        return answer == 1 ? judge("Time", false, true) : judge("Street", false);
    }
    // That was the answer to the troll's first riddle, so he asks for another one.
    if (riddle == "cageSceneRiddle5" && answer == 3) return judge("SaidThatOne", false);
    // Serves riddle 5 and its second asking. There, answer 3 is no longer turned away and counts
    // as right.
    return judge("Correct", true, answer == 1);
}

// ---- The way out. ----

void BridgeTrollCageScene::PerformCustomAction(const std::string& anAction) {
    if (anAction == "openCage") OpenLater();
}

Routine BridgeTrollCageScene::OpenLater() {
    // Whoever spoke to him now would make him begin again.
    GetNPC()->canInteract = false;
    // And whoever quits now has earned it.
    SaveOpenCage();
    // Leaves his last words three seconds before the dialog is cut off for the animation.
    co_await Seconds(3);
    GetNPC()->CancelMyDialogs();
    GetNPC()->SetAnimState("OpensCage");
    if (cageAnimator) cageAnimator->CrossFade("rattles");
    co_await Seconds(8);
    OpenCage();
    ExitArea();
}

void BridgeTrollCageScene::SaveOpenCage() {
    Story::trollCage = TrollCage::Open;
    // Needs both troll scenes; here only the clerk's is left to check.
    if (Story::trollClerkPlayed) AchievementController::UnlockAchievement(AchievementController::AllTrollScenes);
}

void BridgeTrollCageScene::FixCageShadow() { shadowRenderer->sortingLayer = "Default2"; }

void BridgeTrollCageScene::EnableNoSlash() {
    // Once the cage has taken enough hits, the area stays as it is.
    if (cageHitTimes < cageHitThreshold) noSlashArea->SetActive(true);
}

void BridgeTrollCageScene::OpenCage() {
    // Keeps the shake and the sound from coming twice.
    if (!std::exchange(openCageOnce, false)) return;
    doingRiddles = false;
    SaveOpenCage();
    SceneCamera::ShakeScreen(0.8f, 1);
    if (cageAnimator) cageAnimator->CrossFade("open");
    AudioManager::PlaySound(openCageSound);
}

void BridgeTrollCageScene::ExitArea() {
    if (!std::exchange(exitAreaOnce, false)) return;
    Objects::Destroy(deleteOnExit);
    Objects::SetActive(enableOnExit, true);
    if (shortcutContainer) shortcutContainer->EnableChildren();
    // Held before the scene ends, so that destroying the troll doesn't depend on GetNPC
    // afterwards.
    const Ref<Object> troll = GetNPC()->object;
    EndScene();
    troll->Destroy();
}

REGISTER_COMPONENT(BridgeTrollCageScene,
                   FIELDS(shadowRenderer, noSlashArea, cageHittables, cageHitThreshold, cageAnimator, deleteOnExit, enableOnExit, shortcutContainer,
                          openCageSound),
                   OPERATIONS(FixCageShadow, EnableNoSlash, OpenCage, ExitArea))
