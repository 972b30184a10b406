#pragma once

#include "engine/maths/Curve.h"
#include "game/story/endings/Cutscene.h"

class Animator;
class AudioClip;
class NPC;
class SpriteText;

/// Where every ending leads but that with all friends, and each later start of the game as well. A voice asks two questions, and
/// a crow offers to erase the save and begin anew. Either choice quits the game.
class CrowEndScene : public Cutscene {
    COMPONENT(CrowEndScene, Cutscene)
public:
    Ref<NPC> crow;
    Ref<Animator> animator;
    /// The animator's speed, over the zoom's time from 0 to 1.
    Curve zoomCurve;
    bool lerpAnimSpeed = false;
    float currentLerpTime = 0;
    // Seconds.
    float preZoomTime = 2;
    float zoomTime = 2;
    float musicDelay = 0;
    float zoomFullTime = 6;
    bool chooseOnce = true;
    /// The two boards between which the player chooses.
    Ref<Object> choicesRoot;
    Ref<SpriteText> stayText;
    Ref<SpriteText> goBackText;
    Ref<AudioClip> spotlightSound;
    Ref<AudioClip> buttonSelect;
    Ref<AudioClip> zoomRiser;
    float zoomSpeed = 1;
    float zoomVolume = 1;

    // What the boards call. Staying keeps the save; going back erases it, so that the next start is a new game.
    void Stay();
    void GoBack();

    void FirstFrame() override;
    void Frame() override;

private:
    void AnswerFirst(int answer);
    void AnswerSecond(int answer);
    void Bail();
    void ShowCrow();
    void ShowChoices();
    void Darken();
    bool Choose();
    void BeginZoom() { Zoom(); }
    Routine Zoom();
    void BeginAnew();
    static void Quit();
};
