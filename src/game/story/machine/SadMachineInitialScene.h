#pragma once

#include "game/characters/scenes/NpcScene.h"

class Animator;
class AudioClip;
class MusicChunk;
class TextBubble;

/// The sad machine in a nightmare: answers two questions and tells its story in pictures, which break off when the player wakes.
class SadMachineInitialScene : public NpcScene {
    COMPONENT(SadMachineInitialScene, NpcScene)
public:
    bool oneMoreQuestion = true;
    Ref<Object> machineCameraTarget;
    /// The place of the pictures. The last words stand here, too.
    Ref<Object> storyCameraTarget;
    float cameraSpeed = 3;
    /// Shows the story's pictures. Its triggers are "next", and "glitch" for the end.
    Ref<Animator> storyAnim;
    float storyCameraSpeed = 5;
    /// What the machine's bubbles point at meanwhile.
    Ref<Object> storyDialogTarget;
    Ref<MusicChunk> sadMachineMusic;
    Ref<AudioClip> shoutNoise;
    Ref<AudioClip> glitchNoise;
    Ref<TextBubble> endBubble;
    Ref<AudioClip> endBubbleSound;
    Ref<AudioClip> endRiser;

    void EndGlitch();
    Routine WaitToTurnOn();
    Routine StoryEndCoroutine();
    Routine StoryEndCoroutine2();

    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;

private:
    void ShowStory();
    void SayLastWords(const char* point);
    /// Whatever is being said ends in the middle.
    void BreakOff();
};
