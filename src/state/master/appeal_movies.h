// Short movies that advertise a story.
#pragma once

#include "state/master/master_table.h"

struct AppealMovieDto : Json::Record {
    int mTitleId = Optional("m_title_id");
    int mGstoryId = Optional("m_gstory_id");
    int mScenarioId = Optional("m_scenario_id");          // the chapter that can start after the movie
    std::string imgFileName = Needed("image_file_name");  // a picture that is shown after the movie
    std::string movieFileName = Needed("movie_file_name");
    std::string message = Needed("message");  // a text that is shown after the movie
};

class AppealMovieDao : public MasterTable<AppealMovieDto> {
public:
    using MasterTable::MasterTable;

    Json::Shared<AppealMovieDto> GetDtoFirst() const { return mDtoList.empty() ? nullptr : mDtoList.front(); }
};
