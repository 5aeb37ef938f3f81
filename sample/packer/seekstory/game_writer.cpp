#include "sample/packer/seekstory/game_writer.h"

#include "core/storage/sqlite/sqlite.h"
#include "platform/draw/image.h"
#include "platform/files/files.h"
#include "sample/packer/package/film.h"
#include "sample/packer/seekstory/archive.h"
#include "sample/packer/seekstory/tables.h"

namespace StoryPacker {
namespace {

namespace fs = std::filesystem;

// In pixels: two or three times the size in which they are shown.
constexpr PixelSize kPhoto{1120, 630}, kThumbnail{640, 360};
constexpr int kBigIcon = 480, kSmallIcon = 160;

constexpr char kReader[] = "[USER_LAST_NAME][USER_FIRST_NAME]";

// Values of the columns effect_type, get_evidence_type and trigger_type.
enum EffectType { kNotification = 1, kFeeling = 2, kEvidence = 3 };
enum EvidenceType { kShown = 0, kScreenshot = 1, kSaveImage = 2 };
enum TriggerType { kSeen = 0, kOpened = 1 };

// An SQLite file next to the archive. It is deleted when its content is in the archive.
class DataFile {
public:
    using Fields = std::vector<std::pair<std::string, SqlKit::SQLiteValue>>;

    DataFile(fs::path file, const char* tables) : file_(std::move(file)), database_(file_, tables) {
        database_.Open();
        database_.ExecuteNonQuery("BEGIN");
    }
    ~DataFile() { database_.DeleteFile(); }
    DataFile(const DataFile&) = delete;

    // Returns the new row's key, which counts from 1.
    int Add(const std::string& table, const Fields& fields) {
        std::vector<std::string> names;
        std::vector<const char*> places(fields.size(), "?");
        SqlKit::SQLiteValues values;
        for (const auto& [name, value] : fields) {
            names.push_back(name);
            values.push_back(value);
        }
        database_.ExecuteNonQuery(fmt::format("INSERT INTO {}({}) VALUES({})", table, fmt::join(names, ","),
                                              fmt::join(places, ",")),
                                  values);
        return ++rows_[table];
    }
    std::string Bytes() {
        database_.ExecuteNonQuery("COMMIT");
        database_.Close();
        return Files::Read(file_).value_or("");
    }

private:
    fs::path file_;
    SqlKit::SQLite database_;
    std::map<std::string, int> rows_;
};

class GameWriter {
public:
    GameWriter(const Game& game, PictureMaker& pictures, const fs::path& archive)
        : game_(game),
          pictures_(pictures),
          archive_(archive),
          name_(archive.stem().string()),
          network_(DataPath(".sns"), kNetworkTables),
          evidence_(DataPath(".evidence"), kEvidenceTables) {}

    ScriptEngine::Result<void> Write() && {
        for (const Clue& clue : game_.clues) AddClue(clue);
        for (const Account& person : game_.accounts) AddPerson(person);
        for (const Post& post : game_.posts) AddPost(post);
        Put(name_ + ".sns", network_.Bytes());
        Put(name_ + ".evidence", evidence_.Bytes());
        if (!game_.music.empty()) AddMusic();
        if (failure_) return *failure_;
        return WriteArchive(files_, archive_);
    }

private:
    fs::path DataPath(const char* ending) const { return fs::path(archive_).replace_extension(ending); }

    void Put(const std::string& file, std::string bytes) { files_[name_ + "/" + file] = std::move(bytes); }

    // Adds a picture, and returns its name for the data files.
    std::string Put(const std::string& file, const ScriptEngine::Result<std::string>& png) {
        if (png)
            Put(file + ".png", *png);
        else
            failure_ = png.error();
        return file;
    }
    std::string Picture(const std::string& drawing, const char* suffix, PixelSize size) {
        return Put(drawing + suffix, pictures_.MakeWholeDrawing(drawing, size.width, size.height));
    }
    std::string Icon(const Account& person) {
        const bool isNew =
            !person.drawingName.empty() && !files_.contains(name_ + "/" + person.drawingName + ".png");
        return isNew ? Put(person.drawingName, pictures_.MakeFace(person.drawingName)) : person.drawingName;
    }

    void AddMusic() {
        const fs::path file = DataPath(".mp3");
        if (const auto written = WriteMusic(game_.music, file); !written) failure_ = written.error();
        Put(game_.music + ".mp3", Files::Read(file).value_or(""));
        fs::remove(file);
    }

    void AddClue(const Clue& clue) {
        const std::string small = Picture(clue.drawingName, "-icon", {kSmallIcon, kSmallIcon});
        const std::string big = Picture(clue.drawingName, "", {kBigIcon, kBigIcon});
        clues_[clue.id] =
            evidence_.Add("m_story_evidence", {{"name", clue.name},
                                               {"selectable_flag", 1},
                                               {"caption", clue.caption},
                                               {"image_file_name", big},
                                               {"evidence_bar_image_filename", small},
                                               {"small_icon_file_name", small},
                                               {"big_icon_file_name", big},
                                               {"expand_image", big},
                                               {"unreleased_icon_file_name", "DefaultSmallIcon"},
                                               {"sort_number", static_cast<int>(clues_.size()) + 1}});
    }

    std::string NameOf(const Account& person) const {
        return person.drawingName.empty() ? kReader : person.name;
    }
    const Account& Find(const std::string& name) const {
        return *std::ranges::find(game_.accounts, name, &Account::name);
    }
    int Number(const Account& person) const { return static_cast<int>(&person - game_.accounts.data()) + 1; }

