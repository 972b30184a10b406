/*
 * Turns lines of letters into a drawn map with walls and placed things. Build is the base: it
 * works out, once until isBuilt is cleared, the ground letter below each place and a grid of cells
 * that reaches rim places past every edge. Area, MadeOf, Draw and others call it before they read
 * the grid. Draw puts squares of the ground picture down first and single sprites over them,
 * BuildWalls makes colliders from solid tiles and fences, and Authored places the objects. The
 * grid counts rows from the top, the map's own space upwards from the bottom, so many formulas
 * subtract from rows.
 */
#include "engine/graphics/TileMap.h"

#include <cmath>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/data/ObjectReader.h"
#include "engine/data/Register.h"
#include "engine/graphics/GroundPicture.h"
#include "engine/graphics/Land.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteMask.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/Texture.h"
#include "engine/graphics/View.h"
#include "engine/physics/BoxCollider.h"

namespace {

/// Lines of equal length.
std::vector<std::string> Lines(const std::string& text) {
    std::vector<std::string> lines;
    size_t longest = 0;
    for (size_t from = 0; from < text.size();) {
        // Without a further line break find gives npos, which min cuts down to the end of the
        // text. A break at the very end adds no empty line, as the loop is over by then.
        const size_t end = std::min(text.find('\n', from), text.size());
        lines.push_back(text.substr(from, end - from));
        longest = std::max(longest, end - from);
        from = end + 1;
    }
    // The spaces let every column be read in every line.
    for (std::string& line : lines) line.resize(longest, ' ');
    return lines;
}

/// A number that looks random but always belongs to that place.
size_t NumberOf(int column, int row, uint32_t purpose = 0) {
    // Only the low 16 bits of column and row count, so negative places beyond the edge work as
    // well. Another purpose gives the same place another number, so that its choices don't go hand
    // in hand.
    uint32_t mixed = static_cast<uint32_t>(column) << 16 ^ (static_cast<uint32_t>(row) & 0xFFFF) ^ purpose * 0x9E3779B9u;
    for (const uint32_t factor : {0x7FEB352Du, 0x846CA68Bu}) mixed = (mixed ^ mixed >> 16) * factor;
    return mixed ^ mixed >> 16;
}

/// Between -1 and 1.
float StrayOf(int column, int row, uint32_t purpose) { return static_cast<float>(NumberOf(column, row, purpose) % 2001) / 1000 - 1; }

// Gives null for a letter without an entry. The pointer leads into the map itself, and cells keep
// such pointers to the legend, so the grid must be built again once legend entries are replaced.
template <class T>
const T* Find(const std::map<std::string, T>& map, char character) {
    const auto found = map.find(std::string(1, character));
    return found == map.end() ? nullptr : &found->second;
}

// Nothing is checked here, so callers clamp the place or test it first.
char Letter(const std::vector<std::string>& text, int column, int row) { return text[static_cast<size_t>(row)][static_cast<size_t>(column)]; }

/// Values that a thing has for the map alone.
const std::vector<std::string> OfTheMap{"stray", "looks", "edges", "joins", "on", "isFlat"};
// In the unit of tileSize, not in tiles.
constexpr float FenceDepth = 0.3f;
/// As far as anybody looks who stands at a map's edge, upright or not.
constexpr int Sight = 15;

/// How far a road has moved sideways so many places beyond the edge. Its sides don't do so alike, so its width changes too.
int Bend(int distance, int place) {
    // Taking sin(phase) away makes the result 0 at distance 0, so the ground meets the edge
    // without a jump. For place 0 and distance 5 it is 2.6 * sin(1.56), rounded to 3. It never
    // exceeds 5 either way.
    const float phase = static_cast<float>(place) / 9;
    return static_cast<int>(std::lround(2.6f * (std::sin(static_cast<float>(distance) / 3.2f + phase) - std::sin(phase))));
}

void Darken(const Ref<Object>& thing, int shade) {
    // The deepest shade gives 0.5, and with it factors of 0.575, 0.6 and 0.725. They are
    // multiplied into the colour that is there, so a second call would darken the thing again.
    const float night = 0.5f * static_cast<float>(shade) / (Land::Shades - 1);
    for (const Ref<SpriteRenderer>& each : thing->GetAllBelow<SpriteRenderer>(true)) {
        each->color = each->color * Color(1 - night * 0.85f, 1 - night * 0.8f, 1 - night * 0.55f);
    }
}
}

