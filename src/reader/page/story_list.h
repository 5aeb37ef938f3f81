// Shows one story as a list of entries that scrolls: a novel, a chat or a comic. It is added entry by entry,
// and the answers to a question are buttons below the last entry.
#pragma once

#include "platform/ui/lists/scroll_view.h"
#include "story/model/units/block_data.h"

class StoryList : public Component {
public:
    Ref<ScrollView> view;           // the scrolling part; its object contains the entries
    std::string answerLayout;       // layout of the answers' buttons, such as "Reader/Page/Answer"
    float answerGap = 12;           // units above each answer
    bool keepsAnswerSpace = false;  // true: the space of the answers stays empty after one is chosen

    // Adds a copy of the layout below the last entry. Call AddSpace() with its height afterwards.
    Object& Add(const std::string& layout);
    void AddSpace(float height) { nextEntryY_ -= height; }
    // Lets the reader scroll to new entries. Call it after adding them.
    void UpdateScrollRange() const;
    void Clear();

    // Shows the answers as buttons. Calls `choose` with the number of the chosen answer, from 0.
    void Ask(const std::shared_ptr<ScriptEngine::ArticleSelector>& selector,
             ScriptEngine::SelectChoiceHandler choose);
    bool IsAsking() const { return !choiceObjects_.empty(); }

    void SetScrolling(bool mayScroll) const;
    void ScrollToEnd() const { view->GlideTo(view->MaxOffset()); }
    bool IsAtEnd() const;
    // The entry in the middle of the view, or the nearest one.
    Object* MiddleEntry() const;

private:
    void Choose(int index);
    void ReturnToQuestion() const;

    float nextEntryY_ = 0;
    int nextEntryNumber_ = 0;  // number in the next entry's object name, counted from 0
    float answersTop_ = 0;
    std::vector<Ref<Object>> choiceObjects_;
    ScriptEngine::SelectChoiceHandler onSelectChoice_;
};
