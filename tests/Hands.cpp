/*
 * Turns steering, acting, rolling and choosing into injected key, stick or touch events. Buttons
 * holds what keyboard and gamepad share, so that these differ just in button names and in how they
 * steer, while Fingers does everything with two touches. Steer only injects and runs no frames:
 * the caller has to run them. The other actions run their own, so the game sees a press before its
 * release.
 */
#include "Hands.h"

#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/physics/BoxCollider.h"
#include "game/core/scene/SceneCamera.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/OptionBubbleItem.h"
#include "game/dialog/TextOptionBubble.h"

namespace {

class Buttons : public Hands {
public:
    void Act(Vector2) override { Press(action); }
    // The direction is held for a frame before the button goes down, so the roll finds it there.
    // Afterwards it is let go, and whatever was steered before has to be steered again.
    void Roll(Vector2 way) override {
        Steer(way);
        game.RunFrames(1);
        Press(roll);
        Steer({});
    }
    void Choose(int answer) override {
        // One press more than the index: answer 0 takes one press, answer 2 takes three, and then
        // the action button confirms.
        for (int i = 0; i <= answer; ++i) Press(next);
        Press(action);
    }

protected:
    Buttons(Game& game, const char* action, const char* roll, const char* next) : Hands(game), action(action), roll(roll), next(next) {}

private:
    void Press(const char* button) {
        Input::InjectKey(button, true);
        // Down for two frames and up for one, so that a second press of the same button counts as
        // a new one.
        game.RunFrames(2);
        Input::InjectKey(button, false);
        game.RunFrames(1);
    }

    const char* action;
    const char* roll;
    const char* next;
};

class Keyboard : public Buttons {
public:
    explicit Keyboard(Game& game) : Buttons(game, "keyboard/space", "keyboard/k", "keyboard/e") {}
    void Steer(Vector2 way) override {
        // All four keys are set on each call, so a new direction also releases the keys of the old
        // one, and 0, 0 releases them all.
        Input::InjectKey("keyboard/a", way.x < 0);
        Input::InjectKey("keyboard/d", way.x > 0);
        Input::InjectKey("keyboard/s", way.y < 0);
        Input::InjectKey("keyboard/w", way.y > 0);
    }
};

class Gamepad : public Buttons {
public:
    explicit Gamepad(Game& game) : Buttons(game, "gamepad/south", "gamepad/east", "gamepad/rightShoulder") {}
    void Steer(Vector2 way) override { Input::InjectAxis("gamepad/leftStick", way.Normalized()); }
};

/// The thumb drags, another finger taps.
class Fingers : public Hands {
public:
    explicit Fingers(Game& game) : Hands(game) {}

    void Steer(Vector2 way) override {
        if (way == Vector2()) {
            // One that hasn't moved yet would have tapped.
            if (isDragging) Input::InjectTouch(Thumb, thumb == home ? Touch::Phase::Canceled : Touch::Phase::Ended, thumb);
            isDragging = false;
            return;
        }
        // The first call only puts the thumb down where it will count from. Pushing the stick
        // takes further calls, with frames in between.
        if (!std::exchange(isDragging, true)) {
            thumb = home = Vector2(0.4f, 0.35f) * static_cast<float>(Screen::Height());
            return Input::InjectTouch(Thumb, Touch::Phase::Began, thumb);
        }
        // Far enough to push the stick fully on any screen, in pixels as the game counts them. Faster would be a swipe.
        const Vector2 rest = home + way.Normalized() * 180 - thumb;
        // At most 50 pixels a call: from home the 180 are reached in four, by 50, 50, 50 and 30.
        thumb += rest.Normalized() * std::min(rest.Length(), 50.0f);
        Input::InjectTouch(Thumb, Touch::Phase::Moved, thumb);
    }
    void Act(Vector2 place) override {
        Input::InjectTouch(Forefinger, Touch::Phase::Began, place);
        game.RunFrames(2);
        Input::InjectTouch(Forefinger, Touch::Phase::Ended, place);
        game.RunFrames(2);
    }
    void Roll(Vector2 way) override {
        // Three such steps in three frames cover 0.36 of the screen's height, which makes the
        // touch a swipe and not a tap.
        const Vector2 step = way.Normalized() * (0.12f * static_cast<float>(Screen::Height()));
        Vector2 place = Vector2(0.9f, 0.5f) * static_cast<float>(Screen::Height());
        Input::InjectTouch(Forefinger, Touch::Phase::Began, place);
        for (int i = 0; i < 3; ++i) {
            game.RunFrames(1);
            Input::InjectTouch(Forefinger, Touch::Phase::Moved, place += step);
        }
        game.RunFrames(1);
        Input::InjectTouch(Forefinger, Touch::Phase::Ended, place);
        game.RunFrames(1);
    }
    void Choose(int answer) override {
        const auto question = std::dynamic_pointer_cast<OptionBubbleItem>(DialogManager::currentItem);
        // The bubbles are stored from the bottom up: of three, answer 0 is the one at index 2. An
        // option bubble must be the current item.
        const Ref<TextOptionBubble> bubble = question->optionBubbles[question->optionBubbles.size() - 1 - static_cast<size_t>(answer)];
        // The first tap only marks it.
        for (int i = 0; i < 2 && bubble; ++i) Act(Vector2(SceneCamera::mainCamera->WorldToScreen(bubble->Get<BoxCollider>()->Bounds().center)));
    }

private:
    // Two different touches, so that the thumb can go on dragging while the forefinger taps or
    // swipes.
    static constexpr int Thumb = 1;
    static constexpr int Forefinger = 2;

    // Where the thumb was put down, and where it is now.
    Vector2 home, thumb;
    bool isDragging = false;
};
}

std::unique_ptr<Hands> Hands::OnKeyboard(Game& game) { return std::make_unique<Keyboard>(game); }
std::unique_ptr<Hands> Hands::OnGamepad(Game& game) { return std::make_unique<Gamepad>(game); }
std::unique_ptr<Hands> Hands::OnScreen(Game& game) { return std::make_unique<Fingers>(game); }
