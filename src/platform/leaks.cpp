#include "platform/leaks.h"

// Only the leak sanitizer has them.
extern "C" [[gnu::weak]] void __lsan_disable();
extern "C" [[gnu::weak]] void __lsan_enable();

AllowedLeaks::AllowedLeaks() {
    if (__lsan_disable) __lsan_disable();
}

AllowedLeaks::~AllowedLeaks() {
    if (__lsan_enable) __lsan_enable();
}

// What it is told to overlook: tables of the system's libraries. To tell whose a leak is takes longer than
// most tests, so that what often comes is `AllowedLeaks`.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig\nleak:libWPEWebKit\n"; }
