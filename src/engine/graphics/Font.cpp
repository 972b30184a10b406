/*
 * Loads fonts with FreeType and turns their characters into glyphs on shared textures. SetNames
 * starts reading files in the background; Load collects such a file, or reads it itself, and opens
 * it. GetGlyph answers from the face's cache or calls Make, which may pass the character on to
 * another of the named fonts, and GlyphPage finds a place for the pixels. The names, the files
 * being read, the loaded fonts and the current page are shared by all fonts and have no lock here.
 * Stop waits for reads that nobody has collected.
 */
#include "engine/graphics/Font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GZIP_H

#include <cmath>
#include <cstdlib>
#include <map>
#include <unordered_map>

#include "engine/core/Log.h"
#include "engine/graphics/TextLayout.h"
#include "engine/graphics/Texture.h"
#include "engine/platform/Background.h"
#include "engine/platform/Files.h"

namespace {

// Set up at the first call and kept until the program ends.
FT_Library Library() {
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    return library;
}

/// Where letters of all fonts are kept side by side, row after row.
class GlyphPage {
public:
    static constexpr int Size = 512;

    // Starts a new page when the glyph doesn't fit; glyphs on the old one keep its texture alive
    // through their Ref. What is too large even for an empty page gets no texture.
    static std::pair<Ref<Texture>, Rect> Add(int width, int height, const std::vector<unsigned char>& rgba) {
        static GlyphPage page;
        if (!page.texture || !page.MakeRoom(width, height)) {
            page = GlyphPage();
            page.texture = Texture::Make("letters", Size, Size, std::vector<unsigned char>(Size * Size * 4));
            if (!page.MakeRoom(width, height)) return {};
        }
        page.texture->Write(page.x, page.y, width, height, rgba);
        const auto part = [](int pixels) { return static_cast<float>(pixels) / Size; };
        const Rect area{part(page.x), part(page.y), part(width), part(height)};
        // One pixel stays free beside each glyph, and MakeRoom leaves one below, so that
        // neighbours don't touch.
        page.x += width + 1;
        return {page.texture, area};
    }

private:
    // Moves to the next row when the width doesn't fit: at x = 500, a width of 20 would end at
    // 520, beyond 512. The place may have moved even if the answer is false, but Add then drops
    // the page.
    bool MakeRoom(int width, int height) {
        if (x + width > Size) {
            x = 0;
            y += rowHeight;
            rowHeight = 0;
        }
        rowHeight = std::max(rowHeight, height + 1);
        return x + width <= Size && y + height <= Size;
    }

    Ref<Texture> texture;
    int x = 0;
    int y = 0;
    int rowHeight = 0;
};

struct GlyphKey {
    char32_t character;
    int size;
    bool operator==(const GlyphKey&) const = default;
};
struct GlyphHash {
    // Sizes below 4096 fit in the 12 lower bits and don't touch those of the character.
    size_t operator()(const GlyphKey& key) const { return static_cast<size_t>(key.character) << 12 ^ static_cast<size_t>(key.size); }
};

// The shape is in the alpha alone. Rows are `pitch` bytes apart, which can differ from the width.
std::vector<unsigned char> WhitePixels(const FT_Bitmap& bitmap) {
    std::vector<unsigned char> rgba;
    rgba.reserve(static_cast<size_t>(bitmap.width) * bitmap.rows * 4);
    for (unsigned y = 0; y < bitmap.rows; ++y) {
        const unsigned char* const row = bitmap.buffer + static_cast<std::ptrdiff_t>(y) * bitmap.pitch;
        for (unsigned x = 0; x < bitmap.width; ++x) {
            const bool isBits = bitmap.pixel_mode == FT_PIXEL_MODE_MONO;
            // One-bit pixels are packed eight to a byte, the leftmost highest: x = 10 is in byte
            // 1, shifted by 5. Other bitmaps are taken as one byte of coverage per pixel.
            const auto alpha = static_cast<unsigned char>(isBits ? (row[x / 8] >> (7 - x % 8) & 1) * 255 : row[x]);
            rgba.insert(rgba.end(), {255, 255, 255, alpha});
        }
    }
    return rgba;
}
}

