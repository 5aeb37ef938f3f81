// Memory that this thread allocates while an AllowedLeaks exists isn't reported as a leak.
#pragma once

class AllowedLeaks {
public:
    AllowedLeaks();
    ~AllowedLeaks();
    AllowedLeaks(const AllowedLeaks&) = delete;
    AllowedLeaks& operator=(const AllowedLeaks&) = delete;
};
