#include "shoe_table.h"

namespace backend {

table::RecordInfo ShoeTable::record() const {
  table::RecordInfo record;
  for (auto coup = history().rbegin(); coup != history().rend(); ++coup)
    record.m_vecLastHis.push_back(historyByte(*coup));
  return record;
}

std::vector<int8_t> ShoeTable::winningAreas() const {
  constexpr int64_t kStake = 100;
  std::vector<int8_t> wins;
  for (int area = 0; area < int(rules().areas.size()); ++area) wins.push_back(pays(area, kStake, outcome()) > kStake);
  return wins;
}

void ShoeTable::openRound() {
  if (!m_shoe.empty() && !outcome().endsShoe) return;
  constexpr int kPacks = 8, kPack = table::Card::kSuits * table::Card::kRanks;
  m_shoe.clear();
  for (int i = 0; i < kPacks * kPack; ++i) m_shoe.push_back({i % kPack / table::Card::kRanks, i % table::Card::kRanks});
  ++m_shoes;
  forgetHistory();
}

Coup ShoeTable::draw(std::string_view special) {
  const auto any = [this] {
    size_t dealt = 0;
    Coup coup = deal([&] {
      std::swap(m_shoe[dealt], m_shoe[dealt + size_t(roll(chance(), m_shoe.size() - dealt))]);
      return m_shoe[dealt++];
    });
    coup.endsShoe = m_shoe.size() - dealt <= kResetNum;
    return coup;
  };
  const bool isAny = special.empty() || special == "shoe";
  Coup coup = drawUntil(any, [&](const Coup& c) { return isAny || shows(c, special); });
  coup.endsShoe |= special == "shoe";
  return coup;
}

void ShoeTable::drawn(const Coup& coup) {
  for (const table::DrawingInfo& side : coup.sides)
    for (size_t i = 0; i < side.count(); ++i)
      if (const auto card = std::ranges::find(m_shoe, side.card(i)); card != m_shoe.end()) m_shoe.erase(card);
}

void ShoeTable::tell(Seat& seat, Phase phase) {
  const Stake stake = stakeOf(seat.playerId());
  if (phase == Phase::Betting) tellBetting(seat);
  if (phase == Phase::Closed) seat.reply(table::GAME_STOP_BETTING, roundNumber());
  if (phase == Phase::Drawing) tellDrawing(seat);
  if (phase == Phase::Result)
    seat.reply(table::GAME_RESULTING, roundNumber(), int32_t(stake.won()), amountsAs<int32_t>(stake.wins));
}

void ShoeTable::tellBets(Seat& seat) {
  seat.reply(table::UPDATE_BET_STATE, roundNumber(), amountsAs<int32_t>(totals()), amountsAs<int32_t>(bettors()),
             millisecondsLeft());
}

// --- a player

void ShoeHost::greet(const ShoeTable& room) {
  m_seat.reply(table::JOIN_LOBBY_COMPLETE, int32_t(0), themeInfo(room),
               std::vector<table::RoomInfo>{{room.number(), int32_t(room.players().size())}});
}

void ShoeHost::acknowledged(Message& in, double clearing) {
  if (in.type == table::GAME_DRAWING) table()->shown(m_seat, ShoeTable::Phase::Drawing, in.read<uint32_t>());
  if (in.type == table::GAME_RESULTING)
    m_seat.after(clearing, [this] { table()->shown(m_seat, ShoeTable::Phase::Result); });
}

}  // namespace backend
