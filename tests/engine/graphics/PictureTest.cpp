#include <cmath>

#include "Game.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/PixelPerfect.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/Texture.h"
#include "engine/platform/Files.h"

namespace {

/// Writes down when it is drawn.
std::string drawn;

class Brush : public Renderer {
    COMPONENT(Brush, Renderer)
public:
    Box Bounds() const override { return {object->Position(), {0.5f, 0.5f, 0}}; }
    void Draw(Painter&) const override { drawn += object->GetName(); }
};
REGISTER_COMPONENT(Brush)

std::string DrawnInFrame(Game& game) {
    drawn.clear();
    game.RunFrames(1);
    return drawn;
}

/// The last picture, read back.
Ref<Texture> Picture() {
    static int count = 0;
    const std::string name = "picture" + std::to_string(++count) + ".png";
    REQUIRE(Screen::SavePicture(Files::DataPath(name)));
    return Texture::Load(name);
}
}

TEST_CASE("Things are drawn by layer, order, depth and age") {
    Game game(R"(
- {object: a, Brush: {sortingLayer: Foreground, order: -12000}}
- {object: b, Brush: {order: 3}}
- {object: c, Brush: {}}
- {object: d, Brush: {}}
- {object: e, at: [0, 0, 4], Brush: {}}
- {object: f, Brush: {sortingLayer: Ground, order: 12000}}
- {object: g, Brush: {order: -3}}
- {object: h, at: [-99999, -99999], Brush: {}}
- {object: Camera, at: [0, 0, -10], Camera: {}}
)");
    CHECK(DrawnInFrame(game) == "fgecdba");
    CHECK_FALSE(Object::Find("h")->Get<Brush>()->WasVisible());

    // Coming back doesn't make it younger.
    Object::Find("c")->SetActive(false);
    CHECK(DrawnInFrame(game) == "fgedba");
    Object::Find("e")->Get<Brush>()->order = 4;
    const Ref<Object> c = Object::FindAll<Brush>(true)[2]->object;
    c->SetActive(true);
    Object::Find("b")->Destroy();
    CHECK(DrawnInFrame(game) == "fgcdea");
}

TEST_CASE("Sprites from different sheets share a draw call") {
    std::string objects = "- {object: Camera, at: [0, 0, -10], Camera: {}}\n";
    for (const char* sprite : {"hero/idle_down_0", "props/tree", "tiles/grass_0", "interface/panel", "props/lamp"}) {
        objects += std::string("- {object: Thing, SpriteRenderer: {sprite: ") + sprite + "}}\n";
    }
    Game game(objects);
    game.RunFrames(1);
    CHECK(Graphics::DrawCalls() == 1);
    CHECK(game.TakeLog() == "");
}

TEST_CASE("A sprite's bounds enclose it however it is turned, flipped and stretched") {
    Game game(R"(
- {object: Tree, at: [10, 20], SpriteRenderer: {sprite: props/tree}}
- {object: Panel, at: [1, 1], rotation: 90, scale: [2, 1], SpriteRenderer: {sprite: interface/panel, mode: Sliced, size: [4, 2]}}
)");
    const Ref<SpriteRenderer> tree = Object::Find("Tree")->Get<SpriteRenderer>();
    CHECK(tree->Bounds().Lowest() == Vector3(8.5f, 20 - 3.75f * tree->sprite->pivot.y));
    CHECK(tree->Bounds().Size() == Vector3(3, 3.75f));
    tree->flipY = true;
    CHECK(tree->Bounds().Highest().y == doctest::Approx(20 + 3.75f * tree->sprite->pivot.y));
    CHECK(Object::Find("Panel")->Get<SpriteRenderer>()->Bounds().Size() == Vector3(2, 8));
}

