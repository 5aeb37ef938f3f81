// A complete story in memory.
#pragma once

#include "story/model/ordered_map.h"
#include "story/model/units/articles.h"
#include "story/model/units/resource.h"
#include "story/model/units/sheet.h"
#include "story/model/units/speaker.h"

namespace ScriptEngine {

class StoryBody {
public:
    OptionalText Id;
    OptionalText Title;
    OrderedMap<std::string, Resource> Resources;     // by name
    OrderedMap<int, Speaker> Speakers;               // by number; texts refer to speaker 2 as "[2]"
    OrderedMap<int, std::shared_ptr<Sheet>> Sheets;  // by number

    // Also numbers the sheet. The first one gets the number 1.
    void AddSheet(const std::shared_ptr<Sheet>& sheet);

    // Gives every step without a label one, and indexes the steps for GetPiece. Ignores steps that aren't
    // directly in a block of a sheet.
    void ResetLabelTable();
    // The step with this label, or null.
    std::shared_ptr<ArticlePiece> GetPiece(const OptionalText& label) const;

    // Removes resources that no ArticleImage of the story names.
    void GarbageCollectResources();

    boost::json::object ToHash() const;  // the script as JSON, without the resources
    static Result<std::shared_ptr<StoryBody>> Parse(const boost::json::object& map);

private:
    std::unordered_map<std::string, std::shared_ptr<ArticlePiece>> pieces_;  // by label
};

}  // namespace ScriptEngine
