// The types of the binding and of its tests.
#include "tests/framework/engine-binding/TestTypes.cpp"
