/*
 * Translates records between the wire and the client. Reading takes the bytes in the machine's
 * form, turns the older form into the newer, checks or mends the values, and only then puts the
 * slots into the client's order. Writing goes the other way: slots first, then the form, without a
 * check. The conversions and checks are overload sets in which a general template covers the
 * records that need nothing special, so a record gets its own treatment just by having an
 * overload.
 */
#include "games/arcade/common/caldrith_machine/rules/wire.h"

using Va2::Common::Command;

namespace caldrith_machine {
namespace {

// --- the order of the slots

enum class Way { ToClient, ToServer };

// A list shorter than BET_MAX_LEN is left alone, and entries past it, such as the bonus factor,
// keep their place. The copy is needed because the slots are permuted: writing in place would
// overwrite entries still to be read. Server slot 1 is client slot 8, so on the way to the client
// list[8] takes from[1].
void reorder(std::vector<uint32_t>& list, Way way) {
  if (list.size() < BET_MAX_LEN) return;
  const std::vector<uint32_t> from = list;
  for (int server = 0; server < BET_MAX_LEN; ++server) {
    const int client = SERVER_BET_INDEX_TO_CLIENT_BET_INDEX[server];
    way == Way::ToClient ? list[client] = from[server] : list[server] = from[client];
  }
}

// Finds the lists by member name at compile time. A per-slot list under a new name travels in the
// wrong order until it gets a line here. The bet limits are absent because they go by group, not
// by slot.
template <class Record>
void reorderAll(Record& record, Way way) {
  if constexpr (requires { record.m_vecOdds; }) reorder(record.m_vecOdds, way);
  if constexpr (requires { record.m_vecBetAmount; }) reorder(record.m_vecBetAmount, way);
  if constexpr (requires { record.m_vecWinAmount; }) reorder(record.m_vecWinAmount, way);
  if constexpr (requires { record.m_vecAnimalOdds; }) reorder(record.m_vecAnimalOdds, way);
  if constexpr (requires { record.m_vecDoubleOdds; }) reorder(record.m_vecDoubleOdds, way);
  if constexpr (requires { record.m_vecHistoryItem; })
    for (auto& item : record.m_vecHistoryItem) reorderAll(item, way);
  if constexpr (requires { record.m_vecPlayerBetInfo; })
    for (auto& player : record.m_vecPlayerBetInfo) reorderAll(player, way);
}

// --- the older form

struct OlderLobby {
  int32_t iResult = 0;
  Str_ThemeSetting mThemeSetting;
  uint8_t m_cMachMode = 0;
  FIELDS(iResult, mThemeSetting, m_cMachMode)
};

// The animal type is a prize in the server's numbering, the position an index into RUN_LIST. A
// dragon type of 1 means a dragon prize.
struct OlderHistoryItem {
  uint32_t m_uiAnimalType = 0, m_uiDragonType = 0, m_uiAnimalPostion = 0, m_uiDragonPostion = 0;
  FIELDS(m_uiAnimalType, m_uiDragonType, m_uiAnimalPostion, m_uiDragonPostion)
};

struct OlderDrawing {
  uint32_t m_uiRoundNo = 0, m_uiAnimalType = 0, m_uiDragonType = 0, m_uiDragonOdds = 0, m_uiBonusOdds = 0;
  uint32_t m_uiAnimalPos = 0, m_uiDragonPos = 0;
  FIELDS(m_uiRoundNo, m_uiAnimalType, m_uiDragonType, m_uiDragonOdds, m_uiBonusOdds, m_uiAnimalPos, m_uiDragonPos)
};

// Looks the table up backwards: position 11 has client prize 8, which stands at index 1, so the
// server calls it 1. A position outside RUN_LIST throws.
uint32_t serverPrizeAt(int pos) {
  const auto& table = SERVER_BET_INDEX_TO_CLIENT_BET_INDEX;
  return uint32_t(std::ranges::find(table, RUN_LIST.at(pos).prizeIndex) - table.begin());
}

// For records that are alike in both forms. The overloads below win over these two templates for
// their own types, but they must stand above the code that calls them: further down they would not
// be found, and the record would pass unconverted.
template <class Record>
Record older(const Record& same) {
  return same;
}
template <class Record>
Record newer(const Record& same) {
  return same;
}

OlderLobby older(const Cmd_JoinedLobbyCompleted& r) { return {r.iResult, r.mThemeSetting, r.m_cMachMode}; }
// The odds denominator isn't given and so keeps its default of 1.
Cmd_JoinedLobbyCompleted newer(const OlderLobby& r) { return {r.iResult, r.mThemeSetting, r.m_cMachMode}; }

// Keeps the first stop only, and at(0) throws for an item without one. Further stops, free prizes
// and doubled factors have no place in this form.
OlderHistoryItem older(const Str_HistoryItem& r) {
  const bool dragon = r.m_uiPrizeType == PRIZE_TYPE_DRAGON;
  const int pos = r.m_vecAnimalPos.at(0);
  return {serverPrizeAt(pos), dragon, uint32_t(pos), dragon ? r.m_uiDragonPosition : 0};
}

// The prize counts. Where the position is another one's, the first that has this prize stands in.
Str_HistoryItem newer(const OlderHistoryItem& r) {
  Str_HistoryItem item;
  // Has to come before the loop, since it replaces the whole item and would wipe a position
  // already found.
  if (r.m_uiDragonType == 1) item = {.m_uiPrizeType = PRIZE_TYPE_DRAGON, .m_uiDragonPosition = r.m_uiDragonPostion};
  // The first position with the prize is taken, and the reported one replaces it if it has the
  // prize too. Later positions can't displace it, as the list is no longer empty. A prize found
  // nowhere leaves the item without a stop, an empty place.
  for (uint8_t pos = 0; pos < RUN_LEN; ++pos)
    if (serverPrizeAt(pos) == r.m_uiAnimalType && (pos == r.m_uiAnimalPostion || item.m_vecAnimalPos.empty()))
      item.m_vecAnimalPos = {pos};
  return item;
}

// Goes through the history item so that both records number prizes and positions alike.
OlderDrawing older(const Cmd_GameDrawing& r) {
  const OlderHistoryItem item = older(r.historyItem());
  return {r.m_uiRoundNo,   item.m_uiAnimalType,    item.m_uiDragonType,   r.m_uiDragonOdds,
          r.m_uiBonusOdds, item.m_uiAnimalPostion, item.m_uiDragonPostion};
}

// Stricter than the history: a prize and position that disagree throw, because this drawing is
// about to be shown. The range is tested first, which also makes the narrowing to uint8_t
// lossless.
Cmd_GameDrawing newer(const OlderDrawing& r) {
  if (r.m_uiAnimalPos >= RUN_LEN || serverPrizeAt(int(r.m_uiAnimalPos)) != r.m_uiAnimalType)
    throw eng::Error("the drawn prize is not at the drawn position");
  const bool dragon = r.m_uiDragonType == 1;
  return {.m_uiRoundNo = r.m_uiRoundNo,
          .m_uiPrizeType = dragon ? PRIZE_TYPE_DRAGON : PRIZE_TYPE_NORMAL,
          .m_vecAnimalPos = {uint8_t(r.m_uiAnimalPos)},
          .m_uiDragonPostion = dragon ? r.m_uiDragonPos : NO_DRAGON,
          .m_uiDragonOdds = r.m_uiDragonOdds,
          .m_uiBonusOdds = r.m_uiBonusOdds};
}

// The item type decides the direction: newer items become older ones, and the reverse.
template <class Item>
auto otherForm(const std::vector<Item>& history) {
  if constexpr (std::is_same_v<Item, Str_HistoryItem>) {
    std::vector<OlderHistoryItem> items;
    for (const Item& item : history) items.push_back(older(item));
    return items;
  } else {
    std::vector<Str_HistoryItem> items;
    for (const Item& item : history) items.push_back(newer(item));
    return items;
  }
}

template <class To, class From>
JoinRoomAckWith<To> withHistoryOf(const JoinRoomAckWith<From>& r) {
  return {r.m_bSuccess,
          r.m_iErroID,
          r.m_iRoomID,
          r.m_iMachineID,
          r.m_roundNo,
          r.m_vecOdds,
          otherForm(r.m_vecHistoryItem),
          r.m_iPassword,
          r.m_iProfilePicture};
}
template <class To, class From>
GameBettingWith<To> withHistoryOf(const GameBettingWith<From>& r) {
  return {r.m_uiRoundNo, r.m_vecOdds, r.m_iLeftBetTime, otherForm(r.m_vecHistoryItem)};
}

auto older(const Cmd_JoinRoomAck& r) { return withHistoryOf<OlderHistoryItem>(r); }
auto older(const Cmd_GameBetting& r) { return withHistoryOf<OlderHistoryItem>(r); }
auto newer(const JoinRoomAckWith<OlderHistoryItem>& r) { return withHistoryOf<Str_HistoryItem>(r); }
auto newer(const GameBettingWith<OlderHistoryItem>& r) { return withHistoryOf<Str_HistoryItem>(r); }

// --- what the table can play

void need(bool holds, const char* what) {
  if (!holds) throw eng::Error(what);
}

// Longer lists pass; reorder leaves their extra entries in place.
void needAllSlots(const std::vector<uint32_t>& list) { need(list.size() >= BET_MAX_LEN, "a list lacks slots"); }

// A bad position blanks just its own place in the history, so an old result can't keep the player
// from the table.
void vet(std::vector<Str_HistoryItem>& history) {
  for (Str_HistoryItem& item : history)
    if (std::ranges::any_of(item.m_vecAnimalPos, [](uint8_t pos) { return pos >= RUN_LEN; })) item = {};
}

void vet(auto&) {}

// Only a result of 0 needs the limits, one each for figures, colours and dragon.
void vet(Cmd_JoinedLobbyCompleted& r) {
  const Str_ThemeSetting& theme = r.mThemeSetting;
  need(r.iResult != 0 || (theme.m_vecMinBet.size() >= 3 && theme.m_vecMaxBet.size() >= 3), "bet limits are missing");
}

void vet(Cmd_JoinRoomAck& r) {
  if (r.m_iProfilePicture >= PLAYER_PEOPLE_LEN) r.m_iProfilePicture = 0;
  vet(r.m_vecHistoryItem);
}

void vet(Cmd_GameBetting& r) {
  needAllSlots(r.m_vecOdds);
  vet(r.m_vecHistoryItem);
}

// Runs before the reordering, so a short list is padded in the server's order and then permuted
// like a complete one.
void vet(Cmd_UpdateBetState& r) {
  for (Str_PlayerBetInfo& player : r.m_vecPlayerBetInfo) {
    player.m_vecBetAmount.resize(BET_MAX_LEN);  // the others' bets are none the worse
    if (player.m_iProfilePicture >= PLAYER_PEOPLE_LEN) player.m_iProfilePicture = 0;
  }
}

void vet(Cmd_RollAck& r) {
  if (r.m_vecBetAmount.size() != BET_MAX_LEN) r.m_vecBetAmount.assign(BET_MAX_LEN, 0);
}

void vet(Cmd_GameDrawing& r) {
  // A position outside the ring is given the bonus index, which is no animal and no dragon, so
  // both checks below refuse it without a range test of their own.
  const auto prizeAt = [](uint32_t pos) { return pos < RUN_LEN ? RUN_LIST[pos].prizeIndex : ODDS_INDEX_BONUS; };
  need(r.m_uiPrizeType <= PRIZE_TYPE_FREE_TWO, "no such prize type");
  need(!r.m_vecAnimalPos.empty(), "nothing was drawn");
  for (const uint8_t pos : r.m_vecAnimalPos) need(prizeAt(pos) < ODDS_INDEX_DRAGON, "no animal stands there");
  need(!r.beDragonPrize() || prizeAt(r.m_uiDragonPostion) == ODDS_INDEX_DRAGON, "no dragon stands there");
}

}  // namespace

// The older type is whatever older() returns for this record, so a new overload changes what is
// read here too.
template <class Record>
Record Wire::read(Command& command) const {
  using OlderRecord = decltype(older(Record{}));
  Record record = form == Newer ? command.ReadObject<Record>() : newer(command.ReadObject<OlderRecord>());
  need(!command.underrun(), "the record is cut short");
  // Must come before reorderAll, which skips short lists: one mended afterwards would stay in the
  // server's order.
  vet(record);
  reorderAll(record, Way::ToClient);
  return record;
}

// The record is taken by value, so the reordering doesn't touch the caller's slots.
template <class Record>
Command Wire::write(uint8_t type, Record record) const {
  reorderAll(record, Way::ToServer);
  return form == Newer ? Command(type, record) : Command(type, older(record));
}

// The templates are defined in this file, so other files can link only against the types
// instantiated below. A new record needs its line; an alias of a listed one does not.
#define CALDRITH_TRAVELS(Record)                      \
  template Record Wire::read<Record>(Command&) const; \
  template Command Wire::write<Record>(uint8_t, Record) const;

CALDRITH_TRAVELS(Cmd_JoinedLobbyCompleted)
CALDRITH_TRAVELS(Cmd_RoomListAck)
CALDRITH_TRAVELS(Cmd_JoinRoomReq)
CALDRITH_TRAVELS(Cmd_JoinRoomAck)
CALDRITH_TRAVELS(Cmd_LeaveRoomAck)
CALDRITH_TRAVELS(Cmd_GameBetting)
CALDRITH_TRAVELS(Cmd_UpdateBetState)
CALDRITH_TRAVELS(Cmd_RollReq)
CALDRITH_TRAVELS(Cmd_RollAck)
CALDRITH_TRAVELS(Cmd_PrepareDrawing)
CALDRITH_TRAVELS(Cmd_GameDrawing)
CALDRITH_TRAVELS(Cmd_GameResulting)
CALDRITH_TRAVELS(Cmd_CheatKeyReq)

}  // namespace caldrith_machine
