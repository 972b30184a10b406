#pragma once

#include <map>
#include <string>

/// All sources below a folder, by path, without what documents them: that may show anything.
std::map<std::string, std::string> ReadSources(const std::string& folder);
