/*
 * Works out the doctor's next point from the current one and the player's answer, 0 for the first
 * option and 1 for the second. The answers lead to a lasting decision, stored under `decisionKey`,
 * and Greet starts later talks from it. `saidYes` and `realizeNo` shorten the way: someone who
 * wavers is soon told to make up his mind.
 */
#include "game/story/town/ShadyDoctor.h"

#include "engine/data/Register.h"

void ShadyDoctor::FirstFrame() {
    Base::FirstFrame();
    useNoticeEffect = false;
    noticeDialogCooldown = 0;
    noticeDialogDelay = 0;
    if (GetDecision() == Decision::Refused) ClearNoticeDialogGroup();
}

NextPoint ShadyDoctor::GetNextPoint(const std::string& point) {
    const int answer = GetCharacterOptionResult(point);
    // A player who says yes twice, then no, then yes passes "yes1", "yes2" and "noRealize". By
    // then `saidYes` is set, so that last yes leads to "makeUpMind".
    const NextPoint yes{saidYes ? "makeUpMind" : "yes1"};
    const NextPoint no{realizeNo ? "makeUpMind" : "noRealize"};
    /// The next point after the first and the second answer.
    const auto after = [answer](const NextPoint& first, const NextPoint& second) { return answer == 0 ? first : answer == 1 ? second : NextPoint{"intro"}; };
    /// The same point; when it is said, the doctor also notes in `known` that this answer won't surprise him again.
    const auto learning = [](NextPoint next, bool& known) {
        // `known` refers to a member of the doctor, so it is still there when the change runs
        // later. A change that the point already had is kept and runs after it.
        next.change = [change = next.change, &known] {
            known = true;
            if (change) change();
        };
        return next;
    };

    // Five refusals in a row lead through "no1", "no2", "noRealize" and "noRealize2" to the stored
    // refusal.
    if (point == "intro") return after(yes, {"no1"});
    if (point == "no1") return after(yes, {"no2"});
    if (point == "no2") return after(yes, no);
    if (point == "noRealize") return learning(after(yes, {"noRealize2"}), realizeNo);
    if (point == "noRealize2") return after(yes, Decide(Decision::Refused));
    if (point == "yes1") return learning(after(no, {"yes2"}), saidYes);
    if (point == "yes2") return after(Decide(Decision::Accepted), no);
    if (point == "makeUpMind") return after(Decide(Decision::Accepted), Decide(Decision::Refused));

    if (point == "noAcceptance" || point == "afterNo") return {"afterNo"};
    if (point == "yesAcceptance") return {"shop", [this] { ClearNoticeDialogGroup(); }};
    if (point == "afterShop" || point == "afterYesNoShop") return {"afterShopDialog"};
    if (point == "afterShopDialog") return after({"shop"}, {"afterYesNoShop"});
    return Greet();
}

NextPoint ShadyDoctor::Decide(Decision decision) {
    // The decision is stored with the change of the point, not at the moment it is chosen here.
    return {decision == Decision::Accepted ? "yesAcceptance" : "noAcceptance", [this, decision] { SetCharacterInt(decisionKey, static_cast<int>(decision)); }};
}

NextPoint ShadyDoctor::Greet() {
    switch (GetDecision()) {
        case Decision::Accepted: return {"afterShopDialog"};
        case Decision::Refused: return {"afterNo"};
        // Any stored number other than 1 or 2 counts as undecided.
        default: return {"intro"};
    }
}

REGISTER_COMPONENT(ShadyDoctor)
