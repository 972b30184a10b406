#include "game/dialog/DialogManager.h"

#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/platform/Text.h"
#include "game/core/VirtualInput.h"
#include "game/dialog/SpriteText.h"
#include "game/dialog/TextBubble.h"
#include "game/save/SaveManager.h"

namespace {
const std::string TalkScene = GameScene("- {use: stage/sounds.template}\n- {use: stage/dialog.template}\n");

std::string Shown() {
    std::string text;
    for (const SpriteText::TextLine& line : Object::FindAny<SpriteText>()->lineContainers) text += Text::FromCharacters(line.text) + ' ';
    return Text::Trim(text);
}
void Press(Game& game) {
    VirtualInput::TriggerButton("Action");
    game.RunFrames(2);
}
struct Listeners {
    int count = 0;
    Listener<> Count() {
        return Listener<>([this] { ++count; });
    }
};
}

TEST_CASE("A text is typed in a bubble of its size, read, and followed by the next one") {
    Game game(TalkScene);
    SaveManager::SetPlayerName("Wren");
    DialogManager::RefreshPlayerName();
    Listeners over;
    DialogManager::AddDialogOverListener(over.Count());
    DialogManager::AddTextDescription("The reeds whisper to [player] of things that nobody in the village remembers any more.");
    DialogManager::AddTextDescription("They stop.");
    CHECK(DialogManager::IsDialogQueued());

    game.RunSeconds(0.8f);
    CHECK(DialogManager::IsDialogRunning());
    CHECK(Shown().starts_with("The reeds"));
    CHECK(Shown().size() < 40);
    Press(game);
    CHECK(Shown().ends_with("any more."));
    CHECK(Shown().find("Wren") != std::string::npos);
    const Ref<TextBubble> bubble = Object::FindAny<TextBubble>();
    const Box around = bubble->object->Child("Bubble")->Get<SpriteRenderer>()->Bounds();
    for (const Ref<SpriteRenderer>& letter : Object::FindAny<SpriteText>()->object->GetAllBelow<SpriteRenderer>()) {
        if (!letter->sprite) continue;
        CHECK(around.Contains(letter->Bounds().Lowest()));
        CHECK(around.Contains(letter->Bounds().Highest()));
    }

    game.RunFrames(1);
    Press(game);
    game.RunSeconds(1);
    CHECK(Shown() == "They stop.");
    CHECK(Object::FindAny<TextBubble>() == bubble);
    CHECK(over.count == 0);
    Press(game);
    game.RunSeconds(1);
    CHECK(over.count == 1);
    CHECK_FALSE(DialogManager::IsDialogQueued());
    CHECK_FALSE(Object::FindAny<TextBubble>());
}

TEST_CASE("What happens between lines keeps its order, and an error in it holds nothing up") {
    Game game(TalkScene);
    Listeners first, second, over;
    DialogManager::AddDialogOverListener(over.Count());
    DialogManager::AddActionTrigger(Listener<>([]() { throw std::runtime_error("the key is lost"); }));
    DialogManager::AddActionTrigger(first.Count());
    DialogManager::AddTextDescription("Well.");
    DialogManager::AddActionTrigger(second.Count());
    game.RunSeconds(1);
    CHECK(game.TakeLog().find("Error during Dialog Action: the key is lost") != std::string::npos);
    CHECK(first.count == 1);
    CHECK(second.count == 0);

    SUBCASE("read") {
        Press(game);
        CHECK(second.count == 1);
        CHECK(over.count == 1);
    }
    SUBCASE("cancelled") {
        DialogManager::CancelAllDialog();
        CHECK(over.count == 1);
        game.RunSeconds(1);
        CHECK(second.count == 0);
        CHECK_FALSE(DialogManager::IsDialogQueued());
    }
    SUBCASE("paused, and asked to go on meanwhile") {
        DialogManager::PauseAllDialog(true);
        Press(game);
        CHECK(second.count == 0);
        DialogManager::PauseAllDialog(false);
        CHECK(second.count == 1);
    }
}

TEST_CASE("Texts come from lines of keys, of which the first counts") {
    Game game;
    game.Write("dialog/test.txt", "\xEF\xBB\xBFhut = A hut. // Don't translate\r\nhut = Another\nsum = 1 = 2\n = nothing\nbare\n"
                                  "nameSelectScreen.badWords = Toad\ngame.defaultPlayerName = Quill\n");
    game.Write("scenes/Test.scene", "objects:\n" + GameScene("- {object: Dialog, DialogManager: {systemDialogFile: dialog/test}}\n"));
    game.Stop();
    game.Start();
    CHECK(DialogManager::GetDialogFromKey("hut") == "A hut. ");
    CHECK(DialogManager::GetDialogFromKey("sum") == "1");
    CHECK(DialogManager::GetDialogFromKey("bare") == "");
    CHECK(DialogManager::GetDialogFromKey("attic") == "attic");
    CHECK_FALSE(DialogManager::DialogKeyExists("attic"));
    CHECK(DialogManager::FormatDialog("a\\nb") == "a\nb");

    SaveManager::SetPlayerName("Mistoadie");
    DialogManager::RefreshPlayerName();
    CHECK(DialogManager::GetPlayerName() == "Quill");
}
