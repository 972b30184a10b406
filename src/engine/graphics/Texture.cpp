/*
 * Loads PNG pictures through libpng and gives access to their pixels. Load reads only the header
 * itself, which settles the size, and leaves the unpacking to a background job. Pixels waits for
 * that job when first called and takes over its result, so the other methods go through it before
 * they touch the bytes. Loaded textures are shared by name and kept.
 */
#include "engine/graphics/Texture.h"

#include <png.h>

#include <map>

#include "engine/core/Log.h"
#include "engine/platform/Background.h"
#include "engine/platform/Files.h"

namespace {
struct Unpacked {
    std::vector<unsigned char> pixels;
    std::string problem;
};

png_image Open(const std::string& file) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    png_image_begin_read_from_memory(&image, file.data(), file.size());
    // Makes libpng deliver four bytes for each pixel, whatever the file holds; PNG_IMAGE_SIZE
    // counts by it, too.
    image.format = PNG_FORMAT_RGBA;
    return image;
}

// The image reads from the bytes of `file` until the end, so they must stay in place for the whole
// call.
Unpacked Unpack(const std::string& file) {
    png_image image = Open(file);
    std::vector<unsigned char> pixels(PNG_IMAGE_SIZE(image));
    png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr);
    return {std::move(pixels), PNG_IMAGE_FAILED(image) ? image.message : ""};
}
}

struct Texture::Unpacking {
    std::future<Unpacked> result;
};

Texture::Texture(std::string name, int width, int height, std::vector<unsigned char> pixels)
    : Asset(std::move(name)), width(width), height(height), pixels(std::move(pixels)) {}
// Stands here because Unpacking has to be a complete type where its unique_ptr is destroyed.
Texture::~Texture() = default;

Ref<Texture> Texture::Load(const std::string& name) {
    static std::map<std::string, Ref<Texture>> loaded;
    // Only successes are kept, so a picture that couldn't be read is tried again at the next call.
    if (const auto known = loaded.find(name); known != loaded.end()) return known->second;

    std::string file;
    if (!Files::ReadData(name, file)) return nullptr;
    png_image image = Open(file);
    const bool isPicture = !PNG_IMAGE_FAILED(image);
    // Frees libpng's reading state; the size and the message stay in the struct for the lines
    // below.
    png_image_free(&image);
    if (!isPicture) {
        Log::Error(name + " can't be read as a picture: " + image.message + ".");
        return nullptr;
    }
    auto* const texture = new Texture(name, static_cast<int>(image.width), static_cast<int>(image.height), {});
    // The job owns the file's bytes, since Load returns before it is done.
    texture->unpacking = std::make_unique<Unpacking>(Unpacking{Background::Run([file = std::move(file)] { return Unpack(file); })});
    return loaded[name] = texture;
}

const std::vector<unsigned char>& Texture::Pixels() const {
    if (!unpacking) return pixels;
    Unpacked unpacked = unpacking->result.get();
    // A future gives its result only once; unset, this sends later calls straight to `pixels`.
    unpacking = nullptr;
    pixels = std::move(unpacked.pixels);
    if (!unpacked.problem.empty()) Log::Error(GetName() + " is damaged: " + unpacked.problem + ".");
    return pixels;
}

Ref<Texture> Texture::Make(std::string name, int width, int height, std::vector<unsigned char> pixels) {
    // Widened before multiplying, so that large sizes don't overflow an int.
    if (width <= 0 || height <= 0 || pixels.size() != static_cast<size_t>(width) * static_cast<size_t>(height) * 4) return nullptr;
    return new Texture(std::move(name), width, height, std::move(pixels));
}

Color Texture::PixelAt(int x, int y) const {
    if (x < 0 || y < 0 || x >= width || y >= height) return {0, 0, 0, 0};
    // Rows follow each other with four bytes per pixel: in a texture 4 wide, (1, 2) begins at byte
    // (2 * 4 + 1) * 4 = 36.
    const unsigned char* const pixel = &Pixels()[static_cast<size_t>(y * width + x) * 4];
    return {pixel[0] / 255.0f, pixel[1] / 255.0f, pixel[2] / 255.0f, pixel[3] / 255.0f};
}

void Texture::Write(int x, int y, int aWidth, int aHeight, std::span<const unsigned char> rgba) {
    if (x < 0 || y < 0 || x + aWidth > width || y + aHeight > height || rgba.size() < static_cast<size_t>(aWidth * aHeight) * 4) {
        throw std::out_of_range("pixels outside of " + Describe());
    }
    // Waits for the unpacking, which would otherwise replace what is written here later on.
    Pixels();
    for (int row = 0; row < aHeight; ++row) {
        const auto from = rgba.begin() + row * aWidth * 4;
        std::copy(from, from + aWidth * 4, pixels.begin() + ((y + row) * width + x) * 4);
    }
    isChanged = true;
}
