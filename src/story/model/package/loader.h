// Reads story packages, and writes a story as one.
#pragma once

#include "story/model/settings.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

using StoryResult = Result<std::shared_ptr<StoryBody>>;

class Loader {
public:
    enum class HeaderType { NONE, JSON, XML };

    static constexpr std::string_view HEADER_JSON = "QS4J";
    static constexpr std::string_view INDEX_JSON = "index.json";
    static constexpr std::string_view HEADER_XML = "QS4X";
    static constexpr std::string_view INDEX_XML = "index.xml";

    explicit Loader(StorySettings settings = {}) : settings_(std::move(settings)) {}

    // A story with its resources from a package of any kind.
    StoryResult TryLoad(std::string_view package);
    // How the script of the package read last was written.
    HeaderType Header() const { return header_; }
    // What was passed over in that package. Its story can be played, though a resource may be damaged or
    // missing.
    const std::vector<Failure>& Problems() const { return problems_; }

    // Only the script.
    StoryResult RetrieveJson(std::string_view text) const;
    StoryResult RetrieveXml(std::string_view text) const;

    // The story as a package: its script as JSON, as XML, or as JSON and enciphered.
    Result<std::string> PackQs4j(const StoryBody& story) const;
    Result<std::string> PackQs4x(const StoryBody& story) const;
    Result<std::string> PackQs4c(const StoryBody& story) const;

private:
    StoryResult LoadPlain(std::string_view package);

    StorySettings settings_;
    HeaderType header_ = HeaderType::NONE;
    std::vector<Failure> problems_;
};

}  // namespace ScriptEngine
