// What a story shows, plays, asks and groups.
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

// Groups the units of one step of the script.
class ArticleBlock : public UnitOf<Kind::ArticleBlock, Article, Kind::ArticlePiece> {
public:
    static constexpr std::string_view CLASS_NAME = "block";
    OptionalText Label;

    ArticleBlock() = default;

protected:
    using UnitOf::UnitOf;
};

// One step of reading, which choices and jumps find by its label.
class ArticlePiece : public UnitOf<Kind::ArticlePiece, ArticleBlock> {
public:
    static constexpr std::string_view CLASS_NAME = "piece";
};

// Its children colour and move the text and point its balloon.
class ArticleText : public UnitOf<Kind::ArticleText, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "text";
    OptionalText Speaker;  // a name, or the mark of a speaker of the story: "[2]"
    OptionalText Message;

    std::shared_ptr<ArticleText> CloneShallow() const;
};

class ArticleChoice : public UnitOf<Kind::ArticleChoice, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "choice";
    OptionalText Text;
    OptionalText Image;
    OptionalText Particle;
    int Point = 0;
    int ToSheet = 0;       // 0: the current sheet
    OptionalText ToLabel;  // none: the first piece of the sheet
    int ToNextSheet = 0;   // from 1: the sheet that the end of the current one leads to
};

class ArticleSelector : public UnitOf<Kind::ArticleSelector, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "selector";
    SelectorStyleType Style = SelectorStyleType::DEFAULT;
    OptionalText BeginLabel;  // the block that the selector stands in
    OptionalText Prefab;

    bool HasChoices() const;
    // Null when there is no child of that index or when it is no choice.
    std::shared_ptr<ArticleChoice> GetChoice(int index) const;
};

// Its children place and move the picture.
class ArticleImage : public UnitOf<Kind::ArticleImage, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "image";
    OptionalText Url;
    OptionalText Name;

    std::shared_ptr<ArticleImage> CloneShallow() const;
};

class ArticleSound : public UnitOf<Kind::ArticleSound, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "sound";
    OptionalText Url;
    OptionalText Name;
};

class ArticleMovie : public UnitOf<Kind::ArticleMovie, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "movie";
    OptionalText Name;
};

// An object template for the stage.
class ArticlePrefab : public UnitOf<Kind::ArticlePrefab, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "prefab";
    OptionalText Uri;
};

class ArticleAnimation : public UnitOf<Kind::ArticleAnimation, Article, Kind::ArticleLive2D> {
public:
    static constexpr std::string_view CLASS_NAME = "animation";
    OptionalText Uri;

    ArticleAnimation() = default;

protected:
    using UnitOf::UnitOf;
};

class ArticleLive2D : public UnitOf<Kind::ArticleLive2D, ArticleAnimation> {
public:
    static constexpr std::string_view CLASS_NAME = "live2d";
    OptionalText Texture;
    OptionalText FaceMotion;
    OptionalText BodyMotion;
};

// Carries screen transitions and vibration.
class ArticleCamera : public UnitOf<Kind::ArticleCamera, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "camera";
};

// Carries timed orders to the player.
class ArticlePlayer : public UnitOf<Kind::ArticlePlayer, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "player";
};

// A message to the app.
class ArticleAlarm : public UnitOf<Kind::ArticleAlarm, Article> {
public:
    static constexpr std::string_view CLASS_NAME = "alarm";
    OptionalText Service;
    OptionalText Uri;
};

}  // namespace ScriptEngine
