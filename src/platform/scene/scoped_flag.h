// Sets a flag and clears it at the end of the scope. In a task, that includes the task being stopped.
#pragma once

class ScopedFlag {
public:
    explicit ScopedFlag(bool& flag) : flag_(&flag) { flag = true; }
    ~ScopedFlag() { Clear(); }
    ScopedFlag(const ScopedFlag&) = delete;

    // Clears the flag before the scope ends. From then on it may belong to another task.
    void Clear() {
        if (flag_) *std::exchange(flag_, nullptr) = false;
    }

private:
    bool* flag_;
};
