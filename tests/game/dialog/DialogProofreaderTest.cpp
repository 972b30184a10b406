/*
 * Runs the proofreader over small made-up files and over the game's English texts. The made-up
 * files are written through a Game, and TextFile::Load then finds them by their path without the
 * extension. What the proofreader has to say arrives in the game's log, which is taken once as a
 * string. That string is searched for a piece of each message expected, and its line breaks are
 * counted.
 */
#include "game/dialog/DialogProofreader.h"

#include "Game.h"
#include "engine/data/TextFile.h"

TEST_CASE("Misspelt texts are reported with their line and what may have been meant") {
    Game game;
    game.Write("dialog/test.txt",
               "npc.Miller.dialogPoint.1.1 = Mind the sacks. // and the dog\n"
               "npc.Miller.dialogPoint.1.optoin2 = I like sacks.\n"
               "npc.Miller.dialogPoint.cake1.optoin2 = I like cake.\n"
               "npc.Miller.dialogPoint.cake1.2.expresion = Happy\n"
               "npc.Miller.dialogPoint.cake1.2.face = lefft // to the cake\n"
               "npc.Miller.dialogPoint.cake1.2.face = Left // the first one counts\n"
               "npc.Miller.dialogPoint.KilledByDialog.Slime.1 = By a slime!\n"
               "npc.Miller.dialogPoint.cake1.option2 = I <i>like <font.bold>cake</font>.\n");
    DialogProofreader::Read(*TextFile::Load("dialog/test"));
    const std::string log = game.TakeLog();
    INFO(log);
    for (const char* each :
         {":2: there is no part of a line \"optoin2\"", ":3: there is no part of a line \"optoin2\"; did you mean \"option1\"?",
          ":4: there is no part of a line \"expresion\"", ":5: there is no direction \"lefft\"; did you mean \"left\"?",
          ":6: \"npc.Miller.dialogPoint.cake1.2.face\" stands here twice", ":8: \"npc.Miller.dialogPoint.cake1.option2\" has a tag without its end"}) {
        CHECK(log.find(each) != std::string::npos);
    }
    // The six pieces above already account for six lines of log, so a seventh would be a false
    // alarm.
    CHECK(std::ranges::count(log, '\n') == 6);
}

// The only test that reads them all: a mistake fails this one and not whatever else has to do with texts.
TEST_CASE("Nothing in the game's texts is misspelt") {
    Game game;
    DialogProofreader::Read(*TextFile::Load("dialog/english"));
}

TEST_CASE("A translation is reported where it lacks a text, has one too many, or other codes") {
    Game game;
    game.Write("dialog/test.txt",
               "npc.Miller.dialogPoint.1.1 = Mind the <i>sacks</i>, [Player].\n"
               "npc.Miller.dialogPoint.1.1.expr = happy\n"
               "npc.Miller.dialogPoint.1.optionText = [ji] do.\n"
               "item.Bagel.name = Bagel\n");
    game.Write("dialog/prueba.txt",
               "npc.Miller.dialogPoint.1.1 = Cuidado con los sacos.\n"
               "npc.Miller.dialogPoint.1.optionText = Si.\n"
               "npc.Miller.dialogPoint.2.1 = Adios.\n"
               "item.Bagel.article = un\n");
    // The translation comes first, the texts it is measured against second. Line numbers are those
    // of the translation: 2.1 stands in its third line.
    DialogProofreader::Compare(*TextFile::Load("dialog/prueba"), *TextFile::Load("dialog/test"));
    const std::string log = game.TakeLog();
    INFO(log);
    for (const char* each : {":1: \"npc.Miller.dialogPoint.1.1\" has other codes than", "\"item.Bagel.name\" isn't translated: Bagel",
                             ":3: \"npc.Miller.dialogPoint.2.1\" is no text of dialog/test"}) {
        CHECK(log.find(each) != std::string::npos);
    }
    // Three messages and no more: the expr that is lacking, the [ji] lost from optionText and the
    // article that only the translation has bring none.
    CHECK(std::ranges::count(log, '\n') == 3);
}
