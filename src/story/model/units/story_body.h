// One whole story in memory.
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
    OrderedMap<std::string, Resource> Resources;  // by name
    OrderedMap<int, Speaker> Speakers;            // by the number in the marks "[2]" of texts
    OrderedMap<int, std::shared_ptr<Sheet>> Sheets;

    // Numbers the sheet one past those that the story has.
    void AddSheet(const std::shared_ptr<Sheet>& sheet);

    // Gives a label to every piece that has none, and finds the pieces for GetPiece. Only pieces in a block
    // of a sheet count.
    void ResetLabelTable();
    std::shared_ptr<ArticlePiece> GetPiece(const OptionalText& label) const;

    // Drops the resources that no picture of the story names.
    void GarbageCollectResources();

    boost::json::object ToHash() const;
    static Result<std::shared_ptr<StoryBody>> Parse(const boost::json::object& map);

private:
    std::unordered_map<std::string, std::shared_ptr<ArticlePiece>> pieces_;
};

}  // namespace ScriptEngine
