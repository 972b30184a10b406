/*
 * Chooses between the usual dialog and the question pool, and carries out the music, sparkle and
 * despair actions that his dialogs ask for.
 */
#include "game/story/country/SwordHeadNPC.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/MusicChunk.h"
#include "game/story/country/SwordHeadOptionPool.h"

NextPoint SwordHeadNPC::GetNextPoint(const std::string& point) {
    // SwordHeadPostRollerGolemScene sets this value to 1 when it gives the bulb. Until then the
    // base dialog goes on.
    if (disableGenericPool || GetCharacterInt("PostRollerBossScene") != 1) return Base::GetNextPoint(point);
    return AskOptions(swordHeadOptionPool);
}

void SwordHeadNPC::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction == "startMusic") swordHeadMusic->Play();
    else if (anAction == "sparkle" && sparkleParticle) sparkleParticle->Play();
    else if (anAction == "jumpCutToDespair") Despair();
}

void SwordHeadNPC::Despair() {
    // A trigger still pending could take him out of the despair animation again.
    GetNpcAnimator()->ResetTrigger("returnToIdle");
    ScreenEffects::DoJumpCut({this, [this] { SetAnimTrigger("dispair"); }}, {});
}

REGISTER_COMPONENT(SwordHeadNPC, FIELDS(sparkleParticle, swordHeadOptionPool, swordHeadMusic, disableGenericPool))
