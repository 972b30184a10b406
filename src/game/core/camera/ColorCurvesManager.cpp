/*
 * Blends the picture's colour settings from a state A to a state B by Factor. SetNewColorCurve
 * takes what is on screen as A and the new preset as B, then pairs the keys of their curves. Each
 * later change of Factor lets UpdateScript blend every pair and write the result to the
 * ColorCurves component. The pairs must be built again whenever a curve of A or B changes, since
 * blending reads only them.
 */
#include "game/core/camera/ColorCurvesManager.h"

#include <cmath>
#include <stdexcept>

#include "engine/data/Register.h"
#include "engine/graphics/ColorCurves.h"

void ColorCurvesManager::SetNewColorCurve(Ref<ColorCurve> newCurve) {
    Init();
    // Without a component or a new preset, the transition under way stays untouched.
    if (!CurvesScript || !newCurve) return;
    // What is seen now may itself be on the way between two presets.
    SaturationA = CurvesScript->saturation;
    RedA = CurvesScript->red;
    GreenA = CurvesScript->green;
    BlueA = CurvesScript->blue;
    RedADepth = CurvesScript->redDepth;
    GreenADepth = CurvesScript->greenDepth;
    BlueADepth = CurvesScript->blueDepth;
    ZCurveA = CurvesScript->depth;
    SelectiveFromColorA = CurvesScript->selectiveFrom;
    SelectiveToColorA = CurvesScript->selectiveTo;

    SaturationB = newCurve->Saturation;
    RedB = newCurve->Red;
    GreenB = newCurve->Green;
    BlueB = newCurve->Blue;
    RedBDepth = newCurve->RedDepth;
    GreenBDepth = newCurve->GreenDepth;
    BlueBDepth = newCurve->BlueDepth;
    ZCurveB = newCurve->ZCurve;
    SelectiveFromColorB = newCurve->SelectiveFromColor;
    SelectiveToColorB = newCurve->SelectiveToColor;

    // Nothing has changed yet; the next factor is then news even if it is the last one of the transition before.
    Factor = 0;
    // Makes UpdateScript see no difference until Factor moves away from 0.
    RememberApplied();
    PairCurvesKeyframes();
}

void ColorCurvesManager::Init() {
    // Only the first call gets past this line.
    if (!std::exchange(initOnce, false)) return;
    RememberApplied();
    CurvesScript = Get<ColorCurves>();
    // Gives an update that comes before any SetNewColorCurve pairs to work with.
    PairCurvesKeyframes();
}

void ColorCurvesManager::ForceUpdate() {
    UpdateScriptParameters();
    // Must come second, as the update clamps the values. A Factor of 1.2 becomes 1 and is
    // remembered as 1; remembered earlier, it would look like a change next time.
    RememberApplied();
}

void ColorCurvesManager::EditorHasChanged() {
    // UpdateScript compares only Factor and the saturations, so edited curves or colours need this
    // flag to be noticed.
    ChangesInEditor = true;
    UpdateScript();
}

void ColorCurvesManager::UpdateScript() {
    if (ChangesInEditor) {
        PairCurvesKeyframes();
        UpdateScriptParameters();
        ChangesInEditor = false;
    } else if (Factor != LastFactor || SaturationA != LastSaturationA || SaturationB != LastSaturationB) {
        ForceUpdate();
    }
}

void ColorCurvesManager::RememberApplied() {
    LastFactor = Factor;
    LastSaturationA = SaturationA;
    LastSaturationB = SaturationB;
}

void ColorCurvesManager::UpdateScriptParameters() {
    // Clamped even without a component, so the fields stay in range: Factor from 0 to 1,
    // saturation from 0 to 5.
    Factor = Clamp01(Factor);
    SaturationA = std::clamp(SaturationA, 0.0f, 5.0f);
    SaturationB = std::clamp(SaturationB, 0.0f, 5.0f);
    if (!CurvesScript) return;

    CurvesScript->saturation = Blend(SaturationA, SaturationB, Factor);
    CurvesScript->red = CreateCurveFromKeyframes(RedPairedKeyframes, Factor);
    CurvesScript->green = CreateCurveFromKeyframes(GreenPairedKeyframes, Factor);
    CurvesScript->blue = CreateCurveFromKeyframes(BluePairedKeyframes, Factor);
    if (ScriptAdvancedMode()) {
        CurvesScript->redDepth = CreateCurveFromKeyframes(DepthRedPairedKeyframes, Factor);
        CurvesScript->greenDepth = CreateCurveFromKeyframes(DepthGreenPairedKeyframes, Factor);
        CurvesScript->blueDepth = CreateCurveFromKeyframes(DepthBluePairedKeyframes, Factor);
        CurvesScript->depth = CreateCurveFromKeyframes(ZCurvePairedKeyframes, Factor);
    }
    if (ScriptSelective()) {
        CurvesScript->selectiveFrom = Blend(SelectiveFromColorA, SelectiveFromColorB, Factor);
        CurvesScript->selectiveTo = Blend(SelectiveToColorA, SelectiveToColorB, Factor);
    }
    // Comes last, when all the values above have been set.
    CurvesScript->Rebuild();
}

bool ColorCurvesManager::ScriptAdvancedMode() {
    // Looks the component up itself, because an edit can reach PairCurvesKeyframes before Init has
    // run.
    if (!CurvesScript) CurvesScript = Get<ColorCurves>();
    return CurvesScript && CurvesScript->usesDepth;
}

