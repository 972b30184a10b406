#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class PlayerAreaCheck;
class SpriteRenderer;
class Warp;

/// Stairs between two levels that lie over each other on the screen. Only the level that the player is on has walls and a
/// way out.
class MerchantStairController : public Component {
    COMPONENT(MerchantStairController, Component)
public:
    Ref<PlayerAreaCheck> upperTrigger;
    Ref<PlayerAreaCheck> lowerTriggger;
    Ref<PlayerAreaCheck> middleTrigger;
    Ref<SpriteRenderer> upperSprite;
    Ref<SpriteRenderer> lowerSprite;
    /// Sorting layer of the stairs while they cover the player.
    std::string aboveLayer = "Default 2 Ground";
    std::string startingLayer = "Floor2";
    std::vector<Ref<Collider>> upperWalls;
    std::vector<Ref<Collider>> lowerWalls;
    Ref<Warp> upperWarp;
    Ref<Warp> lowerWarp;

    void OnUpperLevel() { ShowLevel(true); }
    void OnLowerLevel() { ShowLevel(false); }
    void OnMiddle();
    // The same when a thing has come out of a warp there, if it is the player.
    void OnUpperLevel(Ref<Object> aThing);
    void OnLowerLevel(Ref<Object> aThing);
    static void EnableWalls(const std::vector<Ref<Collider>>& walls, bool enable);
    static void SetPartnerLayer(int aLayer);

    void Created() override;

private:
    void ShowLevel(bool isUpper);
};

/// The end of the stairs: when the player enters this trigger area, his companions follow as usual again.
class MerchantStairEndController : public Component {
    COMPONENT(MerchantStairEndController, Component)
public:
    void TriggerEnter(Ref<Collider> other) override;
};
