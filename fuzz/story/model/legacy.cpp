/*
 * Loads each input in two versions and two encodings. A story that can be saved must load again,
 * with the same XML and, saved once more, the same bytes.
 */
#include "story/model/legacy/qstory_loader.h"

extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    using namespace ScriptEngine::Legacy;
    for (const ZephVer version : {ZephVer::VER_23, ZephVer::VER_30}) {
        for (const Charset charset : {Charset::Utf8, Charset::ShiftJis}) {
            const QStoryLoader loader(version, charset);
            const auto story = loader.Load({data, size});
            if (!story) continue;
            const auto file = loader.Save(*story);
            if (!file) continue;  // an invalid character became U+FFFD, which this encoding lacks
            const auto again = loader.Load(*file);
            // Checked from left to right: a failed load aborts before `*again` is used.
            if (!again || SaveXml(*again) != SaveXml(*story) || *loader.Save(*again) != *file) std::abort();
        }
    }
    return 0;
}
