/*
 * Takes an enemy that only gets hit through its cracks, its breaking and the gain of a heart.
 * Blows raise crackedLevel, which the animator gets as a number; from HeartShatter to
 * EndAbsorbtion the animation's calls then lead on. HeartShatter takes control and music away and
 * registers how both come back, StartAbsorb starts the stream of motes, and EndAbsorbtion returns
 * control and starts WaitForHeartGain. Only there is the heart saved as destroyed, and that entry
 * decides in InitHeart whether a heart or a bare pedestal appears.
 */
#include "game/bosses/lesser/RelicHeart.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/maths/Random.h"
#include "game/bosses/lesser/PlayerAbsorbParticle.h"
#include "game/bosses/lesser/RelicHeartShard.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/input/HapticsController.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/save/AchievementController.h"
#include "game/save/AnalyticsSystem.h"
#include "game/save/SaveManager.h"

namespace {

constexpr const char* commentsKey = "RelicHeartPartnerDialog";
constexpr const char* joxxiKnowsKey = "RelicHeartStudentFoxKnows";
constexpr const char* rivizKnowsKey = "RelicHeartExploreFriendKnows";
}

// ---- Whole or broken. ----

void RelicHeart::Enabled() {
    Base::Enabled();
    InitHeart();
}

void RelicHeart::FirstFrame() {
    Base::FirstFrame();
    InitHeart();
}

void RelicHeart::InitHeart() {
    // Enabled and FirstFrame both come here, and whichever is first does the look-up; the state
    // below is set anew each time.
    if (std::exchange(initOnce, false)) {
        isHazardToTouch = false;
        pedestalAnim = object->Child("Pedestal")->Get<Animator>();
        rootHeartObject = object->Child("HeartShake");
        heartShakeAnim = rootHeartObject->Get<Animator>();
        const Ref<Object> floating = rootHeartObject->Child("HeartFloat");
        heartFloatAnim = floating->Get<Animator>();
        heart = floating->Child("Heart");
        heartAnim = heart->Get<Animator>();
        heartFaceFollow = heart->Child("HeartFaceFollow")->Get<FollowPlayer>();
        triggerEnemyTrackOnNotice = triggerEnemyHitEvent = false;
    }
    if (IsDestroyed()) {
        rootHeartObject->SetActive(false);
        hittable = false;
        autoBlackenNextFrame = true;
    } else {
        heartFloatAnim->SetBool("float", true);
    }
}

void RelicHeart::Frame() {
    Base::Frame();
    // InitHeart only leaves a flag, so two calls before one frame still give one trigger.
    if (std::exchange(autoBlackenNextFrame, false)) pedestalAnim->SetTrigger("autoBlacken");
}

bool RelicHeart::IsDestroyed() const { return SaveManager::GetInt(DestroyedKey()) == 1; }

// IsDestroyed reads the first entry; the second goes by heartName alone, without the object's own
// name.
void RelicHeart::SetDestroyed() {
    SaveManager::SetInt(DestroyedKey(), 1);
    SaveManager::SetInt("RelicHeartDestroyed_" + heartName, 1);
    AnalyticsSystem::LogCustomEvent("RELIC_HEART_GET");
}

void RelicHeart::OnNoticePlayer() {
    if (IsDestroyed()) return;
    heartAnim->SetTrigger("greet");
    AudioManager::PlaySound(greetSound);
}

bool RelicHeart::ConsideredNearby() const {
    const Ref<Player> player = ScenePlayer::player;
    // The distance leaves z out. Once HeartShatter has cleared hittable, the heart no longer
    // claims the player's press.
    return hittable && player && Distance(Vector2(player->Position()), Vector2(Position())) < 2 && GameTools::IsPlayerFacing(Position(), 45);
}

