/*
 * Puts controls into a small menu, feeds it with injected keys, touches, mouse and text, and
 * checks the selection, the values and the order of the events. Input takes effect when a frame
 * runs, so the helpers of `MenuGame` inject one state, run a frame and go on to the next.
 * Listeners write what they hear into one shared string, which `TakeHeard` returns and empties, so
 * a check covers what happened since the one before. Values and selections set by code work
 * without a frame.
 */
#include "engine/canvas/Control.h"

#include "Game.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Dropdown.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/ScrollBar.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Selection.h"
#include "engine/canvas/Slider.h"
#include "engine/canvas/Toggle.h"
#include "engine/core/Clock.h"
#include "engine/input/Input.h"
#include "engine/input/InputActions.h"

namespace {

/// What the controls have told, in order.
std::string heard;
// Empties the record as it returns it, so even a call whose result is dropped matters: it discards
// what was heard so far.
std::string TakeHeard() { return std::exchange(heard, ""); }

// The event's arguments are dropped and just the name is noted, with a space behind it. The name
// is captured by value, as the listener outlives this call.
template <class... Arguments>
void Hear(Event<Arguments...>& event, const std::string& name) {
    event.Add(Listener<Arguments...>([name](Arguments...) { heard += name + " "; }));
}

template <class T>
Ref<T> Find(Name name) {
    return Object::Find(name)->Get<T>();
}

// In pixels of the screen, as the injected pointer and touches are.
Vector2 MiddleOf(const Ref<Object>& object) { return object->Get<CanvasRect>()->OnScreen().Center(); }

/// A menu in a window whose pixels are the canvas's units, with time stopped, as menus have it.
class MenuGame : public Game {
public:
    // The controls are pasted in below `children:`, so their text must be indented to fit. The
    // first frame runs after the switch to the "UI" map, so the menu has been laid out and its
    // keys work when a test begins.
    explicit MenuGame(const std::string& controls)
        : Game("- object: Menu\n  Canvas: {referenceSize: [400, 300]}\n  children:\n" + controls, {.width = 400, .height = 300}) {
        heard.clear();
        pause.Hold();
        InputActions::Load("player")->UseMap("UI");
        RunFrames(1);
    }
    // Puts the player's map back in use for whatever runs next. The hold on time is a member and
    // ends after this body, before the base class takes the game down.
    ~MenuGame() { InputActions::Load("player")->UseMap("Player"); }

    // Down and up get a frame each: both within one frame might not count as a press, and a key
    // left down would repeat.
    void Press(const std::string& key) {
        Input::InjectKey(key, true);
        RunFrames(1);
        Input::InjectKey(key, false);
        RunFrames(1);
    }
    // A finger passes through all its phases with a frame for each. The way is cut into equal
    // steps, so 40 pixels in 4 steps are 10 a frame; even a tap on the spot sends one move of no
    // length.
    void Touch(Vector2 from, Vector2 to, int steps = 1) {
        Input::InjectTouch(1, Touch::Phase::Began, from);
        RunFrames(1);
        for (int i = 1; i <= steps; ++i) {
            Input::InjectTouch(1, Touch::Phase::Moved, from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)));
            RunFrames(1);
        }
        Input::InjectTouch(1, Touch::Phase::Ended, to);
        RunFrames(1);
    }
    void Tap(const Ref<Object>& object) { Touch(MiddleOf(object), MiddleOf(object)); }

private:
    using Phase = ::Touch::Phase;
    TimeHold pause;
};

// The middles lie at A (100, 200), B (200, 200), C (200, 150), D (210, 100) and E (200, 50),
// counted from the bottom left. C can't be used and lies between B and D.
const char* const Buttons = R"(
  - {object: A, use: interface/button.template, CanvasRect: {size: [80, 20], anchored: [-100, 50]}}
  - {object: B, use: interface/button.template, CanvasRect: {size: [80, 20], anchored: [0, 50]}}
  - {object: C, use: interface/button.template, CanvasRect: {size: [80, 20], anchored: [0, 0]}, Button: {interactable: false}}
  - {object: D, use: interface/button.template, CanvasRect: {size: [80, 20], anchored: [10, -50]}}
  - {object: E, use: interface/button.template, CanvasRect: {size: [300, 20], anchored: [0, -100]}}
)";
}

