// The build makes this file hold the test framework's own code and its main().
#include <doctest/doctest.h>
