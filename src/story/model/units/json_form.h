// The members of each unit that are stored in JSON, with their keys, in their order in the file.
#pragma once

#include "story/model/units/articles.h"
#include "story/model/units/placements.h"
#include "story/model/units/sheet.h"

namespace ScriptEngine {

// Affects writing only. ReadFields ignores the mode, so a number is read in the same way whether
// it was stored as a number or as text.
enum class WriteMode {
    ALWAYS,
    // The member is compared with a value-initialized one. A text that is set but empty therefore
    // differs from none and is still written. Leaving a field out loses nothing, because reading a
    // missing key gives none, false or 0 again.
    WHEN_SET,  // left out if it is none, false or 0
    // Takes effect for float members only: 0.5f becomes the string "0.5". Members of other types
    // are written as with ALWAYS.
    AS_TEXT,   // a number, written as text
};

// Ties a JSON key to a member, so that the reader and the writer work from the same list. Owner is
// the class that declares the member; the pointer also works on objects of classes derived from
// it.
template <class Owner, class Value>
struct Field {
    std::string_view key;
    Value Owner::*member;
    WriteMode mode;

    constexpr Field(std::string_view key, Value Owner::*member, WriteMode mode = WriteMode::ALWAYS)
        : key(key), member(member), mode(mode) {}
};

// The fields of the class T that are stored in JSON, apart from PLACEMENT_FIELDS and SHARED_FIELDS.
template <class T>
inline constexpr std::tuple<> FIELDS{};

// The order of the entries is the order of the keys in the written file. Specializations belong in
// this header: code that saw only the general template would take the class for one without
// fields.
template <>
inline constexpr std::tuple FIELDS<Sheet>{
    Field{"number", &Sheet::Number},
    Field{"next", &Sheet::NextNumber},
};

template <>
inline constexpr std::tuple FIELDS<ArticleChoice>{
    Field{"text", &ArticleChoice::Text},
    Field{"image", &ArticleChoice::Image},
    Field{"particle", &ArticleChoice::Particle},
    Field{"point", &ArticleChoice::Point},
    Field{"to_sheet", &ArticleChoice::ToSheet},
    Field{"to_label", &ArticleChoice::ToLabel},
    Field{"to_next_sheet", &ArticleChoice::ToNextSheet},
};
template <>
inline constexpr std::tuple FIELDS<ArticleSelector>{
    Field{"style", &ArticleSelector::Style},
    Field{"begin", &ArticleSelector::BeginLabel},
    Field{"prefab", &ArticleSelector::Prefab},
};
template <>
inline constexpr std::tuple FIELDS<ArticleText>{
    Field{"speaker", &ArticleText::Speaker},
    Field{"message", &ArticleText::Message},
};
template <>
inline constexpr std::tuple FIELDS<ArticleImage>{
    Field{"url", &ArticleImage::Url},
    Field{"name", &ArticleImage::Name},
};
template <>
inline constexpr std::tuple FIELDS<ArticleSound>{
    Field{"url", &ArticleSound::Url},
    Field{"name", &ArticleSound::Name},
};
template <>
inline constexpr std::tuple FIELDS<ArticleMovie>{Field{"name", &ArticleMovie::Name}};
template <>
inline constexpr std::tuple FIELDS<ArticlePrefab>{Field{"uri", &ArticlePrefab::Uri}};
template <>
inline constexpr std::tuple FIELDS<ArticleAnimation>{Field{"uri", &ArticleAnimation::Uri}};
// A specialization doesn't inherit the fields of the base class, so "uri" has to be listed again.
// The three fields below it appear in the file only if they are set.
template <>
inline constexpr std::tuple FIELDS<ArticleLive2D>{
    Field{"uri", &ArticleAnimation::Uri},
    Field{"texture", &ArticleLive2D::Texture, WriteMode::WHEN_SET},
    Field{"face_motion", &ArticleLive2D::FaceMotion, WriteMode::WHEN_SET},
    Field{"body_motion", &ArticleLive2D::BodyMotion, WriteMode::WHEN_SET},
};
template <>
inline constexpr std::tuple FIELDS<ArticleBlock>{Field{"label", &ArticleBlock::Label}};
// A piece stores the same label as a block, through the member that it inherits. The
// specialization for ArticleBlock has to stay above this line, which uses its value.
template <>
inline constexpr std::tuple FIELDS<ArticlePiece> = FIELDS<ArticleBlock>;
template <>
inline constexpr std::tuple FIELDS<ArticleAlarm>{
    Field{"service", &ArticleAlarm::Service},
    Field{"uri", &ArticleAlarm::Uri},
};

template <>
inline constexpr std::tuple FIELDS<ActJump>{
    Field{"switch", &ActJump::Switch},
    Field{"to_sheet", &ActJump::ToSheet},
    Field{"to_label", &ActJump::ToLabel},
};
// An effect of NONE is left out. Reading gives NONE for a missing key, because it is the enum
// value 0.
template <>
inline constexpr std::tuple FIELDS<ActEffect>{
    Field{"camera", &ActEffect::Camera, WriteMode::WHEN_SET},
    Field{"device", &ActEffect::Device, WriteMode::WHEN_SET},
};
template <>
inline constexpr std::tuple FIELDS<ActFar>{Field{"far", &ActFar::Far}};
template <>
inline constexpr std::tuple FIELDS<ActSound>{
    Field{"source", &ActSound::Source},
    Field{"effect", &ActSound::Effect},
};
template <>
inline constexpr std::tuple FIELDS<ActParticles>{
    Field{"type", &ActParticles::Type},
    Field{"volume", &ActParticles::Volume, WriteMode::AS_TEXT},
    Field{"speed", &ActParticles::Speed, WriteMode::AS_TEXT},
    Field{"size", &ActParticles::Size, WriteMode::AS_TEXT},
    Field{"far", &ActParticles::Far},
};
template <>
inline constexpr std::tuple FIELDS<ActTextColor>{
    Field{"code", &ActTextColor::ColorCode},
    Field{"from", &ActTextColor::From},
    Field{"to", &ActTextColor::To},
};
template <>
inline constexpr std::tuple FIELDS<ActTextMotion>{Field{"effect", &ActTextMotion::Effect}};
template <>
inline constexpr std::tuple FIELDS<ActTextBalloon>{Field{"orientation", &ActTextBalloon::Orientation}};
template <>
inline constexpr std::tuple FIELDS<ActSleep>{Field{"span", &ActSleep::Span}};
template <>
inline constexpr std::tuple FIELDS<ActPlayerOrder>{Field{"order", &ActPlayerOrder::Order}};

// The placement of a picture. These fields are written before all other fields of an ActFix.
inline constexpr std::tuple PLACEMENT_FIELDS{
    Field{"origin", &ActFix::Origin},
    Field{"far", &ActFix::Far},
    Field{"width_scale", &ActFix::WidthScale},
    Field{"height_scale", &ActFix::HeightScale},
};
template <>
inline constexpr std::tuple FIELDS<ActMove>{Field{"destination", &ActMove::Destination}};
template <>
inline constexpr std::tuple FIELDS<ActShake>{Field{"direction", &ActShake::Direction}};
template <>
inline constexpr std::tuple FIELDS<ActSwap>{
    Field{"sub_name_key", &ActSwap::SubName},
    Field{"main_frame_key", &ActSwap::MainFrame},
    Field{"sub_frame_key", &ActSwap::SubFrame},
};
// Covers ActSequence and every class derived from it, so a new kind of sequence needs no entry
// here. If one has further fields, a specialization for that class takes precedence, but must then
// list "span" and "passes" too.
template <std::derived_from<ActSequence> Sequence>
inline constexpr std::tuple FIELDS<Sequence>{
    Field{"span", &ActSequence::Span},
    Field{"passes", &ActSequence::Passes},
};

// The fields of every unit. Written after the fields of its class, but before its children.
inline constexpr std::tuple SHARED_FIELDS{
    Field{"group", &Unit::Group, WriteMode::WHEN_SET},
    Field{"need_shallow", &Unit::NeedShallow, WriteMode::WHEN_SET},
};

// Whether the list of a unit's children, "units", is stored.
enum class ChildrenInJson {
    // Holds in both directions: a "units" list in the file is ignored, and none is written.
    NONE,
    // Optional in reading only. The writer stores the list even if it is empty.
    WHEN_PRESENT,
    // Only a missing key counts as missing. If "units" is there but isn't a list, for example
    // null, the unit is read without children; for a Sheet this is a failure.
    NEEDED,  // reading fails if "units" is missing, but a Sheet without it is skipped
};

// The general rule goes by the base class. The specializations below are the exceptions to it, so
// a new article that must not store children, or can't do without the list, needs one as well.
template <class T>
inline constexpr ChildrenInJson CHILDREN_IN_JSON =
    std::derived_from<T, Article> ? ChildrenInJson::WHEN_PRESENT : ChildrenInJson::NONE;
// Sheet::Parse checks for the list itself; this value makes ToHash write it.
template <>
inline constexpr ChildrenInJson CHILDREN_IN_JSON<Sheet> = ChildrenInJson::NEEDED;
// An empty list is enough, so a text without acts can be read as long as "units" is there.
template <>
inline constexpr ChildrenInJson CHILDREN_IN_JSON<ArticleText> = ChildrenInJson::NEEDED;
template <>
inline constexpr ChildrenInJson CHILDREN_IN_JSON<ArticleImage> = ChildrenInJson::NEEDED;
template <>
inline constexpr ChildrenInJson CHILDREN_IN_JSON<ArticleSelector> = ChildrenInJson::NEEDED;
// Without this entry a choice would get WHEN_PRESENT, as it is an Article.
template <>
inline constexpr ChildrenInJson CHILDREN_IN_JSON<ArticleChoice> = ChildrenInJson::NONE;
template <>
inline constexpr ChildrenInJson CHILDREN_IN_JSON<ArticleMovie> = ChildrenInJson::NONE;
template <>
inline constexpr ChildrenInJson CHILDREN_IN_JSON<ArticleAlarm> = ChildrenInJson::NONE;

}  // namespace ScriptEngine
