/*
 * Builds maps of tiles from rows of letters and checks what comes of them: sprites by their
 * neighbours, areas to collide with, things placed by letters, and what is drawn or planted beyond
 * the edge. Some maps are made in code, where the legend and the text are set first and Rebuild
 * then turns them into tiles; the others come from a scene's text. Rows are written from the top
 * but counted from the bottom, and a tile at column x and row y covers x to x + 1 and y to y + 1.
 */
#include <set>

#include "Pictures.h"
#include "engine/canvas/InputField.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/TileMap.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"

namespace {

// Takes a game without touching it, so that no caller can make a map before there is one.
Ref<TileMap> MakeMap(Game&, const std::string& text) {
    const Ref<TileMap> map = Object::Make("Map")->Add<TileMap>();
    map->legend["."].edges = "floors/carpet";
    map->legend["~"].edges = "floors/deck";
    map->legend["~"].isSolid = true;
    map->legend["#"].edges = "floors/crown";
    // Joining goes one way: # sees no edge towards ~, but ~ still ends at #. That is why the tests
    // expect crown_nw, without an east side, next to deck_nw, which has a west side.
    map->legend["#"].joins = "~";
    map->legend["#"].isSolid = true;
    map->map = text;
    map->Rebuild();
    return map;
}

std::string NameAt(const Ref<TileMap>& map, int column, int row) {
    const Ref<Sprite> sprite = map->SpriteAt(column, row);
    // An empty name stands for no sprite, both at a space and outside of the map.
    return sprite ? sprite->GetName() : "";
}
}

TEST_CASE("Ground tiles know on which sides their ground ends") {
    Game game;
    const Ref<TileMap> map = MakeMap(game,
                                     "     \n"
                                     " ... \n"
                                     " ... \n"
                                     " ....\n"
                                     "  .  \n"
                                     "  .#~\n");
    // Counted from the lower left.
    CHECK(NameAt(map, 1, 4) == "floors/carpet_nw");
    CHECK(NameAt(map, 2, 4) == "floors/carpet_n");
    CHECK(NameAt(map, 3, 4) == "floors/carpet_ne");
    CHECK(NameAt(map, 1, 3) == "floors/carpet_w");
    // Only the beginning is compared, as the name of a middle tile may go on after the c.
    CHECK(NameAt(map, 2, 3).starts_with("floors/carpet_c"));
    // All four sides go on here, but both lower corners are open. The south west one gives the
    // name.
    CHECK(NameAt(map, 2, 2) == "floors/carpet_in_sw");
    CHECK(NameAt(map, 3, 2) == "floors/carpet_s");
    CHECK(NameAt(map, 4, 2) == "floors/carpet_ns");
    CHECK(NameAt(map, 2, 1) == "floors/carpet_we");
    // The ground goes on beyond the map's edge, and on what it joins.
    CHECK(NameAt(map, 2, 0) == "floors/carpet_we");
    CHECK(NameAt(map, 3, 0) == "floors/crown_nw");
    CHECK(NameAt(map, 4, 0) == "floors/deck_nw");
    CHECK(NameAt(map, 0, 0) == "");
    CHECK(NameAt(map, 9, 9) == "");
    // A space needs no entry in the legend and isn't reported.
    CHECK(game.TakeLog() == "");
}

TEST_CASE("Moving tiles follow the map's rate, and stop with it") {
    Game game;
    const Ref<TileMap> map = MakeMap(game, "|");
    for (const char* each : {"falls/water_0", "falls/water_1", "falls/water_2", "falls/water_3"}) map->legend["|"].sprites.push_back(Sprite::Load(each));
    map->legend["|"].rate = 3;
    // The legend was filled after the map was first built, so the tiles must be built again to get
    // their sprites.
    map->Rebuild();
    game.RunSeconds(0.5f);
    // Half a second at 3 sprites a second is 1.5, so the second sprite shows.
    CHECK(NameAt(map, 0, 0) == "falls/water_1");
    map->animationRate = 0;
    game.RunSeconds(1);
    CHECK(NameAt(map, 0, 0) == "falls/water_1");
    map->animationRate = 3;
    game.RunSeconds(0.2f);
    // The two rates multiply: 0.2 seconds at 3 times 3 add 1.8 to the 1.5 from before the halt,
    // which makes 3.3. With the legend's rate alone it would be 2.1 and so water_2.
    CHECK(NameAt(map, 0, 0) == "falls/water_3");
}

