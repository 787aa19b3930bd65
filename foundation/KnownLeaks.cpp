// Leaks in other people's libraries, which the address sanitizer would blame on our programs.

#if defined(__SANITIZE_ADDRESS__) || __has_feature(address_sanitizer)

// SDL looks for a D-Bus session. Where there is a display but no session, libdbus loses 1032 bytes in trying to start
// one.
extern "C" const char* __lsan_default_suppressions() { return "leak:libdbus-1.so\n"; }

#endif
