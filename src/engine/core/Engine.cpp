/*
 * Starts the engine, runs its frames and shuts it down. Start prepares classes, clock and physics,
 * reads the settings, opens the screen and loads the first scene, and returns false at the first
 * of the checked steps that fails. RunFrame takes a frame through a fixed order: input, physics
 * steps, frame calls, drawing and finally the scene change. Quit only sets a flag that Run tests
 * between frames, so the current frame is still completed.
 */
#include "engine/core/Engine.h"

#include "engine/animation/Animator.h"
#include "engine/audio/Audio.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Selection.h"
#include "engine/core/Clock.h"
#include "engine/core/ComponentType.h"
#include "engine/core/Layers.h"
#include "engine/core/Life.h"
#include "engine/core/Log.h"
#include "engine/core/Routines.h"
#include "engine/core/Scenes.h"
#include "engine/core/StartValues.h"
#include "engine/data/DataReader.h"
#include "engine/data/Register.h"
#include "engine/graphics/Font.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/SortingLayer.h"
#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "engine/platform/Memory.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/SdlEvents.h"
#include "engine/platform/Vibrator.h"

namespace {
bool isQuitting = false;
}

bool Engine::Start(const Options& options) {
    // An earlier Quit would otherwise end the new run before its first frame.
    isQuitting = false;
    Memory::UseLargePages();
    // Must come before any scene is read, because data finds classes and fields through what this
    // fills in.
    ComponentType::Prepare();
    Clock::Reset();
    Physics::Reset();
    if (!options.dataFolder.empty()) Files::SetDataFolder(options.dataFolder);
    Files::SetUserFolder(options.userFolder);
    if (!ReadSettings(options)) return false;
    Audio::Start(options.sound);
    Input::Start(options.window);
    // This listener has no owner and stays until removed; without the Clear in Stop, another Start
    // would add it a second time.
    Graphics::Overlay().Add(Listener<Painter&>(Canvas::DrawAll));

    const std::string first = options.firstScene.empty() && !Scenes::Names().empty() ? Scenes::Names().front() : options.firstScene;
    if (!Scenes::Load(first)) return false;
    Scenes::Change();
    // Success means that the wanted scene is the active one after the change, not just that Load
    // accepted it.
    return Scenes::ActiveName() == first;
}

bool Engine::ReadSettings(const Options& options) {
    if (!Files::HasData("game.yaml")) {
        Log::Error("The game's data is missing: there is no " + Files::DataPath("game.yaml") + ".");
        return false;
    }
    DataReader reader("game.yaml");
    DataNode settings;
    if (!reader.ReadFile(settings)) return false;
    Device::SetApplication(settings["name"].text, settings["version"].text);
    Layers::Read(settings["physicsLayers"], reader);
    SortingLayer::Read(settings["sortingLayers"], reader);
    std::vector<std::string> scenes;
    ReadValue(scenes, settings["scenes"], reader);
    Scenes::SetNames(std::move(scenes));
    std::vector<std::string> fonts;
    ReadValue(fonts, settings["fonts"], reader);
    Font::SetNames(std::move(fonts));
    Selection::SetActions(settings["interfaceActions"].text);
    // Claimed before the screen opens, so a second copy of the game ends with a message and no
    // window.
    if (!Files::ClaimUserFolder()) {
        Log::Error("The game already runs, with the saves in " + Files::UserPath("") + ". Go on there, or end it first.");
        return false;
    }
    return OpenScreen(options, settings["window"], reader);
}

bool Engine::OpenScreen(const Options& options, const DataNode& settings, DataReader& reader) {
    std::string title;
    Vector2 size{1280, 720};
    if (settings["title"].Exists()) ReadValue(title, settings["title"], reader);
    if (settings["size"].Exists()) ReadValue(size, settings["size"], reader);
    // Each side is chosen on its own: with width 800 and height 0 in the options and no size in
    // the data, the result is 800 by 720.
    const int width = options.width > 0 ? options.width : static_cast<int>(size.x);
    const int height = options.height > 0 ? options.height : static_cast<int>(size.y);
    if (!Screen::Open(title, width, height, options.window, options.pictures)) return false;
    Graphics::Start(options.window || options.pictures);
    return true;
}

void Engine::RunFrame(float seconds) {
    SdlEvents::Poll();
    // At normal speed, a first frame of 0.05 s allows two physics steps of 0.02 s; the remaining
    // 0.01 s gives a StepFraction of 0.5 and counts towards the next frame.
    Clock::StartFrame(seconds);
    Input::Update();
    Vibrator::Update();
    while (Clock::StartPhysicsStep()) RunPhysicsStep();
    // By now StartPhysicsStep has returned false, which also switches Time and FrameTime back from
    // the step to the frame.
    Physics::ShowBetweenSteps();

    Input::RaiseEvents();
    Selection::Update();
    Life::RunFirstFrames();
    Life::CallFrames();
    Routines::RunTimed();
    // What was made just now is seen in this frame, so it begins first; so does what is made from here on.
    Life::RunFirstFrames();
    Animator::RunAll();
    Life::CallLateFrames();
    Preferences::Update();
    Life::Sweep();
    Life::RunFirstFrames();
    Canvas::ArrangeAll();
    // Real time is neither scaled nor cut to the longest frame, so it advances even while a
    // TimeHold stops the game.
    Audio::Update(Clock::RealFrameTime());
    Graphics::DrawFrame();
    Routines::RunAtFrameEnd();
    Scenes::Change();
    Life::Sweep();
}

void Engine::RunPhysicsStep() {
    Physics::PrepareStep();
    // What was made since the last step gets its FirstFrame before its first PhysicsStep.
    Life::RunFirstFrames();
    Life::CallPhysicsSteps();
    Physics::Step();
    Routines::RunAfterPhysicsStep();
}

void Engine::Stop() {
    // Comes first, while the scene's components still stand to receive the call.
    Life::TellQuit();
    Scenes::Reset();
    Physics::Reset();
    Selection::Reset();
    Graphics::Overlay().Clear();
    Audio::Stop();
    Graphics::Stop();
    Font::Stop();
    Screen::Close();
    Input::Stop();
    Vibrator::Stop();
    Preferences::Stop();
    Files::LeaveUserFolder();
    StartValues::Restore(StartValues::OfScene());
    StartValues::Restore(StartValues::OfRun());
}

void Engine::Quit() { isQuitting = true; }
bool Engine::IsQuitting() { return isQuitting; }

void Engine::Run() {
    while (!IsQuitting()) RunFrame(Screen::WaitForFrame());
}
