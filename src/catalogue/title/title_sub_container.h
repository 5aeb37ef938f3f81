// The other stories of a title: a list to search by words and by tags.
#pragma once

#include "catalogue/title/title_story_tab.h"

class TitleSubContainer : public TitleStoryTab {
public:
    TitleSubContainer();

    void OnTextSearch() { Search(true); }

protected:
    void OnCreate() override;
    MGstoryDao::List Stories() const override;
    bool IsWanted(const MGstoryDto& story) const override;

private:
    void CreateTag();
    void OnTapTag(int tagId);
    Task<> ShowSpinOffTutorial();

    std::set<int> mOnTagIdList_;  // a story needs all of them
};
