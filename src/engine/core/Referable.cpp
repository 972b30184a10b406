/*
 * Gives each Referable a place in two growing tables, one of marks and one of targets, by which a
 * Ref tells whether its target is still there. Places are used again, and the mark moves on each
 * time, so old Refs don't match the newcomer.
 */
#include "engine/core/Referable.h"

#include <algorithm>

#include "engine/core/Ref.h"

namespace {

uint32_t firstMarks[] = {2};
Referable* firstTargets[] = {nullptr};
uint32_t capacity = 1;
uint32_t used = 1;
std::vector<uint32_t>& FreePlaces() {
    // Never destroyed: static references outlive everything else at exit.
    static auto& places = *new std::vector<uint32_t>;
    return places;
}
}

uint32_t* ReferenceMark::marks = firstMarks;
Referable** ReferenceMark::targets = firstTargets;

Referable::Referable() {
    auto& free = FreePlaces();
    if (!free.empty()) {
        place = free.back();
        free.pop_back();
    } else {
        if (used == capacity) {
            // Grows from 1 to 4096, then doubles. Refs keep a place number and no address, so the
            // tables may move.
            const uint32_t larger = capacity < 4096 ? 4096 : capacity * 2;
            auto* marks = new uint32_t[larger]();
            auto** targets = new Referable*[larger]();
            std::copy_n(ReferenceMark::marks, used, marks);
            std::copy_n(ReferenceMark::targets, used, targets);
            // The first tables are static arrays and must not be deleted.
            if (ReferenceMark::marks != firstMarks) {
                delete[] ReferenceMark::marks;
                delete[] ReferenceMark::targets;
            }
            ReferenceMark::marks = marks;
            ReferenceMark::targets = targets;
            capacity = larger;
        }
        place = used++;
    }
    ReferenceMark::targets[place] = this;
}

Referable::~Referable() {
    // Marks are even while the target lives and odd from its destruction until here.
    ReferenceMark::marks[place] = (ReferenceMark::marks[place] & ~1u) + 2;
    ReferenceMark::targets[place] = nullptr;
    FreePlaces().push_back(place);
}

// Mark 4 becomes 5 here and 6 in the destructor: a Ref with 4 stops existing at 5 and loses its
// memory at 6.
void Referable::ReadAsMissing() { ReferenceMark::marks[place] |= 1; }
