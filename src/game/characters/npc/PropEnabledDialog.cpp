/*
 * Keeps a prop in a character's hand and passes his animation triggers and states on to it. A prop
 * that is set before the start is taken up in FirstFrame, and lines of the dialog may drop or
 * destroy it later.
 */
#include "game/characters/npc/PropEnabledDialog.h"

#include "engine/data/Register.h"
#include "game/characters/npc/NPCProp.h"

void PropEnabledDialog::FirstFrame() {
    Base::FirstFrame();
    if (prop) SetProp(prop);
}

void PropEnabledDialog::SetProp(Ref<NPCProp> aProp) {
    prop = aProp;
    if (!prop) return;
    prop->object->SetActive(true);
    // Without a container the prop is still shown, but stays where it is.
    if (!GetPropContainer()) return;
    prop->object->SetParent(propContainer);
    prop->object->SetLocalPosition({});
}

Ref<Object> PropEnabledDialog::GetPropContainer() {
    if (!propContainer) propContainer = GetChildByName("PropContainer");
    return propContainer;
}

void PropEnabledDialog::DropProp() {
    // It moves up beside the character, so it no longer follows him.
    if (prop) prop->object->SetParent(object->Parent());
    prop = nullptr;
}

void PropEnabledDialog::DestroyProp() {
    if (prop) prop->object->Destroy();
    prop = nullptr;
}

void PropEnabledDialog::SetAnimTrigger(const std::string& aTrigger) {
    Base::SetAnimTrigger(aTrigger);
    if (prop) prop->SetAnimTrigger(aTrigger);
}

void PropEnabledDialog::SetAnimState(const std::string& aState) {
    Base::SetAnimState(aState);
    if (prop) prop->SetAnimState(aState);
}

void PropEnabledDialog::ProcessDialogEffects(const std::string& aDialogKeyIndex) {
    Base::ProcessDialogEffects(aDialogKeyIndex);
    // These happen when the dialog gets to the line, not while it is being queued.
    AddEffect(aDialogKeyIndex, ".dropProp", [this] { DropProp(); });
    AddEffect(aDialogKeyIndex, ".destroyProp", [this] { DestroyProp(); });
}

REGISTER_COMPONENT(PropEnabledDialog, FIELDS(prop, propContainer), OPERATIONS(DropProp, DestroyProp))
