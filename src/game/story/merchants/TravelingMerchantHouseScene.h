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

/// The night in the travelling merchant's house: he catches the player, and Riviz stealing his armour. Then he makes light and tea.
class TravelingMerchantHouseScene : public NpcScene {
    COMPONENT(TravelingMerchantHouseScene, NpcScene)
public:
    Ref<ColorCurve> lightsOnColor;
    Ref<DisableContainer> lightsOnDisable;
    Ref<AudioClip> lightsOnSound;
    Ref<SpriteRenderer> stolenArmor;
    Ref<Sprite> stolenArmorSprite;
    // Riviz before the light goes on, and afterwards.
    Ref<NPC> rivizStealing;
    Ref<NPC> rivizOnCouch;
    Ref<Object> teapot;
    Ref<Object> merchantJumpPoint1;
    Ref<PlayerAnimationInteraction> couchInteraction;
    Ref<NpcScene> postRivizScene;
    Ref<ChangeColorCurvesArea> livingRoomColorCurve;
    /// The way out. If the player gets here without having heard about the armour, the merchant tells him now.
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
