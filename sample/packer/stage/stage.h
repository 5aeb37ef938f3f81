// Follows a screenplay's directions, and knows at any moment what the reader sees and hears.
#pragma once

#include "sample/packer/screenplay/statement.h"
#include "sample/packer/stage/props.h"
#include "sample/packer/stage/scene.h"

namespace StoryPacker {

class Stage {
public:
    // With a scene that stands already, as after a question, its people step forward again.
    Stage(const Props& props, Scene scene);

    // What is wrong with the direction; none when it was followed.
    std::optional<std::string> Follow(const Direction& direction);

    // Something that was to come with the next text: a sound, say.
    bool HasEffects() const;

    // What is wrong with how people stand; none when each has room.
    std::optional<std::string> CheckPositions() const;

    // The next text, and before it the change of place that the directions asked for.
    std::vector<Step> Speak(const std::string& speaker, std::string text);

    const Scene& GetScene() const { return scene_; }
    // The last speaker, or somebody else who is there if they have left. May be empty.
    std::string Partner() const;
    // What the next question is answered with, instead of words; may be empty.
    const std::string& Gesture() const { return gesture_; }
    int PlacesOfGesture() const;  // that its layout has for answers

private:
    using Words = std::vector<std::string>;
    using Problem = std::optional<std::string>;

    Problem Place(const Words& words);
    Problem Show(const Words& words);
    Problem Play(const Words& words);
    Problem Effect(const Words& words);
    Problem Rain(const Words& words);
    Problem Extra(const Words& words);
    Problem Live(const Words& words);
    Problem Move(const Words& words);
    Problem Leave(const std::string& name);
    std::vector<Person>::iterator Find(const std::string& name);
    void ChangePlaces(std::vector<Step>& steps);

    const Props& props_;
    Scene scene_;
    std::optional<Scene> left_;  // the place that the reader still has to be taken from
    Step next_;                  // what the directions have prepared for the next text
    std::string lastSpeaker_, gesture_;
};

}  // namespace StoryPacker
