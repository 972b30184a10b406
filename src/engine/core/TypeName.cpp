/*
 * Makes mangled symbols readable; one that can't be demangled comes back unchanged.
 */
#include "engine/core/TypeName.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

std::string TypeName(const std::type_info& type) { return Demangle(type.name()); }

std::string Demangle(const char* symbol) {
    int status = 0;
    // The result is allocated with malloc, hence free as deleter.
    const std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(symbol, nullptr, nullptr, &status), std::free);
    return status == 0 ? name.get() : symbol;
}
