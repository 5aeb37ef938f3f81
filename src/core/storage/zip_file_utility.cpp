#include "core/storage/zip_file_utility.h"

#include <zip.h>

#include <atomic>

#include "platform/files/files.h"
#include "platform/log.h"
#include "platform/scene/thread_pool.h"

namespace {

constexpr std::size_t kMostBytes = std::size_t{256} << 20;  // bytes of all unpacked files
constexpr int kMostFiles = 4000;                            // even empty files take time and space

// Reported by the thread that unpacks to the main thread.
struct Progress {
    std::atomic<int> done = 0, total = 0;
    std::atomic<bool> ended = false;
    bool succeeded = false;  // valid once `ended` is set
};

struct Closer {
    void operator()(zip_t* archive) const { zip_discard(archive); }
    void operator()(zip_file_t* entry) const { zip_fclose(entry); }
};
using Archive = std::unique_ptr<zip_t, Closer>;

// `room`: how many bytes the remaining files may have.
std::string Unpack(zip_t* archive, int number, const std::filesystem::path& folder, bool overwrite,
                   std::size_t& room) {
    const std::string name = zip_get_name(archive, number, 0);
    if (name.ends_with('/')) return "";  // a folder, which is created with its first file
    const auto file = Files::ResolveInside(folder, name);
    if (!file) return "a file name leads out of the folder";
    if (!overwrite && std::filesystem::exists(*file)) return "";

    const std::unique_ptr<zip_file_t, Closer> entry(zip_fopen_index(archive, number, 0));
    if (!entry) return zip_strerror(archive);
    // Doesn't reserve memory for the size that the archive claims, because it may be wrong.
    std::string bytes;
    std::array<char, 1 << 16> chunk{};
    zip_int64_t read = 0;
    while (bytes.size() <= room && (read = zip_fread(entry.get(), chunk.data(), chunk.size())) > 0)
        bytes.append(chunk.data(), static_cast<std::size_t>(read));
    if (read < 0) return zip_file_strerror(entry.get());
    if (bytes.size() > room) return "its files are too large";
    room -= bytes.size();
    const std::error_code error = Files::Write(*file, bytes);
    return error ? error.message() : "";
}

// Returns an error message, or an empty text if it succeeds.
std::string UnZipTask(const std::filesystem::path& path, const std::filesystem::path& folder, bool overwrite,
                      Progress& progress) {
    int error = 0;
    const Archive archive(zip_open(path.c_str(), ZIP_RDONLY, &error));
    if (!archive) return fmt::format("the archive can't be opened ({})", error);
    progress.total = static_cast<int>(zip_get_num_entries(archive.get(), 0));
    if (progress.total > kMostFiles) return "it has too many files";
    std::size_t room = kMostBytes;
    for (int i = 0; i < progress.total; ++i) {
        const std::string fault = Unpack(archive.get(), i, folder, overwrite, room);
        if (!fault.empty()) return fault;
        ++progress.done;
    }
    return "";
}

}  // namespace

namespace ZipFileUtility {

Task<bool> UnZip(std::filesystem::path archive, std::filesystem::path folder,
                 std::function<void(int done, int total)> onProgress, bool overwrite) {
    const auto progress = std::make_shared<Progress>();
    ThreadPool::Run([archive, folder, overwrite, progress] {
        const std::string fault = UnZipTask(archive, folder, overwrite, *progress);
        if (!fault.empty()) Log::Warning("Unzip failed: {}", fault);
        progress->succeeded = fault.empty();
        progress->ended = true;
    });
    int told = -1;
    while (true) {
        const bool ended = progress->ended;
        const int done = progress->done, total = progress->total;
        if (onProgress && total > 0 && done != std::exchange(told, done)) onProgress(done, total);
        if (ended) co_return progress->succeeded;
        co_await NextFrame{};
    }
}

}  // namespace ZipFileUtility
