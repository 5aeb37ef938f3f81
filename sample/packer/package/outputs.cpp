/*
 * Builds the output files that are out of date and swaps them into the target folder. WriteOutputs
 * compares each output's checksum with the saved one and makes a Job for those that differ. An
 * OutputBuilder runs the jobs on several threads in a scratch folder, and ReplaceFiles moves the
 * results over once they have been made without a mistake. Until then the target and the saved
 * checksums stay as they were.
 */
#include "sample/packer/package/outputs.h"

#include <atomic>
#include <mutex>
#include <thread>

#include "platform/files/files.h"

namespace StoryPacker {
namespace {

namespace fs = std::filesystem;
using ScriptEngine::Failure;
using ScriptEngine::Result;

// A new version of the packer may write different files, so it rebuilds all of them.
std::size_t ChecksumOfPacker() {
    // Hashes the running program itself, once per run.
    static const std::size_t sum = std::hash<std::string>()(Files::Read("/proc/self/exe").value_or(""));
    return sum;
}

// An error while looking counts as "not there" and doesn't throw.
bool IsThere(const fs::path& file) {
    std::error_code none;
    return fs::exists(file, none);
}

// The checksums of the output files' sources. They are saved in a file next to the target folder.
class Checksums {
public:
    explicit Checksums(const fs::path& target) : file_(target.string() + ".sums") {
        std::ifstream stream(file_);
        std::string name;
        // A line is a checksum, one space and a path, as Save writes it. Because ignore() skips
        // just that space and getline takes the rest, paths may contain spaces. If the file is
        // missing, no checksum is known and every output is built.
        for (std::size_t sum = 0; stream >> sum && stream.ignore() && std::getline(stream, name);)
            checksums_[name] = sum;
    }

    bool Has(const fs::path& name, std::size_t sum) const {
        const auto known = checksums_.find(name);
        return known != checksums_.end() && known->second == sum;
    }
    const std::map<fs::path, std::size_t>& All() const { return checksums_; }

    void Remove(const fs::path& name) { checksums_.erase(name); }
    void Set(const fs::path& name, std::size_t sum) { checksums_[name] = sum; }
    std::error_code Save() const {
        std::string text;
        for (const auto& [name, sum] : checksums_) text += fmt::format("{} {}\n", sum, name.string());
        return Files::Write(file_, text);
    }

private:
    fs::path file_;
    std::map<fs::path, std::size_t> checksums_;
};

struct Job {
    fs::path name;
    // Points into the Outputs that WriteOutputs was given, so those must outlive the job.
    const Output* output;
    std::size_t sum;
};

class OutputBuilder {
public:
    OutputBuilder(const std::vector<Job>& jobs, const fs::path& folder, Mistakes& mistakes)
        : jobs_(jobs), folder_(folder), mistakes_(mistakes) {}

    void Run() {
        // hardware_concurrency() may return 0, hence the lower limit of 1. There are no more
        // threads than jobs: 3 jobs on 8 cores start 3.
        const std::size_t workers =
            std::min<std::size_t>(std::max(1U, std::thread::hardware_concurrency()), jobs_.size());
        // The threads are joined when this vector is destroyed, so Run returns after the last job
        // has ended.
        std::vector<std::jthread> threads;
        for (std::size_t i = 0; i < workers; ++i) threads.emplace_back([this] { Work(); });
    }

private:
    void Work() {
        // The atomic increment gives each index to one worker, and a worker takes the next as soon
        // as it is free. A failed job doesn't stop the others, so one run reports the mistakes of
        // them all.
        for (std::size_t next = next_++; next < jobs_.size(); next = next_++) {
            const auto& [name, output, sum] = jobs_[next];
            const fs::path to = folder_ / name;
            std::error_code none;
            fs::create_directories(to.parent_path(), none);
            if (const Result<void> made = output->write(to); !made) Report(made.error(), *output);
        }
    }
    void Report(const Failure& failure, const Output& output) {
        const bool isFile = IsThere(failure.where);  // whether a file, such as a drawing, has the mistake
        // The workers share `mistakes_`.
        const std::lock_guard lock(mutex_);
        mistakes_.insert({isFile ? fs::path(failure.where) : output.source, 1,
                          isFile ? failure.what : failure.ToString()});
    }

