#include <unistd.h>

#include "core/storage/zip_file_utility.h"
#include "platform/files/files.h"
#include "platform/log.h"
#include "platform/scene/frames.h"
#include "platform/scene/object.h"

// Unpacks in /dev/shm, a folder in memory, because a disk would be much slower.
extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    static const std::filesystem::path folder = fmt::format("/dev/shm/pirou-fuzz-{}", getpid());
    std::filesystem::create_directories(folder);
    Files::Write(folder / "archive", {data, size});
    Object* reader = Object::Find("Reader");
    if (!reader) reader = Object::Create("Reader");
    const TaskHandle unpacking = reader->GetOrAdd<Component>()->Start(
        [](std::filesystem::path archive, std::filesystem::path to) -> Task<> {
            co_await ZipFileUtility::UnZip(archive, to, {}, true);
        }(folder / "archive", folder / "unpacked"));
    while (unpacking.IsRunning()) Frames::Tick();
    std::filesystem::remove_all(folder / "unpacked");
    std::filesystem::remove(folder / "archive");
    if (!std::filesystem::is_empty(folder)) std::abort();  // a file was unpacked outside of "unpacked"
    return 0;
}
