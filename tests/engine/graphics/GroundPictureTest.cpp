/*
 * Draws grounds from small maps of letters and checks single pixels of the result. PictureOf turns
 * the letters into places, Square draws them for a given time, and Shape gives the outline of one
 * ground in its alpha. The outermost letters of a map are the neighbours around the drawn part,
 * and each place inside covers 16 by 16 pixels.
 */
#include "engine/graphics/GroundPicture.h"

#include "Game.h"
#include "engine/graphics/Land.h"
#include "engine/graphics/Texture.h"

namespace {

GroundPicture PictureOf(const std::vector<std::string>& map) {
    const Ref<Land> land = Land::Load("lands/marsh.land");
    const uint32_t grass = 1u << land->Find("grass"), path = 1u << land->Find("path"), water = 1u << land->Find("water");
    // The border of one letter on each side doesn't count: 5 letters make 3 columns. The first
    // line sets the width, so all lines must be equally long.
    const int columns = static_cast<int>(map[0].size()) - 2, rows = static_cast<int>(map.size()) - 2;
    std::vector<GroundPicture::Place> places;
    for (const std::string& line : map) {
        for (const char letter : line) {
            const uint32_t own = letter == ',' ? path : letter == '~' || letter == '=' ? water : 0;
            // Grounds are bits of a mask. Every letter but the blank has grass, and a comma, a
            // tilde or an equals sign adds its own ground to it. The equals sign is water that
            // also sets the last value, the bridge.
            places.push_back({letter == ' ' ? 0 : grass | own, static_cast<unsigned char>(letter == '#' ? 4 : 0), letter == '='});
        }
    }
    return {land, columns, rows, std::move(places)};
}

Ref<Texture> SquareOf(const std::vector<std::string>& map, float time = 0) { return PictureOf(map).Square(0, 0, time); }

bool IsEarth(Color color) { return color.r > color.g; }
}

TEST_CASE("A ground ends in a round line on the next one") {
    Game game;
    // The patch has the letters 1 and 2 across and 2 and 3 down. Less the border that is 0 and 1,
    // and 1 and 2, times 16 pixels.
    const Ref<Texture> picture = SquareOf({".....", ".....", ".,,..", ".,,..", "....."});
    REQUIRE(picture);
    // The patch covers the pixels 0 to 31 across and 16 to 47 down.
    CHECK(IsEarth(picture->PixelAt(16, 32)));
    // The first four are the patch's corners, which the rounding gives back to the grass. The last
    // two lie beside it and far beyond the map's 48 pixels.
    for (const auto& pixel : {std::pair(0, 16), {31, 16}, {0, 47}, {31, 47}, {40, 32}, {200, 200}}) {
        CAPTURE(pixel.first);
        CAPTURE(pixel.second);
        CHECK_FALSE(IsEarth(picture->PixelAt(pixel.first, pixel.second)));
    }
    // Between its corners its sides stay where the map has them.
    CHECK(IsEarth(picture->PixelAt(16, 21)));
    CHECK(IsEarth(picture->PixelAt(16, 42)));
}

TEST_CASE("Water moves, the meadow doesn't, and deep in the woods it is dark") {
    Game game;
    const auto differ = [](const std::vector<std::string>& map) {
        // A square's picture serves the next one, so what it shows is taken down first.
        std::vector<Color> before;
        const Ref<Texture> first = SquareOf(map);
        for (int i = 0; i < 256 * 64; ++i) before.push_back(first->PixelAt(i % 256, i / 256));
        const Ref<Texture> second = SquareOf(map, 0.4f);
        int count = 0;
        for (int i = 0; i < 256 * 64; ++i) count += second->PixelAt(i % 256, i / 256) != before[static_cast<size_t>(i)];
        return count;
    };
    // The two pictures are 0.4 seconds apart, so what differs has moved by itself.
    CHECK(differ({"....", ".~~.", ".~~.", "...."}) > 5);
    CHECK(differ({"....", "....", "....", "...."}) == 0);

    const Ref<Texture> wood = SquareOf({".......#", ".......#", ".......#"});
    CHECK(wood->PixelAt(200, 20).g < wood->PixelAt(20, 20).g * 0.8f);
    CHECK(SquareOf({"   ", "   ", "   "}) == nullptr);
}

TEST_CASE("The shape of the water ends at its banks, and below a bridge") {
    Game game;
    const size_t water = static_cast<size_t>(Land::Load("lands/marsh.land")->Find("water"));
    GroundPicture pond = PictureOf({".......", ".~~=~~.", ".~~=~~.", ".~~=~~.", "......."});
    const Ref<Texture> shape = pond.Shape(0, 0, water);
    REQUIRE(shape);
    CHECK(shape->PixelAt(16, 24).a == 1);
    // 40 / 16 is column 2, the bridge, which is left out of the water. Columns 1 and 3 at 16 and
    // 56 are open water; 88 is already the border's grass.
    CHECK(shape->PixelAt(40, 24).a == 0);
    CHECK(shape->PixelAt(56, 24).a == 1);
    CHECK(shape->PixelAt(88, 24).a == 0);
    CHECK(shape->PixelAt(16, 56).a == 0);
    // Another mask may want another ground of the same picture.
    const Ref<Texture> bank = pond.Shape(0, 0, static_cast<size_t>(Land::Load("lands/marsh.land")->Find("grass")));
    CHECK(bank->PixelAt(16, 56).a == 1);
    // Asking for the grass must not draw over the shape of the water handed out before, so the two
    // can't share one texture.
    CHECK(shape->PixelAt(16, 56).a == 0);
    CHECK(PictureOf({"...", "...", "..."}).Shape(0, 0, water) == nullptr);
}
