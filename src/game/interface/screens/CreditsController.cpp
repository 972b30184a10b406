/*
 * Runs the credits from the end of the story until the last block stands still. StartCredits hides
 * the interface, takes control from the player and hands over to RollCredits, which fills in the
 * texts, moves the camera, stacks the blocks and works out the speed. Only then does it set
 * `scrollCreditsBlock`, which lets LateFrame move the column. The ending and the final block are
 * looked up once and kept, so the order of these steps matters.
 */
#include "game/interface/screens/CreditsController.h"

#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/WaveFile.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/platform/Files.h"
#include "engine/platform/Text.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/SpriteText.h"
#include "game/interface/hud/TextTutorial.h"
#include "game/interface/screens/CreditsObject.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

// Only the first call does anything, as `playOnce` is used up by it.
void CreditsController::StartCredits() {
    if (!std::exchange(playOnce, false)) return;
    if (const Ref<Animator> animator = Get<Animator>()) animator->CrossFade("CreditsRoll");
    // RollCredits waits for the end of the frame before it measures anything, so the wider texts
    // set below already count when the blocks are stacked.
    RollCredits();
    GameController::ShowUi(false);
    ScenePlayer::EnablePlayerControl(false);
    GameController::SetTouchControlEnabled(false);
    SaveSong();
    if (GameTools::IsLandscape()) {
        for (const Ref<SpriteText>& each : object->GetAllBelow<SpriteText>(true)) each->maxWidth += 7;
    }
    for (const Ref<TextTutorial>& each : Object::FindAll<TextTutorial>()) each->object->Destroy();
}

// The title theme is unlocked whenever the scene with Alice was seen, but the file is written only
// if there is a clip and no earlier export.
void CreditsController::SaveSong() const {
    if (!Story::aliceAbyssScene) return;
    SaveManager::SetPlayTrueTitleTheme(true);
    if (SaveManager::HasExportedAliceSong() || !aliceSaveMusic) return;
    std::string name = DialogManager::GetDialogFromKey("system.aliceSongName");
    // Players may change the texts, but the song stays in its folder.
    std::replace_if(
        name.begin(), name.end(), [](char letter) { return std::string_view("/\\:").find(letter) != std::string_view::npos; }, '-');
    // The ending is compared in lower case, so a translated name like "Song.WAV" doesn't get a
    // second one.
    if (!Text::ToLower(name).ends_with(".wav")) name += ".wav";
    if (const Files::Result written = Files::Write(name, WaveFile::From(*aliceSaveMusic))) {
        // Noted only after a successful write, so that a failed one is tried again the next time
        // the credits start.
        SaveManager::SetExportedAliceSong(true);
    } else {
        Log::Message("The song couldn't be saved: " + written.problem);
    }
}

Routine CreditsController::RollCredits() {
    co_await EndOfFrame();
    // Texts come first: ProcessCreditObjects stacks the blocks by the height of the finished
    // texts.
    for (const Ref<SpriteText>& each : object->GetAllBelow<SpriteText>()) ProcessText(each);

    ScenePlayer::playerControl->HidePlayer(true);
    ScenePlayer::player->SetPosition(Vector3(-999, -999, 0));
    SceneCamera::InstantJumpCameraToPlayer();
    // The ending may have raised the view.
    SceneCamera::SetCameraAnimState("", 0);
    ScreenEffects::FadeInScreen(99);

    ProcessCreditObjects();
    // Needs the blocks in their final places. A last block at -120 and 60 seconds give 2 units a
    // second.
    creditsTravelDistance = std::abs(GetFinalCreditsObject()->LocalPosition().y);
    creditsTravelSpeed = creditsTravelDistance / (GetEndingType() == 0 ? badEndScrollSeconds : creditScrollSeconds);
    co_await Seconds(initialFadeSeconds);
    scrollCreditsBlock = true;
}

// What the text holds beforehand is the key of its dialog. The credits' own tags are replaced
// first, so FormatDialog gets the colour and font tags that they turn into.
void CreditsController::ProcessText(const Ref<SpriteText>& text) {
    text->SetText(DialogManager::FormatDialog(FormatCreditsText(DialogManager::GetDialogFromKey(text->text))));
}

void CreditsController::ProcessByPellText() { ProcessText(byPellText); }

