/*
 * Paints the ground of a tile map into square textures and keeps them for later pictures. Square
 * and Shape go through Known, which paints a missing square and may first forget the one unused
 * for longest. Painting first gives each pixel a ground and a tone, laid down ground by ground,
 * and only then turns them into colours with the shades. Textures of squares that are given up go
 * to a store shared by all maps.
 */
#include "engine/graphics/GroundPicture.h"

#include <algorithm>
#include <cstring>
#include <utility>

#include "engine/graphics/Land.h"
#include "engine/graphics/Texture.h"

namespace {
constexpr int TilePixels = 16;
constexpr int Size = GroundPicture::Side * TilePixels;
constexpr int Frames = 4;
/// More than the widest view holds; a scene seen from afar may go beyond.
constexpr size_t MostSquares = 40;

/// Pictures stay for the whole run, so those of maps that are gone serve again.
std::vector<Ref<Texture>>& Spare() {
    static std::vector<Ref<Texture>> spare;
    return spare;
}

Ref<Texture> MakePicture(std::vector<unsigned char> rgba) {
    if (Spare().empty()) return Texture::Make("ground", Size, Size, std::move(rgba));
    const Ref<Texture> picture = Spare().back();
    Spare().pop_back();
    // The whole picture is written over, so nothing of its earlier use remains. This needs all
    // spare ones to have the same size.
    picture->Write(0, 0, Size, Size, rgba);
    return picture;
}

// A remainder that is never negative: -1 wrapped at 4 gives 3, where % alone gives -1. Patterns
// thus run on evenly across column 0.
int Wrapped(int value, int size) { return (value % size + size) % size; }
}

// The places are expected row by row with the rim included: columns + 2 * rim in each row, rows +
// 2 * rim rows.
GroundPicture::GroundPicture(Ref<Land> land, int columns, int rows, std::vector<Place> places, int firstColumn, int firstRow, int rim)
    : land(land), columns(columns), rows(rows), firstColumn(firstColumn), firstRow(firstRow), rim(rim), places(std::move(places)) {}

GroundPicture::~GroundPicture() {
    for (const auto& [place, square] : squares) GiveBack(square);
}

void GroundPicture::GiveBack(const Painted& square) {
    Spare().insert(Spare().end(), square.pictures.begin(), square.pictures.end());
    for (const auto& [ground, shape] : square.shapes) {
        if (shape) Spare().push_back(shape);
    }
}

const GroundPicture::Place& GroundPicture::At(int column, int row) const {
    // Beyond the rim the nearest place counts. With 10 columns and a rim of 2, column -2 is x 0,
    // and column 20 is held to x 13.
    const int x = std::clamp(column + rim, 0, columns + 2 * rim - 1), y = std::clamp(row + rim, 0, rows + 2 * rim - 1);
    return places[static_cast<size_t>(y * (columns + 2 * rim) + x)];
}

GroundPicture::Painted& GroundPicture::Known(int column, int row) {
    auto known = squares.find({column, row});
    if (known == squares.end()) {
        // Makes room before painting, so the new square can't be the one that goes. If none may
        // go, the store grows beyond its limit.
        if (squares.size() >= MostSquares) ForgetOldest();
        known = squares.emplace(std::pair(column, row), Paint(column, row)).first;
    }
    // A running count of lookups serves as the clock by which ForgetOldest tells age.
    known->second.lastUse = ++uses;
    return known->second;
}

void GroundPicture::PaintAhead(int left, int right, int top, int bottom) {
    // A view this wide needs all squares that are kept: painting more ahead would throw out some that are in sight.
    if ((right - left) * (bottom - top) > Side * Side * 9) return;
    for (int row = FirstOfSquare(top) - Side; row < bottom + Side; row += Side) {
        for (int column = FirstOfSquare(left) - Side; column < right + Side; column += Side) {
            if (squares.contains({column, row})) continue;
            // One new square for each call spreads the work over several pictures.
            Known(column, row);
            return;
        }
    }
}

Ref<Texture> GroundPicture::Square(int column, int row, float time) {
    const Painted& square = Known(column, row);
    // Squares without any ground are kept too, with no pictures, so they aren't painted again each
    // time.
    if (square.pictures.empty()) return nullptr;
    // At a rate of 5 and a time of 1.3 this is step 6, and with four pictures number 2. The time
    // must not be negative.
    return square.pictures[static_cast<size_t>(time * square.rate) % square.pictures.size()];
}

