#pragma once

#include <deque>
#include <optional>

#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/client/game_link.h"
#include "framework/game/sound/own_volume.h"
#include "games/table/stud/rules/stakes.h"

namespace stud {

// Channels of sounds that go on until they are stopped.
inline constexpr int32_t kTickChannel = 1, kMoneyChannel = 2;

// What the server has said about one of the four turns of a hand.
struct Turn {
  bool beRecvCard = false;
  Cards cards;               // face up, by seat
  int8_t ownCard = kHidden;  // face down
  int nowCall = kNobody;
  std::optional<ZEZURARU_ROLL_REQ> request;
  std::optional<ZEZURARU_ROLL_UPDATA> update;
  uint8_t cardType = PRIZE_NONE;  // with the last card: what the player holds
};

// What lies before a seat, and what stands on its board.
struct SeatState {
  SeatState() { cards.fill(NO_CARD); }
  std::array<int, kRowCards> cards;  // the hole card, three open ones, and the last one
  std::array<bool, kRowCards> beOpens{};
  PlayerActID action = PLAYER_ACT_NONE;
  int32_t call = 0, raise = 0, turnBet = 0;
  float timeLeft = 0, timeMax = 0;  // seconds to act; 0: it is not asked
};

// The game's entry: its commands, and the table that all of its parts look at. What moves the hand on waits in line
// until the hand has got so far; what does not is heard at once.
class GameApp : public Component {
 public:
  ZEZURARU_JOIN_LOBBY_COMPLETE lobby;
  std::optional<ZEZURARU_GAME_INFO_ACK> table;  // none: the player has no seat
  const LobbyInfo& level() const { return lobby.m_vLobbyList.at(size_t(table->m_iLobbyNo)); }
  size_t selectedThemeIndex = 0;  // the level that the player has chosen last
  const LobbyInfo& selectedLevel() const { return lobby.m_vLobbyList.at(selectedThemeIndex); }
  int32_t credits(int32_t units) const { return units * lobby.m_iRatio; }  // all that the player reads is in credits
  int people() const { return table->m_iPeople; }
  int ownSeat() const { return table->m_iSortID; }
  int seatAt(int place) const { return table ? places[size_t(place)] : -1; }
  int placeOf(int seat) const;

  // --- the hand
  Places places{};
  Stakes stakes;
  std::array<SeatState, kSeats> seats;
  int turnIndex = 0;
  bool beShowCarded = false;  // the player has shown his hidden card
  void clearHand();           // with all that waits in line
  SeatState& own() { return seats[size_t(ownSeat())]; }

  // --- what the server has said, as the hand takes it
  std::array<Turn, kTurns> turns;
  std::optional<int32_t> joinResult;
  uint8_t cardType() const { return turns.back().cardType; }
  std::optional<ZEZURARU_4TH_CHOSE_CARD_UPDATA> choice;
  std::optional<ZEZURARU_SETTLE> settle;
  bool beRecvFinishKeep = false, beRecvLeaveRoomAck = false;
  std::optional<bool> beNeedRecover;
  // To be called once a frame by whoever waits for the server: takes one command. After a long silence the player is
  // told, and gets back to the lobby.
  void processACommand();

  Event<> entered;  // the lobby has let the player in; again after a lost connection
  Event<const ZEZURARU_SHOWCARD_ACK&> cardShown;
  Ref<GameLink> link;
  FIELDS(link, m_cheatPanel, longestSilence)

 protected:
  void onCreate() override { m_volume.emplace(0.85f); }
  void onStart() override;

 private:
  void later(Callback<void()> take) { m_cmdQueue.push_back(std::move(take)); }  // when the hand has got so far
  void takeTable(const ZEZURARU_GAME_INFO_ACK&);
  void takeCards(int number, const Turn&);
  void takeUpdate(int turn, const ZEZURARU_ROLL_UPDATA&);
  void takeChoice(const ZEZURARU_4TH_CHOSE_CARD_UPDATA&);
  void takeSettle(const ZEZURARU_SETTLE&);

  std::optional<OwnVolume> m_volume;
  Ref<CheatKeys> m_cheatPanel;
  std::deque<Callback<void()>> m_cmdQueue;
  int m_people = 0;  // of the table that was named last
  float longestSilence = 40;
  Patience m_patience;
};

}  // namespace stud
