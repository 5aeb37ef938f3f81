/*
 * Fills the profile at the top of a reader's page from the loaded page data. The icon, nickname,
 * counts and introduction are set for any reader; the private part, with name and birthday, is
 * filled on the user's own page and hidden on others.
 */
#include "review/page/reader_card.h"

#include <boost/algorithm/string/replace.hpp>

#include "review/data/story_review_user_page_dao.h"
#include "review/texts.h"
#include "shell/header/home_notices.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"
#include "state/user/birthday.h"

namespace {

// Layout units: y position of the profile's private part, below an introduction.
constexpr float kPrivateProfile = -118;

std::string OnOneLine(std::string text) {
    // Pairs are replaced first, so that "a\r\nb" becomes "a b" with one space. The second step
    // alone would leave two.
    boost::replace_all(text, "\r\n", " ");
    std::ranges::replace_if(
        text, [](char letter) { return letter == '\n' || letter == '\r'; }, ' ');
    return text;
}

}  // namespace

std::string BirthdayText(int birthday) {
    const auto digits = BirthdayDigits::Of(birthday);
    if (!digits) return Message::StoryReviewUserPageNoSet;
    return fmt::format(Message::StoryReviewUserPageBirthDay, digits->month, digits->day);
}

void FillReaderCard(const Object& info, const StoryReviewUserPageDao& reader) {
    const bool isSelf = reader.pageType == StoryReviewUserPageDao::SELF;
    const std::string icon = reader.ImageFileName();
    // Exactly one of the placeholder and the icon is visible, so a refill after the icon has
    // changed shows the right one.
    SetShown(info, "NoImage", icon.empty());
    SetShown(info, "Icon", !icon.empty());
    if (!icon.empty()) info.Child("Icon")->GetOrAdd<LazyLoadTexture>()->SetUrl(icon);
    SetText(info, "Name", reader.nickname);
    SetText(info, "LikeCount", fmt::format(Message::StoryReviewUserPageTotalLike, reader.totalLikeCount));
    // Groups the digits, so 12345 is shown as 12,345.
    SetText(info, "ReadStory/Count", fmt::format("{}", fmt::group_digits(reader.readStoryCount)));
    SetText(info, "ReadTitle/Count", fmt::format("{}", fmt::group_digits(reader.readTitleCount)));
    SetText(info, "Introduction", OnOneLine(reader.introduction));

    for (const char* part : {"PrivateProfile", "ReviewCount", "LabelButton"}) SetShown(info, part, isSelf);
    SetShown(info, "New", isSelf && homeNotices->ProfileImageBadgeFlag);
    // The parts filled below were hidden above, so their old texts don't matter on another
    // reader's page.
    if (!isSelf) return;
    Object& own = *info.Child("PrivateProfile");
    // Without an introduction, the private part moves up from -118 to -118 + 62 = -56. The
    // position is computed from the constant, not from the current y, so filling the card again
    // doesn't move it further.
    const float free = reader.introduction.empty() ? kIntroductionHeight : 0;
    own.SetPosition(own.Position().x, kPrivateProfile + free);
    SetText(info, "ReviewCount", fmt::format(Message::StoryReviewUserPageReview, reader.reviewCount));
    SetText(info, "PrivateProfile/PlayerName/Label", reader.name);
    SetText(info, "PrivateProfile/Birthday/Label", BirthdayText(reader.birthday));
}
