/*
 * Leads both outcomes of the fight into one talk: the line for a win or a defeat goes on to
 * fortJoxxiFinal, and shatteredVersion picks the closing line after it. Story changes hang on
 * these points as actions, while EndScene swaps the objects of the place and makes Joxxi
 * approachable again.
 */
#include "game/companions/joxxi/StudentFoxPlaygroundPostScene.h"

#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/physics/CircleCollider.h"
#include "game/characters/npc/NPC.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/dialog/DialogManager.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/NoSlashArea.h"
#include "game/world/conditions/DisableContainer.h"

NextPoint StudentFoxPlaygroundPostScene::GetNextPoint(const std::string& point) {
    if (point == "fortJoxxiWin1" || point == "fortJoxxiPostLoose1") return {"fortJoxxiFinal", [this] { JoinPlayer(); }};
    if (point != "fortJoxxiFinal") return {};
    if (!shatteredVersion) return {"fortJoxxiFinalNotShattered", [this] { RestoreNoSlashArea(); }};
    return {"fortJoxxiFinalShattered", [this] {
                RestoreNoSlashArea();
                AchievementController::UnlockAchievement(AchievementController::DoPlaygroundFightInShattered);
            }};
}

void StudentFoxPlaygroundPostScene::JoinPlayer() {
    Story::joxxiMachine = JoxxiMachine::JoxxiJoined;
    Story::befriendedJoxxi = true;
    // npc must be a StudentFox, as the result of the cast is used directly.
    npc.As<StudentFox>()->SetPartner(true);
    Story::regainPartners = true;
    DialogManager::RefreshStudentFoxCapitalize();
}

void StudentFoxPlaygroundPostScene::RestoreNoSlashArea() {
    const Ref<NoSlashArea> area = npc->object->GetBelow<NoSlashArea>(true);
    if (!area) return;
    // Component and object are switched on separately, since either one being off would keep the
    // area from working.
    area->SetEnabled(true);
    area->object->SetActive(true);
    if (const Ref<CircleCollider> circle = area->Get<CircleCollider>()) circle->radius = 2;
}

void StudentFoxPlaygroundPostScene::EndScene() {
    Objects::SetActive(disableAfterScene, false);
    for (const Ref<DisableContainer>& each : enableAfterScene) each->EnableChildren();
    // Repeated for a talk that ended before its closing line; a second call only sets the same
    // values again.
    RestoreNoSlashArea();
    // The fort scene's StartFight turns this off, and OnFortDefeat leaves it off.
    npc->canInteract = true;
    Base::EndScene();
}

REGISTER_COMPONENT(StudentFoxPlaygroundPostScene, FIELDS(shatteredVersion, disableAfterScene, enableAfterScene))
