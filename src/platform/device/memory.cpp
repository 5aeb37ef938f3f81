/*
 * Combines glibc's heap counters with Linux's page counts, which are multiplied by the page size
 * to give bytes.
 */
#include "platform/device/memory.h"

#include <malloc.h>
#include <unistd.h>

Memory Memory::Now() {
    const struct mallinfo2 heap = mallinfo2();
    const std::int64_t page = sysconf(_SC_PAGESIZE);
    std::int64_t all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;  // in pages
    // glibc counts blocks with their own mapping only in hblkhd, so both sums add it.
    return {.used = static_cast<std::int64_t>(heap.uordblks + heap.hblkhd),
            .heap = static_cast<std::int64_t>(heap.arena + heap.hblkhd),
            .resident = resident * page,
            .device = sysconf(_SC_PHYS_PAGES) * page};
}
