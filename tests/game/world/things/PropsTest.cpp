/*
 * Works small things of the world one after another: doors, signs, books, boxes, coins, stairs and
 * ledges. A case builds its scene from text, uses the thing through its own methods or by moving
 * the player, and reads the outcome from the dialog, the inventory, the save or the player's
 * state. Heard gives what was said as speaker and line, joined by slashes. Answer picks an option
 * by its index, so with a yes or no question 0 accepts and 1 declines.
 */
#include "../../characters/People.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/BoxCollider.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/AchievementController.h"
#include "game/world/areas/PlayerAreaCheck.h"
#include "game/world/things/CaveMaps.h"
#include "game/world/things/Coin.h"
#include "game/world/things/OptionSign.h"
#include "game/world/things/SwipeBookshelf.h"
#include "game/world/ways/JumpDownArea.h"
#include "game/world/ways/LockedDoor.h"
#include "game/world/ways/WakeFromKoOnStart.h"
#include "game/world/ways/Warp.h"

TEST_CASE("A locked door asks who has the key, takes it and stays open") {
    Game game(
        TalkScene("- {use: props/locked-door.template, LockedDoor: {requiredItemRegex: Bagel, descriptionTextKey: Locked, useItemQuestionKey: Feed it?}}\n"));
    game.RunFrames(2);
    const Ref<LockedDoor> door = Object::FindAny<LockedDoor>();
    Write("Locked = It is locked.");
    door->OnInteract();
    CHECK(Heard(game) == "DialogAnchor: It is locked.");
    InventoryManager::GainItem(InventoryManager::GetItemFromName("Bagel"));
    // The refusal comes first: the checks at the head of the second round prove that it cost
    // neither door nor key. The 0 then uses up the Bagel and removes the door.
    for (const int answer : {1, 0}) {
        CHECK(door);
        CHECK(InventoryManager::HasItem("Bagel"));
        door->OnInteract();
        CHECK(Heard(game) == "DialogAnchor: It is locked./DialogAnchor: Feed it?");
        Answer(answer);
        game.RunSeconds(1);
    }
    CHECK_FALSE(door);
    CHECK_FALSE(InventoryManager::HasItem("Bagel"));
    // Loading builds the door from the same text again. That it is missing afterwards shows that
    // its opening is remembered outside the scene.
    Scenes::Load("Test");
    game.RunFrames(3);
    CHECK_FALSE(Object::FindAny<LockedDoor>());
}

TEST_CASE("A sign asks and has a word for each answer") {
    Game game(TalkScene("- {object: Sign, OptionSign: {dialog: Tea?, options: [{text: Mint, choiceID: 0}, {text: Moss, choiceID: 1}]}}\n"));
    Write("sign.picked = So you picked %n, huh?");
    game.RunFrames(2);
    Find<OptionSign>("Sign").OnInteract();
    CHECK(Heard(game) == "Sign: Tea?");
    // Index 1 is Moss, and the text of the chosen option takes the place of %n in the reply.
    Answer(1);
    CHECK(Heard(game) == "Sign: So you picked Moss, huh?");
    CHECK_FALSE(Find<OptionSign>("Sign").isInteracting);
}

TEST_CASE("A book is read by who stands before it, looks up and wants to") {
    Game game(TalkScene("- {use: props/readable-shelf.template, at: [0, 0.7], Bookshelf: {descriptionTextKey: book.moths}}\n"));
    game.RunFrames(3);
    Write("book.moths = They eat this.\nbook.moths.title = On Moths");
    int read = 0;
    Bookshelf& shelf = Find<Bookshelf>("ReadableShelf");
    shelf.OnBookRead(Listener<Ref<Bookshelf>>([&](Ref<Bookshelf>) { ++read; }));
    // Being near is not enough. This first attempt is made before he is turned towards the shelf,
    // and nothing is said.
    Address();
    CHECK(Heard(game) == "");
    ScenePlayer::playerControl->FaceDirection(PlayerControl::Direction::Up);
    Address();
    CHECK(Heard(game) == "DialogAnchor: On Moths");
    // Declining ends the talk without raising the event, so the count stays 0 and the book can be
    // asked for again.
    Answer(1);
    CHECK(Heard(game) == "");
    CHECK(read == 0);
    Address();
    CHECK(Heard(game) == "DialogAnchor: On Moths");
    Answer(0);
    game.RunSeconds(0.5f);
    CHECK(read == 1);
    CHECK(DialogManager::IsDialogRunning());
    // Walking off in the middle of the text has to end it, with nothing left in the queue.
    MovePlayer({0, -1.5f});
    game.RunSeconds(1);
    CHECK_FALSE(DialogManager::IsDialogQueued());
}

