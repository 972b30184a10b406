/*
 * Plays the beginning of the game, from the title through ForestArea to River, and checks
 * movement, fights, lessons, talks, what the screen shows and where the hero wakes. A typical case
 * puts the hero somewhere, lets some time run, presses a key or acts on a place, and then reads
 * static state such as Story, ScenePlayer or DialogManager. The text of a bubble has to be read
 * while it is open, so that comes before Listen. Scenes that depend on Story or saved progress are
 * loaded after it has been set.
 */
#include "Play.h"
#include "engine/audio/Mixer.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/hazards/Hazard.h"
#include "game/interface/hud/TextTutorial.h"
#include "game/world/things/Coin.h"
#include "game/world/things/Crate.h"

TEST_CASE("The hero walks, rolls, breaks a crate and takes what was in it") {
    Play play("ForestArea");
    const Vector3 start = play.Hero();
    play.Hold("a", 0.5f);
    CHECK(play.Hero().x < start.x - 1.5f);
    const float before = play.Hero().x;
    // He still faces left from the walk, so the roll is expected to carry him further that way.
    play.Tap("k");
    play.RunSeconds(0.5f);
    CHECK(play.Hero().x < before - 2);

    const Ref<Crate> crate = Object::FindAny<Crate>();
    // Copied now, because the crate will be gone when the coins around its place are looked for.
    const Vector3 place = crate->Position();
    play.PutHero(place + Vector3(0, 1.2f));
    // So short a press serves to turn him towards the crate below him rather than to walk.
    play.Hold("s", 0.06f);
    for (int i = 0; i < 3; ++i) {
        play.Tap("space");
        play.RunSeconds(0.5f);
    }
    CHECK_FALSE(crate);
    play.RunSeconds(1.5f);
    for (const Ref<Coin>& coin : Object::FindAll<Coin>()) {
        // The list was made before the loop, and standing at one coin may already have collected
        // another, so a coin can be gone when its turn comes. Coins more than 4 away are left
        // alone, as they needn't come from this crate.
        if (!coin || (coin->Position() - place).Length() > 4) continue;
        play.PutHero(coin->Position());
        play.RunSeconds(0.1f);
    }
    CHECK(PlayerGear::GetMoney() > 0);
}

TEST_CASE("Nothing in Rodazu's yard comes between the hero's sword and her crates") {
    Play play("ForestArea");
    play.PutHero({37.6f, 26.5f});
    const size_t before = Object::FindAll<Crate>().size();
    for (int i = 0; i < 5; ++i) {
        play.Hold("w", 0.04f);
        play.Tap("space");
        play.RunSeconds(0.5f);
        // Checked after each stroke, since the key that strikes also starts a talk when there is
        // somebody or something to talk to.
        CHECK_FALSE(DialogManager::IsDialogQueued());
    }
    CHECK(Object::FindAll<Crate>().size() < before);
}

TEST_CASE("Brambles hurt, death is dark, and the hero wakes by the shed") {
    Play play("ForestArea");
    play.PutHero(Object::FindAny<Hazard>()->Position());
    play.RunSeconds(0.2f);
    CHECK(ScenePlayer::player->health == ScenePlayer::player->maxHealth - 1);

    play.RunSeconds(1);
    const Ref<Player> dying = ScenePlayer::player;
    dying->TakeDamage(1000);
    // The old player may vanish before the new one is there, so the wait first asks whether there
    // is a player at all, and then whether it is another one.
    REQUIRE(play.Comes(15, [&dying] { return ScenePlayer::player && ScenePlayer::player != dying; }));
    CHECK(ScenePlayer::player->health == ScenePlayer::player->maxHealth);
    CHECK(play.Hero().x == doctest::Approx(Object::Find("BunShedRespawn")->Position().x));
    CHECK(play.Hero().y == doctest::Approx(Object::Find("BunShedRespawn")->Position().y));
}