TileMap::TileMap() = default;
TileMap::~TileMap() = default;

void TileMap::Created() { BuildWalls(); }

void TileMap::Rebuild() {
    // Without this the Build inside SolidAreas would return at once and the walls would follow the
    // old letters. Things already placed are left as they are.
    isBuilt = false;
    BuildWalls();
}

void TileMap::BuildWalls() {
    // The former walls go first, or a rebuild would leave them standing beside the new ones.
    for (const Ref<BoxCollider>& wall : walls) {
        if (wall) wall->Destroy();
    }
    walls.clear();
    for (const Rect& area : SolidAreas()) AddWall(area);
    for (const Rect& area : FenceAreas()) AddWall(area);
    if (beyond <= 0) return;
    // Columns and rows are known here because SolidAreas has run Build. The walls below and above
    // the map include the corners, and those at the sides fit between them: 10 by 8 tiles of size
    // 1 with beyond 3 give a lower wall from -3, -3 that is 16 wide and 3 high.
    const float width = static_cast<float>(columns) * tileSize, height = static_cast<float>(rows) * tileSize;
    const float depth = static_cast<float>(beyond) * tileSize;
    AddWall({-depth, -depth, width + depth * 2, depth});
    AddWall({-depth, height, width + depth * 2, depth});
    AddWall({-depth, 0, depth, height});
    AddWall({width, 0, depth, height});
}

void TileMap::AddWall(const Rect& area) {
    walls.push_back(object->Add<BoxCollider>());
    // The collider sits on the map's own object, so the area is meant in the map's space.
    walls.back()->offset = area.Center();
    walls.back()->size = area.Size();
}

// Fills caches from within const queries. The order matters: GroundAt needs the finished ground
// letters and bends to fill the cells, and FindShades needs the tile of every cell.
void TileMap::Build() const {
    if (isBuilt) return;
    isBuilt = true;
    lines = Lines(map);
    ground = lines;
    edgeSprites.clear();
    picture.reset();
    rows = static_cast<int>(lines.size());
    columns = lines.empty() ? 0 : static_cast<int>(lines[0].size());
    // At least 1, so that places at the edge have neighbours in the grid, and at most 16, however
    // large beyond is.
    rim = std::clamp(beyond, 1, Sight + 1);
    cells.assign(static_cast<size_t>((rows + 2 * rim) * (columns + 2 * rim)), Cell());
    // Row by row and from left to right, because GroundBelow reads results from the left and from
    // above.
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) ground[static_cast<size_t>(row)][static_cast<size_t>(column)] = GroundBelow(column, row);
    }
    if (columns == 0) return;
    std::fill(std::begin(bends), std::end(bends), beyond > 0);
    // One built tile anywhere along an edge keeps that whole edge straight. The order is left,
    // right, top, bottom, and GroundAt relies on it.
    for (int row = 0; row < rows; ++row) bends[0] &= IsNatural(0, row), bends[1] &= IsNatural(columns - 1, row);
    for (int column = 0; column < columns; ++column) bends[2] &= IsNatural(column, 0), bends[3] &= IsNatural(column, rows - 1);
    for (int row = -rim; row < rows + rim; ++row) {
        for (int column = -rim; column < columns + rim; ++column) {
            const char character = GroundAt(column, row);
            const Tile* const tile = Find(legend, character);
            if (!tile) continue;
            Cell& cell = At(column, row);
            cell.tile = tile;
            // A map that ends shows nothing beyond its edge, so its grounds end in round lines there, too.
            if (beyond <= 0 && !Covers(column, row) && tile->joins.find(' ') == std::string::npos) continue;
            if (land) cell.ground = land->Find(tile->ground);
            // Ground that the land knows is painted by the ground picture and gets no sprites.
            // Otherwise edges go before plain sprites.
            if (cell.ground >= 0) continue;
            if (!tile->edges.empty()) cell.sprites = FindEdge(*tile, character, column, row);
            else if (!tile->sprites.empty()) cell.sprites = &tile->sprites;
        }
    }
    FindShades();
}

