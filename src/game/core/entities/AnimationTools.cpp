/*
 * Gives animation clips a set of operations that act on the game at a marked moment. Most take an
 * index into one of the component's lists, fetch the entry through At and act on it only when its
 * reference is set. Others pass straight on to shared systems such as SceneCamera, ScreenEffects,
 * AudioManager or ScenePlayer::playerControl. Screen vibration is the one effect kept as state
 * here: an operation sets it, PhysicsStep renews it, and Disabled clears it. Animator parameters
 * depend on FirstFrame, which fetches the animator.
 */
#include "game/core/entities/AnimationTools.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/platform/Text.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerScene.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/input/HapticsController.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/MusicChunk.h"
#include "game/world/conditions/DisableContainer.h"

namespace {
/// The entry, or an empty one.
template <class T>
T At(const std::vector<T>& list, int index) {
    // A bad index gives a default-made entry, whose references are empty. Callers therefore need a
    // single check on the reference to cover both a wrong index and an unfilled place. Where a
    // default entry would still have an effect, the caller must check the range itself.
    return index >= 0 && index < static_cast<int>(list.size()) ? list[static_cast<size_t>(index)] : T();
}

// Trimming first allows a space after the comma, as in "0.3, 2".
float Number(std::string_view text) {
    float number = 0;
    Text::ParseFloat(Text::Trim(text), number);
    return number;
}

// Splits at the first comma: "0.3,2" gives magnitude 0.3 and duration 2. Without a comma,
// substr(0, npos) takes the whole text as the magnitude and the duration falls back to "1".
// Anything after a second comma is cut off, so "0.3,2,5" still lasts 2.
void Shake(const std::string& magnitudeDuration, bool performHaptic) {
    const size_t comma = magnitudeDuration.find(',');
    const bool hasDuration = comma != std::string::npos;
    const std::string duration = hasDuration ? magnitudeDuration.substr(comma + 1) : "1";
    SceneCamera::ShakeScreen(Number(magnitudeDuration.substr(0, comma)), Number(duration.substr(0, duration.find(','))), performHaptic);
}
}

void AnimationTools::FirstFrame() {
    // Must come before the loop, because SetFloatParam does nothing while anim is empty. If a name
    // is listed twice, the later value wins.
    anim = Get<Animator>();
    for (const FloatParam& each : immediateFloatParams) SetFloatParam(each.name, each.value);
}

void AnimationTools::PhysicsStep() {
    // The camera is asked anew at each physics step, so ending the vibration only takes clearing
    // the flag.
    if (vibrateScreen) SceneCamera::VibrateScreen(vibrateMagnitude);
}

// The clip that was to stop it begins anew when the object comes back.
void AnimationTools::Disabled() { StopVibrateScreen(); }

// Destroys the whole object, not just this component.
void AnimationTools::DeleteSelf() { object->Destroy(); }

void AnimationTools::SetFloatParam(const std::string& aName, float aValue) {
    if (anim) anim->SetFloat(aName, aValue);
}

void AnimationTools::DisableObject(int index) {
    if (const Ref<Object> found = At(disableObjects, index)) found->SetActive(false);
}

// Uses the same list as DisableObject, so one index switches the same object off and on again.
void AnimationTools::EnableObject(int index) {
    if (const Ref<Object> found = At(disableObjects, index)) found->SetActive(true);
}

void AnimationTools::TriggerContainer(int index) {
    const DisableContainerParam found = At(disableContainers, index);
    // A bad index ends here too, since the default entry has no container.
    if (!found.container) return;
    if (found.action == DisableContainerParam::Action::Disable) {
        found.container->DisableChildren();
    } else {
        found.container->EnableChildren();
    }
}

void AnimationTools::TriggerAnim(int index) {
    const AnimTriggerParam found = At(otherAnimators, index);
    if (found.animator) found.animator->SetTrigger(found.trigger);
}

void AnimationTools::PlayParticle(int index) {
    const Ref<ParticleSystem> found = At(particleSystems, index);
    if (!found) return;
    // StopParticleEmission leaves emits off, and without this line a later Play would start a
    // system that emits nothing.
    found->emits = true;
    found->Play();
}

void AnimationTools::StopParticle(int index) {
    if (const Ref<ParticleSystem> found = At(particleSystems, index)) found->Stop();
}

// Unlike StopParticle, this leaves the system playing and only turns emission off; PlayParticle
// turns it on again.
void AnimationTools::StopParticleEmission(int index) {
    if (const Ref<ParticleSystem> found = At(particleSystems, index)) found->emits = false;
}

void AnimationTools::ShakeScreen(const std::string& magnitudeDuration) { Shake(magnitudeDuration, true); }
void AnimationTools::ShakeScreenNoHaptic(const std::string& magnitudeDuration) { Shake(magnitudeDuration, false); }
void AnimationTools::StopScreenShake() { SceneCamera::StopScreenShake(); }

