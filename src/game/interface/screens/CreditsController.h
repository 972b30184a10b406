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
    /// 0 for an ending without friends, 2 for the one with all three, 1 for all between; -1 until it is asked for.
    int endingType = -1;
    /// The blocks from top to bottom: those with a CreditsObject are as high as it says, texts as high as they are.
    std::vector<Ref<Object>> creditObjects;
    Ref<Object> creditsContainer;
    /// The credits stop at the last of these that the ending shows.
    std::vector<Ref<Object>> finalCreditsObjects;
    Ref<Object> finalCreditsObject;
    /// The height at which the little scenes between the texts open: see CreditsVisual.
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
    /// The gap below a text.
    float creditBlockPadding = 4;
    /// Alice's song. Players who have talked with her in the final fight get it as a file.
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
    /// Writes the song into the player's folder, once for each player.
    void SaveSong() const;
};
