// One app at a time works on a reader's files. Another that is started on them hands over the link that it
// was to open, and ends.
#pragma once

#include <atomic>
#include <thread>

#include "platform/files/folder_lock.h"

class SingleApp {
public:
    static constexpr std::size_t kLongestLink = 4000;  // bytes: what another app gets in one piece

    // Null where there is one already: it has got the link, which may be empty. One that ends is waited for.
    static std::unique_ptr<SingleApp> Begin(const std::filesystem::path& data, const std::string& link);
    ~SingleApp();
    SingleApp(const SingleApp&) = delete;

    // `hear` gets the links of the others, on a thread of its own.
    void Listen(std::function<void(const std::string& link)> hear);
    void StopListening();  // an app started from now on begins when this one has ended

private:
    SingleApp(std::filesystem::path pipe, std::unique_ptr<FolderLock> lock)
        : pipe_(std::move(pipe)), lock_(std::move(lock)) {}
    void Serve(const std::function<void(const std::string& link)>& hear) const;

    std::filesystem::path pipe_;
    std::unique_ptr<FolderLock> lock_;
    int links_ = -1;
    std::atomic<bool> isEnding_ = false;
    std::thread thread_;
};
