/*
 * Reads any bytes as an animation, with a callback that supplies nothing, and draws three frames
 * of what is accepted.
 */
#include "platform/movie/vector_animation.h"

extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    const auto animation = VectorAnimation::Read({data, size}, [](std::string_view) { return std::nullopt; });
    if (!animation) return 0;
    // Ten frames give 0, 5 and 9.
    for (const int frame : {0, animation->FrameCount() / 2, animation->FrameCount() - 1})
        animation->Draw(frame, {48, 64});
    return 0;
}
