/*
 * Checks how SpriteText turns a marked text into lines of letter objects: where lines break, how
 * they are placed, typed, coloured, scaled and outlined, and which letters are sprites and which
 * come from a font. SetText does the layout with the width and colour set before it, and the cases
 * then read lineContainers or the objects below them. Typed texts need frames to run before their
 * letters appear. The last cases cover a text that copies another and a button that asks before it
 * acts.
 */
#include "game/dialog/SpriteText.h"

#include "Game.h"
#include "GameScene.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/TextMesh.h"
#include "engine/platform/Text.h"
#include "game/core/scene/GameController.h"
#include "game/dialog/HyperTextSpriteMimicModifyer.h"
#include "game/dialog/MimicSpriteText.h"
#include "game/dialog/UiText.h"
#include "game/dialog/UiTextButton.h"

namespace {

/// `Line` is written in letters of half a unit.
const std::string TextScene = GameScene(R"(
- {use: stage/sounds.template}
- {use: stage/dialog.template}
- {object: Letters, SpriteCharacterSet: {baseObject: letters/letter.template, backupObject: letters/other.template}}
- {object: Line, SpriteText: {characterSet: /Letters, allowTextResizing: false}}
)");

// Finds the object by its name, so each scene here that uses this needs one called Line.
Ref<SpriteText> TheText() { return Object::Find("Line")->Get<SpriteText>(); }

// Puts a bar between lines. An empty line in the middle shows as two bars, as in "a||b", but an
// empty first line leaves no trace.
std::string Lines(const SpriteText& text) {
    std::string lines;
    for (const SpriteText::TextLine& line : text.lineContainers) lines += (lines.empty() ? "" : "|") + Text::FromCharacters(line.text);
    return lines;
}

/// What shows a letter of the first line.
Ref<Object> Letter(const SpriteText& text, int place) { return text.lineContainers.front().container->Child(place); }
}

TEST_CASE("Lines break between words, and within one only where it is too long for any line") {
    Game game(TextScene);
    const Ref<SpriteText> text = TheText();
    // "abc d" is five letters of half a unit with its blank, thus 2.5 wide: it fits into 2.5, and
    // at 2.25 the d moves down. A blank at the start of a text is kept, one at its end is dropped.
    // A line break that falls where the line is full anyway, as in "ab\ncd", must not add an empty
    // line.
    const struct {
        float width;
        const char* text;
        const char* lines;
    } cases[] = {
        {1, "ab cdefg", "ab|cde|fg"},
        {1, "abc de", "abc|de"},
        {2.5f, "abc d", "abc d"},
        {2.25f, "abc d", "abc|d"},
        {10, "a\nb", "a|b"},
        {1, "ab\ncd", "ab|cd"},
        {10, "a\n\nb", "a||b"},
        {10, " a ", " a"},
        {10, "", ""},
        {2, "名前は、何", "名前は、|何"},
        {2, "名前「は」", "名前|「は」"},
        {2.5f, "名はありがとうです", "名はありが|とうです"},
    };
    for (const auto& each : cases) {
        CAPTURE(each.text);
        // Has to come before SetText, which breaks the lines by it.
        text->maxWidth = each.width;
        text->SetText(each.text);
        CHECK(Lines(*text) == each.lines);
    }

    text->maxWidth = 10;
    text->SetText("ab\n<size=3>c</size>");
    // The c is three times half a unit wide, more than the two letters above it. In height, 0.5
    // and 1.5 for the letters and 0.1 for each of the two lines make 2.2.
    CHECK(text->GetTextWidth() == doctest::Approx(1.5f));
    CHECK(text->GetTextHeight() == doctest::Approx(2.2f));
    // The large letter reaches as far up as the line above reaches down, and not into it.
    CHECK(text->lineContainers[1].yPos == doctest::Approx(-0.25f - 0.1f - 0.75f));
}

TEST_CASE("Lines lie in the middle of their bubble, or at one of its sides") {
    Game game(TextScene);
    const Ref<SpriteText> text = TheText();
    text->SetText("ab\nabcd");
    text->SetBubbleWidth(2);
    // Gives the x at which the first line starts. "ab" is 1 wide in a bubble of 2 that reaches
    // from -1 to 1, so it starts at -1, at -0.5 or at 0.
    const auto left = [&](SpriteText::Alignment alignment) {
        text->alignment = alignment;
        text->RefreshAlignment();
        return text->lineContainers[0].container->Position().x;
    };
    CHECK(left(SpriteText::Alignment::Left) == doctest::Approx(-1));
    CHECK(left(SpriteText::Alignment::Center) == doctest::Approx(-0.5f));
    CHECK(left(SpriteText::Alignment::Right) == doctest::Approx(0));
}