void GroundPicture::ForgetOldest() {
    const auto isOlder = [](const auto& a, const auto& b) { return a.second.lastUse < b.second.lastUse; };
    const auto oldest = std::min_element(squares.begin(), squares.end(), isOlder);
    // All of them may be in the picture that is being drawn.
    if (uses - oldest->second.lastUse < squares.size() * 2) return;
    GiveBack(oldest->second);
    squares.erase(oldest);
}

Ref<Texture> GroundPicture::Shape(int column, int row, size_t ground) {
    // The empty entry stays even if the ground doesn't occur here, so the search is made only once
    // for each square and ground.
    const auto [known, isNew] = Known(column, row).shapes.try_emplace(ground);
    Ref<Texture>& shape = known->second;
    if (!isNew) return shape;
    Pixels pixels(static_cast<size_t>(Size * Size));
    float rate = 0;
    if (!PaintGrounds(column, row, pixels, rate)) return nullptr;

    std::vector<unsigned char> rgba(pixels.size() * 4);
    bool hasAny = false;
    for (size_t i = 0; i < pixels.size(); ++i) {
        const int x = static_cast<int>(i) % Size / TilePixels, y = static_cast<int>(i) / Size / TilePixels;
        // The upper bits hold the ground's number plus one, as 0 means no ground. Only the topmost
        // ground of a pixel counts, and covered places are left out.
        if (static_cast<size_t>(pixels[i] >> 4) != ground + 1 || At(column + x, row + y).isCovered) continue;
        std::memset(&rgba[i * 4], 255, 4);
        hasAny = true;
    }
    if (hasAny) shape = MakePicture(std::move(rgba));
    return shape;
}

bool GroundPicture::PaintGrounds(int column, int row, Pixels& pixels, float& rate) const {
    bool hasAny = false;
    // Later grounds are painted over earlier ones.
    for (size_t ground = 0; ground < land->grounds.size(); ++ground) {
        // Each corner lies in the middle of its square, so those of the rim reach over it.
        for (int y = -1; y < Side; ++y) {
            for (int x = -1; x < Side; ++x) {
                const auto lies = [&](int right, int down) { return At(column + x + right, row + y + down).grounds >> ground & 1; };
                // One bit for each of the four places that meet here: 1 upper left, 2 upper right,
                // 4 lower left, 8 lower right.
                const uint32_t corners = lies(0, 0) | lies(1, 0) << 1 | lies(0, 1) << 2 | lies(1, 1) << 3;
                if (corners == 0) continue;
                hasAny = true;
                // All grounds in a square share its pictures, so the fastest sets the pace.
                rate = std::max(rate, land->grounds[ground].rate);
                PaintCorner(column + x, row + y, ground, x * TilePixels + TilePixels / 2, y * TilePixels + TilePixels / 2, pixels);
            }
        }
    }
    return hasAny;
}

GroundPicture::Painted GroundPicture::Paint(int column, int row) const {
    Pixels pixels(static_cast<size_t>(Size * Size));
    Painted square;
    if (!PaintGrounds(column, row, pixels, square.rate)) return square;

    const std::vector<unsigned char> shades = Shades(column, row);
    for (int frame = 0; frame < (square.rate > 0 ? Frames : 1); ++frame) {
        std::vector<unsigned char> rgba(pixels.size() * 4);
        for (size_t i = 0; i < pixels.size(); ++i) {
            // Stays clear, as the new bytes are all 0.
            if (pixels[i] == 0) continue;
            const Land::Ground& ground = land->grounds[static_cast<size_t>(pixels[i] >> 4) - 1];
            size_t tone = pixels[i] & 15;
            // Moving grounds shift their tones from 8 up in a circle within groups of four; the
            // lower ones stand still. Tone 11 in frame 1 becomes 8, tone 13 becomes 14.
            if (ground.rate > 0 && tone >= 8) tone = (tone & 12) | ((tone + static_cast<size_t>(frame)) & 3);
            std::memcpy(&rgba[i * 4], ground.colors[shades[i]][tone].data(), 4);
        }
        square.pictures.push_back(MakePicture(std::move(rgba)));
    }
    return square;
}

