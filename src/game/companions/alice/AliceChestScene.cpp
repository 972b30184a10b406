#include "game/companions/alice/AliceChestScene.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/save/StoryValues.h"
#include "game/world/things/Chest.h"
#include "game/world/things/DescriptionText.h"

void AliceChestScene::FirstFrame() {
    if (!chest || chest->IsOpened()) return object->Destroy();
    chest->OnHittableDestroy({this, &AliceChestScene::OnChestOpen});
}

void AliceChestScene::OnChestOpen() {
    Story::sawBunSister = true;
    // Whoever looks into it now sees her, not what she lies on.
    if (chest->openChest) chest->openChest->Get<DescriptionText>()->canInteract = false;
    Show();
    postAnim = true;
}

void AliceChestScene::Show() {
    if (bunAnim) bunAnim->CrossFade("ChestOpened");
}

void AliceChestScene::Enabled() {
    if (postAnim) ShowAgain();
}

/// An animator that is switched on again begins with its first state, in its own time.
Routine AliceChestScene::ShowAgain() {
    Show();
    for (int i = 0; i < 2; ++i) {
        co_await EndOfFrame();
        Show();
    }
}

REGISTER_COMPONENT(AliceChestScene, FIELDS(chest, bunAnim))
