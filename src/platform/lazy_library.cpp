/*
 * Loads a library while the app runs and finds a function in it.
 */
#include "platform/lazy_library.h"

#include <dlfcn.h>

#include "platform/leaks.h"
#include "platform/log.h"

void* LazyLibrary::FindFunction(const char* file, const char* name) {
    const AllowedLeaks tables;  // for tables that the loaded libraries never free
    void* library = dlopen(file, RTLD_NOW | RTLD_LOCAL);
    // Skipped if dlopen failed, so that dlerror below still describes that failure.
    void* function = library ? dlsym(library, name) : nullptr;
    if (!function) Log::Error("Can't load a part of the app: {}", dlerror());
    return function;
}
