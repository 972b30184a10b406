#pragma once

#include <memory>
#include <string>
#include <vector>

class CameraEffects;
struct DrawList;

/// Draws with OpenGL 3.3, kept to what OpenGL ES 3 has too. Needs the context that Screen has made.
class GraphicsDevice {
public:
    GraphicsDevice();
    ~GraphicsDevice();
    GraphicsDevice(const GraphicsDevice&) = delete;
    GraphicsDevice& operator=(const GraphicsDevice&) = delete;

    /// Makes the picture and copies it to the window.
    void Draw(DrawList& list, int width, int height);
    bool SavePicture(const std::string& path) const;

private:
    void Resize(int width, int height);
    void UpdatePages(DrawList& list);
    void DrawPass(const DrawList& list, size_t pass);
    void DrawBatches(const DrawList& list, size_t first, size_t last, unsigned program);

    int width = 0;
    int height = 0;
    /// Without fog, and with it.
    unsigned programs[2] = {};
    unsigned shape = 0;
    unsigned corners = 0;
    unsigned indices = 0;
    unsigned frame = 0;
    unsigned picture = 0;
    unsigned stencil = 0;
    /// How far away each pixel is, for effects that ask for it.
    unsigned depth = 0;
    std::unique_ptr<CameraEffects> effects;
    std::vector<unsigned> pages;
};
