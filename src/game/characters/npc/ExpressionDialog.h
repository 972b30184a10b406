#pragma once

#include "engine/core/StartValues.h"
#include "game/characters/npc/NoticeDialog.h"

class NPCExpressionController;

/// A character whose face changes its expression and looks at others.
class ExpressionDialog : public NoticeDialog {
    COMPONENT(ExpressionDialog, NoticeDialog)
public:
    std::vector<Ref<NPCExpressionController>> expressionControllers;
    /// Init has run.
    bool initOnce = false;
    /// Everyone looks at whoever speaks.
    static inline RunValue<bool> lookAtSubject{false};

    virtual void WitnessPlayerDeath();
    virtual Ref<Object> GetPlayerLookAtTarget() { return GetPlayer(); }
    virtual void SetExpression(const std::string& expression);
    /// Whom he looks at once the dialog gets there: "player", "none", or the name of one who speaks with him.
    virtual void SetLookTarget(const std::string& lookTargetName);
    virtual void SetLookTarget(Ref<Object> aTarget);
    virtual void SetLookAtTarget(bool aLookAtTarget);
    void SetExpressionImmediate(const std::string& expression);
    void UpdateExpressionLook(bool pop);
    void EnableExpressionControllers(bool anEnable);
    void UpdateLookThreshold(float aValue);
    static void SetLookAtSubject(bool enable) { lookAtSubject = enable; }

    void FirstFrame() override;
    void ProcessDialogEffects(const std::string& aDialogKeyIndex) override;
    void OnOtherSubjectTalk(Ref<PersistentDialog> subject, const std::string& fullDialogKey) override;
    void UpdateAnimatorDirection(float xSpeed, float ySpeed) override;
    void OnNoticePlayer() override;

protected:
    void Init();

private:
    const std::vector<Ref<NPCExpressionController>>& Faces();
};