TEST_CASE("The path leads to the river and back, hurts and all") {
    Play play("ForestArea");
    // Hurt first, so that his health differs from the full value that a newly made player might
    // start with.
    ScenePlayer::player->TakeDamage(1);
    const int health = ScenePlayer::player->health;
    play.Leave("ForestNorth");
    REQUIRE(play.Arrives("River"));
    CHECK(ScenePlayer::player->health == health);
    CHECK(play.Hero().x == doctest::Approx(Object::Find("RiverSouth")->Position().x));
    play.RunSeconds(1);
    play.Leave("RiverSouth");
    CHECK(play.Arrives("ForestArea"));
}

TEST_CASE("From the first step, the keys lead through a hedge, the woods and over both bridges") {
    Play play("ForestArea");
    CHECK(play.Travel({{26, 14.2f}}) == 1);
    const Vector2 behind(29, 15);
    // Reaching no place at all shows that the hedge really blocks the way before he strikes it.
    CHECK(play.Travel({behind}) == 0);
    // The condition itself tries to walk through, so each stroke is followed by another attempt,
    // and no further stroke falls once he is behind the hedge. If four strokes weren't enough, the
    // long walk below would fail.
    for (int i = 0; i < 4 && play.Travel({behind}) == 0; ++i) {
        play.Tap("space");
        play.RunSeconds(0.5f);
    }
    CHECK(play.Travel({{31.5f, 18}, {36, 20.5f}, {44, 21.5f}, {45.5f, 28}, {42.5f, 34.5f}, {40.5f, 38}, {39.5f, 43}}) == 7);
    play.Leave("ForestNorth");
    REQUIRE(play.Arrives("River"));
    play.RemoveEnemies();
    play.RunSeconds(1);
    CHECK(play.Travel({{18, 17}, {17.5f, 24}, {17.5f, 31}, {20, 33.2f}, {27, 33.2f}, {40, 33.2f}, {47, 34}, {55, 37}, {55, 45}, {55, 52}}) == 10);
}

TEST_CASE("Nobody who has got through the hedge and past the toad is told again how to strike and to roll") {
    Play play("ForestArea");
    // Tells whether a lesson shows up at a place, then destroys all lessons, so that the next call
    // can't mistake an old one for a new one.
    const auto isTaught = [&play](Vector2 place) {
        play.PutHero(place);
        play.RunSeconds(0.2f);
        const bool isThere = static_cast<bool>(Object::FindAny<TextTutorial>());
        for (const Ref<TextTutorial>& each : Object::FindAll<TextTutorial>()) each->object->Destroy();
        return isThere;
    };
    const Vector2 byTheHedge(26, 14.2f), byTheToad(40, 35);
    CHECK(isTaught(byTheHedge));
    CHECK(isTaught(byTheToad));
    // These two calls are made for their effect alone: they put him behind the hedge and past the
    // toad, and their answers are dropped.
    isTaught({30, 16});
    isTaught({40, 42.5f});
    // The first pass asks in the same scene, the second after it has been loaded anew, so the
    // lessons must stay away across a load, too.
    for (int visit = 0; visit < 2; ++visit) {
        CHECK_FALSE(isTaught(byTheHedge));
        CHECK_FALSE(isTaught(byTheToad));
        Scenes::Load("ForestArea");
        play.RunSeconds(0.5f);
        // Nor does the crow send him after a squirrel that ran long ago.
        CHECK_FALSE(Object::Find("FirstCrow"));
    }
}

TEST_CASE("Only who hasn't talked with Riviz yet is told in Rodazu's yard how one talks") {
    Play play("ForestArea");
    for (const bool hasTalked : {false, true}) {
        Story::rivizBridgeScene = hasTalked;
        Scenes::Load("ForestArea");
        play.RunSeconds(0.5f);
        play.PutHero({44, 22});
        play.RunSeconds(0.5f);
        // The two must differ: without a talk a lesson has to be there, and after one it must not.
        CHECK(static_cast<bool>(Object::FindAny<TextTutorial>()) != hasTalked);
    }
}

TEST_CASE("There is a way round the brambles, to a clearing that the path doesn't show") {
    Play play("ForestArea");
    play.PutHero({48, 29.6f});
    CHECK(play.Travel({{54.8f, 29.6f}, {55, 35}, {57.5f, 37.3f}}) == 3);
    // Full health proves that he went round the brambles and not through them.
    CHECK(ScenePlayer::player->health == ScenePlayer::player->maxHealth);
}

