#pragma once

#include <string>
#include <vector>

#include "engine/core/Event.h"

class Camera;
class Painter;
class Renderer;
class SpriteMask;
class View;

/// Makes the pictures: each camera's, one over the other, then what lies over them all.
class Graphics {
public:
    /// Raised when the cameras are done, to draw over them in pixels of the screen, from its bottom left.
    static Event<Painter&>& Overlay();
    /// How many draw calls the last picture took; counted without a graphics card as well.
    static int DrawCalls();

private:
    friend class Engine;
    friend class Renderer;
    friend class Screen;

    static void Start(bool hasDisplay);
    static void Stop();
    static void DrawFrame();
    static void DrawCamera(const Camera& camera);
    /// With the sky, if that is to be seen.
    static void BeginPass(const Camera& camera, const View& view);
    /// Puts what the camera sees in order, from back to front.
    static void FindVisible(const Camera& camera, const View& view);
    static void DrawVisible(const Camera& camera, const View& view);
    /// The shapes that cut this renderer, unless they are in place already.
    static void DrawMasks(Painter& painter, const Renderer& renderer, const std::vector<Ref<SpriteMask>>& masks, std::vector<Ref<SpriteMask>>& drawn);
    static bool SavePicture(const std::string& path);

    static void Add(Renderer& renderer);
    static void Remove(Renderer& renderer);
    static void CloseGaps();
};
