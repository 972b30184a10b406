#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class AudioClip;
class CreditsObject;
class SpriteText;

/// The credits after an ending: a column of blocks that rolls up until the last one stands where this object does.
///
/// Whoever tells the ending calls StartCredits. The column lies far away from the scene, and the camera goes there. What it
/// says depends on who was befriended: the texts' tags `<green>`, `<BadEndGlitch>` and `<NormalEndGlitch>` each count in
/// some endings only.
class CreditsController : public Component {
    COMPONENT(CreditsController, Component)
public:
    bool playOnce = true;
    /// 0 for nobody, 2 for everybody, 1 for all between; -1 until it is asked for.
    int endingType = -1;
    /// From top to bottom: those with a CreditsObject are as high as it says, texts as high as they are.
    std::vector<Ref<Object>> creditObjects;
    Ref<Object> creditsContainer;
    /// The last one that is left stops the credits.
    std::vector<Ref<Object>> finalCreditsObjects;
    Ref<Object> finalCreditsObject;
    /// Where little scenes open.
    Ref<Object> visualOpenPoint;
    Ref<SpriteText> byPellText;
    float initialFadeSeconds = 14.5f;
    float creditScrollSeconds = 60;
    float badEndScrollSeconds = 60;
    bool scrollCreditsBlock = false;
    Vector3 screenTopPoint;
    float creditsTravelDistance = 0;
    /// Units a second.
    float creditsTravelSpeed = 1;
    /// Below a text.
    float creditBlockPadding = 4;
    /// The player gets to keep it.
    Ref<AudioClip> aliceSaveMusic;

    void StartCredits();
    void ProcessByPellText();
    int GetEndingType();
    bool CanShowObject(Ref<CreditsObject> aObject);
    std::string FormatCreditsText(const std::string& aText);
    Ref<Object> GetFinalCreditsObject();
    Ref<Object> GetVisualOpenPoint() const { return visualOpenPoint; }
    Vector3 GetScreenTopPoint();

    void LateFrame() override;

private:
    Routine RollCredits();
    void ProcessText(const Ref<SpriteText>& text);
    void ProcessCreditObjects();
    /// Each player gets it once.
    void SaveSong() const;
};
