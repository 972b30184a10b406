#pragma once

#include "engine/core/Component.h"

class Animator;
class HealthBar;
class Image;
class Label;

/// Shows how much money the player has; nothing while he has never had any.
class MoneyCount : public Component {
    COMPONENT(MoneyCount, Component)
public:
    Ref<Image> coinImage;
    Ref<Label> coinText;
    Ref<Animator> anim;
    int shownMoney = 0;
    bool hiding = true;
    /// Between the last heart and the coin.
    float healthbarGap = 20;

    void UpdateMoney(int aNewMoney);
    void Show();
    void Hide();
    // These fade.
    void ShowAnimated();
    void HideAnimated();
    /// The width that the present amount takes.
    float GetWidth() const;
    void UpdatePosition(Ref<HealthBar> healthBar);

    void FirstFrame() override;

private:
    void InitSelf();
    void SetHiding(bool hide);
};