// Puts each block at the sum of the heights above it. A block 3 high, then a text 2 high with a
// padding of 4, then another block stand at 0, -3 and -9. A block with neither a CreditsObject nor
// a text adds nothing, so the next one starts at the same height.
void CreditsController::ProcessCreditObjects() {
    float sum = 0;
    for (const Ref<Object>& block : creditObjects) {
        if (!block) continue;
        block->SetLocalPosition({block->LocalPosition().x, -sum, 0});
        if (const Ref<CreditsObject> own = block->GetBelow<CreditsObject>(true)) {
            if (CanShowObject(own)) {
                // A CreditsVisual does nothing until it has its controller, so this also sets it
                // going.
                own->SetCreditsController(this);
                sum += own->GetHeight();
            } else {
                sum += own->GetHeightIfRemoved();
                own->object->Destroy();
            }
        } else if (const Ref<SpriteText> text = block->GetBelow<SpriteText>()) {
            sum += text->GetTextHeight() + creditBlockPadding;
        }
    }
}

// Saved data is asked once; the answer then stays the same for the texts, the blocks, the speed
// and the achievement.
int CreditsController::GetEndingType() {
    if (endingType < 0) endingType = SaveManager::IsNoFriendsEnding() ? 0 : SaveManager::IsTrueEnding() ? 2 : 1;
    return endingType;
}

bool CreditsController::CanShowObject(Ref<CreditsObject> aObject) {
    switch (GetEndingType()) {
        case 0: return aObject->showInBadEnd;
        case 1: return aObject->showInNormalEnd;
        default: return aObject->showInTrueEnd;
    }
}

// Opening and closing tags are replaced alike. In ending 0 green text keeps its words but loses
// its colour; in ending 2 both glitch tags vanish and leave plain text.
std::string CreditsController::FormatCreditsText(const std::string& aText) {
    const int ending = GetEndingType();
    std::string text = aText;
    const auto replace = [&text](const std::string& tag, const std::string& begin, const std::string& end) {
        text = Text::Replace(Text::Replace(text, "<" + tag + ">", begin), "</" + tag + ">", end);
    };
    // A bubble's green would be lost in the night sky behind them.
    replace("green", ending == 0 ? "" : "<color=#9FC46E>", ending == 0 ? "" : "</color>");
    for (const auto& [tag, counts] : {std::pair("BadEndGlitch", ending == 0), std::pair("NormalEndGlitch", ending == 1)}) {
        replace(tag, counts ? "<font.weirdDelayed>" : "", counts ? "</font>" : "");
    }
    return text;
}

// The last entry that still exists wins. As the result is kept, the first call has to come after
// ProcessCreditObjects has removed the blocks that this ending doesn't show.
Ref<Object> CreditsController::GetFinalCreditsObject() {
    if (!finalCreditsObject) {
        for (const Ref<Object>& each : finalCreditsObjects) finalCreditsObject = each ? each : finalCreditsObject;
    }
    return finalCreditsObject;
}

// One unit above the upper edge of the view: a camera at 0 with a view 20 high gives 11. It is
// worked out once, so the camera must have reached the credits before the first call.
Vector3 CreditsController::GetScreenTopPoint() {
    if (screenTopPoint.SquaredLength() < 1e-10f) {
        const float top = SceneCamera::mainCamera->Position().y + SceneCamera::GetRealWorldScreenHeight() / 2;
        screenTopPoint = {0, top + 1, 0};
    }
    return screenTopPoint;
}

void CreditsController::LateFrame() {
    if (!scrollCreditsBlock) return;
    const Vector3 place = creditsContainer->Position();
    // `left` is how far the final block still has to rise to reach this object.
    const float step = creditsTravelSpeed * Clock::FrameTime(), left = Position().y - GetFinalCreditsObject()->Position().y;
    if (left > step) {
        creditsContainer->SetPosition(Vector3(place.x, place.y + step, 0));
        return;
    }
    // The rest is no longer than one step, so the final block is put exactly in place instead of
    // overshooting. The achievement comes only now, when the credits have been seen to their end.
    finalCreditsObject->SetPosition(Position());
    scrollCreditsBlock = false;
    if (GetEndingType() == 2) AchievementController::UnlockAchievement(AchievementController::FixTheIsland);
}

REGISTER_COMPONENT(CreditsController,
                   FIELDS(creditObjects, creditsContainer, finalCreditsObjects, visualOpenPoint, byPellText, initialFadeSeconds, creditScrollSeconds,
                          badEndScrollSeconds, creditBlockPadding, aliceSaveMusic),
                   OPERATIONS(StartCredits, ProcessByPellText))
