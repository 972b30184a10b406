/*
 * Feeds made-up keys, sticks and text into the input and checks what the player's actions make of
 * them: values, presses, the scheme in use, new bindings, and complaints about broken files.
 * Injected input counts once a frame has run, so the tests inject, run frames and then look.
 * Listeners gather what happened in a string, whose order and repetitions are checked along with
 * its words.
 */
#include "engine/input/InputActions.h"

#include "Game.h"
#include "engine/data/DataReader.h"
#include "engine/input/Input.h"

namespace {

// The tests rely on getting the same actions with each call within a game: a map chosen or a
// binding changed through one call is seen through the next.
Ref<InputActions> Player() { return InputActions::Load("player"); }

/// Notes the names of the actions that are performed.
void Note(std::string& heard, std::initializer_list<const char*> actions) {
    for (const char* action : actions) {
        Player()->Happened(action).Add(Listener<const InputContext&>([&heard](const InputContext& context) {
            // Other phases of the same press are left out, or one press would be noted more than
            // once. The string is held by reference and must live as long as frames run.
            if (context.phase == InputContext::Phase::Performed) heard += context.action + " ";
        }));
    }
}
}

TEST_CASE("The player's actions can be read and have a binding in each scheme") {
    Game game;
    REQUIRE(Player());
    for (const char* action : {"Move", "Navigate", "Action", "Roll", "Pause", "UiPause", "UiForward", "UiBackward", "Submit", "Cancel"}) {
        CHECK(Player()->DisplayName(action, "Keyboard") != "");
        CHECK(Player()->DisplayName(action, "Gamepad") != "");
    }
    CHECK(game.TakeLog() == "");
    // A bar stands between two sets of keys, a slash between the directions of one.
    CHECK(Player()->DisplayName("Move", "Keyboard") == "W/A/S/D|Up/Left/Down/Right");
    CHECK(Player()->DisplayName("UiForward", "Gamepad") == "RB");
}

TEST_CASE("Directions are at most one long, whatever they are made of") {
    Game game;
    // Reads Move while the keys and the stick are held, then lets go of everything and makes sure
    // that Move is back at zero, so that no call disturbs the next.
    const auto moveWith = [&](std::initializer_list<const char*> keys, Vector2 stick = {}) {
        for (const char* key : keys) Input::InjectKey(key, true);
        Input::InjectAxis("gamepad/leftStick", stick);
        game.RunFrames(1);
        const Vector2 move = Player()->Value("Move");
        for (const char* key : keys) Input::InjectKey(key, false);
        Input::InjectAxis("gamepad/leftStick", {});
        game.RunFrames(2);
        CHECK(Player()->Value("Move") == Vector2());
        return move;
    };
    constexpr float Half = 0.70710678f;
    CHECK(moveWith({"keyboard/w"}) == Vector2(0, 1));
    // Up and right give 1, 1, which is 1.41 long and is cut to length one.
    CHECK(moveWith({"keyboard/w", "keyboard/right"}) == Vector2(Half, Half));
    // Both keys mean up; they don't add up to 2.
    CHECK(moveWith({"keyboard/w", "keyboard/up"}) == Vector2(0, 1));
    CHECK(moveWith({"keyboard/a", "keyboard/d"}) == Vector2());
    CHECK(moveWith({"gamepad/dpad/down", "gamepad/dpad/left"}) == Vector2(-Half, -Half));
    CHECK(moveWith({}, {0.13f, 0}) == Vector2(0.13f, 0));
    // This is only 0.07 long and counts as rest, while the 0.13 before it passes unchanged.
    CHECK(moveWith({}, {0.05f, 0.05f}) == Vector2());
    CHECK(moveWith({}, {1, 1}) == Vector2(Half, Half));
}

