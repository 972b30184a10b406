/*
 * Follows the travelling merchant from the road to his house, and his armour from the first piece
 * to the best one. Some tests put him alone into a small scene, where the talk and its answers are
 * checked. The others load the game's own places with story flags and partners set first, because
 * these decide who stands where once a scene is loaded. Several load the same place again, since
 * his whereabouts change from visit to visit.
 */
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/story/merchants/TravelingMerchant.h"

#include "../../characters/People.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/merchants/TravelingMerchantArmorEffect.h"
#include "game/story/merchants/TravelingMerchantHouseScene.h"
#include "game/story/merchants/TravelingMerchantNoRivizArmorScene.h"
#include "game/world/things/PlayerAnimationInteraction.h"

TEST_CASE("Who has found the merchant's pads in his house hears about armour for the first time") {
    Game game(TalkScene("- {use: people/merchant-on-the-road.template, at: [1.5, 0]}"));
    // Having the pads is enough to be offered answer 3, the one about armour, though he has bought
    // nothing yet. The reply must not sound as if he had asked before.
    InventoryManager::GainItem(InventoryManager::GetItemFromName("OldFootballPads"));
    game.RunSeconds(0.2f);
    Find<TravelingMerchant>("TravelingMerchant").StartDialog();
    Read(game);
    Answer(3);
    CHECK(Heard(game).find("Again?") == std::string::npos);
}

TEST_CASE("The travelling merchant explains armour to whoever has bought his first piece, and his own stops every blow") {
    Game game(TalkScene("- {use: people/merchant-on-the-road.template, at: [1.5, 0]}"));
    TravelingMerchant& merchant = Find<TravelingMerchant>("TravelingMerchant");
    game.RunSeconds(0.2f);
    merchant.StartDialog();
    CHECK(Heard(game).find("On foot!") != std::string::npos);
    // Answer 3 is still missing here. It comes only after he has bought armour, and is checked
    // further down.
    CHECK(Answers() == std::vector{0, 1, 2});
    Answer(2);
    Read(game);
    CHECK(merchant.GetCharacterInt("AskedWhyOutHere-road") == 1);

    PlayerGear::AddMoney(15);
    Answer(0);
    Read(game);
    Answer(0);
    CHECK(Heard(game).find("Do you know what it does?") != std::string::npos);
    Answer(1);
    CHECK(Heard(game).find("Now and then it stops a blow") != std::string::npos);
    // After the shop the talk goes back to its beginning, where the question about armour is now
    // among the answers.
    CHECK(merchant.GetNextDialogKey("afterShop", true) == "intro");
    CHECK(merchant.ShouldShowOption("intro", 3));
    // Who leaves before he has explained it asks him another day.
    merchant.SetCharacterInt("PurchasedArmor", 0);
    CHECK(merchant.ShouldShowOption("intro", 3));

    TravelingMerchantArmorEffect& armour = *merchant.Get<TravelingMerchantArmorEffect>();
    const int health = armour.health;
    CHECK(armour.TakeDamage(3));
    // A second blow right after the first doesn't count. After 0.6 seconds the next one does, and
    // through it all the health stays what it was.
    CHECK_FALSE(armour.TakeDamage(3));
    game.RunSeconds(0.6f);
    CHECK(armour.TakeDamage(3));
    CHECK(armour.health == health);
}

TEST_CASE("The merchant finds his way through the forest, is seen from behind the next time, and then comes along again") {
    Game game(GameScene());
    Scenes::Load("ForestArea");
    game.RunFrames(2);
    CHECK_FALSE(Object::Find("MerchantsGlimpse"));
    MovePlayer({15, 15});
    // Gives him time to find his way out of the forest. He must be gone from the scene by the end,
    // as the next visit builds on his having made it.
    game.RunSeconds(75);
    CHECK_FALSE(Object::Find("ForestTravelingMerchant"));

    Scenes::Load("ForestArea");
    game.RunFrames(2);
    const Ref<Object> glimpse = Object::Find("MerchantsGlimpse");
    REQUIRE(glimpse);
    // On the second visit there is only the glimpse of him and not the merchant himself; the third
    // visit turns this round.
    CHECK_FALSE(Object::Find("ForestTravelingMerchant"));
    MovePlayer(glimpse->Position() - Vector3(2, 4));
    // The player was moved at a stroke, so the camera is set on him at once and doesn't have to
    // travel there while the glimpse is due.
    SceneCamera::InstantJumpCameraToPlayer();
    game.RunSeconds(15);

    Scenes::Load("ForestArea");
    game.RunFrames(2);
    CHECK_FALSE(Object::Find("MerchantsGlimpse"));
    CHECK(Object::Find("ForestTravelingMerchant"));
}

