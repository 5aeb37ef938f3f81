// Loads large parts of the app from libraries of their own when they are first needed, so that the app starts
// faster.
#pragma once

namespace LazyLibrary {

// Loads the library `file` and returns its function `name`. Null, with an error in the log, if that fails.
void* FindFunction(const char* file, const char* name);

// Returns the object that the library's function `name` returns, or null if the library can't be loaded.
template <class Part>
Part* FindObject(const char* file, const char* name) {
    void* find = FindFunction(file, name);
    return find ? reinterpret_cast<Part* (*)()>(find)() : nullptr;
}

}  // namespace LazyLibrary
