/*
 * Picks what Rodazu says next from the story, the player's deaths and what she has said before.
 * ChooseNextPoint() tries the candidates in a fixed order and returns a key; the side effects of a
 * choice wait in its `change`. GetNextPoint() replaces a key that has no sequence with a goal, and
 * wraps the change in the bookkeeping that every answer needs. Because of this split FirstFrame()
 * can ask for a choice just to learn whether she has news. A death is new as long as the death
 * count exceeds the saved LastSpokeDeathCount.
 */
#include "game/companions/rodazu/TutorialBunHouseDialog.h"

#include <map>

#include "engine/animation/Animator.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/rodazu/TutorialBunCarryWood.h"
#include "game/companions/rodazu/TutorialBunPartnerRegainScene.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

/// Killers of whom she says the same as of another one.
static const std::map<std::string, std::string> killedByDuplicates{{"MaskMage", "MaskHammer"}};

void TutorialBunHouseDialog::AuthoringDefaults() {
    Base::AuthoringDefaults();
    trigger = Trigger::OnNotice;
    sceneCanRepeat = true;
    isAlwaysPlaying = true;
    endSceneOnDialogEnd = false;
    sceneKey = "TutorialBunHouseDialog";
}

void TutorialBunHouseDialog::FirstFrame() {
    if (!GetNPC()) return;
    if (npc->GetNpcAnimator()) npc->GetNpcAnimator()->SetBool("greet", npc->GetCharacterInt("GreetPlayer") == 1);
    npc->loopNoticeDialog = false;
    npc->noticeDialogCooldown = 60;
    if (GetDeaths() == 0) return;
    // Must come before the choice, which reads the point that this may reset.
    ForgetBrokenOffIntroduction();
    const std::string next = ChooseNextPoint(npc->GetCharacterString(PersistentDialog::DIALOG_KEY)).point;
    // Only whether there is something to say matters here. The `change` of this choice is dropped,
    // and the line is chosen again when they talk.
    npc->SetNoticeDialogGroup(npc->CharacterDialogSequenceExists(next) ? newDialogNoticeGroup : "NO_NEW_DIALOG");
}

/// Whoever ran away from her first words and died hears first of all that she has found him.
void TutorialBunHouseDialog::ForgetBrokenOffIntroduction() {
    const std::string point = npc->GetCharacterString(PersistentDialog::DIALOG_KEY);
    if (!HasDied() || !WokeInShed() || !npc->WasLastDialogInterrupted() || (point != "introNotDied" && point != "introNotDied2")) return;
    npc->SetCharacterInt(PersistentDialog::DIALOG_INTERRUPTED_KEY, 0);
    // From here ChooseNextPoint() can reach FirstTalk(), which gives "introDied" or, if she saw
    // the tea at work, "firstDeathChamomile". At "introNotDied2" it would miss that branch, which
    // asks for exactly this point.
    npc->SetCharacterString(PersistentDialog::DIALOG_KEY, "introNotDied");
}

// ---- What she says next: the first that fits. ----

NextPoint TutorialBunHouseDialog::GetNextPoint(const std::string& point) {
    if (!GetNPC()) return {};
    NextPoint next = ChooseNextPoint(point);
    // The key that asks for his name is let through untested. An empty choice ends up as a goal
    // too, but keeps its `change`.
    if (next.point != PlayerNameDialog::askNamePlaceholderKey && !npc->CharacterDialogSequenceExists(next.point)) next.point = GetGoalPoint();
    // Every answer also saves that they have talked since the player's last death: until he comes again she has no news to call him for.
    next.change = [this, isNewDeath = HasDied(), deaths = GetDeaths(), change = next.change] {
        // After this line HasDied() is false, which is why `isNewDeath` was taken beforehand.
        npc->SetCharacterInt("LastSpokeDeathCount", deaths);
        npc->SetNoticeDialogGroup("NO_NEW_DIALOG");
        if (isNewDeath) npc->SetCharacterInt("CanSayDeathSpecificDialog", 1);
        // Only a negative value is replaced, so later talks don't move the date. The 1 added lets
        // period 0 pass the test for at least 1 in SisterTalk().
        if (npc->GetCharacterInt("FirstTalkTimePeriod") < 0) npc->SetCharacterInt("FirstTalkTimePeriod", SaveManager::GetCurrentTimePeriod() + 1);
        // Runs last so that it can overrule the above: a line about the killer sets
        // CanSayDeathSpecificDialog back to 0 after a new death has just set it to 1.
        if (change) change();
    };
    return next;
}

