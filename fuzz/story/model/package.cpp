/*
 * Packs each story that the input yields and aborts unless the package loads again with the same
 * number of resources.
 */
#include "fuzz/story/model/common.h"

extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    ScriptEngine::Loader loader({.cipherSeed = "seed"});
    const auto story = loader.TryLoad({data, size});
    if (!story) return 0;
    const auto package = loader.PackQs4j(**story);
    const auto again = loader.TryLoad(*package);
    if (!again || (*again)->Resources.size() != (*story)->Resources.size()) std::abort();
    return 0;
}
