/*
 * Parts companions from the player in one area and gives them back in another. LoosePartner takes
 * them out of the party and keeps their objects in `capturedPartners`; GainPartner empties that
 * map and makes them partners again. PartnerBoundryAttachment can enter a companion into the same
 * map without LoosePartner. Either way a spawn point can be set and the next scene of a list
 * played.
 */
#include "game/companions/party/PartnerBoundryArea.h"

#include <utility>

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/scenes/NpcScene.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/PlayerAreaCheck.h"
#include "game/world/ways/Warp.h"

// Any gives a name that is no companion's key, so LoosePartner tests for Any before it compares
// keys.
static const std::string& KeyOf(PartnerBoundryArea::SpecificPartner partner) {
    return EnumNames<PartnerBoundryArea::SpecificPartner>()[static_cast<size_t>(partner)];
}

/// Whoever stays behind says so in the picture, however slowly he followed.
static constexpr float FarthestBehind = 4;

void PartnerBoundryArea::FirstFrame() {
    CheckPostgame();
    if (loosePartnerArea) loosePartnerArea->OnPlayerEnter({this, &PartnerBoundryArea::LoosePartner});
    if (regainPartnerArea) regainPartnerArea->OnPlayerEnter({this, &PartnerBoundryArea::GainPartner});
}

// The border stays only where both values agree: with `postGameBoundry` false, it is gone once the
// post-game has begun.
void PartnerBoundryArea::CheckPostgame() {
    if (Story::postGame != postGameBoundry) object->Destroy();
}

bool PartnerBoundryArea::AreAllPersistentValuesMet() const { return PersistentValue::AreAllTrue(showIfValues); }

void PartnerBoundryArea::LoosePartner() {
    const bool isAny = specificPartner == SpecificPartner::Any;
    if (!AreAllPersistentValuesMet() || (!isAny && !PartnerManager::IsCurrentPartner(KeyOf(specificPartner)))) return;
    // Comes before the loop, while those who will stay behind still belong to the party.
    PartnerManager::JumpPartnersImmediately(ScenePlayer::player->Position(), FarthestBehind);
    Ref<NPC> speaker;
    for (const Partner& each : PartnerManager::GetCurrentPartners()) {
        const std::string& key = each.partnerKey;
        if (!isAny && key != KeyOf(specificPartner)) continue;
        const Ref<Object> partner = PartnerManager::GetPartnerObject(key);
        // The object is kept before the partner is removed, and it isn't destroyed, so GainPartner
        // can find it again.
        SetPartnerObject(partner, key);
        PartnerManager::RemovePartner(key);
        const Ref<NPC> npc = partner ? partner->Get<NPC>() : nullptr;
        if (!npc) continue;
        npc->SetPartner(false);
        if (key == KeyOf(isAny ? scenePartner : specificPartner)) speaker = npc;
    }
    if (onLoosePartnerWarp) onLoosePartnerWarp->SetAsSpawnPoint();
    // The scene starts after the loop, when all who stay behind have left the party.
    if (speaker) PlayLooseScene(speaker);
}

void PartnerBoundryArea::GainPartner() {
    // Emptying the map first means that entering the area again does nothing until somebody has
    // been left behind anew.
    const std::map<std::string, Ref<Object>> partners = std::exchange(capturedPartners, {});
    if (partners.empty()) return;
    for (const auto& [key, partner] : partners) {
        const Ref<NPC> npc = partner ? partner->Get<NPC>() : nullptr;
        if (!npc) continue;
        npc->SetPartner(true);
        // Somebody who waited alone speaks whatever `scenePartner` says. Of several, the one with
        // that key does, so at most one scene starts.
        if (partners.size() == 1 || key == KeyOf(scenePartner)) PlayGainScene(npc);
    }
    if (onGainPartnerWarp) onGainPartnerWarp->SetAsSpawnPoint();
}

void PartnerBoundryArea::PlayLooseScene(Ref<SceneCapableDialog> aNpc) {
    PlayScene(aNpc, loosePartnerScenes, currentLoosePartnerScene++, loopLastLoosePartnerScene);
}

void PartnerBoundryArea::PlayGainScene(Ref<SceneCapableDialog> aNpc) {
    PlayScene(aNpc, gainPartnerScenes, currentGainPartnerScene++, loopLastGainPartnerScene);
}

void PartnerBoundryArea::PlayScene(Ref<SceneCapableDialog> aNpc, const std::vector<Ref<NpcScene>>& aSceneArray, int index, bool loopLast) {
    // With two scenes, the first two times play one each. From the third on, the last is repeated
    // if `loopLast` is set; otherwise nobody speaks. The callers count on in either case.
    if (index < static_cast<int>(aSceneArray.size())) PlayScene(aNpc, aSceneArray[static_cast<size_t>(index)]);
    else if (loopLast && !aSceneArray.empty()) PlayScene(aNpc, aSceneArray.back());
}

void PartnerBoundryArea::PlayScene(Ref<SceneCapableDialog> aNpc, Ref<NpcScene> aScene) {
    // An unset entry in the list still uses up its turn, and passes in silence.
    if (aScene) aNpc->PlayScene(aScene);
}

void PartnerBoundryAttachment::TriggerEnter(Ref<Collider> other) {
    // The exchange stands last, so `once` is spent only when the player enters and both references
    // are set. Another collider leaves it as it is.
    if (!other->Get<Player>() || !partner || !boundryArea || !std::exchange(once, false)) return;
    boundryArea->SetPartnerObject(partner, partnerKey);
}

REGISTER_COMPONENT(PartnerBoundryArea,
                   FIELDS(loosePartnerArea, regainPartnerArea, loosePartnerScenes, loopLastLoosePartnerScene, gainPartnerScenes, loopLastGainPartnerScene,
                          specificPartner, showIfValues, scenePartner, onGainPartnerWarp, onLoosePartnerWarp, postGameBoundry))
REGISTER_COMPONENT(PartnerBoundryAttachment, FIELDS(partner, partnerKey, boundryArea, once))
