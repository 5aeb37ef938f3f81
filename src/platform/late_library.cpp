/*
 * Opens a library and looks up one function in it. The library is never closed, so the function
 * stays usable.
 */
#include "platform/late_library.h"

#include <dlfcn.h>

#include "platform/leaks.h"
#include "platform/log.h"

void* LateLibrary::FindFunction(const char* file, const char* name) {
    const AllowedLeaks tables;  // of the libraries that come with it
    void* library = dlopen(file, RTLD_NOW | RTLD_LOCAL);
    void* function = library ? dlsym(library, name) : nullptr;
    if (!function) Log::Error("A part of the app is missing: {}", dlerror());
    return function;
}
