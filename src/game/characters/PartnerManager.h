#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Record.h"

class NPC;

struct Partner {
    RECORD(Partner)

    std::string partnerKey;
    Ref<Object> partnerPrefab;
};

/// The companions: who they are and who is with the player. The save's list of their keys is the truth; the characters in
/// the scene follow from it.
class PartnerManager : public Component {
    COMPONENT(PartnerManager, Component)
public:
    /// Everyone who can become one. The first scene's list counts for the whole run.
    std::vector<Partner> partners;
    static inline std::map<std::string, Partner> partnerMap;
    /// The companions that stand in the scene, in the order in which they joined.
    static inline std::vector<std::pair<std::string, Ref<Object>>> currentPartnerMap;

    static std::vector<std::string> GetCurrentPartnerNames();
    static bool IsCurrentPartner(const std::string& aPartnerKey);
    /// Unset for one who isn't in the scene.
    static Ref<Object> GetPartnerObject(const std::string& aPartnerKey);
    static std::vector<Ref<NPC>> GetCurrentPartnerNPCs();
    static void EnablePartnerAgency(bool enable);
    /// All leave. Their characters stay where they are.
    static void ClearPartners();
    /// Without waiting for the player. One who isn't in the scene says nothing.
    static void PartnerSayAsynch(const std::string& aPartnerKey, const std::string& aDialogKey);
    /// Where he jumps off; they stay until he has landed.
    static void HandlePlayerJumpDown(const Vector3&, bool) {}
    /// The companions come after a player who has jumped down a ledge.
    static void HandlePlayerLand(const Vector3& landPoint);

    void Created() override;
};
