if(NOT CMAKE_CXX_COMPILER_ID STREQUAL "Clang" OR CMAKE_CXX_COMPILER_VERSION VERSION_LESS 19)
  message(FATAL_ERROR "The game needs clang 19 or a newer one, which ./play and ./test install.")
endif()

option(WARNINGS_ARE_ERRORS "Stop at a warning" OFF)
option(FUZZ "Instrument all code for libFuzzer, and add the targets in tests/fuzz" OFF)
option(UNITY "Compile the sources of a folder as one unit" ON)
set(CCACHE "" CACHE STRING "A compiler cache, such as ccache, for those who switch between branches often")

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
include_directories(${CMAKE_SOURCE_DIR})
# Debian's libstdc++ 12 uses a deprecated function of its own in std::stable_sort.
add_compile_options(-Wall -Wextra -Wno-overloaded-virtual -Wno-missing-field-initializers -Wno-deprecated-declarations)
# An update of the system gives its headers new dates, mostly without new content. Precompiled headers stay valid then.
add_compile_options("SHELL:-Xclang -fno-pch-timestamp")
if(WARNINGS_ARE_ERRORS)
  add_compile_options(-Werror)
endif()
if(FUZZ)
  add_compile_options(-fsanitize=fuzzer-no-link)
  add_link_options(-fsanitize=fuzzer-no-link)
endif()
add_link_options(-fuse-ld=lld)

# A compiler cache works best with one object for each source, and precompiled headers would stop build folders from
# sharing it.
if(CCACHE)
  set(CMAKE_CXX_COMPILER_LAUNCHER ${CCACHE})
  set(CMAKE_DISABLE_PRECOMPILE_HEADERS ON)
  set(UNITY OFF)
endif()