TEST_CASE("A press is told once, to the map that was in use") {
    Game game;
    std::string heard;
    Note(heard, {"Action", "Submit", "Pause", "UiPause"});
    // Changes the map while the press of escape is still being told, the hardest moment for it.
    Player()->Happened("Pause").Add(Listener<const InputContext&>([](const InputContext&) { Player()->UseMap("UI"); }));

    Input::InjectKey("keyboard/space", true);
    game.RunFrames(3);
    CHECK(heard == "Action ");
    Input::InjectKey("keyboard/space", false);
    Input::InjectKey("keyboard/escape", true);
    game.RunFrames(3);
    // Escape is still held when the UI map takes over, but UiPause must not take the same press
    // for its own.
    CHECK(heard == "Action Pause ");
    CHECK(Player()->CurrentMap() == "UI");

    Input::InjectKey("keyboard/space", true);
    game.RunFrames(1);
    CHECK(heard == "Action Pause Submit ");
    // Asking an action directly works even when its map isn't in use; only the telling depends on
    // the map.
    CHECK(Player()->WasPressed("Action"));
    game.RunFrames(1);
    CHECK_FALSE(Player()->WasPressed("Action"));
    CHECK(Player()->IsHeld("Action"));
}

TEST_CASE("The scheme follows what is used, but not a stick that lies there") {
    Game game;
    const auto schemeAfter = [&](const char* path, Vector2 value) {
        Input::InjectAxis(path, value);
        game.RunFrames(1);
        return Input::CurrentScheme();
    };
    CHECK(schemeAfter("gamepad/leftStick", {0.2f, 0}) == "Keyboard");
    CHECK(schemeAfter("gamepad/leftStick", {0.9f, 0}) == "Gamepad");
    // The stick is still at 0.9 here, but it doesn't win the scheme back from a newly pressed key.
    CHECK(schemeAfter("keyboard/w", {1, 0}) == "Keyboard");
    CHECK(schemeAfter("gamepad/south", {1, 0}) == "Gamepad");
    // Letting go of a key isn't using it.
    CHECK(schemeAfter("keyboard/w", {0, 0}) == "Gamepad");
}

TEST_CASE("The next key becomes the new binding and does nothing else") {
    Game game;
    std::string heard, answers;
    Note(heard, {"Action", "Roll", "Pause"});
    const Listener<bool> done{std::function<void(bool)>([&](bool changed) { answers += changed ? "changed " : "kept "; })};
    // Down and up both arrive before a frame runs, so even so short a press must not be lost.
    const auto press = [&](const char* path) {
        Input::InjectKey(path, true);
        Input::InjectKey(path, false);
        game.RunFrames(2);
    };

    Player()->ListenForBinding("Action", 0, done);
    // The binding is one of the keyboard's, so a pad's button is passed over and the listening
    // goes on.
    press("gamepad/east");
    CHECK(answers == "");
    press("keyboard/k");
    CHECK(answers == "changed ");
    CHECK(heard == "");
    press("keyboard/k");
    // K belonged to Roll already and is not taken from it, so both actions answer.
    CHECK(heard == "Action Roll ");
    press("keyboard/space");
    // Space was replaced, not added to, and performs nothing now.
    CHECK(heard == "Action Roll ");
    CHECK(Player()->Bindings("Action")[0].DisplayName() == "K");

    Player()->ListenForBinding("Action", 0, done);
    press("keyboard/escape");
    Player()->ListenForBinding("Action", 0, done);
    // Stopping answers with false as escape does, so whoever listens hears the end in either case.
    Player()->StopListening();
    CHECK(answers == "changed kept kept ");
    CHECK(heard == "Action Roll ");
    CHECK(Player()->Bindings("Action")[0].overridePath == "keyboard/k");
}

TEST_CASE("Only a button takes a button's place, and a pad can call it off") {
    Game game;
    std::string answers;
    const auto press = [&](const char* action, int binding, const char* path) {
        Player()->ListenForBinding(action, binding, Listener<bool>([&](bool changed) { answers += changed ? "changed " : "kept "; }));
        Input::InjectKey(path, true);
        Input::InjectKey(path, false);
        game.RunFrames(2);
    };
    const int action = 3, pause = 1;
    // The numbers above depend on the order in the player's file; if that changes, the test stops
    // here.
    REQUIRE(Player()->Bindings("Action")[action].path == "gamepad/south");
    press("Action", action, "gamepad/dpad/up");
    CHECK(answers == "");
    // Listening anew ends the earlier listening, which the dpad left open: the first "kept". Start
    // then calls this one off: the second.
    press("Action", action, "gamepad/start");
    press("Action", action, "gamepad/west");
    press("Pause", pause, "gamepad/north");
    // For Pause, start is accepted as the button instead of calling it off.
    press("Pause", pause, "gamepad/start");
    CHECK(answers == "kept kept changed changed changed ");
    CHECK(Player()->Bindings("Action")[action].EffectivePath() == "gamepad/west");
    CHECK(Player()->Bindings("Pause")[pause].EffectivePath() == "gamepad/start");
}

