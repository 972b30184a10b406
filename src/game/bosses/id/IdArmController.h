#pragma once

#include "engine/core/Component.h"
#include "engine/data/Record.h"

class SpriteShape;

/// Draws the arm behind one of Id's large hands: its first two points go wherever the hand goes, the rest stays as it was drawn.
class IdArmController : public Component {
    COMPONENT(IdArmController, Component)
public:
    struct ArmPoint {
        RECORD(ArmPoint)
        int index = 0;
        /// Where the point lies, as seen from the hand.
        Vector3 offset;
        Ref<SpriteShape> pointSpline;
        bool initialized = false;

        void Initialize(Ref<SpriteShape> aSpline, Ref<Object> hand);
        void SetPositionTo(Ref<Object> hand);

    private:
        Vector3& Place() const;
    };

    /// Beside the arm, so that both count from the same place.
    Ref<Object> hand;
    Ref<SpriteShape> spline;
    bool init = false;
    std::vector<ArmPoint> armPoints{{.index = 0}, {.index = 1}};

    Ref<SpriteShape> GetSpline();
    void Init();
    void LateFrame() override;
};
