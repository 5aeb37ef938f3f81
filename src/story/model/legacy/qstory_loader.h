// Reads and writes the files of older stories: a script, then the pictures and sounds.
#pragma once

#include "story/model/legacy/qstory.h"
#include "story/model/legacy/tiny_binary_xml.h"

namespace ScriptEngine::Legacy {

class QStoryLoader {
public:
    explicit QStoryLoader(ZephVer version, Charset charset = Charset::Utf8)
        : xml_(version, charset), charset_(charset) {}

    Result<QStory> Load(std::string_view file) const;

    // Version 2.3 has no accessories, and at most six choices instead of eight. Anything more is left out.
    Result<std::string> Save(const QStory& story) const;

private:
    TinyBinaryXml xml_;
    Charset charset_;
};

// The script as plain XML text.
std::string SaveXml(const QStory& story);

}  // namespace ScriptEngine::Legacy
