/*
 * Reads the content files into one Catalogue: titles, sounds, pictures and films as records, and
 * beside them the merged JSON of all the files. ReadCatalogue gives each file to a FileReader,
 * which checks what can be judged from that file and the assets alone. Whether ids are unique
 * shows only once all files are read, so CheckOwnNames comes last. A failed check doesn't stop the
 * reading: mistakes are gathered so that one run tells many of them, and the catalogue can hold
 * records that failed.
 */
#include "sample/packer/catalogue/catalogue.h"

#include "platform/files/assets.h"
#include "platform/files/files.h"
#include "sample/packer/catalogue/content.h"
#include "sample/records/bundle.h"
#include "sample/records/campaign.h"
#include "sample/records/coupon.h"
#include "sample/records/event.h"
#include "sample/records/feed.h"
#include "sample/records/id_ranges.h"
#include "sample/records/merge.h"
#include "sample/records/offer.h"
#include "sample/records/review.h"
#include "sample/records/room.h"
#include "sample/records/sale.h"
#include "sample/records/search.h"

namespace StoryPacker {
namespace {

namespace fs = std::filesystem;
namespace IdRanges = Sample::IdRanges;

// A story without a form is played on the stage. The message in AddTitle names the other forms by
// hand, so a new one has to be added there too.
const std::map<std::string_view, StoryForm> kForms{{"", StoryForm::Stage},
                                                   {"novel", StoryForm::Novel},
                                                   {"chat", StoryForm::Chat},
                                                   {"comic", StoryForm::Comic}};

// The keys that are allowed in a file with titles. A misspelt "offers" would make its stories free.
constexpr std::array<std::string_view, 8> kNames{"titles",   "offers", "endings", "feeds",
                                                 "pictures", "films",  "sounds",  "master"};

// Moves the records of one file into the shared catalogue. It refers to the file's path and
// content instead of copying them, so the ContentFile must outlive it.
class FileReader {
public:
    FileReader(const ContentFile& file, const fs::path& drawings, Catalogue& catalogue, Mistakes& mistakes)
        : path_(file.path),
          content_(file.content),
          drawings_(drawings),
          catalogue_(catalogue),
          mistakes_(mistakes) {}

    // The && allows the call only on a temporary or a moved reader, as a second run would add all
    // records twice. The content must be an object.
    void Read() && {
        CheckRecords();
        if (content_.get_object().contains("titles"))
            for (const auto& [key, value] : content_.get_object())
                if (std::ranges::count(kNames, std::string_view(key)) == 0)
                    Report(fmt::format("unknown key \"{}\" in a file with titles; known keys are {}",
                                       std::string_view(key), fmt::join(kNames, ", ")));
        for (const auto& [name, file] : Take<Json::Object>(content_, "sounds"))
            AddSound(std::string(name), Json::TextOf(file));
        for (Title& title : Take<std::vector<Title>>(content_, "titles")) AddTitle(std::move(title));
        for (const RenderedDrawing& picture : Take<std::vector<RenderedDrawing>>(content_, "pictures")) {
            CheckPlace(picture.file);
            CheckDrawing(picture.drawing);
            // Here as in the other checks, the record is kept after the report.
            if (picture.width < 1 || picture.height < 1) Report(picture.file + " needs a width and a height");
            catalogue_.renderedDrawings.push_back(picture);
        }
        for (const FilmPlan& film : Take<std::vector<FilmPlan>>(content_, "films")) {
            CheckPlace(film.file);
            for (const std::string& drawing : film.drawings) CheckDrawing(drawing);
            if (film.seconds < 1 || film.drawings.empty()) Report(film.file + " needs seconds and drawings");
            // Music is named without its ending: "rain" is looked for as sounds/BGM/rain.ogg. The
            // files under "sounds" are named with theirs.
            if (!Assets::Find(fmt::format("sounds/BGM/{}.ogg", film.music)))
                Report("no such music: " + film.music);
            catalogue_.films.push_back(film);
        }
        // Kept as a Value because Take looks up a key in one: each tab is then read, and its
        // mistakes are reported, like a key of the file itself.
        const Json::Value feeds = Take<Json::Object>(content_, "feeds");
        for (const auto& [tab, blocks] : feeds.get_object())
            for (const auto& block : Take<std::vector<Sample::FeedBlock>>(feeds, tab)) AddPicturesOf(block);
    }

private:
    // Reads a value, and reports its mistakes. If there are any, returns an empty value. Invalid records in a
    // list are only reported in the log, so this function reads what is logged.
    template <class T>
    T Take(const Json::Value& from, std::string_view key) {
        constexpr std::string_view kLeftOut = "left out: ";
        std::vector<std::string> mistakes;
        // The listener writes to the local list, so it has to be removed before this function
        // returns. It hears whatever is logged meanwhile and keeps what begins with the prefix:
        // "left out: x" is reported as "x".
        const int listener = Log::AddListener([&](Log::Level, std::string_view text) {
            if (text.starts_with(kLeftOut)) mistakes.emplace_back(text.substr(kLeftOut.size()));
        });
        T taken{};
        Json::Reader reader(from, "the file");
        reader.Optional(key).Into(taken);
        Log::RemoveListener(listener);
        if (!reader.Error().empty()) mistakes.push_back(reader.Error());
        // Moving the texts out leaves the list as long as it was, so the test below still sees
        // that there were mistakes. A single bad record therefore empties the whole list that is
        // returned.
        for (std::string& mistake : mistakes) Report(std::move(mistake));
        return mistakes.empty() ? taken : T{};
    }

