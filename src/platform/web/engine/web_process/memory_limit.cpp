// Loaded by each process that draws a page: ends the process if it uses more memory than a page may. The
// engine's own memory check isn't enough, because a script that never pauses delays it.

#include <glib.h>
#include <unistd.h>

#include <thread>

namespace {

constexpr auto kPause = std::chrono::milliseconds(100);

void EndAt(std::size_t bytes) {
    const auto page = static_cast<std::size_t>(sysconf(_SC_PAGESIZE));
    std::size_t reserved = 0, used = 0;  // in pages of the system's memory
    while (used * page <= bytes) {
        std::this_thread::sleep_for(kPause);
        std::ifstream("/proc/self/statm") >> reserved >> used;
    }
    _exit(1);
}

}  // namespace

// Version 1.1 of the engine calls this function, version 2.0 calls the next one.
extern "C" __attribute__((visibility("default"))) void webkit_web_extension_initialize_with_user_data(
    void* /*extension*/, GVariant* most) {
    std::thread(EndAt, g_variant_get_uint64(most)).detach();
}
extern "C" __attribute__((visibility("default"))) void webkit_web_process_extension_initialize_with_user_data(
    void* extension, GVariant* most) {
    webkit_web_extension_initialize_with_user_data(extension, most);
}
