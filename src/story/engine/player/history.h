// The steps of a story that the reader has seen: a list that contains each step once, and the path on which
// they were read.
#pragma once

#include "story/model/units/articles.h"

namespace ScriptEngine {

class History {
public:
    using Piece = std::shared_ptr<ArticlePiece>;

    // Adds a step from an earlier run to SeenSteps(), but not to the path.
    void AddSeenStep(const Piece& piece) { FindOrAdd(piece); }
    // Adds a step to the path after the current one, and makes it the current one. Deletes the rest of the
    // path.
    void AddStep(const Piece& piece);

    bool HasNext() const { return position_ + 1 < static_cast<int>(path_.size()); }
    void StepForward() { ++position_; }
    // Skips steps that the reader never saw, because a jump left them at once.
    void SkipJumps();
    int Position() const { return position_; }  // index of the current step on the path; -1: none
    // Records that a jump in the script left the step at this position.
    void MarkLeftByJump(int position) { path_[static_cast<std::size_t>(position)].isLeftByJump = true; }
    void StepBack() { --position_; }
    // Moves to the last step with this label on the path. If the path doesn't contain the label, moves to the
    // end of the path, and adds the step from SeenSteps(), if it was ever seen.
    void Seek(const std::string& label);
    void Reset() { position_ = -1; }  // leaves the path; the next step starts a new one

    Piece Current() const { return At(position_); }  // null if no step is shown
    Piece Previous() const { return At(position_ - 1); }

    const std::vector<Piece>& SeenSteps() const { return seenSteps_; }  // each step once
    int CurrentSeenIndex() const;  // the current step's index in SeenSteps(), or -1

private:
    struct Step {
        int seenIndex = 0;
        bool isLeftByJump = false;
    };

    int FindOrAdd(const Piece& piece);  // returns the index in seenSteps_
    Piece At(int position) const;

    std::vector<Piece> seenSteps_;
    std::unordered_map<const ArticlePiece*, int> seenIndexes_;
    std::vector<Step> path_;
    int position_ = -1;
};

}  // namespace ScriptEngine
