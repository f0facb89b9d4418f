#include <algorithm>

#include "backend/fa/fa_host.h"
#include "games/slots/zindle/rules/gold.h"
#include "games/slots/zindle/rules/records.h"

namespace backend::zindle {
namespace {

using namespace fa;
using enum Zindle_Protocol::Command;
using enum Zindle_Protocol::GameState;

struct Drawn {  // Spin::face is the one that is paid
  slot::Face face;
  bool isAllSame = false;
};

class Host : public FaHost {
 public:
  explicit Host(Seat& seat) : FaHost(seat, {5, 6, 12, 14, 18, 20, 26, 28, 32, 34, 6}) {
    m_jackpot.emplace(seat, 11,
                      SharedJackpot::Protocol{U2G_JPGAME_START_REQ, U2G_JPGAME_SPIN_REQ, U2G_JPGAME_SETTLE_REQ,
                                              G2U_JPGAME_START_ACK, G2U_JPGAME_SPIN_ACK, G2U_JPGAME_SETTLE_ACK,
                                              G2U_BROADCAST_JP_ACK, GAME_STU_JPGAME, GAME_STU_MAINGAME});
    m_mustHit.emplace(seat, MustHit::Protocol{ZD_G2U_MUSTHITBY_JP_SETTING_ACK, BROADCAST_MUSTHITBY_JP_ACK,
                                              BROADCAST_MUSTHITBY_JP_WINNER_LIST_ACK});
  }

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    const Round& r = round();
    Zindle_JoinData join{.mStatusNow = state(),
                         .mMainReelFace = shown(r.last, machine()),
                         .mCopyForMainFace = shown(r.main, machine()),
                         .mLineBet = int32_t(r.lineBet),
                         .mFGTimesTotal = r.freeSpins,
                         .mFGTimesAlreadyRun = r.freePlayed,
                         .mTotalGameWin = int32_t(r.totalWin())};
    join.mThemeInfo = {uint16_t(limits.ratio),  {lineBets.begin(), lineBets.end()},
                       int32_t(limits.maxGate), int32_t(limits.minGate),
                       m_jackpot->levels(),     m_jackpot->values(),
                       m_jackpot->mode()};
    m_seat.reply(ZD_G2U_JOIN_LOBBY_COMPLETE, int16_t(0), join);
    m_mustHit->announce();
  }

  // A settlement has no refusal: out of turn it gets no answer.
  void command(Message& in) override {
    if (m_jackpot->command(in)) return;
    switch (in.type) {
      case ZD_U2G_CHEAT_REQ:
        return wish(in.read<uint16_t>());
      case ZD_U2G_MAIN_SPIN_REQ:
        return spinMain(in.read<uint16_t>());
      case ZD_U2G_FREE_SPIN_REQ:
        startFree();  // the first spin does
        if (!spinFree()) return m_seat.reply(ZD_G2U_FREE_SPIN_ACK, Zindle_Protocol::ERR_NUM_PLAYER_STATE);
        return m_seat.reply(ZD_G2U_FREE_SPIN_ACK, int16_t(0), lastSpin(), int32_t(round().freeSpins),
                            int32_t(round().freePlayed));
      case ZD_U2G_MUSTHITBY_JPGAME_SPIN_REQ:
        if (stage() != Stage::MustHit || round().isSpinning)
          return m_seat.reply(ZD_G2U_MUSTHITBY_JPGAME_SPIN_ACK,
                              Zindle_Protocol::ERR_NUM_MUSTHITBY_JP_GET_WIN_WRONG_STATUS);
        return m_seat.reply(ZD_G2U_MUSTHITBY_JPGAME_SPIN_ACK, int16_t(0), uint8_t(GAME_STU_MAINGAME), m_mustHit->win());
      case ZD_U2G_MUSTHITBY_JPGAME_SETTLE_REQ:
        if (collectMustHit()) m_seat.reply(ZD_G2U_MUSTHITBY_JPGAME_SETTLE_ACK);
        return;
      case ZD_U2G_MAIN_SETTLE_REQ:
      case ZD_U2G_FREE_SETTLE_REQ:
        if (settle()) m_seat.reply(in.type == ZD_U2G_MAIN_SETTLE_REQ ? ZD_G2U_MAIN_SETTLE_ACK : ZD_G2U_FREE_SETTLE_ACK);
    }
  }

