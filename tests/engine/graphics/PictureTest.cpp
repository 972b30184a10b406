/*
 * Checks drawing from the order of renderers and the sums of cameras up to the finished pixels.
 * Some cases ask renderers, cameras, Screen and View for their numbers; others start a PictureGame
 * of a small size, run frames and read single pixels from Picture(). Colours, materials and curves
 * are compared with results worked out by hand. Points of the screen count upwards from the
 * bottom, but rows of a picture count down from the top, so the lower half of a scene has the
 * higher row numbers. After a change to the scene a frame has to run before the next picture shows
 * it.
 */
#include <SDL.h>

#include <cmath>
#include <memory>

#include "Pictures.h"
#include "engine/data/Register.h"
#include "engine/graphics/Bloom.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/ColorCurves.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/MeshQuad.h"
#include "engine/graphics/PixelPerfect.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/Texture.h"
#include "engine/graphics/View.h"
#include "engine/platform/Files.h"
#include "engine/platform/SdlEvents.h"

namespace {

/// Writes down when it is drawn.
std::string drawn;

class TestBrush : public Renderer {
    COMPONENT(TestBrush, Renderer)
public:
    Box Bounds() const override { return {object->Position(), {0.5f, 0.5f, 0}}; }
    // It puts nothing on the screen; the joined names are the order in which the renderers were
    // called.
    void Draw(Painter&) const override { drawn += object->GetName(); }
};
REGISTER_COMPONENT(TestBrush)

std::string DrawnInFrame(Game& game) {
    drawn.clear();
    game.RunFrames(1);
    return drawn;
}
}

TEST_CASE("Things are drawn by layer, order, depth and age") {
    Game game(R"(
- {object: a, TestBrush: {sortingLayer: Foreground, order: -12000}}
- {object: b, TestBrush: {order: 3}}
- {object: c, TestBrush: {}}
- {object: d, TestBrush: {}}
- {object: e, at: [0, 0, 4], TestBrush: {}}
- {object: f, TestBrush: {sortingLayer: Ground, order: 12000}}
- {object: g, TestBrush: {order: -3}}
- {object: h, at: [-99999, -99999], TestBrush: {}}
- {object: Camera, at: [0, 0, -10], Camera: {}}
)");
    // The layer comes first: f in Ground precedes all despite its order 12000, and a in Foreground
    // follows all despite -12000. Between them order sorts g (-3) before the zeros and b (3) last.
    // Among the zeros e is farther away, and c is older than d. Far outside the camera's view, h
    // isn't drawn at all.
    CHECK(DrawnInFrame(game) == "fgecdba");
    CHECK_FALSE(Object::Find("h")->Get<TestBrush>()->WasVisible());

    // Coming back doesn't make it younger.
    Object::Find("c")->SetActive(false);
    CHECK(DrawnInFrame(game) == "fgedba");
    Object::Find("e")->Get<TestBrush>()->order = 4;
    // The argument true brings in inactive objects as well. The list goes by age, so index 2 is c,
    // after a and b.
    const Ref<Object> c = Object::FindAll<TestBrush>(true)[2]->object;
    c->SetActive(true);
    Object::Find("b")->Destroy();
    // Now e has order 4 and follows c and d. Switched on last, c still comes before d, since its
    // age counts from when it was made.
    CHECK(DrawnInFrame(game) == "fgcdea");
}

TEST_CASE("Sprites from different sheets share a draw call") {
    std::string objects = "- {object: Camera, at: [0, 0, -10], Camera: {}}\n";
    for (const char* sprite : {"hero/idle_down_0", "trees/leafy_0", "tiles/stone_0", "interface/panel", "props/lamp"}) {
        objects += std::string("- {object: Thing, SpriteRenderer: {sprite: ") + sprite + "}}\n";
    }
    Game game(objects);
    game.RunFrames(1);
    CHECK(Graphics::DrawCalls() == 1);
    CHECK(game.TakeLog() == "");
}

