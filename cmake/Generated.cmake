# Sources that the build writes into build/<preset>/generated. Those of the game are rewritten only when they change.

# Writes ListedTypes.h, which includes every header that matches one of the patterns.
function(generate_listed_types layer)
  file(GLOB_RECURSE headers CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} ${ARGN})
  list(TRANSFORM headers REPLACE ".+" "#include \"\\0\"\n")
  string(CONCAT headers ${headers})
  file(CONFIGURE OUTPUT generated/ListedTypes.h CONTENT "${headers}")
  target_include_directories(${layer} PRIVATE ${CMAKE_BINARY_DIR}/generated)
endfunction()

# Writes DocumentationRows.inc from the `/// [Tags] comment` lines in the given folders, and CommandNames.inc from the
# commands that they declare. The step runs in every build: reading all sources is quicker than having CMake watch them.
function(generate_documentation_rows layer)
  set(folder ${CMAKE_BINARY_DIR}/generated)
  add_custom_target(documentation-rows
    COMMAND gather-documentation ${folder} Scripts/VOSKGenerated ${ARGN}
    BYPRODUCTS ${folder}/DocumentationRows.inc ${folder}/CommandNames.inc
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
    COMMENT "Gathering documentation rows")
  add_dependencies(${layer} documentation-rows)
  target_include_directories(${layer} PUBLIC ${folder})   # the code generator reads the commands
endfunction()

# Writes the README's example into readme/. The program finds these files before any of the same path in the tree.
function(generate_readme_example program)
  set(folder ${CMAKE_BINARY_DIR}/generated/readme)
  add_custom_command(OUTPUT ${folder}/Example.inc
    COMMAND ${CMAKE_COMMAND} -DPAGE=README.md -DFOLDER=${folder} -P cmake/ExtractExample.cmake
    DEPENDS README.md cmake/ExtractExample.cmake
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
    COMMENT "Extracting the README's example")
  add_custom_target(readme-example DEPENDS ${folder}/Example.inc)
  add_dependencies(${program} readme-example)
  target_include_directories(${program} BEFORE PRIVATE ${folder} ${CMAKE_BINARY_DIR}/generated)
  target_compile_definitions(${program} PRIVATE EXAMPLE_FOLDER="${folder}")
endfunction()
