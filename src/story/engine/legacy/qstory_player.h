// Plays a story in the older format, text by text.
#pragma once

#include "story/engine/site/config.h"
#include "story/model/legacy/qstory.h"

namespace ScriptEngine::Legacy {

class QStoryPlayer {
public:
    enum class PlayerStatus { None, Loaded, Playing, Finished, Error };
    BOOST_DESCRIBE_NESTED_ENUM(PlayerStatus, None, Loaded, Playing, Finished, Error)
    // What is shown now: a text, a question or nothing.
    using IBand = std::variant<std::monostate, const QStory::Text*, const QStory::Selector*>;

    QStoryPlayer() = default;
    QStoryPlayer(const QStoryPlayer&) = delete;
    QStoryPlayer& operator=(const QStoryPlayer&) = delete;

    // Sets the configuration, which contains the reader's name. Before playing, call this function and
    // LoadStory.
    void LoadConfig(std::shared_ptr<const Config> config);
    void LoadStory(std::shared_ptr<const QStory> story);

    // Goes to the first text of a sheet. If no sheet has this number, the story ends.
    bool SelectSheet(int number);
    IBand Next();  // goes to the next text or question; does nothing at a question
    // Answers the question. Returns false and does nothing if there is no such choice, or if it leads to a
    // missing text.
    bool SwitchChoice(int index);
    void TearDownByFinish() { TearDown(PlayerStatus::Finished); }
    void TearDownByForce() { TearDown(PlayerStatus::None); }

    PlayerStatus Status() const { return status_; }
    bool IsPlaying() const { return status_ == PlayerStatus::Loaded || status_ == PlayerStatus::Playing; }
    bool IsFullScreenMode() const;
    int SheetNo() const { return sheetNo_; }
    int TextNo() const;  // number of the current text or, at a question, of the text before it
    IBand CurrentBand() const { return band_; }
    // The reader's first choice in each sheet, by the sheet's number. Choices count from 1. All numbers are
    // stored as text.
    const std::map<std::string, std::string>& Choiced() const { return choiced_; }
    std::vector<std::string> History() const;  // the texts that were read, with the current one

private:
    void UpdateStatus();
    void ReplaceViewNames();
    void Advance(const QStory::Text& text);
    bool Show(int text);
    void TearDown(PlayerStatus status);

    PlayerStatus status_ = PlayerStatus::None;
    std::shared_ptr<const Config> config_;
    std::shared_ptr<const QStory> story_;
    // A copy of the current sheet, in which names replace the placeholders. The reader's choice may change
    // its NextNo.
    QStory::Sheet sheet_;
    int sheetNo_ = 0;
    IBand band_;  // points into sheet_
    std::vector<std::string> history_;
    std::map<std::string, std::string> choiced_;
};

}  // namespace ScriptEngine::Legacy
