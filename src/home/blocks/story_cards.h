// A column of story cards, for lists in the home and in popups. Add this component to the table for the
// cards. Their template must be in the object tree below the table's parent.
#pragma once

#include "home/blocks/taps.h"
#include "platform/scene/layout.h"
#include "shared/story/story_row.h"

class StoryCards : public Component {
public:
    // The list that contains the cards. It defines how their buttons and taps work.
    class Owner {
    public:
        virtual void ShowPopupStoryDetail(const HomeLayoutBannerItem& card) = 0;
        virtual HomeTaps::Route LoggedRoute() const = 0;
        virtual void OnStoryStart() {}  // called after a tap that starts a story
        // Returns a story's buttons. Isn't called for cards that were added with a `choice`, unless the
        // reader has bought the story.
        virtual RowButtons ButtonsOf(const MGstoryDto& story) const = 0;

    protected:
        ~Owner() = default;
    };
    // `owner` must outlive this component.
    void SetOwner(Owner& owner) { owner_ = &owner; }

    // Adds a card for the story, or returns null if the catalogue doesn't have the story. `choice`: the state
    // of a story whose chapters open over time.
    Object* Add(std::string name, int gstoryId, const ScenarioChoiceStoryDto* choice = nullptr);
    void ShowButtons();  // updates the buttons, for example after a change of prices

protected:
    void OnCreate() override;

private:
    struct Card {
        Ref<Object> object;
        int gstoryId = 0;
        std::optional<ScenarioChoiceStoryDto> nextRelease;  // only for stories whose chapters open over time
    };

    void ShowButtons(const Card& card);
    Task<> RunAction(StoryAction action, int gstoryId);

    Owner* owner_ = nullptr;
    Ref<Template> cardTemplate_;
    std::vector<Card> cards_;
};