void TileMap::FindShades() const {
    // Inside dark ground each tile further from its edge is a shade darker, as far as the land has shades.
    for (int distance = 1; distance < Land::Shades; ++distance) {
        // In a dark field of 5 by 5 tiles within lighter ground, the first pass gives the inner 3
        // by 3 shade 1 and the second gives the middle one shade 2. Writing during a pass doesn't
        // disturb it: a neighbour that rises from distance - 1 to distance passes the test either
        // way.
        const auto isLighter = [&](int column, int row) {
            const Cell& cell = At(column, row);
            return !cell.tile || !cell.tile->isDark || cell.shade + 1 < distance;
        };
        for (int row = -rim; row < rows + rim; ++row) {
            for (int column = -rim; column < columns + rim; ++column) {
                Cell& cell = At(column, row);
                // At the outermost cells At gives the cell itself as its neighbour, so dark ground
                // that runs out of the grid doesn't count as ending there.
                const bool isDeep = cell.tile && cell.tile->isDark && !isLighter(column - 1, row) && !isLighter(column + 1, row) &&
                                    !isLighter(column, row - 1) && !isLighter(column, row + 1);
                if (isDeep) cell.shade = static_cast<unsigned char>(distance);
            }
        }
    }
}

void TileMap::BuildGround() const {
    // Build drops the picture, so it is made once for each build, and only when something is
    // drawn.
    if (picture || !land) return;
    // The lowest of the map lies everywhere. Others go on below a higher neighbour, so that no gap opens where lines part.
    int lowest = static_cast<int>(land->grounds.size());
    for (const auto& [letter, tile] : legend) {
        if (const int ground = land->Find(tile.ground); ground >= 0) lowest = std::min(lowest, ground);
    }
    std::vector<GroundPicture::Place> places;
    for (int row = -rim; row < rows + rim; ++row) {
        for (int column = -rim; column < columns + rim; ++column) {
            // Each cell adds a place, even one that shows nothing, so that the list keeps the
            // order and size of the grid.
            const Cell& cell = At(column, row);
            GroundPicture::Place& place = places.emplace_back();
            // Grounds end before a place that shows nothing, and go on below a picture.
            if (!cell.tile || (cell.ground < 0 && !cell.sprites)) continue;
            place.shade = cell.shade;
            place.isCovered = cell.ground < 0;
            if (cell.ground >= 0) place.grounds = 1u << lowest | 1u << cell.ground;
            for (const auto& [right, down] : {std::pair(-1, 0), {1, 0}, {0, -1}, {0, 1}}) {
                // A bit for each ground: with lowest 0, own ground 3 and a neighbour of ground 1
                // the value is 1 + 8 + 2 = 11. A higher neighbour adds nothing here, since it
                // takes up this ground in its own place. A covered place takes the grounds of all
                // four neighbours.
                const int beside = At(column + right, row + down).ground;
                if (beside >= 0 && (cell.ground < 0 || beside < cell.ground)) place.grounds |= 1u << beside;
            }
        }
    }
    // The map's place in the world in whole tiles, with rows counted downwards: at 20, 10 with 8
    // rows and tileSize 1 this passes 20 and -18, as the top edge lies at a height of 18.
    const Vector2 corner = Vector2(Position()) / tileSize;
    picture = std::make_unique<GroundPicture>(land, columns, rows, std::move(places), static_cast<int>(std::floor(corner.x)),
                                              static_cast<int>(std::floor(-corner.y)) - rows, rim);
}

bool TileMap::Covers(int column, int row) const { return column >= 0 && column < columns && row >= 0 && row < rows; }

TileMap::Cell& TileMap::At(int column, int row) const {
    // Places outside the grid give the nearest cell of the rim, so callers may ask for neighbours
    // without a check. With rim 1 and 10 columns the place 0, 0 is cell 1 * 12 + 1 = 13.
    const int x = std::clamp(column + rim, 0, columns + 2 * rim - 1), y = std::clamp(row + rim, 0, rows + 2 * rim - 1);
    return cells[static_cast<size_t>(y * (columns + 2 * rim) + x)];
}

char TileMap::GroundAt(int column, int row) const {
    // Needs at least one column and row, as clamp allows no upper bound below the lower one; Build
    // returns early for an empty map. Inside the map both distances are 0 and nothing bends.
    const int x = std::clamp(column, 0, columns - 1), y = std::clamp(row, 0, rows - 1);
    const int across = std::abs(column - x), along = std::abs(row - y);
    // Beyond a corner it goes on from the nearer edge alone: with both bends it would come from within the map.
    const int right = along > across && bends[row < 0 ? 2 : 3] ? Bend(along, x) : 0;
    // On the diagonal the left or right edge decides. For column -5 and row 0 with a bending left
    // edge, Bend(5, 0) gives 3, so the letter comes from column 0, row 3 if the map is that high.
    const int down = across >= along && across > 0 && bends[column < 0 ? 0 : 1] ? Bend(across, y) : 0;
    return Letter(ground, std::clamp(x + right, 0, columns - 1), std::clamp(y + down, 0, rows - 1));
}

