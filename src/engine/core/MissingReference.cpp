#include "engine/core/MissingReference.h"

#include <dlfcn.h>
#include <execinfo.h>

#include "engine/core/ComponentType.h"
#include "engine/core/Ref.h"
#include "engine/core/TypeName.h"

namespace {

/// The innermost operation that has a name, but for those of references themselves.
std::string Caller() {
    void* addresses[24];
    const int count = backtrace(addresses, 24);
    for (int i = 1; i < count; ++i) {
        Dl_info place{};
        // Where it goes on may already belong to the next operation.
        if (!dladdr(static_cast<char*>(addresses[i]) - 1, &place) || !place.dli_sname) continue;
        const std::string name = Demangle(place.dli_sname);
        if (!name.starts_with("Ref<") && !name.starts_with("ThrowMissing(")) return name.substr(0, name.find('('));
    }
    return "";
}
}

void ThrowMissing(const std::type_info& type, const ReferenceMark& reference, bool wasSet) {
    const std::string field = ComponentType::DescribeFieldAt(&reference);
    const std::string caller = Caller();
    throw MissingReference("The " + TypeName(type) + (field.empty() ? "" : " that is " + field) + (caller.empty() ? "" : ", used by " + caller + ",") +
                           (wasSet ? " is gone." : " was never set."));
}
