// The popup with everything about one story, and the ways to open what it has:
//
//     EventLogDao::SetStoryDetailRoute(route);  // how the reader came to it
//     StoryDetail::Show(story);
//
// What opens here lies over the current screen, and closes itself. `closed` runs when it is gone, and can
// show what has changed.
#pragma once

#include "platform/scene/task.h"
#include "shared/story/story_action.h"
#include "storyflow/storyflow.h"

class Component;
struct RowButton;
struct StoryDetailDao;

namespace StoryDetail {

using Closed = std::function<void()>;

// Loads the story itself, and closes itself where that fails or where a chapter begins.
void Show(int gstoryId, Closed closed = {});
// The bookshelf and the campaign panel open it again after a chapter.
void ShowFromBookshelf(int gstoryId);
void ShowFromCampaign(int gstoryId);

// The screen that the reader comes back to asks for it once: the story whose popup they left for a chapter or
// a film. 0: none.
int TakeStoryToReopen();
// Into a chapter of the story that `detail` tells of. `route`: from where, for the event log.
void StartStory(Component& screen, const StoryDetailDao& detail, const StoryTap::Start& start,
                const std::string& route);
// Does what a button of a story's row in a list says. Ends when that is closed; true: the story begins.
Task<bool> FollowRow(RowButton button, StoryVisit visit);
// Asks whether a story whose chapters open over time shall begin anew, and has the server forget the wait.
// False: the reader would rather not.
Task<bool> AskToRestart(int gstoryId, int chapterId = 0);

// Anything that the server sells for points: the one screen that spends them.
struct ExchangeItem {
    int id = 0;
    int count = 0;         // of things that are sold by number
    std::string coupon;    // the id of the one to use
    int deliveryItem = 0;  // that is sent by post with it: the reader gives an address first
};
void ShowExchange(ExchangeItem item, Closed closed = {});
// A whole story, for points or for a ticket of a member.
void ShowStoryExchange(int gstoryId, Closed closed = {});

// One of these two, or a video for a chapter.
void ShowOffer(const StoryAction& offer, Closed closed);

// The next chapter of a story that opens bit by bit, before its time.
void ShowEarlyRelease(int gstoryId, int chapterId, Closed closed = {});
// After a chapter: how long the next one still waits. Leads on by itself, or back.
void ShowWait();

// A story that is on sale for some hours. 0: the one that the server names.
void ShowTimeSale(int gstoryId = 0);
// The same, if the server has one whose popup hasn't opened by itself before. Waits until it is closed; true
// when it was there.
Task<bool> OfferTimeSale();
// After a chapter of it, on the side. `closed` runs when the reader doesn't go on reading.
void ShowTimeSaleOnSide(int gstoryId, Closed closed);

}  // namespace StoryDetail
