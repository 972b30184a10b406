#include "game/story/town/ShadyDoctor.h"

#include "game/story/Visit.h"

TEST_CASE("The doctor sells only to those who agreed, and takes a no for an answer in the end") {
    constexpr int yes = 0, no = 1;
    struct Case {
        std::vector<int> answers;
        const char* point;
        const char* later;
    };
    const std::vector<Case> cases{
        // He asks whether one would rather run, so the second answer stays.
        {{yes, no, yes}, "afterShop", "afterShopDialog"},
        {{no, no, no, no, no}, "noAcceptance", "afterNo"},
        // Whoever goes back and forth has to make up his mind.
        {{yes, yes, yes, yes}, "afterShop", "afterShopDialog"},
        {{no, no, no, yes, yes, no}, "noAcceptance", "afterNo"},
    };
    for (const Case& each : cases) {
        Game game(TalkScene("- {use: people/shady-doctor.template, at: [0, 1]}"));
        ShadyDoctor& doctor = Find<ShadyDoctor>("ShadyDoctor");
        CAPTURE(each.point);
        CHECK(Visit(game, doctor, each.answers) == each.point);
        if (Answers().size()) Answer(Answers().back());
        Read(game);
        CHECK(Visit(game, doctor) == each.later);
    }
}
