#include "game/companions/riviz/ExploreFriendInVendingMachine.h"

#include "engine/data/Register.h"
#include "game/core/tools/GameStringTools.h"
#include "game/core/tools/RandomTools.h"
#include "game/enemies/behaviour/OneAttackEnemy.h"

namespace {

/// The player's name, as it comes through a coin slot.
struct Shout {
    std::string (*stretch)(int amount);
    int amount;
    const char* end;
    float duration;
    /// Seconds to the next one, at least.
    float pause;
};
constexpr float longestPause = 6;
const Shout shouts[] = {
    {GameStringTools::GetPlayerFirstSyllableExtended, 3, "!", 1.5f, 4}, {GameStringTools::GetPlayerAllSyllablesExtended, 5, "!!!", 2, 5},
    {GameStringTools::GetPlayerAllSyllablesExtended, 2, "!?", 1.5f, 4}, {GameStringTools::GetPlayerFirstSyllableExtended, 6, "!!", 2, 5},
    {GameStringTools::GetPlayerFirstSyllableExtended, 1, "!", 1.5f, 4}, {GameStringTools::GetPlayerFirstSyllableExtended, 2, "!!!!", 1.5f, 4},
};
}

void ExploreFriendInVendingMachine::AuthoringDefaults() {
    Base::AuthoringDefaults();
    subjectName = "ExploreFriend";
}

void ExploreFriendInVendingMachine::FirstFrame() {
    Base::FirstFrame();
    SetExpression(startingExpression);
}

// Without Base::OnNoticePlayer(): it turns her face to the player and begins scenes, and she has neither here.
void ExploreFriendInVendingMachine::OnNoticePlayer() {
    SpawnNoticeEffect();
    callForHelpCoroutine.Stop();
    callForHelpCoroutine = CallForHelp();
    if (!std::exchange(initOnAttack, true) && vendingMachine) vendingMachine->OnHittableHit({this, &Self::MachineHit});
}

Routine ExploreFriendInVendingMachine::CallForHelp() {
    while (true) {
        co_await Seconds(0.6f);
        for (const Shout& each : shouts) {
            PerformAsynchDialogRaw(GameStringTools::GetWordMuffled(each.stretch(each.amount)) + each.end, each.duration);
            co_await Seconds(RandomTools::RandomFloat(each.pause, longestPause));
        }
    }
}

void ExploreFriendInVendingMachine::MachineHit() {
    // Blows come faster than one can read: the next one doesn't cut a cry short.
    const bool isCrying = !callForHelpCoroutine.IsRunning() && currentAsynchBubble;
    if (isCrying) return;
    CancelMyDialogs();
    callForHelpCoroutine.Stop();
    SayDialogAsynch(hitDialogKey + "." + std::to_string(RandomTools::RandomIntExclusive(1, hitDialogKeyLength)));
}

void ExploreFriendInVendingMachine::Disabled() {
    callForHelpCoroutine.Stop();
    // Nor does she cry any longer that she is in there.
    StopAsynchDialogs();
    Base::Disabled();
}

REGISTER_COMPONENT(ExploreFriendInVendingMachine, FIELDS(vendingMachine, startingExpression, hitDialogKey, hitDialogKeyLength))
