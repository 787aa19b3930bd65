// Leaks in other people's libraries, which the address sanitizer would blame on our programs.

#if defined(__SANITIZE_ADDRESS__) || __has_feature(address_sanitizer)

// SDL looks for a D-Bus session. Where there is a display but no session, libdbus loses 1032 bytes in trying to start
// one. Mesa, the graphics driver, loses some kilobytes while it fills its shader cache, and some for each window.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libdbus-1.so\n"
           "leak:libgallium\n"
           "leak:libGLX_mesa\n"
           "leak:libEGL_mesa\n";
}

#endif
