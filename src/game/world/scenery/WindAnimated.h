#pragma once

#include "game/core/entities/StaticEntity.h"

/// A plant that swings in the wind, picture by picture. A gust bends it further and faster, and dies away by itself.
class WindAnimated : public StaticEntity {
    COMPONENT(WindAnimated, StaticEntity)
public:
    /// Seconds that a picture stays when the air is calm.
    float baseWindSpeed = 2;
    float currentWindSpeed = 2;
    /// From upright to most bent.
    std::vector<Ref<Sprite>> windSprites;
    Ref<SpriteRenderer> mainRenderer;
    /// How many pictures far the plant swings now.
    int windLevel = 1;
    int baseWindLevel = 1;
    int currentWindFrame = 0;
    int currentWindAnimDirection = 1;
    int maxWindFrames = 0;
    float windSpeedIncrments = 0;
    float nextWindFrameTime = 0;

    void SetWindLevel(int aLevel);
    void SetWindSpeed();
    void SetNextWindFrame();
    void SetWindFrame(int aFrame);

    void Created() override;
    void Frame() override;
};
