#pragma once

#include <string>
#include <typeinfo>

/// A type's name as it stands in the code.
std::string TypeName(const std::type_info& type);
/// The same for any symbol of the program.
std::string Demangle(const char* symbol);
