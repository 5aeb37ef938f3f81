/*
 * Fills the entries of a chat and works out how much room they take. ChatController creates an
 * entry, calls its Set once and adds the returned height to the list, so that the next entry
 * starts below. The heights come from the text as laid out or the stamp as scaled, which is why
 * texts and pictures are set before anything is measured. Entries start out in the layout for the
 * left side; those of the reader's own character are then mirrored. A second Set on the same entry
 * would mirror it back.
 */
#include "reader/chat/chat_items.h"

#include "platform/scene/component_types.h"
#include "reader/common/title_pictures.h"
#include "state/user/user_dao.h"

namespace {

constexpr Vec2 kPadding{36, 30};  // units by which a balloon is larger than its text
constexpr float kNameHeight = 24;
constexpr float kGap = 20;  // units between entries
constexpr float kIconHeight = 64;
constexpr float kTallestStamp = 160;
constexpr float kWidestStamp = 300;

// The comparison is exact, so a script must write the name just as the user's data has it.
bool IsMine(const std::string& speaker) { return speaker == User().firstName; }

// Flips the position around x = 0. Calling it twice restores the old place.
void Mirror(Object& object) { object.SetPosition(-object.Position().x, object.Position().y); }

// Shows the picture in its own size, or smaller if that exceeds the limits. Returns the height, 0 if the
// picture is missing.
float ShowStamp(Texture& stamp, const std::string& file) {
    const PictureRef picture = TitlePictures::Load(file);
    stamp.SetPicture(picture);
    if (!picture) return 0;
    const Vec2 own = picture->Size();
    // One factor for both sides keeps the aspect ratio, and the 1 prevents enlarging. A picture of
    // 600 x 400 has the shares 0.5 and 0.4, so it becomes 240 x 160.
    stamp.SetSize(own * std::min({1.0f, kWidestStamp / own.x, kTallestStamp / own.y}));
    return stamp.Size().y;
}

}  // namespace

// The order matters: the balloon gets its size from the finished text, and Switch needs that size
// to move the words.
float ChatFukidashi::Set(const std::string& speaker, const std::string& message,
                         const ChatPictures& pictures) {
    const bool isMine = IsMine(speaker);
    const PictureRef icon = TitlePictures::Load(isMine ? pictures.heroine : pictures.icon);
    _Icon->SetPicture(icon);
    _IconBase->SetShown(!icon);
    _label_Name->SetText(speaker);
    _label_text->SetText(RemoveKakko(message));
    _fukidashiSprite->SetSize(_label_text->TextSize() + kPadding);
    const float stamp = pictures.stamp.empty() ? 0 : ShowStamp(*_Stamp, pictures.stamp);
    _fukidashiRoot->SetShown(pictures.stamp.empty());
    _StampBase->SetShown(stamp > 0);
    if (isMine) Switch();
    const float height = stamp > 0 ? stamp : _fukidashiSprite->Size().y;
    // The name stands above the balloon or stamp, and the icon beside both. A balloon of 90 needs
    // 24 + 90 + 20 = 134 units; with a stamp of 30 the icon is taller, which gives 64 + 20 = 84.
    return std::max(kNameHeight + height, kIconHeight) + kGap;
}

// Call this only after the balloon has its final size. Mirrored parts get a pivot at the top
// right, so that they extend to the left from their new position.
void ChatFukidashi::Switch() const {
    for (const Ref<Object>& part : {Ref(&_label_Name->Host()), Ref(&_Icon->Host()), _IconBase, _StampBase})
        Mirror(*part);
    _label_Name->SetPivot(Pivot::TopRight);
    _Stamp->SetPivot(Pivot::TopRight);
    Mirror(*_fukidashiRoot);
    _fukidashiSprite->SetPivot(Pivot::TopRight);
    Object& words = _label_text->Host();
    // The words keep their pivot, so they move by the balloon's whole width instead of being
    // mirrored. With x = 18 and a width of 200 they land at -182, again 18 units from the
    // balloon's left edge if the balloon is at 0.
    words.SetPosition(words.Position().x - _fukidashiSprite->Size().x, words.Position().y);
    Mirror(_Shippo->Host());
    // Mirror only moves the tail; the negative scale also makes it point the other way.
    _Shippo->Host().SetScale({-1, 1, 1});
    _fukidashiSprite->SetColor(_mineColor);
    _Shippo->SetColor(_mineColor);
    _label_text->SetColor(kWhite);
}

float ChatCloud::Set(const std::string& message) const {
    _label_text->SetText(RemoveKakko(message));
    const float height = _label_text->TextSize().y + kPadding.y;
    // Only the height follows the text; the cloud's width stays as it is.
    _fukidashiSprite->SetHeight(height);
    return height + kGap;
}

float ChatStamp::Set(const std::string& speaker, const std::string& message) const {
    const float height = ShowStamp(*stampTexture, RemoveKakko(message));
    const bool isMine = IsMine(speaker);
    // The reader's own stamps have no icon, so only the stamp itself has to change sides.
    iconTexture->Host().SetShown(!isMine);
    if (isMine) {
        Mirror(stampTexture->Host());
        stampTexture->SetPivot(Pivot::TopRight);
    } else {
        iconTexture->SetPicture(TitlePictures::Load(speaker + "_icon.png"));
    }
    return std::max(height, kIconHeight) + kGap;
}

// Adds no kGap, unlike the other entries, so lines of narration follow each other closely.
// ChatController puts extra space before the next entry of another kind.
float ChatNormalLine::Set(const std::string& message) const {
    _label_text->SetText(message);
    return _label_text->TextSize().y;
}

// The names in quotes differ from the members' names: "tail" is _Shippo, for example. Whoever
// renames a member should leave the quoted name alone.
static const auto balloon = ComponentType<ChatFukidashi>("ChatFukidashi")
                                .Field("balloonRoot", &ChatFukidashi::_fukidashiRoot)
                                .Field("balloon", &ChatFukidashi::_fukidashiSprite)
                                .Field("tail", &ChatFukidashi::_Shippo)
                                .Field("name", &ChatFukidashi::_label_Name)
                                .Field("text", &ChatFukidashi::_label_text)
                                .Field("icon", &ChatFukidashi::_Icon)
                                .Field("iconBase", &ChatFukidashi::_IconBase)
                                .Field("stamp", &ChatFukidashi::_Stamp)
                                .Field("stampBase", &ChatFukidashi::_StampBase)
                                .Field("mine", &ChatFukidashi::_mineColor);
static const auto cloud = ComponentType<ChatCloud>("ChatCloud")
                              .Field("text", &ChatCloud::_label_text)
                              .Field("cloud", &ChatCloud::_fukidashiSprite);
static const auto stamp = ComponentType<ChatStamp>("ChatStamp")
                              .Field("stamp", &ChatStamp::stampTexture)
                              .Field("icon", &ChatStamp::iconTexture);
static const auto line =
    ComponentType<ChatNormalLine>("ChatNormalLine").Field("text", &ChatNormalLine::_label_text);
