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
    bool DeclineOffer();                                // declines to buy all answers at once
    bool Answer();                                      // taps an answer
    bool AnswerByDragging();                            // for answers that must be dragged or thrown
    bool TurnPage();                                    // continues a novel, comic or chat
    bool RecordLines();                                 // adds the page's new lines to the transcript
    bool ContinueStory();                               // continues a visual novel
    bool RecordText();                                  // adds the text in the text box to the transcript
    Object* Pick(const std::vector<Object*>& choices);  // chooses according to answers_

    TourOutput& output_;             // saves pictures and texts of the story
    std::vector<int> answers_;       // answers to choose, by number from 1; after these, always the first
    std::size_t answeredCount_ = 0;  // how many questions were answered
    // Returns true when the goal is reached. Then questions aren't answered.
    std::function<bool()> isGoalReached_ = [] { return false; };
    std::string lastText_;       // last text in the text box
    std::size_t linesRead_ = 0;  // lines of the page that are in the transcript
    float pagePosition_ = 0;     // how far the page was scrolled after the last step
    bool isSceneNew_ = true;     // no text has been read since the start or the last question
};
