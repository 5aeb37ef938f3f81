// While an object of this class exists, work on another thread counts as running, such as a server call or
// loading a picture.
#pragma once

class PendingWork {
public:
    PendingWork();
    ~PendingWork();
    PendingWork(const PendingWork&) = delete;

    // Waits until no PendingWork is left, but at most `patience`. Tests call it in each frame: their app
    // clock runs faster than real time, so otherwise a reply would take more app time on a busy machine.
    static void Await(std::chrono::milliseconds patience = std::chrono::milliseconds(100));
};
