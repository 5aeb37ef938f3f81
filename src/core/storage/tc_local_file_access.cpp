#include "core/storage/tc_local_file_access.h"

#include "platform/files/files.h"
#include "platform/run_state.h"
#include "platform/scene/background.h"

namespace Tacet::TcLocalFileAccess {

namespace {

constexpr std::size_t kMostWrites = 3;

RunState<std::set<std::filesystem::path>> beingWritten;

}  // namespace

Task<std::error_code> WriteAsync(std::filesystem::path file, std::shared_ptr<const std::string> bytes) {
    while (!beingWritten->contains(file) && beingWritten->size() >= kMostWrites) co_await NextFrame{};
    if (!beingWritten->insert(file).second)
        co_return std::make_error_code(std::errc::device_or_resource_busy);
    const auto leave = [&file](const void*) { beingWritten->erase(file); };
    const std::unique_ptr<const void, decltype(leave)> place(&file, leave);  // also when the task is stopped

    const auto write = [file, bytes] { return Files::Replace(file, *bytes); };
    co_return co_await Background(write);
}

Task<std::optional<std::string>> ReadAsync(std::filesystem::path file) {
    const auto read = [file] { return Files::Read(file); };
    co_return co_await Background(read);
}

}  // namespace Tacet::TcLocalFileAccess