TEST_CASE("Somebody hums behind the first door, and stops when one listens") {
    Play play("ForestArea");
    const Vector3 door = Object::Find("Door")->Position();
    // Returns two answers for a distance below the door: whether the music has been turned down
    // below -10, and whether the humming is on. Far away it is (no, yes), at 2.6 (yes, yes), close
    // to the door (yes, no), and far away again as at first.
    const auto hears = [&](float distance) {
        play.PutHero(door - Vector3(0, distance));
        play.RunSeconds(0.5f);
        float music = 0;
        AudioManager::GetAudioMixer()->GetParameter("MusicVol", music);
        return std::pair{music < -10, Object::Find("Humming")->Children().front()->IsActive()};
    };
    CHECK(hears(9) == std::pair{false, true});
    CHECK(hears(2.6f) == std::pair{true, true});
    CHECK(hears(0.9f) == std::pair{true, false});
    CHECK(hears(9) == std::pair{false, true});
}

TEST_CASE("Whoever looks into Alice's chest sees her, from the side, too") {
    Play play("ForestArea");
    const Vector3 chest = Object::Find("AliceChest")->Position();
    play.PutHero(Vector2(chest) + Vector2(-1.4f, 0.3f));
    play.ActOn(chest);
    play.RunSeconds(1.5f);
    play.ActOn(chest);
    const Ref<TextBubble> words = DialogManager::currentTextBubble.As<TextBubble>();
    REQUIRE(words);
    // Only the beginning is compared, so the text may go on after it.
    CHECK(words->GetText().starts_with("She waves."));
}

TEST_CASE("Rodazu says who she is before she talks about the cups beside her") {
    Play play("ForestArea");
    const Ref<NPC> rodazu = Object::Find("Rodazu")->Get<NPC>();
    const Ref<Object> cups = Object::Find("HerCups");
    const auto hear = [&] {
        // Both are placed anew on every call, in case she has walked off. He stands about 0.6 from
        // the cups and 1 from her, so the cups are nearer, and yet her introduction has to come
        // first.
        rodazu->object->SetPosition(cups->Position() + Vector3(0.9f, 0));
        play.PutHero(Vector2(cups->Position()) + Vector2(0.1f, -0.6f));
        play.RunSeconds(1);
        play.Hold("w", 0.04f);
        play.Tap("space");
        play.RunSeconds(0.3f);
        const Ref<TextBubble> words = DialogManager::currentTextBubble.As<TextBubble>();
        return words ? words->GetText() : "";
    };
    CHECK(hear() == "You fell out of the air.");
    play.Listen();
    play.hands->Choose(0);
    play.RunSeconds(0.5f);
    play.Listen();
    // Once her introduction has been heard and answered, the same spot and the same key must lead
    // to the cups.
    CHECK(hear() == "The left one's yours. Drink.");
}

TEST_CASE("Whoever reached for Rodazu's axe first still hears who she is") {
    Play play("ForestArea");
    const Ref<NPC> rodazu = Object::Find("Rodazu")->Get<NPC>();
    const Vector3 axe = Object::Find("BunAxeAtHome")->Position();
    rodazu->object->SetPosition(axe + Vector3(2, -1.5f));
    play.PutHero(Vector2(axe) - Vector2(0, 0.9f));
    play.RunSeconds(1);
    play.ActOn(axe);
    const Ref<TextBubble> words = DialogManager::currentTextBubble.As<TextBubble>();
    REQUIRE(words);
    CHECK(words->GetText() == "Hands off the axe.");
    play.Listen();
    // The words about the axe must not use up her introduction, which is still the next talk.
    CHECK(rodazu->GetNextDialogKey(false) == "introNotDied");
}