TEST_CASE("The player's bindings are kept as a text, and a broken one changes nothing") {
    Game game;
    InputActions& actions = *Player();
    actions.Override("Action", 0, "keyboard/p");
    actions.Override("Move", 0, "keyboard/i");
    const std::string saved = actions.SaveOverrides();

    actions.RemoveOverrides();
    CHECK(actions.SaveOverrides() == "{}");
    // Loading replaces all changes and doesn't add to them, so this one must be gone afterwards.
    actions.Override("Roll", 0, "keyboard/o");
    REQUIRE(actions.LoadOverrides(saved));
    CHECK(actions.SaveOverrides() == saved);
    Input::InjectKey("keyboard/i", true);
    game.RunFrames(1);
    CHECK(actions.Value("Move") == Vector2(0, 1));

    for (const char* broken : {"", "{", "[]", "7", R"({"Action": 3})", R"({"Action": {"keyboard/space": null}})"}) {
        CAPTURE(broken);
        CHECK_FALSE(actions.LoadOverrides(broken));
        CHECK(actions.SaveOverrides() == saved);
    }
    // The text has the right form, so it is accepted and the old changes go. But an unknown
    // action, a key that doesn't exist and a stick's direction for a button are each dropped, and
    // nothing is left.
    CHECK(actions.LoadOverrides(R"({"Fly": {"keyboard/f": "keyboard/g"}, "Action": {"keyboard/space": "keyboard/nowhere", "gamepad/south": "gamepad/leftStick/up"}})"));
    CHECK(actions.SaveOverrides() == "{}");
}

TEST_CASE("While a text is written, its letters don't act") {
    Game game;
    std::string heard;
    Note(heard, {"Action", "Pause"});
    Input::SetTyping(true);
    for (const char* key : {"keyboard/j", "keyboard/escape"}) Input::InjectKey(key, true);
    Input::InjectText("j");
    game.RunFrames(1);
    // Only the action of j is held back. Escape still works, and the key itself can still be seen
    // as held.
    CHECK(heard == "Pause ");
    CHECK(Input::TypedText() == "j");
    CHECK(Input::IsHeld("keyboard/j"));
}

TEST_CASE("Mistakes in a file of actions are named") {
    Game game;
    game.Write("more/broken.actions", R"(
Player:
  Jump:
    Keybord: [keyboard/space]
    Keyboard: [keyboard/spcae, {upp: keyboard/w}]
  Jump: {Gamepad: [gamepad/south]}
)");
    // Mistakes don't keep the file from loading; they only go to the log.
    CHECK(InputActions::Load("broken"));
    const std::string log = game.TakeLog();
    CAPTURE(log);
    for (const char* message : {"mean \"Keyboard\"?", "mean \"keyboard/space\"?", "mean \"up\"?", "there are two actions \"Jump\""}) {
        CHECK(log.find(message) != std::string::npos);
    }
    // What the file lacks is told once and never held.
    game.Write("more/few.actions", "Player: {Jump: {Keyboard: [keyboard/space]}}");
    const Ref<InputActions> few = InputActions::Load("few");
    for (int i = 0; i < 2; ++i) CHECK_FALSE(few->IsHeld("Jumpp"));
    // An unknown action has no bindings, and asking for them repeats no report.
    CHECK(few->Bindings("Jumpp").empty());
    few->UseMap("Playr");
    // A wrong name leaves the map that was in use.
    CHECK(few->CurrentMap() == "Player");
    CHECK(game.TakeLog() ==
          "Error: more/few.actions: there is no action \"Jumpp\"; did you mean \"Jump\"?\n"
          "Error: more/few.actions: there is no map of actions \"Playr\"; did you mean \"Player\"?\n");
    DataReader::ForgetReports();
    CHECK_FALSE(InputActions::Load("missing"));
}
