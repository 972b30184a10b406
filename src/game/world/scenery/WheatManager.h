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
    /// The stalks of the field. Empty: all below its object.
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
    /// Stalks near `aTrigger` bend from now on. Without a field in the scene, nothing happens.
    static void RegisterWindTrigger(Ref<WindTriggerRustle> aTrigger);

    void Created() override;
    void FirstFrame() override;
    void Frame() override { UpdateWheat(); }
};

/// Cuts the wheat in its area when the scene starts, so that the player finds that part of the field mown.
class WheatPreCut : public Component {
    COMPONENT(WheatPreCut, Component)
public:
    Ref<WheatManager> wheatManager;

    void FirstFrame() override;
};

/// The blade of a mowing golem: at each stroke its animation calls Cut, which cuts the wheat in its area.
class WheatCutter : public Component {
    COMPONENT(WheatCutter, Component)
public:
    void Cut();
};
