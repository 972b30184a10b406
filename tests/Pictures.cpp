/*
 * Starts a game with real rendering and turns its screen into a texture by way of a PNG file.
 */
#include "Pictures.h"

#include "engine/graphics/Screen.h"
#include "engine/platform/Files.h"

std::unique_ptr<Game> PictureGame(const std::string& objects, int width, int height) {
    auto game = std::make_unique<Game>(objects, Engine::Options{.pictures = true, .width = width, .height = height});
    if (game->IsRunning()) {
        game->RunFrames(1);
        return game;
    }
    MESSAGE("No pictures are tested: " << game->TakeLog());
    return nullptr;
}

Ref<Texture> Picture() {
    static int count = 0;
    // Each call gets a new number, so no picture overwrites an earlier one.
    const std::string name = "picture" + std::to_string(++count) + ".png";
    REQUIRE(Screen::SavePicture(Files::DataPath(name)));
    return Texture::Load(name);
}