    // Adds an account. All accounts are friends of each other.
    void AddPerson(const Account& person) {
        const std::string icon = Icon(person);
        const int number =
            network_.Add("m_story_sns_timeline", {{"name", NameOf(person)},
                                                  {"profile_file_name", icon},
                                                  {"profile_thumbnail_file_name", icon},
                                                  {"base_timeline_flag", person.drawingName.empty()}});
        for (const Account& friendOf : game_.accounts) {
            if (&friendOf == &person) continue;
            network_.Add("m_story_sns_timeline_link",
                         {{"m_story_sns_timeline_id", number},
                          {"link_m_story_sns_timeline_id", Number(friendOf)},
                          {"name", NameOf(friendOf)},
                          {"icon_file_name", Icon(friendOf)},
                          {"mutual_friend_count", static_cast<int>(game_.accounts.size()) - 2},
                          {"sort_number", Number(friendOf)}});
        }
        for (const FeedEntry& entry : person.profile)
            network_.Add("m_story_sns_profile", {{"m_story_sns_timeline_id", number},
                                                 {"profile_category_name", entry.writerOrHeading},
                                                 {"m_effect_set_id", AddEffects(entry)},
                                                 {"body", entry.text}});
    }

    // Adds a post to the timelines of its writer and of the reader.
    void AddPost(const Post& post) {
        const FeedEntry& text = post.entries.front();
        const Account& writer = Find(text.writerOrHeading);
        const bool hasPicture = !post.picture.empty();
        const int number =
            network_.Add("m_story_sns_post",
                         {{"title", NameOf(writer)},
                          {"icon_file_name", Icon(writer)},
                          {"location", post.place},
                          {"post_date", post.date},
                          {"body", text.text},
                          {"post_image_file_name", hasPicture ? Picture(post.picture, "", kPhoto) : ""},
                          {"post_image_thumbnail_file_name",
                           hasPicture ? Picture(post.picture, "-small", kThumbnail) : ""},
                          {"comment_count", static_cast<int>(post.entries.size()) - 1},
                          {"link_m_story_sns_timeline_id", Number(writer)},
                          {"m_effect_set_id", AddEffects(text)},
                          {"trigger_type", post.playsEffectsWhenOpened ? kOpened : kSeen},
                          {"sort_number", ++posts_}});
        for (const Account& person : game_.accounts)
            if (&person == &writer || person.drawingName.empty())
                network_.Add("r_story_sns_post",
                             {{"m_story_sns_timeline_id", Number(person)}, {"m_story_sns_post_id", number}});
        for (std::size_t i = 1; i < post.entries.size(); ++i)
            AddComment(post.entries[i], number, static_cast<int>(i));
    }

    void AddComment(const FeedEntry& comment, int post, int place) {
        const Account& writer = Find(comment.writerOrHeading);
        network_.Add("m_story_sns_comment", {{"m_story_sns_post_id", post},
                                             {"name", NameOf(writer)},
                                             {"icon_file_name", Icon(writer)},
                                             {"body", comment.text},
                                             {"link_m_story_sns_timeline_id", Number(writer)},
                                             {"m_effect_set_id", AddEffects(comment)},
                                             {"sort_number", place}});
    }

    // Returns the id of the text's set of effects, or 0 if it has none.
    int AddEffects(const FeedEntry& entry) {
        if (entry.effects.empty()) return 0;
        ++effectSets_;
        int place = 0;
        for (const GameEffect& effect : entry.effects) AddEffect(effect, ++place);
        return effectSets_;
    }

    void AddEffect(const GameEffect& effect, int place) {
        const EffectType type = effect.kind == "notice"  ? kNotification
                                : effect.kind == "think" ? kFeeling
                                                         : kEvidence;
        const int number = network_.Add(
            "m_effect", {{"m_effect_set_id", effectSets_}, {"effect_type", type}, {"sort_number", place}});
        if (type == kEvidence) return AddCapture(effect, number);
        network_.Add(type == kFeeling ? "m_feeling_effect" : "m_notification_effect",
                     {{"m_effect_id", number}, {"body", effect.text}});
    }

    void AddCapture(const GameEffect& effect, int number) {
        const Clue& clue = *std::ranges::find(game_.clues, effect.text, &Clue::id);
        const EvidenceType way = effect.saveMethod == "screenshot" ? kScreenshot
                                 : effect.saveMethod == "save"     ? kSaveImage
                                                                   : kShown;
        network_.Add("m_evidence_effect", {{"m_effect_id", number},
                                           {"m_evidence_id", clues_.at(clue.id)},
                                           {"evidence_name", clue.name},
                                           {"icon_file_name", clue.drawingName},
                                           {"get_evidence_type", way},
                                           {"auto_close_flag", way == kShown}});
    }

    const Game& game_;
    PictureMaker& pictures_;
    const fs::path archive_;
    const std::string name_;
    DataFile network_, evidence_;
    ArchiveFiles files_;
    std::map<std::string, int> clues_;  // keys of the clues' rows, by the clues' ids
    int effectSets_ = 0, posts_ = 0;
    std::optional<ScriptEngine::Failure> failure_;
};

}  // namespace

ScriptEngine::Result<void> WriteGame(const Game& game, PictureMaker& pictures, const fs::path& archive) {
    return GameWriter(game, pictures, archive).Write();
}

}  // namespace StoryPacker
