/*
 * Times what sprites cost a frame when many move, when all are out of sight, and when they live
 * for just a moment, as letters do. Both benchmarks start the engine on an empty data folder and
 * make their own camera, textures and sprites, so no game files are needed.
 */
#include "Bench.h"
#include "TemporaryData.h"
#include "engine/core/Engine.h"
#include "engine/core/Object.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/Texture.h"
#include "engine/maths/Random.h"

namespace {

std::vector<Ref<Sprite>> MakeSprites() {
    std::vector<Ref<Sprite>> sprites;
    // Eight textures instead of one, so that sprites next to each other in drawing order often
    // differ in texture.
    for (int i = 0; i < 8; ++i) {
        // 64 x 64 pixels of four bytes each, all 255: opaque white.
        const Ref<Texture> texture = Texture::Make("bench", 64, 64, std::vector<unsigned char>(64 * 64 * 4, 255));
        sprites.push_back(Sprite::Make("bench", texture, {0, 0, 16, 16}, {0.5f, 0.5f}, 16));
    }
    return sprites;
}

Ref<Object> MakeCamera() {
    const Ref<Object> camera = Object::Make("Camera");
    camera->SetPosition({0, 0, -10});
    camera->Add<Camera>()->size = 50;
    return camera;
}
}

BENCH("sprites") {
    TemporaryData data;
    data.Start();
    MakeCamera();
    const std::vector<Ref<Sprite>> sprites = MakeSprites();
    Random random(1);
    std::vector<Ref<SpriteRenderer>> renderers;
    for (size_t i = 0; i < 10000; ++i) {
        const Ref<Object> object = Object::Make("Sprite");
        object->SetPosition(Vector2(random.Range(-45.0f, 45.0f), random.Range(-45.0f, 45.0f)));
        renderers.push_back(object->Add<SpriteRenderer>());
        // Sprites take turns, which gives 1,250 renderers to each texture.
        renderers.back()->sprite = sprites[i % sprites.size()];
    }
    Engine::RunFrame(0);
    // A tenth of them goes elsewhere in each frame, and all take their order anew from their height.
    size_t next = 0;
    const auto move = [&] {
        // The position in the list is kept between calls and wraps at the end, so ten calls move
        // each of the 10,000 once.
        for (int i = 0; i < 1000; ++i, next = (next + 1) % renderers.size()) {
            renderers[next]->SetPosition(Vector2(random.Range(-45.0f, 45.0f), random.Range(-45.0f, 45.0f)));
            // The lower a sprite, the higher its order: a height of 4.5 gives -45, a height of
            // -4.5 gives 45.
            renderers[next]->order = static_cast<int>(renderers[next]->Position().y * -10);
        }
    };
    // The moves are timed alone first and taken off below, which leaves the cost of the frame.
    const double moving = Milliseconds(move, 100);
    const double time = Milliseconds(
        [&] {
            move();
            Engine::RunFrame(0);
        },
        100);
    PrintLimit("10,000 sprites sorted and submitted", time - moving, 2);
    PrintLimit("their draw calls", Graphics::DrawCalls(), 20, "");

    // The renderers stay alive and active, so this shows what a frame pays for sprites that it
    // needn't draw.
    for (const Ref<SpriteRenderer>& each : renderers) each->SetPosition(Vector2(-99999, -99999));
    PrintLimit("10,000 sprites parked far away", Milliseconds([] { Engine::RunFrame(0); }, 100), 0.3);
}

BENCH("letters") {
    TemporaryData data;
    data.Start();
    MakeCamera();
    const std::vector<Ref<Sprite>> sprites = MakeSprites();
    const auto write = [&] {
        const Ref<Object> line = Object::Make("Line");
        std::vector<Ref<Object>> letters;
        for (int i = 0; i < 1000; ++i) {
            const Ref<Object> letter = Object::Make("Letter", line);
            letter->Add<SpriteRenderer>()->sprite = sprites[0];
            letters.push_back(letter);
        }
        // Places the letters in 20 rows of 50: number 120 goes to (20, 2). They are moved after
        // all have been made, as the work of a second pass.
        for (int i = 0; i < 1000; ++i) letters[static_cast<size_t>(i)]->SetLocalPosition({static_cast<float>(i % 50), static_cast<float>(i / 50)});
        Engine::RunFrame(0);
        line->Destroy();
        // Another frame after the destruction, so that clearing up is part of the figure.
        Engine::RunFrame(0);
    };
    PrintLimit("1,000 letters made, moved, drawn and destroyed", Milliseconds(write, 100), 1);
}
