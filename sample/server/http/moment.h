// When a connection breaks for which a test has asked: with nothing of the answer sent, with half of it, or
// with all. The setting "breaks" says it, for every lost reply from then on; otherwise nothing is sent.
#pragma once

namespace Sample {

enum class Moment { Before, Within, After };
inline constexpr char kBreaks[] = "breaks";

}  // namespace Sample
