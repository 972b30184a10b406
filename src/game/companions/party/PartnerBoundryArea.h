#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "game/save/PersistentValue.h"

class NpcScene;
class PlayerAreaCheck;
class SceneCapableDialog;
class Warp;

/// A border for companions, as at the nightmare woods: they leave the player in `loosePartnerArea` and join in `regainPartnerArea`.
class PartnerBoundryArea : public Component {
    COMPONENT(PartnerBoundryArea, Component)
public:
    /// But for the first, the names are the companions' keys.
    enum class SpecificPartner { Any, ExploreFriend, StudentFox };

    Ref<PlayerAreaCheck> loosePartnerArea;
    Ref<PlayerAreaCheck> regainPartnerArea;
    /// The companions who wait here for the player, by their keys.
    std::map<std::string, Ref<Object>> capturedPartners;
    // What is said when companions stay behind, and when they join again: one scene each time, in order.
    std::vector<Ref<NpcScene>> loosePartnerScenes;
    bool loopLastLoosePartnerScene = false;
    int currentLoosePartnerScene = 0;
    std::vector<Ref<NpcScene>> gainPartnerScenes;
    bool loopLastGainPartnerScene = false;
    int currentGainPartnerScene = 0;
    /// Only this companion stays behind.
    SpecificPartner specificPartner = SpecificPartner::Any;
    /// Nobody stays behind unless all of these hold.
    std::vector<PersistentValue> showIfValues;
    /// Who speaks when several companions stay behind or join.
    SpecificPartner scenePartner = SpecificPartner::ExploreFriend;
    // Once companions have joined or stayed behind, a saved game goes on at these.
    Ref<Warp> onGainPartnerWarp;
    Ref<Warp> onLoosePartnerWarp;
    /// True: the border exists only in the post-game. False: only before that.
    bool postGameBoundry = false;

    void LoosePartner();
    void GainPartner();
    bool AreAllPersistentValuesMet() const;
    void PlayScene(Ref<SceneCapableDialog> aNpc, const std::vector<Ref<NpcScene>>& aSceneArray, int index, bool loopLast);
    void PlayScene(Ref<SceneCapableDialog> aNpc, Ref<NpcScene> aScene);
    void PlayLooseScene(Ref<SceneCapableDialog> aNpc);
    void PlayGainScene(Ref<SceneCapableDialog> aNpc);
    void SetPartnerObject(Ref<Object> aNpc, const std::string& aPartnerKey) { capturedPartners[aPartnerKey] = aNpc; }
    int GetCurrentGainScene() const { return currentGainPartnerScene; }
    int GetCurrentLooseScene() const { return currentLoosePartnerScene; }

    void FirstFrame() override;

private:
    void CheckPostgame();
};

/// When the player enters this area, `partner` counts as a companion whom he left at the border, and can join him there.
class PartnerBoundryAttachment : public Component {
    COMPONENT(PartnerBoundryAttachment, Component)
public:
    Ref<Object> partner;
    std::string partnerKey;
    Ref<PartnerBoundryArea> boundryArea;
    bool once = true;

    void TriggerEnter(Ref<Collider> other) override;
};
