/*
 * Applies one call to each object of a list in order, testing each Ref only when its turn comes.
 */
#include "engine/core/Objects.h"

#include "engine/core/Object.h"

void Objects::SetActive(const std::vector<Ref<Object>>& objects, bool value) {
    for (const Ref<Object>& each : objects) {
        if (each) each->SetActive(value);
    }
}

void Objects::Destroy(const std::vector<Ref<Object>>& objects) {
    for (const Ref<Object>& each : objects) {
        if (each) each->Destroy();
    }
}
