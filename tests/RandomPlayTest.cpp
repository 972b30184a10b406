/*
 * Plays the scenes of the data folder with random keys, touches, stick moves and jumps to things,
 * and reports what breaks. The test case opens one scene after another and calls Play, which lets
 * Act choose an input, runs some frames and asks two watchers whether the hero has been held or
 * the music mute for too long. Errors are taken from the log at the end of each Play. One Random,
 * begun with the seed, makes the choices. The heap is measured after each pass over the scenes, to
 * see whether it goes on growing.
 */
#include <malloc.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <set>
#include <sstream>
#include <thread>

#include "OpenScene.h"
#include "engine/audio/Mixer.h"
#include "engine/core/Clock.h"
#include "engine/core/Life.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/maths/Random.h"
#include "engine/physics/Collider.h"
#include "engine/platform/Files.h"
#include "game/characters/npc/Interactive.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/screens/PauseController.h"
#include "game/world/ways/InterSceneWarp.h"

namespace {

/// Someone who presses everything at the wrong moment.
class RandomPlayer : public Game {
public:
    explicit RandomPlayer(int seed) : random(static_cast<uint64_t>(seed)) {}

    void Play(float seconds) {
        for (float end = Clock::RealTime() + seconds; Clock::RealTime() < end;) {
            Act();
            const int frames = random.Range(1, 12);
            RunFrames(frames);
            // Scenes are read beside the game, which passes faster than a real one.
            if (GameController::IsLeaving()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
            // A frame counts as 0.02 seconds, so five frames add 0.1. Frames that Act runs itself
            // are not counted, so the watchers rather wait too long than too short.
            WatchForStuckHero(static_cast<float>(frames) * 0.02f);
            WatchForLostMusic(static_cast<float>(frames) * 0.02f);
        }
        // A key left down would be held into the next scene; the frame after it lets the game see
        // the release.
        for (const char* key : Keys) Input::InjectKey(key, false);
        RunFrames(1);
        std::istringstream lines(TakeLog());
        for (std::string line; std::getline(lines, line);) {
            // Each line is reported once in the whole run, with the scene in which it first came
            // up.
            if (line.starts_with("Error: ") && told.insert(line).second) FAIL_CHECK("after beginning in ", place, ": ", line);
        }
    }
    void Open(const std::string& scene) {
        OpenScene(*this, scene);
        RunSeconds(0.5f);
        // The name stays while play wanders into other scenes, so a report tells where to begin to
        // see it again.
        place = scene;
        for (const char* friendKey : {"ExploreFriend", "StudentFox", "TutorialBun"}) {
            if (ScenePlayer::player && random.Bool()) PartnerManager::AddPartner(friendKey);
        }
    }

private:
    // Space is listed twice, so it comes up in 2 of 16 picks.
    static constexpr const char* Keys[] = {
        "keyboard/w",   "keyboard/a",    "keyboard/s",      "keyboard/d",    "keyboard/space",       "keyboard/space",        "keyboard/k", "keyboard/return",
        "gamepad/east", "gamepad/south", "keyboard/escape", "gamepad/start", "gamepad/leftShoulder", "gamepad/rightShoulder", "keyboard/e", "keyboard/q"};

    void Act() {
        // The upper end is left out, so this is 0 to 999: 60 percent keys, 20 touches, 10 stick
        // and 2 focus. The rest needs a hero, and from 995 on nothing is done.
        const int choice = random.Range(0, 1000);
        if (choice < 600) return Input::InjectKey(Keys[random.Range(0, static_cast<int>(std::size(Keys)))], random.Bool());
        if (choice < 800) return TapScreen();
        if (choice < 900) return Input::InjectAxis("gamepad/leftStick", random.PointInCircle());
        if (choice < 920) return Life::TellFocus(random.Bool());
        if (!ScenePlayer::player) return;
        if (choice < 935) Interrupt();
        else if (choice < 960) Use();
        else if (choice < 985) EnterArea();
        else if (choice < 995) {
            // What has just begun, a ride, a jump, a question, a night in bed, is broken off in its middle.
            random.Bool() ? Use() : EnterArea();
            // Up to 199 frames, almost four seconds, in which he may die; hence the second look at
            // the hero.
            RunFrames(random.Range(0, 200));
            if (ScenePlayer::player) Interrupt();
        }
    }
    void Interrupt() {
        // 6 and 7 both fall to the default, so a new resolution is twice as likely as any other
        // case.
        switch (random.Range(0, 8)) {
            case 0: return GameController::QuitToTitle();
            case 1: return static_cast<void>(ScenePlayer::player->TakeDamage(1000));
            case 2: return static_cast<void>(GoToSome<InterSceneWarp>());
            case 3: return Life::TellFocus(random.Bool());
            case 4: return Input::InjectKey("keyboard/escape", random.Bool());
            case 5: return PartnerManager::ClearPartners();
            default: return Screen::SetResolution(random.Range(200, 2000), random.Range(200, 2000), false);
        }
    }
    /// Ledges, ladders, carts, doors and whatever else waits for him to come.
    void EnterArea() {
        std::vector<Ref<Collider>> areas = Object::FindAll<Collider>();
        // Left are triggers whose object listens for touch, without those of the hero himself.
        std::erase_if(areas, [](const Ref<Collider>& each) { return !each->isTrigger || !Life::HearsTouch(*each->object) || each->Get<Player>(); });
        if (areas.empty()) return;
        ScenePlayer::player->SetPosition(Vector2(areas[static_cast<size_t>(random.Range(0, static_cast<int>(areas.size())))]->Bounds().center));
        RunFrames(2);
    }
    /// He has to look at it, and let go of the key before.
    void Use() {
        const Ref<Object> thing = GoToSome<Interactive>();
        if (!thing) return;
        Input::InjectKey("keyboard/space", false);
        RunFrames(2);
        // Two frames have passed, and the thing or the control may have gone with them.
        if (thing && ScenePlayer::playerControl) ScenePlayer::playerControl->FacePosition(thing->Position());
        Input::InjectKey("keyboard/space", true);
        RunFrames(2);
    }
    void TapScreen() {
        const Vector2 finger(random.Range(0.0f, 1280.0f), random.Range(0.0f, 720.0f));
        // A touch lasts from one call to the next and usually ends elsewhere, so it can be a tap
        // or a long drag.
        Input::InjectTouch(0, isTouching ? Touch::Phase::Ended : Touch::Phase::Began, finger);
        isTouching = !isTouching;
    }
    template <class T>
    Ref<Object> GoToSome() {
        const std::vector<Ref<T>> all = Object::FindAll<T>();
        if (all.empty()) return nullptr;
        const Ref<T> chosen = all[static_cast<size_t>(random.Range(0, static_cast<int>(all.size())))];
        const Ref<Collider> area = chosen->template Get<Collider>();
        // The hero must exist here, which the callers see to. A thing without a collider gets him
        // at a random spot around it.
        ScenePlayer::player->SetPosition(area ? Vector2(area->Bounds().center) : Vector2(chosen->Position()) + random.PointInCircle());
        return chosen->object;
    }

    /// Whatever holds him has to let him go some time.
    void WatchForStuckHero(float seconds) {
        // On the way out nobody asks him, but time has to pass.
        const bool isHeld = ScenePlayer::player && !PauseController::isPaused && !DialogManager::IsDialogRunning() &&
                            (GameController::IsLeaving() ? Clock::TimeScale() <= 0 : !ScenePlayer::PlayerControlEnabled());
        heldSeconds = isHeld ? heldSeconds + seconds : 0;
        if (heldSeconds < 60) return;
        FAIL_CHECK("the hero can't move any more, in ", Scenes::ActiveName(), " after beginning in ", place);
        // At this size a float moves in steps of 64, so adding 0.1 changes nothing and the same
        // standstill isn't told twice. Once he is free, the count is 0 again.
        heldSeconds = -1e9f;
    }

    /// What falls silent for a scene, a find or a pause has to sound again.
    void WatchForLostMusic(float seconds) {
        float volume = 0;
        // GetParameter fills volume, so it has to stand before the comparison.
        const bool isMuted = AudioManager::me && AudioManager::me->mixer && !GameController::IsLeaving() && !PauseController::isPaused &&
                             !DialogManager::IsDialogRunning() && AudioManager::me->mixer->GetParameter("music", volume) && volume < -40;
        mutedSeconds = isMuted ? mutedSeconds + seconds : 0;
        if (mutedSeconds < 60) return;
        FAIL_CHECK("the music stays mute in ", Scenes::ActiveName(), " after beginning in ", place);
        mutedSeconds = -1e9f;
    }

    Random random;
    std::string place;
    std::set<std::string> told;
    bool isTouching = false;
    float heldSeconds = 0;
    float mutedSeconds = 0;
};
}

/// PLAY_MINUTES of game time in each scene, in place of a few seconds, and PLAY_SEED for another course of events.
TEST_CASE("Journey: whatever is pressed at whatever moment, no scene breaks, holds the hero for good or eats memory") {
    const int seed = static_cast<int>(Setting("PLAY_SEED", 47));
    // The default of 0.3 minutes gives 18 seconds in each scene.
    const auto seconds = static_cast<float>(Setting("PLAY_MINUTES", 0.3) * 60);
    RandomPlayer play(seed);
    const auto playAll = [&] {
        for (const std::string& file : Files::ListData("scenes", ".scene")) {
            play.Open(std::filesystem::path(file).stem());
            play.Play(seconds);
        }
        // Each pass ends in the same scene, so the measured megabytes can be compared.
        play.Open("Test");
        return mallinfo2().uordblks >> 20;
    };
    playAll();
    // What is met for the first time stays for the run, so growth counts only if it goes on.
    std::vector<size_t> megabytes{playAll()};
    // Goes on while a pass adds 8 MB or more. 300, 304 stops at once and passes; 300, 308, 316,
    // 324 calls for a fifth value, and with five the check fails.
    do megabytes.push_back(playAll());
    while (megabytes.back() >= *(megabytes.end() - 2) + 8 && megabytes.size() < 5);
    CHECK_MESSAGE(megabytes.size() < 5, "memory grew from ", megabytes.front(), " to ", megabytes.back(), " MB; PLAY_SEED was ", seed);
}
