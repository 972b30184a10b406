#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "engine/core/Ref.h"

class Land;
class Texture;

/// The ground of a map, painted in squares of 16 x 16 places when they are first seen. Grounds meet in round lines:
/// what a pixel shows follows from the four places round the nearest corner.
class GroundPicture {
public:
    static constexpr int Side = 16;

    struct Place {
        /// A bit for each ground of the land that lies there, also below another one.
        uint32_t grounds = 0;
        /// As in Land::Shades.
        unsigned char shade = 0;
        /// Something else lies over all of it, like planks.
        bool isCovered = false;
    };

    /// Rows count from the top. `places` has `rim` more on each side, and the last of them stand for all that follow.
    /// Patterns begin so many columns and rows before the first place: where maps lie over each other, theirs meet.
    GroundPicture(Ref<Land> land, int columns, int rows, std::vector<Place> places, int firstColumn = 0, int firstRow = 0, int rim = 1);
    ~GroundPicture();
    GroundPicture(const GroundPicture&) = delete;
    GroundPicture& operator=(const GroundPicture&) = delete;

    /// Where the square begins that holds this column or row.
    static int FirstOfSquare(int place) { return place >= 0 ? place / Side * Side : (place + 1) / Side * Side - Side; }
    /// The square that begins at this multiple of 16 places, as it looks after so many seconds; unset where nothing lies.
    Ref<Texture> Square(int column, int row, float time);
    /// The same square, white where one sees this ground of the land and clear elsewhere; unset where it doesn't lie.
    Ref<Texture> Shape(int column, int row, size_t ground);
    /// Paints one of the squares that border on these places, if any is missing: who walks there needn't wait for it.
    void PaintAhead(int left, int right, int top, int bottom);

private:
    struct Painted {
        std::vector<Ref<Texture>> pictures;
        /// Of each ground that somebody has asked for; unset where it doesn't lie.
        std::map<size_t, Ref<Texture>> shapes;
        float rate = 0;
        uint64_t lastUse = 0;
    };
    /// For each pixel, four bits of tone below the number of its ground, which counts from 1.
    using Pixels = std::vector<uint16_t>;

    const Place& At(int column, int row) const;
    Painted& Known(int column, int row);
    Painted Paint(int column, int row) const;
    /// False where nothing lies. `rate` is that of its fastest ground.
    bool PaintGrounds(int column, int row, Pixels& pixels, float& rate) const;
    static void GiveBack(const Painted& square);
    void PaintCorner(int column, int row, size_t ground, int left, int top, Pixels& pixels) const;
    std::vector<unsigned char> Shades(int column, int row) const;
    void ForgetOldest();

    Ref<Land> land;
    int columns, rows;
    int firstColumn, firstRow;
    int rim;
    std::vector<Place> places;
    std::map<std::pair<int, int>, Painted> squares;
    uint64_t uses = 0;
};
