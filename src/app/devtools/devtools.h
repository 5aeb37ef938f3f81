// The developer tools. A small button on every screen opens them, but only if the program was started with
// --devtools.
#pragma once

namespace Devtools {

inline bool isEnabled = false;  // set it before the app starts; it stays set when the app starts again

}  // namespace Devtools
