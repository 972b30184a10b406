/*
 * Follows the sword between its two places, circling the girl at about 1.6 units or hanging 1.9
 * above a player who is near. His distance switches between them: at (18, 0) he is 2 units from
 * her, at (0, 0) he is 20.
 */
#include "game/core/scene/ScenePlayer.h"
#include "game/story/country/SwordGirl.h"

#include "../../characters/People.h"
#include "game/story/country/SwordGirlSword.h"

TEST_CASE("The sword girl's sword hangs over whoever comes near, and circles around her again when he has gone") {
    Game game(TalkScene("- {use: people/sword-girl.template, at: [20, 0]}"));
    // Looks the sword up at the moment of the call, so a check measures where it is by then.
    const auto distance = [](const Vector3& point) { return Distance(Find<SwordGirlSword>("Sword").Position(), point); };
    game.RunSeconds(2);
    const Vector3 girl = Find("SwordGirl").Position();
    CHECK(distance(girl) == doctest::Approx(1.6f).epsilon(0.1));

    MovePlayer({18, 0});
    game.RunSeconds(2);
    CHECK(distance(ScenePlayer::player->Position() + Vector3(0, 1.9f)) < 0.1f);

    MovePlayer({0, 0});
    game.RunSeconds(6);
    CHECK(distance(girl) == doctest::Approx(1.6f).epsilon(0.1));
}
