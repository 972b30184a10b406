/*
 * Lets one spirit run from view into its despawn trigger, while another, far out of view, must
 * stay exactly where it was put.
 */
#include "game/world/scenery/RunSpirit.h"

#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/ParticleSystem.h"
#include "game/save/SaveManager.h"

TEST_CASE("A spirit runs when it is seen, and only its trail stays a while") {
    Game game(GameScene(R"(
- {object: Exit, at: [7, 0], BoxCollider: {isTrigger: true, size: [2, 2]}}
- {object: Seen, use: props/spirit.template, at: [3, 0], RunSpirit: {despawnTrigger: /Exit, sawSpiritKey: SawSpirit, sawSpiritValue: 2}}
- {object: Unseen, use: props/spirit.template, at: [60, 0], RunSpirit: {runDirection: Left}}
)"));
    game.RunSeconds(0.4f);
    CHECK(Object::Find("Seen")->Position().x > 4);
    CHECK(SaveManager::GetInt("SawSpirit", 0) == 2);
    CHECK(Object::Find("Unseen")->Position().x == 60);
    game.RunSeconds(0.4f);
    CHECK_FALSE(Object::Find("Seen"));
    // One system is the trail left behind by the vanished spirit, the other belongs to the unseen
    // one, which alone remains two seconds later.
    CHECK(Object::FindAll<ParticleSystem>().size() == 2);
    game.RunSeconds(2);
    CHECK(Object::FindAll<ParticleSystem>().size() == 1);
}