TEST_CASE("The book of the roll remembers which button it named first") {
    Game game(TalkScene("- {object: Shelf, SwipeBookshelf: {descriptionTextKey: book.swipe, controllerSpecificKey: book.press}}\n"));
    game.RunFrames(2);
    SwipeBookshelf& shelf = Find<SwipeBookshelf>("Shelf");
    VirtualInput::SetInputToTouch(false);
    shelf.OnInteract();
    // The first reading was done under touch and stored that button. Changing the device before
    // the second reading must not replace it.
    VirtualInput::SetInputToController();
    shelf.OnInteract();
    CHECK(SwipeBookshelf::GetRollButtonKey() == "[TOUCH]");
    CHECK(shelf.descriptionTextKey == "book.swipe");
    // With a stored button other than [TOUCH] the shelf switches to its controller text. Its id
    // stays book.swipe, so the book counts as the same one whichever text it shows.
    SaveManager::SetString(SwipeBookshelf::SWIPE_KEY, "B");
    shelf.OnInteract();
    CHECK(shelf.descriptionTextKey == "book.press");
    CHECK(shelf.GetBookshelfId() == "book.swipe");
}

TEST_CASE("There is one map in the box") {
    Game game(TalkScene("- {use: props/map-box.template}\n"));
    game.RunFrames(2);
    CaveMaps& box = Find<CaveMaps>("MapBox");
    box.OnInteract();
    CHECK(Heard(game).ends_with("Take the map?"));
    Answer(0);
    game.RunSeconds(1);
    CHECK(InventoryManager::HasItem("MachineMap"));
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::FindSecretMap));
    // With the map taken, the box may still say something, but it no longer offers one.
    box.OnInteract();
    CHECK(Heard(game).find("Take the map?") == std::string::npos);
}

