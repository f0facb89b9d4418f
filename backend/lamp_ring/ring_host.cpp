#include "ring_host.h"

namespace backend::lamp_ring {
namespace {

using namespace ::lamp_ring;

Bet betOf(const Amounts& bets) { return {{bets}, std::accumulate(bets.begin(), bets.end(), 0)}; }

}  // namespace

void Round::next(Chance& chance) {
  constexpr int kSeeds = 65535, kTunes = 6, kRoundsATune = 4;
  ++number;
  odds = drawOdds(chance);
  seed = between(chance, 1, kSeeds);
  tune = int8_t(number / kRoundsATune % kTunes);
}

void Round::archive(const PrizeInfo& prize) {
  history.insert(history.begin(), historyItemOf(prize));
  if (history.size() > kHistory) history.pop_back();
}

Frame Round::drawing(const Traits& traits, const PrizeInfo& prize) const {
  const Drawing<PrizeInfo> told{number, prize, seed, 0, tune};
  return traits.hasDoors ? frameOf(G2U_GAME_DRAWING, told.as<DoorPrizeInfo>()) : frameOf(G2U_GAME_DRAWING, told);
}

Frame Round::room(int roomNumber, int chair) const {
  return frameOf(G2U_JOIN_ROOM_ACK, Protocol::PLAYER_JOINROOM_SUCCESS,
                 RoomInfo{number, roomNumber, chair + 1, 0, tune, history, odds});
}

void RingHost::greet(int32_t betTime) {
  ThemeInfo theme = themeInfo(betTime);
  theme.m_iMinGate = int32_t(m_seat.theme().limits.minGate);
  m_seat.reply(G2U_JOIN_LOBBY_COMPLETE, int32_t(0), theme);
}

void RingHost::command(Message& in) {
  if (in.type == U2G_JOIN_ROOM_REQ) {
    in.i32();  // any version of the client may come
    return enter();
  }
  if (in.type == U2G_GAME_DRAWING_ACK || in.type == U2G_GAME_RESULTING_ACK)
    return acknowledged(U2G(in.type), in.read<uint32_t>());
  if (in.type == U2G_CHEAT_REQ) m_seat.wish = wishOf(in.read<int8_t>());
  if (in.type != U2G_BET_REQ) return;
  const auto [round, asked] = in.read<uint32_t, Bet>();
  bet(round, asked.m_betInfo.m_vecBetList);
}

void RingHost::answerBet(uint32_t round, Protocol::EM_BET_RESULT_TYPE result, const Amounts& held) {
  m_seat.reply(G2U_BET_ACK, round, result, betOf(held));
}

Frame RingHost::betRequest(uint32_t round, const Amounts& bets) { return frameOf(U2G_BET_REQ, round, betOf(bets)); }

Game gameOf(const Traits& traits, std::string title, MakesHost host) {
  return {.name = traits.name,
          .kind = "Arcade",
          .themes = {{std::string(traits.name) + "_99", {.ratio = kMoneyRatio}}},
          .deals = deals(traits),
          .host = std::move(host),
          .title = std::move(title)};
}

}  // namespace backend::lamp_ring
