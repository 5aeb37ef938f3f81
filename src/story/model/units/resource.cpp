/*
 * Takes a resource's extension from after the last dot: "a.b.png" gives "png", "readme" gives
 * none.
 */
#include "story/model/units/resource.h"

namespace ScriptEngine {

Resource::Resource(std::string name, std::string data) : Name(std::move(name)), Data(std::move(data)) {
    const std::size_t dot = Name.rfind('.');
    if (dot != std::string::npos) Ext = Name.substr(dot + 1);
}

}  // namespace ScriptEngine
