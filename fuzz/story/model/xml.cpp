#include "fuzz/story/model/common.h"
#include "story/model/xml/adapter.h"

extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    const ScriptEngine::Adapter adapter;
    const auto story = adapter.LoadXml({data, size});
    if (!story) return 0;
    const std::string json = ScriptEngine::Serialize(**story);
    ExpectSame(**story, ScriptEngine::Loader().RetrieveJson(json), json);
    // Writing the story may lose words that the format doesn't know. Writing the result again must not change
    // it.
    const auto cleaned = adapter.LoadXml(adapter.SaveXml(**story));
    if (!cleaned) std::abort();
    const std::string xml = adapter.SaveXml(**cleaned);
    ExpectSame(**cleaned, adapter.LoadXml(xml), xml);
    return 0;
}
