// Components that are too small for a test file each.
#include <chrono>
#include <thread>

#include "Game.h"
#include "engine/canvas/Label.h"
#include "engine/platform/Device.h"
#include "game/core/input/VirtualInput.h"
#include "game/interface/screens/ClickToChangeScene.h"
#include "game/save/StoryValues.h"

TEST_CASE("Labels show the texts of their keys, blink, and tell version and frame rate") {
    Game game(R"(
- {use: stage/dialog.template}
- object: UI
  Canvas: {}
  children:
  - {object: Known, Label: {}, SetTextToKey: {dialogKey: ui.settings}}
  - {object: Unknown, Label: {}, SetTextToKey: {dialogKey: no.such.key}}
  - {object: Blank, Label: {text: Old}, SetTextToKey: {dialogKey: no.such.key, blankIfNoKey: true}}
  - {object: Version, Label: {}, SystemInfoDislay: {}}
  - {object: Rate, Label: {}, FpsCounter: {display_Text: .}}
  - {object: Blinking, Label: {color: red}, UITextBlink: {blinkInterval: 0.5}})");
    game.RunFrames(1);
    // Looks the label up anew for each check. The name must exist in the scene, since the result
    // is used at once.
    const auto label = [](const char* name) { return Object::Find(name)->Get<Label>(); };
    CHECK(label("Known")->text == "Settings");
    // A key without a text shows itself, unless blankIfNoKey is set, which also removes the text
    // that the label had before.
    CHECK(label("Unknown")->text == "no.such.key");
    CHECK(label("Blank")->text.empty());
    CHECK(label("Version")->text == "Version " + Device::ApplicationVersion());
    for (const float alpha : {1.0f, 0.0f, 1.0f, 0.0f}) {
        CHECK(label("Blinking")->color.a == alpha);
        // Each step is a little longer than the blink interval of 0.5. After the first frame the
        // checks fall at about 0.02, 0.54, 1.06 and 1.58 seconds, one in each half second, so they
        // see shown, hidden, shown and hidden without touching a border.
        game.RunSeconds(0.52f);
    }
    // Frames of 0.02 seconds make 50 a second. The number must stand at the start of the text for
    // stoi to read it.
    CHECK(std::abs(std::stoi(label("Rate")->text) - 50) < 2);
}

TEST_CASE("In the last picture the first friend stands in front") {
    Game game(R"(
- object: Vignette
  NormalEndingVignetteController: {rivizPrimary: RivizFront, rivizSecondary: RivizBehind, bunPrimary: BunFront, bunSecondary: BunBehind, joxxi: Joxxi, enableIfRodazu: [Cup]}
  children: [{object: RivizFront, active: false}, {object: RivizBehind, active: false}, {object: BunFront, active: false}, {object: BunBehind, active: false}, {object: Joxxi, active: false}, {object: Cup, active: false}])");
    // Lists the active children in the order of the scene, each followed by a space, which is why
    // the expected texts end in one.
    const auto shown = [] {
        std::string names;
        for (const Ref<Object>& each : Object::Find("Vignette")->Children()) names += each->IsActive() ? each->GetName() + " " : "";
        return names;
    };
    // The test case starts anew for each subcase, so this holds in all three and the Cup is
    // expected every time. The flags must be set before the first frame, in which the picture is
    // arranged.
    Story::befriendedRodazu = true;
    SUBCASE("alone") {
        game.RunFrames(1);
        // Bun needs no flag of its own. With nobody else of the three there, Bun takes the front.
        CHECK(shown() == "BunFront Cup ");
    }
    SUBCASE("two") {
        Story::befriendedRiviz = true;
        game.RunFrames(1);
        CHECK(shown() == "RivizFront BunBehind Cup ");
    }
    SUBCASE("all") {
        Story::befriendedRiviz = true;
        Story::befriendedJoxxi = true;
        game.RunFrames(1);
        // Joxxi has a single place, and Riviz, who stood in front of Bun before, moves behind as
        // well.
        CHECK(shown() == "RivizBehind BunBehind Joxxi Cup ");
    }
}

TEST_CASE("A day long past shows what comes after it, one far ahead what comes before") {
    // Past names no date and so relies on the component's defaults, which have to lie before the
    // day of the run. Future sets only the year. All children start inactive, so one that is
    // active was switched on by the component.
    Game game(R"(
- {object: Past, DisableIfDatePassed: {beforeDateObject: Before, afterDateObject: After}, children: [{object: Before, active: false}, {object: After, active: false}]}
- {object: Future, DisableIfDatePassed: {year: 2990, beforeDateObject: Before, afterDateObject: After}, children: [{object: Before, active: false}, {object: After, active: false}]})");
    game.RunFrames(1);
    CHECK(Object::Find("Past")->Child("After")->IsActive());
    CHECK_FALSE(Object::Find("Past")->Child("Before")->IsActive());
    CHECK(Object::Find("Future")->Child("Before")->IsActive());
}

TEST_CASE("A scene to click away leads to the one it names, and at once when it is to be skipped") {
    Game game("- {object: Application, GameSystem: {}}\n- {object: Card, active: false, ClickToChangeScene: {specificScene: Other}}");
    game.Write("scenes/Other.scene", "objects: []");
    // The card is inactive at first, so the search has to include inactive objects.
    const Ref<ClickToChangeScene> card = Object::FindAll<ClickToChangeScene>(true).front();
    SUBCASE("a press") {
        card->object->SetActive(true);
        game.RunFrames(3);
        // Frames alone don't lead on. Without this check a card that leaves by itself would pass
        // as well.
        CHECK(Scenes::ActiveName() == "Test");
        VirtualInput::TriggerButton("Action");
    }
    SUBCASE("skipped") {
        // The flag is set while the card is still inactive, so it is already there when the card
        // wakes up. No button is pressed in this case.
        card->SKIP_THIS_SCENE = true;
        card->object->SetActive(true);
    }
    for (int i = 0; i < 3000 && Scenes::ActiveName() == "Test"; ++i) {
        // Simulated frames pass much faster than real time. The sleep gives a scene that is loaded
        // beside the game real time to arrive, at least three seconds over all rounds.
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        game.RunFrames(1);
    }
    CHECK(Scenes::ActiveName() == "Other");
}
