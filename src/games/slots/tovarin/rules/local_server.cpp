/*
 * Answers the game's requests from written tables instead of drawing results. The test state in
 * m_iShowWin selects a list of spins, and a counter for each state steps through that list in
 * turn. Both the spin and its settling derive the next game state from the same value, so it has
 * to stay unchanged between them. Free spins follow one fixed series of ten cascades, and settling
 * one moves on to the next. After the last, the counter and the test state go back to their start.
 */
#include "games/slots/tovarin/rules/local_server.h"

#include <string_view>

#include "engine/core/text.h"
#include "games/slots/tovarin/rules/records.h"

using enum uncounted::Protocol::Command;
using enum uncounted::Protocol::GameState;

namespace {

constexpr int32_t kJackpotMode = 11;  // the wheel, which has a local server of its own

// A face is written row by row, in hexadecimal digits, and its lines as "line:win/symbols in a row".
struct Result {
  // The shots are laid out like the face; 0 leaves a cell as it is, 1 and 2 name the shot that
  // turns it wild.
  std::string_view face, lines, shots = "00000 00000 00000";
};
using Results = std::vector<Result>;

// Serves both NoWin and LineFreeGame, none of its faces paying a line.
const Results kNothing{{"34702 45813 56924", ""},
                       {"03243 33652 50557", ""},
                       {"501B5 5B151 42180", ""},
                       {"04485 56275 83716", ""},
                       {"31058 63762 446B4", ""}};
// Indexed by TestState, so the entries must keep the order of that enum, one for each state before
// DEF_CHEAT_KEY_MAX. Wins are written out with the faces and not computed, so a changed face needs
// its lines changed by hand.
const Results kSpins[] = {
    kNothing,
    {{"33681 44972 5586A", "0:20/4 5:7/3 6:5/3 12:7/3", "00000 00110 01000"},
     {"34702 45813 5692A", "", "00010 00000 00010"},
     {"0324A 33652 50557", "", "00010 00020 00000"},
     {"6210B 73210 8432A",
      "0:2/3 1:60/5 2:2/3 3:5/3 4:2/3 5:5/3 6:20/5 7:5/4 8:2/3 9:5/3 10:2/3 11:2/3 12:5/4 13:5/3 14:5/4",
      "01120 01200 01200"},
     {"04485 5627A 83716", "", "00000 00010 00000"}},
    {{"54349 92B05 37977", ""}},
    {{"66866 7B977 80788", "4:2/3"},
     {"7BB31 885B6 7740B", "1:2/3 13:2/3"},
     {"41553 56B05 88828", "2:2/3 6:2/3"},
     {"778B3 13752 0280B", "5:2/3"},
     {"31134 53478 35324", "3:7/3 10:7/3"}},
    {{"37232 4884B 1BB06", "2:15/3"},
     {"859BB 96700 77B11", "2:2/3 6:20/5"},
     {"88868 4878B 32844", "1:2/3 3:20/5 9:20/5"},
     {"534BB 666B2 057B6", "0:15/4"},
     {"15830 1B26B 66B47", "2:5/3 3:15/3 10:15/4"}},
    {{"03135 17582 3533B", "14:200/5"},
     {"40033 61B10 33471", "6:200/5"},
     {"71833 1B363 3B854", "6:200/5"},
     {"68666 5BBB7 22215", "0:20/4 2:12/3 6:12/3 9:60/5 10:60/4"},
     {"8B8B8 85B20 58B8B", "1:20/5 5:20/5 7:5/4 8:5/4 10:5/3 11:5/4 12:5/4 13:20/5 14:80/5"}},
    {{"57423 3B027 20242", "10:400/5"},
     {"65260 222B2 50771", "0:400/5"},
     {"2748B 62825 32B68", "3:400/5"},
     {"2B153 75247 11422", "5:400/5"},
     {"341BB 222B2 16B63", "0:400/5"}},
    {{"30606 01570 34057", "7:1000/5"},
     {"50008 01340 85B18", "7:1000/5"},
     {"6308B 04610 002B6", "8:1000/5"},
     {"BB0B0 00101 11212", "1:1000/5 5:80/4 6:80/4 9:1000/5"},
     {"58448 106B4 07080", "10:1000/5"}},
    {{"5596A 31558 97319", "0:8/3 3:30/4 5:30/4", "00000 02200 00210"}},
    kNothing};

// One entry for each of the kFreeTimes spins, and in it the steps of the cascade. Each entry ends
// with a face without lines, where the cascade comes to rest.
const Results kFreeSpins[] = {
    {{"38481 8B866 67373", "0:3/3 3:8/3 11:3/3"}, {"76681 68266 67473", ""}},
    {{"01631 67404 4B876", "6:20/3 8:450/3"},
     {"27131 218C4 C7876", "4:50/4"},
     {"1C141 27834 27876", "1:25/3"},
     {"DB44D 27834 27876", "1:40/5 5:30/3"},
     {"DDC22 27C34 27876", "1:4/5 5:50/4 9:4/3 11:3/3 13:4/4"},
     {"35C2C 5C724 28836", "4:5/4 9:5/3"},
     {"ED48C C57E4 58836", "1:35/3 5:8/3 7:7/4 11:7/3"},
     {"37B5C 555E4 58D36", "0:6/4 4:8/4 10:6/4"},
     {"68ECC C7454 38636", "8:4/3"},
     {"3C5CC 68454 37636", "7:7/4"},
     {"57EDC 38554 37436", ""}},
    {{"76456 6B175 84531", ""}},
    {{"07760 75B26 86445", "11:4/3"}, {"1666C C5726 86445", "8:5/3"}, {"6546C 16726 85445", ""}},
    {{"34702 45813 56024", ""}},
    {{"03243 33652 50557", ""}},
    {{"501B5 5B151 42180", ""}},
    {{"04485 56275 83716", ""}},
    {{"31058 63762 446B4", ""}},
    {{"76456 6B175 84531", ""}}};

std::vector<int32_t> faceOf(std::string_view rows) {
  std::vector<int32_t> face;
  // Turns rows into the reel by reel order of the records. A row takes five digits and a space, so
  // reel 1 in row 2 is read at 2 * 6 + 1 = 13 and lands at index 5.
  for (size_t reel = 0; reel < slot::kReels; ++reel)
    for (size_t row = 0; row < slot::kRows; ++row)
      face.push_back(std::stoi(std::string(1, rows[row * (slot::kReels + 1) + reel]), nullptr, 16));
  return face;
}

std::vector<pX21_WinLine> linesOf(std::string_view written) {
  std::vector<pX21_WinLine> lines;
  // Leaves before the parsing, since std::stoi throws on text without a number.
  if (written.empty()) return lines;
  for (const std::string& each : eng::text::split(written, " ")) {
    pX21_WinLine line{.m_iLineIndex = std::stoi(each), .m_vecSymbolWin = std::vector<uint8_t>(slot::kReels)};
    line.m_iLineWinValue = std::stoi(each.substr(each.find(':') + 1));
    std::fill_n(line.m_vecSymbolWin.begin(), each.back() - '0', uint8_t(1));
    lines.push_back(std::move(line));
  }
  return lines;
}

Slot_ReelData stripOf(std::string_view symbols) {
  Slot_ReelData strip;
  // Strips use the same digits as faces: 'A' becomes 10, the gold arrow, and 'B' 11, the wild.
  for (const char symbol : symbols)
    strip.m_vecReel.push_back(uint8_t(symbol >= 'A' ? symbol - 'A' + 10 : symbol - '0'));
  return strip;
}

}  // namespace

