// The pieces (steps of a story) that the reader has seen: a list with each of them once, for the backlog, and
// the path on which they were read.
#pragma once

#include "story/model/units/articles.h"

namespace ScriptEngine {

class History {
public:
    using Piece = std::shared_ptr<ArticlePiece>;

    // Adds a piece from an earlier run to the backlog, but not to the path.
    void AddToBacklog(const Piece& piece) { FindOrAdd(piece); }
    // Adds a piece to the path after the current one, and makes it the current one. Deletes the rest of the
    // path.
    void AddStep(const Piece& piece);

    bool HasNext() const { return position_ + 1 < static_cast<int>(path_.size()); }
    void StepForward() { ++position_; }
    // Skips pieces that the reader never saw, because a jump left them at once.
    void SkipJumps();
    int Position() const { return position_; }
    // Marks the piece at this position as left by a jump.
    void MarkLeftByJump(int position) { path_[static_cast<std::size_t>(position)].isLeftByJump = true; }
    void StepBack() { --position_; }
    // Moves to the last piece with this label on the path. If there is none, adds the piece from the backlog
    // to the path, or else moves to the end of the path.
    void Seek(const std::string& label);
    void Reset() { position_ = -1; }  // the next piece starts a new path

    Piece Current() const { return At(position_); }  // null if no piece is shown
    Piece Previous() const { return At(position_ - 1); }

    const std::vector<Piece>& Seen() const { return seen_; }
    int CurrentNumber() const;  // index of the current piece in Seen(), or -1

private:
    struct Step {
        int number = 0;  // index of its piece in seen_
        bool isLeftByJump = false;
    };

    int FindOrAdd(const Piece& piece);
    Piece At(int position) const;

    std::vector<Piece> seen_;
    std::unordered_map<const ArticlePiece*, int> numbers_;
    std::vector<Step> path_;
    int position_ = -1;
};

}  // namespace ScriptEngine
