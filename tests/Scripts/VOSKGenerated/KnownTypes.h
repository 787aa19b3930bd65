// What the tests of the type lists pin. A type that is added later is none of their business.
#pragma once

#include "foundation/Files.h"

#include <iterator>
#include <map>
#include <set>
#include <sstream>
#include <string>

using FactsByType = std::map<std::string, std::set<std::string>, std::less<>>;

// The lines of KnownTypes.txt, each a name and its facts: `HealthComponent component tag=314 row=Component`.
inline FactsByType KnownTypes() {
    FactsByType types;
    std::istringstream lines(foundation::ReadFile(SOURCE_FOLDER "/tests/Scripts/VOSKGenerated/KnownTypes.txt"));
    for (std::string line, name; std::getline(lines, line);)
        if (std::istringstream words(line); words >> name && name != "#")
            types[name] = {std::istream_iterator<std::string>(words), {}};
    return types;
}
