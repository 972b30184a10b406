#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/maths/Color.h"

/// A picture, from a PNG file of the data folder or made by code. Its pixels stay readable.
class Texture : public Asset {
public:
    static Ref<Texture> Load(const std::string& name);
    /// RGBA, row by row from the top.
    static Ref<Texture> Make(std::string name, int width, int height, std::vector<unsigned char> pixels);
    ~Texture() override;

    const int width;
    const int height;

    /// Counted from the top left.
    Color PixelAt(int x, int y) const;
    /// All of them, with four bytes each: red, green, blue, alpha.
    const std::vector<unsigned char>& Pixels() const;
    /// Puts new pixels over a part that lies inside the picture.
    void Write(int x, int y, int aWidth, int aHeight, std::span<const unsigned char> rgba);
    /// Blends between pixels when drawn at another size; pictures of pixel art don't.
    bool isSmooth = false;

private:
    friend class TextureAtlas;
    struct Unpacking;
    Texture(std::string name, int width, int height, std::vector<unsigned char> pixels);

    /// Set while the file is being unpacked, until somebody asks for the pixels.
    mutable std::unique_ptr<Unpacking> unpacking;
    mutable std::vector<unsigned char> pixels;
    /// Its number in the atlas.
    size_t place = 0;
    bool isChanged = false;
};
