// What the core is measured against: virtual calls to a class that the compiler does not see into.
#pragma once

#include <memory>
#include <vector>

struct Plain {
    virtual ~Plain() = default;
    virtual void Call(const int& number) = 0;
    int sum = 0;
    int padding[9] = {};   // about the size of a component with its data
};

std::unique_ptr<Plain> MakePlain();
