// A command from a web page to the app, such as "DetailPopup&gstory_id=101".
#pragma once

class PageCommand {
public:
    // Returns nullopt if a parameter appears twice, or if it should be a number and isn't.
    static std::optional<PageCommand> Parse(std::string_view text);

    const std::string& Name() const { return name_; }
    bool Has(std::string_view name) const { return parameters_.contains(name); }
    const std::string& Text(std::string_view name) const;        // empty if the parameter is missing
    int Number(std::string_view name, int otherwise = 0) const;  // `otherwise` if it is missing

private:
    std::string name_;
    std::map<std::string, std::string, std::less<>> parameters_;
};
