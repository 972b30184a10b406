/*
 * Checks which text DialogManager gives for a key, how languages and a player's own file replace
 * the base texts, and what becomes of codes and tags in a line. Texts writes a text file and a
 * scene that names it, and Start restarts the game with them. Where a case changes a name, a
 * language or an option in SaveManager, it calls the matching Refresh of DialogManager before it
 * expects the new result.
 */
#include "Bubbles.h"
#include "engine/platform/Files.h"
#include "game/dialog/DialogExporter.h"
#include "game/save/GameFileManager.h"
#include "game/save/SaveManager.h"

namespace {
/// The scene's own texts, and those of the languages `localizations` names.
struct Texts {
    // Built before the constructor's body runs, which already writes files through it.
    Game game;

    // The second argument is pasted between the brackets of a list in the scene, so the empty
    // default gives a list without languages.
    explicit Texts(const std::string& english, const std::string& localizations = "") {
        game.Write("dialog/test.txt", english);
        game.Write("scenes/Test.scene",
                   "objects:\n" + GameScene("- {object: Dialog, DialogManager: {systemDialogFile: dialog/test, localizations: [" + localizations + "]}}\n"));
    }
    // The game exists before its files do, hence the restart. Cases that need files for other
    // languages write them before calling this.
    void Start() {
        game.Stop();
        game.Start();
    }
};
}

TEST_CASE("Texts come from lines of keys, of which the first counts") {
    // Starts with a UTF-8 byte order mark and has one Windows line end; neither may get into a key
    // or a text. The mark's last escape ends only because h is no hexadecimal digit: a key
    // starting with a to f would be swallowed by it.
    Texts texts(
        "\xEF\xBB\xBFhut = A hut. // Don't translate\r\nhut = Another\nsum = 1 = 2\n = nothing\nbare\n"
        "nameSelectScreen.badWords = Toad,, \ngame.defaultPlayerName = Quill\n");
    texts.Start();
    // The comment is cut off, but the blank before it stays.
    CHECK(DialogManager::GetDialogFromKey("hut") == "A hut. ");
    // A second equals sign ends the text, so "1 = 2" leaves "1".
    CHECK(DialogManager::GetDialogFromKey("sum") == "1");
    CHECK(DialogManager::GetDialogFromKey("bare") == "");
    CHECK(DialogManager::DialogKeyExists("bare"));
    // An unknown key comes back as its own text, while a bare one gives an empty text.
    // DialogKeyExists tells the two apart.
    CHECK(DialogManager::GetDialogFromKey("attic") == "attic");
    CHECK_FALSE(DialogManager::DialogKeyExists("attic"));

    const auto called = [](const std::string& name) {
        SaveManager::SetPlayerName(name);
        DialogManager::RefreshPlayerName();
        return DialogManager::FormatDialog("[player]!");
    };
    // "Toad" is found inside the name whatever its case, and the default name steps in. The empty
    // entries after the commas must match nothing, or Wren would be refused as well.
    CHECK(called("Mistoadie") == "Quill!");
    CHECK(called("Wren") == "Wren!");
    // Brackets are taken out of a name, so that it can't act as a tag or a code within a line.
    CHECK(called("<i>[ji]") == "iji!");
}

TEST_CASE("A language falls back on others, and at last on the base texts") {
    // The fallbacks form a ring: de-AT leads to de, de to nl and nl back to de-AT. The search for
    // "d", which none of them has, must still come to an end and reach the base texts.
    Texts texts("a = English\nb = English\nc = English\nd = English\n",
                "{localeId: de-AT, dialogFile: dialog/at, fallbackId: de}, {localeId: de, dialogFile: dialog/de, fallbackId: nl}, "
                "{localeId: nl, dialogFile: dialog/nl, fallbackId: de-AT}");
    texts.game.Write("dialog/at.txt", "a = Servus");
    texts.game.Write("dialog/de.txt", "a = Hallo\nb = Hallo");
    texts.game.Write("dialog/nl.txt", "b = Dag\nc = Dag");
    texts.Start();
    CHECK(DialogManager::GetDialogFromKey("a") == "English");
    SaveManager::SetLocale("de-AT");
    DialogManager::RefreshDialogMap();
    CHECK(DialogManager::GetDialogFromKey("a") == "Servus");
    CHECK(DialogManager::GetDialogFromKey("b") == "Hallo");
    CHECK(DialogManager::GetDialogFromKey("c") == "Dag");
    CHECK(DialogManager::GetDialogFromKey("d") == "English");
}

