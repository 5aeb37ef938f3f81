#include "platform/files/files.h"

#include <fcntl.h>
#include <unistd.h>

#include <mutex>

namespace {

// The temporary file next to a file that is being written. Threads that write the same file use different
// ones. If a crash leaves one, the next write replaces it.
class Part {
public:
    explicit Part(const std::filesystem::path& file) {
        const std::lock_guard lock(mutex_);
        int number = 0;
        do {
            path_ = file;
            path_ += fmt::format(".{}.part", ++number);
        } while (!taken_.insert(path_).second);
    }
    ~Part() {
        std::error_code ignored;  // the file is missing if Write has renamed it
        std::filesystem::remove(path_, ignored);
        const std::lock_guard lock(mutex_);
        taken_.erase(path_);
    }
    Part(const Part&) = delete;

    const std::filesystem::path& Path() const { return path_; }

private:
    static inline std::mutex mutex_;
    static inline std::set<std::filesystem::path> taken_;
    std::filesystem::path path_;
};

std::error_code LastError() { return {errno, std::generic_category()}; }

// Writes to a file that was just opened, and closes it. Waits for the disk if `waits` is set.
std::error_code WriteAll(int descriptor, std::string_view bytes, bool waits = true) {
    if (descriptor < 0) return LastError();
    std::error_code error;
    while (!bytes.empty() && !error) {
        const ssize_t written = write(descriptor, bytes.data(), bytes.size());
        if (written >= 0)
            bytes.remove_prefix(static_cast<std::size_t>(written));
        else if (errno != EINTR)
            error = LastError();
    }
    if (!error && waits && fsync(descriptor) != 0) error = LastError();
    if (close(descriptor) != 0 && !error) error = LastError();
    return error;
}

}  // namespace

namespace Files {

std::optional<std::filesystem::path> ResolveInside(const std::filesystem::path& folder,
                                                   std::string_view name) {
    std::filesystem::path relative = std::filesystem::path(name).lexically_normal();
    if (!relative.has_filename()) relative = relative.parent_path();  // turns "name/" into "name"
    if (folder.empty() || relative.empty() || relative.is_absolute() || name.find('\0') != name.npos)
        return std::nullopt;
    if (relative == "." || *relative.begin() == "..") return std::nullopt;
    return folder / relative;
}

std::optional<std::string> Read(const std::filesystem::path& file) {
    std::error_code ignored;
    return Read(file, ignored);
}

std::optional<std::string> Read(const std::filesystem::path& file, std::error_code& error) {
    const std::filesystem::file_type type = std::filesystem::status(file, error).type();
    if (type == std::filesystem::file_type::not_found) error.clear();
    if (error || type == std::filesystem::file_type::not_found) return std::nullopt;
    error = std::make_error_code(std::errc::io_error);
    if (type != std::filesystem::file_type::regular) return std::nullopt;
    std::ifstream stream(file, std::ios::binary | std::ios::ate);
    if (!stream) return std::nullopt;
    std::string bytes(static_cast<std::size_t>(stream.tellg()), '\0');
    stream.seekg(0);
    if (!stream.read(bytes.data(), static_cast<std::streamsize>(bytes.size()))) return std::nullopt;
    error.clear();
    return bytes;
}

std::error_code Write(const std::filesystem::path& file, std::string_view bytes, ReadAccess readers,
                      Durability durability) {
    const Part part(file);
    std::error_code error;
    const std::filesystem::path folder = std::filesystem::absolute(file, error).parent_path();
    if (!error) std::filesystem::create_directories(folder, error);
    if (!error && std::filesystem::space(folder, error).available <= bytes.size())
        error = std::make_error_code(std::errc::no_space_on_device);
    const mode_t mode = readers == ReadAccess::Owner ? 0600 : 0644;
    if (!error)
        error = WriteAll(open(part.Path().c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, mode), bytes,
                         durability == Durability::PowerCut);
    if (!error) std::filesystem::rename(part.Path(), file, error);
    return error;
}

std::error_code PrepareFolder(const std::filesystem::path& folder) {
    constexpr std::size_t kRoom = 64 * 1024;  // bytes; a disk with less space counts as full
    std::error_code error;
    std::filesystem::create_directories(folder, error);
    if (error) return error;
    std::string trial = folder / "trial-XXXXXX";  // mkostemp replaces the X's by a unique name
    const int file = mkostemp(trial.data(), O_CLOEXEC);
    if (file < 0) return LastError();
    unlink(trial.c_str());  // before writing, so that a crash can't leave the file behind
    return WriteAll(file, std::string(kRoom, '\0'));
}

}  // namespace Files
