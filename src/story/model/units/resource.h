// A file in a story's package, such as a picture.
#pragma once

namespace ScriptEngine {

struct Resource {
    std::string Name;  // the file name with its extension
    std::string Ext;   // the extension without the dot
    std::string Data;

    Resource() = default;
    Resource(std::string name, std::string data);

    std::size_t Length() const { return Data.size(); }
    bool IsImage() const { return Ext == "jpg" || Ext == "jpeg" || Ext == "png" || Ext == "gif"; }
};

}  // namespace ScriptEngine
