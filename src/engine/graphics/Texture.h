#pragma once

#include <vector>

#include "engine/core/Asset.h"
#include "engine/maths/Color.h"

/// A picture, from a PNG file or made by code. Its pixels stay readable.
class Texture : public Asset {
public:
    static Ref<Texture> Load(const std::string& name);
    /// RGBA, row by row from the top.
    static Ref<Texture> Make(std::string name, int width, int height, std::vector<unsigned char> pixels);
    ~Texture() override;

    const int width;
    const int height;

    Color PixelAt(int x, int y) const;
    /// Blends between pixels when drawn at another size; pictures of pixel art don't.
    bool isSmooth = false;

private:
    friend class GraphicsDevice;
    Texture(std::string name, int width, int height, std::vector<unsigned char> pixels);

    std::vector<unsigned char> pixels;
    unsigned handle = 0;
};