/// What people have built goes straight on.
bool TileMap::IsNatural(int column, int row) const {
    // A letter without a tile counts as natural, too.
    const Tile* const tile = Find(legend, Letter(ground, column, row));
    return !tile || (tile->edges.empty() && tile->sprites.empty());
}

char TileMap::GroundBelow(int column, int row) const {
    const char character = Letter(lines, column, row);
    const DataNode* const thing = Find(things, character);
    // Where the ground goes on beyond the map, it does so after a line that ends early, too.
    const bool isAfterLine = beyond > 0 && column > 0 && lines[static_cast<size_t>(row)].find_last_not_of(' ') < static_cast<size_t>(column);
    // The place to the left is done already, so the last ground of the line spreads to the right.
    // A line of spaces alone isn't continued: its search gives npos, which is below no column.
    if (isAfterLine) return Letter(ground, column - 1, row);
    if (!thing) return character;
    // What the thing itself says goes before any guess from its neighbours.
    if (const std::string& on = (*thing)["on"].text; !on.empty()) return on[0];

    const Tile* known[2] = {};
    char letters[2] = {' ', ' '};
    // Looks left and right past other things for the nearest letter that isn't one. A side that
    // reaches the edge of the map stays unknown.
    for (const int side : {0, 1}) {
        int beside = column;
        while (beside >= 0 && beside < columns && Find(things, Letter(lines, beside, row))) beside += side ? 1 : -1;
        if (beside < 0 || beside >= columns) continue;
        letters[side] = Letter(lines, beside, row);
        known[side] = Find(legend, letters[side]);
    }
    // With no tile on either side the ground above is taken, which is already worked out.
    if (!known[0] && !known[1]) return row > 0 ? Letter(ground, column, row - 1) : ' ';
    // Left wins unless it has no tile, or is solid while the right isn't. If # is solid and the
    // dot isn't, the T in "#T." stands on the dot.
    return !known[0] || (known[0]->isSolid && known[1] && !known[1]->isSolid) ? letters[1] : letters[0];
}

template <class Test>
std::string TileMap::EndsOf(int column, int row, Test&& isPart) const {
    const auto ends = [&](int right, int down) { return !isPart(column + right, row + down); };
    // The order n, s, w, e is part of the sprites' names: an upper left corner is "nw", never
    // "wn".
    std::string sides;
    if (ends(0, -1)) sides += 'n';
    if (ends(0, 1)) sides += 's';
    if (ends(-1, 0)) sides += 'w';
    if (ends(1, 0)) sides += 'e';
    if (!sides.empty()) return sides;
    // Corners matter only when all four sides go on, and only the first open one is named.
    return ends(-1, -1) ? "in_nw" : ends(1, -1) ? "in_ne" : ends(-1, 1) ? "in_sw" : ends(1, 1) ? "in_se" : "c";
}

const std::vector<Ref<Sprite>>* TileMap::FindEdge(const Tile& tile, char character, int column, int row) const {
    // Tiles with edges "wall" ask for "wall_nw" at an upper left corner. The letters in joins
    // count as more of the same tile.
    const std::string name = tile.edges + '_' + EndsOf(column, row, [&](int x, int y) {
                                 const char other = GroundAt(x, y);
                                 return other == character || tile.joins.find(other) != std::string::npos;
                             });
    const auto [known, isNew] = edgeSprites.try_emplace(name);
    std::vector<Ref<Sprite>>& sprites = known->second;
    // A missing sprite leaves an empty list behind, so the error is logged once for each name and
    // build, and Shown draws nothing there.
    if (!isNew) return &sprites;
    if (const Ref<Sprite> sprite = Sprite::Load(name)) sprites.push_back(sprite);
    else Log::Error(Describe() + " needs a sprite \"" + name + "\", and there is none.");
    return &sprites;
}