TEST_CASE("Players can write out all texts, change them and play with their own") {
    Texts texts("greeting = Hello // friend\nnpc.Miller.1.anim = Wave\nsettings.enabled = On\nblank =\nnpc.Miller.1.expr = Happy\n");
    texts.Start();
    REQUIRE(DialogManager::SaveDialogFileCondensed());
    std::string file;
    REQUIRE(GameFileManager::LoadCustomTextFile(DialogExporter::CUSTOM_FILE_NAME, file));
    // The anim line and the blank text are left out, and the comment behind the greeting is kept.
    CHECK(file == "// \n\n\n\ngreeting = Hello // friend\nsettings.enabled = On\nnpc.Miller.1.expr = Happy\n");

    GameFileManager::SaveCustomTextFile(DialogExporter::CUSTOM_FILE_NAME, "greeting = Ahoy\nnpc.Miller.1.expr = Angry\n");
    SaveManager::SetLocale("custom");
    DialogManager::RefreshDialogMap();
    CHECK(DialogManager::GetDialogFromKey("greeting") == "Ahoy");
    // The player's file says Angry, but only its texts count, not its expressions.
    CHECK(DialogManager::GetDialogFromKey("npc.Miller.1.expr") == "Happy");
}

TEST_CASE("Short tags and names are written out") {
    Texts texts("npc.Caravaner.mortalPhrase = Mortal\nnpc.Caravaner.notMortalPhrase = Old Friend\n");
    texts.Start();
    SaveManager::SetPlayerName("Yuna");
    DialogManager::RefreshPlayerName();
    // The extended names repeat vowels four times: the first one only, or each of them. The
    // backslash and n in the first case are two characters that become one line break.
    const std::pair<const char*, const char*> cases[] = {
        {"a\\nb", "a\nb"},
        {"[Player], [PlayerExtendFirst], [PlayerExtendAll], [PlayerAllCaps]", "Yuna, Yuuuuna, Yuuuunaaaa, YUNA"},
        {"[Mortal] [MortalLower]", "Mortal mortal"},
        {"[DodgeRollBookButton]", "[UNSET]"},
        {"<big>a</big><bigger>b</bigger><big2>c</big2>", "<size=2>a</size><size=3>b</size><size=1.25>c</size>"},
        {"<font.bold>a</font> <talksound.low>", "<font=bold>a</font> <talksound=low>"},
        {"<rainbow>a</rainbow><red>b</red>", "<color=rainbow>a</color><color=red>b</color>"},
        {"<pink>a</pink><grey>b</grey><orange>c</orange>", "<color=magenta>a</color><color=#6e6e6eff>b</color><color=#e69500ff>c</color>"},
        {"<small>psst</small>", "<size=0.75>psst</size>"},
    };
    for (const auto& [text, expected] : cases) CHECK(DialogManager::FormatDialog(text) == expected);

    SaveManager::SetGrayTextEnabled(true);
    CHECK(DialogManager::FormatDialog("<small>psst</small>") == "<size=0.75>psst</size>");
    // The option is remembered by DialogManager, so the small text above keeps its old form until
    // this call.
    DialogManager::RefreshCheckGrayText();
    CHECK(DialogManager::FormatDialog("<small>psst</small>") == "<color=#6e6e6eff>(psst)</color>");
}
