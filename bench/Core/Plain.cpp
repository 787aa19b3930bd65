/*
 * Defines the counting class out of its callers' sight, leaving them only the virtual call.
 */
#include "bench/Core/Plain.h"

namespace {

struct Counting final : Plain {
    void Call(const int& number) override { sum += number; }
};

}   // namespace

std::unique_ptr<Plain> MakePlain() { return std::make_unique<Counting>(); }
