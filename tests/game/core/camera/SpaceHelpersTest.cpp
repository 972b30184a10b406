/*
 * Checks helpers that place, turn or copy objects in space: a following camera, a pupil on an eye,
 * figures that face the camera, a stuttering picture, and shadows. Each scene is written out as
 * text, run for a frame or a few, and compared with places worked out by hand. Most of these
 * helpers act while frames run, so a change to an object shows in its followers only after the
 * next one.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/camera/CropFieldOfViewToObject.h"
#include "game/core/camera/FaceCamera3D.h"
#include "game/core/camera/Follow3D.h"
#include "game/world/looks/ModelShadow.h"

TEST_CASE("A camera stands behind its target, seen from what it looks at") {
    struct Case {
        const char* focus;
        Vector3 place;
    };
    // The hero is at (3, 0, 2). With the tower at the origin as focus, the camera goes about 10
    // further out on his far side, to x = 13; with a direction straight up it goes 10 below him,
    // to y = -10.
    for (const Case& each : {Case{"focusTarget: /Tower", {13, 0, -5}}, Case{"focusDirection: [0, 1, 0]", {3, -10, 7}}}) {
        Game game(std::string("- {object: Tower}\n- {object: Hero, at: [3, 0, 2]}\n- {object: Eye, Follow3D: {targetPlayer: false, target: /Hero, ") +
                  each.focus + "}}");
        Object::FindAny<Follow3D>()->MoveInstantly();
        // The way to the tower has a depth of its own.
        CHECK(Distance(Object::Find("Eye")->Position(), each.place) < 2);
        CHECK(Object::Find("Eye")->Position().z == each.place.z);
    }
}

TEST_CASE("A pupil moves over its eye to where the player is") {
    struct Case {
        const char* form;
        float offset;
        Vector3 place;
    };
    // The eye reaches 2 from its middle and the hero is at x = 10, so the pupil sits at 2. An
    // offset of 0.5 draws it in to 1.5 and -1 pushes it out to 3. Too large a value stops at the
    // eye's middle, too low a one at the hero himself.
    for (const Case& each : {Case{"Ball", 0, {2, 0, 0}}, Case{"Ball", 0.5f, {1.5f, 0, 0}}, Case{"Ball", 9, {0, 0, 0}}, Case{"Ball", -1, {3, 0, 0}},
                             Case{"Ball", -99, {10, 0, 0}}, Case{"Box", 0, {2, 0, 0}}}) {
        CAPTURE(each.offset);
        Game game(std::string("- {object: Eye, Solid: {size: [4, 4, 4], form: ") + each.form + "}}\n- {object: Pupil}\n- {object: Hero, at: [10, 0]}\n" +
                  "- {object: Look, LookAtAlong3DSurface: {surface: /Eye, lookObject: /Pupil, usePlayer: false, lookTarget: /Hero, offsetTowardsCenter: " +
                  std::to_string(each.offset) + "}}");
        game.RunFrames(1);
        CHECK(Object::Find("Pupil")->Position() == each.place);
    }
}

TEST_CASE("A figure turns to the camera once, or as long as it is told to") {
    Game game(GameScene(R"(
- {object: Once, at: [5, 0], FaceCamera3D: {scriptEnabled: true, onlyOnStart: true}}
- {object: Always, at: [5, 0], FaceCamera3D: {scriptEnabled: true}}
)"));
    game.RunFrames(2);
    // After its one turn the component removes itself but the rotation stays. That also leaves the
    // other figure's as the one that FindAny gets below.
    CHECK_FALSE(Object::Find("Once")->Get<FaceCamera3D>());
    CHECK_FALSE(Object::Find("Once")->Rotation() == Quaternion());
    Object::FindAny<FaceCamera3D>()->EnableFaceCamera(false);
    game.RunFrames(1);
    // Switching it off puts the figure back upright rather than leaving it in its last turn.
    CHECK(Object::Find("Always")->Rotation() == Quaternion());
}

TEST_CASE("A stuttering camera shows one picture and leaves out the next ones") {
    Game game(
        "- {object: Thing, at: [0, 0, 8]}\n- {object: Eye, Camera: {isOrthographic: false}, CropFieldOfViewToObject: {focusTransform: /Thing, spriteWidth: 8, "
        "frameStutter: true, frames: 2}}");
    const Ref<Camera> camera = Object::Find("Eye")->Get<Camera>();
    std::string shown;
    for (int i = 0; i < 7; ++i) {
        game.RunFrames(1);
        shown += camera->IsEnabled() ? 'x' : '.';
    }
    // With frames at 2, one picture is shown and two are left out, then it starts anew.
    CHECK(shown == "x..x..x");
    // The width of 8 at a distance of 8 gives a tangent of 1, thus 45 degrees to either side.
    CHECK(camera->fieldOfView == doctest::Approx(90));
    // This eighth frame is one of those left out, so the camera is off when the helper is
    // disabled, and must be switched on again by that.
    game.RunFrames(1);
    Object::FindAny<CropFieldOfViewToObject>()->SetEnabled(false);
    CHECK(camera->IsEnabled());
}

TEST_CASE("Shadows and axes follow only as far as they should") {
    Game game(R"(
- {object: Model, at: [5, 5], children: [{object: Arm, at: [1, 2], children: [{object: Hand, at: [0, 1]}]}]}
- {object: Ground, at: [0, 1], children: [{object: Shade, at: [9, 9], ModelShadow: {parentModel: /Model},
   children: [{object: Arm, children: [{object: Hand}]}, {object: Tail, at: [4, 4]}]}]}
- {object: Cart, at: [1, 1], children: [{object: Lamp, LockAxis: {lockXAxis: true}}]}
- {object: Tree, SpriteRenderer: {sprite: trees/leafy_0, flipX: true}, children: [{object: Cast, SpriteRenderer: {}, DynamicShadow: {}}]}
- {object: Controller, tag: GameController, children: [{object: Lighting, rotation: 30, scale: [1, 0.5, 1], LightingSystem: {}}]}
)");
    game.RunFrames(1);
    Object::Find("Cart")->SetPosition(Vector2(7, 8));
    Object::Find("Arm")->SetAngle(90);
    game.RunFrames(1);
    const Ref<Object> shade = Object::Find("Shade");
    // The shadow gives up its own place at (9, 9) and sits on its parent, while its parts take the
    // pose of the model's parts with the same names.
    CHECK(shade->LocalPosition() == Vector3());
    CHECK(shade->Child("Arm")->LocalPosition() == Vector3(1, 2));
    CHECK(shade->Child("Arm")->Angle() == doctest::Approx(90));
    CHECK(shade->Child("Arm/Hand")->LocalPosition() == Vector3(0, 1));
    // The model has no Tail, so this part keeps the place it had.
    CHECK(shade->Child("Tail")->LocalPosition() == Vector3(4, 4));
    // The cart went from (1, 1) to (7, 8); the lamp keeps its x and follows in y.
    CHECK(Object::Find("Lamp")->Position() == Vector3(1, 8));

    const Ref<SpriteRenderer> cast = Object::Find("Cast")->Get<SpriteRenderer>();
    CHECK(cast->sprite->pixels == Sprite::Load("trees/leafy_0")->pixels);
    // The pivot is at the middle of the lower edge, so the shadow turns about the foot of the
    // tree.
    CHECK(cast->sprite->pivot == Vector2(0.5f, 0));
    CHECK(cast->flipX);
    // The angle of 30 and the lengths 1, 0.5 and 1 come from the Lighting object, the lengths with
    // their signs turned.
    CHECK(cast->object->Scale() == Vector3(-1, -0.5f, -1));
    CHECK(cast->object->Angle() == doctest::Approx(30));
}
