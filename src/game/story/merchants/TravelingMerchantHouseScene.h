#pragma once

#include "game/characters/scenes/NpcScene.h"

class AudioClip;
class ChangeColorCurvesArea;
class ColorCurve;
class DisableContainer;
class NPC;
class PlayerAnimationInteraction;
class Sprite;
class SpriteRenderer;

/// Somebody is in the merchant's house at night. There are two of them: the player and Riviz. Then the light goes on.
class TravelingMerchantHouseScene : public NpcScene {
    COMPONENT(TravelingMerchantHouseScene, NpcScene)
public:
    Ref<ColorCurve> lightsOnColor;
    Ref<DisableContainer> lightsOnDisable;
    Ref<AudioClip> lightsOnSound;
    Ref<SpriteRenderer> stolenArmor;
    Ref<Sprite> stolenArmorSprite;
    // The same Riviz, before and after.
    Ref<NPC> rivizStealing;
    Ref<NPC> rivizOnCouch;
    Ref<Object> teapot;
    Ref<Object> merchantJumpPoint1;
    Ref<PlayerAnimationInteraction> couchInteraction;
    Ref<NpcScene> postRivizScene;
    Ref<ChangeColorCurvesArea> livingRoomColorCurve;
    /// Who leaves by here hasn't heard about the armour.
    Ref<PlayerAreaCheck> leaveEarlyCheck;
    bool hasHadArmorTalk = false;

    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void EndScene() override;
    void FirstFrame() override;

    /// What he says about armour, which depends on the garden's flamingo.
    static NextPoint ArmorPoint();
    void LeaveBeforeArmorTalk();
    void DisableLeaveBeforeArmorTalk() { hasHadArmorTalk = true; }

private:
    NextPoint TalkAboutArmor();
    void LightsOn();
    void JumpToCouch();
    void OnLeaveCouch();
};