TEST_CASE("Who creeps into the merchant's dark house isn't the only one, and ends on his couch with tea") {
    Game game(GameScene());
    Scenes::Load("BlueWoods");
    game.RunSeconds(0.5f);
    const Ref<Object> creak = Object::Find("SquareWithCreak");
    // Below the creaking square nothing may happen yet. He then steps on it and past it, in this
    // order, and only after that does he lose control.
    MovePlayer(creak->Position() + Vector3(0, -1));
    SceneCamera::InstantJumpCameraToPlayer();
    game.RunSeconds(0.3f);
    CHECK(ScenePlayer::PlayerControlEnabled());
    MovePlayer(creak->Position());
    game.RunSeconds(0.2f);
    MovePlayer(creak->Position() + Vector3(0, 1.2f));
    game.RunSeconds(0.6f);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    std::string heard;
    // Collects what is said until a question comes up, as the scene pauses between its lines. It
    // gives up after 20 rounds, and the checks below then show what was missing.
    for (int i = 0; i < 20 && Answers().empty(); ++i) {
        heard += Heard(game);
        game.RunSeconds(0.5f);
    }
    CHECK(heard.find("I only heard one") != std::string::npos);
    CHECK_FALSE(Object::Find("Thief"));
    Answer(0);
    Read(game);
    game.RunSeconds(1);
    CHECK(Story::merchantHouseStalkScene);

    // He gets up, wants to go, and isn't let out without an offer.
    Find<PlayerAnimationInteraction>("MerchantsCouch").Disengage();
    game.RunSeconds(1);
    CHECK(ScenePlayer::PlayerControlEnabled());
    const auto talkToRiviz = [&game] {
        Find("Guest").OnInteract();
        const std::string words = Heard(game);
        // Leaves a pause after the words, so that the next use begins a new talk. Two talks in a
        // row give two different replies.
        game.RunSeconds(0.7f);
        return words;
    };
    Story::rivizKnowsName = true;
    CHECK(talkToRiviz().find("the same idea") != std::string::npos);
    CHECK(talkToRiviz().find("guarding the couch") != std::string::npos);

    SUBCASE("who has asked about armour himself") {
        // Having eaten the bird is what makes him give his best armour. Set here, after the scene
        // on the couch, it is turned into ArmorGained by asking him.
        Story::flamingo = FlamingoMeal::HasEaten;
        Find("TravelingMerchant").OnInteract();
        Read(game);
        Answer(0);
        CHECK(Heard(game).find("gets my best") != std::string::npos);
        CHECK(Story::flamingo == FlamingoMeal::ArmorGained);
        game.RunSeconds(0.5f);
        MovePlayer(Object::Find("Doormat")->Position());
        game.RunSeconds(0.5f);
        CHECK(ScenePlayer::PlayerControlEnabled());
        return;
    }
    MovePlayer(Object::Find("Doormat")->Position());
    game.RunSeconds(0.5f);
    CHECK(Heard(game).find("Nobody leaves my house") != std::string::npos);
    game.RunSeconds(0.5f);
    Read(game);
    CHECK(ScenePlayer::PlayerControlEnabled());
}

TEST_CASE("Whoever takes the merchant's armour without Riviz feels bad about it") {
    Game game(GameScene());
    // Riviz being gone has to be set before the woods are loaded, since the scene with the
    // unguarded armour is looked for right after.
    Story::rivizGrabbed = true;
    Scenes::Load("BlueWoods");
    game.RunFrames(2);
    const Ref<TravelingMerchantNoRivizArmorScene> theft = Object::FindAny<TravelingMerchantNoRivizArmorScene>();
    REQUIRE(theft);
    MovePlayer(theft->Position() - Vector3(0, 1));
    game.RunSeconds(0.5f);
    theft->OnInteract();
    Read(game);
    Answer(0);
    std::string heard;
    // The words come with pauses between them, so ten rounds of half a second collect them all
    // before the text is searched.
    for (int i = 0; i < 10; ++i) heard += Heard(game), game.RunSeconds(0.5f);
    CHECK(heard.find("You wish it didn't") != std::string::npos);
    CHECK(SaveManager::GetInt("StoleMerchantArmor") == 1);
    CHECK(ScenePlayer::PlayerControlEnabled());
}

