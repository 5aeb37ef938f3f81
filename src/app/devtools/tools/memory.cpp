/*
 * Measures the memory at intervals, compares it with the last and the highest amount, and writes
 * the results to a label. Toggle shows or hides the object that carries this component.
 */
#include "app/devtools/tools/memory.h"

#include "platform/device/memory.h"
#include "platform/scene/component_types.h"
#include "shell/widgets/fill.h"

namespace {

constexpr double kInterval = 0.3;  // seconds between updates, so that the numbers can be read
constexpr std::int64_t kMegabyte = Memory::kMegabyte;

double SecondsNow() {
    using namespace std::chrono;
    // steady_clock never goes back, so a change of the system's time can't stop the updates.
    return duration<double>(steady_clock::now().time_since_epoch()).count();
}

}  // namespace

void TcDebugMemoryInfo::Toggle() { Host().SetShown(!Host().IsShown()); }

void TcDebugMemoryInfo::OnUpdate() {
    const double now = SecondsNow();
    if (now - lastAllocSet_ < kInterval) return;
    const Memory memory = Memory::Now();
    const std::int64_t allocated = memory.used;
    // The first measurement has nothing to compare with and would count the whole amount as
    // growth. A fall keeps the last rate: 50, 53, then 51 MB leaves it at 3 MB.
    if (allocated >= lastAllocMemory_ && lastAllocSet_ > 0) allocRate_ = allocated - lastAllocMemory_;
    lastAllocMemory_ = allocated;
    lastAllocSet_ = now;
    peakAlloc_ = std::max(peakAlloc_, allocated);
    SetText(Host(), "Label",
            fmt::format("Heap size　{}mb\nProgram use size　{}mb\nCurrently allocated　{}mb\n"
                        "Peak allocated　{}mb\nAllocation rate　{:.1f}mb",
                        memory.device / kMegabyte, memory.heap / kMegabyte, allocated / kMegabyte,
                        peakAlloc_ / kMegabyte, static_cast<double>(allocRate_) / kMegabyte));
}

static const auto type = ComponentType<TcDebugMemoryInfo>("TcDebugMemoryInfo");
