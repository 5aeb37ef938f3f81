// What the app promises whatever is touched: there is a way on, it doesn't lead back to the title, the header
// says what the server's books say, and pictures show what they should.
#pragma once

class Invariants {
public:
    // `balances`: the points and hearts in the server's books. Without a server that can be asked it is
    // empty.
    explicit Invariants(std::function<std::array<int, 2>()> balances) : balances_(std::move(balances)) {}

    // What is broken once the app has come to rest; "" if nothing is.
    std::string FindBroken();

private:
    std::string Look() const;

    std::function<std::array<int, 2>()> balances_;
    bool hasBegun_ = false;  // the title is behind the reader
};