    // Reads records that the packer doesn't need, only to report their mistakes. Other records, such as
    // "vote", aren't checked here: the server logs their mistakes on the first request.
    void CheckRecords() {
        Take<std::vector<Sample::Offer>>(content_, "offers");
        Take<std::vector<Sample::EndingOffer>>(content_, "endings");
        Take<std::vector<Sample::Coupon>>(content_, "coupons");
        Take<std::vector<Sample::Bundle>>(content_, "bundles");
        Take<std::vector<Sample::Campaign>>(content_, "campaigns");
        Take<std::vector<Sample::Review>>(content_, "reviews");
        Take<std::vector<Sample::Reviewer>>(content_, "reviewers");
        Take<std::vector<Sample::Icon>>(content_, "icons");
        Take<Sample::Sale>(content_, "sale");
        Take<Sample::Search>(content_, "search");
        Take<Sample::Gacha::Content>(content_, "events");
        Take<Sample::Room::Content>(content_, "room");
    }

    void AddSound(const std::string& name, const std::string& file) {
        // Either folder will do, since the content doesn't say whether a sound is music or an
        // effect.
        if (!Assets::Find("sounds/BGM/" + file) && !Assets::Find("sounds/SE/" + file))
            Report(fmt::format("no such sound in assets/sounds, neither in BGM nor in SE: {}", file));
        catalogue_.sounds.emplace(name, file);
    }

    void AddTitle(Title title) {
        // CheckOwnNames needs the file later, when titles of all files stand side by side.
        title.source = path_;
        CheckPlace(title.folder);
        for (const std::string& drawing : {title.coverDrawing, title.logoDrawing}) CheckDrawing(drawing);
        for (const Title::Member& member : title.members) CheckDrawing(member.picture);
        CheckNumber("title", title.id, IdRanges::kHighestTitleId);
        // A story is closed if none of its chapters can be read without love: 0 and 5 leave it
        // open, 3 and 5 close it. One without chapters is closed as well.
        const auto isClosed = [](const Story& story) {
            return std::ranges::count(story.chapters, 0, &Chapter::requiredLove) == 0;
        };
        // any_of is false for an empty list, so a title without stories needs its own test.
        if (title.stories.empty() || std::ranges::any_of(title.stories, isClosed))
            Report(fmt::format("the title {} needs stories, each with a chapter that has no \"love\"",
                               title.id));
        for (const Story& story : title.stories) {
            CheckNumber("story", story.id, IdRanges::kHighestStoryId);
            CheckDrawing(story.coverDrawing);
            if (!kForms.contains(story.form))
                Report(fmt::format("no such form: {}; use novel, chat or comic", story.form));
            for (const Chapter& chapter : story.chapters) {
                CheckNumber("chapter", chapter.id, IdRanges::kHighestChapterId);
                if (chapter.screenplayFile.empty())
                    Report(fmt::format("the chapter {} needs a screenplay", chapter.id));
            }
        }
        // Moved last, because the messages above still use the title. It is kept even after
        // mistakes, so that its ids are compared with those of the others.
        catalogue_.titles.push_back(std::move(title));
    }

