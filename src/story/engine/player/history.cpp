/*
 * The path holds indexes into seenSteps_, so a step read twice has two entries on the path but one
 * in the list.
 */
#include "story/engine/player/history.h"

namespace ScriptEngine {

int History::FindOrAdd(const Piece& piece) {
    // The size before push_back is the index that the new step gets, so map and list stay in
    // agreement.
    const auto [found, isNew] = seenIndexes_.try_emplace(piece.get(), static_cast<int>(seenSteps_.size()));
    if (isNew) seenSteps_.push_back(piece);
    return found->second;
}

void History::AddStep(const Piece& piece) {
    // With position_ 1 on a path of 5 steps, this keeps 2, and the new step gets index 2.
    path_.resize(static_cast<std::size_t>(++position_));
    path_.push_back({FindOrAdd(piece)});
}

void History::SkipJumps() {
    while (HasNext() && path_[static_cast<std::size_t>(position_)].isLeftByJump) ++position_;
}

void History::Seek(const std::string& label) {
    const int end = static_cast<int>(path_.size()) - 1;
    position_ = end;
    while (position_ >= 0 && Current()->Label != label) --position_;
    if (position_ >= 0) return;
    position_ = end;
    const auto hasLabel = [&label](const Piece& piece) { return piece->Label == label; };
    // Searching from the end picks the step that was added last, if several share the label.
    const auto elsewhere = std::find_if(seenSteps_.rbegin(), seenSteps_.rend(), hasLabel);
    if (elsewhere != seenSteps_.rend()) AddStep(*elsewhere);
}

int History::CurrentSeenIndex() const {
    return position_ < 0 ? -1 : path_[static_cast<std::size_t>(position_)].seenIndex;
}

History::Piece History::At(int position) const {
    if (position < 0) return nullptr;
    return seenSteps_[static_cast<std::size_t>(path_[static_cast<std::size_t>(position)].seenIndex)];
}

}  // namespace ScriptEngine
