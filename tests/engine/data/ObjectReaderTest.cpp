#include "Game.h"
#include "engine/core/Object.h"

TEST_CASE("Children change those of their template by name, and may share a name otherwise") {
    Game game;
    game.Write("fence.template", "object: Fence\nchildren: [{object: Post, at: [1, 0]}]\n");
    game.Write("scenes/Field.scene", R"(
objects:
- use: fence.template
  children: [{object: Post, at: [2, 0]}, {object: Rail, at: [3, 0]}, {object: Rail, at: [4, 0]}]
)");
    Scenes::Load("Field");
    game.RunFrames(1);
    const std::vector<Ref<Object>> parts = Object::Find("Fence")->Children();
    REQUIRE(parts.size() == 3);
    for (size_t i = 0; i < 3; ++i) CHECK(parts[i]->Position().x == static_cast<float>(i) + 2);
}