TEST_CASE("Keys walk over a menu to the nearest control that can be used, or to the one that was set") {
    MenuGame game(Buttons);
    const auto selected = [] { return Selection::Current() ? Selection::Current()->GetName() : "none"; };
    CHECK(selected() == "none");
    // With nothing selected, the first key picks a control instead of moving on from one.
    game.Press("keyboard/down");
    CHECK(selected() == "A");
    game.Press("keyboard/right");
    CHECK(selected() == "B");
    // Nothing follows on the right: D's middle is 10 further right, but it lies 100 below.
    game.Press("keyboard/right");
    CHECK(selected() == "B");
    game.Press("keyboard/down");
    CHECK(selected() == "D");
    game.Press("keyboard/down");
    CHECK(selected() == "E");

    // A neighbour that was set wins over the nearest one, which would be D.
    Find<Button>("E")->up = Find<Button>("A");
    game.Press("keyboard/up");
    CHECK(selected() == "A");
    // A disabled one is passed over in the same direction.
    Find<Button>("A")->down = Find<Button>("C");
    // C hands the step on to B, although B lies beside A and not below it.
    Find<Button>("C")->down = Find<Button>("B");
    game.Press("keyboard/down");
    CHECK(selected() == "B");
    // Without the search and with no neighbour set on the left, the key leads nowhere, though A is
    // right there.
    Find<Button>("B")->findsNeighbours = false;
    game.Press("keyboard/left");
    CHECK(selected() == "B");

    // A held key goes on after a while.
    Find<Button>("B")->findsNeighbours = true;
    Input::InjectKey("keyboard/down", true);
    // The first step comes with the press, the next one between 0.3 and 0.5 seconds later. Game
    // time is held all the while, so the repeat can't depend on it.
    game.RunSeconds(0.3f);
    CHECK(selected() == "D");
    game.RunSeconds(0.2f);
    CHECK(selected() == "E");
}

TEST_CASE("The selection tells of itself, and what is gone or inactive isn't selected") {
    MenuGame game(Buttons);
    for (const char* name : {"A", "B"}) {
        Hear(Find<Button>(name)->selected, std::string("+") + name);
        Hear(Find<Button>(name)->deselected, std::string("-") + name);
        Hear(Find<Button>(name)->clicked, std::string("!") + name);
    }
    const Ref<Object> a = Object::Find("A"), b = Object::Find("B");
    Selection::Select(a);
    // Selecting what is selected already raises nothing.
    Selection::Select(a);
    Selection::Select(b);
    CHECK(TakeHeard() == "+A -A +B ");
    game.Press("keyboard/return");
    CHECK(TakeHeard() == "!B ");
    // A selected control may be switched off and keep the selection; the key just has no effect.
    Find<Button>("B")->interactable = false;
    game.Press("keyboard/return");
    CHECK(TakeHeard() == "");

    b->SetActive(false);
    CHECK_FALSE(Selection::Current());
    Selection::Select(b);
    CHECK_FALSE(Selection::Current());
    Selection::Select(a);
    // The selection is empty right after this, without a frame in between.
    a->Destroy();
    CHECK_FALSE(Selection::Current());

    // In play the same keys mean something else.
    b->SetActive(true);
    Find<Button>("B")->interactable = true;
    Selection::Select(b);
    InputActions::Load("player")->UseMap("Player");
    // Drops what selecting B again has added to the record.
    TakeHeard();
    game.Press("keyboard/return");
    CHECK(TakeHeard() == "");
}

TEST_CASE("Pointer and finger use what they meet") {
    MenuGame game(Buttons);
    const Ref<Object> a = Object::Find("A"), b = Object::Find("B"), c = Object::Find("C");
    for (const char* name : {"A", "B", "C"}) {
        Hear(Find<Button>(name)->highlighted, std::string("~") + name);
        Hear(Find<Button>(name)->clicked, std::string("!") + name);
    }
    // A finger clicks without highlighting, since it never hovers: no "~A" is heard.
    game.Tap(a);
    CHECK(TakeHeard() == "!A ");
    CHECK(Selection::Current() == a);
    // A disabled control doesn't click, and touching it clears the selection.
    game.Tap(c);
    CHECK(TakeHeard() == "");
    CHECK_FALSE(Selection::Current());
    // Pressing on one button and letting go on another clicks neither.
    game.Touch(MiddleOf(a), MiddleOf(b));
    CHECK(TakeHeard() == "");

    Input::InjectMouse(MiddleOf(b), false);
    game.RunFrames(2);
    CHECK(TakeHeard() == "~B ");
    // A click takes a press and a release over the same button, with a frame for each.
    Input::InjectMouse(MiddleOf(b), true);
    game.RunFrames(1);
    Input::InjectMouse(MiddleOf(b), false);
    game.RunFrames(1);
    CHECK(TakeHeard() == "!B ");

    // What lies over a control keeps the pointer from it.
    a->Parent()->Child("E")->Get<CanvasRect>()->SetAnchored({0, 50});
    // E is 300 wide and comes later among its siblings, so it now lies over A and takes the tap.
    // It has no listener, hence the empty record.
    game.RunFrames(1);
    game.Tap(a);
    CHECK(TakeHeard() == "");
}

