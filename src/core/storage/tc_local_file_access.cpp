#include "core/storage/tc_local_file_access.h"

#include "platform/files/files.h"
#include "platform/scene/background.h"
#include "platform/scene/one_at_a_time.h"

namespace Tacet::TcLocalFileAccess {

namespace {

constexpr std::size_t kMostWrites = 3;

TakenFiles beingWritten;

}  // namespace

Task<std::error_code> WriteAsync(std::filesystem::path file, std::shared_ptr<const std::string> bytes) {
    while (!beingWritten->contains(file) && beingWritten->size() >= kMostWrites) co_await NextFrame{};
    OneForEachFile place(beingWritten);
    if (!place.Take({file})) co_return std::make_error_code(std::errc::device_or_resource_busy);

    const auto write = [file, bytes] { return Files::Replace(file, *bytes); };
    co_return co_await Background(write);
}

Task<std::optional<std::string>> ReadAsync(std::filesystem::path file) {
    const auto read = [file] { return Files::Read(file); };
    co_return co_await Background(read);
}

}  // namespace Tacet::TcLocalFileAccess
