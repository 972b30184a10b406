#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/data/Record.h"
#include "engine/graphics/Renderer.h"
#include "engine/maths/Rect.h"

class BoxCollider;
class Sprite;

/// A floor or wall of square tiles, drawn as text:
///
///     TileMap:
///       legend:
///         .: {sprites: [tiles/grass_0, tiles/grass_1]}
///         '~': {edges: tiles/water, rate: 3, isSolid: true}
///       map: |
///         ....~~
///         .....~
///
/// Its object stands at the lower left corner. A character that the legend lacks leaves its place empty. Solid tiles get
/// colliders, few of them: each covers as many tiles as it can.
class TileMap : public Renderer {
    COMPONENT(TileMap, Renderer)
public:
    struct Tile {
        RECORD(Tile)
        /// Each place shows one of them, always the same.
        std::vector<Ref<Sprite>> sprites;
        /// Instead of sprites, the first part of their names. The rest tells on which sides the ground ends: `_n`, `_nw`,
        /// `_nswe` and so on; `_in_ne` where only that corner is missing; `_c` in the middle. A number may follow.
        std::string edges;
        /// Other characters on which this ground goes on. It does so beyond the map's edge.
        std::string joins;
        /// Above 0, the sprites follow each other so many times a second instead.
        float rate = 0;
        bool isSolid = false;
    };

    std::map<std::string, Tile> legend;
    std::string map;
    float tileSize = 1;
    /// How fast moving tiles go: 0 stops them, 1 is their own rate.
    float animationRate = 1;

    /// Call it after changing the map or its legend.
    void Rebuild();
    /// What a place shows now, counted from the lower left; unset where there is nothing.
    Ref<Sprite> SpriteAt(int column, int row) const;
    /// The solid tiles, joined to few rectangles around the object.
    std::vector<Rect> SolidAreas() const;

    Box Bounds() const override;
    void Draw(Painter& painter) const override;
    void Created() override;
    void Frame() override;

private:
    struct Cell {
        const Tile* tile = nullptr;
        /// Shown one after the other, or only the first.
        const std::vector<Ref<Sprite>>* sprites = nullptr;
        size_t first = 0;
    };

    void Build() const;
    void BuildWalls();
    const std::vector<Ref<Sprite>>* FindEdge(const Tile& tile, char character, int column, int row) const;
    bool Joins(const Tile& tile, char character, int column, int row) const;
    const Ref<Sprite>& Shown(const Cell& cell) const;
    const Cell& At(int column, int row) const { return cells[static_cast<size_t>(row * columns + column)]; }

    float time = 0;
    std::vector<Ref<BoxCollider>> walls;
    // Made from the text when first needed, since others may ask for the bounds before this has been created.
    mutable bool isBuilt = false;
    mutable std::vector<std::string> lines;
    mutable std::vector<Cell> cells;
    mutable std::map<std::string, std::vector<Ref<Sprite>>> edgeSprites;
    mutable int columns = 0;
    mutable int rows = 0;
};
