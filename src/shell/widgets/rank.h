// Shows a row's position in a ranking on its child "Rank", with medals for the first three.
#pragma once

#include "core/net/colors.h"
#include "shell/widgets/fill.h"

inline void ShowRank(const Object& row, int rank) {
    constexpr const char* kMedals[] = {CairnConfig::RANK_ICON_COLOR_1ST, CairnConfig::RANK_ICON_COLOR_2ND,
                                       CairnConfig::RANK_ICON_COLOR_3RD};
    SetText(row, "Rank/Label", std::to_string(rank));
    if (rank >= 1 && rank <= std::ssize(kMedals))
        row.Child("Rank")->Get<Widget>()->SetColor(Color::Parse(kMedals[rank - 1]).value());
}
