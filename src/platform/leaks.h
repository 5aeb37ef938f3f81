// While one lives, what is made stays until the program's end, and is no leak.
#pragma once

class AllowedLeaks {
public:
    AllowedLeaks();
    ~AllowedLeaks();
    AllowedLeaks(const AllowedLeaks&) = delete;
    AllowedLeaks& operator=(const AllowedLeaks&) = delete;
};