namespace {
/// A number whose highest byte comes first.
size_t NumberAt(std::string_view file, size_t at, size_t bytes) {
    // Bytes beyond the end are left out instead of failing. The cast keeps bytes from 128 up from
    // turning negative: 1, 2 gives 258.
    size_t number = 0;
    for (const char byte : file.substr(std::min(at, file.size()), bytes)) number = number << 8 | static_cast<unsigned char>(byte);
    return number;
}

// The two bytes that begin a gzip file.
constexpr std::string_view PackedMark = "\x1F\x8B";

/// Unpacks a file once, where the library would do so again for each part that it looks at. False when it's damaged.
bool Unpack(std::string& file) {
    // The last four bytes tell how long the content is, the lowest first.
    constexpr size_t Longest = 64 << 20;
    size_t length = 0;
    for (size_t i = 1; i <= 4 && i <= file.size(); ++i) length = length << 8 | static_cast<unsigned char>(file[file.size() - i]);
    // Checked before the memory is taken, since a damaged length could ask for almost 4 GB.
    if (length > Longest) return false;
    std::string content(length, 0);
    FT_ULong unpacked = length;
    const auto* const packed = reinterpret_cast<const FT_Byte*>(file.data());
    // With memory functions of its own, this doesn't need Library(), which the background reads
    // thus never touch.
    FT_MemoryRec_ memory{nullptr, [](FT_Memory, long size) { return std::malloc(static_cast<size_t>(size)); }, [](FT_Memory, void* block) { std::free(block); },
                         [](FT_Memory, long, long size, void* block) { return std::realloc(block, static_cast<size_t>(size)); }};
    // The file is replaced only after full success; otherwise it stays packed.
    if (FT_Gzip_Uncompress(&memory, reinterpret_cast<FT_Byte*>(content.data()), &unpacked, packed, file.size()) != 0 || unpacked != length) return false;
    file = std::move(content);
    return true;
}

/// The library reads what it finds and leaves out the rest in silence.
bool HasAllTables(std::string_view file) {
    // A list of tables, each with its place and length.
    constexpr size_t Header = 12, Entry = 16;
    for (size_t i = 0; i < NumberAt(file, 4, 2); ++i) {
        const size_t entry = Header + i * Entry;
        // A table at 1000 with a length of 500 needs a file of at least 1500 bytes.
        if (NumberAt(file, entry + 8, 4) + NumberAt(file, entry + 12, 4) > file.size()) return false;
    }
    return true;
}

struct FontFile {
    std::string path;
    std::string content;
    bool isWhole = true;
};

// The first ending that can be read wins. SetNames runs this in the background, so it must stay
// clear of the shared font state.
FontFile ReadFile(const std::string& name) {
    FontFile file;
    for (const char* const ending : {".pcf.gz", ".ttf", ".otf"}) {
        file.path = "fonts/" + name + ending;
        if (Files::ReadData(file.path, file.content)) break;
    }
    file.isWhole = file.content.starts_with(PackedMark) ? Unpack(file.content) : HasAllTables(file.content);
    return file;
}

// Also the order in which FindFor looks for a substitute; the first is the default font.
std::vector<std::string> names;
/// Those of the names that nobody has asked for yet.
std::map<std::string, std::future<FontFile>> reading;
}

struct Font::Face {
    /// The library reads from it as long as the face lives.
    std::string file;
    FT_Face face = nullptr;
    /// Height in pixels of a typeface made of pixels; 0 for others.
    int ownSize = 0;
    std::unordered_map<GlyphKey, Glyph, GlyphHash> glyphs;

    // The body runs before the members go, so `file` outlasts the face that reads from it.
    ~Face() { FT_Done_Face(face); }

    /// How many pixels of the picture each of its own becomes.
    float Multiple(int size) const {
        // With an own size of 16, size 40 gives 2.5 and becomes 3, size 10 gives 0.625 and becomes
        // 1, and size 8 stays at 0.5.
        const float ratio = static_cast<float>(size) / static_cast<float>(ownSize);
        // Whole multiples keep its pixels sharp. Only in a tiny window is it shrunk.
        return ratio > 0.6f ? std::max(1.0f, std::round(ratio)) : ratio;
    }
    /// A measure that the library gives in 64ths of a pixel.
    float Measure(int size, FT_Pos FT_Size_Metrics::*measure) const {
        // Rounds before multiplying, so that whole multiples give whole pixels. For other fonts
        // the next line changes the face's current size, which Make therefore sets again before it
        // loads a glyph.
        if (ownSize) return std::round(static_cast<float>(face->size->metrics.*measure) / 64) * Multiple(size);
        FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(size));
        return std::round(static_cast<float>(face->size->metrics.*measure) / 64);
    }
};

Font::Font(std::string name, std::unique_ptr<Face> face) : Asset(std::move(name)), face(std::move(face)) {}
Font::~Font() = default;

void Font::SetNames(std::vector<std::string> aNames) {
    if (names == aNames) return;
    names = std::move(aNames);
    for (const std::string& name : names) reading[name] = Background::Run([name] { return ReadFile(name); });
}

void Font::Stop() {
    for (const auto& [name, file] : reading) file.wait();
}

Ref<Font> Font::Default() { return names.empty() ? nullptr : Load(names.front()); }

