#include "sample/packer/package/pack.h"

#include "platform/draw/svg.h"
#include "platform/files/files.h"
#include "sample/packer/catalogue/catalogue.h"
#include "sample/packer/package/comic_page.h"
#include "sample/packer/package/film.h"
#include "sample/packer/package/script_writer.h"
#include "sample/packer/screenplay/screenplay_reader.h"
#include "sample/packer/seekstory/game_writer.h"
#include "sample/packer/stage/performance.h"
#include "story/model/package/loader.h"

namespace StoryPacker {
namespace {

namespace fs = std::filesystem;
using ScriptEngine::Failure;
using ScriptEngine::Result;

// Sizes of pictures in pixels: twice or three times those in which they are shown.
constexpr int COVER_WIDTH = 420;
constexpr int COVER_HEIGHT = 560;
constexpr int LOGO_WIDTH = 480;
constexpr int LOGO_HEIGHT = 212;
constexpr int ICON_SIZE = 66;
constexpr int BANNER_WIDTH = 912;

constexpr int STAMP_SIZE = 280;

// A comic's script names its pages.
struct Comic {
    std::vector<std::pair<std::string, std::vector<Step>>> pages;
    Sheet sheet;
    Cast cast;
};

Comic MakeComic(const std::string& id, const Sheet& chapter) {
    Comic comic;
    std::vector<Step> panels;
    for (const Step& step : chapter.steps) {
        if (!step.text.empty()) panels.push_back(step);
    }
    for (std::size_t first = 0; first < panels.size(); first += PANELS) {
        const std::size_t end = std::min(first + PANELS, panels.size());
        const std::string name = fmt::format("{}_{:02}", id, comic.pages.size() + 1);
        comic.pages.push_back({name,
                               {panels.begin() + static_cast<std::ptrdiff_t>(first),
                                panels.begin() + static_cast<std::ptrdiff_t>(end)}});
        comic.cast.emplace(name, CastMember{name, "", false});
        Step page;
        page.speaker = page.text = name;
        page.scene.music = panels[first].scene.music;
        comic.sheet.steps.push_back(page);
    }
    return comic;
}

struct Job {
    fs::path file;  // below the target
    Script script;
};

class Packer {
public:
    Packer(const fs::path& source, const fs::path& target)
        : source_(source), drawings_(source / "stories/pictures"), target_(target), pictures_(drawings_) {}

    Mistakes Run() && {
        const Catalogue catalogue = ReadCatalogue(source_, mistakes_);
        for (const Title& title : catalogue.titles) ReadTitle(title, catalogue.sounds, catalogue.films);
        ReadGames(catalogue);
        if (!mistakes_.empty()) return mistakes_;
        for (const Title& title : catalogue.titles) Note(WriteCovers(title), title.source);
        for (const std::string& icon : catalogue.icons) Note(WriteHome(icon, ICON_SIZE, ICON_SIZE), source_);
        for (const std::string& banner : catalogue.banners) Note(WriteBanner(banner), source_);
        for (const Print& print : catalogue.prints) Note(WritePrint(print), source_);
        for (const FilmPlan& film : catalogue.films)
            Note(WriteFilm(film, drawings_, target_ / film.file), source_);
        for (const auto& [to, drawing] : icons_) Note(WriteIcon(to, drawing), to);
        for (const auto& [to, drawing] : stamps_) Note(WriteDrawing(drawing, STAMP_SIZE, STAMP_SIZE, to), to);
        for (const auto& [to, panels] : comicPages_) Note(WriteComicPage(to, panels), to);
        for (const Job& job : jobs_) Note(WritePackage(job), source_);
        for (const auto& [to, game] : games_) Note(WriteGame(game, pictures_, target_ / to), game.file);
        for (const auto& [to, prices] : prices_) Note(Write(to, prices), to);
        for (const auto& [to, plan] : gamePlans_) Note(Write(to, serialize(plan)), to);
        return mistakes_;
    }

private:
    void Note(const Result<void>& result, const fs::path& file) {
        if (!result) mistakes_.insert({file, 1, result.error().Line()});
    }

    static fs::path FolderOf(const Title& title) { return fs::path("contents") / title.domain; }
    static fs::path FolderOf(const Title& title, const Story& story) {
        return FolderOf(title) / "gstory" / std::to_string(story.id);
    }