TEST_CASE("Keys and pointer move one selection, whichever moved last") {
    MenuGame game(Buttons);
    const Ref<Object> a = Object::Find("A"), b = Object::Find("B");
    Input::InjectMouse(MiddleOf(b), false);
    game.RunFrames(2);
    // As a menu that opens under a resting pointer does.
    Selection::Select(a);
    // The pointer still rests on B, but resting doesn't win the selection back; one pixel of
    // movement does.
    game.RunFrames(1);
    CHECK(Selection::Current() == a);
    Input::InjectMouse(MiddleOf(b) + Vector2(1, 0), false);
    game.RunFrames(2);
    CHECK(Selection::Current() == b);
}

TEST_CASE("Values raise `changed` only when they change, and never when set silently") {
    MenuGame game(R"(
  - {object: Volume, use: interface/slider.template, CanvasRect: {anchored: [0, 50]}, Slider: {min: -10, max: 10, value: 5}}
  - {object: Mute, use: interface/toggle.template}
)");
    const Ref<Slider> slider = Find<Slider>("Volume");
    const Ref<Toggle> toggle = Find<Toggle>("Mute");
    slider->changed.Add(Listener<float>([](float value) { heard += std::to_string(static_cast<int>(value)) + " "; }));
    toggle->changed.Add(Listener<bool>([](bool value) { heard += value ? "on " : "off "; }));

    // Of these four calls one is heard: 5 is the value already, 99 is limited to 10, 10 is no
    // change then, and the last one is silent.
    slider->SetValue(5);
    slider->SetValue(99);
    slider->SetValue(10);
    slider->SetValueSilently(0);
    CHECK(TakeHeard() == "10 ");
    Selection::Select(slider->object);
    // A key moves the value by 2, a tenth of the range from -10 to 10: from 0 to 2, back to 0 and
    // on to -2.
    game.Press("keyboard/right");
    game.Press("keyboard/left");
    game.Press("keyboard/left");
    CHECK(TakeHeard() == "2 0 -2 ");
    // A lower maximum pulls the value along, here from -2 to -5.
    slider->max = -5;
    CHECK(slider->Value() == -5);
    slider->max = 10;

    const Rect way = slider->knob->object->Parent()->Get<CanvasRect>()->OnScreen();
    // The touch itself sets the value under the finger, 0 in the middle. Once begun, the drag
    // holds on outside of the slider, and 50 pixels past its end still mean 10.
    game.Touch(way.Center(), {way.x + way.width + 50, 0});
    CHECK(TakeHeard() == "0 10 ");
    CHECK(slider->knob->OnScreen().Center().x == doctest::Approx(way.x + way.width));

    // The toggle is off from the start, so this is no change, and the next call is silent. The tap
    // then turns it off and the last call on.
    toggle->SetOn(false);
    toggle->SetOnSilently(true);
    game.Tap(toggle->object);
    toggle->SetOn(true);
    CHECK(TakeHeard() == "off on ");
}