TEST_CASE("A sprite's bounds enclose it however it is turned, flipped and stretched") {
    Game game(R"(
- {object: Tree, at: [10, 20], SpriteRenderer: {sprite: trees/leafy_0}}
- {object: Panel, at: [1, 1], rotation: 90, scale: [2, 1], SpriteRenderer: {sprite: interface/panel, mode: Sliced, size: [4, 2]}}
)");
    const Ref<SpriteRenderer> tree = Object::Find("Tree")->Get<SpriteRenderer>();
    // The sprite is 3.375 wide with its pivot in the middle, so its left edge is at 10 - 1.6875 =
    // 8.3125. Below the object lies the pivot's share of the height, which the flip then turns
    // upwards.
    CHECK(tree->Bounds().Lowest() == Vector3(8.3125f, 20 - 3.75f * tree->sprite->pivot.y));
    CHECK(tree->Bounds().Size() == Vector3(3.375f, 3.75f));
    tree->flipY = true;
    CHECK(tree->Bounds().Highest().y == doctest::Approx(20 + 3.75f * tree->sprite->pivot.y));
    // A size of 4 by 2 scaled by 2 and 1 is 8 by 2, and the quarter turn makes it 2 by 8.
    CHECK(Object::Find("Panel")->Get<SpriteRenderer>()->Bounds().Size() == Vector3(2, 8));
}

TEST_CASE("Cameras turn places into points of the screen and back") {
    Game game(R"(
- {object: Flat, at: [2, 3, -10], Camera: {size: 5, viewport: [0.5, 0, 0.5, 1]}}
- {object: Deep, at: [0, 0, -10], Camera: {isOrthographic: false, fieldOfView: 90}}
)",
              {.width = 800, .height = 400});
    const Ref<Camera> flat = Object::Find("Flat")->Get<Camera>(), deep = Object::Find("Deep")->Get<Camera>();
    CHECK(flat->Aspect() == 1);
    // The camera fills the right half, 400 by 400 pixels with its middle at (600, 200). Size 5 is
    // half the height, so a unit is 40 pixels, and a point 5 to the right and 5 up is the corner
    // (800, 400). The third number is the distance from the camera.
    CHECK(flat->WorldToScreen({2, 3, 0}) == Vector3(600, 200, 10));
    CHECK(flat->WorldToScreen({7, 8, 5}) == Vector3(800, 400, 15));
    CHECK(flat->ScreenToWorld({400, 0, 10}) == Vector3(-3, -2, 0));
    // A distance of 0 doesn't give the camera's own place but a point 0.3 in front of it.
    CHECK(flat->ScreenToWorld({600, 200, 0}).z == doctest::Approx(-9.7f));
    // Twice as far away, everything is half the size.
    CHECK(deep->WorldToViewport({10, 0, 0}) == Vector3(0.75f, 0.5f, 10));
    // At 90 degrees half the height equals the distance, and the screen is twice as wide as high.
    // At distance 20 the width is 80, so 10 to the side is 0.5 + 10 / 80 = 0.625; at distance 10
    // it was 0.5 + 10 / 40.
    CHECK(deep->WorldToViewport({10, 0, 10}) == Vector3(0.625f, 0.5f, 20));
    Vector3 origin, direction;
    deep->ScreenToRay({600, 200}, origin, direction);
    // The point is halfway from the middle to the right edge, where the edge is 2 to the side for
    // each unit ahead. That leaves 1 to the side.
    CHECK(direction == Vector3(1, 0, 1).Normalized());
}