    void ReadTitle(const Title& title, const std::map<std::string, std::string>& sounds,
                   const std::vector<FilmPlan>& films) {
        for (const Story& story : title.stories) {
            const Props props{title.cast, sounds, drawings_, films, story.form};
            for (const Chapter& chapter : story.chapters) {
                const std::string id = std::to_string(chapter.script);
                ReadChapter(title.source.parent_path() / chapter.screenplay, chapter, props,
                            FolderOf(title, story) / "scripts" / (id + ".bytes"), title.id,
                            story.chapters.size() > 1);
            }
        }
    }

    void ReadChapter(const fs::path& file, const Chapter& chapter, const Props& props, const fs::path& target,
                     std::int64_t title, bool isNumbered) {
        const auto text = Files::Read(file);
        if (!text) {
            mistakes_.insert({file, 1, "can't be read"});
            return;
        }
        Screenplay screenplay = ReadScreenplay(file, *text, mistakes_);
        if (isNumbered) screenplay.number = chapter.name;
        const auto sheets = Perform(screenplay, props, mistakes_);
        if (!mistakes_.empty()) return;
        const std::string id = std::to_string(chapter.script);
        const fs::path materials = fs::path("dlc/common/1.0.0") / std::to_string(title);
        if (props.form == Form::Comic) {
            const Comic comic = MakeComic(id, sheets.front());
            const fs::path pages = fs::path("dlc/pages") / std::to_string(title);
            for (const auto& [name, panels] : comic.pages)
                comicPages_.emplace(pages / (name + "_page.png"), panels);
            jobs_.push_back(
                {target, WriteScript(id, screenplay.title, {comic.sheet}, comic.cast, props.form)});
            return;
        }
        for (const Sheet& sheet : sheets) {
            for (const Step& step : sheet.steps) NoteMaterials(step, props, materials);
        }
        NotePrices(id, sheets);
        jobs_.push_back({target, WriteScript(id, screenplay.title, sheets, props.cast, props.form)});
    }

    // For the server: the app learns the prices from its replies.
    void NotePrices(const std::string& script, const std::vector<Sheet>& sheets) {
        boost::json::array prices;
        for (std::size_t sheet = 0; sheet < sheets.size(); ++sheet) {
            const auto& answers = sheets[sheet].answers;
            for (std::size_t i = 0; i < answers.size(); ++i) {
                if (answers[i].hearts == 0) continue;
                prices.push_back(boost::json::object{{"sheet", sheet + 1},
                                                     {"answer", i + 1},
                                                     {"hearts", answers[i].hearts},
                                                     {"line", answers[i].line}});
            }
        }
        if (!prices.empty()) prices_.emplace(fmt::format("hearts/{}.json", script), serialize(prices));
    }

    void ReadGames(const Catalogue& catalogue) {
        std::error_code none;
        for (const auto& entry : fs::directory_iterator(source_ / "seekstory", none)) {
            if (entry.path().extension() != ".txt") continue;
            const auto text = Files::Read(entry.path());
            PlaceGame(ReadGame(entry.path(), text.value_or(""), mistakes_), catalogue);
        }
    }

    // With its chapter, and a note for the server: the app learns of the games from its replies.
    void PlaceGame(Game game, const Catalogue& catalogue) {
        for (const Title& title : catalogue.titles) {
            for (const Story& story : title.stories) {
                for (const Chapter& chapter : story.chapters) {
                    if (title.source.parent_path() / chapter.screenplay != source_ / "stories" / game.chapter)
                        continue;
                    const std::string name = game.file.stem().string();
                    gamePlans_[fmt::format("seek/{}.json", story.id)].push_back(
                        boost::json::object{{"script", chapter.script},
                                            {"archive", name},
                                            {"isAfter", game.isAfter},
                                            {"music", game.music}});
                    games_.emplace(FolderOf(title, story) / "seek" / (name + ".zip"), std::move(game));
                    return;
                }
            }
        }
        mistakes_.insert({game.file, 1, fmt::format("there is no chapter \"{}\"", game.chapter)});
    }

