// Reads and writes the binary XML of older stories: a tree without attributes, with one byte for each element
// name.
#pragma once

#include <pugixml.hpp>

#include "story/model/failure.h"
#include "story/model/legacy/charset.h"

namespace ScriptEngine::Legacy {

// The version of the format. It decides which element names exist, and which byte stands for each.
enum class ZephVer { VER_23, VER_30 };

class TinyBinaryXml {
public:
    explicit TinyBinaryXml(ZephVer version, Charset charset = Charset::Utf8);

    Result<pugi::xml_document> LoadBinaryXml(std::string_view bytes) const;

    // Leaves out empty elements, and elements whose name the version lacks, with all their children.
    Result<std::string> WriteBinaryXml(const pugi::xml_document& document) const;

private:
    bool WriteBytes(pugi::xml_node node, std::string& bytes) const;

    ZephVer version_;
    Charset charset_;
    std::vector<std::string> elementNames_;  // in the order of their bytes
};

}  // namespace ScriptEngine::Legacy
