/*
 * Follows the friends whom the hero lost in a death from Rodazu's fence back into his party. Loss
 * writes who is missing and loads ForestArea again, which places them by the fence. The cases then
 * end the wait in different ways: a talk heard out, a talk broken off, walking away without a
 * word, or passing by while Rodazu is gone. PartnerManager shows the result each time. The rest
 * look at details of the scene, such as its choice of words, who is spoken to and which way the
 * friends face.
 */
#include "engine/animation/Animator.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/rodazu/TutorialBunPartnerRegainScene.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/Play.h"
#include "game/world/things/DescriptionText.h"

namespace {

/// The yard after a death in which these were lost.
class Loss : public Play {
public:
    // The flags become 1 or 0 in the save and are read as the scene loads, hence the second load.
    // Enemies are removed after it, since it brings them back.
    Loss(bool riviz, bool joxxi) : Play("ForestArea") {
        SaveManager::SetInt("DeathCount", 4);
        SaveManager::SetInt("PartnerRegain.ExploreFriend", riviz);
        SaveManager::SetInt("PartnerRegain.StudentFox", joxxi);
        Scenes::Load("ForestArea");
        RunFrames(3);
        RemoveEnemies();
    }
};
}

TEST_CASE("Whoever was lost in a death waits by Rodazu's fence, and comes along after a word") {
    // Each subcase changes only what differs from the common start, where both are lost and Rodazu
    // is spoken to.
    bool riviz = true, joxxi = true;
    const char* spokenTo = "Rodazu";
    SUBCASE("both") {}
    SUBCASE("both, spoken to Riviz") { spokenTo = "Riviz"; }
    SUBCASE("both, spoken to Joxxi") { spokenTo = "Joxxi"; }
    SUBCASE("Riviz") { joxxi = false; }
    SUBCASE("Joxxi") { riviz = false; }
    Loss loss(riviz, joxxi);
    const Vector3 listener = Object::Find(spokenTo)->Position();
    // He stands one below whoever is to be spoken to, so that the action reaches that one and not
    // a neighbour.
    loss.PutHero(Vector2(listener) - Vector2(0, 1));
    loss.RunSeconds(1);
    loss.ActOn(listener);
    loss.Listen();
    loss.RunSeconds(0.5f);
    CHECK(PartnerManager::IsCurrentPartner("ExploreFriend") == riviz);
    CHECK(PartnerManager::IsCurrentPartner("StudentFox") == joxxi);
    // The values have to be cleared as well, or the friends would be waiting by the fence again
    // after the next load while already in the party.
    CHECK(SaveManager::GetInt("PartnerRegain.ExploreFriend") == 0);
    CHECK(SaveManager::GetInt("PartnerRegain.StudentFox") == 0);
    CHECK(ScenePlayer::PlayerControlEnabled());
}

TEST_CASE("By the fence only those are surprised that he lives who haven't seen him get up before") {
    for (const bool riviz : {true, false}) {
        for (const bool joxxi : {true, false}) {
            // With nobody lost there is no scene by the fence, and isSurprised would have nothing
            // to look at.
            if (!riviz && !joxxi) continue;
            INFO("Riviz ", riviz, ", Joxxi ", joxxi);
            Loss loss(riviz, joxxi);
            // Surprise shows in the key, which then ends in First. The scene is looked up anew at
            // each call, because the load below replaces it.
            const auto isSurprised = [] { return Object::FindAny<TutorialBunPartnerRegainScene>()->currentScene.dialogKey.ends_with("First"); };
            CHECK(isSurprised());
            // Both are told that he gets up again, even if only one was lost, so the same step
            // serves all three pairings.
            for (const char* friendly : {"ExploreFriend", "StudentFox"}) SaveManager::SetKnowsPlayerIsImmortal(friendly, 2);
            Scenes::Load("ForestArea");
            loss.RunFrames(3);
            CHECK_FALSE(isSurprised());
        }
    }
}

TEST_CASE("Whoever stops a step before the fence, and is seen there, isn't taken for a thief of carrots") {
    for (const Vector2 place : {Vector2(32, 19.8f), Vector2(33.5f, 21.4f), Vector2(33.5f, 23.5f)}) {
        INFO("from ", place.x, ", ", place.y);
        Loss loss(true, true);
        loss.PutHero(place);
        loss.RunSeconds(1);
        loss.ActOn("Rodazu");
        CHECK(DialogManager::IsDialogQueued());
        // The carrots lie close enough to be acted on by mistake. This shows that the talk now
        // waiting isn't theirs.
        CHECK_FALSE(Object::Find("HerCarrots")->Get<DescriptionText>()->isMyDialog);
        // Nor is whoever reads on too fast.
        loss.Listen();
        // The second action comes right after the talk has ended, as from somebody who keeps
        // pressing. It must not fall through to the carrots either.
        loss.ActOn("Rodazu");
        CHECK_FALSE(Object::Find("HerCarrots")->Get<DescriptionText>()->isMyDialog);
    }
}

