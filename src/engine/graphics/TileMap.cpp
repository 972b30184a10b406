#include "engine/graphics/TileMap.h"

#include <cmath>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/View.h"
#include "engine/physics/BoxCollider.h"

namespace {

std::vector<std::string> Lines(const std::string& text) {
    std::vector<std::string> lines;
    for (size_t from = 0; from < text.size();) {
        const size_t end = std::min(text.find('\n', from), text.size());
        lines.push_back(text.substr(from, end - from));
        from = end + 1;
    }
    return lines;
}

/// A number that looks random but always belongs to that place.
size_t NumberOf(int column, int row) {
    uint32_t mixed = static_cast<uint32_t>(column) << 16 ^ static_cast<uint32_t>(row);
    for (const uint32_t factor : {0x7FEB352Du, 0x846CA68Bu}) mixed = (mixed ^ mixed >> 16) * factor;
    return mixed ^ mixed >> 16;
}
}

void TileMap::Created() { BuildWalls(); }

void TileMap::Rebuild() {
    isBuilt = false;
    BuildWalls();
}

void TileMap::BuildWalls() {
    for (const Ref<BoxCollider>& wall : walls) {
        if (wall) wall->Destroy();
    }
    walls.clear();
    for (const Rect& area : SolidAreas()) {
        walls.push_back(object->Add<BoxCollider>());
        walls.back()->offset = area.Center();
        walls.back()->size = area.Size();
    }
}

// Rows count from the top, as in the text.
void TileMap::Build() const {
    if (isBuilt) return;
    isBuilt = true;
    lines = Lines(map);
    edgeSprites.clear();
    rows = static_cast<int>(lines.size());
    columns = 0;
    for (const std::string& line : lines) columns = std::max(columns, static_cast<int>(line.size()));
    cells.assign(static_cast<size_t>(rows * columns), Cell());
    for (int row = 0; row < rows; ++row) {
        const std::string& line = lines[static_cast<size_t>(row)];
        for (int column = 0; column < static_cast<int>(line.size()); ++column) {
            const char character = line[static_cast<size_t>(column)];
            const auto found = legend.find(std::string(1, character));
            if (found == legend.end()) continue;
            const Tile& tile = found->second;
            Cell& cell = cells[static_cast<size_t>(row * columns + column)];
            cell.tile = &tile;
            cell.sprites = tile.edges.empty() ? &tile.sprites : FindEdge(tile, character, column, row);
            if (tile.rate == 0 && !cell.sprites->empty()) cell.first = NumberOf(column, row) % cell.sprites->size();
        }
    }
}

bool TileMap::Joins(const Tile& tile, char character, int column, int row) const {
    row = std::clamp(row, 0, rows - 1);
    column = std::clamp(column, 0, columns - 1);
    const std::string& line = lines[static_cast<size_t>(row)];
    const char other = column < static_cast<int>(line.size()) ? line[static_cast<size_t>(column)] : ' ';
    return other == character || tile.joins.find(other) != std::string::npos;
}

const std::vector<Ref<Sprite>>* TileMap::FindEdge(const Tile& tile, char character, int column, int row) const {
    const auto ends = [&](int right, int down) { return !Joins(tile, character, column + right, row + down); };
    std::string sides;
    if (ends(0, -1)) sides += 'n';
    if (ends(0, 1)) sides += 's';
    if (ends(-1, 0)) sides += 'w';
    if (ends(1, 0)) sides += 'e';
    if (sides.empty()) {
        sides = ends(-1, -1) ? "in_nw" : ends(1, -1) ? "in_ne" : ends(-1, 1) ? "in_sw" : ends(1, 1) ? "in_se" : "c";
    }

    const std::string name = tile.edges + '_' + sides;
    const auto [known, isNew] = edgeSprites.try_emplace(name);
    std::vector<Ref<Sprite>>& sprites = known->second;
    if (!isNew) return &sprites;
    const Ref<Sprite> plain = Sprite::Load(name);
    for (int number = 0;; ++number) {
        const Ref<Sprite> variant = Sprite::Load(name + '_' + std::to_string(number));
        if (!variant) break;
        // Half of all places stay plain, so that the special ones stand out.
        if (plain) sprites.push_back(plain);
        sprites.push_back(variant);
    }
    if (sprites.empty() && plain) sprites.push_back(plain);
    if (sprites.empty()) Log::Error(Describe() + " needs a sprite \"" + name + "\", and there is none.");
    return &sprites;
}

