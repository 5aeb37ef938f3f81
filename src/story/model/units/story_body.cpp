/*
 * Builds a story from JSON, writes it back, and keeps its step index and its resources in line
 * with the tree. Parse fills the speakers and sheets but not the index, so GetPiece finds nothing
 * until ResetLabelTable has run. Run that again after steps or labels have changed. Neither Parse
 * nor ToHash touches the resources, which have to be set separately.
 */
#include "story/model/units/story_body.h"

#include <random>

#include "story/model/units/json_values.h"

namespace ScriptEngine {
namespace {

using boost::json::array;
using boost::json::object;

const array* ListAt(const object& map, std::string_view key) {
    const auto* value = map.if_contains(key);
    return value ? value->if_array() : nullptr;
}

std::optional<Failure> ReadSheets(const array& list, StoryBody& story) {
    for (std::size_t index = 0; index < list.size(); ++index) {
        const auto* map = list[index].if_object();
        // Skipped entries still count in `index`, so a place such as "sheets[2]" in a failure
        // matches the position in the JSON list.
        if (!map) continue;
        auto sheet = Sheet::Parse(*map);
        const std::string place = fmt::format("sheets[{}]", index);
        if (!sheet) return sheet.error().Within(place);
        // A null sheet is left out without failing the story, unlike a parse failure or a repeated
        // number.
        if (!*sheet) continue;
        const int number = (*sheet)->Number;
        if (story.Sheets.Find(number))
            return Failure{fmt::format("Two sheets have the number {}", number), place};
        story.Sheets.Set(number, std::move(*sheet));
    }
    return std::nullopt;
}

void ReadSpeakers(const array& list, StoryBody& story) {
    for (const auto& entry : list) {
        const auto* map = entry.if_object();
        if (!map) continue;
        Speaker speaker{.Name = StringParse(*map, "name")};
        if (const auto* images = ListAt(*map, "images")) {
            // An image that can't be read as a string becomes an empty name, so the images after
            // it keep their positions.
            for (const auto& image : *images) speaker.Images.push_back(StringParse(image).value_or(""));
        }
        story.Speakers.Set(IntParse(*map, "index"), std::move(speaker));
    }
}

array WriteSpeakers(const StoryBody& story) {
    array list;
    for (const auto& [index, speaker] : story.Speakers) {
        // A missing name is written as null, which keeps it apart from an empty one.
        const auto name = speaker.Name ? boost::json::value(*speaker.Name) : nullptr;
        list.push_back({{"index", index},
                        {"name", name},
                        {"images", array(speaker.Images.begin(), speaker.Images.end())}});
    }
    return list;
}

// Looks only at the units below `unit`, not at `unit` itself. A name appears once for each image
// that uses it, so the list can have duplicates.
void AddImageNames(const Unit& unit, std::vector<std::string>& names) {
    for (const auto& child : unit.Units) {
        const auto* image = child->As<ArticleImage>();
        if (image && image->Name) names.push_back(*image->Name);
        AddImageNames(*child, names);
    }
}

}  // namespace

void StoryBody::AddSheet(const std::shared_ptr<Sheet>& sheet) {
    // Relies on the sheets being numbered from 1 without gaps: with three of them present, the new
    // one gets 4.
    sheet->Number = static_cast<int>(Sheets.size()) + 1;
    Sheets.Set(sheet->Number, sheet);
}

void StoryBody::ResetLabelTable() {
    pieces_.clear();
    // Labels from an earlier call stay on their steps. The random part, four hex digits as in
    // "@3fa2.0007", makes it unlikely that new labels clash with them.
    const std::string prefix = fmt::format("@{:04x}", std::random_device()() & 0xFFFF);
    for (const auto& [number, sheet] : Sheets) {
        for (const auto& block : sheet->Units) {
            if (!block->Is<ArticleBlock>()) continue;
            for (const auto& unit : block->Units) {
                if (!unit->Is<ArticlePiece>()) continue;
                auto piece = std::static_pointer_cast<ArticlePiece>(unit);
                // The number counts all steps indexed so far, not just those without a label:
                // after one step labelled "a", the next unlabelled one ends in ".0001".
                if (piece->Label.value_or("").empty())
                    piece->Label = fmt::format("{}.{:04}", prefix, pieces_.size());
                // If two steps share a label, the later one replaces the earlier one in the index.
                // std::move is only a cast, so the key is still read from `piece` before the
                // assignment empties it.
                pieces_[*piece->Label] = std::move(piece);
            }
        }
    }
}

std::shared_ptr<ArticlePiece> StoryBody::GetPiece(const OptionalText& label) const {
    const auto found = label ? pieces_.find(*label) : pieces_.end();
    return found == pieces_.end() ? nullptr : found->second;
}

void StoryBody::GarbageCollectResources() {
    std::vector<std::string> names;
    for (const auto& [number, sheet] : Sheets) AddImageNames(*sheet, names);
    OrderedMap<std::string, Resource> kept;
    for (const std::string& name : names) {
        const Resource* resource = Resources.Find(name);
        // Several images can share one resource, which is kept once. Names without a resource are
        // passed over.
        if (resource && !kept.Find(name)) kept.Set(name, *resource);
    }
    Resources = std::move(kept);
}

object StoryBody::ToHash() const {
    array sheets;
    for (const auto& [number, sheet] : Sheets) sheets.push_back(sheet->ToHash());
    const auto text = [](const OptionalText& one) { return one ? boost::json::value(*one) : nullptr; };
    object map{{"id", text(Id)}, {"title", text(Title)}};
    if (!Speakers.empty()) map.emplace("speakers", WriteSpeakers(*this));
    map.emplace("sheets", std::move(sheets));
    return map;
}

Result<std::shared_ptr<StoryBody>> StoryBody::Parse(const object& map) {
    auto story = std::make_shared<StoryBody>();
    story->Id = StringParse(map, "id");
    story->Title = StringParse(map, "title");
    if (const auto* speakers = ListAt(map, "speakers")) ReadSpeakers(*speakers, *story);
    if (const auto* sheets = ListAt(map, "sheets")) {
        if (auto failure = ReadSheets(*sheets, *story)) return std::move(*failure);
    }
    return story;
}

}  // namespace ScriptEngine
