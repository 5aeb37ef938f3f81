// How much memory the program uses. It can stand over every screen.
#pragma once

#include "platform/ui/ui.h"

class TcDebugMemoryInfo : public Component {
public:
    void Toggle();

protected:
    void OnUpdate() override;

private:
    double lastAllocSet_ = 0;           // seconds: when the rate was measured last
    std::int64_t lastAllocMemory_ = 0;  // bytes, from here on
    std::int64_t allocRate_ = 0;
    std::int64_t peakAlloc_ = 0;
};
