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

    // Goes to the first text of a part of the story (sheet). If no part has this number, the story ends.
    bool SelectSheet(int number);
    IBand Next();  // goes to the next text or question; does nothing at a question
    // Answers the question. Returns false and does nothing if there is no such choice, or if it leads to a
    // missing text.
    bool SwitchChoice(int index);
    void TearDownByFinish() { TearDown(PlayerStatus::Finished); }  // ends the story; it counts as finished
    void TearDownByForce() { TearDown(PlayerStatus::None); }       // ends the story early

    PlayerStatus Status() const { return status_; }
    bool IsPlaying() const { return status_ == PlayerStatus::Loaded || status_ == PlayerStatus::Playing; }
    bool IsFullScreenMode() const;            // whether the script marks the current text as full-screen
    int SheetNo() const { return sheetNo_; }  // number of the current part of the story
    int TextNo() const;  // number of the current text or, at a question, of the text before it
    IBand CurrentBand() const { return band_; }  // the text or question that is shown now
    // The first choice that the reader made in each part of the story (sheet), by the part's number. Choices
    // count from 1. All numbers are stored as text.
    const std::map<std::string, std::string>& Choiced() const { return choiced_; }
    std::vector<std::string> History() const;  // the texts that were read, with the current one

private:
    void UpdateStatus();      // changes to Loaded as soon as both the story and the configuration are set
    void ReplaceViewNames();  // replaces the placeholders in sheet_ with names
    void Advance(const QStory::Text& text);  // goes to whatever follows this text
    bool Show(int text);                     // goes to the text with this number; false if it is missing
    void TearDown(PlayerStatus status);      // ends the story with this status

    PlayerStatus status_ = PlayerStatus::None;
    std::shared_ptr<const Config> config_;
    std::shared_ptr<const QStory> story_;
    // A copy of the current part of the story, in which names replace the placeholders. The reader's choice
    // may change its NextNo.
    QStory::Sheet sheet_;
    int sheetNo_ = 0;                   // number of the current part (sheet)
    IBand band_;                        // the text or question that is shown now; points into sheet_
    std::vector<std::string> history_;  // the texts that were read
    std::map<std::string, std::string> choiced_;  // the first choice in each part (sheet), by number
};

}  // namespace ScriptEngine::Legacy
