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

/// Somebody who can become a companion: his key in saves and scenes, and the template that his character is made from.
struct Partner {
    RECORD(Partner)

    std::string partnerKey;
    Ref<Object> partnerPrefab;
    /// A few notes of his own, played whenever he joins.
    Ref<AudioClip> joinSound;
};

/// The companions: who they are and who is with the player. The save's list of their keys is the truth; the characters in
/// the scene follow from it. Whoever asks for them gets them: one who is missing is made beside the player.
class PartnerManager : public Component {
    COMPONENT(PartnerManager, Component)
public:
    /// Everyone who can become a companion. The first scene's list counts for the whole run.
    std::vector<Partner> partners;
    /// Objects that each companion made in this scene gets below him.
    std::vector<Ref<Object>> addToPartners;
    /// The sad machine's small body. Once the player owns it as an item it talks like a companion.
    Ref<Object> sadMachinePrefab;

    static RunValue<std::map<std::string, Partner>> partnerMap;
    /// The companions that stand in the scene, in the order in which they joined.
    static RunValue<std::vector<std::pair<std::string, Ref<Object>>>> currentPartnerMap;
    static RunValue<std::vector<Ref<Object>>> addToPartnersInternal;
    /// The scenes of companions in whose areas the player stands.
    static RunValue<std::vector<Ref<PartnerScene>>> activePartnerScenes;
    /// Whether the player's last jump off a ledge was a short hop.
    static inline RunValue<bool> quickJumpDown{false};
    /// Where each stood, seen from the player, at the last RecordPartnerOffsets().
    static RunValue<std::map<std::string, Vector3>> partnerOffsetMap;
    /// The sad machine that the player carries, while he owns it; otherwise unset.
    static inline Ref<NPC> sadMachinePartner;

    // ---- Who is with the player, as the save knows it. ----

    static std::vector<Partner> GetCurrentPartners();
    /// Their keys, with "SadMachine" while the player carries it.
    static std::vector<std::string> GetCurrentPartnerNames();
    static bool IsCurrentPartner(const std::string& aPartnerKey);
    /// The companion with this key joins the party. His character is made when the companions are next asked for.
    static void AddPartner(const std::string& aPartner);
    /// The same for one whose character, `aObject`, stands in the scene already.
    static void AddPartner(const std::string& aPartner, Ref<Object> aObject);
    /// The companion leaves the party, and with him everybody in it who has no character in the scene.
    static void RemovePartner(const std::string& partnerKey);
    /// All leave the party. Their characters stay where they are.
    static void ClearPartners();
    /// For a key that nobody has, the answer has no template.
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
    /// The companions in the scene, and the sad machine if the player carries it.
    static std::vector<Ref<NPC>> GetCurrentPartnerNPCs();
    static Ref<NPC> GetCurrentPartnerNPC(const std::string& aPartnerKey);
    static Ref<NPC> GetSadMachinePartner() { return sadMachinePartner; }
    static Ref<Object> GetSadMachinePartnerObject();
    /// Gives each companion his own distance from the player.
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
    /// All companions make this face, the sad machine too.
    static void SetPartnerExpression(const std::string& aExpression);
    /// The companion says it while the game goes on.
    static void PartnerSayAsynch(const std::string& aPartnerKey, const std::string& aDialogKey);
    static void PartnersFollowPlayer();
    static void PartnerFollowPath(const std::string& partnerKey, Ref<WaypointNodePath> aPath);
    static void PartnersFollowPath(Ref<WaypointNodePath> aPath);
    static void PartnersFollowClose(bool enable);
    /// The companions climb onto the player and ride on him.
    static void PartnersAttachToPlayer();
    static void PartnersGetOffPlayer();
    static void SetJoxxiWorry(float aTime);
    static void StopPartnerCombat();
    /// Joxxi keeps well behind the others.
    static void EnableStudentFoxFarFollow(bool enable);

    // ---- Their scenes. Of those that can play, the highest priority wins, and the first of equals. ----

    static void AddActivePartnerScene(Ref<PartnerScene> aPartnerScene);
    static void RemoveActivePartnerScene(Ref<PartnerScene> aPartnerScene);
    /// What the companion says if the player talks to him here; unset for nothing.
    static Ref<NpcScene> GetActivePartnerScene(const std::string& aPartnerKey);
    static void PlayBestPartnerScene(const std::vector<Ref<PartnerScene>>& partnerScenes);
    /// The player uses the sad machine as an item: it comes out and says what it has to say here.
    static void PlayBestSadMachineScene();
    static void RemoveScenesFromPartnerNpcs();
    static void PullOutSadMachine();
    static void PutAwaySadMachine();

    // ---- Moving with the player. ----

    /// The player jumps off a ledge. At a short hop (`quick`) the companions walk up to the edge, otherwise they stand and stare until he has landed.
    /// Who doesn't dare to jump comes another way.
    static void HandlePlayerJumpDown(const Vector3& startPoint, bool quick);
    /// The player has landed, and the companions who dare to jump come after him.
    static void HandlePlayerLand(const Vector3& landPoint);
    static void RecordPartnerOffsets();
    static void TeleportPartnersWithOffsets();
    /// The player has been moved from `playerOriginalPosition`: the companions are put around him as they stood before, but no further away than `maxDistance`.
    static void JumpPartnersImmediately(const Vector3& playerOriginalPosition, float maxDistance = 999);

    void Created() override;
    void FirstFrame() override;

private:
    static void ClearNullPartnerObjects();
    static void RefreshPersistedPartners();
    void CheckAndSpawnSadMachine();
};
