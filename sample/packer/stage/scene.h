// A chapter, step by step: everything that the reader sees and hears.
#pragma once

namespace StoryPacker {

enum class Side { Centre, Left, Right };

struct Person {
    std::string name;     // the name in the cast
    std::string picture;  // name of the drawing
    Side side = Side::Centre;

    auto operator<=>(const Person&) const = default;
};

// The pictures and sounds that stay until a direction of the screenplay changes them.
struct Scene {
    std::string place;              // the drawing behind the people
    std::string fullScreenPicture;  // covers the place and its people; may be empty
    std::vector<Person> people;
    std::string music;           // file name; empty: no music
    std::string ambience;        // a continuous background sound, such as rain
    std::string rain;            // how much it rains: "LITTLE", "NORMAL", "MUCH"; empty: not at all
    std::string animatedLayout;  // name of a moving layout behind the people; may be empty

    const std::string& Background() const { return fullScreenPicture.empty() ? place : fullScreenPicture; }
    auto operator<=>(const Scene&) const = default;
};

// One text, transition or film, with everything that is shown and played at the same time.
struct Step {
    Scene scene;
    std::string speaker;
    std::string text;                // empty if there is only a transition
    std::string transition;          // a transition of the whole stage, such as "FADE_IN"; may be empty
    std::set<std::string> arriving;  // names of the people who appear or change their side
    std::vector<Person> leaving;
    std::string sound;        // a sound effect, played once
    std::string fadingMusic;  // music that fades out; also set in later steps, until other music starts
    std::string film;         // a film that plays before the next text
    std::string animation;    // a vector animation over the stage during this text
    std::string stamp;        // a drawing that is sent in a chat instead of a text
    bool flash = false;
    bool vibrate = false;  // the phone vibrates
};

struct Answer {
    std::string text;
    std::size_t sheetIndex;  // index of the sheet to which the answer leads
    int hearts = 0;          // the price
    std::string label;       // the label to which the answer leads in the screenplay
};

// The steps from one question to the next, or to the end of the chapter.
struct Sheet {
    std::vector<Step> steps;
    std::vector<Answer> answers;
    Scene questionScene;
    std::string askedBy;        // the person who asks; may be empty
    std::string gestureLayout;  // for answering by a gesture; empty: text buttons
};

}  // namespace StoryPacker
