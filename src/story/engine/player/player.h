// Reads a story, piece by piece: it knows the reader's place, the way there and the choices made, and gathers
// what the stage must show. It shows nothing itself and never waits.
#pragma once

#include "story/engine/player/history.h"
#include "story/engine/site/config.h"
#include "story/model/units/acts.h"
#include "story/model/units/block_data.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

// Its CurrentUnits are those of the piece at the reader's place.
class Player : public CurrentUnits {
public:
    using StatusType = PlayStatus;

    // Puts the reader's names into the story, and goes to the sheet and label that the configuration names,
    // or to the start. False when there is nothing to show.
    bool Load(std::shared_ptr<StoryBody> story, const Config& config);
    void Destory();

    // One piece on or back. False when the reader stays where he is: at a question, or at the first piece.
    bool Next();
    bool Back();
    // On to the next question or to the end; `pass` is called at each piece. A story without either stops
    // where it comes round.
    void NextToSelector(const std::function<void()>& pass);
    bool Replay();  // shows the current piece again, after steps back
    // Goes back to a piece that was read before, by its label; to the last one when there is none.
    void SeekHistory(const std::string& label);
    // Answers the current question with one of its selector's children.
    void SelectChoice(int index);

    StatusType Status() const { return status_; }
    int CurrentSheetNumber() const { return currentSheet_ ? currentSheet_->Number : 0; }
    OptionalText CurrentUnitLabel() const;
    std::string CurrentPointerString() const;  // "s1.t5.l0[3/5]"

    // The names of those that the next steps will show, as far as that is known.
    std::vector<std::string> PicturesAhead() const;

    // By sheet, the number of the choice by which it was left first, counted from 1; all as text.
    Config::Dictionary Choiced() const;
    void SetChoiced(const Config::Dictionary& choices);
    bool AreAllChoicesFilled() const;  // of the sheets that ask something

    // All that was read, each piece once.
    Config::Dictionary HistoryLabels() const;  // {"story": ["label", …]}
    std::string HistoryJson() const;  // [{"sheet": 1, "label": "…", "speaker": "…", "text": "…"}, …]
    std::vector<std::string> HistoryText() const;  // "speaker\nmessage"

private:
    using Piece = History::Piece;
    // How a piece is shown: as it is, or as a still picture on the way back.
    enum class PlayType { Forward, Backward };

    void BeginAnew();
    void Resume(int sheet, const std::string& label);
    bool CheckPlay();
    void ShowCurrent();
    void Show(const Piece& piece, PlayType type);
    void RetrieveBlock(const Unit& block, PlayType type);
    const std::vector<std::shared_ptr<Unit>>& OwnUnits(const Unit& block);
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
    std::map<int, int> choiced_;    // by sheet, counted from 0
    std::map<int, int> endSheets_;  // where a sheet's END leads, when not to the next sheet
    std::map<const Unit*, std::vector<std::shared_ptr<Unit>>> ownUnits_;  // by block, once it was reached
    int jumps_ = 0;                                                       // since the reader's last step
};

}  // namespace ScriptEngine
