/*
 * Plans all files of a package and has them written. PackStories lets a Packer read the catalogue
 * and collect outputs in its plan, each with a fingerprint of its sources and a function that
 * makes it. Nothing is written while planning: WriteOutputs calls those functions later, and just
 * if no mistake was found. They use the Packer's plan, so the Packer must live until WriteOutputs
 * returns.
 */
#include "sample/packer/package/pack.h"

#include "platform/draw/svg.h"
#include "sample/packer/catalogue/text.h"
#include "sample/packer/package/chapters.h"
#include "sample/packer/package/film.h"
#include "sample/packer/seekstory/game_writer.h"

namespace StoryPacker {
namespace {

namespace fs = std::filesystem;

// Sizes of pictures in pixels: two or three times the size in which they are shown.
constexpr int kCoverWidth = 420;
constexpr int kCoverHeight = 560;
constexpr int kLogoWidth = 480;
constexpr int kLogoHeight = 212;
constexpr int kIconSize = 66;
constexpr int kBannerWidth = 912;

class Packer {
public:
    Packer(const fs::path& source, Mistakes& mistakes)
        : source_(source), plan_(source / kDrawingsFolder, mistakes) {}

    // The result refers to the plan inside this Packer and is valid as long as the Packer is.
    const Outputs& MakePlan() {
        const Catalogue catalogue = ReadCatalogue(source_, plan_.mistakes);
        if (!plan_.mistakes.empty())
            return plan_.outputs;  // otherwise each screenplay would report missing characters again
        for (const Title& title : catalogue.titles) {
            AddCovers(title);
            AddChapters(title, catalogue, plan_);
        }
        for (const std::string& icon : catalogue.icons) AddHome(icon, kIconSize, kIconSize);
        for (const std::string& banner : catalogue.banners) AddBanner(banner);
        for (const RenderedDrawing& picture : catalogue.renderedDrawings)
            plan_.AddDrawing(picture.file, picture.drawing, picture.width, picture.height);
        for (const FilmPlan& film : catalogue.films) AddFilm(film);
        AddGames(catalogue);
        plan_.AddText("catalogue.json", serialize(catalogue.content));
        return plan_.outputs;
    }

private:
    // A story's cover is the whole jacket. The title's cover is only its lettering, which the app shows over
    // the jacket.
    void AddCovers(const Title& title) {
        // A story without a cover drawing of its own gets the title's.
        for (const Story& story : title.stories)
            plan_.AddDrawing(FolderOf(title, story) / "cover.png",
                             story.coverDrawing.empty() ? title.coverDrawing : story.coverDrawing,
                             kCoverWidth, kCoverHeight);
        plan_.AddDrawing(fs::path("contents") / title.folder / "title/cover.png", title.logoDrawing,
                         kLogoWidth, kLogoHeight);
    }

    void AddHome(const std::string& drawing, int width, int height) {
        plan_.AddDrawing(fs::path("contents/home") / (drawing + ".png"), drawing, width, height);
    }
    // Adds a banner that is as wide as the home screen, with the drawing's aspect ratio.
    void AddBanner(const std::string& drawing) {
        // The height follows from the drawing: one of 400 by 100 gives 912 * 100 / 400 = 228. If
        // its size can't be read, 1 by 1 stands in and the banner is planned as a square of 912.
        const Vec2 size = Svg::ReadSize(plan_.drawings.FileOf(drawing)).value_or(Vec2(1));
        const float height = kBannerWidth * size.y / size.x;
        AddHome(drawing, kBannerWidth, static_cast<int>(std::lround(height)));
    }

    void AddFilm(const FilmPlan& film) {
        // Holds whatever the film depends on. The drawings' checksums are in the order of the
        // film, so a new order rebuilds it too, as does another length or a change in the music
        // file.
        std::string fingerprint = fmt::format("{} {}", film.seconds, ChecksumOfMusic(film.music));
        for (const std::string& drawing : film.drawings)
            fingerprint += " " + plan_.drawings.ChecksumOf(drawing);
        // Captures a copy of `film`, because the catalogue that it comes from is gone when
        // MakePlan returns, before this function runs.
        plan_.outputs.emplace(film.file, Output{fingerprint, source_, [film, this](const fs::path& to) {
                                                    return WriteFilm(film, plan_.drawings.Folder(), to);
                                                }});
    }

