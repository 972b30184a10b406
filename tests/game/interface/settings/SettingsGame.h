/*
 * Builds a running game with the play scene and offers shortcuts to open its settings, press keys
 * and find a row by its type.
 */
#pragma once

#include <string>

#include "Game.h"
#include "engine/input/Input.h"
#include "game/core/scene/GameController.h"

/// A game to play in whose settings can be opened.
class SettingsGame : public Game {
public:
    explicit SettingsGame(Engine::Options options = {}) : Game("- {use: stage/application.template}\n- {use: stage/play.template}", options) { RunFrames(3); }
    void Open() {
        GameController::OpenSettings(true);
        RunFrames(4);
    }
    // Takes the full path of the key, such as keyboard/down.
    void Press(const std::string& key) {
        Input::InjectKey(key, true);
        RunFrames(1);
        Input::InjectKey(key, false);
        RunFrames(3);
    }
    template <class T>
    static T& Row() {
        // Finds inactive rows too, but at least one must exist.
        return *Object::FindAll<T>(true).front();
    }
};
