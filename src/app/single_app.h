// Lets only one app at a time use a reader's files. A second app passes its link to the first one and ends.
#pragma once

#include <atomic>
#include <thread>

#include "platform/files/folder_lock.h"

class SingleApp {
public:
    static constexpr std::size_t kMaxLinkLength = 4000;  // bytes; the pipe may split longer links

    // Reserves the reader's files for this app. If another instance is using them, prints that and returns
    // null. That instance receives the link, or only comes to the front if the link is empty. Waits up to
    // five seconds if it is about to end or doesn't answer.
    static std::unique_ptr<SingleApp> Begin(const std::filesystem::path& data, const std::string& link);
    ~SingleApp();
    SingleApp(const SingleApp&) = delete;

    // Calls `onLink` on another thread whenever the app is started again. The link may be empty.
    void Listen(std::function<void(const std::string& link)> onLink);
    void StopListening();  // apps that are started later then wait until this one has ended

private:
    SingleApp(std::filesystem::path pipe, std::unique_ptr<FolderLock> lock)
        : pipePath_(std::move(pipe)), lock_(std::move(lock)) {}
    void ReadLinks(const std::function<void(const std::string& link)>& onLink) const;

    std::filesystem::path pipePath_;
    std::unique_ptr<FolderLock> lock_;
    int pipeFile_ = -1;
    std::atomic<bool> isEnding_ = false;
    std::thread thread_;
};
