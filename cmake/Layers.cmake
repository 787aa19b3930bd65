# Slow headers are precompiled twice: once for all layers, and once with GoogleTest for all tests.
# Precompiled JSON saves the sources that build field tables its parsing; tools/check-includes keeps it out of headers.
set(HEAVY_HEADERS <algorithm> <chrono> <coroutine> <filesystem> <functional> <map> <memory> <optional> <ranges> <set>
  <span> <string> <unordered_map> <unordered_set> <variant> <vector>
  <glm/gtc/quaternion.hpp> <glm/mat4x4.hpp> <glm/vec2.hpp> <glm/vec4.hpp> <nlohmann/json.hpp>)
function(share_headers name owner)
  if(TARGET ${owner} AND NOT name STREQUAL owner)
    target_precompile_headers(${name} REUSE_FROM ${owner})
  else()
    target_precompile_headers(${name} PRIVATE ${ARGN})
  endif()
endfunction()

# Compiles the sources of a folder as one unit. Most of the compiler's time goes into the same templates and inline
# functions for each source, and a unit pays for them once. A folder below the third level, such as game/systems/UI/Lobby,
# joins the one above it; tests/ does not count as a level. So file-local names must differ within such a folder.
function(compile_by_folder name)
  set_target_properties(${name} PROPERTIES UNITY_BUILD ${UNITY} UNITY_BUILD_MODE GROUP)
  foreach(source ${ARGN})
    string(REGEX MATCH "^(tests/)?[^/]+/([^/]+/)?([^/]+/)?" folder ${source})
    string(MAKE_C_IDENTIFIER ${folder} group)
    set_source_files_properties(${source} PROPERTIES UNITY_GROUP ${group})
  endforeach()
endfunction()

# Builds a folder as a static library: add_layer(framework-core framework/core LINKS foundation).
#   LINKS      the layers whose headers it may include; tools/check-includes enforces this
#   LIBRARIES  third-party libraries
#   WITHOUT    patterns of paths below the folder that belong to another layer
# Layers are linked as whole archives: data types register themselves, so the linker may see no reference to them.
function(add_layer name folder)
  cmake_parse_arguments(LAYER "" "" "LINKS;LIBRARIES;WITHOUT" ${ARGN})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} ${folder}/*.cpp)
  foreach(other ${LAYER_WITHOUT})
    list(FILTER sources EXCLUDE REGEX "^${folder}/${other}")
  endforeach()
  add_library(${name} STATIC ${sources})
  compile_by_folder(${name} ${sources})
  if(name STREQUAL "foundation" OR LAYER_LINKS)
    share_headers(${name} foundation ${HEAVY_HEADERS})
  endif()
  target_link_libraries(${name} PUBLIC ${LAYER_LIBRARIES})
  foreach(other ${LAYER_LINKS})
    target_link_libraries(${name} PUBLIC $<LINK_LIBRARY:WHOLE_ARCHIVE,${other}>)
  endforeach()
endfunction()

# Builds tests/<folder> as one test program, linked to the given layers: add_tests(engine/ui engine-ui).
function(add_tests folder)
  cmake_parse_arguments(TESTS "" "" "WITHOUT" ${ARGN})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} tests/${folder}/*.cpp)
  foreach(other ${TESTS_WITHOUT})
    list(FILTER sources EXCLUDE REGEX "^tests/${folder}/${other}")
  endforeach()
  string(REPLACE "/" "-" name tests-${folder})
  add_executable(${name} ${sources})
  compile_by_folder(${name} ${sources})
  target_compile_options(${name} PRIVATE $<$<CONFIG:Debug>:-O0>)   # optimising a test takes longer than running it
  foreach(layer ${TESTS_UNPARSED_ARGUMENTS})
    target_link_libraries(${name} PRIVATE $<LINK_LIBRARY:WHOLE_ARCHIVE,${layer}>)
  endforeach()
  target_link_libraries(${name} PRIVATE GTest::gmock GTest::gtest_main)
  share_headers(${name} tests-foundation ${HEAVY_HEADERS} <gmock/gmock.h> <gtest/gtest.h>)
  target_compile_definitions(${name} PRIVATE SOURCE_FOLDER="${CMAKE_SOURCE_DIR}")
  if(folder MATCHES "^game/")
    run_in_shards(${folder} ${name})
  else()
    add_test(NAME ${folder} COMMAND ${name} --gtest_brief=1)
  endif()
endfunction()

# The game's tests are the slow ones, so each of eight processes takes every eighth test of a program. CTest starts the
# highest cost first: the program that is declared last, whose tests play longest.
function(run_in_shards folder program)
  get_directory_property(earlier TESTS)
  list(LENGTH earlier cost)
  foreach(shard RANGE 7)
    add_test(NAME ${folder}:${shard} COMMAND ${program} --gtest_brief=1)
    set_tests_properties(${folder}:${shard} PROPERTIES
      ENVIRONMENT "GTEST_TOTAL_SHARDS=8;GTEST_SHARD_INDEX=${shard}" COST ${cost})
  endforeach()
endfunction()

# A benchmark is one file in bench/, plus the sources in the folder of the same name. To build all benchmarks:
# tools/build release benchmarks
function(add_benchmark name)
  find_package(benchmark QUIET)   # optional: the game builds without it
  if(NOT benchmark_FOUND OR NOT CMAKE_BUILD_TYPE STREQUAL "Release")
    return()
  endif()
  file(GLOB others CONFIGURE_DEPENDS bench/${name}/*.cpp)
  add_executable(bench-${name} EXCLUDE_FROM_ALL bench/${name}.cpp ${others})
  foreach(layer ${ARGN})
    target_link_libraries(bench-${name} PRIVATE $<LINK_LIBRARY:WHOLE_ARCHIVE,${layer}>)
  endforeach()
  target_link_libraries(bench-${name} PRIVATE benchmark::benchmark_main)
  target_compile_definitions(bench-${name} PRIVATE SOURCE_FOLDER="${CMAKE_SOURCE_DIR}")
  if(NOT TARGET benchmarks)
    add_custom_target(benchmarks)
  endif()
  add_dependencies(benchmarks bench-${name})
endfunction()