TEST_CASE("A dropdown opens a list that is its fourth child") {
    MenuGame game(R"(
  - {object: Language, use: interface/dropdown.template, CanvasRect: {anchored: [0, 50]}, Dropdown: {options: [English, Español, 日本語], value: 2}}
  - {object: Below, use: interface/button.template, CanvasRect: {anchored: [0, 10]}}
)");
    const Ref<Dropdown> dropdown = Find<Dropdown>("Language");
    const Ref<Object> self = dropdown->object;
    // Both names go into one record, so "changed " alone also proves that the button behind the
    // list wasn't clicked.
    Hear(dropdown->changed, "changed");
    Hear(Find<Button>("Below")->clicked, "below");
    CHECK(dropdown->label->text == "日本語");
    CHECK(self->ChildCount() == 3);

    game.Tap(self);
    REQUIRE(dropdown->IsOpen());
    CHECK(self->ChildCount() == 4);
    const Ref<Object> content = self->Child(3)->GetBelow<ScrollView>()->content->object;
    // The first row is an inactive pattern, so option i stands at child i + 1: value 2 is child 3,
    // and that one is selected on opening.
    REQUIRE(content->ChildCount() == 4);
    CHECK_FALSE(content->Child(0)->IsActive());
    CHECK(content->Child(2)->GetBelow<Label>()->text == "Español");
    CHECK(Selection::Current() == content->Child(3));

    SUBCASE("a finger chooses, though another control lies behind the list") {
        game.Tap(content->Child(2));
        CHECK(dropdown->Value() == 1);
        CHECK(TakeHeard() == "changed ");
    }
    SUBCASE("keys choose and don't leave the list") {
        game.Press("keyboard/down");
        game.Press("keyboard/left");
        // Two steps lead from the last row to the first, and the third finds nothing above it.
        // Down and left before that had nowhere to go either.
        for (int i = 0; i < 3; ++i) game.Press("keyboard/up");
        game.Press("keyboard/return");
        CHECK(dropdown->Value() == 0);
        // The selection returns to the dropdown when its list closes, so keys can go on from
        // there.
        CHECK(Selection::Current() == self);
        CHECK(TakeHeard() == "changed ");
    }
    SUBCASE("cancel, a tap beside it and a second one on it only close it") {
        game.Press("keyboard/leftShift");
        CHECK_FALSE(dropdown->IsOpen());
        CHECK(Selection::Current() == self);
        dropdown->Open();
        game.RunFrames(1);
        game.Touch({5, 5}, {5, 5});
        CHECK_FALSE(dropdown->IsOpen());
        game.Tap(self);
        // The first tap opens the list and the second one closes it, with no choice made.
        game.Tap(self);
        CHECK(TakeHeard() == "");
    }
    CHECK_FALSE(dropdown->IsOpen());
    // The list is gone again, whichever way it was closed.
    CHECK(self->ChildCount() == 3);
    CHECK(game.TakeLog() == "");
}

TEST_CASE("A scroll view counts from the bottom up and stays within its content") {
    MenuGame game(R"(
  - object: List
    use: interface/scroll_view.template
    CanvasRect: {size: [110, 100]}
    children:
    - object: View
      children:
      - object: Content
        CanvasRect: {size: [0, 300]}
        children:
        - {object: Row, use: interface/button.template, CanvasRect: {anchors: top, anchored: [0, -50]}}
        - {object: Volume, use: interface/slider.template, CanvasRect: {anchors: top, anchored: [0, -80], size: [80, 16]}}
)");
    const Ref<ScrollView> view = Find<ScrollView>("List");
    const Ref<ScrollBar> bar = view->verticalBar;
    Hear(Find<Button>("Row")->clicked, "row");
    // The content is 300 high in a view of 100, so it can travel 200. At the top, position 1, it
    // starts here, and scrolling down raises it.
    const float top = view->content->OnScreen().y;
    CHECK(view->NormalizedPosition().y == 1);
    view->SetNormalizedPosition({0, 0.25f});
    // Position 0.25 is three quarters of the way down: 0.75 * 200 = 150. The bar follows the view,
    // and further below the view follows the bar.
    CHECK(view->content->OnScreen().y == top + 150);
    CHECK(bar->Value() == 0.25f);
    view->SetNormalizedPosition({0, -3});
    CHECK(view->NormalizedPosition().y == 0);
    bar->SetValue(1);
    CHECK(view->NormalizedPosition().y == 1);

    SUBCASE("by a finger, which doesn't click then, and rolls on") {
        // The drag begins and ends within reach of the row, yet counts as scrolling and not as a
        // click. The content keeps its speed after the release, which carries it past 50.
        game.Touch(MiddleOf(Object::Find("Row")), MiddleOf(Object::Find("Row")) + Vector2(0, 40), 4);
        CHECK(view->content->OnScreen().y >= top + 40);
        CHECK(TakeHeard() == "");
        game.RunSeconds(2);
        CHECK(view->content->OnScreen().y > top + 50);
        CHECK(view->NormalizedPosition().y >= 0);
    }
    SUBCASE("by a finger that begins on a slider, unless it goes along that") {
        const Ref<Slider> slider = Find<Slider>("Volume");
        // The way is 40 up and 3 across, so the view takes the finger and the slider keeps its
        // value.
        game.Touch(MiddleOf(slider->object), MiddleOf(slider->object) + Vector2(3, 40), 4);
        CHECK(view->content->OnScreen().y >= top + 40);
        CHECK(slider->Value() == 0);
        view->SetNormalizedPosition({0, 1});
        // The content may still be rolling after the drag, so it gets time to come to rest before
        // it is put back at the top. The next frame lets the slider's place be read again.
        game.RunSeconds(2);
        view->SetNormalizedPosition({0, 1});
        game.RunFrames(1);
        game.Tap(slider->object);
        CHECK(slider->Value() == doctest::Approx(0.5f).epsilon(0.1));
        // Now the way goes mostly sideways: the slider takes it and the view stays put. 100 pixels
        // from the middle lie well past the end of an 80 wide slider.
        game.Touch(MiddleOf(slider->object), MiddleOf(slider->object) + Vector2(100, 20), 4);
        CHECK(slider->Value() == 1);
        CHECK(view->content->OnScreen().y == doctest::Approx(top).epsilon(0.01));
    }
    SUBCASE("by the wheel") {
        Input::InjectMouse(MiddleOf(view->object), false);
        Input::InjectWheel({0, -2});
        game.RunFrames(2);
        // One step of the wheel is worth 24 pixels here.
        CHECK(view->content->OnScreen().y == top + 48);
    }
    SUBCASE("by the bar's handle") {
        const Rect way = bar->object->Get<CanvasRect>()->OnScreen();
        // Gripped 3 pixels off its middle, the handle must keep that distance and not jump to the
        // finger.
        const Vector2 grip = bar->handle->OnScreen().Center() + Vector2(0, 3);
        // The handle fills a third of the bar, as the view does of its content, which leaves two
        // thirds to move in. A third of the bar is half of that: from 1 to 0.5.
        game.Touch(grip, grip - Vector2(0, way.height / 3), 3);
        CHECK(view->NormalizedPosition().y == doctest::Approx(0.5f));
    }
    SUBCASE("anywhere when it is unrestricted, and nowhere when all fits") {
        view->isUnrestricted = true;
        view->SetNormalizedPosition({0, 1.5f});
        game.RunFrames(1);
        CHECK(view->NormalizedPosition().y == 1.5f);
        view->isUnrestricted = false;
        // Content of 40 fits into 100, so it sticks to the upper edge, 50 above the middle of the
        // view, and the bar hides itself.
        view->content->SetHeight(40);
        game.RunFrames(1);
        CHECK(view->NormalizedPosition().y == 1);
        CHECK_FALSE(bar->object->IsActive());
        CHECK(view->content->OnScreen().y + 40 == MiddleOf(view->object).y + 50);
    }
}

