// Options that the sanitizers read when a program starts, so that no script has to set them.
extern "C" {

const char* __asan_default_options() {
    return "detect_leaks=1:strict_string_checks=1";
}

const char* __ubsan_default_options() {
    return "print_stacktrace=1";
}

// Leaks that aren't reported: foreign libraries keep this memory until the program ends. Nothing of our own belongs
// here.
const char* __lsan_default_suppressions() {
    return "leak:libSDL2\n"
           "leak:_dri.so\n"
           "leak:libEGL\n"
           "leak:libGLX\n"
           "leak:libLLVM\n"
           "leak:libdbus\n";
}

#ifdef __SANITIZE_ADDRESS__
// Keeps libraries loaded until the end: the leak report couldn't name one that had been unloaded.
int dlclose(void*) {
    return 0;
}
#endif

}  // extern "C"
