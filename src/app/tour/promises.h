// What the app promises whatever is touched: there is a way on, it doesn't lead back to the title, the header
// says what the server's books say, and pictures show what they should.
#pragma once

class Promises {
public:
    // `balances`: as BalancesOf says them. Without a server that can be asked it is empty.
    explicit Promises(std::function<std::string()> balances) : balances_(std::move(balances)) {}

    static std::string Balances(int points, int hearts);

    // What is broken once the app has come to rest; "" if nothing is.
    std::string FindBroken();

private:
    std::string Look() const;

    std::function<std::string()> balances_;
    bool hasBegun_ = false;  // the title is behind the reader
};
