#pragma once

#include "backend/rooms/answers.h"
#include "hands.h"

namespace backend::stud {

const std::vector<LobbyInfo>& levels();

// Four chairs at one level of stakes. Whoever asks for a hand gets one with some of the guests, and each hand is played
// to its end, whoever leaves. Nobody is sent a card that he may not see, and guests judge by what they see, too.
class Table : public Room {
 public:
  Table(Site, const LobbyInfo& level);

  const LobbyInfo& level() const { return m_level; }
  bool plays(const Seat&) const;  // it has a place in the hand that runs
  bool isGathering() const { return m_phase == Phase::Gathering; }
  void wait(Seat&);  // for the next hand

  void ready(Seat& seat) { m_ready.answer(playerAt(seat).chair, true); }
  void act(Seat&, int turn, const ZEZURARU_ROLL_ACK&);
  void choose(Seat&, int slotTurnedUp);
  void showCard(const Seat&);
  void keep(Seat& seat, bool stays) { m_keep.answer(playerAt(seat).chair, stays); }  // for another hand

  // What it waits for from a player: the request's number, 0 for none.
  uint8_t awaited(const Seat&) const;
  ZEZURARU_ROLL_ACK guess(const Seat& seat) { return guess(numberOf(seat)); }  // as a guest would play for him

 private:
  struct Hand {
    uint32_t playerId;
    std::string nickname;
    int chair;
    Purse* purse;
    Cards cards{};               // in the order in which they are dealt
    int turnedUp = kHiddenSlot;  // the hidden one that was opened before the last bets
    int raises = 0;              // in this turn
    bool hasActed = false, isGone = false, keeps = false;
  };
  static constexpr int kHiddenSlot = -1;
  enum class Phase { Gathering, Seating, Playing, Keeping };

  void woke() override { m_isGathering = false; }
  void left(const Player&) override;
  bool mayLeave(const Player& guest) override;
  bool isBusy() const override { return !isGathering(); }

  void gather();
  void seatPlayers();
  void deal();
  void dealCards();
  void nextTurn();
  void tellCards();
  void askForChoice();
  void tellChoices(int nowCall) const;
  void beginBetting();
  void ask(int number);
  void heard(int number, const ZEZURARU_ROLL_ACK&);
  void tellAct(int number, const ZEZURARU_ROLL_ACK&, int32_t call, int next) const;
  ZEZURARU_ROLL_ACK sound(int number, const ZEZURARU_ROLL_ACK&) const;  // what the rules make of an answer
  bool isAmongGuests() const;
  ZEZURARU_ROLL_ACK guess(int number);
  void settle();
  void finish();

  int numberOf(const Seat&) const;  // in the hand, or -1
  Seat* seatOf(const Hand&) const;  // of a human who is still here
  std::set<int> humanChairs() const;
  int32_t owes(int number) const;
  int nextAfter(int number) const;  // who is to act, or kNobody
  int bestOpen() const;
  Cards openCards(int number) const;
  template <class... A>
  void tell(uint8_t type, const A&... fields) const {
    for (const Hand& hand : m_hands)
      if (Seat* seat = seatOf(hand)) seat->reply(type, fields...);
  }

  const LobbyInfo& m_level;
  Phase m_phase = Phase::Gathering;
  bool m_isGathering = false;
  std::set<uint32_t> m_waiting;
  uint32_t m_number = 0;
  std::vector<Hand> m_hands;
  Stakes m_stakes;
  int m_turn = 0, m_asked = kNobody;
  int m_foldWinner = -1;  // who may show his card
  std::string m_wish;     // of the hand that runs
  Answers<bool> m_ready{*this}, m_keep{*this};
  Answers<ZEZURARU_ROLL_ACK> m_bets{*this};
  Answers<int> m_choices{*this};
};

}  // namespace backend::stud
