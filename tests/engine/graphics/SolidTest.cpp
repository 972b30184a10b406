/*
 * Draws small scenes in perspective into 100 by 100 pictures and compares single pixels with the
 * expected colours. Each test adds its objects to the same camera, sets from code what the scene
 * text leaves out, such as meshes, materials and fog, and only then runs one frame and reads the
 * picture. The pixels follow from the 90 degree view: at a distance d, 50 pixels span d units,
 * counted from the middle, with row 0 at the top.
 */
#include "Pictures.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/Tube.h"

namespace {
/// A camera that looks north over the ground, 2 above it.
const std::string NorthwardCamera = R"(
- object: Camera
  at: [0, -10, -2]
  rotation: [-90, 0, 0]
  Camera: {isOrthographic: false, fieldOfView: 90, farPlane: 100, background: [0, 0, 1]}
)";

/// From black over green to white.
Ref<Material> Shades() {
    // A surface picks one of the three texels by its brightness, so each check can expect a pure
    // colour.
    const Ref<Material> material = Material::Make("shades", Material::Kind::Palette);
    material->texture = Texture::Make("shades", 3, 1, {0, 0, 0, 255, 0, 255, 0, 255, 255, 255, 255, 255});
    return material;
}

Ref<Mesh> Cube() {
    // Eight corners shared by twelve triangles. All of them turn the same way as seen from
    // outside; a new one must too, or it would face inward.
    return Mesh::Make("cube", {{-1, -1, -1}, {1, -1, -1}, {1, 1, -1}, {-1, 1, -1}, {-1, -1, 1}, {1, -1, 1}, {1, 1, 1}, {-1, 1, 1}},
                      {{0, 5, 4, 0, 1, 5, 1, 6, 5, 1, 2, 6, 2, 7, 6, 2, 3, 7, 3, 4, 7, 3, 0, 4, 0, 2, 1, 0, 3, 2, 4, 5, 6, 4, 6, 7}});
}
}

TEST_CASE("Solid things hide what lies behind them, sprites stand by distance, and what lies over the effects is always seen") {
    // The cube's front is 9 away and spans about columns 44 to 56. Before, 7 away, covers 43 to
    // 50, and Behind, 13 away, 41 to 65. Their orders, -9 and 9, would stack them the other way
    // round if order outweighed distance.
    const auto game = PictureGame(NorthwardCamera + R"(
- {object: Solid, at: [0, 0, -2], MeshRenderer: {}}
- {object: Before, at: [-0.5, -3, -2], rotation: [-90, 0, 0], MeshQuad: {color: red, order: -9}}
- {object: Behind, at: [0.8, 3, -2], rotation: [-90, 0, 0], scale: [6, 1, 1], MeshQuad: {color: yellow, order: 9}}
- {object: ThroughIt, at: [3, 4, -2.9], rotation: [-90, 0, 0], scale: [6, 0.6, 1], MeshQuad: {color: [1, 0, 1], maskUse: Inside}}
- {object: Over, at: [0, 50, -2], rotation: [-90, 0, 0], scale: [4, 4, 1], MeshQuad: {color: white, sortingLayer: SpriteUI}}
)",
                                  100, 100);
    // Without a game that can draw, the test ends here and checks nothing.
    if (!game) return;
    Object::FindAny<Camera>()->lastWithEffects = "Default";
    const Ref<MeshRenderer> solid = Object::FindAny<MeshRenderer>();
    solid->mesh = Cube();
    solid->materials = {Shades()};
    game->RunFrames(1);
    const Ref<Texture> picture = Picture();
    CHECK(picture->PixelAt(46, 50) == Color(1, 0, 0));
    // Row 53 lies below Behind and still on the cube, which is black as no light shines.
    CHECK(picture->PixelAt(54, 53) == Color(0, 0, 0));
    CHECK(picture->PixelAt(62, 50) == Color(1, 1, 0));
    // Over is 60 away and behind the cube, but its layer comes after the last one with effects.
    CHECK(picture->PixelAt(50, 50) == Color(1, 1, 1));
    CHECK(picture->PixelAt(10, 50) == Color(0, 0, 1));
    // What shows through solid things isn't there beside them.
    CHECK(picture->PixelAt(53, 47) == Color(1, 0, 1));
    // ThroughIt spans this pixel too, but its mask lets it show only where the cube covers it.
    CHECK(picture->PixelAt(62, 47) == Color(0, 0, 1));
}

