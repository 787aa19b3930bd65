# Sources that the build writes into build/<preset>/generated. Each is rewritten only when its content changes.

# Writes ListedTypes.h, which includes every header that matches one of the patterns.
function(generate_listed_types layer)
  file(GLOB_RECURSE headers CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} ${ARGN})
  list(TRANSFORM headers REPLACE ".+" "#include \"\\0\"\n")
  string(CONCAT headers ${headers})
  file(CONFIGURE OUTPUT generated/ListedTypes.h CONTENT "${headers}")
  target_include_directories(${layer} PRIVATE ${CMAKE_BINARY_DIR}/generated)
endfunction()

# Writes DocumentationRows.inc from the `/// [Tags] comment` lines in the given folders. The step runs in every build:
# reading all sources is quicker than having CMake watch them.
function(generate_documentation_rows layer)
  set(rows ${CMAKE_BINARY_DIR}/generated/DocumentationRows.inc)
  add_custom_target(documentation-rows
    COMMAND gather-documentation ${rows} Scripts/VOSKGenerated ${ARGN}
    BYPRODUCTS ${rows}
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
    COMMENT "Gathering documentation rows")
  add_dependencies(${layer} documentation-rows)
  target_include_directories(${layer} PRIVATE ${CMAKE_BINARY_DIR}/generated)
endfunction()