TEST_CASE("Rodazu has found by her shed only who woke there") {
    Play play("BigSword");
    // He sleeps without dreams.
    Story::playerNightmare = 9;
    // Kills the player and waits until another one has taken his place. Where he wakes is left to
    // the caller to check.
    const auto dieAndWake = [&play] {
        const Ref<Player> dying = ScenePlayer::player;
        dying->TakeDamage(1000);
        REQUIRE(play.Comes(15, [&dying] { return ScenePlayer::player && ScenePlayer::player != dying; }));
        play.RunSeconds(1);
    };
    const auto nextTalk = [] { return Object::Find("Rodazu")->Get<NPC>()->GetNextDialogKey(false); };
    dieAndWake();
    // This death ends in another scene. The key below must still be the one for somebody who
    // hasn't died; only the second death, after which he wakes in ForestArea, changes it.
    REQUIRE(Scenes::ActiveName() == "BigSword");
    Scenes::Load("ForestArea");
    play.RunSeconds(1);
    CHECK(nextTalk() == "introNotDied");
    dieAndWake();
    REQUIRE(Scenes::ActiveName() == "ForestArea");
    CHECK(nextTalk() == "introDied");
}

TEST_CASE("The travelling merchant doesn't come between Rodazu and whoever wakes by her shed") {
    Play play("ForestArea");
    play.PutHero(Object::Find("BunShedRespawn")->Position());
    play.RunSeconds(6);
    // Her position is taken after the 6 seconds, so he walks to where she is by then.
    play.WalkTo(Vector2(Object::Find("Rodazu")->Position()) - Vector2(0, 1));
    play.RunSeconds(5);
    CHECK(Distance(Object::Find("ForestTravelingMerchant")->Position(), play.Hero()) > 2);
}

TEST_CASE("Whoever looks at Rodazu's carrots can read what she shouts, even if she is out of the picture") {
    Play play("ForestArea");
    // An upright screen shows less of her yard.
    Screen::SetOrientation(Screen::Orientation::Portrait);
    play.PutHero({30, 20.8f});
    play.RunSeconds(1);
    play.Hold("w", 0.04f);
    play.Tap("space");
    play.RunSeconds(0.5f);
    const Ref<TextBubble> words = DialogManager::currentTextBubble.As<TextBubble>();
    REQUIRE(words);
    const Rect place = words->OnScreen();
    // Only the left and right edges matter here; how high the bubble sits isn't checked.
    CHECK(place.x >= 0);
    CHECK(place.x + place.width <= static_cast<float>(Screen::Width()));
}

TEST_CASE("Whoever reaches for his sword beside Rodazu hits no squirrel by mistake") {
    Play play("ForestArea");
    // She is a few steps further away than he thinks.
    Object::Find("Rodazu")->Destroy();
    play.PutHero({36, 20.5f});
    REQUIRE(play.Travel({{42, 21}, {45.5f, 23.2f}}) == 2);
    for (const char* side : {"a", "d", "s"}) {
        play.Hold(side, 0.04f);
        play.Tap("space");
        play.RunSeconds(0.5f);
    }
    CHECK_FALSE(Story::attackedSquirrel);
}

TEST_CASE("Rodazu asks again whoever walked away from her question") {
    Play play("ForestArea");
    const Ref<NPC> rodazu = Object::Find("Rodazu")->Get<NPC>();
    // The first visit ends in the middle of her question, when he is taken away without an answer.
    // The second must lead to a question again.
    for (int visit = 0; visit < 2; ++visit) {
        play.PutHero(Vector2(rodazu->Position()) - Vector2(0, 1.2f));
        play.RunSeconds(1);
        play.ActOn(rodazu->Position());
        play.Listen();
        CHECK(Play::IsAsked());
        play.PutHero({20, 14});
        play.RunSeconds(1);
    }
}