TEST_CASE("A coin that is touched, walked over and slashed at once pays once") {
    Game game(GameScene(R"(
- {object: Area, layer: Area, BoxCollider: {isTrigger: true}, PlayerAreaCheck: {}}
- {use: finds/coin.template, at: [9, 0], Coin: {value: 5, collectArea: /Area}}
)"));
    game.RunSeconds(1);
    const int money = PlayerGear::money;
    Coin& coin = *Object::FindAny<Coin>();
    // Three ways to collect run within one frame: the area's event, the direct call and the
    // contact with the player. The coin has to remember that it is taken, or 5 would become 15.
    Find<PlayerAreaCheck>("Area").playerEnterEvent.Raise();
    coin.CollectIfAble();
    coin.ContactBegin(ScenePlayer::player->Get<Collider>());
    CHECK(PlayerGear::money == money + 5);
}

TEST_CASE("Merchant's stairs: one level has walls and a way out, the other none") {
    Game game(GameScene(R"(
- {object: Up, layer: Area, at: [10, 5], BoxCollider: {isTrigger: true}, PlayerAreaCheck: {}}
- {object: Middle, layer: Area, at: [10, 0], BoxCollider: {isTrigger: true}, PlayerAreaCheck: {}}
- {object: Down, layer: Area, at: [10, -5], BoxCollider: {isTrigger: true}, PlayerAreaCheck: {}}
- {object: UpperWall, BoxCollider: {}, at: [30, 0], SpriteRenderer: {}}
- {object: LowerWall, BoxCollider: {}, at: [30, 0], SpriteRenderer: {}}
- {object: UpperExit, at: [40, 0], Warp: {}}
- {object: LowerExit, at: [50, 0], Warp: {}}
- {object: Stairs, MerchantStairController: {upperTrigger: /Up, middleTrigger: /Middle, lowerTriggger: /Down, upperSprite: /UpperWall, lowerSprite: /LowerWall,
    upperWalls: [/UpperWall], lowerWalls: [/LowerWall], upperWarp: /UpperExit, lowerWarp: /LowerExit}}
)"));
    game.RunFrames(2);
    // Whatever the level, exactly one wall is solid and exactly one warp is open, which the two
    // inequalities demand before the answer is given. A wall that lets people through is a trigger
    // here.
    const auto isUp = [] {
        CHECK(Find<Collider>("UpperWall").isTrigger != Find<Collider>("LowerWall").isTrigger);
        CHECK(Find<Warp>("UpperExit").IsWarpEnabled() != Find<Warp>("LowerExit").IsWarpEnabled());
        return !Find<Collider>("UpperWall").isTrigger && Find<Warp>("UpperExit").IsWarpEnabled();
    };
    // The middle is reached from above, so height 0 still counts as up. The expected course is up,
    // up, down, up.
    for (const float height : {5.0f, 0.0f, -5.0f, 5.0f}) {
        MovePlayer({10, height});
        game.RunFrames(2);
        CHECK(isUp() == (height >= 0));
    }
    // The last height left the stairs up, and the exits stand far from the three areas. It is
    // therefore the arrival at the lower warp itself that must switch the level.
    Find<Warp>("LowerExit").WarpHere(ScenePlayer::player->object);
    CHECK_FALSE(isUp());
}

TEST_CASE("Who wakes on the ground may wake healed, though the save says otherwise") {
    Game game(GameScene(
        "- {object: Ground, WakeFromKoOnStart: {healPlayer: true}}\n- {object: Other, WakeFromKoOnStart: {setHealthToOne: true, onlyIfSpawnPoint: /Bed}}\n"
        "- {object: Bed, at: [9, 9], BasicSpawnPoint: {}}\n"));
    // The saved 2 must not win over healPlayer. Other would set the health to one, but it is tied
    // to Bed, which nothing here chooses as the spawn point.
    SaveManager::SetCurrentHealth(2);
    game.RunFrames(4);
    CHECK(ScenePlayer::player->health == ScenePlayer::player->maxHealth);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    // Neither component is to be found any more, including the one that didn't apply.
    CHECK_FALSE(Object::FindAny<WakeFromKoOnStart>());
}

TEST_CASE("A ledge asks, guards whom it holds, lets those go who don't want to, and is silent once it is closed") {
    Game game(TalkScene(R"(
- {use: world/ledge.template, at: [10, 0], JumpDownArea: {stopPosition: /Below, question: Jump?, yesOption: Yes, noOption: No, disableIfPersistentKey: Fenced}}
- {object: Below, at: [10, -4]}
)"));
    game.RunFrames(2);
    const auto step = [&](float x) {
        MovePlayer({x, 0});
        game.RunFrames(2);
    };
    step(10);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    CHECK(Heard(game) == "DialogAnchor: Jump?");
    // While the question is open he can't move out of the way, so damage is refused and a stomp
    // doesn't bind him.
    CHECK_FALSE(ScenePlayer::player->TakeDamage(1));
    ScenePlayer::playerControl->StompPlayer();
    CHECK_FALSE(ScenePlayer::playerControl->isBound);
    Answer(1);
    CHECK(ScenePlayer::PlayerControlEnabled());
    // Control comes back at once with the answer. The protection has ended a second later.
    game.RunSeconds(1);
    CHECK(ScenePlayer::player->TakeDamage(1));
    // He steps off and on again because the ledge asks on entry. Switching it off while it holds
    // him must free him at once, and the question may take a moment to go.
    step(0);
    step(10);
    const Ref<Object> ledge = Object::Find("Ledge");
    ledge->SetActive(false);
    CHECK(ScenePlayer::PlayerControlEnabled());
    game.RunSeconds(1);
    CHECK_FALSE(DialogManager::IsDialogQueued());
    // The key is set while the ledge is off and the player away, so the next entry meets a closed
    // ledge from the start. It then neither asks nor takes control.
    SaveManager::SetInt("Fenced", 1);
    step(0);
    ledge->SetActive(true);
    step(10);
    CHECK(ScenePlayer::PlayerControlEnabled());
}

TEST_CASE("A ledge that asks nobody and is closed says why and lets him go") {
    Game game(TalkScene(R"(
- {use: world/ledge.template, at: [10, 0], JumpDownArea: {stopPosition: /Below, umprompted: true, disableIfPersistentKey: Fenced, disabledDescription: A fence.}}
- {object: Below, at: [10, -4]}
)"));
    // Closed and without a question, the ledge still takes control while it gives its reason, and
    // returns it afterwards.
    SaveManager::SetInt("Fenced", 1);
    game.RunFrames(2);
    MovePlayer({10, 0});
    game.RunFrames(2);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    CHECK(Heard(game) == "DialogAnchor: A fence.");
    game.RunSeconds(1);
    CHECK(ScenePlayer::PlayerControlEnabled());
}

TEST_CASE("A book that goes while it asks takes its question along, and who leaves a thing without words breaks off nobody") {
    Game game(TalkScene(R"(
- {use: props/readable-shelf.template, at: [0, 0.7], Bookshelf: {descriptionTextKey: book.moths}}
- {object: Mute, DelayedDescriptionText: {waitTime: 100, intereactByFacing: Any}}
)"));
    game.RunFrames(3);
    Write("book.moths.title = On Moths");
    const Ref<Bookshelf> shelf = Object::FindAny<Bookshelf>();
    shelf->OnInteract();
    game.RunSeconds(0.5f);
    CHECK(DialogManager::IsDialogRunning());
    // Switching the shelf off in the middle of its question must take the dialog away too, as
    // nobody would be left to receive the answer.
    shelf->object->SetActive(false);
    game.RunSeconds(1);
    CHECK_FALSE(DialogManager::IsDialogRunning());

    Address();
    CHECK(Find<Interactive>("Mute").isInteracting);
    // The wait of 100 seconds keeps Mute silent, so this bubble is not its own. Leaving Mute ends
    // the interaction but must not cancel a dialog that it never began.
    DialogManager::AddTextBubble("Hello.", Object::Find("Mute"));
    MovePlayer({0, -9});
    game.RunFrames(5);
    CHECK(DialogManager::IsDialogRunning());
}
