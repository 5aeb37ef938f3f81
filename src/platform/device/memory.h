// How much memory there is, and how much of it this program takes.
#pragma once

struct Memory {
    std::int64_t used = 0;      // bytes, as all of them: what the program has asked for
    std::int64_t heap = 0;      // ... and keeps ready for itself
    std::int64_t resident = 0;  // with its code and its libraries
    std::int64_t device = 0;

    static constexpr std::int64_t kMegabyte = 1 << 20;

    static Memory Now();
};
