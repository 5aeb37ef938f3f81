// The buttons of a story's row in a list: what they say, and what a tap does.
#pragma once

#include "state/master/stories.h"
#include "state/user/user_dao.h"

// OpenPage: of a story that is read outside the app.
enum class RowTap { GoOn, Start, StartAnew, ReleaseEarly, Exchange, OpenPage };

struct RowButton {
    std::string label;
    RowTap tap{};
    int scenarioId = 0;   // to start
    int chapterId = 0;    // to release
    int priceBefore = 0;  // 0 without a sale
    int price = 0;
};

struct RowButtons {
    std::optional<RowButton> read, exchange;
    std::string remaining;  // until the next chapter opens
};

// Of the way to a story that is read on a page outside the app.
const char* WebStoryLabel(const std::string& name);

RowButtons DescribeRow(const MGstoryDto& story, const UserDao& user);

// Where all kinds of stories stand together, some have no buttons: their own popup has the way into them.
bool HasRowButtons(const MGstoryDto& story);
RowButtons DescribeListRow(const MGstoryDto& story, const UserDao& user);