TEST_CASE("Whoever has met Riviz elsewhere finds the merchant at home, and his best armour on its stand") {
    Game game(GameScene());
    // Each pass of the test takes one of five beginnings, and all have to lead to the same house:
    // Riviz beside him, Riviz waiting, or the mended world with her beside him, waiting or in
    // town. The last sets nothing more than the two story flags.
    SUBCASE("she is beside him") { SaveManager::SetPartners("ExploreFriend"); }
    SUBCASE("she waits for him at Rodazu's") { SaveManager::SetInt("PartnerRegain.ExploreFriend", 1); }
    SUBCASE("she was lost, and is back in the mended world") {
        Story::postGame = true;
        Story::rivizGrabbed = true;
        SUBCASE("beside him") { SaveManager::SetPartners("ExploreFriend"); }
        SUBCASE("at Rodazu's") { SaveManager::SetInt("PartnerRegain.ExploreFriend", 1); }
        SUBCASE("in town") {}
    }
    Scenes::Load("BlueWoods");
    game.RunSeconds(0.5f);
    CHECK_FALSE(Object::Find("LonelyPads"));
    CHECK_FALSE(Object::Find("SquareWithCreak"));
    // Exactly one person may stand there on the first visit. The next visit finds nobody in this
    // group and the merchant in the other one.
    CHECK(Object::Find("AtHomeToTwo")->GetAllBelow<NPC>().size() == 1);
    CHECK(Object::Find("Pads"));
    MovePlayer(Object::Find("MerchantHouseExit")->Position() + Vector3(0, 1.5f));
    game.RunSeconds(0.2f);
    // So the one on the road no longer sends him here.
    CHECK(Story::merchantHouseStalkScene);

    Scenes::Load("BlueWoods");
    game.RunSeconds(0.5f);
    CHECK_FALSE(Object::Find("AtHomeToTwo")->GetBelow<NPC>());
    CHECK(Object::Find("AtHome")->GetBelow<NPC>());
    CHECK(Object::Find("Pads"));
}

TEST_CASE("After the pink bird the merchant invites the player home for his best armour, and keeps his word") {
    Game game(GameScene());
    Story::flamingo = FlamingoMeal::HasEaten;
    const auto meetOnTheCliffs = [&game] {
        // The callers set the partner or the loss of Riviz before this, because the cliffs are
        // loaded here and his words depend on it. It leaves him talking, so that an answer can
        // follow.
        Scenes::Load("WestCliffs");
        game.RunFrames(2);
        MovePlayer({43, 53.4f});
        game.RunSeconds(0.5f);
        Find("TravelingMerchant").OnInteract();
        return Heard(game);
    };
    SUBCASE("with Riviz at his side") {
        // With Riviz there he only invites the player on the cliffs. The armour is handed over in
        // a second talk, at his house in the woods.
        SaveManager::SetPartners("ExploreFriend");
        CHECK(meetOnTheCliffs().find("Come to my house!") != std::string::npos);
        Scenes::Load("BlueWoods");
        game.RunSeconds(0.5f);
        NPC& merchant = Find("TravelingMerchant");
        MovePlayer(merchant.Position() - Vector3(0, 1.2f));
        game.RunSeconds(0.5f);
        merchant.OnInteract();
        CHECK(Heard(game).find("It's on the list now!") != std::string::npos);
    }
    SUBCASE("but sells it out there once Riviz is lost, because nobody is at home then") {
        Story::rivizLostInWoods = true;
        CHECK(meetOnTheCliffs().find("Come to my house!") == std::string::npos);
        // No way leads to the house here, so the armour has an answer of its own on the cliffs.
        // Both ways have to end in the same state of the story, checked below.
        Answer(4);
        CHECK(Heard(game).find("It's on the list!") != std::string::npos);
    }
    CHECK(Story::flamingo == FlamingoMeal::ArmorGained);
}