    void AddGames(const Catalogue& catalogue) {
        std::error_code none;
        // With an error code, a missing folder gives an empty loop instead of an exception, so a
        // source without games is fine.
        for (const auto& entry : fs::directory_iterator(source_ / "seekstory", none)) {
            if (entry.path().extension() != ".txt") continue;
            const auto text = ReadText(entry.path(), plan_.mistakes);
            if (!text) continue;
            // Collects this game's mistakes apart from the rest, so that a mistake in one game
            // doesn't keep the next from being added. They join the others at the end of the loop.
            Mistakes mistakes;
            const Game game = ReadGame(entry.path(), *text, mistakes);
            CheckGame(game, *text);
            if (mistakes.empty()) AddGame(game, *text, catalogue);
            plan_.mistakes.merge(mistakes);
        }
        // Waits until each game has been read, because several games may add entries to the file
        // of one story.
        for (const auto& [file, games] : gamesOfStories_) plan_.AddText(file, serialize(games));
    }

    // Reports pictures and music that don't exist. These mistakes go straight to the plan, so
    // AddGame still runs and can report a missing chapter in the same run.
    void CheckGame(const Game& game, const std::string& text) {
        const auto check = [&](int line, const std::string& drawing) {
            // An empty name means that there is no picture, which is allowed.
            if (!drawing.empty() && !fs::exists(plan_.drawings.FileOf(drawing)))
                plan_.mistakes.insert({game.file, line, "no such picture: " + drawing});
        };
        for (const Clue& clue : game.clues) check(clue.line, clue.drawingName);
        for (const Account& person : game.accounts) check(person.line, person.drawingName);
        for (const Post& post : game.posts) check(post.entries.front().line, post.picture);
        const auto music =
            text.begin() + static_cast<std::ptrdiff_t>(std::min(text.find("> music"), text.size()));
        if (!game.music.empty() && ChecksumOfMusic(game.music).empty())
            plan_.mistakes.insert({game.file, 1 + static_cast<int>(std::count(text.begin(), music, '\n')),
                                   "no such music: " + game.music});
    }

    // Adds the game's archive, and an entry for the server, which tells the app what games a story has.
    void AddGame(const Game& game, const std::string& text, const Catalogue& catalogue) {
        for (const Title& title : catalogue.titles) {
            for (const Story& story : title.stories) {
                for (const Chapter& chapter : story.chapters) {
                    // Compares the paths as they are written, without looking at the disk, so both
                    // must be spelled alike.
                    if (title.source.parent_path() / chapter.screenplayFile !=
                        source_ / "stories" / game.chapter)
                        continue;
                    const std::string name = game.file.stem().string();
                    gamesOfStories_[fmt::format("seek/{}.json", story.id)].push_back(
                        boost::json::object{{"script", chapter.scriptId},
                                            {"archive", name},
                                            {"isAfter", game.isAfterChapter},
                                            {"music", game.music}});
                    // Copies `game`, which belongs to one turn of the loop in AddGames and is gone
                    // when the archive is written.
                    const auto write = [game, this](const fs::path& to) {
                        return WriteGame(game, plan_.pictures, to);
                    };
                    plan_.outputs.emplace(FolderOf(title, story) / "seek" / (name + ".zip"),
                                          Output{FingerprintOf(game, text), game.file, write});
                    // The first chapter that matches gets the game, even if another one uses the
                    // same screenplay. The mistake below is reached just when none matches.
                    return;
                }
            }
        }
        plan_.mistakes.insert({game.file, 1, fmt::format("there is no chapter \"{}\"", game.chapter)});
    }
    std::string FingerprintOf(const Game& game, const std::string& text) const {
        // The text covers what the author wrote about the game. Music and drawings are separate
        // files that can change while the text stays the same, so their checksums are added.
        std::string fingerprint = text + ChecksumOfMusic(game.music);
        for (const Clue& clue : game.clues) fingerprint += " " + plan_.drawings.ChecksumOf(clue.drawingName);
        for (const Account& person : game.accounts)
            fingerprint += " " + plan_.drawings.ChecksumOf(person.drawingName);
        for (const Post& post : game.posts) fingerprint += " " + plan_.drawings.ChecksumOf(post.picture);
        return fingerprint;
    }

    fs::path source_;
    OutputPlan plan_;
    // By output file, such as "seek/12.json" for the story with id 12. AddGame fills it, and
    // AddGames adds its contents to the plan.
    std::map<std::string, boost::json::array> gamesOfStories_;
};

}  // namespace

// An empty result means success. `mistakes` is shared by planning and writing, so it is checked
// between the two: WriteOutputs would otherwise build the files and then throw them away because
// of the earlier mistakes.
Mistakes PackStories(const fs::path& source, const fs::path& target) {
    Mistakes mistakes;
    Packer packer(source, mistakes);
    const Outputs& outputs = packer.MakePlan();
    if (mistakes.empty()) WriteOutputs(outputs, target, mistakes);
    return mistakes;
}

}  // namespace StoryPacker