    void NoteMaterials(const Step& step, const Props& props, const fs::path& folder) {
        if (props.form != Form::Chat) return;
        if (!step.stamp.empty()) stamps_.emplace(folder / StampFile(step.stamp), step.stamp);
        const auto speaker = props.cast.find(step.speaker);
        if (speaker == props.cast.end() || speaker->second.picture.empty()) return;
        icons_.emplace(folder / IconFile(speaker->second.picture), speaker->second.picture);
        // Beside a drawing without words the app looks for who sends it by their name.
        if (step.text.empty())
            icons_.emplace(folder / IconFile(speaker->second.name), speaker->second.picture);
    }

    Result<void> WriteIcon(const fs::path& file, const std::string& drawing) {
        const auto png = pictures_.MakeFace(drawing);
        if (!png) return png.error();
        return Write(file, *png);
    }

    Result<void> WriteComicPage(const fs::path& file, const std::vector<Step>& panels) {
        const auto png = DrawComicPage(panels, drawings_);
        if (!png) return png.error();
        return Write(file, *png);
    }

    Result<void> Write(const fs::path& file, std::string_view bytes) const {
        if (const auto error = Files::Replace(target_ / file, bytes, Files::Readers::Everybody))
            return Failure(error.message(), file.string());
        return {};
    }

    // The stories have the jacket, the title its lettering: the app lays one over the other.
    Result<void> WriteCovers(const Title& title) {
        for (const Story& story : title.stories) {
            const fs::path file = FolderOf(title, story) / "cover.png";
            const std::string& jacket = story.jacket.empty() ? title.jacket : story.jacket;
            if (const auto written = WriteDrawing(jacket, COVER_WIDTH, COVER_HEIGHT, file); !written)
                return written;
        }
        return WriteDrawing(title.logo, LOGO_WIDTH, LOGO_HEIGHT, FolderOf(title) / "title" / "cover.png");
    }

    Result<void> WriteDrawing(const std::string& drawing, int width, int height, const fs::path& file) {
        const auto png = pictures_.MakePlain(drawing, width, height);
        if (!png) return png.error();
        return Write(file, *png);
    }

    Result<void> WritePrint(const Print& print) {
        return WriteDrawing(print.drawing, static_cast<int>(print.width), static_cast<int>(print.height),
                            print.file);
    }

    Result<void> WriteHome(const std::string& drawing, int width, int height) {
        return WriteDrawing(drawing, width, height, fs::path("contents/home") / (drawing + ".png"));
    }

    // As wide as the home, in the drawing's own shape.
    Result<void> WriteBanner(const std::string& drawing) {
        const Vec2 size = Svg::ReadSize(drawings_ / (drawing + ".svg")).value_or(Vec2(1));
        const float height = BANNER_WIDTH * size.y / size.x;
        return WriteHome(drawing, BANNER_WIDTH, static_cast<int>(std::lround(height)));
    }

    Result<void> WritePackage(const Job& job) {
        using ScriptEngine::SelectorStyleType;
        const ScriptEngine::Loader loader({.selectorStyle = SelectorStyleType::DEFAULT});  // the app decides
        const auto story = loader.RetrieveXml(job.script.xml);
        if (!story) return story.error();
        for (const Picture& picture : job.script.pictures) {
            const auto png = pictures_.Make(picture);
            if (!png) return png.error();
            (*story)->Resources.Set(picture.FileName(), {picture.FileName(), *png});
        }
        for (const std::string& name : job.script.animations) {
            const std::string file = name + ".bytes";
            (*story)->Resources.Set(file,
                                    {file, Files::Read(drawings_ / (name + ".animation")).value_or("")});
        }
        const auto package = loader.PackQs4x(**story);
        if (!package) return package.error();
        return Write(job.file, *package);
    }

    fs::path source_;
    fs::path drawings_;
    fs::path target_;
    PictureMaker pictures_;
    std::vector<Job> jobs_;
    std::map<fs::path, std::string> icons_, stamps_;  // drawings, by the files that they become
    std::map<fs::path, std::vector<Step>> comicPages_;
    std::map<fs::path, std::string> prices_;  // of the answers that cost hearts, by their files
    std::map<fs::path, Game> games_;          // by their archives
    std::map<std::string, boost::json::array> gamePlans_;
    Mistakes mistakes_;
};

}  // namespace

Mistakes PackStories(const fs::path& source, const fs::path& target) { return Packer(source, target).Run(); }

}  // namespace StoryPacker
