#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"

class PlayerSlash;
class SlashableWheat;
class WheatFieldSignManager;
class WindTriggerRustle;

/// A field of wheat: bends the stalks that somebody runs through, and cuts those that the player's sword meets.
class WheatManager : public Component {
    COMPONENT(WheatManager, Component)
public:
    Ref<WheatFieldSignManager> signManager;
    /// Unless they are listed, all below its object.
    std::vector<Ref<SlashableWheat>> wheat;
    /// So many stalks are looked at in a frame, however large the field is.
    int wheatUpdateRate = 20;
    int currentWheatUpdateIndex = 0;
    static inline Ref<WheatManager> me;
    std::vector<Ref<WindTriggerRustle>> rustleTriggers;

    void UpdateWheat();
    void OnPlayerSlash(Ref<PlayerSlash> aSlash);
    static bool IsInside(Ref<Collider> collider, const Vector3& point);
    void PreCutWheat(Ref<Collider> collider);
    /// Where there is no wheat, nothing happens.
    static void RegisterWindTrigger(Ref<WindTriggerRustle> aTrigger);

    void Created() override;
    void FirstFrame() override;
    void Frame() override { UpdateWheat(); }
};

/// A part of the field that was cut before the player came.
class WheatPreCut : public Component {
    COMPONENT(WheatPreCut, Component)
public:
    Ref<WheatManager> wheatManager;

    void FirstFrame() override;
};

/// Somebody's blade that goes through the field: at each stroke of its animation it cuts what stands in its area.
class WheatCutter : public Component {
    COMPONENT(WheatCutter, Component)
public:
    void Cut();
};