std::vector<Rect> TileMap::SolidAreas() const {
    Build();
    std::vector<Rect> areas;
    // Marks what an earlier area has covered, so that no two areas overlap.
    std::vector<bool> isTaken(static_cast<size_t>(rows * columns));
    const auto isOpen = [&](int column, int row) {
        const Tile* const tile = At(column, row).tile;
        return tile && tile->isSolid && !isTaken[static_cast<size_t>(row * columns + column)];
    };
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            if (!isOpen(column, row)) continue;
            // Grows to the right first and then down for as long as the whole width is solid. Two
            // rows "##" and "#." of solid # become one area of 2 by 1 and one of 1 by 1.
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
            // The lower edge is the area's origin: with 8 rows, an area over the rows 0 and 1
            // begins at a height of 6 tiles.
            areas.push_back({static_cast<float>(column) * tileSize, static_cast<float>(rows - bottom) * tileSize, static_cast<float>(right - column) * tileSize,
                             static_cast<float>(bottom - row) * tileSize});
        }
    }
    return areas;
}

Rect TileMap::Area() const {
    Build();
    return {0, 0, static_cast<float>(columns) * tileSize, static_cast<float>(rows) * tileSize};
}

Box TileMap::Bounds() const {
    Build();
    const float width = static_cast<float>(columns) * tileSize, height = static_cast<float>(rows) * tileSize;
    const float more = static_cast<float>(DrawnBeyond()) * tileSize;
    Box box{object->ToWorld({-more, -more}), {}};
    // All four corners are needed, as the map may be turned and any of them may then lie furthest
    // out.
    for (const Vector3& corner : {Vector3(width + more, -more), Vector3(width + more, height + more), Vector3(-more, height + more)}) {
        box.Include(object->ToWorld(corner));
    }
    return box;
}

Ref<Sprite> TileMap::Shown(int column, int row) const {
    const Cell& cell = At(column, row);
    if (!cell.sprites || cell.sprites->empty()) return nullptr;
    // At rate 4 and time 1.3 the turn is 5, which shows the last of 3 sprites. Without a rate the
    // place's number picks one that stays the same.
    const size_t turn = cell.tile->rate > 0 ? static_cast<size_t>(time * cell.tile->rate) : NumberOf(column, row);
    return (*cell.sprites)[turn % cell.sprites->size()];
}

Ref<Sprite> TileMap::SpriteAt(int column, int row) const {
    Build();
    // Here row 0 is the lowest, unlike in the grid.
    return Covers(column, row) ? Shown(column, rows - 1 - row) : nullptr;
}

std::string TileMap::MadeOf(const Vector3& place) const {
    Build();
    const Vector3 inside = object->World().Inverse().Point(place) / tileSize;
    // Rounding down matters left of the map and below it: -0.5 must become -1, which is outside,
    // while a plain cast would make it 0.
    const int column = static_cast<int>(std::floor(inside.x)), row = rows - 1 - static_cast<int>(std::floor(inside.y));
    if (!Covers(column, row)) return {};
    const Cell& cell = At(column, row);
    if (cell.ground >= 0) return land->grounds[static_cast<size_t>(cell.ground)].madeOf;
    if (!cell.sprites || cell.sprites->empty()) return {};
    // The name before the ending is used for edges, so that all pieces of one tile give the same
    // answer.
    return cell.tile->edges.empty() ? cell.sprites->front()->GetName() : cell.tile->edges;
}

// An animationRate of 0 holds moving tiles still.
void TileMap::Frame() { time += Clock::FrameTime() * animationRate; }

template <class Choose>
void TileMap::DrawSquares(Painter& painter, const Part& part, Choose&& choose) const {
    const auto& [left, right, top, bottom] = part;
    constexpr int Side = GroundPicture::Side;
    // Starts at the square that holds the first visible place, which may begin before it; the part
    // outside is cut off below. The function passed in gives the texture for a square, or null to
    // leave it out.
    for (int row = GroundPicture::FirstOfSquare(top); row < bottom; row += Side) {
        for (int column = GroundPicture::FirstOfSquare(left); column < right; column += Side) {
            const Ref<Texture> square = choose(column, row);
            if (!square) continue;
            // Only what the map covers.
            const int west = std::max(column, left), east = std::min(column + Side, right);
            const int north = std::max(row, top), south = std::min(row + Side, bottom);
            constexpr float hair = 1.0f / 4096;
            // The part read from the texture shrinks by a hair on each side, hence twice that in
            // its size. The place below keeps its full size, so neighbouring squares still meet.
            const Rect shown{static_cast<float>(west - column) / Side + hair, static_cast<float>(north - row) / Side + hair,
                             static_cast<float>(east - west) / Side - 2 * hair, static_cast<float>(south - north) / Side - 2 * hair};
            const Rect place{static_cast<float>(west) * tileSize, static_cast<float>(rows - south) * tileSize, static_cast<float>(east - west) * tileSize,
                             static_cast<float>(south - north) * tileSize};
            painter.Quad(square, material, place, shown, color, object->World());
        }
    }
}

