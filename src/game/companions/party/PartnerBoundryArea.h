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

/// The companions go no further than this: they leave the player on one side and join him again on the other.
class PartnerBoundryArea : public Component {
    COMPONENT(PartnerBoundryArea, Component)
public:
    /// But for the first, the names are the companions' keys.
    enum class SpecificPartner { Any, ExploreFriend, StudentFox };

    Ref<PlayerAreaCheck> loosePartnerArea;
    Ref<PlayerAreaCheck> regainPartnerArea;
    /// Those who have left, by their keys.
    std::map<std::string, Ref<Object>> capturedPartners;
    // One scene each time, in order.
    std::vector<Ref<NpcScene>> loosePartnerScenes;
    bool loopLastLoosePartnerScene = false;
    int currentLoosePartnerScene = 0;
    std::vector<Ref<NpcScene>> gainPartnerScenes;
    bool loopLastGainPartnerScene = false;
    int currentGainPartnerScene = 0;
    /// Only this one stays behind.
    SpecificPartner specificPartner = SpecificPartner::Any;
    /// Nobody leaves unless all of them hold.
    std::vector<PersistentValue> showIfValues;
    /// Plays the scene when there are several.
    SpecificPartner scenePartner = SpecificPartner::ExploreFriend;
    // Where the game goes on when it is next loaded.
    Ref<Warp> onGainPartnerWarp;
    Ref<Warp> onLoosePartnerWarp;
    /// It is there only after the story; otherwise only before its end.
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

/// Someone who waits beyond the boundary: once the player has met him, he joins like those who were left there.
class PartnerBoundryAttachment : public Component {
    COMPONENT(PartnerBoundryAttachment, Component)
public:
    Ref<Object> partner;
    std::string partnerKey;
    Ref<PartnerBoundryArea> boundryArea;
    bool once = true;

    void TriggerEnter(Ref<Collider> other) override;
};
