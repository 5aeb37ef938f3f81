// The developers' tools: a small button above every screen opens them. They are there only when the program
// is started with --devtools.
#pragma once

namespace Devtools {

inline bool isWanted = false;  // before the app starts; for all its runs

}  // namespace Devtools
