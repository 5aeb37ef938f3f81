/*
 * Parses an XML script and converts it to a StoryBody. LoadXml, at the end, controls the steps: it
 * parses the text, collects the SCENARIO elements, reads the title and the speakers, and then has
 * a SheetReader convert one scenario after another. The speakers come before the sheets because
 * the SheetReader builds its speaker index from the story. The first error ends the loading, so a
 * partly read story is never returned.
 */
#include "story/model/units/json_values.h"
#include "story/model/xml/adapter.h"
#include "story/model/xml/block_reader.h"
#include "story/model/xml/labels.h"
#include "story/model/xml/values.h"
#include "story/model/xml/words.h"

namespace ScriptEngine {
namespace {

// Collects the SCENARIO elements, which may be anywhere in the document.
struct ScenarioFinder : pugi::xml_tree_walker {
    static constexpr int DEEPEST = 64;  // far more than any script has; limits the recursion in values.cpp
    std::vector<pugi::xml_node> scenarios;

    // Returning false stops the walk and makes traverse() return false, which LoadXml reports as
    // an error. Top-level nodes have depth 0, so a node on the 65th level is the first to be
    // refused.
    bool for_each(pugi::xml_node& node) override {
        if (std::string_view(node.name()) == "SCENARIO") scenarios.push_back(node);
        return depth() < DEEPEST;
    }
};

std::shared_ptr<StoryBody> GenerateStory(pugi::xml_node game) {
    auto story = std::make_shared<StoryBody>();
    story->Title = ParseString(game, "GAME_NAME");
    story->Id = ParseString(game, "APP_NAME");
    // Plain VIEW_NAME elements are numbered 0, 1, 2 in document order. The entries in NAMES are
    // set after them and carry their own index; one without a VIEW_INDEX counts as speaker 0.
    int position = 0;
    for (auto& name : ParseStrings(game, "VIEW_NAME")) story->Speakers.Set(position++, {std::move(name), {}});
    for (const auto names : game.children("NAMES")) {
        for (const auto name : names.children("NAME")) {
            Speaker speaker{ParseString(name, "VIEW_NAME"), {}};
            for (const auto list : name.children("IMAGE_LIST")) {
                for (auto& image : ParseStrings(list, "IMAGE")) speaker.Images.push_back(std::move(image));
            }
            story->Speakers.Set(ParseInt(name, "VIEW_INDEX"), std::move(speaker));
        }
    }
    return story;
}

std::string PlaceOf(std::ptrdiff_t offset, std::string_view text) {
    const std::string_view before =
        text.substr(0, static_cast<std::size_t>(std::max<std::ptrdiff_t>(offset, 0)));
    return fmt::format("line {} of the script", std::count(before.begin(), before.end(), '\n') + 1);
}

// Holds references to the script, the scenarios and the settings, so all three must outlive the
// reader.
class SheetReader {
public:
    SheetReader(std::string_view script, const std::vector<pugi::xml_node>& scenarios, const StoryBody& story,
                const StorySettings& settings)
        : script_(script), scenarios_(scenarios), speakers_(story), settings_(settings) {
        // The numbers are collected before any sheet is read, because a choice can lead to a later
        // scenario and its label needs that scenario's number.
        for (const auto scenario : scenarios_) numbers_.push_back(ParseInt(scenario, "SCENARIO_ID"));
    }

