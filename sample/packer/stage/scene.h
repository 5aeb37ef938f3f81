// A chapter as it is performed: what the reader sees and hears, step by step.
#pragma once

namespace StoryPacker {

enum class Side { Centre, Left, Right };

struct Person {
    std::string name;  // as in the cast
    std::string picture;
    Side side = Side::Centre;

    auto operator<=>(const Person&) const = default;
};

// What stays from text to text until a direction changes it.
struct Scene {
    std::string place;
    std::string still;  // a picture that covers the place and its people for a while
    std::vector<Person> people;
    std::string music;
    std::string ambience;
    std::string rain;    // how much, in the script's words
    std::string object;  // a layout that lives behind the people

    const std::string& Background() const { return still.empty() ? place : still; }
    auto operator<=>(const Scene&) const = default;
};

struct Step {
    Scene scene;
    std::string speaker;
    std::string text;     // none: only the curtain moves
    std::string curtain;  // a transition before or after the text
    std::set<std::string> arriving;
    std::vector<Person> leaving;
    std::string sound;
    std::string fadingMusic;  // until other music begins: a fast reader doesn't cut it off
    std::string film;         // that plays before the next text
    std::string animation;    // a moving drawing over the stage, with this text
    std::string stamp;        // what somebody sends in a chat, without a text
    bool flash = false;
    bool vibrate = false;
};

struct Answer {
    std::string text;
    std::size_t sheet;  // the index of the sheet that it leads to
    int hearts = 0;     // its price
    std::string label;  // in the screenplay
};

// Runs from one question to the next, or to the end of the chapter.
struct Sheet {
    std::vector<Step> steps;
    std::vector<Answer> answers;
    Scene question;       // what is seen behind the answers
    std::string asked;    // the person who waits for the answer; may be empty
    std::string gesture;  // a layout in which they are given; none: in words
};

}  // namespace StoryPacker
