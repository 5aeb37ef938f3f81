// Purchases that open over a story's popup, or from its row in a list.
#pragma once

namespace StoryDetail {

// A whole story, for points or for a ticket of a member.
void ShowStoryExchange(int gstoryId, std::function<void()> closed = {});
// The next chapter of a story that opens bit by bit, before its time.
void ShowEarlyRelease(int gstoryId, int chapterId, std::function<void()> closed = {});

}  // namespace StoryDetail
