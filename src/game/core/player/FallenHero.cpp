#include "game/core/player/FallenHero.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/core/camera/FaceCamera3D.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/world/looks/SwapSprites.h"

void FallenHero::Enabled() {
    Base::Enabled();
    // The player's character is destroyed only after this call: he still tells where he looked.
    const Ref<PlayerControl> hero = ScenePlayer::playerControl;
    const Ref<Animator> falling = object->GetBelow<Animator>();
    if (!hero || !falling) return;
    falling->SetFloat("x", hero->direction2D.x);
    falling->SetFloat("y", hero->direction2D.y);
    if (const Ref<SwapSprites> worn = hero->swapSprites) {
        const Ref<SwapSprites> coat = falling->object->Add<SwapSprites>();
        coat->palleteDictionary = worn->palleteDictionary;
        coat->SetPallete(worn->currentPallete);
    }
    // In a view with depth he would lie there as flat as a shadow.
    if (hero->IsMovement3D()) falling->Get<FaceCamera3D>()->EnableFaceCamera(true);
}

REGISTER_COMPONENT(FallenHero)
