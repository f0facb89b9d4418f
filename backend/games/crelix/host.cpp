#include <algorithm>

#include "backend/round/round_host.h"
#include "games/slots/crelix/rules/tables.h"
#include "small_slots.h"

namespace backend::crelix {
namespace {

using enum Crelix777_Protocol::Command;
using enum Crelix777_Protocol::GAME_STATE;

const Crelix777_OddsInfo lineOdds{{500, 100, 25}, {250, 60, 15}, {150, 40, 12}, {100, 30, 10},
                                  {60, 20, 8},    {40, 15, 6},   {30, 10, 4}};
const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 40},
    boardPercents{0, 5, 8, 10, 13, 15, 20, 25, 50, 100};
constexpr int fewestFeatures = 3;

// Each reel has a feature symbol of its own, which is wild.
const Machine& machine() {
  static const Machine made = [] {
    Machine m{.lines = linesOf({std::begin(::crelix::kLineRows), std::end(::crelix::kLineRows)})};
    for (int symbol = 0; const std::vector<int32_t>& odds : lineOdds.bySymbol())
      m.pays[symbol++].assign(odds.rbegin(), odds.rend());
    for (int reel = 0; reel < slot::kReels; ++reel) {
      const int feature = Crelix777_Protocol::Feature + reel;
      std::vector<int> counts{4, 5, 5, 6, 7, 7, 8};  // all strips together must fit into one command
      counts.resize(feature + 1);
      counts[feature] = 2;
      m.strips.push_back(stripOf(counts, Crelix777_Protocol::kGameID + reel, {feature}));
      m.wilds.insert(feature);
    }
    return m;
  }();
  return made;
}

struct Features {  // all that a main spin leads to
  std::vector<Crelix777_FeatureData> slots;
  int wheelPlace = -1;
};
struct Progress {
  size_t played = 0;  // of those slots
};
struct Board {  // the own jackpot of all players, in hundredths of a credit: a hundredth of each bet goes there
  static constexpr int32_t seed = 5'000'000, full = 1'000'000'000;
  int32_t value = seed;
};

class Host : public RoundHost {
 public:
  explicit Host(Seat& seat)
      : RoundHost(seat, {"", "x10", "x20", "x30", "feature", "four", "five", "wheel", "jackpot", "wild", "five big",
                         "lose", ""}) {
    m_jackpot.emplace(seat, 9,
                      SharedJackpot::Protocol{JP_START, JP_SPIN, JP_SETTLE, JP_START, JP_SPIN, JP_SETTLE, BROADCAST_JP,
                                              ENUM_GAME_STATE_JP, ENUM_GAME_STATE_MAIN});
    seat.every(10, [this] { m_seat.reply(BROADCAST_CRELIXJP, m_board.value); });
  }

  void joined() override {
    Crelix777_Recover recovery{state(), mainData()};
    if (m_progress.played)
      recovery.m_vec_oFeatureGameData.assign(features().slots.begin(), features().slots.begin() + m_progress.played);
    m_seat.reply(JOIN_LOBBY_COMPLETE, Crelix777_Protocol::ENUM_PACKAGE_RESULT_SUCCESS,
                 Crelix777_JoinData{firstCount, counterPeriod, theme(), lineOdds, featureOdds(), wheelOdds(), recovery,
                                    m_board.value, m_jackpot->values()});
    m_seat.reply(BROADCAST_CRELIXJP, m_board.value);
  }

  void command(Message& in) override {
    if (m_jackpot->command(in)) return;
    if (in.type == CHEAT) return cheat(in.i32());
    m_counter = in.i32();
    const int32_t argument =
        in.type == MAIN_SPIN || in.type == FEATURE_SPIN || in.type == FEATURE_SETTLE ? in.i32() : 0;
    if (!carryOut(in.type, argument))
      m_seat.reply(in.type, Crelix777_AckPackageHeader{Crelix777_Protocol::ENUM_PACKAGE_RESULT_FAILED, m_counter});
  }

  std::optional<Frame> nextRequest() override {
    const int32_t counter = m_counter + 1;
    if (round().isSpinning && !m_progress.played) return frameOf(MAIN_SETTLE, counter);
    if (round().isSpinning)
      return frameOf(FEATURE_SETTLE, counter, features().slots[m_progress.played - 1].m_iFeatureType);
    if (state() == ENUM_GAME_STATE_MAIN) return frameOf(MAIN_SPIN, counter, lineBets[0]);
    if (state() == ENUM_GAME_STATE_JP) return m_jackpot->nextRequest();
    if (state() == ENUM_GAME_STATE_CRELIXJP) return frameOf(CRELIXJP_SPIN, counter);
    return frameOf(FEATURE_SPIN, counter, state() - ENUM_GAME_STATE_FEATURE_FIRE);
  }

 private:
  template <class... A>
  bool answer(uint8_t type, const A&... content) {
    m_seat.answer(type, Crelix777_AckPackageHeader{Crelix777_Protocol::ENUM_PACKAGE_RESULT_SUCCESS, m_counter},
                  content...);
    return true;
  }

  bool carryOut(uint8_t type, int32_t argument) {
    switch (type) {
      case REEL_INFO:
        return answer(type, Crelix777_ReelInfo{strip(0), strip(1), strip(2), strip(3), strip(4)}, featureStrips());
      case MAIN_SPIN:
        return spinMain(argument);
      case FEATURE_SPIN:
        return spinSmallSlot(argument);
      case CRELIXJP_SPIN:
        return spinWheel();
      case MAIN_SETTLE:
      case FEATURE_SETTLE:
      case CRELIXJP_SETTLE:
        return settle() && answer(type, state());
    }
    return false;
  }