Ref<Font> Font::Load(const std::string& name) {
    static std::map<std::string, Ref<Font>> loaded;
    if (const auto known = loaded.find(name); known != loaded.end()) return known->second;

    const auto early = reading.extract(name);
    // Waits here if the background hasn't finished reading.
    FontFile file = early ? early.mapped().get() : ReadFile(name);
    // Remembered even if it can't be used, so that this is reported once and not for each letter.
    loaded[name] = nullptr;
    if (file.content.empty()) {
        // If a text has named the font, that text's own lookup reports it.
        if (early) Log::Error("There is no font \"" + name + "\", though the game's settings name it.");
        return nullptr;
    }
    if (!file.isWhole) Log::Error(file.path + " is cut off or damaged: letters may be missing.");
    auto face = std::make_unique<Face>();
    // Moved to its final place before its address is taken: a short string's bytes can move with
    // it, and the library keeps the pointer.
    face->file = std::move(file.content);
    const auto* const bytes = reinterpret_cast<const FT_Byte*>(face->file.data());
    const bool isFont = FT_New_Memory_Face(Library(), bytes, static_cast<FT_Long>(face->file.size()), 0, &face->face) == 0;
    if (!isFont || !(FT_IS_SCALABLE(face->face) || FT_HAS_FIXED_SIZES(face->face))) {
        Log::Error(file.path + " can't be read as a font.");
        return nullptr;
    }
    if (!FT_IS_SCALABLE(face->face)) {
        // Of several fixed sizes the first is used. Its height is in 64ths of a pixel: 1024 means
        // 16.
        FT_Select_Size(face->face, 0);
        face->ownSize = static_cast<int>(face->face->available_sizes[0].y_ppem / 64);
    }
    return loaded[name] = new Font(name, std::move(face));
}

const Font::Glyph& Font::GetGlyph(char32_t character, int size) const {
    const GlyphKey key{character, std::max(size, 1)};
    const auto known = face->glyphs.find(key);
    if (known != face->glyphs.end()) return known->second;
    // The reference stays valid while more glyphs are added, since an unordered_map doesn't move
    // its elements. Empty glyphs are remembered too.
    return face->glyphs[key] = Make(character, key.size);
}

// Index 0 means that a font lacks the character. A miss here can load the other named fonts, one
// after the other, until one has it.
const Font* Font::FindFor(char32_t character) const {
    if (FT_Get_Char_Index(face->face, character) != 0) return this;
    for (const std::string& name : names) {
        const Ref<Font> other = Load(name);
        if (other && FT_Get_Char_Index(other->face->face, character) != 0) return &*other;
    }
    return nullptr;
}

bool Font::CanDraw(char32_t character) const { return FindFor(character) != nullptr; }

Font::Glyph Font::Make(char32_t character, int size) const {
    if (character < ' ') return {};
    const Font* const owner = FindFor(character);
    // Asks through the owner's cache, so the glyph goes onto a page once for that size, whichever
    // font needed it.
    if (owner && owner != this) return owner->GetGlyph(character, size);
    // If no font has '?' either, the test ends the recursion, and index 0 below draws the font's
    // own sign for a missing character.
    if (!owner && character != '?') return GetGlyph('?', size);
    const FT_UInt index = FT_Get_Char_Index(face->face, character);
    // Drawn once at its own size and then stretched: from 16 to 32, offset, size and advance
    // double while the texture stays the same.
    if (face->ownSize && size != face->ownSize) {
        Glyph glyph = GetGlyph(character, face->ownSize);
        const float multiple = face->Multiple(size);
        glyph.offset *= multiple;
        glyph.size *= multiple;
        glyph.advance *= multiple;
        return glyph;
    }

    if (!face->ownSize) FT_Set_Pixel_Sizes(face->face, 0, static_cast<FT_UInt>(size));
    if (FT_Load_Glyph(face->face, index, FT_LOAD_RENDER) != 0) return {};
    const FT_GlyphSlotRec& slot = *face->face->glyph;
    const auto width = static_cast<int>(slot.bitmap.width), height = static_cast<int>(slot.bitmap.rows);
    // From the pen to the lower left corner: a top 10 above the baseline and a height of 13 give
    // -3, a letter that hangs below the line.
    Glyph glyph{.offset = Vector2(static_cast<float>(slot.bitmap_left), static_cast<float>(slot.bitmap_top - height)),
                .size = Vector2(static_cast<float>(width), static_cast<float>(height)),
                .advance = std::round(static_cast<float>(slot.advance.x) / 64)};
    // A space has no pixels, just an advance.
    if (width > 0 && height > 0) std::tie(glyph.texture, glyph.textureArea) = GlyphPage::Add(width, height, WhitePixels(slot.bitmap));
    return glyph;
}

float Font::LineHeight(int size) const { return face->Measure(size, &FT_Size_Metrics::height); }
float Font::Ascent(int size) const { return face->Measure(size, &FT_Size_Metrics::ascender); }

Vector2 Font::Measure(std::string_view text, int size) const { return TextLayout(text, {.font = const_cast<Font*>(this), .size = size}).Size(); }