TEST_CASE("Solid tiles are joined to few areas that cover each of them once") {
    Game game;
    const Ref<TileMap> map = MakeMap(game,
                                     "#####\n"
                                     "#...#\n"
                                     "#.~~#\n"
                                     "#####\n");
    const std::vector<Rect> areas = map->SolidAreas();
    // Five are enough: the top row, the bottom row, the left side between them, the water with the
    // wall beside it, and the one tile left on the right.
    CHECK(areas.size() <= 5);
    for (int x = 0; x < 5; ++x) {
        for (int y = 0; y < 4; ++y) {
            // The middle of a tile can't lie on a border that two areas share.
            const Vector2 center{static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f};
            const auto covering = std::count_if(areas.begin(), areas.end(), [&](const Rect& area) { return area.Contains(center); });
            const bool isFloor = (y == 2 && x > 0 && x < 4) || (y == 1 && x == 1);
            CHECK(covering == (isFloor ? 0 : 1));
        }
    }

    map->Rebuild();
    // Building again replaces the earlier colliders; if they stayed, there would be more of them
    // than areas.
    CHECK(map->object->GetAll<BoxCollider>().size() == areas.size());
    CHECK(Physics::OverlapPoint({2.5f, 1.5f}).size() == 1);
    CHECK(Physics::OverlapPoint({2.5f, 2.5f}).empty());
    map->map = "...";
    map->Rebuild();
    CHECK(map->object->GetAll<BoxCollider>().empty());
}

TEST_CASE("Letters of a map place things, on ground that goes on below them") {
    Game game(R"(
- object: Garden
  TileMap:
    beyond: 5
    legend: {.: {edges: floors/carpet}, '~': {edges: floors/deck, isSolid: true}}
    things:
      t: {use: props/tree.template, stray: 0.3}
      C: {object: Box, InputField: {hint: ../Far}, at: [0, 0.25]}
      +: {use: props/fence.template, edges: props/fence, joins: C}
      y: props/lily.template
    map: |
      ++C.~y~
      +.t.y~~
      .t.....
  children: [{object: Far, InputField: {hint: ../Box}}])");
    const Ref<Object> garden = Object::Find("Garden");
    const Ref<TileMap> map = garden->Get<TileMap>();
    const auto named = [&](const std::string& name) {
        std::vector<Ref<Object>> found;
        for (const Ref<Object>& each : garden->Children()) {
            if (each->GetName() == name) found.push_back(each);
        }
        return found;
    };

    // Others can refer to what a letter placed, and it to them.
    const Ref<Object> box = garden->Child("Box"), far = garden->Child("Far");
    // Column 2 and row 2 have their middle at 2.5, 2.5, and the thing's own place of 0, 0.25 is
    // added to it.
    CHECK(box->Position() == Vector3(2.5f, 2.75f));
    // Both references must be looked up after the letters have placed their things, as Far is
    // written in the scene while Box comes from the map.
    CHECK(box->Get<InputField>()->hint == far);
    CHECK(far->Get<InputField>()->hint == box);

    REQUIRE(named("Tree").size() == 2);
    for (const Ref<Object>& tree : named("Tree")) {
        // The trees' tiles have their middles at x 1.5 and 2.5. Straying by up to 0.3 can't carry
        // either across x 2, so this tells which tree it is.
        const Vector3 offset = tree->Position() - (tree->Position().x > 2 ? Vector3(2.5f, 1.5f) : Vector3(1.5f, 0.5f));
        CHECK(offset.Length() > 0);
        CHECK(std::abs(offset.x) <= 0.3f);
        CHECK(std::abs(offset.y) <= 0.3f);
    }

    // They come in reading order, from the top row down. Unlike ground, a fence ends at the map's
    // edge: the first one has neighbours east and south only, hence nw. The second joins the Box
    // to its east.
    REQUIRE(named("Fence").size() == 3);
    CHECK(named("Fence")[0]->Get<SpriteRenderer>()->sprite->GetName() == "props/fence_nw");
    CHECK(named("Fence")[1]->Get<SpriteRenderer>()->sprite->GetName() == "props/fence_ns");
    CHECK(named("Fence")[2]->Get<SpriteRenderer>()->sprite->GetName() == "props/fence_swe");

    const auto isWall = [](Vector2 place) { return !Physics::OverlapPoint(place).empty(); };
    // Nobody walks off the map.
    CHECK(isWall({-0.5f, 0.5f}));
    CHECK_FALSE(isWall({0.5f, 0.5f}));
    // A tree doesn't stand in the water, a lily does.
    CHECK(NameAt(map, 1, 1).starts_with("floors/carpet"));
    // The y says nothing about ground of its own, so it takes the water that lies around it.
    CHECK(NameAt(map, 5, 2).starts_with("floors/deck"));
    CHECK(isWall({5.5f, 2.5f}));
    // This is the border of two fences, where no gap may be. The next place is just below the
    // fence's row and must be free.
    CHECK(isWall({1, 2.5f}));
    CHECK_FALSE(isWall({1.5f, 1.9f}));
    CHECK(game.TakeLog().find("Error") == std::string::npos);
}

