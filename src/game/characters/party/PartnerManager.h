#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"
#include "engine/data/Record.h"
#include "game/core/entities/Direction.h"

class AudioClip;
class NPC;
class NpcScene;
class PartnerScene;
class WaypointNodePath;

struct Partner {
    RECORD(Partner)

    std::string partnerKey;
    Ref<Object> partnerPrefab;
    /// His few notes, whenever he comes along anew.
    Ref<AudioClip> joinSound;
};

/// The companions: who they are and who is with the player. The save's list of their keys is the truth; the characters in
/// the scene follow from it. Whoever asks for them gets them: one who is missing is made beside the player.
class PartnerManager : public Component {
    COMPONENT(PartnerManager, Component)
public:
    /// Everyone who can become one. The first scene's list counts for the whole run.
    std::vector<Partner> partners;
    /// What each companion carries in this scene.
    std::vector<Ref<Object>> addToPartners;
    Ref<Object> sadMachinePrefab;

    static RunValue<std::map<std::string, Partner>> partnerMap;
    /// The companions that stand in the scene, in the order in which they joined.
    static RunValue<std::vector<std::pair<std::string, Ref<Object>>>> currentPartnerMap;
    static RunValue<std::vector<Ref<Object>>> addToPartnersInternal;
    /// Those in whose area the player is.
    static RunValue<std::vector<Ref<PartnerScene>>> activePartnerScenes;
    static inline RunValue<bool> quickJumpDown{false};
    static RunValue<std::map<std::string, Vector3>> partnerOffsetMap;
    /// The machine that the player carries, while he owns it.
    static inline Ref<NPC> sadMachinePartner;

    // ---- Who is with the player, as the save knows it. ----

    static std::vector<Partner> GetCurrentPartners();
    /// With the machine.
    static std::vector<std::string> GetCurrentPartnerNames();
    static bool IsCurrentPartner(const std::string& aPartnerKey);
    /// Joins, and is made when the companions are next asked for.
    static void AddPartner(const std::string& aPartner);
    /// Someone who stands in the scene joins.
    static void AddPartner(const std::string& aPartner, Ref<Object> aObject);
    /// Who isn't in the scene leaves as well.
    static void RemovePartner(const std::string& partnerKey);
    /// All leave. Their characters stay where they are.
    static void ClearPartners();
    /// Without a template for one who doesn't exist.
    static Partner GetPartner(const std::string& aPartnerKey);

    // ---- Their characters. ----

    static void TrySpawnPartnerOnStart();
    static void SpawnCurrentPartners();
    static void SpawnPartner(const std::string& aPartnerKey, const Vector3& position);
    static void DestroyPartnerObjects();
    static void RemoveCurrentPartnerObject(const std::string& aPartner);
    /// Unset for one who isn't in the scene.
    static Ref<Object> GetPartnerObject(const std::string& aPartnerKey);
    static std::vector<Ref<Object>> GetCurrentPartnerObjects();
    /// With the machine.
    static std::vector<Ref<NPC>> GetCurrentPartnerNPCs();
    static Ref<NPC> GetCurrentPartnerNPC(const std::string& aPartnerKey);
    static Ref<NPC> GetSadMachinePartner() { return sadMachinePartner; }
    static Ref<Object> GetSadMachinePartnerObject();
    /// Each walks at his own distance from the player.
    static void RefreshPartnerFollowOrder();

    // ---- What all of them do, or one who is named. ----

    /// Whether they may act on their own: see Claims.
    static void EnablePartnerAgency(bool enable, Component* who = nullptr);
    static void PartnerFollowThroughWarp();
    static void OnPartnerPostWarp(Ref<Object> aPartner, const Vector3& aOldPosition);
    static void PartnersFaceDirection(Direction direction);
    static void PartnerFaceDirection(const std::string& partnerKey, Direction direction);
    static void PartnersFacePoint(const Vector3& aPoint);
    static void PartnersFacePlayer();
    static void SetPartnersLookTarget(Ref<Object> aTarget);
    static void ResetPartnersLookTarget();
    static void SetPartnersInteractive(bool enable);
    static void PartnerAnimTrigger(const std::string& partnerKey, const std::string& aTrigger);
    static void PartnerAnimState(const std::string& partnerKey, const std::string& aState);
    static void PartnersAnimState(const std::string& aState);
    static void PartnerExpression(const std::string& partnerKey, const std::string& aExpression);
    /// All take it, the machine too.
    static void SetPartnerExpression(const std::string& aExpression);
    /// Without waiting for the player.
    static void PartnerSayAsynch(const std::string& aPartnerKey, const std::string& aDialogKey);
    static void PartnersFollowPlayer();
    static void PartnerFollowPath(const std::string& partnerKey, Ref<WaypointNodePath> aPath);
    static void PartnersFollowPath(Ref<WaypointNodePath> aPath);
    static void PartnersFollowClose(bool enable);
    /// They ride on him.
    static void PartnersAttachToPlayer();
    static void PartnersGetOffPlayer();
    static void SetJoxxiWorry(float aTime);
    static void StopPartnerCombat();
    /// She keeps well behind the others.
    static void EnableStudentFoxFarFollow(bool enable);

    // ---- Their scenes. Of those that can play, the highest priority wins, and the first of equals. ----

    static void AddActivePartnerScene(Ref<PartnerScene> aPartnerScene);
    static void RemoveActivePartnerScene(Ref<PartnerScene> aPartnerScene);
    /// What a companion has to say here; unset for nothing.
    static Ref<NpcScene> GetActivePartnerScene(const std::string& aPartnerKey);
    static void PlayBestPartnerScene(const std::vector<Ref<PartnerScene>>& partnerScenes);
    /// The player asks the machine.
    static void PlayBestSadMachineScene();
    static void RemoveScenesFromPartnerNpcs();
    static void PullOutSadMachine();
    static void PutAwaySadMachine();

    // ---- Moving with the player. ----

    /// Where he jumps off a ledge. Unless it is a short hop they wait for him to land.
    static void HandlePlayerJumpDown(const Vector3& startPoint, bool quick);
    /// They come after him.
    static void HandlePlayerLand(const Vector3& landPoint);
    static void RecordPartnerOffsets();
    static void TeleportPartnersWithOffsets();
    /// After the player has been moved: they are where they were around him, but no further away than this.
    static void JumpPartnersImmediately(const Vector3& playerOriginalPosition, float maxDistance = 999);

    void Created() override;
    void FirstFrame() override;

private:
    static void ClearNullPartnerObjects();
    static void RefreshPersistedPartners();
    void CheckAndSpawnSadMachine();
};
