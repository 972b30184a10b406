#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Record.h"
#include "game/core/entities/Direction.h"

class Animator;
class AudioClip;
class AudioSource;
class ColorCurve;
class DisableContainer;
class MusicChunk;
class NPC;
class ParticleSystem;
class PartnerScene;

struct FloatParam {
    RECORD(FloatParam)
    std::string name;
    float value = 0;
};

struct DisableContainerParam {
    RECORD(DisableContainerParam)
    enum class Action { Enable, Disable };
    Ref<DisableContainer> container;
    Action action = Action::Enable;
};

struct ColorCurveParam {
    RECORD(ColorCurveParam)
    Ref<ColorCurve> curve;
    float transitionTime = 0.5f;
    int priority = 0;
};

struct AnimTriggerParam {
    RECORD(AnimTriggerParam)
    Ref<Animator> animator;
    std::string trigger;
};

struct AsynchDialog {
    RECORD(AsynchDialog)
    Ref<NPC> npc;
    /// The key of one of the character's texts, without "npc." and his name.
    std::string dialogKey;
    float duration = 3;
};

struct CustomHaptic {
    RECORD(CustomHaptic)
    float strength = 1;
    float duration = 0.1f;
    float sharpness = 0.5f;
};

/// Lets the animation clips of its object do things to the game at a marked moment: sounds, shakes, other objects. Most
/// operations name something by its place in one of the lists; a place that is empty or doesn't exist does nothing.
class AnimationTools : public Component {
    COMPONENT(AnimationTools, Component)
public:
    Ref<Animator> anim;
    std::vector<Ref<AudioClip>> audioClips;
    std::vector<Ref<MusicChunk>> musicChunks;
    /// Set on the animator of this object before its first frame.
    std::vector<FloatParam> immediateFloatParams;
    std::vector<DisableContainerParam> disableContainers;
    std::vector<Ref<Object>> disableObjects;
    std::vector<ColorCurveParam> colorCurves;
    std::vector<Ref<ParticleSystem>> particleSystems;
    std::vector<AnimTriggerParam> otherAnimators;
    Ref<AudioSource> audioSource;
    std::vector<AsynchDialog> asynchDialogs;
    std::vector<Ref<PartnerScene>> partnerScene;
    std::vector<CustomHaptic> customHaptics;
    bool vibrateScreen = false;
    float vibrateMagnitude = 0;

    void DeleteSelf();
    void SetFloatParam(const std::string& aName, float aValue);
    void DisableObject(int index);
    void EnableObject(int index);
    void TriggerContainer(int index);
    void TriggerAnim(int index);
    void PlayParticle(int index);
    void StopParticle(int index);
    /// No new particles come; those in the air live on.
    void StopParticleEmission(int index);

    /// "0.3,2": the strength and the seconds, 1 without the comma.
    void ShakeScreen(const std::string& magnitudeDuration);
    void ShakeScreenNoHaptic(const std::string& magnitudeDuration);
    void StopScreenShake();
    /// The picture trembles until StopVibrateScreen.
    void VibrateScreen(float magnitude);
    void StopVibrateScreen();
    void FlashScreen();
    void ChangeColorCurve(int index);
    void PerformHaptic(const std::string& strengthString);
    void PerformCustomHaptic(int index);

    void PlayAudioClip(int index);
    void PlayRiff(int index);
    void PlayAudioSource();
    void StopAudioSource();
    void PlayMusicChunk(int index);
    void StopBackgroundMusic();

    void HidePlayer();
    void UnhidePlayer();
    void DisablePlayer();
    void EnablePlayer();
    void PlayerFace(Direction direction);
    void SayAsynchDialog(int index);
    void PlayPartnerScene(int index);

    void FirstFrame() override;
    void PhysicsStep() override;
    void Disabled() override;
};