TEST_CASE("Cameras turn places into points of the screen and back") {
    Game game(R"(
- {object: Flat, at: [2, 3, -10], Camera: {size: 5, viewport: [0.5, 0, 0.5, 1]}}
- {object: Deep, at: [0, 0, -10], Camera: {isOrthographic: false, fieldOfView: 90}}
)", {.width = 800, .height = 400});
    const Ref<Camera> flat = Object::Find("Flat")->Get<Camera>(), deep = Object::Find("Deep")->Get<Camera>();
    CHECK(flat->Aspect() == 1);
    CHECK(flat->WorldToScreen({2, 3, 0}) == Vector3(600, 200, 10));
    CHECK(flat->WorldToScreen({7, 8, 5}) == Vector3(800, 400, 15));
    CHECK(flat->ScreenToWorld({400, 0, 10}) == Vector3(-3, -2, 0));
    CHECK(flat->ScreenToWorld({600, 200, 0}).z == doctest::Approx(-9.7f));
    // Twice as far away, everything is half the size.
    CHECK(deep->WorldToViewport({10, 0, 0}) == Vector3(0.75f, 0.5f, 10));
    CHECK(deep->WorldToViewport({10, 0, 10}) == Vector3(0.625f, 0.5f, 20));
    Vector3 origin, direction;
    deep->ScreenToRay({600, 200}, origin, direction);
    CHECK(direction == Vector3(1, 0, 1).Normalized());
}

TEST_CASE("A pixel-perfect camera shows whole multiples and moves by whole pixels") {
    Game game("- {object: Camera, at: [0, 0, -10], Camera: {size: 5.625}, PixelPerfect: {}}");
    const Ref<Camera> camera = Object::FindAny<Camera>();
    for (const auto& [width, height, multiple] : {std::array{1280, 720, 4}, {1367, 769, 4}, {641, 361, 2}, {200, 100, 1}}) {
        Screen::SetResolution(width, height, false);
        const float pixels = static_cast<float>(multiple) * 16;
        for (const float x : {0.0f, 0.013f, 5.77f}) {
            camera->SetPosition(Vector2(x, x));
            const Vector3 zero = camera->WorldToScreen({0, 0, 0}), one = camera->WorldToScreen({1, 1, 0});
            CHECK(one.x - zero.x == doctest::Approx(pixels));
            CHECK(one.y - zero.y == doctest::Approx(pixels));
            CHECK(zero.x - std::round(zero.x) == doctest::Approx(0).epsilon(0.01));
        }
    }
    camera->Get<PixelPerfect>()->SetEnabled(false);
    CHECK(camera->WorldToViewport(camera->Position() + Vector3(0, 5.625f, 1)).y == doctest::Approx(1));
}

TEST_CASE("A real picture shows the sprites' own colours, and tints that fade") {
    Game game(R"(
- {object: Camera, at: [0, 0, -10], Camera: {size: 1, background: [0, 0, 1]}, PixelPerfect: {}}
- {object: Left, at: [-1, 0], SpriteRenderer: {sprite: tiles/stone_0}}
- {object: Flash, at: [1, 0], SpriteRenderer: {sprite: tiles/stone_0, color: [255, 255, 255, 0.5]}}
)", {.pictures = true, .width = 96, .height = 64});
    if (!game.IsRunning()) {
        MESSAGE("There is no offscreen graphics here: " << game.TakeLog());
        return;
    }
    game.RunFrames(1);
    const Ref<Texture> picture = Picture();
    REQUIRE(picture);
    const Ref<Sprite> stone = Sprite::Load("tiles/stone_0");
    const int x = static_cast<int>(stone->pixels.x), y = static_cast<int>(stone->pixels.y);
    // Each art pixel covers two by two: the tile's corners stand at 0, 16 and 31, 47.
    CHECK(picture->PixelAt(0, 16) == stone->texture->PixelAt(x, y));
    CHECK(picture->PixelAt(31, 47) == stone->texture->PixelAt(x + 15, y + 15));
    CHECK(picture->PixelAt(14, 26) == stone->texture->PixelAt(x + 7, y + 5));
    CHECK(picture->PixelAt(0, 15) == Color(0, 0, 1));
    CHECK(picture->PixelAt(32, 30) == Color(0, 0, 1));
    const Color flash = picture->PixelAt(80, 32);
    CHECK(flash.r == doctest::Approx(0.5f).epsilon(0.01));
    CHECK(flash.b == 1);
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
    CHECK_FALSE(Sprite::Make("s", texture, {1, 0, 4, 4}, {}, 16));
    CHECK(Sprite::Make("s", texture, {0, 0, 4, 4}, {}, 16)->Size() == Vector2(0.25f, 0.25f));
}
