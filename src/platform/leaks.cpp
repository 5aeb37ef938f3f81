#include "platform/leaks.h"

// These functions only exist in builds with the leak sanitizer.
extern "C" [[gnu::weak]] void __lsan_disable();
extern "C" [[gnu::weak]] void __lsan_enable();

AllowedLeaks::AllowedLeaks() {
    if (__lsan_disable) __lsan_disable();
}

AllowedLeaks::~AllowedLeaks() {
    if (__lsan_enable) __lsan_enable();
}

// Leaks in the system's libraries that the leak sanitizer ignores. Matching a leak against this list takes
// longer than most tests, so frequent leaks use AllowedLeaks instead.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig\nleak:libWPEWebKit\n"; }