bool ColorCurvesManager::ScriptSelective() { return CurvesScript && CurvesScript->isSelective; }

void ColorCurvesManager::PairCurvesKeyframes() {
    RedPairedKeyframes = PairKeyframes(RedA, RedB);
    GreenPairedKeyframes = PairKeyframes(GreenA, GreenB);
    BluePairedKeyframes = PairKeyframes(BlueA, BlueB);
    // Without depth, UpdateScriptParameters doesn't read the four lists below, so once filled they
    // are left alone.
    if (!ScriptAdvancedMode() && !DepthRedPairedKeyframes.empty()) return;
    DepthRedPairedKeyframes = PairKeyframes(RedADepth, RedBDepth);
    DepthGreenPairedKeyframes = PairKeyframes(GreenADepth, GreenBDepth);
    DepthBluePairedKeyframes = PairKeyframes(BlueADepth, BlueBDepth);
    ZCurvePairedKeyframes = PairKeyframes(ZCurveA, ZCurveB);
}

ColorCurvesManager::KeyPairs ColorCurvesManager::PairKeyframes(const Curve& curveA, const Curve& curveB) {
    // Equal counts are paired by position in the list, however far apart in time the keys are.
    if (curveA.Keys().size() == curveB.Keys().size()) return SimplePairKeyframes(curveA, curveB);

    KeyPairs pairs;
    // Keys of B leave leftB as they find a partner, so none is used twice. What remains there at
    // the end has no match in A.
    std::vector<Curve::Key> leftA, leftB = curveB.Keys();
    for (const Curve::Key& key : curveA.Keys()) {
        const auto partner =
            std::find_if(leftB.begin(), leftB.end(), [&](const Curve::Key& other) { return std::abs(key.time - other.time) < PAIRING_DISTANCE; });
        if (partner == leftB.end()) {
            leftA.push_back(key);
        } else {
            pairs.push_back({key, *partner});
            leftB.erase(partner);
        }
    }
    // A key without a match gets a partner at the same time on the other curve. If A has keys at 0
    // and 1 and B at 0, 0.5 and 1, the middle one is paired with A's value at 0.5, which makes
    // three pairs. These pairs go to the end, so the list needn't be in order of time.
    for (const Curve::Key& key : leftA) pairs.push_back({key, CreatePair(key, curveB)});
    for (const Curve::Key& key : leftB) pairs.push_back({CreatePair(key, curveA), key});
    return pairs;
}

ColorCurvesManager::KeyPairs ColorCurvesManager::SimplePairKeyframes(const Curve& curveA, const Curve& curveB) {
    // PairKeyframes has checked this already; the test guards direct calls.
    if (curveA.Keys().size() != curveB.Keys().size()) {
        throw std::invalid_argument("Simple Pair cannot work with curves with different number of Keyframes.");
    }
    KeyPairs pairs;
    for (size_t i = 0; i < curveA.Keys().size(); ++i) pairs.push_back({curveA.Keys()[i], curveB.Keys()[i]});
    return pairs;
}

Curve::Key ColorCurvesManager::CreatePair(const Curve::Key& kf, const Curve& curve) {
    // Works to either side, as both differences change sign together: on a straight line from 0 to
    // 1, going from 0.5 back to 0.4 gives -0.1 / -0.1 = 1.
    const auto slopeTo = [&](float time) { return (curve.At(time) - curve.At(kf.time)) / (time - kf.time); };
    Curve::Key partner{kf.time, curve.At(kf.time)};
    // Too close to 0 or 1 there is no room to measure, and the tangent on that side keeps its
    // default.
    if (kf.time >= TANGENT_DISTANCE) partner.inTangent = slopeTo(kf.time - TANGENT_DISTANCE);
    if (kf.time + TANGENT_DISTANCE <= 1) partner.outTangent = slopeTo(kf.time + TANGENT_DISTANCE);
    return partner;
}

Curve::Key ColorCurvesManager::AverageKeyframe(const Curve::Key& a, const Curve::Key& b, float factor) {
    // Time moves along with value and tangents: keys at 0.2 and 0.4 meet at 0.3 for a factor of
    // 0.5. Nothing is clamped here; UpdateScriptParameters has limited Factor before.
    return {BlendUnclamped(a.time, b.time, factor), BlendUnclamped(a.value, b.value, factor), BlendUnclamped(a.inTangent, b.inTangent, factor),
            BlendUnclamped(a.outTangent, b.outTangent, factor)};
}

Curve ColorCurvesManager::CreateCurveFromKeyframes(const KeyPairs& keyframePairs, float factor) {
    std::vector<Curve::Key> keys;
    // Each pair yields one key, so the blended curve has as many keys as there are pairs.
    for (const KeyPair& pair : keyframePairs) keys.push_back(AverageKeyframe(pair[0], pair[1], factor));
    return Curve(std::move(keys));
}

// The paired keys aren't among the fields: PairCurvesKeyframes derives them from the curves of A
// and B.
REGISTER_COMPONENT(ColorCurvesManager,
                   FIELDS(Factor, SaturationA, RedA, GreenA, BlueA, RedADepth, GreenADepth, BlueADepth, ZCurveA, SelectiveFromColorA, SelectiveToColorA,
                          SaturationB, RedB, GreenB, BlueB, RedBDepth, GreenBDepth, BlueBDepth, ZCurveB, SelectiveFromColorB, SelectiveToColorB))