void GroundPicture::PaintCorner(int column, int row, size_t number, int left, int top, Pixels& pixels) const {
    const Land::Ground& ground = land->grounds[number];
    const auto lies = [&](int right, int down) { return static_cast<int>(At(column + right, row + down).grounds >> number & 1); };
    const int corners = lies(0, 0) | lies(1, 0) << 1 | lies(0, 1) << 2 | lies(1, 1) << 3;
    const int worldColumn = column + firstColumn, worldRow = row + firstRow;
    // Without a picture of edges the pattern fills whole quarters, and those whose place lacks the
    // ground are skipped below.
    const bool isWhole = corners == 15 || !ground.edge;
    const auto isMissing = [&](int x, int y) { return !(corners >> (x / (TilePixels / 2) + y / (TilePixels / 2) * 2) & 1); };
    // Where this corner's part of the pictures begins.
    const int patternX = Wrapped(worldColumn * TilePixels + TilePixels / 2, Land::PatternSize);
    const int patternY = Wrapped(worldRow * TilePixels + TilePixels / 2, Land::PatternSize);
    // The edge picture has a block for each mix of corners, four to a row: mix 6 is in column 2,
    // row 1. Inside a block the place in the world picks one of 4 by 4 variants.
    const int edgeX = corners % 4 * Land::EdgeSize + Wrapped(worldColumn, 4) * TilePixels;
    const int edgeY = corners / 4 * Land::EdgeSize + Wrapped(worldRow, 4) * TilePixels;
    const unsigned char* const patterns = ground.pattern->Pixels().data();
    const unsigned char* const edges = isWhole ? nullptr : ground.edge->Pixels().data();
    // The ground's number goes above the four bits of the tone. Ground 2 gives 48; with a tone
    // byte of 160, which becomes 10, the pixel is 58.
    const auto own = static_cast<uint16_t>((number + 1) << 4);

    // Corners at the rim reach half out of the square: from a top of -8 only rows 8 to 15 are
    // painted.
    for (int y = std::max(0, -top); y < std::min(TilePixels, Size - top); ++y) {
        // The row length is taken from PatternSize, so the pattern must be exactly that wide.
        const unsigned char* const pattern = &patterns[static_cast<size_t>((patternY + y) % Land::PatternSize * Land::PatternSize * 4)];
        const unsigned char* const edge = edges ? &edges[static_cast<size_t>(((edgeY + y) * ground.edge->width + edgeX) * 4)] : nullptr;
        for (int x = std::max(0, -left); x < std::min(TilePixels, Size - left); ++x) {
            uint16_t& pixel = pixels[static_cast<size_t>((top + y) * Size + left + x)];
            if (isWhole && corners != 15 && isMissing(x, y)) continue;
            const unsigned char cover = isWhole ? 255 : edge[x * 4 + 3];
            const unsigned char tone = isWhole ? 255 : edge[x * 4];
            // Full cover sets ground and tone, and an edge tone of 255 stands for the pattern's
            // own. Partial cover only changes the tone of a ground already there, so an edge can
            // shade what lies beneath it.
            if (cover == 255) pixel = static_cast<uint16_t>(own | (tone == 255 ? pattern[(patternX + x) % Land::PatternSize * 4] : tone) >> 4);
            else if (cover > 0 && pixel != 0) pixel = static_cast<uint16_t>((pixel & ~15) | tone >> 4);
        }
    }
}

std::vector<unsigned char> GroundPicture::Shades(int column, int row) const {
    constexpr int Whole = TilePixels * TilePixels;
    std::vector<unsigned char> shades(static_cast<size_t>(Size * Size));
    for (int y = -1; y < Side; ++y) {
        for (int x = -1; x < Side; ++x) {
            const int nw = At(column + x, row + y).shade, ne = At(column + x + 1, row + y).shade;
            const int sw = At(column + x, row + y + 1).shade, se = At(column + x + 1, row + y + 1).shade;
            // The shades are 0 from the start, and blending four zeros would give 0 again.
            if (nw + ne + sw + se == 0) continue;
            const int left = x * TilePixels + TilePixels / 2, top = y * TilePixels + TilePixels / 2;
            for (int down = std::max(0, -top); down < std::min(TilePixels, Size - top); ++down) {
                for (int across = std::max(0, -left); across < std::min(TilePixels, Size - left); ++across) {
                    // Shades belong to the middles of places and are blended between them, first
                    // across, then down. The weights add up to 256, which the division takes out
                    // again.
                    const int upper = nw * (TilePixels - across) + ne * across, lower = sw * (TilePixels - across) + se * across;
                    // Between two steps every second pixel already has the next one.
                    const int next = Whole * ((across + down) % 2 ? 3 : 5) / 8;
                    // Adds 96 or 160 of 256 before rounding down. Halfway from shade 0 to 1 the
                    // blend is 128, so one pixel reaches 288 and becomes 1, while its neighbour
                    // stops at 224 and stays 0. Even shades stay as they are, and none rises above
                    // the highest corner.
                    const int blended = upper * (TilePixels - down) + lower * down + next;
                    shades[static_cast<size_t>((top + down) * Size + left + across)] = static_cast<unsigned char>(blended / Whole);
                }
            }
        }
    }
    return shades;
}