TileMap::Part TileMap::VisiblePart(const Painter& painter) const {
    const View& view = painter.GetView();
    const int more = DrawnBeyond();
    // Any view that doesn't look straight at the map gets all of it, as the sums below hold only
    // for the flat case.
    if (!view.isOrthographic || view.pose.forward != Vector3(0, 0, 1)) return {-more, columns + more, -more, rows + more};
    const Matrix toMap = object->World().Inverse();
    const Vector3 center = toMap.Point(view.pose.origin);
    const Vector3 across = toMap.Direction(view.pose.right * view.reach.x), up = toMap.Direction(view.pose.up * view.reach.y);
    // Half the size of the upright box around the view, which may be turned against the map. A
    // reach of 8 by 5 turned by 45 degrees needs about 9.2 both ways.
    const Vector2 half{std::abs(across.x) + std::abs(up.x), std::abs(across.y) + std::abs(up.y)};
    const auto count = [&](float length, int most) { return std::clamp(static_cast<int>(std::floor(length / tileSize)), -more, most + more); };
    // One more tile is added to the right and at the top because the ends are exclusive: center 10
    // and half 4 with tileSize 1 give columns 6 up to, but not including, 15. Top comes from the
    // larger height, as rows count downwards.
    return {count(center.x - half.x, columns), count(center.x + half.x + tileSize, columns), rows - count(center.y + half.y + tileSize, rows),
            rows - count(center.y - half.y, rows)};
}

void TileMap::DrawShape(Painter& painter, const std::string& name) const {
    Build();
    if (columns == 0 || !land) return;
    BuildGround();
    const int shape = land->Find(name);
    // A name that the land doesn't know gives a negative number, and nothing is drawn.
    if (shape >= 0) DrawSquares(painter, VisiblePart(painter), [&](int column, int row) { return picture->Shape(column, row, static_cast<size_t>(shape)); });
}

void TileMap::Draw(Painter& painter) const {
    Build();
    const Matrix& pose = object->World();
    if (columns == 0) return;
    const Part part = VisiblePart(painter);
    const auto& [left, right, top, bottom] = part;
    BuildGround();
    if (picture) {
        // The ground goes first, since the sprites of the loop below lie on it.
        DrawSquares(painter, part, [this](int column, int row) { return picture->Square(column, row, time); });
        picture->PaintAhead(left, right, top, bottom);
    }
    for (int row = top; row < bottom; ++row) {
        for (int column = left; column < right; ++column) {
            const Ref<Sprite> sprite = Shown(column, row);
            if (!sprite) continue;
            const Rect place{static_cast<float>(column) * tileSize, static_cast<float>(rows - row - 1) * tileSize, tileSize, tileSize};
            painter.Quad(sprite->texture, material, place, sprite->textureArea, color, pose);
        }
    }
}

// Things

void TileMap::Authored(const DataNode& written, ObjectReader& reader) {
    // A template's own things came with it; only a new map places some.
    if (!written["map"].Exists()) return;
    // The letters have just been read, so whatever was built before no longer counts.
    isBuilt = false;
    Build();
    std::string unknown;
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            const char letter = Letter(lines, column, row);
            // A letter among the things goes before one in the legend. Each unexplained letter is
            // collected once, and a space is never reported.
            if (const DataNode* const thing = Find(things, letter)) PlaceThing(*thing, column, row, reader);
            else if (letter != ' ' && !Find(legend, letter) && unknown.find(letter) == std::string::npos) unknown += letter;
        }
    }
    if (!unknown.empty()) reader.Report(written["map"], "nothing explains these letters of the map: " + unknown);
    if (beyond > 0 && columns > 0) PlaceGrowthBeyond(reader);
}