TEST_CASE("The great squirrel doesn't appear before his eyes") {
    Play play("ForestArea");
    // This is the way along the road. The first SUBCASE keeps it and the second replaces it,
    // before the hero is put at its first place.
    std::vector<Vector2> way{{38, 20.5f}, {47, 20.5f}, {49, 19}};
    SUBCASE("as he comes along the road") {}
    SUBCASE("as he comes down from the river, on an upright screen") {
        Screen::SetOrientation(Screen::Orientation::Portrait);
        way = {{46, 33}, {46, 25}, {47, 20}, {49, 19}};
    }
    play.PutHero(way.front());
    play.RunSeconds(1);
    const auto squirrel = [] { return Object::Find("GentleSquirrel"); };
    for (const Vector2& place : way) {
        // He goes in small steps and stops as soon as the squirrel exists, so the camera is
        // checked close to the moment it appears. The limit of 200 keeps a blocked way from
        // running on forever.
        for (int i = 0; i < 200 && !squirrel(); ++i) play.WalkTo(place, 1);
    }
    REQUIRE(squirrel());
    const Box body = squirrel()->GetBelow<SpriteRenderer>()->Bounds();
    // The upper left corner is tested because he comes from the left or from above, so that corner
    // would come into view first.
    CHECK_FALSE(SceneCamera::IsPointInCamera({body.Lowest().x, body.Highest().y, 0}));
}

TEST_CASE("The great squirrel's face can be seen while one reads that it smiles") {
    Play play("ForestArea");
    play.PutHero({52.6f, 16.8f});
    play.RunSeconds(1);
    const Ref<Object> squirrel = Object::Find("GentleSquirrel");
    play.ActOn(squirrel->Position());
    play.RunSeconds(1);
    const Ref<TextBubble> words = DialogManager::currentTextBubble.As<TextBubble>();
    REQUIRE(words);
    // The point 3.2 above the squirrel's position stands for its face, and the bubble must not
    // cover it.
    CHECK_FALSE(words->OnScreen().Contains(Play::OnScreen(squirrel->Position() + Vector3(0, 3.2f))));
}

TEST_CASE("What he has found can be seen while one reads about it, in a small window, too") {
    Play play("ForestArea");
    Screen::SetResolution(640, 360, false);
    play.PutHero({34.6f, 24.3f});
    play.RunSeconds(1);
    play.ActOn("ChamomileOnTheFence");
    play.Listen();
    play.hands->Choose(0);
    const Ref<PlayerControl> hands = ScenePlayer::playerControl;
    // He looks at it first.
    play.RunSeconds(4);
    const Ref<TextBubble> told = DialogManager::currentTextBubble.As<TextBubble>();
    REQUIRE(told);
    const Rect words = told->OnScreen();
    const Box find = hands->propRenderer->Bounds();
    CHECK_FALSE(words.Contains(Play::OnScreen(find.center)));
    // Highest is the upper right corner. Taking half the width off its x leads to the middle of
    // the top edge, and 0.1 off its y to just inside the find: with a centre at x = 10 and a width
    // of 1, that is 10.5 - 0.5 = 10.
    CHECK_FALSE(words.Contains(Play::OnScreen(find.Highest() - Vector3(find.extents.x, 0.1f))));
}

TEST_CASE("One can walk into Rodazu's house and out again") {
    Play play("ForestArea");
    play.Leave("RodazuHouseDoor");
    play.RunFrames(5);
    // The house belongs to the same scene but lies far to the right, so x tells inside from
    // outside and no arrival has to be awaited.
    CHECK(play.Hero().x > 190);
    play.RunSeconds(1.2f);
    play.Leave("RodazuHouseExit");
    play.RunFrames(5);
    CHECK(play.Hero().x < 100);
}

TEST_CASE("The title begins a game, and later goes on where the player was") {
    Play play("TitleScreen");
    // Its curtain rises first.
    play.RunSeconds(2.5f);
    play.Tap("return");
    // It begins with a few words.
    REQUIRE(play.Arrives("FirstWords"));
    play.RunSeconds(2.5f);
    play.Listen();
    REQUIRE(play.Arrives("ForestArea"));
    // He falls out of the air first.
    REQUIRE(play.Comes(15, [] { return ScenePlayer::PlayerControlEnabled(); }));
    play.Leave("ForestNorth");
    REQUIRE(play.Arrives("River"));
    GameController::QuitToTitle();
    REQUIRE(play.Arrives("TitleScreen"));
    play.RunSeconds(2.5f);
    play.Tap("return");
    // The same key that led to FirstWords in a new game now leads straight to River, at the
    // entrance by which he had come in.
    CHECK(play.Arrives("River"));
    CHECK(play.Hero().x == doctest::Approx(Object::Find("RiverSouth")->Position().x));
}