TEST_CASE("A text is typed a letter at a time, and its end is told once") {
    Game game(TextScene);
    const Ref<SpriteText> text = TheText();
    text->textSpeed = 0.03f;
    int first = 0, second = 0;
    text->SetText("forgotten", true, Listener<>([&] { ++first; }));
    // Replaces a text that is still being typed. The listener of the first must then never be
    // told, which the count at the end shows.
    text->SetText("typed", true, Listener<>([&] { ++second; }));
    // A single frame brings a single letter here, although half a second would be enough for
    // sixteen at this speed.
    game.RunFrames(1, 0.5f);
    CHECK(Lines(*text) == "t");
    // The dialog going on elsewhere doesn't take the letters that wait.
    GameController::CleanUpTempObjects();

    SUBCASE("to the end") { game.RunFrames(10, 0.05f); }
    SUBCASE("hurried") { text->CompleteText(); }
    // A new colour given while letters are still waiting has to bring out the whole text too,
    // within the two frames that follow.
    SUBCASE("in another colour") { text->SetColor({1, 0, 0}); }
    game.RunFrames(2);
    CHECK(Lines(*text) == "typed");
    CHECK(Letter(*text, 4)->GetBelow<TextMesh>());
    CHECK(first == 0);
    CHECK(second == 1);
}

TEST_CASE("Markup changes the letters between its tags") {
    Game game(TextScene);
    const Ref<SpriteText> text = TheText();
    // Returns the letters that are left without their tags. The objects behind them can then be
    // asked for by place, counted from 0.
    const auto show = [&](const char* marked) {
        text->SetText(marked);
        return Lines(*text);
    };
    const auto color = [&](int place) { return Letter(*text, place)->GetBelow<Renderer>()->color; };
    // Italics are made by turning the letter's object, so a letter without them has no rotation.
    const auto isSlanted = [&](int place) { return Letter(*text, place)->LocalRotation() != Quaternion(); };

    CHECK(show("a<i>b</i>c") == "abc");
    CHECK(isSlanted(1));
    CHECK_FALSE(isSlanted(2));
    // Tags in capitals are taken out of the text but change nothing, and an end tag without a
    // beginning is dropped.
    CHECK(show("a<I>b</I></color>c") == "abc");
    CHECK_FALSE(isSlanted(1));
    // A stray closing bracket takes everything before it along, a stray opening one only itself.
    CHECK(show("gone>a<b") == "ab");

    // Inside a colour, another one is ignored: b stays blue. The first end tag ends the colour
    // altogether, so c is back to that of the text. Rainbow gives neighbours different colours.
    show("<color=#0000FF>a<color=#00FF00>b</color>c<color=rainbow>de");
    CHECK(color(0) == Color(0, 0, 1));
    CHECK(color(1) == Color(0, 0, 1));
    CHECK(color(2) == text->color);
    CHECK(color(3) != color(4));

    // Unlike colours, sizes multiply: 2 times 2 makes b four times as large as a. One end tag
    // undoes both.
    show("a<size=2><size=2>b</size>c");
    CHECK(Letter(*text, 1)->Scale().x == doctest::Approx(4 * Letter(*text, 0)->Scale().x));
    CHECK(Letter(*text, 2)->Scale() == Letter(*text, 0)->Scale());

    CHECK(show("a<font=bold>b") == "ab");
    // The kind of renderer tells the sets apart: plain letters are text meshes in this scene, bold
    // ones sprites.
    CHECK(Letter(*text, 0)->GetBelow<TextMesh>());
    CHECK(Letter(*text, 1)->GetBelow<SpriteRenderer>());
}

TEST_CASE("An outline lies behind each letter, as large as the letter itself, and only where it can be seen") {
    Game game(GameScene("- {use: stage/dialog.template}\n- {object: Line, SpriteText: {sortingOrder: 5}, HyperTextOutlineModifyer: {color: red}}\n"));
    const Ref<SpriteText> text = TheText();
    text->SetText("<size=2>a</size> b");
    const Ref<Object> letter = Letter(*text, 0);
    const std::vector<Ref<SpriteRenderer>> all = letter->GetAllBelow<SpriteRenderer>();
    // The letter itself comes first, followed by four copies that make up the outline.
    REQUIRE(all.size() == 5);
    CHECK(all[0]->order == 5);
    for (size_t i = 1; i < 5; ++i) {
        CHECK(all[i]->order == 4);
        CHECK(all[i]->sprite == all[0]->sprite);
        // The copies lie below a letter that is already doubled in size. If they were scaled
        // again, they would be larger than it.
        CHECK(all[i]->Bounds().Size() == all[0]->Bounds().Size());
        CHECK(all[i]->color == Color(1, 0, 0));
    }
    // A blank has nothing to outline.
    CHECK(Letter(*text, 1)->ChildCount() == 0);

    // Hidden before the text is set, so the new letter is made with an alpha of 0 and without
    // copies.
    text->SetVisible(false);
    text->SetText("a");
    CHECK(Letter(*text, 0)->ChildCount() == 0);
    CHECK(Letter(*text, 0)->Get<SpriteRenderer>()->color.a == 0);
}

