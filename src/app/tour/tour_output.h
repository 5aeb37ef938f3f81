// Saves the results of a tour, which plays through the app automatically (tour.h): numbered pictures of the
// screens and a transcript of the texts. The app's data are in the same folder. The next tour deletes all
// these, but no other files in the folder.
#pragma once

class TourOutput {
public:
    // Which pictures are saved. Numbered: all; Named: only those that are given a name.
    enum class Pictures { Numbered, Named };

    explicit TourOutput(std::filesystem::path folder, Pictures pictures = Pictures::Numbered);

    // Deletes the data of the last tour, so that the next one begins as a new reader. Returns the path of the
    // folder for its data.
    static std::filesystem::path ClearDataFolder(const std::filesystem::path& folder);

    // Saves a picture such as 007-HomeScene.png. Does nothing for Pictures::Named.
    void SavePicture();
    void SavePicture(const std::string& name);  // saves name.png
    void AddLine(const std::string& text);      // adds a line to the transcript

    const std::filesystem::path& Folder() const { return folder_; }

private:
    std::filesystem::path folder_;
    std::ofstream transcript_;
    Pictures savedPictures_;
    int pictureCount_ = 0;
};
