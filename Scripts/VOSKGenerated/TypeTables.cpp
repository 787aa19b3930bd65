#include <ListedTypes.h>   // made by CMake: the headers of all components and systems

#define COMPONENT_LIST "Scripts/VOSKGenerated/Components.inc"
#define SYSTEM_LIST "Scripts/VOSKGenerated/Systems.inc"
#include "framework/core/types/TypeTables.inc"
