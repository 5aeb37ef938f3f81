// Brings a film to the device and opens the scene that plays it. Others call Titles::PlayMovie.
//
// The films lie in folders, of which only the last one's stays.
#pragma once

#include "catalogue/catalogue.h"
#include "platform/scene/component.h"

class DownloadMoviePanel : public Component {
public:
    void LocalMoviePlay(const std::string& movieUrl, const std::string& folderKey);

    SceneName returnScene = SceneName::HomeScene;
    Titles::BehindFilm behind;

private:
    Task<> BringMovie(std::string movieUrl, std::filesystem::path file);
    void OpenScene(const std::filesystem::path& file);
};
