#pragma once

namespace VOSKFramework::Core {

// Marks components and systems whose state lives in the scene. They stay behind when their entity is packed.
class INotCore {};

}   // namespace VOSKFramework::Core
