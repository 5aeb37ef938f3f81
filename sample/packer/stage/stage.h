// Follows the directions of a screenplay, and keeps track of what the reader sees and hears.
#pragma once

#include "sample/packer/screenplay/statement.h"
#include "sample/packer/stage/chapter_assets.h"
#include "sample/packer/stage/scene.h"

namespace StoryPacker {

class Stage {
public:
    // Begins with this scene. If people are in it, as after a question, they fade in again.
    Stage(const ChapterAssets& assets, Scene scene);

    // Carries out a stage direction. Returns a message if it is wrong, otherwise nothing.
    std::optional<std::string> Apply(const Direction& direction);

    // Whether there are effects, such as a sound, that wait for the next text.
    bool HasEffects() const;

    // Returns a message if people are in each other's way, otherwise nothing.
    std::optional<std::string> CheckPositions() const;

    // Returns the steps that show a text. If the stage fades to another place or a film plays first, there
    // are steps for that before the text.
    std::vector<Step> StepsFor(const std::string& speaker, std::string text);

    const Scene& GetScene() const { return scene_; }
    // The person who asks the next question: the last speaker or, if they aren't on the stage, another person
    // who is. May be empty.
    std::string AskingPerson() const;
    // The layout for answering the next question by a gesture. May be empty.
    const std::string& GestureLayout() const { return gestureLayout_; }
    int CountGestureAnswers() const;  // answers in the gesture layout; 0 without one

private:
    using Words = std::vector<std::string>;
    using Problem = std::optional<std::string>;

    Problem ChangePlace(const Words& words);
    Problem ShowPicture(const Words& words);
    Problem ChangeSound(const Words& words);
    Problem AddEffect(const Words& words);
    Problem ChangeRain(const Words& words);
    Problem AddFilmOrDrawing(const Words& words);
    Problem ShowLayout(const Words& words);
    Problem ChangePerson(const Words& words);
    Problem RemovePerson(const std::string& name);
    std::vector<Person>::iterator FindPerson(const std::string& name);
    void AddTransition(std::vector<Step>& steps);

    const ChapterAssets& assets_;
    Scene scene_;
    std::optional<Scene> sceneToFadeOut_;
    Step nextStep_;
    std::string lastSpeaker_, gestureLayout_;
};

}  // namespace StoryPacker
