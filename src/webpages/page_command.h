// What a web page asks of the app: "DetailPopup&gstory_id=101".
#pragma once

class PageCommand {
public:
    // Nothing where it names a parameter twice, or gives a text for a number.
    static std::optional<PageCommand> Read(std::string_view text);

    const std::string& Word() const { return word_; }
    bool Has(std::string_view name) const { return parameters_.contains(name); }
    const std::string& Text(std::string_view name) const;  // empty without it
    int Number(std::string_view name, int otherwise = 0) const;

private:
    std::string word_;
    std::map<std::string, std::string, std::less<>> parameters_;
};