    const std::vector<Job>& jobs_;
    const fs::path& folder_;
    Mistakes& mistakes_;
    std::atomic<std::size_t> next_ = 0;
    std::mutex mutex_;
};

class ScratchFolder {
public:
    // Clears first, because a run that was killed may have left files here.
    explicit ScratchFolder(fs::path folder) : folder_(std::move(folder)) { Clear(); }
    ~ScratchFolder() { Clear(); }
    // A copy would delete the folder when it is destroyed, while the original still uses it.
    ScratchFolder(const ScratchFolder&) = delete;
    const fs::path& Folder() const { return folder_; }

private:
    void Clear() const {
        std::error_code none;
        fs::remove_all(folder_, none);
    }

    fs::path folder_;
};

// Deletes the old files and moves the new ones from `folder` to the target. Their checksums are deleted
// first: if this run is killed, the next one builds these files again.
std::error_code ReplaceFiles(const fs::path& target, const std::vector<fs::path>& old, const fs::path& folder,
                             const std::vector<Job>& jobs, Checksums& checksums) {
    for (const Job& job : jobs) checksums.Remove(job.name);
    for (const fs::path& name : old) checksums.Remove(name);
    std::error_code error = checksums.Save();
    if (error) return error;
    for (const fs::path& name : old) {
        fs::remove(target / name, error);
        if (error) return error;
    }
    for (const Job& job : jobs) {
        fs::create_directories((target / job.name).parent_path(), error);
        if (error) return error;
        // Renaming works within one file system, which is why the scratch folder lies next to the
        // target. It replaces an existing file.
        fs::rename(folder / job.name, target / job.name, error);
        if (error) return error;
        // Set after the file is in place. If a later step fails, these checksums aren't saved, and
        // the next run builds the files again.
        checksums.Set(job.name, job.sum);
    }
    return checksums.Save();
}

}  // namespace

Result<void> WriteBytes(const fs::path& to, std::string_view bytes) {
    std::ofstream stream(to, std::ios::binary);
    stream.write(bytes.data(), std::ssize(bytes));
    // Closing writes out what is still buffered, so the check below also notices an error that
    // comes this late, such as a full disk.
    stream.close();
    if (!stream) return Failure("can't be written", to.string());
    return {};
}

void WriteOutputs(const Outputs& outputs, const fs::path& target, Mistakes& mistakes) {
    Checksums checksums(target);
    std::vector<Job> jobs;
    for (const auto& [name, output] : outputs) {
        const std::size_t sum =
            std::hash<std::string>()(fmt::format("{} {}", ChecksumOfPacker(), output.fingerprint));
        // A file that was deleted from the target is built again even if its sources are the same.
        if (!checksums.Has(name, sum) || !IsThere(target / name)) jobs.push_back({name, &output, sum});
    }
    // Start films first, because they take longest.
    std::ranges::stable_partition(jobs, [](const Job& job) { return job.name.extension() == ".mp4"; });
    // Files that an earlier run noted and that are no longer wanted. Other files in the target
    // have no checksum, so they are left alone.
    std::vector<fs::path> old;
    for (const auto& [name, sum] : checksums.All())
        if (!outputs.contains(name)) old.push_back(name);
    if (jobs.empty() && old.empty()) return;

    const auto report = [&](const std::error_code& error) {
        mistakes.insert({target, 1, fmt::format("can't be written: {}", error.message())});
    };
    const ScratchFolder scratch(target.string() + ".new");
    std::error_code error;
    fs::create_directories(scratch.Folder(), error);
    if (error) return report(error);
    OutputBuilder(jobs, scratch.Folder(), mistakes).Run();
    // Leaves the target untouched; the destructor of `scratch` deletes what was built.
    if (!mistakes.empty()) return;
    error = ReplaceFiles(target, old, scratch.Folder(), jobs, checksums);
    if (error) report(error);
}

}  // namespace StoryPacker
