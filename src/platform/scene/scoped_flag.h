// Sets a flag and clears it at the end of the scope, even if the task is stopped.
#pragma once

class ScopedFlag {
public:
    explicit ScopedFlag(bool& flag) : flag_(&flag) { flag = true; }
    ~ScopedFlag() { Clear(); }
    ScopedFlag(const ScopedFlag&) = delete;

    // Clears the flag early. The destructor then leaves it alone, because another task may have set it again.
    void Clear() {
        if (flag_) *std::exchange(flag_, nullptr) = false;
    }

private:
    bool* flag_;
};