  std::optional<Frame> nextRequest() override {
    if (round().isSpinning) return frameOf(round().freePlayed ? ZD_U2G_FREE_SETTLE_REQ : ZD_U2G_MAIN_SETTLE_REQ);
    if (stage() == Stage::MustHit) return frameOf(ZD_U2G_MUSTHITBY_JPGAME_SETTLE_REQ);
    if (state() == GAME_STU_FREEGAME) return frameOf(ZD_U2G_FREE_SPIN_REQ);
    if (state() == GAME_STU_JPGAME) return m_jackpot->nextRequest();
    return frameOf(ZD_U2G_MAIN_SPIN_REQ, uint16_t(lineBets[0]));
  }

 private:
  void wish(uint16_t key) {
    constexpr uint16_t mustHitKey = 50;
    if (key == mustHitKey)
      m_seat.wish = "musthit";
    else
      cheat(key);
  }

  void spinMain(uint16_t lineBet) {
    const slot::ErrorCode code = spinAt(lineBet, lineBets, kLines);
    if (code == slot::ErrorCode::NONE) return m_seat.reply(ZD_G2U_MAIN_SPIN_ACK, int16_t(0), lastSpin());
    // The numbers are the same, but that one stands for both ends of the room's limits.
    m_seat.reply(ZD_G2U_MAIN_SPIN_ACK,
                 std::max<int16_t>(int16_t(code), Zindle_Protocol::ERR_NUM_PLAYER_MONEY_OUT_OF_RANGE));
  }

  Spin play(bool isFree) override {
    Drawn drawn{draw()};
    if (sought() == "fall")
      for (const int reel : {0, 2}) drawn.face[size_t(reel * slot::kRows)] = kGold;
    if (isFree) {
      fillWithGold(drawn.face);
      for (const int reel : ::zindle::batReels(drawn.face))  // a bat fills what two of them begin
        std::fill_n(drawn.face.begin() + reel * slot::kRows, slot::kRows, kGold);
    }
    Spin spin;
    drawn.isAllSame = pay(spin, ::zindle::changed(drawn.face, isFree));
    spin.win.scatters = int(std::ranges::count(drawn.face, kScatter));
    spin.freeSpins = freeSpinsOf(drawn.face);
    spin.more = std::move(drawn);
    return spin;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const Drawn& drawn = drawnOf(spin);
    const size_t falls = ::zindle::goldFalls(drawn.face, false).size();
    if (deal.starts_with("same")) return !spin.freeSpins && drawn.isAllSame;
    if (deal.starts_with("run")) return !spin.freeSpins && !falls;
    if (deal.starts_with("fall"))
      return !spin.freeSpins && spin.win.total && falls == size_t(deal == "fall" ? 2 : deal.back() - '0');
    if (deal.starts_with("free") && deal != "free") return spin.win.scatters == deal.back() - '0';
    return RoundHost::shows(spin, deal);
  }

  static const Drawn& drawnOf(const Spin& spin) { return std::any_cast<const Drawn&>(spin.more); }

  uint8_t state() const {
    switch (stage()) {
      case Stage::Main:
        return GAME_STU_MAINGAME;
      case Stage::Jackpot:
        return GAME_STU_JPGAME;
      case Stage::MustHit:
        return GAME_STU_MUSTJPGAME;
      default:
        return GAME_STU_FREEGAME;
    }
  }

  Zindle_Spin lastSpin() const {
    const Spin& spin = round().last;
    const Drawn& drawn = drawnOf(spin);
    const int32_t win = int32_t(spin.win.total);
    const LineLists lines = listsOf(spin, 0);
    return {state(),
            drawn.face,
            {lines.odds, lines.wins, lines.counts, lines.symbols, drawn.isAllSame ? 0 : win, drawn.isAllSame ? win : 0},
            win,
            spin.freeSpins};
  }
};

const bool isHosted = addGame({.name = Zindle_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"fall", "same", "free", "musthit", "jackpot"},
                               .countsRepeats = true,
                               .host = hostOf<Host>,
                               .title = "Zindle"});

}  // namespace
}  // namespace backend::zindle
