/*
 * Pairs two trees of objects by name in the first frame, then copies local transforms along that
 * list. Parts added or renamed later are not paired.
 */
#include "game/world/looks/ModelShadow.h"

#include "engine/data/Register.h"

void ModelShadow::FirstFrame() {
    if (!parentModel) return;
    mimicObjects.push_back({object, parentModel, true});
    Pair(object, parentModel);
}

void ModelShadow::Pair(const Ref<Object>& mine, const Ref<Object>& model) {
    for (const Ref<Object>& child : mine->Children()) {
        const Ref<Object> counterpart = model->Child(child->GetName());
        // A part without a namesake is left out together with all below it.
        if (!counterpart) continue;
        mimicObjects.push_back({child, counterpart});
        Pair(child, counterpart);
    }
}

void ModelShadow::Frame() {
    for (const auto& [mine, model, isRoot] : mimicObjects) {
        if (!mine || !model) continue;
        // The root stays at the origin of its own parent and takes only rotation and scale from
        // the model.
        mine->SetLocalPosition(isRoot ? Vector3() : model->LocalPosition());
        mine->SetLocalRotation(model->LocalRotation());
        mine->SetScale(model->Scale());
    }
}

REGISTER_COMPONENT(ModelShadow, FIELDS(parentModel))
