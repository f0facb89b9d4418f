#include <memory>

#include "backend/ways/ways_host.h"
#include "games/slots/yarnock2/rules/board.h"

namespace backend::yarnock2 {
namespace {

using namespace YK2;
using enum YK2_Protocol::Command;
using enum YK2_Protocol::SymbolID;

const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50};
constexpr int32_t twoScatters = 50, threeScatters = 250;  // times the line bet
const std::vector<YK2_SymbolOdds> battlePays{
    // by kind, as on the board
    {{55, 100, 170, 300, 525, 900, 1600, 3000, 5000, 8500, 12000, 25000, 50000, 65000, 100000}},
    {{40, 70, 125, 180, 380, 675, 1200, 2200, 3700, 6500, 9500, 22000, 35000, 60000, 75000}},
    {{30, 60, 100, 170, 320, 600, 1000, 2000, 3000, 6000, 9000, 20000, 25000, 30000, 50000}},
    {{20, 40, 70, 135, 260, 450, 750, 1200, 2000, 3000, 5000, 8000, 12000, 18000, 25000}}};

// Scatters lie on the three middle reels. In the free game they are wild, and pay nothing of their own.
Machine machineOf(bool isFree) {
  Machine m{.pays = {{Nine, {10, 30, 100}},
                     {Ten, {10, 30, 100}},
                     {J, {15, 50, 150}},
                     {Q, {15, 50, 150}},
                     {K, {20, 75, 200}},
                     {A, {20, 75, 200}},
                     {Demon, {5, 30, 100, 750}},
                     {Nazha, {5, 30, 150, 1000}},
                     {Prinecess, {5, 30, 150, 1000}},
                     {CowEvil, {10, 50, 300, 1500}},
                     {Yarnock, {25, 100, 500, 2500}}},
            .wilds = {Scatter}};
  if (!isFree) m.alone = {Nine, Ten, J, Q, K, A, Demon, Nazha, Prinecess, CowEvil};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel) {
    const int scatters = reel == 0 || reel == 4 ? 0 : isFree ? 1 : reel == 3 ? 6 : 3;
    m.strips.push_back(isFree ? stripOf({7, 7, 6, 6, 6, 6, 3, 3, 2, 2, 3, scatters}, 55 + reel, {Yarnock})
                              : stripOf({8, 8, 7, 7, 6, 6, 4, 3, 3, 3, 2, scatters}, 3242 + reel, {Scatter}));
  }
  return m;
}
const Machine mainMachine = machineOf(false), freeMachine = machineOf(true);

// A free game is drawn as a whole with the spin that wins it, so that a deal can ask for its end.
struct Campaign {
  int32_t hit = YK2_Protocol::NoHit;
  std::vector<Spin> spins;    // each with its YK2_BattleInfo
  std::vector<Kinds> boards;  // before each
  bool isLost = false;
};
using Drawn = std::shared_ptr<const Campaign>;

// Each hero on the face is an attack; only with one do the enemies on it join.
YK2_BattleInfo fight(Kinds& board, Spin& spin, int64_t lineBet) {
  const int attacks = countOf(spin.face, Yarnock);
  if (attacks == 0) return {};
  Kinds joining{}, wins{};
  for (int kind = 0; kind < kKinds; ++kind) board[kind] += joining[kind] = countOf(spin.face, symbolOfKind(kind));
  const Kinds before = board;
  for (int i = 0; i < attacks && before.sum() <= kRoom && board.sum() > 0; ++i) {
    const int kind = board.nearest();
    wins[kind] = int32_t(groupOdds(battlePays[kind], std::exchange(board[kind], 0)) * lineBet);
  }
  spin.win.total += wins.sum();
  return {attacks, joining.forServer(), before.forServer(), board.forServer(), wins.forServer()};
}

