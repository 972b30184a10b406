#include "Play.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "game/characters/PartnerManager.h"

TEST_CASE("A friend who goes into a house with the hero, and out again, never ends up in a wall") {
    struct House {
        const char* scene;
        const char* door;
        const char* exit;
    };
    for (const House& house : {House{"ForestArea", "RodazuHouseDoor", "RodazuHouseExit"}, House{"Town", "RamenShopDoor", "RamenShopExit"},
                               House{"Town", "PlayersHouseDoor", "PlayersHouseExit"}, House{"Town", "TallHouseDoor", "TallHouseExit"},
                               House{"Town", "TownTunnelMouth", "BackAlleyExit"}, House{"Lighthouse", "LighthouseDoor", "LighthouseExit"},
                               House{"BlueWoods", "MerchantHouseDoor", "MerchantHouseExit"}}) {
        INFO(house.door);
        Play play(house.scene);
        const Vector2 before = Vector2(Object::Find(house.door)->Position()) + Vector2(0, -1.5f);
        play.PutHero(before);
        PartnerManager::AddPartner("ExploreFriend");
        PartnerManager::SpawnCurrentPartners();
        const Ref<Object> riviz = PartnerManager::GetPartnerObject("ExploreFriend");
        const auto standsFree = [&] {
            const std::vector<Ref<Collider>> all = Physics::OverlapCircle(riviz->Position(), 0.2f);
            return std::ranges::none_of(all, [](const Ref<Collider>& each) { return !each->isTrigger && !each->GetBody(); });
        };
        const auto goThrough = [&](const char* way) {
            play.PutHero(Object::Find(way)->Position());
            const Vector3 target = Object::Find(way)->Get<Collider>()->Bounds().center;
            for (int i = 0; i < 60 && Distance(play.Hero(), target) < 20; ++i) play.WalkTo(target, 1);
        };
        goThrough(house.door);
        CHECK(play.Hero().x > 150);
        CHECK(standsFree());
        play.RunSeconds(1.2f);
        goThrough(house.exit);
        CHECK(play.Hero().x < 150);
        CHECK(standsFree());
    }
}
