#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class Animator;
class AudioClip;
class Hittable;
class TextBubble;

/// A crow that sits near a puzzle and tells a player who stays there what to do, piece by piece. It goes for good when
/// it has told everything, or when the player has found out himself.
///
/// Its object has a trigger area and the children "Branch", which stays behind, a CrowHittable and a HintStopper.
class HintCrow : public Component {
    COMPONENT(HintCrow, Component)
public:
    /// The save knows the crow by this name.
    std::string crowHintName;
    // One entry for each hint: the pause before it, its text and how long that stays. The last counts for all that follow.
    std::vector<float> hintWaits;
    std::vector<std::string> hintTexts;
    std::vector<float> hintDurations;
    /// For those who play with a gamepad or keys.
    std::vector<std::string> controllerHintTexts;
    Ref<Object> player;
    /// Further away than this the player has given up, and the crow stops.
    float forgetRange = 10;
    /// The hint, counted from 1, at which the crow loses its patience. -1: it never does.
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
    /// What it says each time one of `destroyedHittables` gets broken, once more than `hittableTextMinHitPoint` hints were given.
    std::vector<std::string> hittableDestroyedTexts;
    int currentHittableDestroyedText = 0;
    float hittableTextDuration = 1;
    int hittableTextMinHitPoint = -1;
    std::vector<Ref<Hittable>> destroyedHittables;
    Ref<AudioClip> textSoundEffect;

    void StartHint();
    /// Ends the hints for good: the player has found out.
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
    /// Stops the hints. Tells whether it was giving any.
    bool BreakOff();
};

/// The part of a HintCrow that can be slashed.
class CrowHittable : public Component {
    COMPONENT(CrowHittable, Component)
public:
    Ref<HintCrow> parent;

    void SetParent(Ref<HintCrow> aParent) { parent = aParent; }

    void TriggerEnter(Ref<Collider> other) override;
};

/// The place behind a HintCrow's puzzle: a player who comes here needs no more hints.
class HintStopper : public Component {
    COMPONENT(HintStopper, Component)
public:
    Ref<HintCrow> parent;

    void SetParent(Ref<HintCrow> aParent) { parent = aParent; }

    void TriggerEnter(Ref<Collider> other) override;
};
