// A lock that only one task can hold at a time. It is released when the task ends, even if it is stopped.
#pragma once

#include "platform/run_state.h"

class TaskLock {
public:
    // Takes the lock if it is free. `isTaken` is shared by all locks that exclude each other.
    explicit TaskLock(bool& isTaken) : isTaken_(isTaken), hasLock_(!std::exchange(isTaken, true)) {}
    ~TaskLock() { Unlock(); }
    TaskLock(const TaskLock&) = delete;

    bool HasLock() const { return hasLock_; }
    void Unlock() {
        if (std::exchange(hasLock_, false)) isTaken_ = false;
    }

private:
    bool& isTaken_;
    bool hasLock_;
};

using LockedFiles = RunState<std::set<std::filesystem::path>>;  // all files that any task has locked

// Locks files, each for one task at a time.
class TaskFileLock {
public:
    explicit TaskFileLock(LockedFiles& taken) : lockedFiles_(taken) {}
    ~TaskFileLock() { Unlock(); }
    TaskFileLock(const TaskFileLock&) = delete;

    // Locks all the files. If another task has locked one of them, locks none and returns false.
    bool TryLock(const std::set<std::filesystem::path>& files) {
        if (std::ranges::any_of(files, [this](const auto& file) { return lockedFiles_->contains(file); }))
            return false;
        lockedFiles_->insert(files.begin(), files.end());
        ownFiles_ = files;
        return true;
    }
    void Unlock() {
        for (const auto& file : std::exchange(ownFiles_, {})) lockedFiles_->erase(file);
    }

private:
    LockedFiles& lockedFiles_;
    std::set<std::filesystem::path> ownFiles_;
};
