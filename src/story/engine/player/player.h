// Plays a story step by step. Keeps the reader's position, path and choices, and collects what the stage must
// show. Shows nothing itself and never waits.
#pragma once

#include "story/engine/player/history.h"
#include "story/engine/site/config.h"
#include "story/model/units/acts.h"
#include "story/model/units/block_data.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

// The base class, CurrentUnits, contains all that the story shows at its current step.
class Player : public CurrentUnits {
public:
    using StatusType = PlayStatus;

    // Replaces the placeholders for names, and goes to the position in the configuration, or to the start.
    // Returns false if there is nothing to show.
    bool Load(std::shared_ptr<StoryBody> story, const Config& config);
    void Destory();  // "Destroy": unloads the story

    // Move by one step of the story. Return false if that isn't possible, for example at a question.
    bool Next();
    bool Back();
    // Moves to the next question or to the end, and calls `pass` at each step. Stops if the story is in an
    // endless loop.
    void NextToSelector(const std::function<void()>& pass);
    bool Replay();  // shows the current step again, with its animations
    // Goes back to the step with this label. If it wasn't read before, goes to the last step that was read.
    void SeekHistory(const std::string& label);
    // Answers the current question. `index` is the answer's index among all children of the ArticleSelector.
    void SelectChoice(int index);

    StatusType Status() const { return status_; }
    int CurrentSheetNumber() const { return currentSheet_ ? currentSheet_->Number : 0; }
    OptionalText CurrentUnitLabel() const;
    // The current step for the log: "s1.t5.l0[3/5]" is its label, its index among the steps that were read,
    // and how many were read.
    std::string CurrentPointerString() const;

    // The names of the pictures in the current step and the next three, as far as these steps are known.
    std::vector<std::string> PicturesAhead() const;

    // The reader's first choice in each sheet, by the sheet's number. Choices count from 1. All numbers are
    // stored as text.
    Config::Dictionary Choiced() const;
    void SetChoiced(const Config::Dictionary& choices);  // restores the choices of an earlier run
    bool AreAllChoicesFilled() const;  // whether a question was answered in each sheet that has one

    // Everything that was read, each step once.
    Config::Dictionary HistoryLabels() const;  // {"story": ["label", …]}
    // HistoryJson also lists the choices: {"sheet": 1, "label": "…", "choice": "…"}.
    std::string HistoryJson() const;  // [{"sheet": 1, "label": "…", "speaker": "…", "text": "…"}, …]
    std::vector<std::string> HistoryText() const;  // "speaker\nmessage"

private:
    using Piece = History::Piece;
    // Going back shows only texts and still pictures.
    enum class PlayType { Forward, Backward };

    void Restart();
    void Resume(int sheet, const std::string& label);
    bool CheckPlay();           // whether the reader may leave the current step; false at a question
    void PrepareCurrentStep();  // first skips steps that a jump left
    void PrepareStep(const Piece& piece, PlayType type);
    void RetrieveBlock(const Unit& block, PlayType type);
    const std::vector<std::shared_ptr<Unit>>& UnitsExceptSteps(const Unit& block);
    void Jump(const ActJump& jump);
    void GoTo(const Piece& piece);  // adds the step to the path, and prepares it
    void JumpToSheet(int number) { JumpToLabel(number, std::nullopt); }
    void JumpToLabel(int toSheet, const OptionalText& label);  // 0: the current sheet; no label: its start
    void EndStory();
    void Fail(std::string_view operation, std::string_view what);
    void ClearUnits() { static_cast<CurrentUnits&>(*this) = {}; }
    void RestoreHistory(const Config::Dictionary& labels);

    std::shared_ptr<StoryBody> story_;
    StatusType status_ = StatusType::None;
    std::shared_ptr<Sheet> currentSheet_;
    History history_;
    std::map<int, int> choiced_;           // index of the reader's first choice, by sheet number
    std::map<int, int> chosenNextSheets_;  // by sheet: the sheet that follows it, if a choice decided that
    std::map<const Unit*, std::vector<std::shared_ptr<Unit>>> unitsExceptSteps_;
    int jumpsSinceStep_ = 0;
};

}  // namespace ScriptEngine