TEST_CASE("Woods go on beyond the map's edge where one can see them, and leave the road free") {
    Game game(R"(
- object: Wood
  TileMap:
    beyond: 30
    land: lands/marsh.land
    legend: {'#': {ground: high, isSolid: true, isDark: true}, ',': {ground: path}}
    things:
      t: {use: props/tree.template, on: '#', stray: 0.3}
      T: {object: OldTree, use: props/tree.template, on: '#', stray: 0.3}
    map: |
      #t##t##,,,##t##t#
      ##T####,,,#######
      #t##t##,,,##t##t#)");
    // Trees within the map and beyond it are all children of the Wood, so one walk over them
    // counts everything.
    int above = 0, far = 0, old = 0;
    for (const Ref<Object>& each : Object::Find("Wood")->Children()) {
        const Vector3 place = each->Position();
        above += place.y > 3;
        far += place.y > 20;
        old += each->GetName() == "OldTree";
        // The road leaves by its middle, and begins to bend only then.
        CHECK_FALSE((place.x > 7 && place.x < 10 && std::abs(place.y - 1.5f) < 2.5f));
    }
    CHECK(above > 4);
    // The ground goes on for 30, but trees aren't planted that far out.
    CHECK(far == 0);
    // The T stands in the map once and isn't repeated beyond it, as the t is.
    CHECK(old == 1);
}

TEST_CASE("What lies within a narrow edge doesn't show beyond the map's corners") {
    // Each place is 5 beyond a corner of the map, which is 7 wide and 5 high, both sideways and up
    // or down.
    for (const std::string place : {"[-5, 10, -10]", "[12, 10, -10]", "[-5, -5, -10]", "[12, -5, -10]"}) {
        CAPTURE(place);
        const std::unique_ptr<Game> game = PictureGame("- {object: Camera, Camera: {size: 4}, at: " + place + R"(}
- object: Clearing
  TileMap:
    beyond: 30
    land: lands/marsh.land
    legend: {'#': {ground: high}, ',': {ground: path}}
    map: |
      #######
      #,,,,,#
      #,,,,,#
      #,,,,,#
      #######)",
                                                       64, 64);
        if (!game) return;
        game->RunFrames(2);
        const std::vector<unsigned char>& pixels = Picture()->Pixels();
        int brown = 0;
        // Four bytes make a pixel, red first. Brown is where red exceeds green by more than 20;
        // the sum is an int, so it can't wrap round at 255.
        for (size_t i = 0; i + 2 < pixels.size(); i += 4) brown += pixels[i] > pixels[i + 1] + 20;
        CHECK(brown == 0);
    }
}

TEST_CASE("Where a map ends its ground does so in a bent line, unless it is a piece of a larger whole") {
    // Where the picture's lines leave the left edge's darkness.
    const auto startsOf = [](const std::string& joins) {
        std::set<int> starts;
        const std::unique_ptr<Game> game = PictureGame(R"(
- {object: Camera, Camera: {size: 4}, at: [0, 4, -10]}
- object: Adrift
  TileMap:
    land: lands/marsh.land
    legend: {'#': {ground: cliff)" + joins + R"(}}
    map: |
      ####
      ####
      ####
      ####
      ####
      ####
      ####
      ####)",
                                                       128, 128);
        if (!game) return starts;
        game->RunFrames(2);
        const Ref<Texture> picture = Picture();
        for (int y = 0; y < 128; ++y) {
            int x = 0;
            while (x < 127 && picture->PixelAt(x, y) == picture->PixelAt(0, 64)) ++x;
            starts.insert(x);
        }
        return starts;
    };
    const std::set<int> island = startsOf("");
    // Without pictures the second call would give an empty set too and fail its check.
    if (island.empty()) return;
    CHECK(island.size() > 2);
    CHECK(startsOf(", joins: ' '").size() == 1);
}

TEST_CASE("A letter that nothing explains is reported with its line") {
    Game game(R"(
- object: Garden
  TileMap:
    legend: {.: {edges: floors/carpet}}
    map: ..Z.
)");
    // The dots have an entry in the legend, so the list begins with Z.
    CHECK(game.TakeLog().find("Test.scene:6: nothing explains these letters of the map: Z") != std::string::npos);
}
