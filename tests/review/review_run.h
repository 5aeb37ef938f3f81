// Test fixture for the comments on the first sample story.
#pragma once

#include "interfaces/storydetail.h"
#include "platform/ui/lists/scroll_view.h"
#include "review/list/review_entry.h"
#include "sample/server/http/wire.h"
#include "shell/popups/common_popup_manager.h"
#include "tests/support/story_run.h"

class ReviewRun : public StoryRun {
protected:
    static void Open() {
        StoryDetail::Show(kStory);
        const Object* popup = Popup("StoryDetailPopup");
        ASSERT_TRUE(WaitUntil([&] { return popup->Child("Sheet")->IsShown(); }));
        Wait(1);
        popup->Child("Sheet/ScrollPanel/Sections/ReviewButton")->Get<Button>()->Tap();
        // Find comes first because Sheet() dereferences its result, and the panel may not exist
        // yet.
        ASSERT_TRUE(WaitUntil([] { return Object::Find("StoryReviewPanel") && Sheet().IsShown(); }));
        Wait(1);
    }
    static Object& Sheet() { return *Object::Find("StoryReviewPanel"); }
    static Object& Entry(std::size_t index) {
        // Rows are named by their index in three digits: 0 is "000".
        return *Sheet().Child("ScrollPanel/ReviewTable")->Child(fmt::format("{:03}", index));
    }
    static std::vector<std::string> Titles() {
        std::vector<std::string> titles;
        for (const ReviewEntry* entry : Sheet().All<ReviewEntry>())
            titles.push_back(entry->Review().reviewTitle);
        return titles;
    }
    static bool Shows(const std::string& title) {
        // Titles() is read anew on each try, since the entries can change while a page loads.
        return WaitUntil([&] { return std::ranges::count(Titles(), title) > 0; });
    }
    static void ScrollTo(std::string_view row) {
        const Object& list = *Sheet().Child("ScrollPanel");
        // Rows lie at negative y, counted down from the top. A row at -1000 gives the offset 1000
        // - 300 = 700, which keeps it 300 below the upper edge; MaxOffset limits this near the end
        // of the list.
        const float place = list.Child("ReviewTable")->Child(row)->Position().y;
        list.Get<ScrollView>()->MoveTo(std::min(list.Get<ScrollView>()->MaxOffset(), -place - 300));
        Tick();
    }
};
