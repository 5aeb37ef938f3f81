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
    using Entry = Json::Shared<MTitleLayoutDto>;

    void CreateContinueButton();
    void CreatePrologueButton(const Entry& entry);
    void CreateDetail(const Entry& entry, std::string_view grid);
    Object& MakeButton(std::string_view base, std::string_view grid, const std::string& label);

    void OnTapObject(const MTitleLayoutDto& entry);
    void ShowPictures(const MTitleLayoutDto& first) const;
    void StartPrologue(const std::string& file);  // `file`: the prologue's story id
    void OnTapContinue();

    void ShowFavorite();
    Task<> FavoriteTask();

    int titleId_ = 0;
    MTitleLayoutDao::List titlePageDtoList_;
    int favorite_ = 0;     // 1: the title is a favourite
    bool isDone_ = false;  // the favourite is being changed on the server
};