void TileMap::PlaceGrowthBeyond(ObjectReader& reader) {
    // With size 10, place -1 becomes 0, -3 becomes 2 and 12 becomes 7. The clamp matters for maps
    // smaller than the rim, where the mirror image would leave the map again.
    const auto mirrored = [](int place, int size) { return std::clamp(place < 0 ? -1 - place : place >= size ? 2 * size - 1 - place : place, 0, size - 1); };
    for (int row = -rim; row < rows + rim; ++row) {
        for (int column = -rim; column < columns + rim; ++column) {
            if (Covers(column, row)) continue;
            const int x = mirrored(column, columns), y = mirrored(row, rows);
            const DataNode* const thing = Find(things, Letter(lines, x, y));
            // Things with a name of their own aren't repeated beyond the map's edge.
            if (!thing || !(*thing)["stray"].Exists() || (*thing)["object"].Exists()) continue;
            const Tile* const tile = At(x, y).tile;
            const auto isSame = [&](int right, int down) { return At(column + right, row + down).tile == tile; };
            // A copy needs the same dark tile at its own place and on all four sides, so growth
            // stays away from the border of its ground, which may have bent away from the mirrored
            // place.
            if (!tile || !tile->isDark || !isSame(0, 0) || !isSame(-1, 0) || !isSame(1, 0) || !isSame(0, -1) || !isSame(0, 1)) continue;
            if (!IsSeenFromWithin(column, row)) continue;
            // Beyond the edge nobody can walk, so the copies need no colliders.
            for (const Ref<Collider>& each : PlaceThing(*thing, column, row, reader)->GetAllBelow<Collider>(true)) each->SetEnabled(false);
        }
    }
}

bool TileMap::IsSeenFromWithin(int column, int row) const {
    // A square of 31 by 31 places, cut to the map. One tile that isn't solid is enough; places
    // without a tile don't count.
    for (int y = std::max(row - Sight, 0); y <= std::min(row + Sight, rows - 1); ++y) {
        for (int x = std::max(column - Sight, 0); x <= std::min(column + Sight, columns - 1); ++x) {
            if (const Tile* const tile = At(x, y).tile; tile && !tile->isSolid) return true;
        }
    }
    return false;
}

/// The object alone, with one of its templates if it has several.
static DataNode WithoutMapValues(const DataNode& thing, size_t number) {
    DataNode plain = thing;
    // A thing written as mere text is short for a map whose only key is "use".
    if (thing.IsText()) {
        plain.kind = DataNode::Kind::Map;
        plain.keys = {"use"};
        plain.items = {thing};
    }
    // Backwards, so that erasing an entry doesn't skip the next one. Keys and items belong
    // together by number and must be erased in pairs.
    for (size_t i = plain.keys.size(); i-- > 0;) {
        if (plain.keys[i] == "use" && plain.items[i].IsList() && !plain.items[i].items.empty()) {
            // Copied first, because the assignment replaces the very node that owns the list.
            const std::vector<DataNode> choices = plain.items[i].items;
            plain.items[i] = choices[number % choices.size()];
        }
        if (std::find(OfTheMap.begin(), OfTheMap.end(), plain.keys[i]) == OfTheMap.end()) continue;
        plain.keys.erase(plain.keys.begin() + static_cast<std::ptrdiff_t>(i));
        plain.items.erase(plain.items.begin() + static_cast<std::ptrdiff_t>(i));
    }
    return plain;
}

static void ChooseLooks(const Object& placed, const DataNode& written, size_t number, ObjectReader& reader) {
    std::vector<Ref<Sprite>> looks;
    ReadValue(looks, written, reader);
    const Ref<SpriteRenderer> shown = placed.GetBelow<SpriteRenderer>(true);
    // The test for an empty list must come before the remainder below, which would divide by zero.
    if (looks.empty() || !shown) return reader.Report(written, "something with looks needs a SpriteRenderer and sprites");
    shown->sprite = looks[number % looks.size()];
    // The mask has to follow, or it would keep the outline of another look.
    if (const Ref<SpriteMask> mask = placed.GetBelow<SpriteMask>(true)) mask->sprite = shown->sprite;
}

