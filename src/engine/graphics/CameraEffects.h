#pragma once

#include <map>
#include <vector>

#include "engine/maths/Rect.h"

class Bloom;
class ColorCurves;

/// Carries out ColorCurves and Bloom on the graphics card.
class CameraEffects {
public:
    CameraEffects();
    ~CameraEffects();
    CameraEffects(const CameraEffects&) = delete;
    CameraEffects& operator=(const CameraEffects&) = delete;

    /// Changes a part of the picture that is being drawn into `frame`. `depth` is a texture of how far away each pixel is.
    void Apply(unsigned frame, unsigned depth, const Rect& area, const ColorCurves* curves, const Bloom* bloom);

private:
    struct Layer {
        unsigned texture = 0;
        unsigned frame = 0;
        int width = 0;
        int height = 0;
    };
    void Resize(int width, int height);
    void Spread(const Bloom& bloom);
    unsigned FinisherFor(const ColorCurves* curves, const Bloom* bloom);
    static Layer MakeLayer(int width, int height);
    static void Fill(const Layer& target, const Layer& source, unsigned program);

    int width = 0;
    int height = 0;
    /// The picture before the change, then its bright places, each half as large as the one before.
    std::vector<Layer> layers;
    unsigned shape = 0;
    unsigned table = 0;
    unsigned brighten = 0;
    unsigned soften = 0;
    /// The programs of the last step, by what they do.
    std::map<unsigned long, unsigned> finishers;
};
