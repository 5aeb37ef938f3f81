/*
 * Turns the server's reply about choices that cost hearts into a SelectPayData. DicToObj() reads
 * the single values first, then lets ReadSelector() build each listed question, which in turn
 * calls ReadChoice() for each answer. A number that StringParse() doesn't find leaves its member
 * as it was, so the members' defaults decide what an incomplete reply means.
 */
#include "reader/options/select_pay_data.h"

#include "story/model/units/json_values.h"

namespace {

using ScriptEngine::StringParse;
using ScriptEngine::ToInt;

void Read(const boost::json::object& map, std::string_view key, int& value) {
    // Text that isn't a number sets `value` to 0, but a missing field doesn't touch it. That is
    // how after_sale_heart_number stays at -1, no sale, when the server leaves it out.
    if (const auto text = StringParse(map, key)) value = ToInt(*text).value_or(0);
}

// Accepts only 0 and 1, the values of both enumerations.
template <class Enum>
void Read(const boost::json::object& map, std::string_view key, Enum& value) {
    // Starts outside the accepted values, so a missing field changes nothing. "1" gives the second
    // enumerator, "2" is ignored, and text that isn't a number arrives here as 0 and gives the
    // first.
    int number = -1;
    Read(map, key, number);
    if (number == 0 || number == 1) value = static_cast<Enum>(number);
}

// Calls `function` for each object in the list. Skips other entries.
template <class Function>
void ForEach(const boost::json::object& map, std::string_view key, const Function& function) {
    const auto* value = map.if_contains(key);
    const auto* list = value ? value->if_array() : nullptr;
    if (!list) return;
    for (const auto& entry : *list) {
        if (const auto* object = entry.if_object()) function(*object);
    }
}

SelectPayData::choiceData ReadChoice(const boost::json::object& map) {
    SelectPayData::choiceData choice;
    Read(map, "choice_answer", choice.choice_answer);
    Read(map, "heart_number", choice.heart_number);
    Read(map, "is_exchange", choice.is_exchange);
    Read(map, "is_all_choice_exchange_story", choice.is_all_choice_exchange_story);
    Read(map, "after_sale_heart_number", choice.after_sale_heart_number);
    return choice;
}

SelectPayData::selectorData ReadSelector(const boost::json::object& map) {
    SelectPayData::selectorData selector;
    Read(map, "sheet_id", selector.sheet_id);
    ForEach(map, "choice_list",
            [&](const auto& choice) { selector.choice_list.push_back(ReadChoice(choice)); });
    return selector;
}

}  // namespace

const SelectPayData::choiceData* SelectPayData::selectorData::GetChoice(int number) const {
    // Compares the answers' own numbers, not their positions in the list, and takes the first of
    // duplicates. The result points into choice_list, so it is valid only until that list changes.
    const auto found = std::ranges::find(choice_list, number, &choiceData::choice_answer);
    return found == choice_list.end() ? nullptr : &*found;
}

void SelectPayData::DicToObj(const Dictionary& reply) {
    // Only the presence of the field counts for the two flags, not its value.
    scenario_choice_story_flag = reply.contains(KEY_CHOICE_STORY_FLAG);
    scenario_choice_score_flag = reply.contains(KEY_CHOICE_SCORE_FLAG);
    scenario_choice_story_end_name = StringParse(reply, KEY_CHOICE_STORY_END_NAME).value_or("");
    // Read() keeps the old number if the field is missing, so the score of an earlier reply must
    // be cleared first.
    scenario_choice_score = 0;
    Read(reply, KEY_CHICE_SCORE, scenario_choice_score);
    // Without the field, the optional stays empty. A field that isn't an array gives an empty map
    // instead.
    scenario_choice_list.reset();
    if (checkExist(reply)) {
        scenario_choice_list.emplace();
        ForEach(reply, KEY_SELECT_PAY_LIST, [this](const auto& map) {
            auto selector = ReadSelector(map);
            // Keeps the first entry if a part of the script has several.
            scenario_choice_list->try_emplace(selector.sheet_id, std::move(selector));
        });
    }
    if (!checkTutoExist(reply)) return;
    // Filled before the field's type is checked: if the field isn't an object, the tutorial still
    // exists, with zeros.
    auto& tutorial = scenario_choice_tutorial.emplace(selectorTutorialData{});
    const auto* map = reply.at(KEY_SELECT_PAY_TUTO).if_object();
    if (!map) return;
    Read(*map, "sheet_id", tutorial.sheet_id);
    Read(*map, "add_heart_number", tutorial.add_heart_number);
    Read(*map, "force_choice_answer", tutorial.force_choice_answer);
}
