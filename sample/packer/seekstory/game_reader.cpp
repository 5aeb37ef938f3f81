#include "sample/packer/seekstory/game.h"
#include "story/model/utf.h"

namespace StoryPacker {
namespace {

constexpr std::string_view kColon = "：";

// Splits "find table screenshot" into "find" and "table screenshot".
std::pair<std::string, std::string> FirstWord(std::string_view text) {
    const std::size_t end = std::min(text.find(' '), text.size());
    return {std::string(text.substr(0, end)), std::string(ScriptEngine::Trim(text.substr(end)))};
}

void AddLine(std::string& text, std::string_view line) {
    if (!text.empty()) text += '\n';
    text += line;
}

class GameReader {
public:
    GameReader(const std::filesystem::path& file, Mistakes& mistakes) : mistakes_(mistakes) {
        game_.file = file;
    }

    void Read(int number, std::string_view line) {
        number_ = number;
        line = ScriptEngine::Trim(line);
        if (line.empty() || line.starts_with("//")) return;
        if (line.starts_with("# "))
            game_.title = line.substr(2);
        else if (line.starts_with("== "))
            Begin(line.substr(3));
        else if (line.starts_with("> "))
            Direct(line.substr(2));
        else
            Say(line);
    }

    Game Take() && {
        if (game_.chapter.empty()) Report("the game has no chapter: add \"> before TITLE/1.txt\"");
        CheckClues();
        return std::move(game_);
    }

private:
    enum class Block { Head, Clue, Account, Post };

    void Report(std::string what) { Report(number_, std::move(what)); }
    void Report(int line, std::string what) {
        mistakes_.insert({game_.file, line, std::move(what)});
        isRead_ = false;
    }

    void Begin(std::string_view text) {
        const auto [kind, rest] = FirstWord(text);
        const auto [name, drawing] = FirstWord(rest);
        if (kind == "evidence" && !drawing.empty()) {
            block_ = Block::Clue;
            game_.clues.push_back({number_, name, drawing});
        } else if ((kind == "person" && !drawing.empty()) || (kind == "reader" && !name.empty())) {
            block_ = Block::Account;
            game_.accounts.push_back({number_, name, drawing});
        } else if (kind == "post" && IsKnown(name)) {
            block_ = Block::Post;
            game_.posts.push_back({.entries = {{number_, name, ""}}});
        } else {
            Report(
                "no such block: use \"== evidence ID DRAWING\", \"== person NAME DRAWING\", \"== reader "
                "NAME\" or "
                "\"== post NAME\" with a person above");
        }
    }

    bool IsKnown(std::string_view name) const {
        return std::ranges::count(game_.accounts, name, &Account::name) > 0;
    }

    void Direct(std::string_view text) {
        auto [word, rest] = FirstWord(text);
        if (word == "notice" || word == "think" || word == "find")
            return AddEffect(std::move(word), std::move(rest));
        Post* post = block_ == Block::Post ? &game_.posts.back() : nullptr;
        if (word == "before" || word == "after") {
            game_.chapter = rest;
            game_.isAfterChapter = word == "after";
        } else if (word == "music") {
            game_.music = rest;
        } else if (post && word == "opened") {
            post->playsEffectsWhenOpened = true;
        } else if (post && word == "date") {
            post->date = rest;
        } else if (post && word == "place") {
            post->place = rest;
        } else if (post && word == "picture") {
            post->picture = rest;
        } else {
            Report(fmt::format("unknown direction: {}", word));
        }
    }

    // The last text of the current post or profile, or null.
    FeedEntry* LastEntry() {
        if (block_ == Block::Post) return &game_.posts.back().entries.back();
        const bool hasProfile = block_ == Block::Account && !game_.accounts.back().profile.empty();
        return hasProfile ? &game_.accounts.back().profile.back() : nullptr;
    }

    void AddEffect(std::string kind, std::string text) {
        FeedEntry* entry = LastEntry();
        if (!entry) return Report("there is no text above for this effect");
        GameEffect effect{number_, std::move(kind), std::move(text), ""};
        if (effect.kind == "find")
            std::tie(effect.text, effect.saveMethod) = FirstWord(std::string(effect.text));
        if (!effect.saveMethod.empty() && effect.saveMethod != "screenshot" && effect.saveMethod != "save")
            Report("unknown way to keep evidence: use \"screenshot\" or \"save\"");
        entry->effects.push_back(std::move(effect));
    }

    void Say(std::string_view line) {
        const std::size_t colon = line.find(kColon);
        const std::string who(line.substr(0, colon == line.npos ? 0 : colon));
        const auto text = [&] { return std::string(line.substr(colon + kColon.size())); };
        if (block_ == Block::Clue)
            return AddLine(
                game_.clues.back().name.empty() ? game_.clues.back().name : game_.clues.back().caption, line);
        if (block_ == Block::Account && !who.empty())
            return game_.accounts.back().profile.push_back({number_, who, text()});
        if (block_ == Block::Post && IsKnown(who))
            return game_.posts.back().entries.push_back({number_, who, text()});
        if (FeedEntry* entry = LastEntry()) return AddLine(entry->text, line);
        Report("this text has no speaker");
    }

    // Reports evidence that can't be found or doesn't exist, because a game only ends when all evidence has
    // been found.
    void CheckClues() {
        std::set<std::string> found;
        const auto check = [&](const std::vector<FeedEntry>& entries) {
            for (const FeedEntry& entry : entries) {
                for (const GameEffect& effect : entry.effects) {
                    if (effect.kind != "find") continue;
                    found.insert(effect.text);
                    if (std::ranges::count(game_.clues, effect.text, &Clue::id) == 0)
                        Report(effect.line, fmt::format("there is no evidence \"{}\"", effect.text));
                }
            }
        };
        for (const Account& person : game_.accounts) check(person.profile);
        for (const Post& post : game_.posts) check(post.entries);
        for (const Clue& clue : game_.clues)
            if (isRead_ && !found.contains(clue.id))  // a misspelt id has been reported above
                Report(clue.line, fmt::format("the evidence \"{}\" can't be found: add \"> find {}\"",
                                              clue.id, clue.id));
    }

    Game game_;
    Mistakes& mistakes_;
    Block block_ = Block::Head;
    int number_ = 1;
    bool isRead_ = true;  // no mistakes so far
};

}  // namespace

Game ReadGame(const std::filesystem::path& file, std::string_view text, Mistakes& mistakes) {
    GameReader reader(file, mistakes);
    std::istringstream stream{std::string(text)};
    std::string line;
    for (int number = 1; std::getline(stream, line); ++number) reader.Read(number, line);
    return std::move(reader).Take();
}

}  // namespace StoryPacker