TEST_CASE("A pixel-perfect camera shows whole multiples and moves by whole pixels") {
    Game game("- {object: Camera, at: [0, 0, -10], Camera: {size: 5.625}, PixelPerfect: {}}");
    const Ref<Camera> camera = Object::FindAny<Camera>();
    // Size 5.625 is 11.25 units high, or 180 art pixels at 16 to a unit. 720 / 180 is 4, 769 still
    // gives 4 and 361 gives 2. 100 would give less than one, and 1 is the least.
    for (const auto& [width, height, multiple] : {std::array{1280, 720, 4}, {1367, 769, 4}, {641, 361, 2}, {200, 100, 1}}) {
        Screen::SetResolution(width, height, false);
        const float pixels = static_cast<float>(multiple) * 16;
        for (const float x : {0.0f, 0.013f, 5.77f}) {
            camera->SetPosition(Vector2(x, x));
            const Vector3 zero = camera->WorldToScreen({0, 0, 0}), one = camera->WorldToScreen({1, 1, 0});
            CHECK(one.x - zero.x == doctest::Approx(pixels));
            CHECK(one.y - zero.y == doctest::Approx(pixels));
            // Wherever the camera stands, the world's origin has to fall on a whole pixel.
            CHECK(zero.x - std::round(zero.x) == doctest::Approx(0).epsilon(0.01));
        }
    }
    camera->Get<PixelPerfect>()->SetEnabled(false);
    // Without the component the camera's own size counts again, so a point 5.625 above the middle
    // is at the upper edge.
    CHECK(camera->WorldToViewport(camera->Position() + Vector3(0, 5.625f, 1)).y == doctest::Approx(1));
}

TEST_CASE("The screen turns, grows and tells about it") {
    Game game(" []", {.width = 800, .height = 400});
    int changes = 0;
    // The listener is kept in a variable because the same one is needed for Remove.
    const Event<>::Listener counter{std::function([&changes] { ++changes; })};
    Screen::Changed().Add(counter);
    Screen::SetOrientation(Screen::Orientation::Portrait);
    CHECK(Screen::Width() == 400);
    CHECK(Screen::Height() == 800);
    Screen::SetOrientation(Screen::Orientation::PortraitUpsideDown);
    // Turning upside down keeps the size of 400 by 800 and is told of all the same.
    CHECK(changes == 2);

    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = SDL_WINDOWEVENT_SIZE_CHANGED;
    event.window.data1 = 1000;
    event.window.data2 = 500;
    SdlEvents::Arrived().Raise(event);
    CHECK(Screen::GetOrientation() == Screen::Orientation::LandscapeLeft);
    CHECK(Screen::SafeArea() == Rect{0, 0, 1000, 500});
    SdlEvents::Arrived().Raise(event);
    // The second event brings the size the screen already has, so it doesn't count as a change:
    // two turns and one resize.
    CHECK(changes == 3);
    // The listener holds a reference to the local counter, and the event outlives this case, so it
    // has to be taken off before the end.
    Screen::Changed().Remove(counter);
}

TEST_CASE("A real picture shows the sprites' own colours, and tints that fade") {
    const auto game = PictureGame(R"(
- {object: Camera, at: [0, 0, -10], Camera: {size: 1, background: [0, 0, 1]}, PixelPerfect: {}}
- {object: Left, at: [-1, 0], SpriteRenderer: {sprite: tiles/stone_0}}
- {object: Flash, at: [1, 0], SpriteRenderer: {sprite: tiles/stone_0, color: [255, 255, 255, 0.5]}}
)",
                                  96, 64);
    // PictureGame may give back nothing, and then the case ends here without having failed.
    if (!game) return;
    const Ref<Texture> picture = Picture();
    REQUIRE(picture);
    const Ref<Sprite> stone = Sprite::Load("tiles/stone_0");
    const int x = static_cast<int>(stone->pixels.x), y = static_cast<int>(stone->pixels.y);
    // Each art pixel covers two by two: the tile's corners stand at 0, 16 and 31, 47.
    CHECK(picture->PixelAt(0, 16) == stone->texture->PixelAt(x, y));
    CHECK(picture->PixelAt(31, 47) == stone->texture->PixelAt(x + 15, y + 15));
    // The tile begins at (0, 16) and each art pixel is 2 by 2, so (14, 26) shows art pixel 14 / 2
    // = 7 across and (26 - 16) / 2 = 5 down.
    CHECK(picture->PixelAt(14, 26) == stone->texture->PixelAt(x + 7, y + 5));
    // One pixel above the tile and one to the right of it there must be bare background, with no
    // edge bleeding over.
    CHECK(picture->PixelAt(0, 15) == Color(0, 0, 1));
    CHECK(picture->PixelAt(32, 30) == Color(0, 0, 1));
    const Color flash = picture->PixelAt(80, 32);
    // The tint of 255 drives every channel of the stone to full white. Half of that over the blue
    // background gives 0.5 for red and 0.5 + 0.5 = 1 for blue.
    CHECK(flash.r == doctest::Approx(0.5f).epsilon(0.01));
    CHECK(flash.b == 1);
}

