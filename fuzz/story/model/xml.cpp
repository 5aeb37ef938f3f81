#include "fuzz/story/model/common.h"
#include "story/model/xml/adapter.h"

extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    const ScriptEngine::Adapter adapter;
    const auto story = adapter.LoadXml({data, size});
    if (!story) return 0;
    const std::string json = ScriptEngine::Serialize(**story);
    ExpectSame(**story, ScriptEngine::Loader().RetrieveJson(json), json);
    // The first time, unknown words are lost. After that, nothing may change.
    const auto cleaned = adapter.LoadXml(adapter.SaveXml(**story));
    if (!cleaned) std::abort();
    const std::string xml = adapter.SaveXml(**cleaned);
    ExpectSame(**cleaned, adapter.LoadXml(xml), xml);
    return 0;
}
