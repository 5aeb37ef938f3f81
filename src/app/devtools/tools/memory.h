// Shows how much memory the program uses, on top of every screen.
#pragma once

#include "platform/ui/ui.h"

class TcDebugMemoryInfo : public Component {
public:
    void Toggle();

protected:
    void OnUpdate() override;

private:
    double lastAllocSet_ = 0;  // time of the last measurement, in seconds
    std::int64_t lastAllocMemory_ = 0;
    std::int64_t allocRate_ = 0;  // latest growth from one measurement to the next, in bytes
    std::int64_t peakAlloc_ = 0;
};
