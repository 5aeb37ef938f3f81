// A block of the new home screen: the characters with the most ratings this week.
#pragma once

#include "home/ranking/ranking_dao.h"
#include "home/screen/layout/i_home_banner.h"

class RankingChara : public IHomeBanner {
public:
    static constexpr std::size_t MaxDisplayCount = 6;

    Task<> Fill(HomeBlockContent content) override;

private:
    static void ShowPopupSeeMore();  // opens the tab with all rankings
    void CreateBannerChara(const RankingDto& ranking);
    void ShowPopupStoryDetail(int gstoryId);

    std::string headerLabel_;
};
