// The compact form in which older stories hold their script: an XML tree without attributes, in which one
// byte stands for the name of an element.
#pragma once

#include <pugixml.hpp>

#include "story/model/failure.h"
#include "story/model/legacy/charset.h"

namespace ScriptEngine::Legacy {

// Which names there are, and the byte of each.
enum class ZephVer { VER_23, VER_30 };

class TinyBinaryXml {
public:
    explicit TinyBinaryXml(ZephVer version, Charset charset = Charset::Utf8);

    Result<pugi::xml_document> LoadBinaryXml(std::string_view bytes) const;

    // Leaves out empty elements and, with all that they hold, those that the version has no name for.
    Result<std::string> WriteBinaryXml(const pugi::xml_document& document) const;

private:
    bool WriteBytes(pugi::xml_node node, std::string& bytes) const;

    ZephVer version_;
    Charset charset_;
    std::vector<std::string> names_;  // in the order of their bytes
};

}  // namespace ScriptEngine::Legacy
