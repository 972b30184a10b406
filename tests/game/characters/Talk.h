#pragma once

#include <iosfwd>
#include <string>
#include <vector>

#include "Game.h"
#include "game/dialog/DialogManager.h"

/// A scene with the player in which characters can talk.
std::string TalkScene(const std::string& objects);
/// Adds texts, written as in a text file: one key and its text a line.
void Write(const std::string& texts);
/// "Name: text" for each line. A failed test shows them.
struct Spoken : std::vector<std::string> {};
std::ostream& operator<<(std::ostream& out, const Spoken& lines);
/// Reads all that is being said, up to a question.
Spoken Read(Game& game);
/// Chooses an answer, counted from 0 as the texts are written.
void Answer(int choice);
/// The player speaks to whoever stands before him.
void Address();
