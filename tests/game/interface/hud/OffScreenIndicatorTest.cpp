/*
 * Moves a target around the view and checks where the arrow for it stands, how it is turned and
 * when it hides.
 */
#include "game/interface/hud/OffScreenIndicator.h"

#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/interface/hud/DirectionalIndicator.h"

TEST_CASE("An arrow at the screen's edge points at who is outside") {
    Game game(GameScene(R"(
- {object: Pointer, at: [50, 50], use: effects/off-screen-arrow.template}
- {object: Target, at: [3, 0]}
)"));
    const Ref<Object> target = Object::Find("Target");
    game.RunSeconds(1.5f);
    const float width = SceneCamera::GetRealWorldScreenWidth(), height = SceneCamera::GetRealWorldScreenHeight();
    OffScreenIndicator::AddIndicator(target, Object::Find("Pointer")->Get<DirectionalIndicator>());
    // Adding the same target twice, and removing it twice at the end, must do no harm; targets
    // holds one arrow under each target.
    OffScreenIndicator::AddIndicator(target, Object::Find("Pointer")->Get<DirectionalIndicator>());
    const Ref<DirectionalIndicator> arrow = OffScreenIndicator::targets[target];
    CHECK(arrow->hidden);

    const auto lookAt = [&](Vector2 offset) {
        target->SetPosition(Vector2(Object::FindAny<OffScreenIndicator>()->Position()) + offset);
        game.RunFrames(2);
        return Vector2(arrow->Position()) - Vector2(Object::FindAny<OffScreenIndicator>()->Position());
    };
    const Vector2 right = lookAt({30, 0});
    // The arrow stops 1.75 short of the edge: in a view 20 wide, a target 30 to the right puts it
    // at 8.25. Turned to 270 degrees, it points right.
    CHECK(right.x == doctest::Approx(width / 2 - 1.75f).epsilon(0.001));
    CHECK(right.y == doctest::Approx(0).epsilon(0.001));
    CHECK(arrow->arrow->Angle() == doctest::Approx(270).epsilon(0.001));
    CHECK(lookAt({0, -30}).y == doctest::Approx(1.75f - height / 2).epsilon(0.001));
    CHECK_FALSE(arrow->hidden);

    // A target whose centre is 0.4 past the edge still counts as seen, so its arrow hides.
    lookAt({width / 2 + 0.4f, 0});
    CHECK(arrow->hidden);
    // Out again, it waits for its next blink.
    lookAt({30, 0});
    CHECK(arrow->renderers[0]->color.a == 0);
    game.RunSeconds(0.3f);

    OffScreenIndicator::RemoveIndicator(target);
    OffScreenIndicator::RemoveIndicator(target);
    CHECK_FALSE(arrow);
}
