// Reads and writes story packages.
#pragma once

#include "story/model/settings.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

using StoryResult = Result<std::shared_ptr<StoryBody>>;

// A package contains a story's script and its resources, such as pictures.
class Loader {
public:
    enum class HeaderType { NONE, JSON, XML };  // the format of a package's script

    // HEADER_…: the first letters of a package whose script has this format. INDEX_…: the script's name in
    // the package.
    static constexpr std::string_view HEADER_JSON = "QS4J";
    static constexpr std::string_view INDEX_JSON = "index.json";
    static constexpr std::string_view HEADER_XML = "QS4X";
    static constexpr std::string_view INDEX_XML = "index.xml";

    explicit Loader(StorySettings settings = {}) : settings_(std::move(settings)) {}

    // Reads a story with its resources from a package of any type.
    StoryResult TryLoad(std::string_view package);
    // The script format of the package that was read last.
    HeaderType Header() const { return header_; }
    // Faults in the package that was read last. Even if TryLoad returned a story, a resource may be damaged
    // or missing.
    const std::vector<Failure>& Problems() const { return problems_; }

    // Read a script that isn't in a package.
    StoryResult RetrieveJson(std::string_view text) const;
    StoryResult RetrieveXml(std::string_view text) const;

    // Write the story as a package. The functions are named after the package's first letters.
    Result<std::string> PackQs4j(const StoryBody& story) const;  // with its script as JSON
    Result<std::string> PackQs4x(const StoryBody& story) const;  // with its script as XML
    Result<std::string> PackQs4c(const StoryBody& story) const;  // with its script as JSON, and encrypted

private:
    StoryResult LoadUnencrypted(std::string_view package);

    StorySettings settings_;
    HeaderType header_ = HeaderType::NONE;
    std::vector<Failure> problems_;
};

}  // namespace ScriptEngine
