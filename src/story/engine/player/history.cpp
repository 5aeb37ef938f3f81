#include "story/engine/player/history.h"

namespace ScriptEngine {

int History::Number(const Piece& piece) {
    const auto [found, isNew] = numbers_.try_emplace(piece.get(), static_cast<int>(seen_.size()));
    if (isNew) seen_.push_back(piece);
    return found->second;
}

void History::Reach(const Piece& piece) {
    way_.resize(static_cast<std::size_t>(++place_));
    way_.push_back({Number(piece)});
}

void History::GoOnFromJumps() {
    while (HasNext() && way_[static_cast<std::size_t>(place_)].isLeftByJump) ++place_;
}

void History::Seek(const std::string& label) {
    const int end = static_cast<int>(way_.size()) - 1;
    place_ = end;
    while (place_ >= 0 && Current()->Label != label) --place_;
    if (place_ >= 0) return;
    place_ = end;
    const auto hasLabel = [&label](const Piece& piece) { return piece->Label == label; };
    const auto elsewhere = std::find_if(seen_.rbegin(), seen_.rend(), hasLabel);
    if (elsewhere != seen_.rend()) Reach(*elsewhere);
}

int History::CurrentNumber() const { return place_ < 0 ? -1 : way_[static_cast<std::size_t>(place_)].number; }

History::Piece History::At(int place) const {
    if (place < 0) return nullptr;
    return seen_[static_cast<std::size_t>(way_[static_cast<std::size_t>(place)].number)];
}

}  // namespace ScriptEngine
