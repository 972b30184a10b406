/*
 * Picks what the librarian says next and carries out the actions that her lines name. GetNextPoint
 * looks at the state of the story first and at the previous line only after that. The scary
 * actions work on the text bubble that is current, or on the next one if none is there yet.
 * LibrarianBossNPC builds on this class and passes its own actions on to PerformCustomAction here.
 */
#include "game/bosses/library/Librarian.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/bosses/library/LibrarianQuestionPool.h"
#include "game/bosses/library/LibrarianScaryText.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/DialogObject.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

bool Librarian::KeepsFriends() {
    if (!Story::worldShattered) return false;
    // The saved mark alone isn't enough: a friend who is with the player again doesn't count as
    // waiting, even if his mark is still 1.
    const auto waits = [](const char* name) { return SaveManager::GetInt(std::string(WAITS_BELOW) + name) == 1 && !PartnerManager::IsCurrentPartner(name); };
    return waits("ExploreFriend") || waits("StudentFox");
}

NextPoint Librarian::GetNextPoint(const std::string& point) {
    // The order of these tests is their priority. The townsfolk and the missing cage are each
    // mentioned until the line has been said; the waiting friends come up for as long as they
    // wait.
    if (Story::townsfolkInLibrary && !HasSaidDialogLine("townsfolkInLibrary")) return "townsfolkInLibrary";
    if (KeepsFriends()) return "friendsBelow";
    if (IsBossFightOver()) {
        const bool missesCage = Story::worldShattered && Story::bunCrushed && !HasSaidDialogLine("cageMissing");
        return missesCage ? "cageMissing" : AskOptions(librarianQuestionPool);
    }
    if (point == DIALOG_KEY_INITIAL_VALUE) return "libraryIntro";
    if (point == "libraryIntro" || point == "libraryFamiliar" || point == "townsfolkInLibrary") return "libraryFamiliar";
    const NextPoint next = Base::GetNextPoint(point);
    // Whoever has lost to her heard her last words below, and nothing follows them up here.
    return next.point.empty() ? NextPoint("libraryFamiliar") : next;
}

void Librarian::OnNoticePlayer() {
    Base::OnNoticePlayer();
    if (IsBossFightOver()) SetAnimTrigger("look");
}

static void SetBubbleScary(bool scary) {
    // Without a bubble, or with one that has no LibrarianScaryText, nothing happens.
    const Ref<DialogObject> bubble = DialogManager::GetCurrentTextBubble();
    if (const Ref<LibrarianScaryText> text = bubble ? bubble->Get<LibrarianScaryText>() : nullptr) text->SetScary(scary);
}

void Librarian::PerformCustomAction(const std::string& anAction) {
    if (anAction == "scaryDialog") TurnScary();
    else if (anAction == "endScaryDialog") SetBubbleScary(false);
    Base::PerformCustomAction(anAction);
}

void Librarian::TurnScary() {
    AudioManager::PlaySound(shakeSound);
    // The action can come before its bubble exists. Then the change waits for the next bubble to
    // be created.
    if (DialogManager::GetCurrentTextBubble()) SetBubbleScary(true);
    else DialogManager::OnNextBubbleCreation({this, [] { SetBubbleScary(true); }});
    if (const Ref<NPC> joxxi = PartnerManager::GetCurrentPartnerNPC("StudentFox")) {
        joxxi->FaceDirection(Direction::Down);
        joxxi->SetExpression("whiteEye");
        joxxi->SpawnNoticeEffect();
    }
}

// The hole is placed under her parent, not under her, since LibrarianBossNPC destroys her right
// afterwards.
void Librarian::SpawnGroundHole() { Instantiate(onDestroyObject, Position(), {}, object->Parent()); }

REGISTER_COMPONENT(Librarian, FIELDS(librarianQuestionPool, shakeSound, onDestroyObject), OPERATIONS(SpawnGroundHole))
