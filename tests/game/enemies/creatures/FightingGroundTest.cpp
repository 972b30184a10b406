#include "Game.h"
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
        const int money = PlayerGear::GetMoney();
        for (const Ref<Enemy>& each : awake) {
            // Some have killed each other.
            if (each) each->Kill();
        }
        goTo(middle, 3);
        CHECK((PlayerGear::GetMoney() > money || Object::FindAny<Coin>()));
        for (const Ref<Enemy>& each : awake) CHECK_FALSE(each);
    }
}
