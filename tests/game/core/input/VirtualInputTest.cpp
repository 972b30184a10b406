/*
 * Checks when a button press becomes visible and which kind of input device a run starts with. A
 * component in the scene presses and reads the button in its own frame call, so what it reads
 * depends on where physics steps fall between frames. Both tests drive a whole game, and the
 * second stops and restarts it to see what outlives a run.
 */
#include "game/core/input/VirtualInput.h"

#include "Game.h"
#include "engine/data/Register.h"

namespace {

/// Presses a button in the frames marked "x" and notes in which it sees it pressed.
class TestFinger : public Component {
    COMPONENT(TestFinger, Component)
public:
    std::string presses;
    std::string seen;

    void Frame() override {
        // The length of the record is the number of the current frame, so it has to be read before
        // the next mark is added.
        const size_t frame = seen.size();
        seen += VirtualInput::GetButtonDown("Roll") ? 'x' : '.';
        // Pressing comes after reading, so a press in frame 0 can show in frame 1 at the earliest:
        // "x...." gives ".x...".
        if (frame < presses.size() && presses[frame] == 'x') VirtualInput::TriggerButton("Roll");
    }
};
REGISTER_COMPONENT(TestFinger)
}

TEST_CASE("A press is seen in exactly one frame, the next one that has a physics step") {
    struct Case {
        const char* what;
        float frameTime;
        std::string presses, seen;
    };
    // At 0.01 a step falls in every other frame: the press in frame 1 waits until frame 3, the one
    // in frame 4 is seen in frame 5.
    for (const Case& each : {Case{"as many frames as steps", 0.02f, "x....", ".x..."}, Case{"two frames for a step", 0.01f, ".x..x.....", "...x.x...."},
                             Case{"two steps for a frame", 0.04f, "x....", ".x..."}, Case{"two presses before a step", 0.005f, ".xx.......", "...x......"},
                             Case{"pressed again while it is seen", 0.02f, "xx...", ".x..."}}) {
        CAPTURE(each.what);
        Game game("- {object: System, GameSystem: {}}\n- {object: Hand, TestFinger: {}}");
        const Ref<TestFinger> finger = Object::FindAny<TestFinger>();
        finger->presses = each.presses;
        game.RunFrames(static_cast<int>(each.presses.size()), each.frameTime);
        CHECK(finger->seen == each.seen);
    }
}

TEST_CASE("The first run on a computer starts with its keys, the next one with the kind of device used last") {
    Game game("- {object: System, GameSystem: {}}");
    CHECK(VirtualInput::GetCurrentInputState() == VirtualInput::CurrentInputState::Controller);
    VirtualInput::SetInputToTouch(false);
    game.Stop();
    game.Start();
    CHECK(VirtualInput::GetCurrentInputState() == VirtualInput::CurrentInputState::Touch);
    VirtualInput::SetInputToTouch(true);
    CHECK(VirtualInput::GetCurrentInputState() == VirtualInput::CurrentInputState::IndirectTouch);
}
