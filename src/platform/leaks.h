// While one lives, what is made stays until the program's end, and is no leak.
#pragma once

class KeptToTheEnd {
public:
    KeptToTheEnd();
    ~KeptToTheEnd();
    KeptToTheEnd(const KeptToTheEnd&) = delete;
    KeptToTheEnd& operator=(const KeptToTheEnd&) = delete;
};