Ref<Object> TileMap::PlaceThing(const DataNode& thing, int column, int row, ObjectReader& reader) {
    // What remains is an object like any other. It is read to the end only when the whole file has been.
    const auto plain = std::make_shared<DataNode>(WithoutMapValues(thing, NumberOf(column, row)));
    // The reader shares in owning the node, which would otherwise end with this call while it is
    // still needed.
    reader.Keep(plain);
    const Ref<Object> placed = reader.ReadBelow(*object, *plain);

    float stray = 0;
    if (thing["stray"].Exists()) ReadValue(stray, thing["stray"], reader);
    // The middle of the tile: column 2 and row 0 of 8 rows give 2.5, 7.5. A stray of 0.2 moves it
    // by up to 0.2 tiles each way, with separate purposes so that it doesn't only move diagonally.
    const Vector2 place{static_cast<float>(column) + 0.5f + stray * StrayOf(column, row, 1),
                        static_cast<float>(rows - row) - 0.5f + stray * StrayOf(column, row, 2)};
    // Added to the position the object brings along, so an offset of its own is kept.
    placed->SetLocalPosition(placed->LocalPosition() + Vector3(place * tileSize));
    if (thing["looks"].Exists()) ChooseLooks(*placed, thing["looks"], NumberOf(column, row, 3), reader);
    if (const int shade = At(column, row).shade) Darken(placed, shade);
    if (thing["edges"].Exists()) JoinThing(*placed, thing, column, row, reader);
    return placed;
}

void TileMap::JoinThing(Object& placed, const DataNode& thing, int column, int row, ObjectReader& reader) const {
    // Its own letter always joins, whatever is written.
    const std::string others = thing["joins"].text + Letter(lines, column, row);
    const std::string ends = EndsOf(column, row, [&](int x, int y) { return Covers(x, y) && others.find(Letter(lines, x, y)) != std::string::npos; });
    // There are no pieces for inner corners, so those use the middle one. A fence that goes on
    // only to the left ends in "_nse".
    const std::string name = thing["edges"].text + '_' + (ends.starts_with("in") ? "c" : ends);
    const Ref<SpriteRenderer> picture = placed.GetBelow<SpriteRenderer>(true);
    if (!picture) return reader.Report(thing, "something with edges needs a SpriteRenderer");
    picture->sprite = Sprite::Load(name);
    if (!picture->sprite) reader.ReportUnknown(thing["edges"], "sprite", name, Sprite::NamesLike(name));
}

std::vector<Rect> TileMap::FenceAreas() const {
    Build();
    // Any thing with edges counts, whatever its letter, so different fences form one run here even
    // where their pictures don't join.
    const auto isFence = [&](int column, int row) {
        if (!Covers(column, row)) return false;
        const DataNode* const thing = Find(things, Letter(lines, column, row));
        return thing && (*thing)["edges"].Exists() && (*thing)["isFlat"].text != "true";
    };
    std::vector<Rect> areas;
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            if (!isFence(column, row)) continue;
            // Both stop at the last fence of the run, since isFence is false outside the map.
            int right = column, bottom = row;
            while (isFence(right + 1, row)) ++right;
            while (isFence(column, bottom + 1)) ++bottom;
            const auto add = [&](int width, int height) {
                // The bar runs from the middle of the first piece to the middle of the last, with
                // half of FenceDepth around it. Three pieces from column 2 on with tileSize 1
                // start at 2.35 and are 2.3 wide.
                areas.push_back({(static_cast<float>(column) + 0.5f) * tileSize - FenceDepth / 2,
                                 (static_cast<float>(rows - row - height) - 0.5f) * tileSize - FenceDepth / 2,
                                 static_cast<float>(width) * tileSize + FenceDepth, static_cast<float>(height) * tileSize + FenceDepth});
            };
            // Only the first piece of a run adds its bar, or each further piece would add the rest
            // once more. A corner piece may begin one bar each way.
            const bool isInRow = isFence(column - 1, row), isInColumn = isFence(column, row - 1);
            if (right > column && !isInRow) add(right - column, 0);
            if (bottom > row && !isInColumn) add(0, bottom - row);
            // A piece without neighbours becomes a square post of FenceDepth.
            if (right == column && bottom == row && !isInRow && !isInColumn) add(0, 0);
        }
    }
    return areas;
}

// The entries of things stay plain data, as PlaceThing reads them anew for each place with their
// letter.
REGISTER_RECORD(TileMap::Tile, FIELDS(ground, isDark, sprites, edges, joins, rate, isSolid))
REGISTER_COMPONENT(TileMap, FIELDS(land, legend, things, map, beyond, tileSize, animationRate))
