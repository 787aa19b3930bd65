// The types that the pools themselves need.
#include "tests/framework/engine-binding/TestTypes.cpp"