NextPoint TutorialBunHouseDialog::ChooseNextPoint(const std::string& point) {
    // The post-game lines go before everything else; once they are said, the usual order applies.
    if (NextPoint talk = PostgameTalk(); !talk.point.empty()) return talk;
    // First he hears who she is, even if she has only spoken for his friends at the fence.
    const bool isFromFence = point.starts_with(TutorialBunPartnerRegainScene::regainPartnerDialogPrefix);
    const bool hasSaidWho = HasSaid("introNotDied2") || HasSaid("introDied") || HasSaid("firstDeathChamomile");
    const bool isNew = point == PersistentDialog::DIALOG_KEY_INITIAL_VALUE || (isFromFence && !hasSaidWho);
    // As long as she is at her very first words, the lines about Joxxi and her sister have to
    // wait.
    const bool isIntroduced = !isNew && point != "introNotDied";
    const bool bringsJoxxi = Story::joxxiMachine == JoxxiMachine::JoxxiJoined && PartnerManager::IsCurrentPartner("StudentFox");
    if (isIntroduced && bringsJoxxi && !HasSaid("postPlaygroundJoxxi")) return {"postPlaygroundJoxxi"};
    if (!Story::postGame && Story::rodazuFoundTapes && npc->GetCharacterInt("PostTapesDialog") != 1) {
        return {"postTapesDialog1", [this] { npc->SetCharacterInt("PostTapesDialog", 1); }};
    }

    // She may have watched him die of something else, too.
    const bool hasSeenTea = npc->GetCharacterInt("SawPassOut") == 1 && WasKilledByTea();
    if (isNew) return FirstTalk(hasSeenTea);
    const bool wasWarned = npc->GetCharacterInt("SaidNotDeadIntro") == 1;
    // He died before she had told him her name.
    if (HasDied() && wasWarned && point == "introNotDied") {
        const NextPoint talk = FirstTalk(hasSeenTea);
        // After a death that she knows nothing of, FirstTalk() would give "introNotDied" again. If
        // he has already answered its question, with an option result of 0 or more, she goes on to
        // "introNotDied2" instead.
        const bool wouldAskAgain = talk.point == point && npc->GetCharacterOptionResult(point) >= 0;
        return wouldAskAgain ? GoOnIntroduction(point) : talk;
    }
    // It counts as the first for her, whatever he died of far away before they last spoke.
    const bool knowsHeGetsUp = SaveManager::KnowsPlayerIsImmortal("TutorialBun") > 0 || HasSaid("sawSister1postName");
    // DeathDialogIndex starts at 1 and DeathTalk() raises it, so a numbered talk rules this out.
    // If they last spoke at 4 deaths, the fifth still counts as the first, but at 6 the gap of 2
    // is too wide.
    const bool isFirst = !knowsHeGetsUp && GetDeaths() - npc->GetCharacterInt("LastSpokeDeathCount") <= 1 && npc->GetCharacterInt("DeathDialogIndex") <= 1;
    if (HasDied() && wasWarned && WokeInShed() && isFirst) return FirstDeathTalk(hasSeenTea);
    if (NextPoint talk = isIntroduced ? SisterTalk(point) : NextPoint{}; !talk.point.empty()) return talk;
    if (!HasDied() && point.starts_with("introNotDied")) return GoOnIntroduction(point);
    // Stands after the introduction and the sister, so the clearing interrupts neither. The flag
    // keeps a remark about the axe from leading here.
    if (IsPlayerInSecretClearing() && !HasSaid("foundClearing") && !talkingAboutAxeThisFrame) return {"foundClearing"};
    const bool isNumbered = HasDied() && WokeInShed();
    // Goes before the numbered talk, whose index therefore isn't used up by a death from tea that
    // she saw.
    if (hasSeenTea) return TeaTalk(isNumbered ? 1 : 2, point);
    if (isNumbered) return DeathTalk();
    NextPoint talk = GetDeathSpecificDialogKey();
    // The group is cleared even if no line about the killer was found, since GetNextPoint() keeps
    // this change when it puts in a goal.
    talk.change = [this, change = talk.change] {
        npc->SetLooseDialogNotalkGroup("");
        if (change) change();
    };
    return talk;
}

NextPoint TutorialBunHouseDialog::PostgameTalk() {
    // An empty point tells ChooseNextPoint() to go on looking.
    if (!Story::postGame) return {};
    // What he died of before the ending is an old story.
    if (!HasSaid("postgameDialog1")) return {"postgameDialog1", [this] { npc->SetCharacterInt("CanSayDeathSpecificDialog", 0); }};
    if (PartnerManager::IsCurrentPartner("ExploreFriend") && !HasSaid("postgameDialogRiviz1")) return {"postgameDialogRiviz1"};
    if (!HasSaid("postgameDialog2")) return {"postgameDialog2"};
    return {};
}