    // Adds the pictures of a block of the home screen. The packer doesn't need the block's other values.
    void AddPicturesOf(const Sample::FeedBlock& block) {
        // Icons are kept apart from all other pictures, which count as banners. Both are sets, so
        // a drawing that several blocks share is in them once.
        AddPicture(block.icon, catalogue_.icons);
        AddPicture(block.picture, catalogue_.banners);
        AddPicture(block.background, catalogue_.banners);
        for (const auto& banner : block.banners) AddPicture(banner.picture, catalogue_.banners);
        for (const auto& tile : block.tiles) AddPicture(tile.picture, catalogue_.banners);
    }
    void AddPicture(const std::string& drawing, std::set<std::string>& pictures) {
        CheckDrawing(drawing);
        // An empty name means that the block has no such picture. A name without a drawing is
        // reported above and still added.
        if (!drawing.empty()) pictures.insert(drawing);
    }

    void CheckDrawing(const std::string& drawing) {
        // Drawings are named without their ending, relative to the drawings folder.
        if (!drawing.empty() && !fs::exists(drawings_ / (drawing + ".svg")))
            Report("no such picture: " + drawing);
    }
    // Checks that an output file or folder is inside the target folder.
    void CheckPlace(const std::string& place) {
        // The real target folder isn't known here. The path is resolved against a bare folder
        // name, as all that matters is whether it leads out.
        if (!Files::ResolveInside("target", place))
            Report(fmt::format("this path is outside of the target folder: {}", place));
    }
    // Checks that an id is in its range, because the server calculates the ids of products from it.
    void CheckNumber(std::string_view kind, int number, int last) {
        // Both ends are allowed: if last were 99, then 1 and 99 would pass, and 0 and 100 would be
        // reported.
        if (number < 1 || number > last)
            Report(fmt::format("the {} id {} must be from 1 to {}", kind, number, last));
    }
    // The records carry no line numbers, so the mistake points to the file's first line.
    void Report(std::string what) { mistakes_.insert({path_, 1, std::move(what)}); }

    const fs::path& path_;
    const Json::Value& content_;
    // A copy, unlike its neighbours, as ReadCatalogue passes a path that it has just put together.
    const fs::path drawings_;
    Catalogue& catalogue_;
    Mistakes& mistakes_;
};

// Checks that all ids and domains are unique. Apps use them to identify purchases, read chapters and files.
void CheckOwnNames(const std::vector<Title>& titles, Mistakes& mistakes) {
    // One map serves all kinds, because the kind is part of the name: title 7 and story 7 don't
    // collide, but two stories 7 do, even in different titles.
    std::map<std::string, fs::path> files;
    for (const Title& title : titles) {
        const auto give = [&](const std::string& name) {
            // The first title to use a name keeps it. The mistake is reported for the later one's
            // file and names the first one's.
            const auto [first, isNew] = files.try_emplace(name, title.source);
            if (!isNew)
                mistakes.insert({title.source, 1,
                                 fmt::format("the {} is already used in {}", name, first->second.string())});
        };
        give(fmt::format("title {}", title.id));
        give("domain " + title.folder);
        for (const Story& story : title.stories) {
            give(fmt::format("story {}", story.id));
            for (const Chapter& chapter : story.chapters) give(fmt::format("chapter {}", chapter.id));
        }
    }
}

}  // namespace

// Throws std::out_of_range for a form that isn't in kForms. AddTitle reports such a story but
// keeps it, so look at the mistakes before calling this.
StoryForm FormOf(const Story& story) { return kForms.at(story.form); }

Cast Title::GetCast() const {
    Cast cast;
    // Only the exact word "right" sets the last value; any other facing, even an empty one, gives
    // false.
    for (const Member& member : members)
        cast.emplace(member.key, CastMember{member.name, member.picture, member.facing == "right"});
    return cast;
}

Catalogue ReadCatalogue(const fs::path& source, Mistakes& mistakes) {
    Catalogue catalogue;
    for (const ContentFile& file : ReadContent(source, mistakes)) {
        FileReader(file, source / kDrawingsFolder, catalogue, mistakes).Read();
        // Lists of several files are joined, while a plain value of a later file replaces the
        // earlier one without a mistake. The order in which ReadContent returns the files
        // therefore matters.
        Sample::Merge(file.content.get_object(), catalogue.content);
    }
    CheckOwnNames(catalogue.titles, mistakes);
    return catalogue;
}

}  // namespace StoryPacker
