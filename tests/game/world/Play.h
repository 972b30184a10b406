#pragma once

#include <chrono>
#include <string>
#include <thread>

#include "Game.h"
#include "Hands.h"
#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/OptionBubbleItem.h"
#include "game/dialog/TextOptionBubble.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/save/StoryValues.h"
#include "game/story/endings/IntroPortal.h"

/// The real scenes, played with the keyboard unless other hands take over.
class Play : public Game {
public:
    std::unique_ptr<Hands> hands = Hands::OnKeyboard(*this);

    explicit Play(const std::string& scene) {
        Scenes::Load(scene);
        RunSeconds(0.5f);
        // He has fallen out of the air already.
        if (const Ref<IntroPortal> portal = Object::FindAny<IntroPortal>()) portal->EndOfAnimation();
        if (scene != "TitleScreen") Story::introPortal = true;
        RunFrames(2);
        RemoveEnemies();
    }
    void RemoveEnemies() {
        for (const Ref<Enemy>& enemy : Object::FindAll<Enemy>()) enemy->object->Destroy();
    }
    void Hold(const std::string& key, float seconds) {
        Input::InjectKey("keyboard/" + key, true);
        RunSeconds(seconds);
        Input::InjectKey("keyboard/" + key, false);
        RunFrames(1);
    }
    void Tap(const std::string& key) { Hold(key, 0.02f); }
    void PutHero(Vector2 place) {
        ScenePlayer::player->object->SetPosition(place);
        RunFrames(2);
    }
    /// Steers him straight there, until he has arrived or can't go on.
    void WalkTo(Vector2 place, int frames = 100) {
        for (int i = 0; i < frames && ScenePlayer::player; ++i) {
            const Vector2 way = place - Vector2(Hero());
            if (way.Length() < 0.2f) break;
            hands->Steer(Towards(way));
            RunFrames(1);
        }
        hands->Steer({});
        RunFrames(1);
    }
    /// Through all of these places, on foot. Tells how many he came to.
    size_t Travel(const std::vector<Vector2>& places) {
        for (size_t i = 0; i < places.size(); ++i) {
            for (int leg = 0; leg < 6 && Distance(Vector2(Hero()), places[i]) > 0.3f; ++leg) WalkTo(places[i]);
            if (Distance(Vector2(Hero()), places[i]) > 0.3f) return i;
        }
        return places.size();
    }
    /// Turns to it and uses it, or speaks to whoever stands there.
    void ActOn(const Vector3& place) {
        hands->Steer(Towards(Vector2(place - Hero())));
        RunFrames(2);
        hands->Steer({});
        if (!IsAsked() && !DialogManager::IsDialogQueued()) hands->Act(OnScreen(place));
        RunSeconds(0.3f);
    }
    void ActOn(const char* name) { ActOn(Object::Find(name)->Position()); }
    /// From where a way's arrivals stand.
    void Leave(const char* way) {
        const Ref<Object> exit = Object::Find(way);
        PutHero(exit->Position());
        WalkTo(exit->Get<Collider>()->Bounds().center);
    }
    /// Scenes are read while the game goes on, and these frames pass faster than real ones: on the way out they don't count,
    /// however busy the machine is.
    template <class Test>
    bool Comes(float seconds, Test&& test) {
        for (int i = 0, onTheWay = 0; i < static_cast<int>(seconds * 50) && !test(); ++i) {
            RunFrames(1);
            std::this_thread::sleep_for(std::chrono::microseconds(500));
            if (GameController::IsLeaving() && ++onTheWay < 20000) --i;
        }
        RunFrames(2);
        return test();
    }
    bool Arrives(const std::string& scene) {
        return Comes(30, [&scene] { return Scenes::ActiveName() == scene; });
    }
    static Vector2 Towards(Vector2 way) {
        const auto side = [](float length) { return length < -0.1f ? -1.0f : length > 0.1f ? 1.0f : 0.0f; };
        return {side(way.x), side(way.y)};
    }
    /// Reads on until all is said or an answer is wanted.
    void Listen() {
        // A scene may take a breath between its parts.
        for (int quiet = 0, frames = 0; quiet < 10 && !IsAsked(); ++quiet) {
            if (DialogManager::IsDialogQueued()) quiet = 0;
            const Ref<TextBubble> line = DialogManager::currentTextBubble.As<TextBubble>();
            REQUIRE_MESSAGE(++frames < 12000, "somebody talks for ever",
                            line ? ": " + line->GetText() + ", state " + std::to_string(static_cast<int>(line->state)) : "");
            const bool isRead = line && !line->isEndTriggered && line->state == TextBubble::BubbleState::WaitingForInput;
            // The view may have gone to who speaks.
            if (isRead && ScenePlayer::player) hands->Act(OnScreen(SceneCamera::IsPointInCamera(Hero()) ? Hero() : SceneCamera::mainCamera->Position()));
            RunFrames(1);
        }
    }
    static Vector2 OnScreen(const Vector3& place) { return Vector2(SceneCamera::mainCamera->WorldToScreen(place)); }
    static bool IsAsked() {
        const auto question = std::dynamic_pointer_cast<OptionBubbleItem>(DialogManager::currentItem);
        return question && !question->optionBubbles.empty() && question->optionBubbles.back()->state == TextBubble::BubbleState::WaitingForInput;
    }
    Vector3 Hero() const { return ScenePlayer::player->Position(); }
};
