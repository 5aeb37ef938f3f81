// Something that another thread does for the app: a call to the server, a picture that is being read. It is
// under way as long as this object lives.
#pragma once

class Errand {
public:
    Errand();
    ~Errand();
    Errand(const Errand&) = delete;

    // For callers that let the app's clock run ahead, as tests do: at each frame it waits until nothing is
    // under way, but no longer than this. What a reader would have within a second is then there within a
    // second of the app's time, however busy the machine.
    static void Await(std::chrono::milliseconds patience = std::chrono::milliseconds(100));
};
