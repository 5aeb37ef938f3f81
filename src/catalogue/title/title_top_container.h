// The first tab of a title's page: a button to start or continue the story, pictures, films and credits.
#pragma once

#include "platform/scene/object.h"
#include "state/master/title_pages.h"

class TitleTopContainer : public Component {
public:
    void OnTapFavoriteButton();  // makes the title a favourite, or undoes it

    Ref<Object> favoriteButton;  // the star next to the tabs

protected:
    void OnCreate() override;

private:
    using Entry = Json::Shared<MTitleLayoutDto>;  // a picture, film or page on the tab

    void CreateContinueButton();                    // adds a button that continues the reader's story
    void CreatePrologueButton(const Entry& entry);  // adds a button that starts the prologue
    void CreateDetail(const Entry& entry, std::string_view grid);  // adds a picture, film or web page
    // Adds a button: a copy of the template `base` in the table `grid`.
    Object& MakeButton(std::string_view base, std::string_view grid, const std::string& label);

    void OnTapObject(const MTitleLayoutDto& entry);  // opens the entry's film, pictures, web page or prologue
    void ShowPictures(const MTitleLayoutDto& first) const;  // opens a popup with all pictures, at `first`
    void StartPrologue(const std::string& file);            // starts the prologue; `file` is its story id
    void OnTapContinue();                                   // continues the story that the reader has started

    void ShowFavorite();    // shows whether the title is a favourite
    Task<> FavoriteTask();  // sets or removes the favourite on the server

    int titleId_ = 0;
    MTitleLayoutDao::List titlePageDtoList_;  // the tab's pictures, films and so on
    int favorite_ = 0;                        // 1 if the title is a favourite, else 0
    bool isDone_ = false;                     // the favourite is being changed on the server
};
