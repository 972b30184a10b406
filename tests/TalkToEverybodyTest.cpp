#include <algorithm>
#include <filesystem>
#include <functional>
#include <sstream>

#include "OpenScene.h"
#include "engine/platform/Files.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/OptionBubbleItem.h"
#include "game/dialog/TextBubble.h"
#include "game/dialog/TextOptionBubble.h"
#include "game/enemies/creatures/SwordGolem.h"
#include "game/interface/screens/NameSelectScreen.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

namespace {

/// Somebody who always has one more question. He is in a hurry: his frames are five times as long as others'.
class Chatterbox : public Game {
public:
    /// To everybody in every scene, in a game that has come so far.
    void TalkToAll(const std::function<void()>& comeSoFar, bool dreams = false) {
        for (const std::string& file : Files::ListData("scenes", ".scene")) {
            const std::string scene = std::filesystem::path(file).stem();
            if (IsNightmare(scene) && !dreams) continue;
            SaveManager::ClearSaveData();
            SaveManager::InitializeGamePrefs();
            Story::introPortal = true;
            comeSoFar();
            TalkToAllIn(scene);
        }
        // Most of them were there, and could be spoken to.
        CHECK(talks > 200);
    }

private:
    static constexpr int Questions = 5;
    static constexpr float Hurry = 0.1f;
    int talks = 0;

    void TalkToAllIn(const std::string& scene) {
        Open(scene);
        std::vector<std::string> people;
        for (const Ref<NPC>& each : Object::FindAll<NPC>()) people.push_back(each->GetAbsoluteName());
        for (const std::string& name : people) {
            for (int question = 1; question <= Questions; ++question) {
                // He may have been led away, or thrown out.
                const bool isHere = Scenes::ActiveName() == scene && !GameController::IsLeaving() && ScenePlayer::player && ScenePlayer::player->health > 0;
                if (!isHere) Open(scene);
                const Ref<NPC> person = Approach(name);
                if (!person) break;
                person->OnInteract();
                const bool isHeard = Listen() > 0;
                // Some stand above a ledge, and he falls off it in the middle of a word.
                if (!isHeard && (!person || !ScenePlayer::player || !person->PlayerInInteractionRange())) continue;
                CHECK_MESSAGE(isHeard, name, " in ", scene, " is silent when asked for the ", question, ". time");
                ++talks;
            }
            std::istringstream log(TakeLog());
            for (std::string line; std::getline(log, line);) {
                if (line.starts_with("Error: ")) FAIL_CHECK(name, " in ", scene, ": ", line);
            }
        }
    }

    void Open(const std::string& scene) {
        OpenScene(*this, scene);
        // Nobody talks in a fight. Only the golems of the show have a part in what is told.
        for (const Ref<Enemy>& enemy : Object::FindAll<Enemy>()) {
            if (!enemy.As<SwordGolem>()) enemy->object->Destroy();
        }
        RunFrames(10, Hurry);
    }

    static Ref<NPC> Find(const std::string& name) {
        const std::vector<Ref<NPC>> all = Object::FindAll<NPC>();
        const auto found = std::ranges::find_if(all, [&](const Ref<NPC>& each) { return each->GetAbsoluteName() == name; });
        return found == all.end() ? nullptr : *found;
    }

    /// From some side, if the person may be spoken to at all. Not so near that one would have to step back.
    Ref<NPC> Approach(const std::string& name) {
        for (const Vector3 side : {Vector3(0, -1.45f), Vector3(-1.2f, 0), Vector3(1.2f, 0), Vector3(0, 1.45f)}) {
            for (const bool hasArrived : {false, true}) {
                const Ref<NPC> person = Find(name);
                if (!person || !person->canInteract || !ScenePlayer::player || GameController::IsLeaving()) return nullptr;
                ScenePlayer::player->SetPosition(person->Position() + side);
                ScenePlayer::playerControl->FacePosition(person->Position());
                if (!hasArrived) Listen();
                else if (person->CanBeUsed()) return person;
            }
        }
        return nullptr;
    }

    /// Reads and answers until nobody says anything any more, and tells how much there was.
    int Listen() {
        int lines = 0;
        for (int quiet = 0, frames = 0; quiet < 8 && frames < 600; ++quiet, ++frames) {
            if (DialogManager::IsDialogQueued()) quiet = 0;
            if (std::ranges::any_of(DialogManager::GetCurrentAsynchTextBubbles(), &Chatterbox::IsThere)) ++lines;
            WriteName();
            const auto asked = std::dynamic_pointer_cast<OptionBubbleItem>(DialogManager::currentItem);
            const Ref<TextBubble> line = DialogManager::currentTextBubble.As<TextBubble>();
            if (asked && !asked->optionBubbles.empty() && IsRead(asked->optionBubbles.back())) {
                ++lines;
                // The last answer stands first. It's mostly a no, and one is still there afterwards.
                asked->optionBubbles.front()->ControllerConfirm();
            } else if (IsRead(line) && !line->isEndTriggered) {
                ++lines;
                DialogManager::Next();
            }
            RunFrames(1, Hurry);
        }
        return lines;
    }
    static bool IsThere(const Ref<TextBubble>& bubble) { return static_cast<bool>(bubble); }
    static bool IsRead(const Ref<TextBubble>& bubble) { return bubble && bubble->state == TextBubble::BubbleState::WaitingForInput; }

    void WriteName() {
        using Key = NameSelectScreenButton::Function;
        for (const Key key : {Key::AddChar, Key::ShowConfirm, Key::Finish}) {
            const Ref<NameSelectScreen> screen = GameController::GetNameSelectScreen();
            if (!screen) return;
            screen->OnButtonPress(key, "Q");
            RunFrames(4, Hurry);
        }
    }
};
}

TEST_CASE("Nobody falls silent in a new game") {
    Chatterbox().TalkToAll([] {}, true);
}

TEST_CASE("Nobody falls silent late in the whole world") {
    Chatterbox().TalkToAll([] {
        Story::bigSwordTalk = BigSwordTalk::Over;
        Story::rivizKnowsName = true;
        Story::rivizToldPlan = true;
        Story::defeatedRollerBoss = true;
        Story::joxxiMachine = JoxxiMachine::JoxxiIsMayor;
    });
}

TEST_CASE("Nobody falls silent in the broken world") {
    Chatterbox().TalkToAll([] {
        Story::worldShattered = true;
        Story::joxxiMachine = JoxxiMachine::Broken;
        Story::rivizLostInWoods = true;
        Story::bunCrushed = true;
    });
}

TEST_CASE("Nobody falls silent in the mended world") {
    Chatterbox().TalkToAll([] {
        Story::postGame = true;
        Story::joxxiMachine = JoxxiMachine::JoxxiIsMayor;
        Story::befriendedRiviz = true;
        Story::befriendedJoxxi = true;
        Story::befriendedRodazu = true;
    });
}
