#pragma once

#include <memory>

#include "Game.h"
#include "engine/graphics/Texture.h"

/// A game that makes real pictures; null, with a note, where there is no offscreen graphics.
std::unique_ptr<Game> PictureGame(const std::string& objects, int width, int height);

/// The last picture, read back.
Ref<Texture> Picture();
