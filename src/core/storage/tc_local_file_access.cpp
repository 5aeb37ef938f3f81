/*
 * Runs whole-file reads and writes on a background thread, and limits the writes with a shared set
 * of locked paths.
 */
#include "core/storage/tc_local_file_access.h"

#include "platform/files/files.h"
#include "platform/scene/run_in_background.h"
#include "platform/scene/task_lock.h"

namespace Tacet::TcLocalFileAccess {

namespace {

constexpr std::size_t kMostWrites = 3;

LockedFiles beingWritten;

}  // namespace

// A file that is already being written skips the wait and fails at once. Between the last check
// and the lock there is no co_await, so no other task on the main thread can take the place.
Task<std::error_code> WriteAsync(std::filesystem::path file, std::shared_ptr<const std::string> bytes) {
    while (!beingWritten->contains(file) && beingWritten->size() >= kMostWrites) co_await NextFrame{};
    TaskFileLock place(beingWritten);
    if (!place.TryLock({file})) co_return std::make_error_code(std::errc::device_or_resource_busy);

    const auto write = [file, bytes] { return Files::Write(file, *bytes); };
    co_return co_await RunInBackground(write);
}

Task<std::optional<std::string>> ReadAsync(std::filesystem::path file) {
    const auto read = [file] { return Files::Read(file); };
    co_return co_await RunInBackground(read);
}

}  // namespace Tacet::TcLocalFileAccess
