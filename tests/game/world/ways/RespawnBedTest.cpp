/*
 * Loads a scene with a bed as the spawn point and tests when the player gets out of it. In bed he
 * is hidden and has no control. A push on the stick gets him up, but not too soon after a
 * nightmare, and the bed must free him if it is switched off.
 */
#include "game/world/ways/RespawnBed.h"

#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"

TEST_CASE("The player wakes in bed and climbs out when he pushes the stick") {
    Game game(GameScene("- {object: Bed, at: [10, 0], use: props/respawn-bed.template}"));
    SaveManager::SetSpawnPointByName("Bed");
    Scenes::Load("Test");
    game.RunFrames(2);
    const Ref<PlayerControl> control = ScenePlayer::playerControl;
    const Ref<RespawnBed> bed = Object::FindAny<RespawnBed>();
    CHECK(control->Position().x == doctest::Approx(10));
    const auto isFree = [&] { return control->PlayerControlEnabled() && control->GetRenderer()->IsEnabled(); };
    // The axis goes back to 0, so that one push isn't still held when a later moment is tested.
    const auto push = [&] {
        VirtualInput::UpdateAxis("Horizontal", 0.3f);
        game.RunFrames(2);
        VirtualInput::UpdateAxis("Horizontal", 0);
    };
    CHECK_FALSE(isFree());

    SUBCASE("after a good night") {
        game.RunSeconds(1);
        push();
        CHECK_FALSE(isFree());
        game.RunSeconds(1);
    }
    SUBCASE("after a nightmare only when he has found his breath") {
        push();
        game.RunSeconds(1);
        bed->TriggerImmediatNightmareWake();
        game.RunSeconds(1);
        push();
        game.RunSeconds(1);
        CHECK_FALSE(isFree());
        // The push a second after the nightmare was ignored. The next comes about four seconds
        // after it and works.
        game.RunSeconds(2);
        push();
        game.RunSeconds(1);
    }
    SUBCASE("or when the bed goes") { bed->object->SetActive(false); }
    CHECK(isFree());
}
