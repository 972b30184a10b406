#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/core/Component.h"

class NPC;

/// The companions: who they are and who is with the player. The save's list of their keys is the truth; the characters in
/// the scene follow from it.
class PartnerManager : public Component {
    COMPONENT(PartnerManager, Component)
public:
    /// The companions that stand in the scene, in the order in which they joined.
    static inline std::vector<std::pair<std::string, Ref<Object>>> currentPartnerMap;

    static std::vector<std::string> GetCurrentPartnerNames();
    static bool IsCurrentPartner(const std::string& aPartnerKey);
    static std::vector<Ref<NPC>> GetCurrentPartnerNPCs();
    /// All leave. Their characters stay where they are.
    static void ClearPartners();
    /// Without waiting for the player. One who isn't in the scene says nothing.
    static void PartnerSayAsynch(const std::string& aPartnerKey, const std::string& aDialogKey);

    /// The companions come after a player who jumps down a ledge.
    static void HandlePlayerJumpDown(const Vector3& startPoint, bool quick);
    static void HandlePlayerLand(const Vector3& landPoint);
};