class Host : public WaysHost {
 public:
  explicit Host(Seat& seat)
      : WaysHost(seat, {"", "x10", "x20", "x30", "free", "mystery", "cleared", "fall", "long", "lose"}) {
    m_jackpot.emplace(seat, 11,
                      SharedJackpot::Protocol{YARNOCK2_U2G_JPGAME_START_REQ, YARNOCK2_U2G_JPGAME_SPIN_REQ,
                                              YARNOCK2_U2G_JPGAME_SETTLE_REQ, YARNOCK2_G2U_JPGAME_START_ACK,
                                              YARNOCK2_G2U_JPGAME_SPIN_ACK, YARNOCK2_G2U_JPGAME_SETTLE_ACK,
                                              YARNOCK2_G2U_BROADCAST_JP_ACK});
  }

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    const Round& r = round();
    YK2_GameSetting setting{payTable(mainMachine, Scatter + 1, 4), {battlePays.rbegin(), battlePays.rend()}};
    setting.m_vecMainSymbolOdds[Scatter].m_vecOdds = {0, 0, threeScatters, twoScatters};
    const auto shown = [](const Face& face) { return sent(face.empty() ? restingFace(mainMachine) : face); };
    const Kinds board = isInFreeGame() ? campaign().boards.at(r.freePlayed) : Kinds{};
    m_seat.reply(YARNOCK2_G2U_JOIN_LOBBY_COMPLETE, 0, firstCount, counterPeriod,
                 YK2_ThemeSettings{limits.ratio, int32_t(limits.maxGate), int32_t(limits.minGate), lineBets.back(),
                                   lineBets.front(), lineBets},
                 setting,
                 YK2_RecoverData{state(), shown(r.main.face), shown(r.last.face), int32_t(r.lineBet),
                                 int32_t(r.totalWin()), r.freePlayed, board.forServer()},
                 YK2_ReelInfo{stripsFromBelow(mainMachine), stripsFromBelow(freeMachine)}, jackpotSetting());
  }

  void command(Message& in) override {
    if (m_jackpot->command(in)) return;
    if (in.type == YARNOCK2_U2G_CHEATKEY_REQ) return cheat(in.i32()), m_seat.reply(YARNOCK2_G2U_CHEATKEY_ACK, 0);
    const uint8_t ack = uint8_t(in.type - 100);
    const int32_t counter = in.i32();
    const bool spins = in.type == YARNOCK2_U2G_MAINGAME_SPIN_REQ || in.type == YARNOCK2_U2G_FREEGAME_SPIN_REQ;
    const int32_t argument = spins ? in.i32() : 0;
    m_counter = counter;
    if (const ErrorCode error = carryOut(in.type, ack, argument); error != ErrorCode::NONE)
      m_seat.reply(ack, error, m_counter);
  }

  std::optional<Frame> nextRequest() override {
    const int32_t counter = m_counter + 1;
    if (round().isSpinning)
      return frameOf(round().freePlayed ? YARNOCK2_U2G_FREEGAME_SETTLE_REQ : YARNOCK2_U2G_MAINGAME_SETTLE_REQ, counter);
    if (stage() == Stage::Jackpot) return m_jackpot->nextRequest();
    return isInFreeGame() ? frameOf(YARNOCK2_U2G_FREEGAME_SPIN_REQ, counter, round().freePlayed)
                          : frameOf(YARNOCK2_U2G_MAINGAME_SPIN_REQ, counter, lineBets[0]);
  }

 private:
  ErrorCode carryOut(uint8_t type, uint8_t ack, int32_t argument) {
    const Spin& last = round().last;
    switch (type) {
      case YARNOCK2_U2G_MAINGAME_SPIN_REQ:
        if (const ErrorCode error = ownError(spinAt(argument, lineBets, YK2_Protocol::kLines));
            error != ErrorCode::NONE)
          return error;
        m_seat.answer(
            ack, 0, m_counter,
            MainSpinAck{int32_t(last.win.total), sent(last.face), last.freeSpins ? campaign().hit : 0, wins()});
        return ErrorCode::NONE;
      case YARNOCK2_U2G_FREEGAME_SPIN_REQ:
        startFree();
        if (!spinFree()) break;
        m_seat.answer(ack, 0, m_counter,
                      FreeSpinAck{round().freePlayed - 1, int32_t(last.win.total), sent(last.face), wins(),
                                  std::any_cast<YK2_BattleInfo>(last.more)});
        return ErrorCode::NONE;
      case YARNOCK2_U2G_MAINGAME_SETTLE_REQ:
      case YARNOCK2_U2G_FREEGAME_SETTLE_REQ:
        if (!settle()) break;
        m_seat.answer(ack, 0, m_counter, state());
        return ErrorCode::NONE;
    }
    return ErrorCode::PLAYER_STATE;
  }

  static ErrorCode ownError(slot::ErrorCode error) {
    if (error == slot::ErrorCode::PLAYER_MONEY_OVER_MAXGATE) return ErrorCode::PLAYER__MONEY_OVER_MAXGATE;
    if (error == slot::ErrorCode::PLAYER_MONEY_UNDER_MINGATE) return ErrorCode::PLAYER_MONEY_UNDER_MINGATE;
    return ErrorCode(error);  // the others have the same numbers
  }

  Spin play(bool isFree) override {
    constexpr double mysteryChance = 0.001;
    if (isFree) return campaign().spins.at(round().freePlayed);
    Spin spin = spinOn(mainMachine);
    const int scatters = countOf(spin.face, Scatter);
    if (scatters >= 2) {
      const int odds = scatters == 2 ? twoScatters : threeScatters;
      spin.win.hits.push_back({.symbol = Scatter, .length = scatters, .odds = odds, .win = odds * round().lineBet});
      spin.win.total += odds * round().lineBet;
    }
    if (scatters == 3 || happens(m_seat.chance(), mysteryChance)) {
      const Drawn drawn = drawCampaign(scatters == 3 ? YK2_Protocol::ScatterHit : YK2_Protocol::MysteryHit);
      spin.freeSpins = int(drawn->spins.size());
      spin.more = drawn;
    }
    return spin;
  }

  Spin spinOn(const Machine& machine) {
    Spin spin{draw(machine, m_seat.chance())};
    spin.win = evaluate(machine, spin.face, round().lineBet, round().bet);
    return spin;
  }

  Drawn drawCampaign(int32_t hit) {
    Campaign drawn{hit, {}, {}};
    Kinds board = kOpeningBoard;
    while (board.sum() > 0 && board.sum() <= kRoom) {
      drawn.boards.push_back(board);
      Spin spin = spinOn(freeMachine);
      spin.more = fight(board, spin, round().lineBet);
      drawn.spins.push_back(std::move(spin));
    }
    drawn.isLost = board.sum() > kRoom;
    return std::make_shared<const Campaign>(std::move(drawn));
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    constexpr int shortRun = 10, longRun = 25;
    if (std::any_cast<YK2_BattleInfo>(&spin.more)) return true;  // a free spin is drawn already
    const Drawn* drawn = std::any_cast<Drawn>(&spin.more);
    if (!drawn) return WaysHost::shows(spin, deal);
    if (deal == "long") return spin.freeSpins >= longRun;
    if (deal == "mystery") return (*drawn)->hit == YK2_Protocol::MysteryHit && spin.freeSpins <= shortRun;
    if (deal == "fall" || deal == "cleared") return (*drawn)->isLost == (deal == "fall") && spin.freeSpins <= shortRun;
    return deal == "free" && (*drawn)->hit == YK2_Protocol::ScatterHit;
  }

  const Campaign& campaign() const { return *std::any_cast<const Drawn&>(round().main.more); }
  bool isInFreeGame() const { return stage() == Stage::FreeWon || stage() == Stage::Free; }

  int32_t state() const {
    if (stage() == Stage::Jackpot) return YK2_Protocol::GAME_STU_JPGAME;
    return isInFreeGame() ? YK2_Protocol::GAME_STU_FREEGAME : YK2_Protocol::GAME_STU_MAINGAME;
  }

  std::vector<YK2_LineInfo> wins() const {
    std::vector<YK2_LineInfo> all;
    for (const Hit& hit : round().last.win.hits)
      all.push_back({uint8_t(hit.symbol), hit.length, hit.odds, int32_t(hit.win)});
    return all;
  }
};

const bool isHosted = addGame({.name = YK2_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"free", "mystery", "cleared", "fall", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Yarnock 2"});

}  // namespace
}  // namespace backend::yarnock2