TEST_CASE("How brightly a light falls on a surface picks its colour") {
    const auto game = PictureGame(NorthwardCamera + R"(
- {object: Light, rotation: [-90, 0, 0], Light: {rim: 0}}
- {object: Solid, at: [0, 0, -2], MeshRenderer: {}}
- {object: Leg, Tube: {points: [[5, 0, -6], [4, 0, -4], [5, 0, 0]]}}
)",
                                  100, 100);
    if (!game) return;
    const Ref<MeshRenderer> solid = Object::FindAny<MeshRenderer>();
    solid->mesh = Cube();
    const Ref<Tube> leg = Object::FindAny<Tube>();
    solid->material = leg->material = Shades();
    const Ref<Light> light = Object::FindAny<Light>();
    // The light shines north like the camera looks, straight onto the cube's front. A strength of
    // 2 still ends at the last texel, white.
    for (const auto& [strength, color] : {std::pair{0.1f, Color(0, 0, 0)}, {0.6f, Color(0, 1, 0)}, {2.0f, Color(1, 1, 1)}}) {
        light->strength = strength;
        game->RunFrames(1);
        CHECK(Picture()->PixelAt(50, 50) == color);
        // The leg is 10 away, where a unit is 5 pixels: column 71 and row 40 are its bend near x 4
        // and z -4.
        CHECK(Picture()->PixelAt(71, 40) == color);
    }
    // From behind it is dark.
    light->object->SetRotation(Quaternion::FromAngles({90, 0, 0}));
    game->RunFrames(1);
    CHECK(Picture()->PixelAt(50, 50) == Color(0, 0, 0));
}

TEST_CASE("A sky stands round the camera, and fog hides what is far away") {
    const auto game = PictureGame(NorthwardCamera + R"(
- {object: Near, at: [-2, -5, -2], rotation: [-90, 0, 0], MeshQuad: {color: red}}
- {object: Middle, at: [0, 5, -2], rotation: [-90, 0, 0], scale: [4, 4, 1], MeshQuad: {color: red}}
- {object: Far, at: [30, 60, -2], rotation: [-90, 0, 0], scale: [20, 20, 1], MeshQuad: {color: red}}
)",
                                  100, 100);
    if (!game) return;
    const Ref<Camera> camera = Object::FindAny<Camera>();
    camera->fogStart = 10;
    camera->fogEnd = 20;
    camera->clearing = Camera::Clearing::Sky;
    camera->sky = Material::Make("sky", Material::Kind::Plain);
    // Green in the west and north, yellow in the east.
    camera->sky->texture = Texture::Make(
        "sky", 8, 1, {0, 255, 0, 255, 0, 255, 0, 255, 0, 255, 0, 255, 0, 255, 0, 255, 255, 255, 0, 255, 255, 255, 0, 255, 255, 255, 0, 255, 255, 255, 0, 255});
    camera->sky->numbers["_Exposure"] = 0.5f;
    game->RunFrames(1);
    const Ref<Texture> picture = Picture();
    // Full green times the exposure of 0.5.
    CHECK(picture->PixelAt(20, 10).g == doctest::Approx(0.5f).epsilon(0.02));
    CHECK(picture->PixelAt(20, 10).r == 0);
    CHECK(picture->PixelAt(90, 10).r == doctest::Approx(0.5f).epsilon(0.02));
    CHECK(picture->PixelAt(30, 50) == Color(1, 0, 0));
    // Middle is 15 away, halfway from 10 to 20, so half its red is left and half is the
    // background's blue.
    CHECK(picture->PixelAt(50, 50).r == doctest::Approx(0.5f).epsilon(0.02));
    CHECK(picture->PixelAt(50, 50).b == doctest::Approx(0.5f).epsilon(0.02));
    // At 70 away the fog is complete. It has the background's colour, not the sky's.
    CHECK(picture->PixelAt(71, 50) == Color(0, 0, 1));
}
