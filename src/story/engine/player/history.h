// The pieces that the reader has seen: each once for the backlog, and the way that led through them.
#pragma once

#include "story/model/units/articles.h"

namespace ScriptEngine {

class History {
public:
    using Piece = std::shared_ptr<ArticlePiece>;

    // Seen in an earlier run. They don't lie on the way.
    void Remember(const Piece& piece) { Number(piece); }
    // Steps on to a piece that is new on this way, even if it was seen before. What lay ahead is forgotten.
    void Reach(const Piece& piece);

    bool HasNext() const { return place_ + 1 < static_cast<int>(way_.size()); }
    void GoOn() { ++place_; }
    // Over the pieces where the reader never stood, because a jump led on at once.
    void GoOnFromJumps();
    int Place() const { return place_; }
    // A jump has led on from the piece at that place.
    void LeaveByJump(int place) { way_[static_cast<std::size_t>(place)].isLeftByJump = true; }
    void GoBack() { --place_; }
    // To the last piece on the way with this label, or on to one that was seen elsewhere; to the end of the
    // way when there is none.
    void Seek(const std::string& label);
    void Leave() { place_ = -1; }

    Piece Current() const { return At(place_); }  // null when the reader is nowhere
    Piece Previous() const { return At(place_ - 1); }

    const std::vector<Piece>& Seen() const { return seen_; }
    int CurrentNumber() const;  // the current piece's among them, -1 for none

private:
    struct Step {
        int number = 0;  // of its piece
        bool isLeftByJump = false;
    };

    int Number(const Piece& piece);
    Piece At(int place) const;

    std::vector<Piece> seen_;
    std::unordered_map<const ArticlePiece*, int> numbers_;
    std::vector<Step> way_;
    int place_ = -1;
};

}  // namespace ScriptEngine
