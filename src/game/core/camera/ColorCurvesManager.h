#pragma once

#include <array>
#include <vector>

#include "engine/core/Component.h"
#include "game/core/camera/ColorCurve.h"

class ColorCurves;

/// Moves the ColorCurves beside it from what they show now (side A) to another ColorCurve (side B).
class ColorCurvesManager : public Component {
    COMPONENT(ColorCurvesManager, Component)
public:
    /// The same key on both sides.
    using KeyPair = std::array<Curve::Key, 2>;
    using KeyPairs = std::vector<KeyPair>;

    /// Keys less far apart in time than this are the same one.
    static constexpr float PAIRING_DISTANCE = 0.01f;
    /// How far to the sides a curve is looked at to find its slope.
    static constexpr float TANGENT_DISTANCE = 0.0012f;

    /// 0 shows side A, 1 side B.
    float Factor = 0;
    float SaturationA = 1;
    Curve RedA = ColorCurve::Soft();
    Curve GreenA = ColorCurve::Soft();
    Curve BlueA = ColorCurve::Soft();
    Curve RedADepth = ColorCurve::Soft();
    Curve GreenADepth = ColorCurve::Soft();
    Curve BlueADepth = ColorCurve::Soft();
    Curve ZCurveA = ColorCurve::Soft();
    Color SelectiveFromColorA;
    Color SelectiveToColorA;
    float SaturationB = 1;
    Curve RedB = ColorCurve::Soft();
    Curve GreenB = ColorCurve::Soft();
    Curve BlueB = ColorCurve::Soft();
    Curve RedBDepth = ColorCurve::Soft();
    Curve GreenBDepth = ColorCurve::Soft();
    Curve BlueBDepth = ColorCurve::Soft();
    Curve ZCurveB = ColorCurve::Soft();
    Color SelectiveFromColorB;
    Color SelectiveToColorB;
    Ref<ColorCurves> CurvesScript;

    void SetNewColorCurve(Ref<ColorCurve> newCurve);
    /// Shows the present factor at once instead of in the next frame.
    void ForceUpdate();
    void SetFactor(float factor) { Factor = factor; }
    void SetSaturationA(float saturationA) { SaturationA = saturationA; }
    void SetSaturationB(float saturationB) { SaturationB = saturationB; }
    bool ScriptAdvancedMode();
    bool ScriptSelective();
    /// After changes of the curves themselves.
    void EditorHasChanged();

    /// Keys that have no partner get one that leaves the other curve as it is.
    static KeyPairs PairKeyframes(const Curve& curveA, const Curve& curveB);
    static Curve CreateCurveFromKeyframes(const KeyPairs& keyframePairs, float factor);
    static Curve::Key AverageKeyframe(const Curve::Key& a, const Curve::Key& b, float factor);

    void FirstFrame() override { Init(); }
    void Frame() override { UpdateScript(); }

private:
    static KeyPairs SimplePairKeyframes(const Curve& curveA, const Curve& curveB);
    static Curve::Key CreatePair(const Curve::Key& kf, const Curve& curve);

    void Init();
    void PairCurvesKeyframes();
    void UpdateScript();
    void UpdateScriptParameters();
    void RememberApplied();

    bool initOnce = true;
    bool ChangesInEditor = true;
    float LastFactor = 0;
    float LastSaturationA = 0;
    float LastSaturationB = 0;
    KeyPairs RedPairedKeyframes;
    KeyPairs GreenPairedKeyframes;
    KeyPairs BluePairedKeyframes;
    KeyPairs DepthRedPairedKeyframes;
    KeyPairs DepthGreenPairedKeyframes;
    KeyPairs DepthBluePairedKeyframes;
    KeyPairs ZCurvePairedKeyframes;
};