NextPoint TutorialBunHouseDialog::FirstTalk(bool hasSeenTea) {
    // Of a death far away she knows nothing.
    const bool hasDied = HasDied() && (hasSeenTea || WokeInShed());
    const char* alive = "introNotDied";
    return {!hasDied     ? alive
            : hasSeenTea ? "firstDeathChamomile"
                         : "introDied",
            [this, hasDied] {
                npc->SetNoticeDialogGroup("NO_NEW_DIALOG");
                npc->SetCharacterInt("FirstTimeNotice", 0);
                // Notes that he met her alive. FirstDeathTalk() is only chosen while this is 1,
                // and sets it back to 0.
                if (!hasDied) npc->SetCharacterInt("SaidNotDeadIntro", 1);
                npc->ClearLooseDialogNotalkGroup();
                // TutorialBunCarryWood::OnWanderOff() asks for this, and withdraws it once she has
                // called after him.
                canSayWanderOffDialog = !hasDied;
            }};
}

NextPoint TutorialBunHouseDialog::FirstDeathTalk(bool hasSeenTea) {
    return {hasSeenTea ? "firstDeathChamomile" : "firstDeath", [this] {
                npc->SetLooseDialogNotalkGroup("");
                npc->SetCharacterInt("GreetPlayer", 1);
                npc->SetCharacterInt("SaidNotDeadIntro", 0);
            }};
}

NextPoint TutorialBunHouseDialog::SisterTalk(const std::string& point) {
    // The second step of one talk: choosing the sister's key sets `startedSisterDialog`, and the
    // next answer from that key asks for his name. What follows depends on whether he has died
    // more than once.
    if (point == sawSisterDialogKey && startedSisterDialog) {
        return AskName(sawSisterDialogKey + ".nameQuestion", GetDeaths() > 1 ? "sawSister1postName" : "sawSister1postNameNoDeath");
    }
    const int firstTalk = npc->GetCharacterInt("FirstTalkTimePeriod");
    // If they first talked in period 0, 1 was stored, so the line is due from period 1 +
    // TIME_BEFORE_SISTER_TALK on.
    if (firstTalk >= 1 && SaveManager::GetCurrentTimePeriod() - firstTalk >= TIME_BEFORE_SISTER_TALK && !HasSaid(firstSisterDialogKey)) {
        return {firstSisterDialogKey};
    }
    const bool isDue = Story::sawBunSister && HasSaid(firstSisterDialogKey) && !HasSaid(sawSisterDialogKey);
    if (!isDue || Story::rodazuKnowsName) return {};
    return {sawSisterDialogKey, [this] { startedSisterDialog = true; }};
}

// Counts the introduction up by the number at the end of its key: "introNotDied" has none and
// stands for 1, so "introNotDied2" follows, then "introNotDied3" if there is one. A rest that
// isn't a number, or the end of the row, gives an empty point, and GetNextPoint() turns that into
// a goal.
NextPoint TutorialBunHouseDialog::GoOnIntroduction(const std::string& point) {
    const std::string rest = point.substr(std::string("introNotDied").size());
    int number = 1;
    if (!rest.empty() && !Text::ParseInt(rest, number)) return {};
    const std::string next = "introNotDied" + std::to_string(number + 1);
    return npc->CharacterDialogSequenceExists(next) ? NextPoint{next} : NextPoint{};
}

// Tests the story from its late stages back to the early ones, and the first match wins: once she
// knows his name, for example, the bridge and the town are no longer looked at.
std::string TutorialBunHouseDialog::GetGoalPoint() {
    if (Story::postGame) return "goalNothing";
    if (Story::rodazuFoundTapes) return "goalMachine";
    if (Story::rodazuKnowsName) return SaveManager::GetInt("DialogDeckPlayed.4") == 1 ? "goalListen" : "goalTapes";
    if (!Story::rivizBridgeScene) return "goalBridge";
    if (!Story::beenToTown) return "goalTown";
    return HasSaid(firstSisterDialogKey) && !Story::sawBunSister ? "goalChest" : "goalWoods";
}

// ---- Deaths. ----

int TutorialBunHouseDialog::GetDeaths() { return SaveManager::GetDeathCount(); }
// With 3 deaths now and 2 at their last talk there is a new one; with 3 and 3 there is none.
bool TutorialBunHouseDialog::HasDied() { return GetDeaths() > npc->GetCharacterInt("LastSpokeDeathCount"); }
/// Whoever comes here will wake here after his next death, wherever he woke after the last one. Older saves know only the former.
bool TutorialBunHouseDialog::WokeInShed() const { return SaveManager::GetString("WokeInScene", SaveManager::GetDeathSpawnScene()) == bunShedSpawnScene; }
bool TutorialBunHouseDialog::HasSaid(const std::string& point) { return npc->HasSaidDialogLine(point); }