TEST_CASE("A camera that moves smoothly shifts the whole picture, and nothing in it trembles") {
    const auto game = PictureGame(R"(
- {object: Camera, at: [0, 0, -10], Camera: {size: 2}, PixelPerfect: {}}
- {object: A, at: [0.03, 0.51], SpriteRenderer: {sprite: props/lamp}}
- {object: B, at: [-0.47, -1.02], SpriteRenderer: {sprite: props/crate}}
- {object: C, at: [1.234, -0.96875], SpriteRenderer: {sprite: hero/idle_down_0}}
- {object: D, at: [0.5, -0.5, 3], TileMap: {legend: {x: {sprites: [tiles/stone_1]}}, map: xx}}
)",
                                  201, 192);
    if (!game) return;
    const Ref<Texture> first = Picture();
    const Ref<Object> camera = Object::Find("Camera");
    const float zero = camera->Get<Camera>()->WorldToScreen({0, 0, 0}).x;
    // At 48 pixels to a unit these steps aren't whole pixels: 0.05 would be 2.4. The things stand
    // off the pixel grid as well, so any that was rounded by itself would jump against the others.
    for (const float x : {0.007f, 0.05f, 0.1234f, 0.3f}) {
        camera->SetPosition(Vector2(x, 0));
        game->RunFrames(1);
        // The camera's move to the right shifts the picture to the left, by as many pixels as the
        // world's origin has moved.
        const int shift = static_cast<int>(std::lround(zero - camera->Get<Camera>()->WorldToScreen({0, 0, 0}).x));
        const Ref<Texture> moved = Picture();
        int wrong = 0;
        for (int row = 0; row < first->height; ++row) {
            // The first columns have left the picture on the left, so the comparison begins at
            // shift, which becomes column 0 in the moved picture.
            for (int column = shift; column < first->width; ++column) wrong += moved->PixelAt(column - shift, row) != first->PixelAt(column, row);
        }
        CAPTURE(x);
        CHECK(wrong == 0);
    }
}

TEST_CASE("Masks cut what they act on") {
    const auto game = PictureGame(R"(
- {object: Camera, at: [0, 0, -10], Camera: {size: 1}}
- {object: Mask, at: [-0.5, 0], SpriteMask: {sprite: tiles/stone_0, isLimited: true, backOrder: 2, frontOrder: 3}}
- {object: Inside, MeshQuad: {corners: [[-1, -1], [1, -1], [1, 0], [-1, 0]], color: [1, 0, 0], order: 2, maskUse: Inside}}
- {object: Outside, MeshQuad: {corners: [[-1, 0], [1, 0], [1, 1], [-1, 1]], color: [0, 1, 0], order: 3, maskUse: Outside}}
- {object: Beyond, MeshQuad: {corners: [[-1, 0.5], [1, 0.5], [1, 1], [-1, 1]], color: [0, 0, 1], order: 4, maskUse: Inside}}
)",
                                  40, 40);
    if (!game) return;
    // The mask covers the middle of the left half.
    const Ref<Texture> picture = Picture();
    // At 20 pixels to a unit the mask covers columns 0 to 19 and rows 10 to 29. Inside fills the
    // lower half, so it is seen at (10, 25) and cut at (30, 25), where the mask doesn't reach.
    CHECK(picture->PixelAt(10, 25) == Color(1, 0, 0));
    CHECK(picture->PixelAt(30, 25) == Color(0, 0, 0));
    CHECK(picture->PixelAt(10, 15) == Color(0, 0, 0));
    CHECK(picture->PixelAt(30, 15) == Color(0, 1, 0));
    // Beyond would be blue here, but the mask ends below this row and its limits of 2 to 3 leave
    // out order 4. Outside's green remains.
    CHECK(picture->PixelAt(10, 5) == Color(0, 1, 0));
}

