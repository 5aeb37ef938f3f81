// The player's position, choices and history, in the formats in which they are stored and shown.

#include "story/engine/player/player.h"
#include "story/model/units/placements.h"

namespace ScriptEngine {
namespace {

// Whether a block in the unit contains a question.
bool AsksSomething(const Unit& unit) {
    // Searches the tree from the top down. Each block's own children are tested first, and then
    // the call repeats for the blocks nested in it, at any depth.
    for (const auto& block : unit.Units) {
        // A question that lies directly in the unit passed in, outside a block, isn't counted. In
        // the nested calls this loses nothing, since the caller has just tested those children.
        if (!block->Is<ArticleBlock>()) continue;
        const auto isQuestion = [](const auto& child) {
            const auto* selector = child->template As<ArticleSelector>();
            // A selector without choices doesn't count, just as UpdateCurrentUnits doesn't show
            // it.
            return selector && selector->HasChoices();
        };
        if (std::any_of(block->Units.begin(), block->Units.end(), isQuestion) || AsksSomething(*block))
            return true;
    }
    return false;
}

}  // namespace

OptionalText Player::CurrentUnitLabel() const {
    const Piece piece = history_.Current();
    return piece ? piece->Label : std::nullopt;
}

// With the label "intro", index 2 and five seen steps, this gives "intro[2/5]". Without a label,
// the text starts at the bracket.
std::string Player::CurrentPointerString() const {
    return fmt::format("{}[{}/{}]", CurrentUnitLabel().value_or(""), history_.CurrentSeenIndex(),
                       history_.SeenSteps().size());
}

// Looks at up to four pieces, beginning with the current one. The list can contain the same name
// several times, because pieces in the same block each lead to its pictures.
std::vector<std::string> Player::PicturesAhead() const {
    constexpr int STEPS = 4;
    std::vector<std::string> names;
    std::shared_ptr<Unit> piece = history_.Current();
    for (int step = 0; piece && step < STEPS; ++step, piece = piece->GetNext()) {
        // Climbs from the piece through the blocks around it, since pictures may lie at any of
        // these levels. The climb ends at the first parent that isn't a block.
        for (auto block = piece; block && block->Is<ArticleBlock>(); block = block->GetParent()) {
            for (const auto& unit : block->Units) {
                const auto* image = unit->As<ArticleImage>();
                if (!image) continue;
                // A picture without a name adds an empty string, so callers must cope with empty
                // names.
                names.push_back(image->Name.value_or(""));
                if (const auto swap = image->Search<ActSwap>()) names.push_back(swap->SubName.value_or(""));
            }
        }
    }
    return names;
}

// Indexes count from 0 in choiced_ but from 1 in the stored form: index 0 on sheet 3 is written as
// "3": "1". SetChoiced takes the 1 off again.
Config::Dictionary Player::Choiced() const {
    Config::Dictionary choices;
    for (const auto& [sheet, index] : choiced_) choices[std::to_string(sheet)] = std::to_string(index + 1);
    return choices;
}

void Player::SetChoiced(const Config::Dictionary& choices) {
    choiced_.clear();
    for (const auto& [key, value] : choices) {
        const auto sheet = ToInt(key);
        const auto number = ToInt(StringParse(value).value_or(""));
        // Skips keys and values that aren't numbers. A stored 0 or less is skipped too, as it
        // would give a negative index.
        if (sheet && number.value_or(0) > 0) choiced_[*sheet] = *number - 1;
    }
}

bool Player::AreAllChoicesFilled() const {
    if (!story_) return true;
    return std::all_of(story_->Sheets.begin(), story_->Sheets.end(), [this](const auto& entry) {
        // Sheets with an answer pass at once, so only the others are searched for questions.
        return choiced_.contains(entry.first) || !AsksSomething(*entry.second);
    });
}

// Adds to the history without clearing it first. A story must be loaded, and only the list under
// its id is read.
void Player::RestoreHistory(const Config::Dictionary& labels) {
    const auto* found = story_->Id ? labels.if_contains(*story_->Id) : nullptr;
    const auto* list = found ? found->if_array() : nullptr;
    if (!list) return;
    for (const auto& label : *list) {
        // Labels that lead to no piece are skipped, so the restored history can be shorter than
        // the stored one.
        if (const Piece piece = story_->GetPiece(StringParse(label))) history_.AddSeenStep(piece);
    }
}

// Gives one entry, from the story's id to the labels of the seen steps in their order, which is
// the form that RestoreHistory reads. Without a story or an id there is no key to store them
// under, so the result is empty.
Config::Dictionary Player::HistoryLabels() const {
    if (!story_ || story_->Id.value_or("").empty()) return {};
    boost::json::array labels;
    for (const Piece& piece : history_.SeenSteps()) labels.emplace_back(piece->Label.value_or(""));
    return {{*story_->Id, std::move(labels)}};
}

std::string Player::HistoryJson() const {
    boost::json::array entries;
    for (const Piece& piece : history_.SeenSteps()) {
        // Each seen piece must lie within a sheet, because the result of this search is used
        // unchecked.
        const int sheet = piece->SearchParent<Sheet>()->Number;
        const std::string label = piece->Label.value_or("");
        // A piece with both a text and an answered question gives two entries, with the text
        // first.
        if (const auto text = piece->Search<ArticleText>()) {
            entries.push_back({{"sheet", sheet},
                               {"label", label},
                               {"speaker", text->Speaker.value_or("")},
                               {"text", text->Message.value_or("")}});
        }
        const auto selector = piece->Search<ArticleSelector>();
        // Answers are stored by sheet and not by question, so the sheet number is the key here.
        const auto answer = choiced_.find(sheet);
        const auto choice =
            selector && answer != choiced_.end() ? selector->GetChoice(answer->second) : nullptr;
        if (choice) {
            entries.push_back({{"sheet", sheet}, {"label", label}, {"choice", choice->Text.value_or("")}});
        }
    }
    return boost::json::serialize(entries);
}

std::vector<std::string> Player::HistoryText() const {
    std::vector<std::string> texts;
    for (const Piece& piece : history_.SeenSteps()) {
        const auto text = piece->Search<ArticleText>();
        // Also ensures that the message exists, which the next line relies on.
        if (!text || text->Message.value_or("").empty()) continue;
        texts.push_back(fmt::format("{}\n{}", text->Speaker.value_or(""), *text->Message));
    }
    return texts;
}

}  // namespace ScriptEngine
