/*
 * Builds the XML document for a story from the top down: the title, the speakers, and then one
 * SCENARIO per sheet with its question and its texts. SaveXml starts the work, and each helper
 * appends to the parent node it is given. Text and scenario numbers are not stored separately in
 * the blocks, so they are recovered from the labels.
 */
#include "story/model/xml/adapter.h"
#include "story/model/xml/block_writer.h"
#include "story/model/xml/labels.h"
#include "story/model/xml/nodes.h"
#include "story/model/xml/words.h"

namespace ScriptEngine {
namespace {

// Speakers numbered from 0 without gaps need only a VIEW_NAME. All other data about speakers is written in
// NAMES.
void AppendSpeakers(const StoryBody& story, pugi::xml_node game) {
    // Stops at the first gap: for the indices 0, 1 and 3 it writes two names and leaves `position`
    // at 2, so speaker 3 goes to NAMES. This relies on the speakers being visited in rising order
    // of index.
    int position = 0;
    for (const auto& [index, speaker] : story.Speakers) {
        if (index != position) break;
        AppendChildNode(game, "VIEW_NAME", speaker.Name.value_or(""));
        ++position;
    }
    pugi::xml_node names;
    int place = 0;
    for (const auto& [index, speaker] : story.Speakers) {
        // A speaker without a name also needs an entry in NAMES, because the empty VIEW_NAME
        // written above reads back as an empty name, not a missing one. `place++` stands first so
        // that it counts each speaker, whatever the other conditions give.
        if (place++ < position && speaker.Name && speaker.Images.empty()) continue;
        if (!names) names = AppendChildNode(game, "NAMES");
        const pugi::xml_node name = AppendChildNode(names, "NAME");
        AppendChildNode(name, "VIEW_INDEX", fmt::format("{}", index));
        AppendText(name, "VIEW_NAME", speaker.Name);
        const pugi::xml_node images = AppendChildNode(name, "IMAGE_LIST");
        for (const std::string& image : speaker.Images) AppendChildNode(images, "IMAGE", image);
    }
}

// Writes the text number of a label. For labels of another form, writes the first number in it, or 0.
void AppendChildNodeParsingNumber(pugi::xml_node parent, const char* name, const OptionalText& label) {
    if (label.value_or("").empty()) return;
    if (const auto numbers = ParseLabel(*label)) {
        AppendChildNode(parent, name, fmt::format("{}", numbers->text));
        return;
    }
    constexpr std::string_view DIGITS = "0123456789";
    // Without a digit, `first` must become the size, since substr throws for a start beyond the
    // end. The result is then empty and "0" is written, as for "start". In "q12b" the digits run
    // from 1 to 3, giving "12". If they reach the end of the label, the length is huge and substr
    // cuts it off.
    const std::size_t first = std::min(label->find_first_of(DIGITS), label->size());
    const std::string number = label->substr(first, label->find_first_not_of(DIGITS, first) - first);
    AppendChildNode(parent, name, number.empty() ? "0" : number);
}

void AppendStorySelector(const ArticleSelector& selector, pugi::xml_node scenario) {
    AppendChildNodeParsingNumber(scenario, "SELECT_BEGIN_NO", selector.BeginLabel);
    AppendText(scenario, "SELECT_ANIMATION", selector.Prefab);
    if (selector.Style != SelectorStyleType::DEFAULT) {
        AppendChildNode(scenario, "SELECT_PATTERN", EnumName(selector.Style));
    }
    // CHOICES limits a question to eight choices, SELECT_A to SELECT_H.
    for (std::size_t index = 0; index < CHOICES.size(); ++index) {
        const auto choice = selector.GetChoice(static_cast<int>(index));
        if (!choice) return;
        const ChoiceWords& words = CHOICES[index];
        AppendChildNode(scenario, words.text, choice->Text.value_or(""));
        AppendText(scenario, words.image, choice->Image);
        AppendText(scenario, words.particle, choice->Particle);
        AppendChildNode(scenario, words.point, fmt::format("{}", choice->Point));
        // Zero and negative values mean staying on this sheet, which a missing element also means
        // to the reader.
        if (choice->ToSheet > 0) AppendNumber(scenario, words.sheet, choice->ToSheet);
        AppendNumber(scenario, words.nextSheet, choice->ToNextSheet);
        AppendChildNodeParsingNumber(scenario, words.number, choice->ToLabel);
    }
}

// The number of the scenario in the script. The texts' labels contain it, and it may differ from the sheet's
// number.
int ScenarioNumber(const Sheet& sheet) {
    // The first label that can be parsed decides. The number must survive saving, because loading
    // builds the labels from SCENARIO_ID again.
    for (const auto& unit : sheet.Units) {
        const auto* block = unit->As<ArticleBlock>();
        const auto numbers = block ? ParseLabel(block->Label.value_or("")) : std::nullopt;
        if (numbers) return numbers->scenario;
    }
    return sheet.Number;
}

void AppendStorySheet(const Sheet& sheet, const StorySettings& settings, pugi::xml_node scenario) {
    AppendChildNode(scenario, "SCENARIO_ID", fmt::format("{}", ScenarioNumber(sheet)));
    AppendNumber(scenario, "NEXT_NO", sheet.NextNumber);
    if (const auto selector = sheet.Search<ArticleSelector>()) AppendStorySelector(*selector, scenario);
    const pugi::xml_node texts = AppendChildNode(scenario, "TEXTS");
    for (const auto& unit : sheet.Units) {
        const auto* block = unit->As<ArticleBlock>();
        // A selector is also a unit of the sheet, but it has already been written as SELECT_
        // elements of the scenario.
        if (!block) continue;
        const pugi::xml_node text = AppendChildNode(texts, "TEXT");
        AppendChildNodeParsingNumber(text, "TEXT_NO", block->Label);
        AppendStoryBlock(*block, settings, text);
    }
}

}  // namespace

std::string Adapter::SaveXml(const StoryBody& story) const {
    pugi::xml_document document;
    const pugi::xml_node game = AppendChildNode(document, "GAME");
    AppendText(game, "GAME_NAME", story.Title);
    AppendText(game, "APP_NAME", story.Id);
    AppendSpeakers(story, game);
    const pugi::xml_node scenarios = AppendChildNode(game, "SCENARIOS");
    // Choices refer to other scenarios by position, so the order of this loop decides where they
    // lead.
    for (const auto& [number, sheet] : story.Sheets) {
        AppendStorySheet(*sheet, settings_, AppendChildNode(scenarios, "SCENARIO"));
    }
    return TextOf(document);
}

}  // namespace ScriptEngine
