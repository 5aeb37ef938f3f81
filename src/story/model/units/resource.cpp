#include "story/model/units/resource.h"

#include "story/model/package/file.h"

namespace ScriptEngine {

Resource::Resource(std::string name, std::string data) : Name(std::move(name)), Data(std::move(data)) {
    const std::size_t dot = Name.rfind('.');
    if (dot != std::string::npos) Ext = Name.substr(dot + 1);
}

Result<Resource> Resource::Load(const std::filesystem::path& path) {
    auto data = ReadFile(path);
    if (!data) return data.error();
    return Resource(path.filename().string(), std::move(*data));
}

}  // namespace ScriptEngine
