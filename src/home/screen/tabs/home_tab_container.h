// The page of the free, the new or the feature tab: a column of blocks, as laid out by the server.
#pragma once

#include "platform/enum_names.h"
#include "platform/ui/lists/arrangement.h"
#include "shared/home/home_lists.h"

// The tabs whose pages consist of blocks.
BOOST_DEFINE_ENUM_CLASS(HomeBlockTab, Free, New, Feature)

class HomeTabContainer : public Component {
public:
    void SetHomeLayout();         // creates the blocks from the home's data
    void RemakeHomeLayout();      // deletes the blocks and creates them again
    void OnShownAgain();          // updates the blocks, if necessary, when the reader returns to the page
    void ShowBlocks(bool shown);  // shows or hides the blocks; a filtered list replaces them

    HomeBlockTab tab = HomeBlockTab::Free;  // the tab that this page belongs to
    Ref<Table> contentsTable;               // contains the blocks, sorted by name

protected:
    void OnStart() override { SetHomeLayout(); }
    void OnDisable() override { MarkIfInterrupted(); }

private:
    void MarkIfInterrupted();  // notes that the page must be built again if blocks are still being filled
    const HomeTabLists& Lists() const;  // the records that the tab's blocks show
    // Creates a block. `isCommon`: all tabs have it.
    void CreateLayout(const Json::Shared<MHomeLayoutDto>& layout, bool isCommon);

    std::vector<TaskHandle> fillTasks_;  // tasks that fill the blocks
    bool needsRebuild_ = false;          // the blocks must be created again when the page is shown
};
