# cmake -DPAGE=README.md -DFOLDER=... -P ExtractExample.cmake
# Writes the files of a page's example below FOLDER, and Example.inc, which includes its C++ files.
#   A cpp block is a whole file, which its first line names: `// Scripts/New.h`.
#   A diff block has a part for each file that it changes, headed `--- path`. The part is written without its marks.
cmake_minimum_required(VERSION 3.25)
file(REMOVE_RECURSE ${FOLDER})
file(READ ${PAGE} page)

set(includes "")
set(rest "${page}")
while(rest MATCHES "```cpp\n(// ([^\n]+)\n[^`]*)```(.*)")
  file(WRITE ${FOLDER}/${CMAKE_MATCH_2} "${CMAKE_MATCH_1}")
  string(APPEND includes "#include \"${CMAKE_MATCH_2}\"\n")
  set(rest "${CMAKE_MATCH_3}")
endwhile()
file(WRITE ${FOLDER}/Example.inc "${includes}")

set(rest "${page}")
while(rest MATCHES "\n--- ([^\n]+)((\n[+ ][^\n]*)+)(.*)")
  set(path ${CMAKE_MATCH_1})
  set(rest "${CMAKE_MATCH_4}")
  string(REGEX REPLACE "\n[+ ]" "\n" lines "${CMAKE_MATCH_2}")
  file(WRITE ${FOLDER}/${path} "${lines}\n")
endwhile()
