// The page of the free, the new or the feature tab: a column of blocks, as laid out by the server.
#pragma once

#include "platform/enum_names.h"
#include "platform/ui/lists/arrangement.h"
#include "shared/home/home_lists.h"

// The tabs whose pages consist of blocks.
BOOST_DEFINE_ENUM_CLASS(HomeBlockTab, Free, New, Feature)

class HomeTabContainer : public Component {
public:
    void SetHomeLayout();  // creates the blocks from the home's data
    void RemakeHomeLayout();
    void OnShownAgain();          // updates the blocks, if necessary, when the reader returns to the page
    void ShowBlocks(bool shown);  // shows or hides the blocks; a filtered list replaces them

    HomeBlockTab tab = HomeBlockTab::Free;
    Ref<Table> contentsTable;  // contains the blocks, sorted by name

protected:
    void OnStart() override { SetHomeLayout(); }
    void OnDisable() override { MarkIfInterrupted(); }

private:
    void MarkIfInterrupted();
    const HomeTabLists& Lists() const;
    // `isCommon`: all tabs have this block.
    void CreateLayout(const Json::Shared<MHomeLayoutDto>& layout, bool isCommon);

    std::vector<TaskHandle> fillTasks_;
    bool needsRebuild_ = false;
};
