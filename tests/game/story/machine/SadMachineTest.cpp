/*
 * Has the machine say one dialog point of two lines, and checks for each line which bubble shows
 * it and which face goes with it. The values beside each line decide both: only the first has
 * screenText.
 */
#include "game/story/machine/SadMachine.h"

#include "engine/animation/Animator.h"
#include "game/characters/People.h"

TEST_CASE("The sad machine says some things aloud, and writes others on its screen") {
    Game game(TalkScene(R"(
- {use: people/sad-machine.template, at: [0, 2]}
- {object: Wall, at: [4, 2], SadMachineRemoteBody: {}})"));
    Write(
        "npc.SadMachine.dialogPoint.test.1 = On the screen.\n"
        "npc.SadMachine.dialogPoint.test.1.screenText = yes\n"
        "npc.SadMachine.dialogPoint.test.1.endScreenText = yes\n"
        "npc.SadMachine.dialogPoint.test.1.sadMachineFace = Squint\n"
        "npc.SadMachine.dialogPoint.test.2 = Aloud.\n"
        "npc.SadMachine.dialogPoint.test.2.endScreenText = yes\n"
        "npc.SadMachine.dialogPoint.test.2.sadMachineFace = happy");
    game.RunFrames(2);
    auto& machine = Find<SadMachine>("SadMachine");
    const Ref<Animator> face = machine.GetNpcAnimator();
    CHECK(face->IsIn("Off"));

    machine.SayDialog("test");
    game.RunSeconds(0.5f);
    REQUIRE(DialogManager::GetCurrentTextBubble());
    CHECK(DialogManager::GetCurrentTextBubble()->object->GetName() == "ScreenSpeech");
    CHECK(face->IsIn("Squint"));
    DialogManager::Next();
    game.RunSeconds(0.5f);
    CHECK(DialogManager::GetCurrentTextBubble()->object->GetName() == "SpeechBubble");
    // It knows no other faces.
    CHECK(face->IsIn("Squint"));
    Read(game);
    // The wall has said nothing itself. Its remote body answers for what the machine has said, so
    // either of them can be asked.
    CHECK(Find("Wall").HasSaidDialogLine("test"));

    // The last face was Squint, so this shows that switching the machine off puts the animator's
    // number back to 0.
    machine.object->SetActive(false);
    CHECK(face->GetInt("face") == 0);
}