TEST_CASE("In a canvas, letters from a font have an outline like those that are drawn") {
    Game game(
        GameScene("- {use: stage/dialog.template}\n"
                  "- object: Menu\n  Canvas: {}\n"
                  "  children: [{object: Line, use: interface/text.template, HyperTextOutlineModifyer: {color: red}}]\n"));
    const Ref<SpriteText> text = TheText();
    text->SetText("a名");
    // How far the first copy of a drawn letter lies from the letter, which is the last image in
    // its object. The letter from a font has to match this.
    const Vector3 drawn = Letter(*text, 0)->Child(0)->Position() - Letter(*text, 0)->GetAllBelow<Image>().back()->Position();
    const std::vector<Ref<Label>> all = Letter(*text, 1)->GetAllBelow<Label>();
    REQUIRE(all.size() == 5);
    for (size_t i = 0; i < 5; ++i) {
        CHECK(all[i]->text == "名");
        // The four copies come first and the letter last, so that it's drawn over them.
        CHECK((all[i]->color == Color(1, 0, 0)) == (i < 4));
        CHECK(all[i]->object->WorldScale() == all[4]->object->WorldScale());
    }
    CHECK(all[0]->Position() - all[4]->Position() == drawn);
}

TEST_CASE("The game's letters are drawn, and its fonts help out with all others") {
    Game game(GameScene("- {use: stage/dialog.template}\n- {object: Line, SpriteText: {maxWidth: 100}}\n"));
    const Ref<SpriteText> text = TheText();
    text->SetText("Ça va? Größe, ěščř, ŁÓDŹ, “İğne”, Дом!");
    CHECK_FALSE(text->object->GetBelow<TextMesh>());
    text->SetText("名前");
    // None of the drawn sets has these two, so each gets a text mesh of its own.
    CHECK(text->object->GetAllBelow<TextMesh>().size() == 2);
}

TEST_CASE("A second text repeats the first once that has been typed") {
    Game game(GameScene(R"(
- {use: stage/sounds.template}
- {use: stage/dialog.template}
- {object: Line, SpriteText: {sortingOrder: 3}, children: [{object: Behind, SpriteText: {}, MimicSpriteText: {}}]}
)"));
    const Ref<SpriteText> text = TheText(), behind = Object::Find("Behind")->Get<SpriteText>();
    text->SetText("abc", true);
    // Two frames aren't enough for three letters. The copy stays empty until the first text is
    // complete, instead of being typed along with it.
    game.RunFrames(2, 0.05f);
    CHECK(Lines(*behind) == "");
    game.RunFrames(3, 0.05f);
    CHECK(Lines(*behind) == "abc");
    // One less than the 3 of the text it repeats, which puts it behind.
    CHECK(Letter(*behind, 0)->Get<SpriteRenderer>()->order == 2);
}

TEST_CASE("A text button that must not be pressed by mistake asks first") {
    Game game(GameScene(R"(
- {use: stage/sounds.template}
- {use: stage/dialog.template}
- object: Menu
  Canvas: {}
  children:
  - {object: Other, use: interface/text-button.template}
  - {object: Wipe, use: interface/text-button.template, UiText: {text: Begin anew}, UiTextButton: {doubleTap: true}}
)"));
    game.RunFrames(2);
    const Ref<Button> wipe = Object::Find("Wipe")->Get<Button>();
    const Ref<UiTextButton> button = wipe->Get<UiTextButton>();
    int clicks = 0;
    // Listens to the text button and not to the Button below it, whose clicks also include the one
    // that only asks.
    button->onClick.Add(Listener<>([&] { ++clicks; }));
    const auto shown = [&] { return Lines(*button->text); };
    CHECK(shown() == "Begin anew");

    wipe->selected.Raise();
    wipe->Click();
    CHECK(shown() == "Really?");
    CHECK(button->text->color == button->doubleTapColor);
    CHECK(clicks == 0);

    SUBCASE("and is pressed again") {
        wipe->Click();
        CHECK(clicks == 1);
    }
    SUBCASE("and is left alone") {
        // Selecting another button withdraws the question. The next click on the first one
        // therefore asks again instead of counting.
        Object::Find("Other")->Get<UiTextButton>()->OnSelect();
        CHECK(shown() == "Begin anew");
        CHECK(button->text->color == button->normalColor);
        wipe->Click();
        CHECK(clicks == 0);
    }
}
