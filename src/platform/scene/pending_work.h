// Marks work on another thread, such as a server call or reading a picture, as running while this object
// lives.
#pragma once

class PendingWork {
public:
    PendingWork();
    ~PendingWork();
    PendingWork(const PendingWork&) = delete;

    // For callers whose app clock runs faster than real time, such as tests: waits in each frame until none
    // is running, at most this long. So a reply takes no more app time than it would for a reader, even on a
    // busy machine.
    static void Await(std::chrono::milliseconds patience = std::chrono::milliseconds(100));
};
