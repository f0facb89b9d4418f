// Gravona's strips are drawn up so that about nine tenths of all bets come back at every base bet: six in the main
// game, two in free games, the rest in scatters and jackpots.
#include "backend/slots/long_symbols/long_host.h"

namespace backend::gravona {
namespace {

const long_symbols::Tables tables{
    .baseBets = {48, 68, 88, 108, 128},
    .lineBets = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 30, 40, 50},
    .odds = {{5, 10, 50},
             {150, 180, 300},
             {35, 88, 180},
             {20, 45, 125},
             {15, 25, 100},
             {10, 15, 88},
             {10, 15, 30},
             {10, 15, 30},
             {10, 15, 30},
             {10, 15, 30},
             {5, 10, 15},
             {5, 10, 15},
             {5, 10, 15},
             {5, 10, 15},
             {2, 3, 8}},
    .mainStrips = {"PHTTPHQAATPDmATDSTTKT8mHTmHHJmTPmPPD", "TAHQDTHPSHHmKDmTmHWHmAWmHPTS8PPJDHTP",
                   "PFTPmmTH8AHDSPQJWmAKWHTmHHTDmQSDJHmT", "PHQWHDHAPHDKHTKDHDmSJ8TmTmmQAWHHDmHT",
                   "PPTJ8mJmmSP8m8mDmHTD8QAD8HPKHmHHmTHm"},
    .freeStrips = {{{"m8mKK88JJmAQSA8m", "AQAASQKJKJ8AWK", "AJQQW88F8QASKA", "8AS8JAKQAWK8AA", "8ASAQmK8mJmm8KAJ"},
                    {"AQS8JhKh8Ah8h8hK", "JKKKAQW888SA88", "888FJJW8KQ8QSA", "8SQK8Q8KAWJKQ8", "8JhKh8Q8hh8ShKAJ"},
                    {"8StQttt8AJtt8K88", "J8Q8ASK8AQAW8K", "A8SA8Q8QWJJ8KF", "8SJKAQ8J8JJ8W8", "JQA8KtSttttQ8888"},
                    {"SQApp8pp8p8J8Kpp", "8AJ8ASQ8Q8K8KW", "WQKAA88FKJ8SKK", "8QQJ8JW8JAKS8Q", "888KA8QJASpppppA"},
                    {"Q88d8dJSdQdKdd8A", "A8KWK8AAS8AJ8Q", "W8AJKSJQF8QKK8", "8A88QSQAWKQJA8", "dddddSQKA8KKAQ8J"}}},
    .firstPots = {20000, 10000, 5000, 3000}};

const bool isHosted = addGame({.id = 3233,
                               .name = "PX_Gravona",
                               .file = "56_Gravona",
                               .scene = "Gravona",
                               .kind = "Slot",
                               .assets = "gravona",
                               .themes = {{"PX_Gravona_01", {.maxGate = 10000000}}},
                               .deals = {"free", "jackpot"},
                               .host = long_symbols::hostWith(tables)});

}  // namespace
}  // namespace backend::gravona
