// For the .cpp files of this folder: SDL's errors become exceptions.
#pragma once

#include <SDL.h>

#include <stdexcept>
#include <string>

namespace engine {

inline void CheckSdl(int result) {
    if (result < 0) throw std::runtime_error(std::string("the picture can't be drawn: ") + SDL_GetError());
}

template <class T> T* CheckSdl(T* result) {
    if (!result) CheckSdl(-1);
    return result;
}

}   // namespace engine
