/*
 * Hands the golem topic to the townsfolk, the ramen chef and the kid, and picks the sword head's
 * lines by how many golems have died. Prepare() sets up the others and starts counting the extra
 * golems' deaths, which GetNextPoint() adds to the saved number. Until the action
 * "setJoxxiEndScene" clears repeatFirstDialog, GetNextPoint() gives the starting dialog whatever
 * the counts are.
 */
#include "game/story/country/SwordHeadTownScene3.h"

#include "engine/core/Instantiate.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/core/entities/Hittable.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/town/InsultKid1_Rail.h"
#include "game/story/town/RamenChef.h"

static constexpr const char* TOPIC = "tinyGolems";

void SwordHeadTownScene3::Prepare() {
    Base::Prepare();
    for (const Ref<NPC>& each : townsfolk) {
        if (each) each->SetScene(Instantiate(townsfolkScenePrefab, each->Position(), {}, each->object)->Get<NpcScene>());
    }
    if (ramenChef) ramenChef->customScene = TOPIC;
    if (insultKid) insultKid->customInsult = TOPIC;
    for (const Ref<Hittable>& each : extraTinyGolems) {
        if (each) each->OnHittableDestroy({this, [this] { ++extraGolemDeaths; }});
    }
    Objects::Destroy(removeObjects);
}

NextPoint SwordHeadTownScene3::GetNextPoint(const std::string& point) {
    if (repeatFirstDialog) return startingDialogKey;
    const std::string killedTiny = "townSceneThreeKilledTiny";
    const std::string killedBoth = killedTiny + "AndBig";
    // Four dead small golems are needed, from the save and this scene together: 3 saved and 1
    // extra are enough, 2 and 1 are not. With three big ones as well, the line about both comes
    // first. Each line is given only while it is unsaid.
    if (SaveManager::GetInt("TinySwordGolemsKilled", 0) + extraGolemDeaths < 4) return Base::GetNextPoint(point);
    if (SaveManager::GetInt("SwordGolemsKilled", 0) >= 3 && !GetNPC()->HasSaidDialogLine(killedBoth)) return killedBoth;
    return GetNPC()->HasSaidDialogLine(killedTiny) ? Base::GetNextPoint(point) : killedTiny;
}

void SwordHeadTownScene3::PerformCustomAction(const std::string& anAction) {
    if (anAction == "setEndVariables") Story::swordHeadTown = SwordHeadTown::Third;
    if (anAction != "setJoxxiEndScene") return;
    SetJoxxiEndScene();
    repeatFirstDialog = false;
}

REGISTER_COMPONENT(SwordHeadTownScene3, FIELDS(townsfolkScenePrefab, townsfolk, ramenChef, insultKid, extraTinyGolems, removeObjects, repeatFirstDialog))
