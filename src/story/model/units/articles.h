// Articles: the units that a story shows, plays or asks, and the blocks that group them. CLASS_NAME is the
// value of "article" in JSON.
#pragma once

#include "story/model/units/enumerations.h"
#include "story/model/units/unit.h"

namespace ScriptEngine {

class Article : public Unit {
public:
    static constexpr KindRange KINDS{Kind::ArticleCamera, Kind::ArticlePlayer};

protected:
    using Unit::Unit;
};

// A group of reading steps. The pictures, sounds and other units of the block stay during all of its steps.
class ArticleBlock : public UnitOf<Kind::ArticleBlock, Article, Kind::ArticlePiece> {
public:
    static constexpr std::string_view CLASS_NAME = "block";
    OptionalText Label;  // choices and jumps refer to it

    ArticleBlock() = default;

protected:
    using UnitOf::UnitOf;
};

// One step of reading. Choices and jumps refer to it by its label or, if it is the first step in a block, by
// the block's label.
class ArticlePiece : public UnitOf<Kind::ArticlePiece, ArticleBlock> {
public:
    static constexpr std::string_view CLASS_NAME = "piece";
};

// A text, usually said by a character. Its acts colour and animate it, and set the direction of its speech
// balloon.
class ArticleText : public UnitOf<Kind::ArticleText, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "text";
    OptionalText Speaker;  // a name, or a placeholder such as "[2]" for speaker 2 of the story
    OptionalText Message;

    std::shared_ptr<ArticleText> CloneShallow() const;  // without its children
};

// One answer of a question.
class ArticleChoice : public UnitOf<Kind::ArticleChoice, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "choice";
    OptionalText Text;
    OptionalText Image;     // the answer's picture, for questions with pictures instead of texts
    OptionalText Particle;  // a small picture that falls over the screen after the choice
    int Point = 0;          // not used, only kept for saving
    int ToSheet = 0;        // number of the sheet to continue in; 0: the current one
    OptionalText ToLabel;   // label of the step to continue at; none: the sheet's first one
    int ToNextSheet = 0;    // number of the sheet to read after that one; 0: the next in order
};

// A question. Its children are the choices.
class ArticleSelector : public UnitOf<Kind::ArticleSelector, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "selector";
    SelectorStyleType Style = SelectorStyleType::DEFAULT;
    OptionalText BeginLabel;  // label of the block that contains the question
    OptionalText Prefab;      // the layout that shows the question, for the style ANIMATION

    bool HasChoices() const;
    // Null if there is no child at that index, or if it isn't a choice.
    std::shared_ptr<ArticleChoice> GetChoice(int index) const;
};

// A picture on the stage. Its acts place and move it.
class ArticleImage : public UnitOf<Kind::ArticleImage, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "image";
    OptionalText Url;   // not used, only kept for saving
    OptionalText Name;  // file name in the story's package

    std::shared_ptr<ArticleImage> CloneShallow() const;  // without its children
};

// Music, a sound effect or a voice. Its child, an ActSound, says which.
class ArticleSound : public UnitOf<Kind::ArticleSound, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "sound";
    OptionalText Url;   // not used, only kept for saving
    OptionalText Name;  // file name of a sound of the story or the app
};

class ArticleMovie : public UnitOf<Kind::ArticleMovie, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "movie";
    OptionalText Name;  // the movie's file name
};

// A layout whose objects are added to the stage.
class ArticlePrefab : public UnitOf<Kind::ArticlePrefab, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "prefab";
    OptionalText Uri;  // name of the layout
};

// A vector animation.
class ArticleAnimation : public UnitOf<Kind::ArticleAnimation, Article, Kind::ArticleLive2D> {
public:
    static constexpr std::string_view CLASS_NAME = "animation";
    OptionalText Uri;  // file name in the story's package

    ArticleAnimation() = default;

protected:
    using UnitOf::UnitOf;
};

// An animated model of a character, with its texture and its motions.
class ArticleLive2D : public UnitOf<Kind::ArticleLive2D, ArticleAnimation> {
public:
    static constexpr std::string_view CLASS_NAME = "live2d";
    OptionalText Texture;
    OptionalText FaceMotion;
    OptionalText BodyMotion;
};

// Effects on the whole stage or the device. Its acts are transitions, flashes, filters and vibrations.
class ArticleCamera : public UnitOf<Kind::ArticleCamera, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "camera";
};

// Lets the story continue without a tap, for example after a pause. Its acts say when.
class ArticlePlayer : public UnitOf<Kind::ArticlePlayer, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "player";
};

// A message from the story to the app: a service and its address. This app ignores it.
class ArticleAlarm : public UnitOf<Kind::ArticleAlarm, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "alarm";
    OptionalText Service;
    OptionalText Uri;
};

}  // namespace ScriptEngine
