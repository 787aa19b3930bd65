// Whole numbers of the game wrap around at 32 bits, where plain arithmetic on int would be undefined.
#pragma once

#include <cstdint>

namespace VOSKFramework::Core {

constexpr int Sum(int a, int b) { return static_cast<int>(std::int64_t{a} + b); }
constexpr int Difference(int a, int b) { return static_cast<int>(std::int64_t{a} - b); }
constexpr int Product(int a, int b) { return static_cast<int>(std::int64_t{a} * b); }
constexpr int Quotient(int a, int b) { return static_cast<int>(std::int64_t{a} / b); }

constexpr float Sum(float a, float b) { return a + b; }
constexpr float Difference(float a, float b) { return a - b; }
constexpr float Product(float a, float b) { return a * b; }
constexpr float Quotient(float a, float b) { return a / b; }

}   // namespace VOSKFramework::Core
