/*
 * Leads the customer from a greeting that depends on earlier visits to the question whether he
 * wants to buy, and on to the shop. With a scene attached, the base class chooses the points
 * instead. He speaks asynchronously only while he notices the player, and falls silent when he
 * loses him.
 */
#include "game/story/town/RamenClerk.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/dialog/TextBubble.h"

void RamenClerk::FirstFrame() {
    Base::FirstFrame();
    noticeDialogKeyDefaultTime = 2;
}

NextPoint RamenClerk::GetNextPoint(const std::string& point) {
    // Where he has no counter he has something else to say.
    if (GetScene()) return Base::GetNextPoint(point);
    if (point == DIALOG_KEY_INITIAL_VALUE || point == "saidNo") {
        // The greetings come in order: "introFirstTalk", then "introFirstTalk2", and
        // "introFamiliar" from then on.
        if (!HasSaidDialogLine("introFirstTalk")) return "introFirstTalk";
        return HasSaidDialogLine("introFirstTalk2") ? "introFamiliar" : "introFirstTalk2";
    }
    // The prefix covers all three greetings, but not "intro" itself, which is handled below.
    if (point.starts_with("introF")) return "intro";
    if (point == "intro") {
        const int answer = GetCharacterOptionResult("intro");
        if (answer == 0) return "shop";
        if (answer == 1) return "saidNo";
    }
    return "introFamiliar";
}

Ref<TextBubble> RamenClerk::PerformAsynchDialog(const std::string& aDialogKey, float duration, bool keepBubbleInCamera) {
    // The result is null while he hasn't noticed the player, so callers must expect no bubble.
    return IsNoticedPlayer() ? Base::PerformAsynchDialog(aDialogKey, duration, keepBubbleInCamera) : nullptr;
}

void RamenClerk::OnLoosePlayer() {
    Base::OnLoosePlayer();
    if (anim) anim->ResetTrigger("reset");
    SetAnimTrigger("reset");
    CancelMyDialogs();
}

REGISTER_COMPONENT(RamenClerk)
