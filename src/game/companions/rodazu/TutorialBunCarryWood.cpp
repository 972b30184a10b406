#include "game/companions/rodazu/TutorialBunCarryWood.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorPlan.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/companions/rodazu/TutorialBunHouseDialog.h"
#include "game/interface/hud/TextTutorialSpawner.h"
#include "game/world/areas/PlayerAreaCheck.h"

void TutorialBunCarryWood::FirstFrame() {
    Base::FirstFrame();
    Move(Direction::Left);
    if (wanderOffCheck) wanderOffCheck->OnPlayerEnter({this, &TutorialBunCarryWood::OnWanderOff});
    if (anim) carryWoodAC = anim->plan;
    if (forestEdge) forestEdge->SetPosition({forestEdge->Position().x, Position().y, 0});
}

// ---- Between the two places. ----

void TutorialBunCarryWood::Frame() {
    Base::Frame();
    KeepToRow();
    // On her way nobody is to see where she turns round.
    if (seenThroughLeaves) seenThroughLeaves->SetActive(IsNoticedPlayer());
    if (inSecretClearing || !forestEdge || Position().x <= forestEdge->Position().x) return;
    SetPosition({forestEdge->Position().x - 0.01f, Position().y, 0});
    // Who only stands there was pushed by the player, and stays with him.
    if (currentMoveVector.x == 0) return;
    IsPlayerInSecretClearing() ? EnterSecretArea() : EnterMainArea();
}

/// The player may have pushed her aside: from there she would miss her pile, and walk against whatever stands beside it.
void TutorialBunCarryWood::KeepToRow() {
    const Ref<Object> edge = inSecretClearing ? secretForestEdge : forestEdge;
    if (!edge || currentMoveVector.x == 0) return;
    // The further off she is, the more directly she goes back.
    const float aside = std::clamp(4 * (edge->Position().y - Position().y), -4.0f, 4.0f);
    Move(std::copysign(1.0f, currentMoveVector.x), aside);
}

bool TutorialBunCarryWood::IsPlayerInSecretClearing() const { return inClearingCheck && inClearingCheck->IsPlayerInArea(); }

void TutorialBunCarryWood::EnterSecretArea() {
    inSecretClearing = true;
    Enter(secretForestEdge->Position() + Vector3(1.1f, 0), pickupWoodAC, "walkRight", secretBunContainer);
}

void TutorialBunCarryWood::EnterMainArea() {
    inSecretClearing = false;
    Enter(forestEdge->Position() - Vector3(0.01f, 0), carryWoodAC, "walkLeft", mainBunContainer);
}

void TutorialBunCarryWood::Enter(const Vector3& place, Ref<AnimatorPlan> plan, const char* walk, Ref<Object> container) {
    SetPosition({place.x, place.y, 0});
    if (container) object->SetParent(container);
    Move(Direction::Left);
    if (!anim) return;
    anim->plan = plan;
    anim->SetTrigger(walk);
}

void TutorialBunCarryWood::TriggerEnter(Ref<Collider> other) {
    Base::TriggerEnter(other);
    Touch(other->object);
}

void TutorialBunCarryWood::ContactBegin(Ref<Collider> other) {
    Base::ContactBegin(other);
    Touch(other->object);
}

void TutorialBunCarryWood::Touch(Ref<Object> thing) {
    if (thing == woodPile) Stoop("walkLeft", "dropWood");
    else if (thing == secretWoodPile) Stoop("walkRight", "pickupWood");
    else if (thing == secretForestEdge) EnterMainArea();
}

void TutorialBunCarryWood::Stoop(const char* walk, const char* stoop) {
    StopMoving();
    if (!anim) return;
    anim->ResetTrigger(walk);
    anim->SetTrigger(stoop);
}

// ---- The player. ----

/// How far the leaves reach into her way, left of the forest's edge and right of the clearing's.
static constexpr float Leaves = 1.3f, ClearingsLeaves = 2.7f;

void TutorialBunCarryWood::Notice() {
    // Who asks about her things, however far from her, hasn't left her in the middle of a talk.
    if (target && IsMyDialogRunning() && !isInteracting) return;
    // Who notices him stands still: she does so where he can see her.
    const bool isBehindLeaves = inSecretClearing ? secretForestEdge && Position().x < secretForestEdge->Position().x + ClearingsLeaves
                                                 : forestEdge && Position().x > forestEdge->Position().x - Leaves;
    if (target || !isBehindLeaves || PlayerInInteractionRange()) Base::Notice();
}

void TutorialBunCarryWood::OnInteract() {
    if (talkToNPCTutorial) talkToNPCTutorial->EndTutorial(true);
    Base::OnInteract();
}

void TutorialBunCarryWood::OnLoosePlayer() {
    Base::OnLoosePlayer();
    // If the player goes into her house she doesn't call after him: he hasn't left her.
    if (!insideHouseCheck || !insideHouseCheck->IsPlayerInAreaImmediate()) return;
    CancelMyDialogs();
    PreventNextLooseDialog();
}

void TutorialBunCarryWood::OnWanderOff() {
    const Ref<TutorialBunHouseDialog> houseDialog = GetScene().As<TutorialBunHouseDialog>();
    if (!houseDialog || !houseDialog->CanSayWanderOffDialog()) return;
    CancelMyDialogs();
    PreventNextLooseDialog();
    SayDialogAsynch("wanderOffDialog");
    houseDialog->SetCanSayWanderOffDialog(false);
}

REGISTER_COMPONENT(TutorialBunCarryWood,
                   FIELDS(woodPile, secretWoodPile, forestEdge, secretForestEdge, mainBunContainer, secretBunContainer, inClearingCheck, talkToNPCTutorial,
                          insideHouseCheck, wanderOffCheck, pickupWoodAC, seenThroughLeaves),
                   OPERATIONS(WalkLeft, WalkRight))
