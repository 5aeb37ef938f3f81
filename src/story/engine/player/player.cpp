#include "story/engine/player/player.h"

#include "story/engine/player/names.h"
#include "story/engine/player/update_current_units.h"
#include "story/engine/site/log.h"

namespace ScriptEngine {
namespace {

// After this many jumps without a step to show, the story is in an endless loop.
constexpr int MOST_JUMPS = 200;

// The label for the start of another sheet. If a choice stays in its sheet, the label means that the story
// continues after the question.
constexpr std::string_view START_LABEL = "start";

// The number after this one. Numbers come from files, so the largest must not overflow.
int SheetAfter(int number) { return number < std::numeric_limits<int>::max() ? number + 1 : number; }

// Links the steps in reading order.
void PreparePieceFlow(const Sheet& sheet) {
    std::shared_ptr<Unit> last;
    for (const auto& block : sheet.Units) {
        if (!block->Is<ArticleBlock>()) continue;
        for (const auto& unit : block->Units) {
            if (!unit->Is<ArticlePiece>()) continue;
            if (last) last->SetNext(unit);
            last = unit;
        }
    }
}

// The step with this label, or the first step in a block with this label. Without a label, the very first
// step.
std::shared_ptr<ArticlePiece> SearchByLabel(const Unit& unit, const OptionalText& label) {
    for (const auto& child : unit.Units) {
        const auto* block = child->As<ArticleBlock>();
        if (!block) continue;
        const bool matches = !label || block->Label == label;
        if (!child->Is<ArticlePiece>()) {
            if (auto piece = SearchByLabel(*child, matches ? std::nullopt : label)) return piece;
        } else if (matches) {
            return std::static_pointer_cast<ArticlePiece>(child);
        }
    }
    return nullptr;
}

}  // namespace

bool Player::Load(std::shared_ptr<StoryBody> story, const Config& config) {
    Destory();
    choiced_.clear();
    story_ = std::move(story);
    story_->ResetLabelTable();
    ReplaceNames(*story_, config.UserFirstName, config.UserLastName);
    for (const auto& [number, sheet] : story_->Sheets) PreparePieceFlow(*sheet);
    RestoreHistory(config.History);

    if (config.SheetNumber != 0) {
        JumpToSheet(config.SheetNumber);
        SetChoiced(config.Choiced);
        Resume(config.SheetNumber, config.SheetLabel);
        if (history_.Current() && status_ == StatusType::Playing) return true;
        Restart();  // the script has changed since the reader left it
    }
    JumpToSheet(1);
    return history_.Current() != nullptr;
}

void Player::Restart() {
    const auto story = story_;
    Destory();
    story_ = story;
    choiced_.clear();
}

// Goes to the step at which the reader left the story. Looks for its label in the sheet `number` instead of
// the current one, because a jump may have left that sheet already.
void Player::Resume(int number, const std::string& label) {
    for (const auto& [asked, index] : choiced_) {
        const auto* sheet = story_->Sheets.Find(asked);
        const auto selector = sheet ? (*sheet)->Search<ArticleSelector>() : nullptr;
        const auto choice = selector ? selector->GetChoice(index) : nullptr;
        if (choice && choice->ToSheet == number && choice->ToNextSheet >= 1)
            chosenNextSheets_[number] = choice->ToNextSheet;
    }
    const auto* sheet = label.empty() ? nullptr : story_->Sheets.Find(number);
    if (const Piece piece = sheet ? SearchByLabel(**sheet, label) : nullptr) GoTo(piece);
}

void Player::Destory() {
    story_ = nullptr;
    currentSheet_ = nullptr;
    status_ = StatusType::None;
    history_ = {};
    chosenNextSheets_.clear();
    unitsExceptSteps_.clear();
    jumpsSinceStep_ = 0;
    ClearUnits();
}

// Also resets the number of jumps and, if there is no current step, the status.
bool Player::CheckPlay() {
    if (CurrentSelector) return false;
    if (!currentSheet_ || !history_.Current()) status_ = StatusType::None;
    jumpsSinceStep_ = 0;
    return status_ == StatusType::Playing || status_ == StatusType::Error;
}

bool Player::Next() {
    if (!CheckPlay()) return false;
    if (history_.HasNext()) {
        history_.StepForward();
        PrepareCurrentStep();
    } else if (const auto next = history_.Current()->GetNext()) {
        GoTo(std::static_pointer_cast<ArticlePiece>(next));
    } else {
        JumpToSheet(SheetAfter(CurrentSheetNumber()));
        if (status_ == StatusType::Finished) ClearUnits();
    }
    return status_ != StatusType::Error;
}

void Player::NextToSelector(const std::function<void()>& pass) {
    // A step can repeat although the story isn't in an endless loop: a jump with SwitchType::END may lead to
    // another sheet the second time.
    std::set<std::pair<const ArticlePiece*, std::size_t>> passed;
    const auto notePassed = [&] {  // false if the story has passed here before
        return passed.emplace(history_.Current().get(), chosenNextSheets_.size()).second;
    };
    if (!CurrentSelector) notePassed();
    do {
        Next();
        if (!notePassed())
            return Log::Error("The story has neither a question nor an end at {}", CurrentPointerString());
        pass();
    } while (status_ == StatusType::Playing && !CurrentSelector);
}

bool Player::Back() {
    if (!CheckPlay()) return false;
    const Piece previous = history_.Previous();
    if (!previous || previous->Search<ArticleSelector>()) return false;
    history_.StepBack();
    PrepareStep(previous, PlayType::Backward);
    return true;
}

bool Player::Replay() {
    if (!CheckPlay()) return false;
    PrepareCurrentStep();
    return true;
}

void Player::SeekHistory(const std::string& label) {
    history_.Seek(label);
    ClearUnits();
    if (history_.Current()) PrepareCurrentStep();
}

void Player::SelectChoice(int index) {
    if (!CurrentSelector) return;
    jumpsSinceStep_ = 0;
    const auto choice = CurrentSelector->GetChoice(index);
    CurrentSelector = nullptr;
    if (!choice) return Fail("SelectChoice", fmt::format("There is no choice {}", index));
    choiced_.try_emplace(CurrentSheetNumber(), index);
    JumpToLabel(choice->ToSheet, choice->ToLabel);
    if (choice->ToNextSheet >= 1) chosenNextSheets_[CurrentSheetNumber()] = choice->ToNextSheet;
}

void Player::JumpToLabel(int toSheet, const OptionalText& label) {
    Log::Info("Player.JumpToLabel(): {}.{}", toSheet, label.value_or(""));
    if (++jumpsSinceStep_ > MOST_JUMPS) return Fail("JumpToLabel", "The story's jumps form an endless loop");
    const bool enters = !currentSheet_ || (toSheet > 0 && toSheet != currentSheet_->Number);
    const auto* found = enters ? story_->Sheets.Find(toSheet) : &currentSheet_;
    if (!found) return EndStory();
    const std::shared_ptr<Sheet> sheet = *found;

    Piece piece = SearchByLabel(*sheet, label);
    if (!piece && enters && label == START_LABEL) piece = SearchByLabel(*sheet, std::nullopt);
    if (piece) {
        if (enters) chosenNextSheets_.erase(toSheet);
        GoTo(piece);
    } else if (enters && !label) {
        JumpToSheet(SheetAfter(toSheet));  // this sheet has no steps
    }
    // If the label doesn't exist, the current step stays.
}

void Player::GoTo(const Piece& piece) {
    history_.AddStep(piece);
    PrepareStep(piece, PlayType::Forward);
}

void Player::PrepareCurrentStep() {
    history_.SkipJumps();
    PrepareStep(history_.Current(), PlayType::Forward);
}

void Player::PrepareStep(const Piece& piece, PlayType type) {
    status_ = StatusType::Playing;
    currentSheet_ = piece->SearchParent<Sheet>();
    ClearUnits();
    RetrieveBlock(*piece, type);
}

// Also collects the units of the blocks that contain the step. The step's own units come last, because they
// replace those of the blocks.
void Player::RetrieveBlock(const Unit& block, PlayType type) {
    const auto parent = block.GetParent();
    if (parent && parent->Is<ArticleBlock>()) RetrieveBlock(*parent, type);
    for (const auto& unit : UnitsExceptSteps(block)) {
        if (status_ != StatusType::Playing) return;  // a jump ended the story or failed
        if (type == PlayType::Backward) {
            UpdateCurrentStills(*unit, *this);
        } else if (const auto* jump = unit->As<ActJump>()) {
            Jump(*jump);
        } else {
            UpdateCurrentUnits(unit, *this);
        }
    }
}

// The block's units without its steps. They are cached, because a block may have tens of thousands of steps,
// and every step needs them.
const std::vector<std::shared_ptr<Unit>>& Player::UnitsExceptSteps(const Unit& block) {
    const auto [place, isNew] = unitsExceptSteps_.try_emplace(&block);
    if (isNew) {
        std::ranges::copy_if(block.Units, std::back_inserter(place->second),
                             [](const auto& unit) { return !unit->template Is<ArticleBlock>(); });
    }
    return place->second;
}

void Player::Jump(const ActJump& jump) {
    if (history_.HasNext()) return;  // after going back, the reader follows the known path
    const int place = history_.Position();
    int sheet = jump.ToSheet;
    if (jump.Switch == SwitchType::END) {
        const auto end = chosenNextSheets_.find(CurrentSheetNumber());
        sheet = end == chosenNextSheets_.end() ? SheetAfter(CurrentSheetNumber()) : end->second;
    }
    JumpToLabel(sheet, jump.ToLabel);
    if (history_.Position() != place) history_.MarkLeftByJump(place);
}

void Player::EndStory() {
    currentSheet_ = nullptr;
    history_.Reset();
    status_ = StatusType::Finished;
}

void Player::Fail(std::string_view operation, std::string_view what) {
    Log::Error("Player.{}(): {} pointer={}", operation, what, CurrentPointerString());
    status_ = StatusType::Error;
}

}  // namespace ScriptEngine
