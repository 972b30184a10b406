/*
 * Checks what the readers of scenes, settings, sounds, fonts and templates make of unusual or
 * damaged data. The cases write files into the game's data, some of them real ones cut short or
 * changed in single bytes, then load them and search the log for the message. Where something
 * usable remains it is used, and where the content contradicts itself nothing is loaded. Settings
 * are read at the start, so those cases stop the game, change the file and start it again.
 */
#include "Game.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Layers.h"
#include "engine/core/Object.h"
#include "engine/data/DataReader.h"
#include "engine/graphics/Font.h"
#include "engine/platform/Files.h"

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
    // The places 2, 3 and 4 show that the template's post was moved from 1 to 2 and not joined by
    // a second one, and that both rails were kept in their order.
    for (size_t i = 0; i < 3; ++i) CHECK(parts[i]->Position().x == static_cast<float>(i) + 2);
}

TEST_CASE("Numbers that would stop the game are refused with their place") {
    // Reports are kept outside of any Game, so they are dropped before and after, lest the
    // mistakes made here on purpose turn up in another test.
    DataReader::ForgetReports();
    struct Case {
        const char* component;
        const char* message;
    };
    const Case cases[]{
        {"Body: {mass: nan}", "expected a number"},
        {"Body: {velocity: [1, -inf]}", "expected a number"},
        {"ParticleSystem: {rate: 1000000000}", "expected a number from 0 to 10000"},
        {"ParticleSystem: {bursts: [{count: 2000000000}]}", "expected a number from 0 to 10000"},
        {"ParticleSystem: {sprites: hero/walk_0..2000000000}", "expected a range of at most 1000 names"},
    };
    for (const Case& each : cases) {
        CAPTURE(each.component);
        Game game("- {object: A, " + std::string(each.component) + "}");
        CHECK(game.TakeLog().find(std::string("scenes/Test.scene:2: ") + each.message) != std::string::npos);
        // The refused values must also leave an object behind that can run.
        game.RunFrames(2);
    }
    DataReader::ForgetReports();
}

TEST_CASE("A game whose settings were cut off tells so and goes on") {
    Game game("- {object: Crate, BoxCollider: {}, Body: {}}");
    game.Stop();
    std::string settings;
    REQUIRE(Files::ReadData("game.yaml", settings));
    // Everything from the key physicsLayers on is cut off, so the settings can still be read but
    // name no layers.
    game.Write("game.yaml", settings.substr(0, settings.find("physicsLayers:")));
    game.Start();
    game.RunFrames(3);
    CHECK(game.TakeLog().find("the first of the physics layers must be \"Default\"") != std::string::npos);
    const Ref<Object> crate = Object::Find("Crate");
    crate->SetLayer(Layers::Find("Player"));
    // "Player" isn't among the layers any more, and the crate ends up in layer 0.
    CHECK(crate->GetLayer() == 0);
}

TEST_CASE("A font that the settings name and nobody finds is told of") {
    Game game;
    game.Stop();
    game.Write("game.yaml", "scenes: [Test]\nfonts: [lost]\nphysicsLayers: {Default: []}");
    game.Start();
    CHECK(!Font::Default());
    CHECK(game.TakeLog().find("\"lost\"") != std::string::npos);
}

TEST_CASE("Sounds and letters that were cut off are told of, and the rest is used") {
    Game game;
    for (const std::string file : {"music/marsh.ogg", "fonts/bold.pcf.gz"}) {
        std::string content;
        REQUIRE(Files::ReadData(file, content));
        // The first dot counts, not the last: "fonts/bold.pcf.gz" has to become
        // "fonts/bold_cut.pcf.gz" to keep its double ending.
        const size_t dot = file.find('.');
        game.Write(file.substr(0, dot) + "_cut" + file.substr(dot), content.substr(0, content.size() * 2 / 3));
    }
    // A wave of four samples that promises eight.
    game.Write("sounds/wave_cut.wav", std::string("RIFF\x34\0\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x80\xBB\0\0\0\x77\1\0\2\0\x10\0data\x10\0\0\0", 44) + "12345678");
    CHECK(AudioClip::Load("music/marsh_cut"));
    CHECK(AudioClip::Load("wave_cut"));
    Font::Load("bold_cut");
    const std::string log = game.TakeLog();
    CAPTURE(log);
    for (const char* file : {"marsh_cut.ogg is cut off", "wave_cut.wav is cut off", "bold_cut.pcf.gz is cut off"}) CHECK(log.find(file) != std::string::npos);
}

TEST_CASE("A sound with a wrong number in it is never taken at its word") {
    Game game;
    std::string content;
    REQUIRE(Files::ReadData("music/marsh.ogg", content));
    // A billion samples more than there are, and another number of channels.
    std::string longer = content, wider = content;
    // The last Ogg page tells the position of the sound's end in its bytes 6 to 13, lowest first.
    // 0x3F in byte 9 stands for 0x3F000000, about 1.06 billion.
    longer[content.rfind("OggS") + 9] = 0x3F;
    // Taking it from 3 turns one channel into two and two into one.
    wider[39] = static_cast<char>(3 - wider[39]);
    game.Write("music/longer.ogg", longer);
    game.Write("music/wider.ogg", wider);
    // The length 44 has to be given, because the header contains zero bytes and the string would
    // otherwise end at the first of them.
    game.Write("sounds/crowd.wav",
               std::string("RIFF\x34\0\0\0WAVEfmt \x10\0\0\0\1\0\x0C\0\x80\xBB\0\0\0\x94\x11\0\x18\0\x10\0data\x18\0\0\0", 44) + std::string(24, 'a'));

    const Ref<AudioClip> known = AudioClip::Load("music/marsh");
    const Ref<AudioClip> clip = AudioClip::Load("music/longer");
    REQUIRE(clip);
    CHECK(clip->frames <= known->frames);
    // The length must come from the samples really there: no more than in the whole file, and not
    // just a small part of them.
    CHECK(clip->frames > known->frames / 2);
    CHECK(!AudioClip::Load("music/wider"));
    CHECK(!AudioClip::Load("crowd"));
    const std::string log = game.TakeLog();
    CAPTURE(log);
    for (const char* file : {"longer.ogg is cut off", "wider.ogg is damaged", "crowd.wav: "}) CHECK(log.find(file) != std::string::npos);
}