  bool spinMain(int32_t lineBet) {
    if (const slot::ErrorCode code = spinAt(lineBet, lineBets, Crelix777_Protocol::kLines);
        code != slot::ErrorCode::NONE)
      return answer(MAIN_SPIN, code);
    m_progress.played = 0;
    m_board.value = std::min(m_board.value + int32_t(round().bet), Board::full);
    return answer(MAIN_SPIN, Crelix777_Protocol::ENUM_CHARGE_RESULT_SUCCESS, mainData());
  }

  bool spinSmallSlot(int32_t type) {
    if (stage() != Stage::Bonus || m_progress.played == features().slots.size()) return false;
    const Crelix777_FeatureData& data = features().slots[m_progress.played];
    const bool isLast = m_progress.played + 1 == features().slots.size() && features().wheelPlace < 0;
    if (type != data.m_iFeatureType || !winBonus(data.m_iWinScore, isLast)) return false;
    ++m_progress.played;
    return answer(FEATURE_SPIN, data);
  }

  bool spinWheel() {
    if (state() != ENUM_GAME_STATE_CRELIXJP) return false;
    const int32_t place = features().wheelPlace, bet = int32_t(round().bet);
    const int32_t type = wheelOdds().m_vec_iWinTypeOnWheel[place], odds = wheelOdds().m_vec_iCrelixJPOdds[type];
    const int32_t share =
        place == 0 ? int32_t(::crelix::ownJPShare(::crelix::getOwnJPPersent(theme(), bet), m_board.value)) : 0;
    if (!winBonus(odds * bet + share, true)) return false;
    m_board.value = std::max(m_board.value - share * 100, Board::seed);
    return answer(CRELIXJP_SPIN, Crelix777_OwnJPData{type, share, odds * bet + share, place, odds});
  }

  Spin play(bool) override {
    Chance& chance = m_seat.chance();
    Spin spin{draw(machine(), chance)};
    const std::string& deal = sought();
    const int given = deal.starts_with("five") ? 5 : deal == "four" ? 4 : deal == "wheel" || deal == "wild" ? 3 : 0;
    for (int reel = slot::kReels - given; reel < slot::kReels; ++reel)
      if (!countOf(spin.face, Crelix777_Protocol::Feature + reel))
        spin.face[reel][roll(chance, slot::kRows)] = Crelix777_Protocol::Feature + reel;
    spin.win = evaluate(machine(), spin.face, round().lineBet, round().bet);

    std::vector<int32_t> types;
    for (int reel = 0; reel < slot::kReels; ++reel)
      if (countOf(spin.face, Crelix777_Protocol::Feature + reel)) types.push_back(reel);
    if (types.size() < fewestFeatures) return spin;
    Features drawn;
    for (const int32_t type : types) drawn.slots.push_back(playSmallSlot(type, int32_t(round().bet), chance));
    if (drawn.slots.back().m_bBigWheelFlag) drawn.wheelPlace = drawWheelPlace(chance);
    spin.bonus = "feature";
    spin.more = std::move(drawn);
    return spin;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const Features* drawn = std::any_cast<Features>(&spin.more);
    if (!drawn) return RoundHost::shows(spin, deal);
    if (deal == "wheel") return drawn->wheelPlace >= 0;
    if (deal == "wild") return drawn->slots.back().m_iWinExtraOdds > 1;
    if (deal == "five big") return drawn->wheelPlace == 0;
    return drawn->slots.size() == (deal == "feature" ? 3u : deal == "four" ? 4u : deal == "five" ? 5u : 0u);
  }

  const Features& features() const { return std::any_cast<const Features&>(round().main.more); }

  int32_t state() const {
    if (stage() != Stage::Bonus) return stage() == Stage::Jackpot ? ENUM_GAME_STATE_JP : ENUM_GAME_STATE_MAIN;
    if (m_progress.played == features().slots.size()) return ENUM_GAME_STATE_CRELIXJP;
    return ENUM_GAME_STATE_FEATURE_FIRE + features().slots[m_progress.played].m_iFeatureType;
  }

  Crelix777_ThemeSetting theme() const {
    const Limits& limits = m_seat.theme().limits;
    return {limits.ratio,  int32_t(limits.minGate), int32_t(limits.maxGate), lineBets,
            boardPercents, m_jackpot->mode(),       m_jackpot->levels()};
  }

  Crelix777_Data mainData() const {
    const Round& r = round();
    const std::vector<uint8_t> face = slot::inServerOrder(shown(r.main, machine()));
    Crelix777_Data data{int32_t(r.lineBet), int32_t(r.bet), int32_t(r.main.win.total), {face.begin(), face.end()}};
    for (const Hit& hit : r.main.win.hits)
      data.m_vec_oMainGameLineData.push_back({hit.line, hit.odds, int32_t(hit.win), hit.symbol, hit.length});
    return data;
  }

  // The client takes its symbols in at the top, so it reads a strip backwards.
  static std::vector<int32_t> strip(int reel) {
    return {machine().strips[reel].rbegin(), machine().strips[reel].rend()};
  }

  Progress& m_progress = m_seat.kept<Progress>();
  Board& m_board = m_seat.shared<Board>();
};

const bool isHosted = addGame({.name = Crelix777_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"feature", "five", "wheel", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Crelix"});

}  // namespace
}  // namespace backend::crelix
