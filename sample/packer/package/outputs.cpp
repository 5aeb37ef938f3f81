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

// With another packer everything may become something else.
std::size_t SumOfPacker() {
    static const std::size_t sum = std::hash<std::string>()(Files::Read("/proc/self/exe").value_or(""));
    return sum;
}

bool IsThere(const fs::path& file) {
    std::error_code none;
    return fs::exists(file, none);
}

// What each file below the target was made of: a line for each, beside the target.
class Sums {
public:
    explicit Sums(const fs::path& target) : file_(target.string() + ".sums") {
        std::ifstream stream(file_);
        std::string name;
        for (std::size_t sum = 0; stream >> sum && stream.ignore() && std::getline(stream, name);)
            sums_[name] = sum;
    }

    bool Has(const fs::path& name, std::size_t sum) const {
        const auto known = sums_.find(name);
        return known != sums_.end() && known->second == sum;
    }
    const std::map<fs::path, std::size_t>& All() const { return sums_; }

    void Forget(const fs::path& name) { sums_.erase(name); }
    void Note(const fs::path& name, std::size_t sum) { sums_[name] = sum; }
    std::error_code Keep() const {
        std::string text;
        for (const auto& [name, sum] : sums_) text += fmt::format("{} {}\n", sum, name.string());
        return Files::Write(file_, text);
    }

private:
    fs::path file_;
    std::map<fs::path, std::size_t> sums_;
};

struct Job {
    fs::path name;
    const Output* output;
    std::size_t sum;
};

class Workshop {
public:
    Workshop(const std::vector<Job>& jobs, const fs::path& folder, Mistakes& mistakes)
        : jobs_(jobs), folder_(folder), mistakes_(mistakes) {}

    void Run() {
        const std::size_t workers =
            std::min<std::size_t>(std::max(1U, std::thread::hardware_concurrency()), jobs_.size());
        std::vector<std::jthread> threads;
        for (std::size_t i = 0; i < workers; ++i) threads.emplace_back([this] { Work(); });
    }

private:
    void Work() {
        for (std::size_t next = next_++; next < jobs_.size(); next = next_++) {
            const auto& [name, output, sum] = jobs_[next];
            const fs::path to = folder_ / name;
            std::error_code none;
            fs::create_directories(to.parent_path(), none);
            if (const Result<void> made = output->make(to); !made) Complain(made.error(), *output);
        }
    }
    void Complain(const Failure& failure, const Output& output) {
        const bool isFile = IsThere(failure.where);  // a drawing, say
        const std::lock_guard lock(mutex_);
        mistakes_.insert(
            {isFile ? fs::path(failure.where) : output.source, 1, isFile ? failure.what : failure.Line()});
    }

    const std::vector<Job>& jobs_;
    const fs::path& folder_;
    Mistakes& mistakes_;
    std::atomic<std::size_t> next_ = 0;
    std::mutex mutex_;
};

// A folder that is empty at first, and gone at the end.
class Bench {
public:
    explicit Bench(fs::path folder) : folder_(std::move(folder)) { Clear(); }
    ~Bench() { Clear(); }
    Bench(const Bench&) = delete;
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
                             const std::vector<Job>& jobs, Sums& sums) {
    for (const Job& job : jobs) sums.Forget(job.name);
    for (const fs::path& name : old) sums.Forget(name);
    std::error_code error = sums.Keep();
    if (error) return error;
    for (const fs::path& name : old) {
        fs::remove(target / name, error);
        if (error) return error;
    }
    for (const Job& job : jobs) {
        fs::create_directories((target / job.name).parent_path(), error);
        if (error) return error;
        fs::rename(folder / job.name, target / job.name, error);
        if (error) return error;
        sums.Note(job.name, job.sum);
    }
    return sums.Keep();
}

}  // namespace

Result<void> WriteBytes(const fs::path& to, std::string_view bytes) {
    std::ofstream stream(to, std::ios::binary);
    stream.write(bytes.data(), std::ssize(bytes));
    stream.close();
    if (!stream) return Failure("can't be written", to.string());
    return {};
}

void WriteOutputs(const Outputs& outputs, const fs::path& target, Mistakes& mistakes) {
    Sums sums(target);
    std::vector<Job> jobs;
    for (const auto& [name, output] : outputs) {
        const std::size_t sum =
            std::hash<std::string>()(fmt::format("{} {}", SumOfPacker(), output.fingerprint));
        if (!sums.Has(name, sum) || !IsThere(target / name)) jobs.push_back({name, &output, sum});
    }
    // Films take longest: begun last, they would be waited for.
    std::ranges::stable_partition(jobs, [](const Job& job) { return job.name.extension() == ".mp4"; });
    std::vector<fs::path> old;
    for (const auto& [name, sum] : sums.All())
        if (!outputs.contains(name)) old.push_back(name);
    if (jobs.empty() && old.empty()) return;

    const auto complain = [&](const std::error_code& error) {
        mistakes.insert({target, 1, fmt::format("can't be written: {}", error.message())});
    };
    const Bench bench(target.string() + ".new");
    std::error_code error;
    fs::create_directories(bench.Folder(), error);
    if (error) return complain(error);
    Workshop(jobs, bench.Folder(), mistakes).Run();
    if (!mistakes.empty()) return;
    error = ReplaceFiles(target, old, bench.Folder(), jobs, sums);
    if (error) complain(error);
}

}  // namespace StoryPacker
