/*
 * Reads and writes files in one piece and turns system errors into a Failure with the path.
 * Writing goes through a neighbouring ".part" file that takes the target's place once it is
 * complete.
 */
#include "story/model/package/file.h"

namespace ScriptEngine {

Result<std::string> ReadFile(const std::filesystem::path& path) {
    std::error_code error;
    std::string bytes;
    const auto size = std::filesystem::file_size(path, error);
    if (!error) {
        std::ifstream file(path, std::ios::binary);
        bytes.resize(size);
        // Also fails if the file couldn't be opened or has shrunk since its size was taken.
        if (file.read(bytes.data(), static_cast<std::streamsize>(size))) return bytes;
        error = std::make_error_code(std::errc::io_error);
    }
    return Failure{"The file can't be read: " + error.message(), path.string()};
}

Result<void> WriteFile(const std::filesystem::path& path, std::string_view bytes) {
    const std::filesystem::path part = path.string() + ".part";
    std::error_code error;
    {
        std::ofstream file(part, std::ios::binary);
        file.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
        // Closing flushes the buffer, so the check must come after it to notice a full disk.
        file.close();
        if (!file) error = std::make_error_code(std::errc::io_error);
    }
    if (!error) std::filesystem::rename(part, path, error);
    if (!error) return {};
    // A separate code keeps the first error for the message.
    std::error_code ignored;
    std::filesystem::remove(part, ignored);
    return Failure{"The file can't be written: " + error.message(), path.string()};
}

}  // namespace ScriptEngine
