/*
 * Puts the player into each room of the fighting ground in turn, and checks that the enemy
 * templates used there are used elsewhere too. The first case moves him between a room's middle
 * and his starting place, so that the enemies below it wake, vanish and wake again before they are
 * killed. The second case runs no frames: it reads scenes and templates as plain text and compares
 * the template paths found in them.
 */
#include <regex>
#include <set>

#include "Game.h"
#include "engine/platform/Files.h"
#include "game/core/player/Player.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/world/conditions/DisableWhenNotHere.h"
#include "game/world/things/Coin.h"

TEST_CASE("Every kind on the fighting ground fights, sleeps with its room, comes back, dies and leaves money") {
    Game game;
    Scenes::Load("FightingGround");
    game.RunSeconds(0.2f);
    const Ref<Player> player = ScenePlayer::player;
    const Vector3 path = player->Position();
    // Health is refilled before each step of 0.1 seconds, so damage can't add up over a stay of
    // several seconds.
    const auto goTo = [&](const Vector3& place, float seconds) {
        player->SetPosition(place);
        for (float passed = 0; passed < seconds; passed += 0.1f) {
            player->SetHealthQuiet(player->maxHealth);
            game.RunSeconds(0.1f);
        }
    };
    for (const Ref<DisableWhenNotHere>& room : Object::FindAll<DisableWhenNotHere>()) {
        CAPTURE(room->object->GetName());
        const Vector3 middle = room->Position();
        goTo(middle, 4);
        goTo(path, 1.5f);
        CHECK(room->object->GetAllBelow<Enemy>().empty());
        goTo(middle, 0.3f);
        const std::vector<Ref<Enemy>> awake = room->object->GetAllBelow<Enemy>();
        if (awake.empty()) continue;
        // Read before the killing, because the player stands in the middle and may pick up coins
        // during the next three seconds.
        const int money = PlayerGear::GetMoney();
        for (const Ref<Enemy>& each : awake) {
            // Some have killed each other.
            if (each) each->Kill();
        }
        goTo(middle, 3);
        // Money may have been collected already or still lie about, so either will do. The inner
        // parentheses are needed because doctest can't take an expression with || apart.
        CHECK((PlayerGear::GetMoney() > money || Object::FindAny<Coin>()));
        for (const Ref<Enemy>& each : awake) CHECK_FALSE(each);
    }
}

TEST_CASE("Whoever can be met on the fighting ground lives somewhere on the island, too") {
    const Game game;
    const auto kindsIn = [](const std::string& file) {
        static const std::regex kind("enemies/[\\w-]+\\.template");
        std::string text;
        REQUIRE(Files::ReadData(file, text));
        std::set<std::string> kinds;
        for (std::sregex_iterator each(text.begin(), text.end(), kind), end; each != end; ++each) kinds.insert(each->str());
        return kinds;
    };
    std::set<std::string> homeless = kindsIn("scenes/FightingGround.scene");
    // An empty set would let the loop at the end pass without checking a single kind, for instance
    // if the pattern matched nothing.
    CHECK(homeless.size() > 20);
    for (const char* ending : {".scene", ".template"}) {
        for (const std::string& file : Files::ListData("", ending)) {
            if (file == "scenes/FightingGround.scene") continue;
            for (const std::string& kind : kindsIn(file)) homeless.erase(kind);
        }
    }
    for (const std::string& kind : homeless) FAIL_CHECK(kind, " stands nowhere else");
}
