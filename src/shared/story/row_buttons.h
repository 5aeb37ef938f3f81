// The buttons of a story's row in a list: what they say, and what a tap does.
#pragma once

#include "shared/story/story_action.h"
#include "state/master/stories.h"
#include "state/user/user_dao.h"

struct RowButton {
    std::string label;
    StoryAction tap;
    int priceBefore = 0;  // 0 without a sale
    int price = 0;
};

struct RowButtons {
    std::optional<RowButton> read, exchange;
    std::string remaining;  // until the next chapter opens
};

// The way to a story that is read on a page outside the app.
RowButton WebStoryButton(const MGstoryDto& story);
const char* WebStoryLabel(const std::string& name);  // where a story's popup says it

RowButtons DescribeRow(const MGstoryDto& story, const UserDao& user);

// Where all kinds of stories stand together, some have no buttons: their own popup has the way into them.
bool HasRowButtons(const MGstoryDto& story);
RowButtons DescribeListRow(const MGstoryDto& story, const UserDao& user);
