/*
 * Opens the shop dialog of each seller on several screens and text sizes, and measures whether the
 * question, the answers, the goods and both faces can be seen at once. Sellers are found by
 * searching the templates, and each is made, asked, measured and destroyed in turn within one Game
 * per screen. All comparisons are made in screen coordinates, so places in the world go through
 * the main camera first.
 */
#include "../../dialog/Bubbles.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Template.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/platform/Files.h"
#include "game/characters/npc/MerchantDialog.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/OptionBubbleItem.h"
#include "game/dialog/TextOptionBubble.h"
#include "game/save/SaveManager.h"

namespace {
/// All who sell something.
std::vector<std::string> Sellers() {
    std::vector<std::string> sellers;
    for (const char* folder : {"people", "props"}) {
        for (const std::string& file : Files::ListData(folder, ".template")) {
            std::string text;
            // A new seller is found without a change here, as long as its template names the shop
            // in exactly this spelling.
            if (Files::ReadData(file, text) && text.find("{use: shops/") != std::string::npos) sellers.push_back(file);
        }
    }
    return sellers;
}

Rect OnScreen(const Box& box) {
    const Vector2 low = SceneCamera::mainCamera->WorldToScreen(box.Lowest()), high = SceneCamera::mainCamera->WorldToScreen(box.Highest());
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// Touching edges don't count as meeting: with a from 0 to 100 and b starting at 100, 100 < 100 is
// false.
bool Meet(const Rect& a, const Rect& b) { return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height; }

void CheckView(const OptionBubbleItem& question, const Ref<Object>& seller) {
    const float hearts = Object::Find("HealthBar")->Get<CanvasRect>()->OnScreen().y;
    // Nothing may reach beyond the health bar's y, so the hearts stay visible too.
    const Rect free{0, 0, static_cast<float>(Screen::Width()), hearts};
    std::vector<Rect> cards{question.textBubble->OnScreen()};
    for (const Ref<TextOptionBubble>& answer : question.optionBubbles) {
        cards.push_back(answer->OnScreen());
        for (const char* side : {"IconBubble", "CostBubble"}) {
            const Ref<Object> part = answer->object->Child(side);
            // What is switched off isn't seen, so its bounds don't count.
            if (!part->IsActive()) continue;
            for (const Ref<SpriteRenderer>& each : part->GetAllBelow<SpriteRenderer>()) {
                const Rect place = OnScreen(each->Bounds());
                // Two opposite corners are enough, since both rectangles have upright sides.
                CHECK(free.Contains({place.x, place.y}));
                CHECK(free.Contains({place.x + place.width, place.y + place.height}));
            }
        }
    }
    for (size_t i = 0; i < cards.size(); ++i) {
        CHECK(free.Contains({cards[i].x, cards[i].y}));
        CHECK(free.Contains({cards[i].x + cards[i].width, cards[i].y + cards[i].height}));
        // Running j only up to i takes each pair once and no card with itself: four cards give six
        // pairs.
        for (size_t j = 0; j < i; ++j) CHECK_FALSE(Meet(cards[i], cards[j]));
        for (const Vector3& face : {seller->Position() + Vector3(0, 0.8f, 0), ScenePlayer::player->Position() + Vector3(0, 0.8f, 0)}) {
            const Vector2 place = SceneCamera::mainCamera->WorldToScreen(face);
            CHECK(free.Contains(place));
            CHECK_FALSE(cards[i].Contains(place));
        }
    }
}
}

TEST_CASE("In every shop, on every screen and at every size of text, one sees all goods, who sells them and oneself") {
    for (const auto& [width, height, scale] : {std::tuple(1280, 720, 1.5f), {1280, 720, 3.0f}, {720, 1280, 1.0f}, {720, 1280, 2.0f}, {640, 360, 3.0f}}) {
        Game game(GameSceneWithDevices("- {use: stage/sounds.template}\n- {use: stage/dialog.template}\n"),
                  {.width = std::max(width, height), .height = std::min(width, height)});
        if (height > width) Screen::SetOrientation(Screen::Orientation::Portrait);
        // Upright and wide screens have a text scale each, so the one for the present orientation
        // must be set, and the refresh comes after it.
        height > width ? SaveManager::SetPlayerTextScaling(scale) : SaveManager::SetPlayerTextScalingLandscape(scale);
        DialogManager::RefreshPlayerScaleFactor();
        game.RunFrames(2);
        for (const std::string& each : Sellers()) {
            CAPTURE(each);
            CAPTURE(width);
            CAPTURE(scale);
            const Ref<Object> seller = Instantiate(Template::Load(each), Vector3(0.5f, 1.4f, 0));
            game.RunFrames(3);
            seller->GetBelow<MerchantDialog>()->PerformNextDialog("shop");
            game.RunSeconds(2);
            // The cast gives null if something other than a question is showing, and REQUIRE ends
            // the test before it is used.
            const auto question = std::dynamic_pointer_cast<OptionBubbleItem>(DialogManager::currentItem);
            REQUIRE(question);
            CheckView(*question, seller);
            // The second tap meets what the first one has met.
            const Ref<TextOptionBubble> answer = question->optionBubbles.back();
            const Vector2 before = SceneCamera::mainCamera->WorldToScreen(answer->Position());
            answer->HighlightThisOption();
            game.RunSeconds(1);
            // Highlighting may shift the answer by less than two units on the screen, so a finger
            // in the same place still hits it.
            CHECK(Distance(before, Vector2(SceneCamera::mainCamera->WorldToScreen(answer->Position()))) < 2);
            // The next seller shares this Game, so neither dialog nor seller may be left over when
            // it is measured.
            DialogManager::CancelAllDialog();
            seller->Destroy();
            game.RunSeconds(1);
        }
    }
}
