#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/data/DataNode.h"
#include "engine/data/Record.h"
#include "engine/graphics/Renderer.h"
#include "engine/maths/Rect.h"

class BoxCollider;
class GroundPicture;
class Land;
class Sprite;

/// The ground of a scene and what stands on it, drawn as text:
///
///     TileMap:
///       land: lands/marsh.land
///       legend:
///         .: {ground: grass}
///         '~': {ground: water, isSolid: true}
///         '=': {edges: floors/deck}
///       things:
///         t: {use: props/tree.template, stray: 0.3}
///         r: props/rock.template
///         C: {object: PondChest, use: finds/chest.template, Chest: {lootValue: 30}}
///       map: |
///         .t..~~
///         ..C..~
///
/// Its object stands at the lower left corner. Solid tiles get colliders, few of them: each covers as many tiles as it can.
/// Spaces leave their place empty.
///
/// Grounds are the land's. They meet in round lines, each goes on below those above it, and `isDark` ones lose light
/// with the distance from all others, with whatever stands on them. Sprites lie over them. `{isSolid: true}` alone
/// shows what is behind the map.
///
/// `things` are written like any object and become children, in the middle of their place; `at` moves them from there.
/// What is saved has a letter and a name of its own, so that its name stays when the map changes. Six more values are for
/// the map:
/// - `use` may list templates to choose from, and `looks` sprites for the thing and its mask.
/// - `stray` is how many tiles to each side a thing may stand off its place. At one place it always stands the same way.
/// - `edges` and `joins` are those of a tile, for fences and walls whose parts join. Nobody walks through these unless
///   `isFlat: true`.
/// - `on` is the ground below a thing. Without it, the ground goes on as to the left, or to the right if only that can be
///   walked on.
class TileMap : public Renderer {
    COMPONENT(TileMap, Renderer)
public:
    struct Tile {
        RECORD(Tile)
        /// One of the land's.
        std::string ground;
        bool isDark = false;
        /// Each place shows one of them, always the same.
        std::vector<Ref<Sprite>> sprites;
        /// Instead of sprites, the first part of their names. The rest tells on which sides the ground ends: `_n`, `_nw`,
        /// `_nswe` and so on; `_in_ne` where only that corner is missing; `_c` in the middle.
        std::string edges;
        /// Other characters on which this ground goes on. It does so beyond the map's edge, if the map does. With a space it always
        /// does: the map is a piece of a larger whole.
        std::string joins;
        /// Above 0, the sprites follow each other so many times a second instead.
        float rate = 0;
        bool isSolid = false;
    };

    Ref<Land> land;
    std::map<std::string, Tile> legend;
    std::map<std::string, DataNode> things;
    std::string map;
    /// So many tiles more on every side are drawn. Nobody can walk there, but roads and woods go on as far as one sees.
    int beyond = 0;
    float tileSize = 1;
    /// How fast moving tiles go: 0 stops them, 1 is their own rate.
    float animationRate = 1;

    TileMap();
    ~TileMap() override;

    /// Call it after changing the map or its legend.
    void Rebuild();
    /// The sprite that a place shows now, counted from the lower left; unset where there is none.
    Ref<Sprite> SpriteAt(int column, int row) const;
    /// What a place of the scene is made of: its ground's pattern, like "cobbles", or its picture, like "floors/deck".
    /// Empty where the map shows nothing.
    std::string MadeOf(const Vector3& place) const;
    /// What the map covers around its object, without what lies beyond.
    Rect Area() const;
    /// The solid tiles, joined to few rectangles around the object.
    std::vector<Rect> SolidAreas() const;

    Box Bounds() const override;
    void Draw(Painter& painter) const override;
    /// Where one sees this ground of the land, as a mask.
    void DrawShape(Painter& painter, const std::string& ground) const;
    void Created() override;
    void Authored(const DataNode& written, ObjectReader& reader) override;
    void Frame() override;

private:
    struct Cell {
        const Tile* tile = nullptr;
        /// Shown one after the other, or the one that belongs to the place.
        const std::vector<Ref<Sprite>>* sprites = nullptr;
        /// Its number in the land.
        int ground = -1;
        unsigned char shade = 0;
    };

    void Build() const;
    void BuildGround() const;
    void FindShades() const;
    /// Columns and rows, without the last ones.
    struct Part {
        int left, right, top, bottom;
    };
    /// What the picture shows of the map.
    Part VisiblePart(const Painter& painter) const;
    template <class Choose>
    void DrawSquares(Painter& painter, const Part& part, Choose&& choose) const;
    void BuildWalls();
    void AddWall(const Rect& area);
    char GroundBelow(int column, int row) const;
    /// Of the ground, also beyond the map: there what reaches its edge goes on in bends.
    char GroundAt(int column, int row) const;
    bool IsNatural(int column, int row) const;
    const std::vector<Ref<Sprite>>* FindEdge(const Tile& tile, char character, int column, int row) const;
    /// The sides on which something ends, as in the names of sprites. `isPart` is asked about the places around.
    template <class Test>
    std::string EndsOf(int column, int row, Test&& isPart) const;
    Ref<Sprite> Shown(int column, int row) const;
    bool Covers(int column, int row) const;
    /// The last places of the rim stand for all that follow.
    Cell& At(int column, int row) const;
    /// Round lines reach a little over the map's edge.
    int DrawnBeyond() const { return beyond > 0 ? beyond : 1; }

    Ref<Object> PlaceThing(const DataNode& thing, int column, int row, ObjectReader& reader);
    /// What grows at the map's edge does so beyond it, as far as who walks there sees.
    void PlaceGrowthBeyond(ObjectReader& reader);
    bool IsSeenFromWithin(int column, int row) const;
    /// Of a thing with edges: shows the part that fits its neighbours.
    void JoinThing(Object& placed, const DataNode& thing, int column, int row, ObjectReader& reader) const;
    /// Of things with edges: along each run of them, as thin as a fence.
    std::vector<Rect> FenceAreas() const;

    float time = 0;
    std::vector<Ref<BoxCollider>> walls;
    // Made from the text when first needed, since others may ask for the bounds before this has been created.
    mutable bool isBuilt = false;
    /// As written, and with the ground in place of things. Rows count from the top.
    mutable std::vector<std::string> lines, ground;
    mutable std::vector<Cell> cells;
    mutable std::map<std::string, std::vector<Ref<Sprite>>> edgeSprites;
    mutable std::unique_ptr<GroundPicture> picture;
    mutable int columns = 0;
    mutable int rows = 0;
    /// So many places on each side have a cell of their own.
    mutable int rim = 1;
    /// Whether the ground beyond the left, the right, the upper and the lower edge bends.
    mutable bool bends[4] = {};
};