TEST_CASE("Materials change how colours reach the picture") {
    const auto game = PictureGame(R"(
- {object: Camera, at: [2, 0.5, -10], Camera: {size: 0.5, background: [0.4, 0.4, 0.4]}}
- {object: Plain, at: [0.5, 0.5], MeshQuad: {color: [0.2, 0.4, 1, 0.5]}}
- {object: Additive, at: [1.5, 0.5], MeshQuad: {color: [0.2, 0.4, 1, 0.5]}}
- {object: Multiply, at: [2.5, 0.5], MeshQuad: {color: [0.2, 0.4, 1, 0.5]}}
- {object: Silhouette, at: [3.5, 0.5], SpriteRenderer: {sprite: tiles/stone_0, color: [0.2, 0.4, 1, 0.5]}}
)",
                                  40, 10);
    if (!game) return;
    for (const Ref<Renderer>& each : Object::FindAll<Renderer>()) {
        for (const auto kind : {Material::Kind::Plain, Material::Kind::Additive, Material::Kind::Multiply, Material::Kind::Silhouette}) {
            const Ref<Material> material = Material::Make("m", kind);
            // Each object bears the name of a kind and gets the material of that kind. The names
            // are looked up by the kind's value, so both must be in the same order.
            if (each->object->GetName() == EnumNames<Material::Kind>()[static_cast<size_t>(kind)]) each->material = material;
        }
    }
    game->RunFrames(1);
    const Ref<Texture> picture = Picture();
    const auto isNear = [&](int x, const Color& wanted) {
        const Color found = picture->PixelAt(x, 5);
        CAPTURE(x);
        CHECK(found.r == doctest::Approx(wanted.r).epsilon(0.01));
        CHECK(found.g == doctest::Approx(wanted.g).epsilon(0.01));
        CHECK(found.b == doctest::Approx(wanted.b).epsilon(0.01));
    };
    // Plain mixes by alpha: half of 0.2 and half of the background's 0.4 make 0.3 for red.
    isNear(5, {0.3f, 0.4f, 0.7f});
    // Additive lays the colour times its alpha on top: 0.4 + 0.5 * 0.2 = 0.5 for red.
    isNear(15, {0.5f, 0.6f, 0.9f});
    // Multiply first fades the colour towards white by its alpha, 0.2 to 0.6, and then takes 0.4 *
    // 0.6 = 0.24.
    isNear(25, {0.24f, 0.28f, 0.4f});
    // A silhouette takes the tint in place of the sprite's own colours, so the stone comes out
    // just like the plain quad.
    isNear(35, {0.3f, 0.4f, 0.7f});

    const Ref<MeshQuad> quad = Object::Find("Plain")->Get<MeshQuad>();
    quad->color = Color();
    // 170 is two thirds of 255, which picks entry 2 of 0 to 3 in the palette below: blue.
    quad->texture = Texture::Make("third of four", 1, 1, {170, 0, 0, 255});
    quad->material = Material::Make("m", Material::Kind::Palette);
    quad->material->texture = Texture::Make("colours", 4, 1, {255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 0, 0, 0, 255});
    game->RunFrames(1);
    CHECK(Picture()->PixelAt(5, 5) == Color(0, 0, 1));

    quad->material = Material::Make("m", Material::Kind::Silhouette);
    quad->material->numbers["_Strength"] = 0.6f;
    quad->color = Color(255, 255, 255);
    game->RunFrames(1);
    const Color pale = Picture()->PixelAt(5, 5);
    // The strength of 0.6 mixes white into the texture's red of 170 / 255: 0.4 * 0.667 + 0.6 =
    // 0.87. Green has nothing of its own and gets just the 0.6.
    CHECK(pale.r == doctest::Approx(0.87f).epsilon(0.01));
    CHECK(pale.g == doctest::Approx(0.6f).epsilon(0.01));
}

