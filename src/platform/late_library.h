// Parts of the app that stand on large libraries are libraries of their own, loaded when they are first
// needed: the start doesn't wait for them.
#pragma once

namespace LateLibrary {

// The function in it that gives out the part; null, and told in the log, where the library can't be loaded.
void* FindFunction(const char* file, const char* name);

template <class Part>
Part* Find(const char* file, const char* name) {
    void* find = FindFunction(file, name);
    return find ? reinterpret_cast<Part* (*)()>(find)() : nullptr;
}

}  // namespace LateLibrary