NextPoint TutorialBunHouseDialog::DeathTalk() {
    const int index = npc->GetCharacterInt("DeathDialogIndex");
    const std::string numbered = "died" + std::to_string(index);
    // When the numbered lines have run out, the one about the killer takes their place.
    NextPoint talk = npc->CharacterDialogSequenceExists(numbered) ? NextPoint{numbered} : GetDeathSpecificDialogKey();
    talk.change = [this, index, change = talk.change] {
        // FirstFrame() passes this on to her animator.
        npc->SetCharacterInt("GreetPlayer", 1);
        // Counts on even when the killer's line stood in: index 1 gives "died1" and saves 2.
        npc->SetCharacterInt("DeathDialogIndex", index + 1);
        npc->SetLooseDialogNotalkGroup("");
        if (change) change();
    };
    return talk;
}

NextPoint TutorialBunHouseDialog::GetDeathSpecificDialogKey() {
    // Set by TeaTalk(): having told how she saw him pass out, she doesn't go on to name the cause.
    if (saidSawPassOutDialog) return {};
    std::string killer = SaveManager::GetKilledBy();
    if (const auto same = killedByDuplicates.find(killer); same != killedByDuplicates.end()) killer = same->second;
    // For a kill by "MaskMage" the key ends in ".MaskHammer".
    const std::string key = killedByPrefix + "." + killer;
    if (!npc->CharacterDialogSequenceExists(key)) return {};
    // Without a new death the line needs the leave that GetNextPoint() saved. So after waking here
    // he may hear "died1" first, and what she thinks of his killer in the next talk; then the
    // leave is used up.
    if (!HasDied() && npc->GetCharacterInt("CanSayDeathSpecificDialog") != 1) return {};
    return {key, [this] { npc->SetCharacterInt("CanSayDeathSpecificDialog", 0); }};
}

bool TutorialBunHouseDialog::WasKilledByTea() {
    const std::string killer = SaveManager::GetKilledBy();
    return killer == "ChamomileTea" || killer == "ThermosTea" || killer == "BunThermos";
}

std::string TutorialBunHouseDialog::GetSawChamomilePassOutString() {
    // TutorialBun::WitnessPlayerDeath() saved this ending, so the line fits the place from which
    // she watched.
    return "ChamomileTeaSawPassOut" + Text::Trim(GetNPC()->GetCharacterString("SawPassOutKey"));
}

NextPoint TutorialBunHouseDialog::TeaTalk(int run, const std::string& point) {
    return {GetSawChamomilePassOutString(), [this, run, point] {
                const auto isTrue = [](bool value) { return std::string(value ? "True" : "False"); };
                Log::Message("Chamomile Dialog run (" + std::to_string(run) + "): SawPassOutSaved=" + std::to_string(npc->GetCharacterInt("SawPassOut")) +
                             ", SawPassOutLocal=True, saidSawPassOutDialog=" + isTrue(saidSawPassOutDialog) + ", aCurrentKey=" + point +
                             ", killedBy=" + SaveManager::GetKilledBy() + ", makeChanges=True");
                // Uses up what she saw: with 0 here, `hasSeenTea` is false at the next choice.
                npc->SetCharacterInt("SawPassOut", 0);
                saidSawPassOutDialog = true;
                // Run 2 means that no new death ended in the shed.
                if (run == 2) npc->SetLooseDialogNotalkGroup("");
                Log::Message("Chamomile Dialog after makeChanges: SawPassOutSaved=0, saidSawPassOutDialog=True");
            }};
}

// ---- The clearing and the axe. ----

bool TutorialBunHouseDialog::IsPlayerInSecretClearing() {
    if (!carryWoodBun) carryWoodBun = GetNPC().As<TutorialBunCarryWood>();
    // For a character of another type the cast gives null, and the answer is false.
    return carryWoodBun && carryWoodBun->IsPlayerInSecretClearing();
}

// False once the remark has been made, and from then on the axe shows its description.
bool TutorialBunHouseDialog::CanTalkAboutAxe() { return GetNPC() && !HasSaid("interactWithAxe") && npc->IsNoticedPlayer(); }

Routine TutorialBunHouseDialog::TalkAboutAxe() {
    DialogManager::CancelAllDialog();
    // Until this is cleared, ChooseNextPoint() won't give "foundClearing".
    talkingAboutAxeThisFrame = true;
    // Only in passing: what she has to tell goes on where it was, or he would never hear who she is.
    npc->SayDialog("interactWithAxe");
    // The first wait only reaches the end of the current frame; the second keeps the flag through
    // the next one as well.
    co_await EndOfFrame();
    co_await EndOfFrame();
    talkingAboutAxeThisFrame = false;
}

REGISTER_COMPONENT(TutorialBunHouseDialog, FIELDS(bunShedSpawnScene, killedByPrefix, newDialogNoticeGroup, sawSisterDialogKey, firstSisterDialogKey))
