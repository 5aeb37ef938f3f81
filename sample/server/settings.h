// Settings that change what the server does. Automated runs of the app set them with `server NAME VALUE`, and
// tests with Server::Set.
#pragma once

namespace Sample {

inline constexpr std::string_view kSettings[] = {
    // New readers
    "newcomers",     // 0: new readers count as readers who know the app
    "points",        // free points at the start
    "hearts",        // free hearts at the start
    "visits",        // number of earlier days on which a new reader counts as having opened the app
    "first_steps",   // 0: no introduction to the app
    "first_choice",  // what the introduction offers first: "genres" or "prologues"

    // Home screen and menu
    "home_renewal",  // 0: the older home screen
    "presents",      // 0: no login presents, welcome pages, film, or offer of a free hour
    "sale",          // 1: the sale ends some hours after the reader's first call, instead of some days
    "surveys",       // 0: no surveys
    "reviews",       // 0: the app has no reviews
    "commands",      // 1: the help has a page for trying the commands that web pages can send to the app

    // Stories, events and votes
    "all_choices",  // id of the story whose paid answers are sold together
    "ticket",       // free hour of reading after a chapter: 1 offers it to everybody, 0 to nobody
    "dice",         // result of every random draw, 0 to 99 percent
    "vote_status",  // the vote: 0 over, 1 open, 2 open without ranking, 3 only the ranking, 4 closed
    "vote_fever",   // number of votes for one ticket

    // Purchases at the server's account service for several apps (passport), and parcels
    "credited",        // 1: a purchase at the passport service is credited, 2: only in part, 3: not at all
    "credited_items",  // 1: a purchase at the passport service includes a story and coupons
    "posted",          // id of a story that comes with a parcel
    "parcels",         // number of earlier parcels in the reader's list of deliveries

    // Server and device
    "days",            // sets the server's clock ahead by this many days
    "device",          // replaces the device name that the app sends
    "oldest_version",  // oldest version of the app that can use the server
};

}  // namespace Sample
