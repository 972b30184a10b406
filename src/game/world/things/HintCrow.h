#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class Animator;
class AudioClip;
class Hittable;
class TextBubble;

/// Sits near a puzzle and tells who stays there what to do, piece by piece. It goes for good when it has told everything, or
/// when the player has found out himself.
///
/// Its object has a trigger area and the children "Branch", which stays behind, a CrowHittable and a HintStopper.
class HintCrow : public Component {
    COMPONENT(HintCrow, Component)
public:
    /// The save knows it by this name.
    std::string crowHintName;
    // One entry for each hint: the pause before it, its text and how long that stays. The last counts for all that follow.
    std::vector<float> hintWaits;
    std::vector<std::string> hintTexts;
    std::vector<float> hintDurations;
    /// For those who play with a gamepad or keys.
    std::vector<std::string> controllerHintTexts;
    Ref<Object> player;
    /// Further away than this he has given up.
    float forgetRange = 10;
    /// Counted from 1.
    int getFrustratedAt = -1;
    bool frustrated = false;
    bool gaveAllHints = false;
    int currentHint = 0;
    Ref<Animator> anim;
    bool playerInArea = false;
    /// What it says to a slash.
    std::string hitText;
    float hitDuration = 2;
    TimedState isHit;
    Ref<TextBubble> currentBubble;
    /// One for each thing that gets broken, once more than so many hints were given.
    std::vector<std::string> hittableDestroyedTexts;
    int currentHittableDestroyedText = 0;
    float hittableTextDuration = 1;
    int hittableTextMinHitPoint = -1;
    std::vector<Ref<Hittable>> destroyedHittables;
    Ref<AudioClip> textSoundEffect;

    void StartHint();
    /// The player has found out.
    void StopHint();
    void Hit();
    void DestroyCrow();
    void CompleteHint();
    bool IsHintComplete() const;
    std::string GetCrowFinishKey() const { return "crow." + crowHintName + ".finished"; }
    void ResetHintWait();
    void SayHittableDestroyedText();

    void FirstFrame() override;
    void Enabled() override;
    void Frame() override;
    void Disabled() override;
    void TriggerEnter(Ref<Collider> other) override;

protected:
    void Show(const char* trigger);
    void Say(const std::string& text, float duration);

private:
    Routine hintInProgress;
    TimedState isTalkingOfHittable;

    Routine GiveHints();
    void CloseBubble();
    /// Whether there was something to break off.
    bool BreakOff();
};

/// Where the crow can be slashed.
class CrowHittable : public Component {
    COMPONENT(CrowHittable, Component)
public:
    Ref<HintCrow> parent;

    void SetParent(Ref<HintCrow> aParent) { parent = aParent; }

    void TriggerEnter(Ref<Collider> other) override;
};

/// Who comes here needs no more hints.
class HintStopper : public Component {
    COMPONENT(HintStopper, Component)
public:
    Ref<HintCrow> parent;

    void SetParent(Ref<HintCrow> aParent) { parent = aParent; }

    void TriggerEnter(Ref<Collider> other) override;
};
