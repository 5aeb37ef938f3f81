// Plays stories in automated runs: continues, writes down the texts and answers the questions.
#pragma once

#include "app/tour/tour_output.h"

class Object;

// The object with the whole text in the text box. Null while the text is still being typed.
const Object* FindTextInBox();
std::string TextOf(const Object& object);  // all texts on the object and its children
// Whether a tap would continue a story.
bool CanContinueStory();
// Whether the story has opened a game, which ends only when it is solved.
bool IsInGame();
// Continues the tutorial for this screen. Returns false if there is none.
bool ContinueTutorial();

class StoryReader {
public:
    StoryReader(TourOutput& notes, std::vector<int> answers) : output_(notes), answers_(std::move(answers)) {}

    bool DoStep();  // continues the story; false if nothing has changed
    // Sets the goal, such as a text to read to. When `isThere` returns true, questions are no longer
    // answered.
    void SetGoal(std::function<bool()> isThere) { isGoalReached_ = std::move(isThere); }

private:
    // The steps that DoStep tries. Each returns false if there is nothing for it to do, or if nothing has
    // changed.
    bool DeclineOffer();
    bool Answer();
    bool AnswerByDragging();
    bool TurnPage();
    bool RecordLines();
    bool ContinueStory();  // only visual novels
    bool RecordText();
    Object* Pick(const std::vector<Object*>& choices);

    TourOutput& output_;
    std::vector<int> answers_;  // numbers from 1; after these, always the first answer
    std::size_t answeredCount_ = 0;
    std::function<bool()> isGoalReached_ = [] { return false; };
    std::string lastText_;
    std::size_t linesRead_ = 0;
    float pagePosition_ = 0;
    bool isBeforeFirstText_ = true;  // true again after each answer
};