std::vector<Rect> TileMap::SolidAreas() const {
    Build();
    std::vector<Rect> areas;
    std::vector<bool> isTaken(cells.size());
    const auto isOpen = [&](int column, int row) {
        const Tile* const tile = At(column, row).tile;
        return tile && tile->isSolid && !isTaken[static_cast<size_t>(row * columns + column)];
    };
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            if (!isOpen(column, row)) continue;
            int right = column, bottom = row;
            while (right < columns && isOpen(right, row)) ++right;
            const auto isRowOpen = [&](int y) {
                for (int x = column; x < right; ++x) {
                    if (!isOpen(x, y)) return false;
                }
                return true;
            };
            while (bottom < rows && isRowOpen(bottom)) ++bottom;
            for (int y = row; y < bottom; ++y) {
                for (int x = column; x < right; ++x) isTaken[static_cast<size_t>(y * columns + x)] = true;
            }
            areas.push_back({static_cast<float>(column) * tileSize, static_cast<float>(rows - bottom) * tileSize,
                             static_cast<float>(right - column) * tileSize, static_cast<float>(bottom - row) * tileSize});
        }
    }
    return areas;
}

Box TileMap::Bounds() const {
    Build();
    const float width = static_cast<float>(columns) * tileSize, height = static_cast<float>(rows) * tileSize;
    Box box{object->ToWorld({0, 0}), {}};
    for (const Vector3& corner : {Vector3(width, 0), Vector3(width, height), Vector3(0, height)}) box.Include(object->ToWorld(corner));
    return box;
}

const Ref<Sprite>& TileMap::Shown(const Cell& cell) const {
    static const Ref<Sprite> none;
    if (!cell.sprites || cell.sprites->empty()) return none;
    const size_t turn = cell.tile->rate > 0 ? static_cast<size_t>(time * cell.tile->rate) : cell.first;
    return (*cell.sprites)[turn % cell.sprites->size()];
}

Ref<Sprite> TileMap::SpriteAt(int column, int row) const {
    Build();
    return column >= 0 && column < columns && row >= 0 && row < rows ? Shown(At(column, rows - 1 - row)) : nullptr;
}

void TileMap::Frame() { time += Clock::FrameTime() * animationRate; }

void TileMap::Draw(Painter& painter) const {
    Build();
    const Matrix& pose = object->World();
    int left = 0, right = columns, top = 0, bottom = rows;
    const View& view = painter.GetView();
    if (view.isOrthographic && view.pose.forward == Vector3(0, 0, 1)) {
        // Only the columns and rows that the picture shows.
        const Matrix toMap = pose.Inverse();
        const Vector3 center = toMap.Point(view.pose.origin);
        const Vector3 across = toMap.Direction(view.pose.right * view.reach.x), up = toMap.Direction(view.pose.up * view.reach.y);
        const Vector2 half{std::abs(across.x) + std::abs(up.x), std::abs(across.y) + std::abs(up.y)};
        const auto count = [this](float length, int most) { return std::clamp(static_cast<int>(std::floor(length / tileSize)), 0, most); };
        left = count(center.x - half.x, columns);
        right = count(center.x + half.x + tileSize, columns);
        top = rows - count(center.y + half.y + tileSize, rows);
        bottom = rows - count(center.y - half.y, rows);
    }

    for (int row = top; row < bottom; ++row) {
        for (int column = left; column < right; ++column) {
            const Ref<Sprite>& sprite = Shown(At(column, row));
            if (!sprite) continue;
            const Rect place{static_cast<float>(column) * tileSize, static_cast<float>(rows - row - 1) * tileSize, tileSize, tileSize};
            painter.Quad(sprite->texture, material, place, sprite->textureArea, color, pose);
        }
    }
}

REGISTER_RECORD(TileMap::Tile, FIELDS(sprites, edges, joins, rate, isSolid))
REGISTER_COMPONENT(TileMap, FIELDS(legend, map, tileSize, animationRate))
