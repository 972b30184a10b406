/*
 * Builds small canvases in windows of chosen sizes and compares where their rectangles end up on
 * the screen, counted from the bottom left. A rectangle's place follows from its parent's size,
 * its anchors, its pivot and its anchored offset, and the tests change one of these and check what
 * the others become. Changes to a rectangle show at once, while a new window size and the count of
 * draw calls need a frame to run first.
 */
#include "engine/canvas/Canvas.h"

#include "Game.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Template.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Screen.h"

namespace {

Ref<CanvasRect> RectOf(Name name) { return Object::Find(name)->Get<CanvasRect>(); }

// The bar spans the width less 10 on either side and hangs 5 below the top by its upper edge. In a
// 400 by 200 window it covers x 10 to 390 and y 165 to 195, and the coin is measured from its
// lower right corner (390, 165).
const std::string Menu = R"(
- object: Menu
  Canvas: {referenceSize: [400, 200]}
  children:
  - object: Bar
    CanvasRect: {anchors: fillTop, pivot: [0.5, 1], size: [-20, 30], anchored: [0, -5]}
    children:
    - {object: Coin, CanvasRect: {anchors: bottomRight, size: [10, 8], anchored: [-5, 4]}, Image: {}}
  - {object: Middle, CanvasRect: {size: [41, 21]}}
)";
}

TEST_CASE("A canvas has whole pixels, and its objects stand where they are seen, at any window size") {
    struct Size {
        int width, height;
        float scale;
        Rect bar, coin;
    };
    // The smaller of the two ratios to the reference size counts, rounded down to a whole number
    // above 1: 1280/400 = 3.2 and 720/200 = 3.6 give 3. A window smaller than the reference gets
    // 0.5 here.
    for (const Size& size : {Size{400, 200, 1, {10, 165, 380, 30}, {380, 165, 10, 8}}, Size{1280, 720, 3, {30, 615, 1220, 90}, {1220, 615, 30, 24}},
                             Size{600, 1000, 1, {10, 965, 580, 30}, {580, 965, 10, 8}}, Size{200, 150, 0.5f, {5, 132.5f, 190, 15}, {190, 132.5f, 5, 4}}}) {
        Game game(Menu, {.width = size.width, .height = size.height});
        CAPTURE(size.width);
        CHECK(Object::FindAny<Canvas>()->ScaleFactor() == size.scale);
        CHECK(RectOf("Bar")->OnScreen() == size.bar);
        CHECK(RectOf("Coin")->OnScreen() == size.coin);
        CHECK(Vector2(Object::Find("Middle")->Position()) == Vector2(size.width / 2.0f, size.height / 2.0f));
        // An object's position is its pivot, which for the bar is the middle of its upper edge.
        CHECK(Object::Find("Bar")->Position().y == size.height - 5 * size.scale);
    }
}

TEST_CASE("The templates of the interface have no mistakes") {
    Game game;
    DataReader::ForgetReports();
    CHECK(Template::LoadFolder("interface").size() >= 9);
    CHECK(DataReader::Reports().empty());
}

TEST_CASE("A canvas follows its window") {
    Game game(Menu, {.width = 400, .height = 200});
    Screen::SetResolution(800, 400, false);
    // The canvas takes over the new size during a frame. Its scale is 2 then, which doubles the
    // coin's 380, 165, 10 and 8.
    game.RunFrames(1);
    CHECK(RectOf("Coin")->OnScreen() == Rect{760, 330, 20, 16});
}

TEST_CASE("A rectangle may be moved by its anchors, by its object or by its parent") {
    Game game(Menu, {.width = 400, .height = 200});
    const Ref<CanvasRect> coin = RectOf("Coin"), bar = RectOf("Bar"), middle = RectOf("Middle");

    // From the corner (390, 165) this leads to the middle (375, 179), and half the size less gives
    // the rectangle's corner.
    coin->SetAnchored({-15, 14});
    CHECK(coin->OnScreen() == Rect{370, 175, 10, 8});
    CHECK(Vector2(coin->object->Position()) == Vector2(375, 179));
    // Moving the object rewrites the offset: 100 - 390 = -290 and 170 - 165 = 5.
    coin->object->SetPosition(Vector2(100, 170));
    CHECK(coin->Anchored() == Vector2(-290, 5));

    SUBCASE("by the parent's size, one side of it") {
        // The bar shrinks around its middle at 200, so its right edge moves to 300 and the coin to
        // 300 - 290 = 10.
        bar->SetWidth(200);
        CHECK(bar->Size() == Vector2(200, 30));
        CHECK(coin->Anchored() == Vector2(-290, 5));
        CHECK(Vector2(coin->object->Position()) == Vector2(10, 170));
        // The upper edge stays at 195, so the lower one sinks to 135 and takes the coin along to
        // 140.
        bar->SetHeight(60);
        CHECK(Vector2(coin->object->Position()) == Vector2(10, 140));
    }
    SUBCASE("by another parent, without being seen to move") {
        coin->object->SetParent(middle->object);
        CHECK(Vector2(coin->object->Position()) == Vector2(100, 170));
        // The offset now counts from the lower right corner of `Middle`: 200 + 20.5 and 100 -
        // 10.5.
        CHECK(coin->Anchored() == Vector2(100 - 220.5f, 170 - 89.5f));
    }
    SUBCASE("a copy lies where the original does, and follows its own parent") {
        const Ref<CanvasRect> copy = Instantiate(coin, bar->object);
        CHECK(copy->OnScreen() == coin->OnScreen());
        // The position given here is one in the world, not an offset from the new parent.
        const Ref<CanvasRect> other = Instantiate(coin, Vector3(50, 60), {}, middle->object);
        CHECK(Vector2(other->object->Position()) == Vector2(50, 60));
    }
    SUBCASE("by the pivot and new anchors") {
        middle->SetAnchors({{0, 1}, {0, 1}});
        middle->SetPivot({0, 1});
        CHECK(middle->OnScreen() == Rect{0, 179, 41, 21});
        // With anchors apart the size adds to the stretch between them: 400 + 41 and 200 + 21.
        // `SetSize` then sets the full size, whatever the anchors are.
        middle->SetAnchors({{0, 0}, {1, 1}});
        CHECK(middle->Size() == Vector2(441, 221));
        middle->SetSize({400, 200});
        CHECK(middle->OnScreen() == Rect{0, 0, 400, 200});
    }
}

TEST_CASE("An image made outside of a canvas draws nothing until it is put into one") {
    Game game(Menu, {.width = 400, .height = 200});
    // The count belongs to a drawn frame, so one has to run before it is read.
    const auto drawCalls = [&] {
        game.RunFrames(1);
        return Graphics::DrawCalls();
    };
    const int before = drawCalls();
    const Ref<Object> letter = Object::Make("Letter");
    const Ref<Label> label = letter->Add<Label>();
    label->text = std::string("a");
    // It can't share a draw call with the others then.
    label->material = Material::Make("dark", Material::Kind::Multiply);
    letter->SetPosition(Vector2(30, 40));
    CHECK(drawCalls() == before);
    letter->SetParent(Object::Find("Menu"));
    CHECK(Vector2(letter->Position()) == Vector2(30, 40));
    CHECK(drawCalls() == before + 1);

    const Ref<CanvasGroup> group = Object::Find("Menu")->Add<CanvasGroup>();
    group->alpha = 0;
    // A group at 0 takes away all that the menu draws, the coin included, not just the letter.
    CHECK(drawCalls() == 0);
    group->alpha = 0.5f;
    CHECK(drawCalls() == before + 1);
    CHECK(game.TakeLog() == "");
}