bool RelicHeart::TakeDamage(int damage) {
    // Each blow is one crack, whatever its damage. Blows 1 to 3 shake the heart; from the fourth
    // on the face stops following the player and is set back to the middle.
    heartAnim->SetInt("cracked", ++crackedLevel);
    if (crackedLevel > 3) {
        heartFaceFollow->SetEnabled(false);
        heartFaceFollow->object->SetLocalPosition({});
    } else {
        heartShakeAnim->SetTrigger("shake");
    }
    return Base::TakeDamage(damage);
}

// ---- It breaks. ----

void RelicHeart::HeartShatter() {
    PartnerBreakAnim();
    ScenePlayer::EnablePlayerControl(false, this);
    heartFloatAnim->SetBool("float", false);
    AudioManager::MuteMusic(0.5f);
    AudioManager::PlaySound(deathSoundEffect);
    if (absorbtionColorCurve) ScreenEffects::ChangeColor(absorbtionColorCurve, 1, 0.3f);
    hittable = false;
    // The undoing is handed over right where the hold begins. EndAbsorbtion ends this one,
    // WaitForHeartGain the music's, so the player walks again while it is still quiet.
    Begin(isHoldingPlayer, [this] { ReleasePlayer(); });
    Begin(isMusicMuted, [] { AudioManager::UnmuteMusic(1); });
    for (int angle = 0; angle <= 360; angle += 15) {
        shards.push_back(Instantiate(shardPrefab, Position(), {}, object->Parent()));
        shards.back()->Init(static_cast<float>(angle));
    }
    SceneCamera::ShakeScreen(1, 0.1f);
}

// Who is here now is remembered, as SayPartnerDialog needs the same companions seconds later.
void RelicHeart::PartnerBreakAnim() {
    joxxiPartner = PartnerManager::GetCurrentPartnerNPC("StudentFox");
    rivizPartner = PartnerManager::GetCurrentPartnerNPC("ExploreFriend");
    const auto stare = [](const Ref<NPC>& partner, const char* state) {
        if (!partner) return;
        partner->SetExpression("shock");
        partner->SetAnimState(state);
        partner->SpawnNoticeEffect();
    };
    stare(joxxiPartner, "StandLook");
    stare(rivizPartner, "Look");
}

// ---- Its strength goes over to the player. ----

void RelicHeart::StartAbsorb() {
    absorbing = absorbParticles = true;
    ScenePlayer::playerControl->SetHeartAbsorb(true);
    absorbtionCoroutine = AbsorbtionEnumerator(0);
    AudioManager::PlaySound(absorbSound);
}

Routine RelicHeart::AbsorbtionEnumerator(float shakeAmount) {
    // A round each tenth of a second until ReleasePlayer clears absorbing. The amount grows from
    // the first round, even while absorbShake is off: with 0.02, a shake that sets in after one
    // second starts at about 0.2. EndAbsorbParticles stops the motes but not the shaking.
    for (; absorbing; shakeAmount += absorbShakeIncrease) {
        if (absorbShake) SceneCamera::ShakeScreen(shakeAmount, 0.1f, false);
        const Vector3 place = heart->Position() + Vector3(Random::Shared().PointInCircle() * 0.75f);
        if (absorbParticles && absorbParticlePrefab) Instantiate(absorbParticlePrefab, place);
        co_await Seconds(0.1f);
    }
}

void RelicHeart::StartAbsorbShake() {
    absorbShake = true;
    PlayHaptics();
}

void RelicHeart::PlayHaptics() {
    HapticsController::PerformHapticSequence({{0.1f, 1, 0, 0}, {0.2f, 1, 1, 0}, {0.3f, 1, 1, 0}, {0.4f, 1, 1, 0}, {0.5f, 1, 1, 0}, {0.6f, 1, 1, 0}});
}

void RelicHeart::BlackenPedestal() { pedestalAnim->SetTrigger("blacken"); }

void RelicHeart::ReleasePlayer() {
    // Clearing absorbing also ends the loop in AbsorbtionEnumerator, and with it the motes.
    absorbing = absorbShake = false;
    if (ScenePlayer::playerControl) ScenePlayer::playerControl->SetHeartAbsorb(false);
    ScenePlayer::EnablePlayerControl(true, this);
    ScreenEffects::ChangeColor(absorbtionColorCurve, 0, 0.3f);
    SceneCamera::StopScreenShake();
}