TEST_CASE("Colour curves grade only their own camera's part, and far things by curves of their own") {
    const auto game = PictureGame(R"(
- object: Left
  at: [0, 0, -10]
  Camera: {size: 1, viewport: [0, 0, 0.5, 1], background: [1, 0, 0], nearPlane: 0, farPlane: 20}
  ColorCurves: {red: [[0, 0.4], [1, 0.4]], usesDepth: true, redDepth: [[0, 0.8], [1, 0.8]], depth: [[0, 0], [1, 1]]}
- {object: Right, at: [0, 0, -10], Camera: {size: 1, viewport: [0.5, 0, 0.5, 1], background: [1, 0, 0]}}
- {object: Near, at: [0, -0.5, -10], MeshQuad: {corners: [[-1, -0.5], [1, -0.5], [1, 0.5], [-1, 0.5]], color: [1, 0, 0]}}
)",
                                  40, 20);
    if (!game) return;
    Ref<Texture> picture = Picture();
    // The quad is at the camera's own depth and gets the near curve's 0.4. The background counts
    // as farthest and gets 0.8 from redDepth.
    CHECK(picture->PixelAt(10, 15).r == doctest::Approx(0.4f).epsilon(0.01));
    CHECK(picture->PixelAt(10, 5).r == doctest::Approx(0.8f).epsilon(0.01));
    CHECK(picture->PixelAt(30, 5) == Color(1, 0, 0));

    const Ref<ColorCurves> curves = Object::FindAny<ColorCurves>();
    curves->usesDepth = false;
    curves->red = Curve::Linear(0, 0, 1, 1);
    curves->saturation = 0;
    game->RunFrames(1);
    // The new saturation counts at once, but the changed red curve doesn't yet: red is still
    // graded to 0.4 and then becomes a grey of 0.4 * 0.22.
    CHECK(Picture()->PixelAt(10, 5).g == doctest::Approx(0.4f * 0.22f).epsilon(0.05));
    // Curves set from code take effect after Rebuild. Red then stays at 1, and the grey is 0.22.
    curves->Rebuild();
    game->RunFrames(1);
    CHECK(Picture()->PixelAt(10, 5).g == doctest::Approx(0.22f).epsilon(0.02));
}

TEST_CASE("Bloom shines beyond the edges of what is bright, but not into what lies over it") {
    const auto game = PictureGame(R"(
- {object: Camera, at: [0, 0, -10], Camera: {size: 1, lastWithEffects: Default}, Bloom: {intensity: 1, threshold: 0.5}}
- {object: Light, MeshQuad: {corners: [[-0.2, -0.2], [0.2, -0.2], [0.2, 0.2], [-0.2, 0.2]]}}
- {object: Letter, MeshQuad: {corners: [[0.2, -0.2], [0.6, -0.2], [0.6, 0.2], [0.2, 0.2]], color: blue, sortingLayer: Foreground}}
)",
                                  64, 64);
    if (!game) return;
    // The light spans about columns 26 to 38, so column 22 is outside it and gets its red from the
    // bloom.
    CHECK(Picture()->PixelAt(22, 32).r > 0.05f);
    // Column 42 is about as far from the light on the other side, but the letter's layer comes
    // after lastWithEffects and keeps its pure blue.
    CHECK(Picture()->PixelAt(42, 32) == Color(0, 0, 1));
    Object::FindAny<Bloom>()->Destroy();
    game->RunFrames(2);
    CHECK(Picture()->PixelAt(22, 32) == Color(0, 0, 0));
}