TEST_CASE("An input field takes letters, not bytes, while it has the focus") {
    MenuGame game(
        "  - {object: Name, use: interface/input_field.template, InputField: {limit: 6}}\n"
        "  - {object: Ok, use: interface/button.template, CanvasRect: {anchored: [0, -50]}}\n");
    const Ref<InputField> field = Find<InputField>("Name");
    field->changed.Add(Listener<const std::string&>([](const std::string& text) { heard += text + " "; }));
    const auto type = [&](const std::string& text) {
        Input::InjectText(text);
        game.RunFrames(1);
    };
    // Text that comes without the focus is lost and doesn't turn up later.
    type("x");
    CHECK(field->GetText() == "");
    game.Tap(field->object);
    REQUIRE(field->HasFocus());
    // Seven letters against a limit of six: the last one is dropped. Counted in bytes, the six
    // that stay would be ten.
    type("ñandú日本");
    CHECK(field->GetText() == "ñandú日");
    // Steps over the whole "日", three bytes long, so the next key removes the "ú" before it.
    game.Press("keyboard/left");
    game.Press("keyboard/backspace");
    CHECK(field->GetText() == "ñand日");
    game.Press("keyboard/home");
    game.Press("keyboard/delete");
    type("A");
    CHECK(field->GetText() == "Aand日");
    // One entry per change of the text. Moving the cursor raises nothing, and text cut by the
    // limit is told once, as it was kept.
    CHECK(TakeHeard() == "ñandú日 ñand日 and日 Aand日 ");

    SUBCASE("submit ends it") { game.Press("keyboard/return"); }
    SUBCASE("so does going on") { game.Press("keyboard/down"); }
    SUBCASE("and a tap elsewhere") { game.Tap(Object::Find("Ok")); }
    SUBCASE("and being hidden") { field->object->SetActive(false); }
    // Each way of losing the focus is followed by a frame, then by a letter that must no longer
    // arrive.
    game.RunFrames(1);
    CHECK_FALSE(field->HasFocus());
    type("x");
    CHECK(field->GetText() == "Aand日");
}
