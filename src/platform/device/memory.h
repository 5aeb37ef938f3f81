// The device's memory, and how much of it this program uses. All values are in bytes.
#pragma once

struct Memory {
    std::int64_t used = 0;      // allocated by the program
    std::int64_t heap = 0;      // `used`, plus free blocks that the heap keeps
    std::int64_t resident = 0;  // in RAM, with code and libraries
    std::int64_t device = 0;    // the device's whole RAM

    static constexpr std::int64_t kMegabyte = 1 << 20;

    static Memory Now();
};
