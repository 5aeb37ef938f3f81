// The page of the free, the new or the feature tab: the blocks that the server lays out for it, in one
// column.
#pragma once

#include "platform/enum_names.h"
#include "platform/ui/lists/arrangement.h"
#include "shared/home/home_lists.h"

BOOST_DEFINE_ENUM_CLASS(HomeBlocksOf, Free, New, Feature)

class HomeTabContainer : public Component {
public:
    void SetHomeLayout();     // makes the blocks from the home's data
    void RemakeHomeLayout();  // ... again
    void ComeBack();          // the page is shown again
    void ShowBlocks(bool shown);

    HomeBlocksOf tab = HomeBlocksOf::Free;
    Ref<Table> contentsTable;  // in the order of names

protected:
    void OnStart() override { SetHomeLayout(); }
    void OnDisable() override { NoteInterruption(); }

private:
    void NoteInterruption();
    const HomeTabLists& Lists() const;
    void CreateLayout(const Json::Shared<MHomeLayoutDto>& layout, bool isCommon);

    std::vector<TaskHandle> building_;
    bool wasInterrupted_ = false;
};