void RelicHeart::EndAbsorbtion() {
    isHoldingPlayer.End();
    for (const Ref<RelicHeartShard>& each : shards) {
        if (each) each->Drop();
    }
    WaitForHeartGain();
}

Routine RelicHeart::WaitForHeartGain() {
    co_await Seconds(2);
    // The gain comes before CheckAchievement, which reads the maximum health. Until SetDestroyed
    // has run, Disabled would make the heart whole again.
    ScenePlayer::player->GainNewHeart();
    SetDestroyed();
    CheckAchievement();
    co_await Seconds(2);
    isMusicMuted.End();
    co_await Seconds(1);
    SayPartnerDialog();
}

void RelicHeart::CheckAchievement() {
    if (SaveManager::GetMaxHealth() > 9) AchievementController::UnlockAchievement(AchievementController::AllHearts);
}

void RelicHeart::Disabled() {
    Base::Disabled();
    // The heart wasn't broken to its end: it is whole again.
    if (IsDestroyed()) return;
    // Takes back what TakeDamage and HeartShatter changed, so that the count of cracks starts from
    // 0 again.
    crackedLevel = 0;
    hittable = true;
    heartFaceFollow->SetEnabled(true);
}

// ---- What is said about it. ----

void RelicHeart::SayPartnerDialog() {
    const Ref<NPC> speaker = joxxiPartner ? joxxiPartner : rivizPartner;
    if (!speaker) return;
    const int number = SaveManager::GetInt(commentsKey, 1);
    std::string point = "relicHeartBreak" + std::to_string(number);
    const bool joxxiKnows = SaveManager::GetInt(joxxiKnowsKey) == 1, rivizKnows = SaveManager::GetInt(rivizKnowsKey) == 1;
    bool tellsJoxxi = static_cast<bool>(joxxiPartner), tellsRiviz = static_cast<bool>(rivizPartner);
    // With both there, one who missed the earlier talks is filled in first. Say Riviz alone saw
    // the first heart: the second, with both, gives relicHeartBreakJoxxiOnboard and marks only
    // Joxxi as knowing; the third gives relicHeartBreakRiviz3, as the count rises with
    // introductions too.
    if (joxxiPartner && rivizPartner) {
        joxxiPartner->AddOtherSubject(rivizPartner);
        if (number > 1 && !joxxiKnows) {
            point = "relicHeartBreakJoxxiOnboard";
            tellsRiviz = false;
        } else if (number > 1 && !rivizKnows) {
            point = "relicHeartBreakRivizOnboard";
            tellsJoxxi = false;
        } else {
            point = "relicHeartBreakRiviz" + std::to_string(number);
        }
    }
    if (tellsJoxxi) SaveManager::SetInt(joxxiKnowsKey, 1);
    if (tellsRiviz) SaveManager::SetInt(rivizKnowsKey, 1);
    SaveManager::SetInt(commentsKey, number + 1);
    speaker->SayDialog(point);
    // Undoes the shock that PartnerBreakAnim put on their faces.
    const auto calmDown = [this] {
        for (const Ref<NPC>& each : {joxxiPartner, rivizPartner}) {
            if (each) each->SetExpression("idle");
        }
    };
    DialogManager::AddActionTrigger({this, calmDown});
}

REGISTER_COMPONENT(RelicHeart, FIELDS(heartName, absorbtionColorCurve, greetSound, absorbSound, absorbShakeIncrease, shardPrefab, absorbParticlePrefab))
REGISTER_COMPONENT(RelicHeartAnimTrigger, FIELDS(parent),
                   OPERATIONS(HeartShatter, StartAbsorb, StartAbsorbShake, BlackenPedestal, EndAbsorbParticles, EndAbsorbtion))
REGISTER_COMPONENT(RelicHeartEnergy)
