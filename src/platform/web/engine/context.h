// The programs that load and draw pages. They are shut in where the system allows it, and a page brings no
// files.
#pragma once

#include <wpe/webkit.h>

namespace WebContext {

// One for all pages that are open: its programs end when the last of these pages has gone.
std::shared_ptr<WebKitWebContext> Get();
bool IsShutIn();

}  // namespace WebContext
