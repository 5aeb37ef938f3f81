// The engine's processes, which load and draw pages. They run in a sandbox if the system allows it, and can't
// download files.
#pragma once

#include <wpe/webkit.h>

namespace WebContext {

// Returns the context of all pages. There is only one until the app ends, because the engine reports all
// downloads to the first context, even if it has been deleted.
WebKitWebContext* Get();
bool IsSandboxed();
void LimitPageMemory(std::uint64_t bytes);

}  // namespace WebContext
