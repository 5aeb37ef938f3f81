// Reads a story, piece by piece: it knows the reader's place, the way there and the choices made, and gathers
// what the stage must show. It shows nothing itself and never waits.
#pragma once

#include "story/engine/site/config.h"
#include "story/model/units/acts.h"
#include "story/model/units/scrolling.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

// Its CurrentUnits are those of the piece at the reader's place.
class Player : public CurrentUnits {
public:
    using StatusType = PlayStatus;

    void SetConfig(std::shared_ptr<const Config> config) { _Config = std::move(config); }
    // Goes to the sheet and label that the configuration names, or to the start. False when there is nothing
    // to show.
    bool Load(std::shared_ptr<StoryBody> story, const Config& config);
    void Destory();

    // One piece on or back. False when the reader stays where he is: at a question, or at the first piece.
    bool Next();
    bool Back();
    bool Replay();  // shows the current piece again, after steps back
    // Goes back to a piece that was read before, by its label; to the last one when there is none.
    void SeekHistory(const std::string& label);
    // Answers the current question with one of its selector's children.
    void SelectChoice(int index);

    StatusType Status() const { return _Status; }
    int CurrentSheetNumber() const { return CurrentSheet ? CurrentSheet->Number : 0; }
    OptionalText CurrentUnitLabel() const;
    std::string CurrentPointerString() const;  // "s1.t5[3/5]"
    // The stage changes completely: pictures of the last sheet aren't needed any more.
    bool NeedToClean() const { return needToClean_; }

    // By sheet, the number of the choice by which it was left, counted from 1; all as text.
    Config::Dictionary Choiced() const;
    void SetChoiced(const Config::Dictionary& choices);
    bool AreAllChoicesFilled() const;  // of the sheets that ask something

    // All that was read, each piece once.
    Config::Dictionary HistoryLabels() const;  // {"story": ["label", …]}
    std::string HistoryJson() const;  // [{"sheet": 1, "label": "…", "speaker": "…", "text": "…"}, …]
    std::vector<std::string> HistoryText() const;  // "speaker\nmessage"

private:
    // How a piece is shown: as it is, as a still picture on the way back, or once more on the way that the
    // reader took before.
    enum class PlayType { ForwardNew, BackwardPlayed, ForwardPlayed };

    bool CheckPlay();

    std::shared_ptr<StoryBody> _Story;
    std::shared_ptr<const Config> _Config;
    std::shared_ptr<Sheet> CurrentSheet;
    StatusType _Status = StatusType::None;
    std::map<int, int> _Choiced;
    bool needToClean_ = false;
};

}  // namespace ScriptEngine
