/*
 * Merges jump targets and decodes colours.
 */
#include "story/model/units/acts.h"

#include "platform/parse_number.h"

namespace ScriptEngine {

void ActJump::Merge(const ActJump& jump) {
    // Unset targets in `jump` leave the present ones alone.
    if (jump.ToSheet > 0) ToSheet = jump.ToSheet;
    if (jump.ToLabel) ToLabel = jump.ToLabel;
}

glm::vec4 ActTextColor::GetColor() const {
    constexpr glm::vec4 BLACK{0, 0, 0, 1};
    const std::string code = ColorCode.value_or("");
    if (code.size() != 7 || code[0] != '#') return BLACK;
    const auto rgb = ParseNumber<unsigned>(std::string_view(code).substr(1), 16);
    if (!rgb) return BLACK;
    // The shift is applied before the mask: "#ff8000" gives red 255 / 255 = 1 and green 128 / 255,
    // about 0.5.
    const auto channel = [rgb](int shift) { return static_cast<float>(*rgb >> shift & 0xFF) / 255; };
    return {channel(16), channel(8), channel(0), 1};
}

}  // namespace ScriptEngine
