/*
 * Loads an object whose PlayerInput ties an action to an operation of another component, copies
 * it, and checks that key presses reach each object's own component.
 */
#include "engine/input/PlayerInput.h"

#include "Game.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/input/Input.h"

namespace {

class TestJumper : public Component {
    COMPONENT(TestJumper, Component)
public:
    std::string heard;

    void Jump(const InputContext& context) {
        // An action reports other phases too; counting only Performed gives one entry for each
        // press.
        if (context.phase == InputContext::Phase::Performed) heard += context.action + " by " + context.scheme + ". ";
    }
};
REGISTER_COMPONENT(TestJumper, OPERATIONS(Jump))
}

TEST_CASE("A scene's data binds actions to operations, also in copies") {
    Game game(R"(
- object: Frog
  TestJumper: {}
  PlayerInput: {actions: player, events: {Roll: [{on: ., call: Jump}]}}
)");
    CHECK(game.TakeLog() == "");
    const Ref<Object> frog = Object::Find("Frog");
    const Ref<Object> copy = Instantiate(frog);
    Input::InjectKey("keyboard/k", true);
    game.RunFrames(1);
    CHECK(frog->Get<TestJumper>()->heard == "Roll by Keyboard. ");
    // The target "." must mean the copy itself here. Were it still the original, the frog would
    // hear the press twice and the copy not at all.
    CHECK(copy->Get<TestJumper>()->heard == "Roll by Keyboard. ");

    frog->Get<PlayerInput>()->SetEnabled(false);
    Input::InjectKey("keyboard/k", false);
    // The release needs its own frame before the key goes down again.
    game.RunFrames(1);
    Input::InjectKey("keyboard/k", true);
    game.RunFrames(1);
    CHECK(frog->Get<TestJumper>()->heard == "Roll by Keyboard. ");
    CHECK(copy->Get<TestJumper>()->heard == "Roll by Keyboard. Roll by Keyboard. ");
}
