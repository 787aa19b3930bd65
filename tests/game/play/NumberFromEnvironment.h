#pragma once

#include <cstdlib>
#include <string>

// Lets a test that is short by default be run long, or with another seed.
inline int NumberFromEnvironment(const char* variable, int byDefault) {
    const char* const text = std::getenv(variable);
    return text ? std::stoi(text) : byDefault;
}
