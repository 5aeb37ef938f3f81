#include "fuzz/story/model/common.h"
#include "story/model/xml/adapter.h"

extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    const ScriptEngine::Loader loader;
    const auto story = loader.RetrieveJson({data, size});
    if (!story) return 0;
    const std::string written = ScriptEngine::Serialize(**story);
    ExpectSame(**story, loader.RetrieveJson(written), written);
    (*story)->ResetLabelTable();
    // Not every story can be written as XML, but trying it must be safe.
    const ScriptEngine::Adapter adapter;
    (void)adapter.LoadXml(adapter.SaveXml(**story));
    return 0;
}
