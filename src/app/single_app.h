// Lets only one app at a time use a reader's files. A second app passes its link to the first one and ends.
#pragma once

#include <atomic>
#include <thread>

#include "platform/files/folder_lock.h"

class SingleApp {
public:
    static constexpr std::size_t kLongestLink = 4000;  // bytes; the system may split longer ones

    // Returns null if another app is running. That app has then received the link, which may be empty, unless
    // it doesn't answer. Waits for an app that is about to end.
    static std::unique_ptr<SingleApp> Begin(const std::filesystem::path& data, const std::string& link);
    ~SingleApp();
    SingleApp(const SingleApp&) = delete;

    // Calls `onLink` on another thread for each app that is started later, with its link.
    void Listen(std::function<void(const std::string& link)> onLink);
    void StopListening();  // an app that is started after this waits until this one has ended

private:
    SingleApp(std::filesystem::path pipe, std::unique_ptr<FolderLock> lock)
        : pipe_(std::move(pipe)), lock_(std::move(lock)) {}
    void Serve(const std::function<void(const std::string& link)>& onLink) const;

    std::filesystem::path pipe_;
    std::unique_ptr<FolderLock> lock_;
    int links_ = -1;  // file descriptor of the pipe; -1 if it isn't open
    std::atomic<bool> isEnding_ = false;
    std::thread thread_;
};
