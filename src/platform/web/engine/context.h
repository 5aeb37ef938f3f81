// The programs that load and draw pages. They are shut in where the system allows it, and a page brings no
// files.
#pragma once

#include <wpe/webkit.h>

namespace WebContext {

// One for all pages, as long as the app runs: the engine reports downloads to the first, also when that has
// gone.
WebKitWebContext* Get();
bool IsSandboxed();
void LimitPages(std::uint64_t bytes);  // the memory of each that opens from now on

}  // namespace WebContext