TEST_CASE("Whoever walks off without a word has them running after him") {
    Loss loss(true, true);
    Story::joxxiMachine = JoxxiMachine::JoxxiJoined;
    // Not whoever only comes home from afar.
    loss.PutHero({43, 37});
    // The first leg leads towards the fence and must leave the party empty. Only the way back out
    // to y 37 counts as walking off.
    loss.WalkTo({43, 31});
    CHECK(PartnerManager::GetCurrentPartnerNames().empty());
    loss.WalkTo({43, 37});
    loss.RunSeconds(0.5f);
    CHECK(PartnerManager::IsCurrentPartner("ExploreFriend"));
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
    // Nothing of the fence is left to say.
    loss.RunSeconds(3);
    // The pause lets whatever was still to be called out run off. Each friend must then answer
    // with the usual chat1, not with a line from the fence.
    for (const Ref<NPC>& friendOfHis : PartnerManager::GetCurrentPartnerNPCs()) {
        friendOfHis->OnInteract();
        CHECK(friendOfHis->lastDialogKey.ends_with("chat1"));
        loss.Listen();
    }
}

TEST_CASE("Whoever breaks off the talk by the fence has his friends with him all the same") {
    Loss loss(true, true);
    Story::joxxiMachine = JoxxiMachine::JoxxiJoined;
    const Vector3 riviz = Object::Find("Riviz")->Position();
    loss.PutHero(Vector2(riviz) - Vector2(0, 1));
    loss.RunSeconds(1);
    loss.ActOn(riviz);
    REQUIRE(DialogManager::IsDialogQueued());
    SUBCASE("out of the yard") {
        // He is put at the edge and walks the last stretch, because leaving has to be noticed on
        // the way.
        loss.PutHero({31, 19});
        loss.WalkTo({31, 16});
    }
    SUBCASE("into the house") {
        const Vector3 door = Object::Find("RodazuHouseDoor")->Position(), room = Object::Find("RodazuHouseExit")->Position();
        loss.PutHero(Vector2(door) - Vector2(0, 1.5f));
        loss.hands->Steer({0, 1});
        // He steers up into the door until he stands within 5 of the exit inside. Without reaching
        // the room, the checks that follow would mean nothing, so the case stops here if he
        // doesn't.
        REQUIRE(loss.Comes(3, [&] { return Distance(loss.Hero(), room) < 5; }));
        loss.hands->Steer({});
        loss.RunSeconds(0.2f);
        // Nobody talks through the wall, nor runs through it.
        CHECK_FALSE(DialogManager::IsDialogQueued());
        // The camera and the friends have to have come into the room with him, all within 12 of
        // its exit.
        CHECK(Distance(Vector2(SceneCamera::mainCameraTransform->Position()), Vector2(room)) < 12);
        for (const Ref<Object>& each : PartnerManager::GetCurrentPartnerObjects()) CHECK(Distance(each->Position(), room) < 12);
    }
    // Both ways of breaking off meet here, and the friends must have joined without the rest of
    // the talk.
    loss.RunSeconds(2);
    CHECK(PartnerManager::IsCurrentPartner("ExploreFriend"));
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
}

TEST_CASE("Whoever walks off and turns back at once hears Rodazu out, and not what she still had to call after him") {
    Loss loss(true, true);
    loss.PutHero({31, 19});
    loss.WalkTo({31, 16});
    // They have joined by now, yet Rodazu still has something to call after him. That is the
    // moment this case needs before he turns back.
    REQUIRE(PartnerManager::IsCurrentPartner("ExploreFriend"));
    loss.PutHero({31.5f, 20.9f});
    loss.ActOn("Rodazu");
    REQUIRE(DialogManager::IsDialogQueued());
    // Six seconds give the late call time to come. If it cut in on the new talk, nothing would be
    // queued any more.
    loss.RunSeconds(6);
    CHECK(DialogManager::IsDialogQueued());
}

TEST_CASE("Whoever walks round his friends by the fence isn't spoken to over the shoulder") {
    Loss loss(true, true);
    const Ref<NPC> joxxi = Object::Find("Joxxi")->Get<NPC>();
    // Reads which way Joxxi faces from the animator: (0, 1) is up, towards a hero above, and (0,
    // -1) is down.
    const auto look = [&joxxi] { return Vector2(joxxi->GetNpcAnimator()->GetFloat("xSpeed"), joxxi->GetNpcAnimator()->GetFloat("ySpeed")); };
    loss.PutHero(joxxi->Position() + Vector3(0, 1.2f));
    loss.RunSeconds(0.5f);
    REQUIRE(look() == Vector2(0, 1));
    const Vector3 riviz = Object::Find("Riviz")->Position();
    loss.PutHero(riviz - Vector3(0, 1));
    loss.ActOn(riviz);
    REQUIRE(DialogManager::IsDialogQueued());
    // He now stands below and speaks to Riviz, not to Joxxi. Joxxi has to turn round all the same
    // instead of keeping the old direction.
    CHECK(look() == Vector2(0, -1));
}

TEST_CASE("Nobody waits by the fence when nobody was lost") {
    Loss loss(false, false);
    CHECK_FALSE(Object::FindAny<TutorialBunPartnerRegainScene>());
}

TEST_CASE("While Rodazu is away, whoever waits by her fence comes along with whoever passes") {
    Loss loss(true, true);
    // Loss has loaded the yard with Rodazu in it, so the flag and the spawn point need another
    // load to take effect.
    Story::bunCrushed = true;
    SaveManager::SetSpawnPointByName("ForestNorth");
    Scenes::Load("ForestArea");
    loss.RunFrames(3);
    loss.RemoveEnemies();
    REQUIRE_FALSE(Object::Find("Rodazu"));
    loss.PutHero({40, 34});
    // He only passes and never acts on anybody, so the way itself has to bring them along.
    loss.Travel({{40, 30}});
    CHECK(PartnerManager::IsCurrentPartner("ExploreFriend"));
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
}
