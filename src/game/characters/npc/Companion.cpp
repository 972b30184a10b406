/*
 * Runs a companion's life with the player: joining and leaving the party, waiting to be found
 * again, following round a ledge, and talking. isPartner decides most answers here, and SetPartner
 * keeps it in step with PartnerManager. Agency is held back by claims, so that ComeAnotherWay can
 * stop her for a while without undoing someone else's hold.
 */
#include "game/characters/npc/Companion.h"

#include <algorithm>
#include <utility>

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/physics/Physics.h"
#include "game/characters/npc/HittableNpc.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/save/SaveManager.h"
#include "game/world/conditions/EnableWhenOffCamera.h"

void Companion::SetPartner(bool enable) {
    isPartner = enable;
    if (enable) return PartnerManager::AddPartner(GetCharacterName(), object);
    // Leaving also ends any walk under way, or she would go on after a player she no longer
    // belongs to.
    PartnerManager::RemovePartner(GetCharacterName());
    StopFollowing();
    StopMoving();
}

// Disabling sets a claim under `who`, enabling takes that one back. She acts on her own again when
// no claim is left, so each caller must enable with the same `who` it disabled with.
void Companion::EnableNpcAgency(bool enable, Component* who) { agencyTakers.Set(who, !enable); }

void Companion::RefreshAgency() {
    if (std::exchange(isAgencyEnabled, !agencyTakers) != isAgencyEnabled) OnAgencyChange();
}

bool Companion::AwaitPlayer(const std::string& key) {
    if (SaveManager::GetInt(key) != 1) return false;
    object->SetActive(true);
    // GetNpcAnimator fills anim, so the pointer may be used directly after the test.
    if (GetNpcAnimator()) anim->speed = 1;
    return true;
}

void Companion::Rejoin(const std::string& state) {
    SetPartner(true);
    // At once: the player may be on his way through a door.
    FollowTarget();
    canInteract = true;
    SaveManager::SetKnowsPlayerIsImmortal(GetCharacterName(), 2);
    // Puts her under the same parent as the player, wherever she had been waiting.
    if (const Ref<Object> player = GetPlayer()) object->SetParent(player->Parent());
    SetAnimState(state);
    SetExpression("idle");
}

Routine Companion::ComeAnotherWay() {
    const Ref<PlayerControl> player = ScenePlayer::playerControl;
    // Leaves before the claim is made, so there is nothing to give back.
    if (!player || !IsFollowing()) co_return;
    // Taken before the wait, while he is still at the height he jumps from. With a ledge at 10, he
    // counts as back up once he is above 9.5 and within startFollowingDistance.
    const float ledge = player->Position().y;
    StopFollowing();
    EnableNpcAgency(false, this);
    while (player && player->IsJumpingDown()) co_await NextFrame();
    // From now on it tells only the way that he goes down there.
    if (player) player->ClearPlayerTrail();
    // He may climb up to her again. Below a low ledge he is as near, but can't be reached.
    const auto isWithHer = [&] { return player->Position().y > ledge - 0.5f && Distance(Position(), player->Position()) <= startFollowingDistance; };
    // She may have been left behind for good.
    while (player && PartnerManager::IsCurrentPartner(GetCharacterName()) && !isWithHer()) {
        // The old place is kept for OnFollowerPostWarp, which is called after the move. The new
        // one is the point trailLength back on the player's trail.
        const Vector3 here = Position(), behindPlayer = player->GetTrailPoint(player->trailLength).position;
        if (OffCameraArea::CanMoveUnseen(*object, behindPlayer)) {
            SetPosition(behindPlayer);
            OnFollowerPostWarp(here);
            break;
        }
        // If the move could be seen, it is tried again on the next frame, with the trail's point
        // as it is then.
        co_await NextFrame();
    }
    // Reached however the wait ends: she moved, he came back, she left the party or the player is
    // gone. Without it her claim would hold her for good.
    EnableNpcAgency(true, this);
}

void Companion::AnswerPlayer() {
    // A scene that the party has ready for her goes before her own scene and the small talk.
    if (const Ref<NpcScene> partnerScene = PartnerManager::GetActivePartnerScene(GetCharacterName())) return PlayScene(partnerScene);
    // What was only called out is no talk that goes on.
    const bool isOver = scene && (scene->startDialogAsynch || (!scene->IsPlaying() && !scene->CanPlayScene()));
    // Small talk replaces a scene that was only called out, or that neither plays nor can play.
    // With no scene at all, isOver is false and nothing is replaced.
    if (isPartner && isOver) SetScene(smallTalk);
    Base::AnswerPlayer();
}

bool Companion::CanBeUsed() {
    if (!Base::CanBeUsed()) return false;
    if (!isPartner) return true;
    return !Surroundings::IsPlayerFighting() && !Surroundings::IsPlayerMowing() && !IsBehindTarget();
}

bool Companion::IsBehindTarget() const {
    const Ref<PlayerControl> hero = ScenePlayer::playerControl;
    // A finger has told whom he means.
    if (!hero || !hero->CanAttack() || Surroundings::pointedAt) return false;
    // The line ends at her if she is nearer than the sword reaches: with a slashDistance of 2 and
    // her at 1.2, a target at 1.5 doesn't take the button from her.
    const float reach = std::min(hero->slashDistance, Distance(Vector2(hero->Position()), Vector2(Position())));
    const std::vector<Physics::Hit> before = Physics::CastLine(Vector2(hero->Position()), Vector2(hero->Position() + hero->direction * reach));
    return std::any_of(before.begin(), before.end(), [](const Physics::Hit& each) {
        const Ref<Hittable> target = each.collider->Get<Hittable>();
        // The player himself and characters who can be hit don't count as targets, or she could
        // block her own use.
        return target && target->hittable && !target.As<Player>() && !target.As<HittableNpc>();
    });
}

void Companion::PerformNoticeDialog() {
    if (!isPartner) Base::PerformNoticeDialog();
}

void Companion::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction != "becomeFollower") return;
    facePlayerOnNotice = true;
    // Takes back only the claim made without a `who`; others still hold.
    EnableNpcAgency(true);
}

// isAgencyEnabled isn't listed, since it follows from the claims.
REGISTER_COMPONENT(Companion, FIELDS(isPartner, smallTalk))
