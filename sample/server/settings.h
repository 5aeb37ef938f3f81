// What a journey (`server NAME VALUE`) or a test (Server::Set) may want the server to do otherwise.
#pragma once

namespace Sample {

inline constexpr std::string_view kSettings[] = {
    // New readers
    "newcomers",     // 0: they know the app already
    "points",        // so many they find
    "hearts",        // likewise
    "visits",        // on so many days they have come before
    "first_steps",   // 0: nothing leads them
    "first_choice",  // what they begin with: "genres" or "prologues"

    // What the home and the menu have
    "home_renewal",  // 0: the older home
    "presents",      // 0: no login presents, and no other welcome
    "sale",          // 1: it ends some hours after the reader's first call, and not after days
    "surveys",       // 0: there are none
    "reviews",       // 0: nobody writes any
    "commands",      // 1: the help leads to a page with all that pages can ask of the app

    // Stories, events and votes
    "all_choices",  // the story of which all answers are sold at once
    "ticket",       // the free hour after a chapter: 1 is offered to everybody, 0 to nobody
    "dice",         // where each throw falls, in percent: 0 to 99
    "vote_status",  // as the app numbers it
    "vote_fever",   // so many votes a ticket counts

    // What came from elsewhere
    "credited",        // a purchase at the passport service: 1 all of it, 2 a part, 3 nothing
    "credited_items",  // 1: it isn't only points and hearts
    "posted",          // the story with which something comes by post
    "parcels",         // so many things went out by post before

    // The server and its callers
    "days",            // it is so many days later
    "device",          // what the device calls itself
    "oldest_version",  // the first one of the app with which the server still speaks
};

}  // namespace Sample