TEST_CASE("The graphics card sees what the camera's own sums say") {
    View view;
    view.nearPlane = 2;
    view.farPlane = 50;
    view.reach = {3, 2};
    // Turned about all three axes and moved, so that a swapped axis or a wrong sign can't cancel
    // out.
    view.pose = Matrix::FromPose({1, 2, -8}, Quaternion::FromAngles({10, 20, 30}), {1, 1, 1});
    for (const bool isOrthographic : {true, false}) {
        view.isOrthographic = isOrthographic;
        const auto matrix = view.ClipMatrix();
        for (const Vector3& inPicture : {Vector3(0, 0, 2), Vector3(0.5f, -1, 50), Vector3(-0.25f, 0.75f, 13)}) {
            // Points in the picture go from -1 to 1 across and up, with the distance from the
            // camera as the third number.
            const Vector3 point = view.FromPicture(inPicture);
            float clip[4];
            // The matrix is stored column by column, with the shift in its last four numbers.
            // Dividing by clip[3] below does the foreshortening.
            for (size_t i = 0; i < 4; ++i) clip[i] = matrix[i] * point.x + matrix[4 + i] * point.y + matrix[8 + i] * point.z + matrix[12 + i];
            CHECK(clip[0] / clip[3] == doctest::Approx(inPicture.x).epsilon(0.001));
            CHECK(clip[1] / clip[3] == doctest::Approx(inPicture.y).epsilon(0.001));
            // The near plane must come out at -1 and the far plane at 1, the range that OpenGL
            // keeps.
            if (inPicture.z == 2) CHECK(clip[2] / clip[3] == doctest::Approx(-1).epsilon(0.001));
            if (inPicture.z == 50) CHECK(clip[2] / clip[3] == doctest::Approx(1).epsilon(0.001));
            CHECK(view.ToPicture(point).z == doctest::Approx(inPicture.z));
            CHECK(view.Shows({point, {0.01f, 0.01f, 0.01f}}));
        }
        // 1.5 is beyond the side at 1, and a box of 0.1 doesn't reach back into view. The next one
        // lies behind the camera.
        CHECK_FALSE(view.Shows({view.FromPicture({1.5f, 0, 10}), {0.1f, 0.1f, 0.1f}}));
        CHECK_FALSE(view.Shows({view.FromPicture({0, 0, -10}), {1, 1, 1}}));
    }
}

TEST_CASE("What is wrong in a sheet is reported, and its other sprites can be used") {
    Game game;
    game.Write("sprites/broken.sheet", "image: hero.png\nsprites:\n  good: [1, 1, 32, 32]\n  far: [9999, 0, 1, 1]\n  odd: [1, 2]\n");
    CHECK(Sprite::Load("broken/good")->pixels == Rect{1, 1, 32, 32});
    const std::string log = game.TakeLog();
    CHECK(log.find("broken.sheet:4: broken/far doesn't lie in sprites/hero.png") != std::string::npos);
    CHECK(log.find("broken.sheet:5: expected 4 numbers") != std::string::npos);
    CHECK_FALSE(Sprite::Load("broken/odd"));
    CHECK_FALSE(Sprite::Load("nothing/here"));
    const Ref<Texture> texture = Texture::Make("t", 4, 4, std::vector<unsigned char>(64));
    // Four pixels from column 1 on would end at 5 in a texture 4 wide, so no sprite is made. The
    // one below fits, and 4 pixels at 16 to a unit are 0.25.
    CHECK_FALSE(Sprite::Make("s", texture, {1, 0, 4, 4}, {}, 16));
    CHECK(Sprite::Make("s", texture, {0, 0, 4, 4}, {}, 16)->Size() == Vector2(0.25f, 0.25f));
}

TEST_CASE("All pictures of the game can be unpacked, and a damaged one is reported") {
    Game game;
    for (const std::string& file : Files::ListData("", ".png")) CHECK_FALSE(Texture::Load(file)->Pixels().empty());
    // Checked before the damaged file is written, so an entry here would come from the game's own
    // pictures.
    CHECK(game.TakeLog().empty());

    std::string file;
    REQUIRE(Files::ReadData("sprites/hero.png", file));
    game.Write("sprites/half.png", file.substr(0, file.size() / 2));
    const Ref<Texture> half = Texture::Load("sprites/half.png");
    // A damaged picture still gives a texture that can be asked for its pixels.
    CHECK(half->PixelAt(0, 0).a == 0);
    CHECK(game.TakeLog().find("sprites/half.png is damaged") != std::string::npos);
}
