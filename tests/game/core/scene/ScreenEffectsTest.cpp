/*
 * Follows ScreenEffects through fades, flashes, stopped time, jump cuts, colour curves, bloom and
 * background. Stage starts each test with a clear screen, and the results are read where they end
 * up: in the cover's colour, the camera's curves and background, the bloom and the time scale.
 * Effects move on with the frames a test runs, so steps of exactly 1/60 second allow exact
 * fractions, while longer runs check the settled value. Listeners handed in show when an effect
 * reports its end, and how often.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/core/Clock.h"
#include "engine/graphics/Bloom.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/ColorCurves.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"
#include "game/world/areas/BloomArea.h"

namespace {

class Stage : public Game {
public:
    int calls = 0;

    // The cover is cleared before the first frame, so tests begin at alpha 0 and not somewhere in
    // a fade. The objects go into the scene, the controller text into its controller.
    explicit Stage(const std::string& objects = "", const std::string& controller = "") : Game(GameScene(objects, controller)) {
        ScreenEffects::FadeInScreenInstant();
        RunFrames(1);
    }

    Color Cover() { return GameController::gameController->screenFadeRederer->color; }
    // The controller is the listener's owner, but the counter lives in this Stage, which therefore
    // has to outlive the effect.
    Listener<> Count() {
        return {&*GameController::gameController, [this] { ++calls; }};
    }
    /// What the camera makes of half-bright red.
    float Red() { return SceneCamera::mainCamera->Get<ColorCurves>()->red.At(0.5f); }
    Ref<ColorCurve> Curve(const char* name) { return Object::Find(name)->Get<ColorCurve>(); }
};

// Flat curves turn every red into 0.9 or 0.1, so Red() tells directly which one rules and how far
// a change has come. Without a curve it stays 0.5.
const std::string Curves = R"(
- {object: Bright, ColorCurve: {Red: [[0, 0.9], [1, 0.9]]}}
- {object: Dark, ColorCurve: {Red: [[0, 0.1], [1, 0.1]]}}
)";
}

TEST_CASE("The screen goes black by a part of what is left, and then tells once") {
    Stage stage;
    ScreenEffects::FadeOutScreen(1, stage.Count());
    stage.RunFrames(1, 1.0f / 60);
    // A frame of 1/60 second takes a third of what is left: first 1/3, then 1/3 + 2/3 * 1/3 = 5/9.
    // After 42 frames practically nothing remains.
    CHECK(stage.Cover().a == doctest::Approx(1.0f / 3));
    stage.RunFrames(1, 1.0f / 60);
    CHECK(stage.Cover().a == doctest::Approx(5.0f / 9));
    CHECK(stage.calls == 0);
    stage.RunFrames(40, 1.0f / 60);
    CHECK(stage.Cover().a == doctest::Approx(1));
    CHECK(stage.calls == 1);
    ScreenEffects::FadeInScreen(1);
    stage.RunSeconds(1);
    CHECK(stage.Cover().a == doctest::Approx(0));
    // The fade back in must not call the listener of the finished fade again.
    CHECK(stage.calls == 1);
}

TEST_CASE("What follows a fade may ask for the next one") {
    Stage stage;
    // At 99 a fade is done within one frame. Its listener clears the screen and asks for another,
    // which must survive the end of the first: after this frame the cover is still clear, and the
    // second fade reports one frame later.
    ScreenEffects::FadeOutScreen(99, {&*GameController::gameController, [&] {
                                          ScreenEffects::FadeInScreenInstant();
                                          ScreenEffects::FadeOutScreen(99, stage.Count());
                                      }});
    stage.RunFrames(1);
    CHECK(stage.Cover().a == 0);
    CHECK(stage.calls == 0);
    stage.RunFrames(1);
    CHECK(stage.calls == 1);
}

TEST_CASE("A flash holds, fades, and ends a fade that runs") {
    Stage stage;
    // Two slow fades are asked for in turn, so the flash has one to end. It covers the screen at
    // once, without a frame.
    ScreenEffects::FadeOutScreen(0.01f);
    ScreenEffects::FadeInScreen(0.01f);
    ScreenEffects::FlashScreen();
    CHECK(stage.Cover() == Color(255, 255, 255, 1));
    stage.RunSeconds(0.12f);
    CHECK_FALSE(GameController::gameController->fading);
    CHECK(stage.Cover().a < 1);
    stage.RunSeconds(2);
    CHECK(stage.Cover().a == doctest::Approx(0));
    // Nothing of the flash may be left once it has faded.
    CHECK_FALSE(GameController::gameController->flashEnd);
}

TEST_CASE("What waits for the dark comes, also when a flash lights it up or the fade is called off") {
    Stage stage;
    ScreenEffects::FadeOutScreen(0.5f, stage.Count());
    // Two frames don't finish this fade, so its listener is still waiting when it is disturbed.
    stage.RunFrames(2);
    SUBCASE("a flash") {
        ScreenEffects::FlashScreen();
        stage.RunSeconds(3);
        // After the flash the screen goes on to full black, not back to clear and not staying
        // white.
        CHECK(stage.Cover().a == doctest::Approx(1));
        CHECK(stage.Cover().r < 0.01f);
    }
    SUBCASE("called off") { ScreenEffects::FadeInScreenInstant(); }
    // Exactly one call in both cases. When called off it must come at once, as no frame runs in
    // between.
    CHECK(stage.calls == 1);
}

TEST_CASE("Who can't bear flashes sees only those that belong to the story") {
    Stage stage;
    SaveManager::SetScreenFlashDisabled(true);
    ScreenEffects::CheckScreenFlashEnabled();
    ScreenEffects::FlashScreen();
    CHECK(stage.Cover().a == 0);
    // With a length given the flash is shown despite the setting; the plain call above was
    // dropped.
    ScreenEffects::FlashScreen(0.5f);
    CHECK(stage.Cover().a == 1);
}

TEST_CASE("Time stands still for a hit, and longer while a menu is open") {
    Stage stage;
    ScreenEffects::TimeStop(0.1f);
    // A second stop while one runs must not prolong it: time is back after 0.14 seconds, not after
    // 5.
    ScreenEffects::TimeStop(5);
    CHECK(Clock::TimeScale() == 0);
    stage.RunSeconds(0.14f);
    CHECK(Clock::TimeScale() == 1);

    ScreenEffects::TimeStop(0.1f);
    GameController::OpenSettings(true);
    // The stop of 0.1 seconds is over by now, but the open menu keeps time still.
    stage.RunSeconds(0.2f);
    CHECK(Clock::TimeScale() == 0);
    // Asked for inside the menu, this stop has to outlast its closing, so time runs again only
    // after the next 0.2 seconds.
    ScreenEffects::TimeStop(0.1f);
    GameController::OpenSettings(false);
    CHECK(Clock::TimeScale() == 0);
    stage.RunSeconds(0.2f);
    CHECK(Clock::TimeScale() == 1);
}

TEST_CASE("A jump cut hides what changes") {
    Stage stage;
    // No alpha is ever -1, so a listener that wasn't called fails its check.
    float coverDuring = -1, coverAfter = -1;
    const Ref<Component> owner = GameController::gameController;
    // The first 0.1 seconds pass uncovered, as the check at 0.08 shows. Then the cover is full
    // while the first listener makes its change, and clear again when the second is called.
    ScreenEffects::DoJumpCut(0.1f, 0.2f, {&*owner, [&] { coverDuring = stage.Cover().a; }}, {&*owner, [&] { coverAfter = stage.Cover().a; }});
    stage.RunSeconds(0.08f);
    CHECK(stage.Cover().a == 0);
    stage.RunSeconds(0.5f);
    CHECK(coverDuring == 1);
    CHECK(coverAfter == 0);
}

TEST_CASE("Colours ease to a new curve, also when the last change was at once") {
    Stage stage(Curves);
    CHECK(stage.Red() == doctest::Approx(0.5f));
    ScreenEffects::ChangeColor(stage.Curve("Bright"), 1, 0.3f);
    stage.RunFrames(5);
    CHECK(stage.Red() > 0.5f);
    CHECK(stage.Red() < 0.9f);
    stage.RunSeconds(2);
    CHECK(stage.Red() == doctest::Approx(0.9f).epsilon(0.01));
    ScreenEffects::ChangeColor(stage.Curve("Dark"), 1, 0);
    stage.RunFrames(2);
    CHECK(stage.Red() == doctest::Approx(0.1f));
    // No curve means back to unchanged colours, here at once as the time is 0.
    ScreenEffects::ChangeColor(nullptr, 1, 0);
    stage.RunFrames(2);
    CHECK(stage.Red() == doctest::Approx(0.5f));
}

TEST_CASE("The more important wish for colours stays until it is withdrawn") {
    Stage stage(Curves);
    ScreenEffects::ChangeColor(stage.Curve("Bright"), 1, 0, 1);
    // Asked for later but without the priority of 1 that Bright has, so it is ignored.
    ScreenEffects::ChangeColor(stage.Curve("Dark"), 1, 0);
    stage.RunFrames(2);
    CHECK(stage.Red() == doctest::Approx(0.9f));
    ScreenEffects::ClearColorCurvePriority();
    // Once the priority is cleared the same wish is made anew, and now it holds.
    ScreenEffects::ChangeColor(stage.Curve("Dark"), 1, 0);
    stage.RunFrames(2);
    CHECK(stage.Red() == doctest::Approx(0.1f));
}

TEST_CASE("High contrast comes before all other colours, and goes without a trace") {
    Stage stage(Curves, "systemHighContrastColorCurve: /Dark");
    SaveManager::SetHighContrastMode(true);
    // Called after each change of the setting, here and below when it is switched off.
    ScreenEffects::ReinitializeColorCurves();
    ScreenEffects::ChangeColor(stage.Curve("Bright"), 1, 0);
    // Both ways of asking are tried, and neither may get past the high contrast curve.
    ScreenEffects::ChangeColorImmediate(stage.Curve("Bright"), 1);
    stage.RunSeconds(0.5f);
    CHECK(stage.Red() == doctest::Approx(0.1f));
    SaveManager::SetHighContrastMode(false);
    ScreenEffects::ReinitializeColorCurves();
    stage.RunSeconds(0.5f);
    // 0.5 and not 0.9: the wishes for Bright made in the meantime were not kept for later.
    CHECK(stage.Red() == doctest::Approx(0.5f));
}

TEST_CASE("Of several shining areas the first of the most important ones counts") {
    Stage stage(R"(
- {object: A, BloomArea: {bloomFactor: 0.2, priority: 1}}
- {object: B, BloomArea: {bloomFactor: 0.6, priority: 2}}
- {object: C, BloomArea: {bloomFactor: 0.9, priority: 2}}
- {object: D, BloomArea: {bloomFactor: 1, priority: -1}}
)");
    const auto area = [](const char* name) { return Object::Find(name)->Get<BloomArea>(); };
    // A second is enough for the intensity to settle on the area that counts.
    const auto bloom = [&] {
        stage.RunSeconds(1);
        return GameController::gameController->bloom->intensity;
    };
    ScreenEffects::RegisterBloomArea(area("D"));
    // D shines brightest, but its negative priority keeps it from counting even when it is alone.
    CHECK(bloom() == doctest::Approx(0));
    // B and C share priority 2 and B came first, hence 0.6. Once B is gone C follows with 0.9.
    for (const char* name : {"A", "B", "C"}) ScreenEffects::RegisterBloomArea(area(name));
    CHECK(bloom() == doctest::Approx(0.6f));
    ScreenEffects::UnregisterBloomArea(area("B"));
    CHECK(bloom() == doctest::Approx(0.9f));
    // Destroyed without being unregistered, C must still drop out and leave A with its 0.2.
    Object::Find("C")->Destroy();
    ScreenEffects::UnregisterBloomArea(area("D"));
    CHECK(bloom() == doctest::Approx(0.2f));
}

TEST_CASE("The background changes at once or bit by bit") {
    Stage stage;
    ScreenEffects::ChangeBackgroundColor({1, 0, 0}, 0);
    CHECK(SceneCamera::mainCamera->background == Color(1, 0, 0));
    ScreenEffects::ChangeBackgroundColor({0, 0, 0}, 0.1f);
    stage.RunFrames(1, 1.0f / 60);
    // A frame of 1/60 second is a sixth of the 0.1 seconds, so red falls from 1 to 5/6.
    CHECK(SceneCamera::mainCamera->background.r == doctest::Approx(5.0f / 6));
}
