#include "engine/graphics/Texture.h"

#include <png.h>

#include <map>

#include "engine/core/Log.h"
#include "engine/platform/Files.h"

Texture::Texture(std::string name, int width, int height, std::vector<unsigned char> pixels)
    : Asset(std::move(name)), width(width), height(height), pixels(std::move(pixels)) {}

Ref<Texture> Texture::Load(const std::string& name) {
    static std::map<std::string, Ref<Texture>> loaded;
    if (const auto known = loaded.find(name); known != loaded.end()) return known->second;

    std::string file;
    if (!Files::ReadData(name, file)) return nullptr;
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    std::vector<unsigned char> pixels;
    if (png_image_begin_read_from_memory(&image, file.data(), file.size())) {
        image.format = PNG_FORMAT_RGBA;
        pixels.resize(PNG_IMAGE_SIZE(image));
        png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr);
    }
    if (PNG_IMAGE_FAILED(image)) {
        Log::Error(name + " can't be read as a picture: " + image.message + ".");
        png_image_free(&image);
        return nullptr;
    }
    return loaded[name] = Make(name, static_cast<int>(image.width), static_cast<int>(image.height), std::move(pixels));
}

Ref<Texture> Texture::Make(std::string name, int width, int height, std::vector<unsigned char> pixels) {
    if (width <= 0 || height <= 0 || pixels.size() != static_cast<size_t>(width) * static_cast<size_t>(height) * 4) return nullptr;
    return new Texture(std::move(name), width, height, std::move(pixels));
}

Color Texture::PixelAt(int x, int y) const {
    if (x < 0 || y < 0 || x >= width || y >= height) return {0, 0, 0, 0};
    const unsigned char* const pixel = &pixels[static_cast<size_t>(y * width + x) * 4];
    return {pixel[0] / 255.0f, pixel[1] / 255.0f, pixel[2] / 255.0f, pixel[3] / 255.0f};
}

void Texture::Write(int x, int y, int aWidth, int aHeight, std::span<const unsigned char> rgba) {
    if (x < 0 || y < 0 || x + aWidth > width || y + aHeight > height || rgba.size() < static_cast<size_t>(aWidth * aHeight) * 4) {
        throw std::out_of_range("pixels outside of " + Describe());
    }
    for (int row = 0; row < aHeight; ++row) {
        const auto from = rgba.begin() + row * aWidth * 4;
        std::copy(from, from + aWidth * 4, pixels.begin() + ((y + row) * width + x) * 4);
    }
    isChanged = true;
}