Tovarin_LocalSever::Tovarin_LocalSever() {
  m_iLocalMoney = 300'000;
  on<>(U2G_SPIN_REQ, {this, &Tovarin_LocalSever::spin});
  on<>(U2G_SPIN_SETTLE_REQ, {this, &Tovarin_LocalSever::settle});
  // Starting needs no state here, as _iFreeGameTimes is already 0; the reply gives the state and
  // the ten spins to come.
  on<>(U2G_FREEGAME_START_REQ,
       {this, [this] { reply(G2U_FREEGAME_START_ACK, 0, int32_t(GAME_STU_FREEGAME), Tovarin_Protocol::kFreeTimes); }});
  on<>(U2G_FREEGAME_SPIN_REQ, {this, &Tovarin_LocalSever::freeSpin});
  on<>(U2G_FREEGAME_SETTLE_REQ, {this, &Tovarin_LocalSever::freeSettle});
}

void Tovarin_LocalSever::join() {
  const std::vector<Slot_ReelData> strips{stripOf("45673945270925670945678945278940673945478945628915"),
                                          stripOf("98763498265498165490765438762498265498165428765438"),
                                          stripOf("78945178905678345618945678B745678A45678A45678B8965"),
                                          stripOf("A678945B7865B455734945619864508765B5678B8874A6546A"),
                                          stripOf("8354677256865517896107835667286567324523994565A945")};
  // The main and the free game get the same strips, and the ten rows of odds are left at zero. The
  // recovery data has a face but no status, so a join never resumes a free game.
  reply(G2U_JOIN_LOBBY_COMPLETE, 0,
        pX21_ThemeSetting{.m_iMaxBet = 450,
                          .m_iMinLineBet = 1,
                          .m_iMaxLineBet = 30,
                          .m_vecLineBetRange = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 25, 30},
                          .m_pjpLevel = std::vector<pX_PJPLevel>(6)},
        pX21_GameSetting{std::vector<pX21_GameOdds>(10)},
        pX21_RecoverData{.m_vecMainReelFace = faceOf("58286 74967 38701")},
        std::vector<int32_t>{2000, 2500, 3000, 4000}, Slot_ReelInfo{strips, strips}, kJackpotMode);
}

