// Loads large parts of the app from libraries of their own when they are first needed, so that the app starts
// faster.
#pragma once

namespace LazyLibrary {

// Returns the library's function that returns the part. Null, with an error in the log, if the library can't
// be loaded.
void* FindFunction(const char* file, const char* name);

template <class Part>
Part* Find(const char* file, const char* name) {
    void* find = FindFunction(file, name);
    return find ? reinterpret_cast<Part* (*)()>(find)() : nullptr;
}

}  // namespace LazyLibrary
