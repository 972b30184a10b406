#pragma once

#include <map>

#include "engine/core/Asset.h"
#include "engine/maths/Color.h"

/// How a thing's colours reach the screen, from `data/**/*.material`, named by its file.
class Material : public Asset {
public:
    /// Plain: picture x colour. Silhouette: the picture's shape in the renderer's colour, for the flash of a hit; with the number
    /// "_Strength" below 1 some of the picture still shows. Additive lights up what is behind. Multiply darkens it. Palette: red
    /// picks a colour from `texture`, left to right.
    enum class Kind { Plain, Silhouette, Additive, Multiply, Palette };

    static Ref<Material> Load(const std::string& name);
    static Ref<Material> Make(std::string name, Kind kind);

    Kind kind;
    Ref<class Texture> texture;
    /// Named values, such as "_Color" and "_Exposure", shared by all users of the material. "_Color" is multiplied with
    /// each renderer's own colour.
    std::map<std::string, Color> colors;
    std::map<std::string, float> numbers;

private:
    Material(std::string name, Kind kind) : Asset(std::move(name)), kind(kind) {}
};