    // Converts the SCENARIO element at `index` to a sheet.
    Result<std::shared_ptr<Sheet>> Read(std::size_t index) const {
        const pugi::xml_node scenario = scenarios_[index];
        auto sheet = std::make_shared<Sheet>();
        sheet->Number = numbers_[index];
        sheet->NextNumber = ParseInt(scenario, "NEXT_NO");
        const auto selector = GenerateSelector(index);
        for (const auto texts : scenario.children("TEXTS")) {
            for (const auto text : texts.children("TEXT")) {
                std::string label = PrintLabel(sheet->Number, ParseInt(text, "TEXT_NO"));
                auto block = GenerateBlock(text, std::move(label), speakers_, settings_, selector);
                if (!block) return Failure(block.error().what, PlaceOf(text.offset_debug(), script_));
                sheet->UnitsAdd(std::move(*block));
            }
        }
        return sheet;
    }

private:
    std::shared_ptr<ArticleSelector> GenerateSelector(std::size_t index) const {
        const pugi::xml_node scenario = scenarios_[index];
        const int begin = ParseInt(scenario, "SELECT_BEGIN_NO");
        // ParseInt also gives 0 for a missing element, so 0 stands for a scenario without a
        // question.
        if (begin == 0) return nullptr;
        auto selector = std::make_shared<ArticleSelector>();
        selector->BeginLabel = PrintLabel(numbers_[index], begin);
        selector->Prefab = ParseString(scenario, "SELECT_ANIMATION");
        selector->Style = EnumParse<SelectorStyleType>(ParseString(scenario, "SELECT_PATTERN").value_or(""));
        // From here on, the selector no longer shows whether the script named a style, so saving
        // writes the configured one explicitly.
        if (selector->Style == SelectorStyleType::DEFAULT) selector->Style = settings_.selectorStyle;
        for (const ChoiceWords& words : CHOICES) {
            auto choice = std::make_shared<ArticleChoice>();
            choice->Text = ParseString(scenario, words.text);
            // Skipped choices leave no gap: with texts for SELECT_A and SELECT_C alone, the latter
            // becomes the second choice.
            if (choice->Text.value_or("").empty()) continue;
            choice->Image = ParseString(scenario, words.image);
            choice->Particle = ParseString(scenario, words.particle);
            choice->Point = ParseInt(scenario, words.point);
            choice->ToSheet = ParseInt(scenario, words.sheet);
            choice->ToNextSheet = ParseInt(scenario, words.nextSheet);
            choice->ToLabel = TargetLabel(index, choice->ToSheet, ParseInt(scenario, words.number));
            selector->UnitsAdd(choice);
        }
        return selector;
    }

    // Returns the label to which a choice leads. The choice refers to a sheet by its position, but the label
    // contains the scenario's number in the script.
    OptionalText TargetLabel(std::size_t index, int toSheet, int text) const {
        const bool stays = toSheet <= 0 || static_cast<std::size_t>(toSheet) == index + 1;
        // Without a text number, the story continues after the question, or at the start of the other sheet.
        if (text == 0) return stays ? OptionalText("start") : std::nullopt;
        // `toSheet` counts from 1, but `index` and `numbers_` count from 0. With the scenario
        // numbers 10 and 20, sheet 2 and text 3 give the label for scenario 20, text 3. A position
        // past the end, such as 5, is itself used as the scenario number.
        const std::size_t target = stays ? index : static_cast<std::size_t>(toSheet) - 1;
        return PrintLabel(target < numbers_.size() ? numbers_[target] : toSheet, text);
    }

    std::string_view script_;
    const std::vector<pugi::xml_node>& scenarios_;
    std::vector<int> numbers_;
    SpeakerIndex speakers_;
    const StorySettings& settings_;
};

}  // namespace

Result<std::shared_ptr<StoryBody>> Adapter::LoadXml(std::string_view text) const {
    pugi::xml_document document;
    const auto parsed =
        document.load_buffer(text.data(), text.size(), pugi::parse_default, pugi::encoding_utf8);
    if (!parsed) return Failure(parsed.description(), PlaceOf(parsed.offset, text));

    ScenarioFinder finder;
    // This must precede every read of an element's text, since those reads recurse as deep as the
    // document is nested.
    if (!document.traverse(finder)) return Failure("The script is nested too deeply", "");
    auto story = GenerateStory(document.child("GAME"));
    const SheetReader reader(text, finder.scenarios, *story, settings_);
    for (std::size_t index = 0; index < finder.scenarios.size(); ++index) {
        const auto sheet = reader.Read(index);
        if (!sheet) return sheet.error();
        story->AddSheet(*sheet);
    }
    return story;
}

}  // namespace ScriptEngine