int32_t Tovarin_LocalSever::nextStatus() const {
  // Depends on the test state alone. The jackpot goes out under the server's own number, which the
  // game translates.
  return m_iShowWin == FreeGame || m_iShowWin == FeatureFreeGame ? int32_t(GAME_STU_FREEGAME)
         : m_iShowWin == LineFreeGame                            ? Tovarin_Protocol::kJackpotOfServer
                                                                 : int32_t(GAME_STU_MAINGAME);
}

void Tovarin_LocalSever::spin() {
  const Results& results = kSpins[m_iShowWin];
  // LineFreeGame shares the counter of NoWin, as both deal the same list.
  size_t& counter = m_iCheatKey[size_t(m_iShowWin == LineFreeGame ? NoWin : m_iShowWin)];
  // The counter only grows and the remainder brings it back into the list: a state with one result
  // repeats it, one with five starts again at the sixth spin.
  const Result& result = results[counter % results.size()];
  ++counter;
  pX21_SpinAck ack{.m_iNextStatus = nextStatus(),
                   .m_vecFirstReelFace = faceOf(result.face),
                   .m_vecMainReelFace = faceOf(result.face),
                   .m_vecWinLines = linesOf(result.lines)};
  // The total is the sum of the written lines, so the two cannot disagree.
  for (const pX21_WinLine& line : ack.m_vecWinLines) ack.m_iTotalWin += line.m_iLineWinValue;
  // For these two states the second face carries the numbers of the shots; for the others it
  // repeats the first.
  if (m_iShowWin == GoldArrow || m_iShowWin == FeatureFreeGame) ack.m_vecMainReelFace = faceOf(result.shots);
  reply(G2U_SPIN_ACK, 0, ack);
}

void Tovarin_LocalSever::settle() { reply(G2U_SPIN_SETTLE_ACK, 0, nextStatus()); }

void Tovarin_LocalSever::freeSpin() {
  pX21_FreeSpinAck ack{.m_iNextStatus = GAME_STU_FREEGAME,
                       .m_RemainingFreeTimes = Tovarin_Protocol::kFreeTimes - _iFreeGameTimes,
                       .m_iThisWin = 15,
                       .m_iFreeTotalWin = _iFreeGameTimes == 0 ? 801 : 778,
                       .m_iTotalWin = 10};
  // The index moves only in freeSettle, so asking twice without settling gives the same cascade
  // again. It stays below kFreeTimes, the number of entries.
  for (const Result& step : kFreeSpins[_iFreeGameTimes])
    ack.m_vecFreeWinData.push_back({faceOf(step.face), linesOf(step.lines)});
  reply(G2U_FREEGAME_SPIN_ACK, 0, ack);
}

void Tovarin_LocalSever::freeSettle() {
  // Counts first: the settlings 1 to 9 stay in the free game, the tenth leaves it.
  if (++_iFreeGameTimes < Tovarin_Protocol::kFreeTimes)
    return reply(G2U_FREEGAME_SETTLE_ACK, 0, int32_t(GAME_STU_FREEGAME));
  const bool hasJackpot = m_iShowWin == LineFreeGame;
  _iFreeGameTimes = 0;
  // Without this the next spin would win the free game again, unless another state is chosen
  // before it.
  m_iShowWin = NoWin;
  reply(G2U_FREEGAME_SETTLE_ACK, 0, hasJackpot ? Tovarin_Protocol::kJackpotOfServer : int32_t(GAME_STU_MAINGAME));
}
