// A story that grows downwards, entry by entry, in a scroll view: a novel, a chat, a comic. A question shows
// its answers as buttons below the last entry.
#pragma once

#include "platform/ui/lists/scroll_view.h"
#include "story/model/units/block_data.h"

class StoryList : public Component {
public:
    Ref<ScrollView> view;    // its object holds the entries
    std::string answer;      // the layout of an answer
    float answerGap = 12;    // units above each
    bool keepsRoom = false;  // of the answers, once one is given: what follows stands below it

    // A copy of the layout below the last entry. It takes the room that Take gives it.
    Object& Add(const std::string& layout);
    void Take(float height) { y_ -= height; }
    // After the last of some entries.
    void Complete() const;
    void Clear();

    void Ask(const std::shared_ptr<ScriptEngine::ArticleSelector>& selector,
             ScriptEngine::SelectChoiceHandler choose);
    bool IsAsking() const { return !choiceObjects_.empty(); }

    void SetScrolling(bool mayScroll) const;
    void ScrollToEnd() const { view->GlideTo(view->LastOffset()); }
    bool IsAtEnd() const;
    // The entry in the middle of the view, or the nearest one.
    Object* Middle() const;

private:
    void Choose(int index);
    void ReturnToQuestion() const;

    float y_ = 0;  // the upper edge of the next entry
    int count_ = 0;
    float question_ = 0;  // where the answers begin
    std::vector<Ref<Object>> choiceObjects_;
    ScriptEngine::SelectChoiceHandler onSelectChoice_;
};