// Only stores the request; the camera hears of it at the next PhysicsStep. A second call replaces
// the magnitude.
void AnimationTools::VibrateScreen(float magnitude) {
    vibrateScreen = true;
    vibrateMagnitude = magnitude;
}

void AnimationTools::StopVibrateScreen() {
    vibrateScreen = false;
    vibrateMagnitude = 0;
}

void AnimationTools::FlashScreen() { ScreenEffects::FlashScreen(); }

void AnimationTools::ChangeColorCurve(int index) {
    // The range is checked here instead of through At: a default entry has no curve, which would
    // count as a change to the neutral one, so a wrong index would alter the picture.
    if (index < 0 || index >= static_cast<int>(colorCurves.size())) return;
    // An entry without a curve stands for the neutral one.
    const ColorCurveParam& found = colorCurves[static_cast<size_t>(index)];
    ScreenEffects::ChangeColor(found.curve, 1, found.transitionTime, found.priority);
}

void AnimationTools::PerformHaptic(const std::string& strengthString) { HapticsController::PerformHaptic(Number(strengthString)); }

void AnimationTools::PerformCustomHaptic(int index) {
    // A default CustomHaptic has strength 1, so going through At would make a wrong index vibrate
    // instead of doing nothing.
    if (index < 0 || index >= static_cast<int>(customHaptics.size())) return;
    const CustomHaptic& found = customHaptics[static_cast<size_t>(index)];
    HapticsController::PerformCustomHaptic(found.strength, found.duration, found.sharpness);
}

// The reference goes to AudioManager unchecked, and it is empty for a bad index.
void AnimationTools::PlayAudioClip(int index) { AudioManager::PlaySound(At(audioClips, index)); }
void AnimationTools::PlayRiff(int index) { AudioManager::PlayRiff(At(audioClips, index), 1); }

void AnimationTools::PlayAudioSource() {
    if (audioSource) audioSource->Play();
}

void AnimationTools::StopAudioSource() {
    if (audioSource) audioSource->Stop();
}

void AnimationTools::PlayMusicChunk(int index) {
    if (const Ref<MusicChunk> found = At(musicChunks, index)) found->Play();
}

void AnimationTools::StopBackgroundMusic() { AudioManager::StopMusic(); }

// The player operations use playerControl directly, so it must be set before a clip calls them.
// Disabled undoes only the vibration: a clip that hides the player or takes his control needs a
// matching call to give it back.
void AnimationTools::HidePlayer() { ScenePlayer::playerControl->HidePlayer(true); }
void AnimationTools::UnhidePlayer() { ScenePlayer::playerControl->HidePlayer(false); }
void AnimationTools::DisablePlayer() { ScenePlayer::playerControl->EnablePlayerControl(false); }
void AnimationTools::EnablePlayer() { ScenePlayer::playerControl->EnablePlayerControl(true); }
void AnimationTools::PlayerFace(Direction direction) { ScenePlayer::playerControl->FaceDirection(direction); }

void AnimationTools::SayAsynchDialog(int index) {
    const AsynchDialog found = At(asynchDialogs, index);
    // The entry carries its own speaker, so one clip can let several characters talk.
    if (found.npc) found.npc->ForceSayDialogAsynch(found.dialogKey, found.duration);
}

void AnimationTools::PlayPartnerScene(int index) {
    if (const Ref<PartnerScene> found = At(partnerScene, index)) found->PlaySceneIfAble();
}

// The fields anim, vibrateScreen and vibrateMagnitude are not registered below, as they are set
// while the game runs.
REGISTER_RECORD(FloatParam, FIELDS(name, value))
REGISTER_RECORD(DisableContainerParam, FIELDS(container, action))
REGISTER_RECORD(ColorCurveParam, FIELDS(curve, transitionTime, priority))
REGISTER_RECORD(AnimTriggerParam, FIELDS(animator, trigger))
REGISTER_RECORD(AsynchDialog, FIELDS(npc, dialogKey, duration))
REGISTER_RECORD(CustomHaptic, FIELDS(strength, duration, sharpness))
REGISTER_COMPONENT(AnimationTools,
                   FIELDS(audioClips, musicChunks, immediateFloatParams, disableContainers, disableObjects, colorCurves, particleSystems, otherAnimators,
                          audioSource, asynchDialogs, partnerScene, customHaptics),
                   OPERATIONS(DeleteSelf, SetFloatParam, DisableObject, EnableObject, TriggerContainer, TriggerAnim, PlayParticle, StopParticle,
                              StopParticleEmission, ShakeScreen, ShakeScreenNoHaptic, StopScreenShake, VibrateScreen, StopVibrateScreen, FlashScreen,
                              ChangeColorCurve, PerformHaptic, PerformCustomHaptic, PlayAudioClip, PlayRiff, PlayAudioSource, StopAudioSource, PlayMusicChunk,
                              StopBackgroundMusic, HidePlayer, UnhidePlayer, DisablePlayer, EnablePlayer, PlayerFace, SayAsynchDialog, PlayPartnerScene))
