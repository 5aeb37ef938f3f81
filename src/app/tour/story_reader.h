// The tour within a story: goes on, writes down each text and answers the questions.
#pragma once

#include "app/tour/tour_output.h"

class Object;

// The whole text in the box, of which each letter is a label of its own; null while it is being typed.
const Object* FindTextInBox();
std::string TextOf(const Object& object);
// Whether a tap would go on in a story.
bool CanReadOn();
// Whether the story has led into a game, which ends only when it is solved.
bool IsInGame();
// Goes on in what a new reader is told of this screen. False when nothing is explained.
bool TapExplanation();

class StoryReader {
public:
    StoryReader(TourOutput& notes, std::vector<int> answers) : notes_(notes), answers_(std::move(answers)) {}

    bool Act();  // false when nothing new has come
    // Asked before a choice is made: whether to leave it alone.
    void SetGoal(std::function<bool()> isThere) { isThere_ = std::move(isThere); }

private:
    bool Decline();
    bool Answer();
    bool Pull();
    bool TurnPage();
    bool NoteLines();
    bool ReadOn();
    bool NoteText();
    Object* Pick(const std::vector<Object*>& choices);

    TourOutput& notes_;
    std::vector<int> answers_;
    std::size_t asked_ = 0;
    std::function<bool()> isThere_ = [] { return false; };
    std::string last_;           // what stood in the text box
    std::size_t linesRead_ = 0;  // of a page
    float pageAt_ = 0;
    bool isSceneNew_ = true;  // nothing was read yet, or a question came between
};
