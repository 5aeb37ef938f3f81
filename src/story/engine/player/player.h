// Plays a story piece by piece; a piece is one step of reading. Keeps the reader's position, path and
// choices, and collects what the stage must show. Shows nothing itself and never waits.
#pragma once

#include "story/engine/player/history.h"
#include "story/engine/site/config.h"
#include "story/model/units/acts.h"
#include "story/model/units/block_data.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

// Its base, CurrentUnits, holds all that the story shows at its current step.
class Player : public CurrentUnits {
public:
    using StatusType = PlayStatus;

    // Replaces the placeholders for names, and goes to the sheet and label in the configuration, or to the
    // start. False if there is nothing to show.
    bool Load(std::shared_ptr<StoryBody> story, const Config& config);
    void Destory();  // unloads the story

    // Move by one piece. They return false if that isn't possible, for example at a question.
    bool Next();
    bool Back();
    // Moves to the next question or to the end, and calls `pass` at each piece. Stops if the story is in an
    // endless loop.
    void NextToSelector(const std::function<void()>& pass);
    bool Replay();  // shows the current piece again, with its animations
    // Goes back to a piece that was read before. If none has this label, goes to the last one that was read.
    void SeekHistory(const std::string& label);
    // Answers the current question. `index` counts all children of the selector.
    void SelectChoice(int index);

    StatusType Status() const { return status_; }
    int CurrentSheetNumber() const { return currentSheet_ ? currentSheet_->Number : 0; }
    OptionalText CurrentUnitLabel() const;
    // The current piece for the log: "s1.t5.l0[3/5]" is its label, its index among the pieces that were read,
    // and how many were read.
    std::string CurrentPointerString() const;

    // The names of pictures that the next steps will show, as far as they are known.
    std::vector<std::string> PicturesAhead() const;

    // The first choice that was made on each sheet, by sheet number. Choices count from 1. All numbers are
    // text.
    Config::Dictionary Choiced() const;
    void SetChoiced(const Config::Dictionary& choices);
    bool AreAllChoicesFilled() const;  // whether each sheet with a question has an answer

    // Everything that was read, each piece once.
    Config::Dictionary HistoryLabels() const;  // {"story": ["label", …]}
    std::string HistoryJson() const;  // [{"sheet": 1, "label": "…", "speaker": "…", "text": "…"}, …]
    std::vector<std::string> HistoryText() const;  // "speaker\nmessage"

private:
    using Piece = History::Piece;
    // Going back shows only texts and still pictures.
    enum class PlayType { Forward, Backward };

    void Restart();
    void Resume(int sheet, const std::string& label);
    bool CheckPlay();  // whether the reader can go to another piece
    void ShowCurrent();
    void Show(const Piece& piece, PlayType type);
    // Adds the units of a piece or block, and of the blocks around it, to the units that the stage must show.
    void RetrieveBlock(const Unit& block, PlayType type);
    const std::vector<std::shared_ptr<Unit>>& OwnUnits(const Unit& block);  // without the block's pieces
    void Jump(const ActJump& jump);
    void GoTo(const Piece& piece);
    void JumpToSheet(int number) { JumpToLabel(number, std::nullopt); }
    void JumpToLabel(int toSheet, const OptionalText& label);
    void EndStory();
    void Fail(std::string_view operation, std::string_view what);
    void ClearUnits() { static_cast<CurrentUnits&>(*this) = {}; }
    void RestoreHistory(const Config::Dictionary& labels);

    std::shared_ptr<StoryBody> story_;
    StatusType status_ = StatusType::None;
    std::shared_ptr<Sheet> currentSheet_;
    History history_;
    std::map<int, int> choiced_;    // index of the first choice, by sheet
    std::map<int, int> endSheets_;  // the sheet to which a sheet's END leads, if not to the next one
    std::map<const Unit*, std::vector<std::shared_ptr<Unit>>> ownUnits_;  // cache of OwnUnits, by block
    int jumps_ = 0;  // number of jumps since the reader's last step
};

}  // namespace ScriptEngine
