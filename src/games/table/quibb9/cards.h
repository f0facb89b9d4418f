#pragma once

#include "games/table/quibb9/check_call.h"
#include "games/table/quibb9/seats.h"

namespace Quibb9 {

class Q9_PokerMgr;

// One card on the table, face down until its front is shown.
class Q9_PokerBaseCtrl : public Component {
 public:
  Ref<Image> m_PokerBack, m_PokerFront;
  void Set(uint8_t card);  // none paints nothing
  void ShowPokerFront() { m_PokerFront->object().setActive(true); }
  FIELDS(m_PokerBack, m_PokerFront)

 protected:
  void onCreate() override { m_PokerFront->object().setActive(false); }
};

// The cards of one seat, or of the banker, and how they are turned up.
class Q9_PokerAnimCtrl : public Component {
 public:
  enum State { None, Open, Close };  // Close: a card has come since it was turned up
  Ref<Q9_PokerMgr> cards;
  Ref<Q9_SeatCtrl> seat;

  void AddPoker(Ref<Q9_PokerBaseCtrl>);
  void ShowOwnPoker(const Cards&);
  void ShowOtherPoker(const Cards&);
  void OpenCallPoker(const Cards&);
  void GoDown();
  bool hasAll(const Cards& faces) const { return m_PokerList.size() >= (faces[2] == kNoCard ? 2u : 3u); }
  bool FinalPokeProtect(const Cards&);  // cards that are missing are laid, open; true: it had to
  void Reset();
  State state() const { return m_State; }
  const std::vector<Ref<Q9_PokerBaseCtrl>>& list() const { return m_PokerList; }
  FIELDS(cards, seat)

 protected:
  void onCreate() override { m_OriPos = object().pos(); }

 private:
  void paint(const Cards&);
  void clear();
  void showTag();
  Routine turnOwn();
  Routine turnOther();
  Routine slideDown();

  std::vector<Ref<Q9_PokerBaseCtrl>> m_PokerList;
  State m_State = None;
  Vec3 m_OriPos;
};

// All cards of a round: dealt seat by seat, a third one for who calls, and everything open at the draw.
class Q9_PokerMgr : public Component {
 public:
  struct Places {  // of the first, second and third card
    std::vector<float> dealX, dealTurn;
    std::vector<Vec3> rest;  // x, y and the turn
    FIELDS(sized(dealX, 3), sized(dealTurn, 3), sized(rest, 3))
  };
  Ref<Q9_GameClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<Q9_SeatMgr> seats;
  Ref<Q9_CheckCallPokeCtrl> m_CheckCallPokeCtrl;
  Ref<Object> m_PokerBase;                            // lies where the cards come from
  std::vector<Ref<Q9_PokerAnimCtrl>> m_PokerCtrlAry;  // by seat, the banker's last
  float m_fDealTime = 0.5f, m_fDealGap = 0.1f;
  Places own, others;
  Ref<Object> m_CallLightObj, m_BankerPos;  // the light points from the banker to who decides
  std::vector<Ref<Object>> m_PlayerPos;
  Event<> dealt, firstShown, callOver, drawn;

  void Deal();
  void FirstShow();
  void ShowCallLight(int32_t seat);
  void SelfCall();
  void OtherCall();
  void Draw() { start(DrawHandle()); }
  bool hasAll(const PlayerCallInfo& info) const { return holder(info.m_iSeatID).hasAll(info.m_PlayerPoke); }
  void ShowResultAnim(const PlayerCallInfo&);
  void CleanAllPoker();
  void PokerNumErrorProtect(int round, int32_t seat);
  const Places& placesOf(int32_t seat) const { return seat == client->data.m_iMySeatId ? own : others; }
  FIELDS(client, sounds, seats, m_CheckCallPokeCtrl, m_PokerBase, sized(m_PokerCtrlAry, Q9_Protocol::kSeats + 1),
         m_fDealTime, m_fDealGap, own, others, m_CallLightObj, m_BankerPos, sized(m_PlayerPos, Q9_Protocol::kSeats))

 protected:
  void onCreate() override;

 private:
  Q9_PokerAnimCtrl& holder(int32_t seat) const { return *m_PokerCtrlAry.at(size_t(seat)); }
  Ref<Object> makeCard(int32_t seat);
  void CreatePokerAndDeal(int round, int32_t seat);
  void ShowOwnPoker();
  void OnCheckCallPokeAnimFinish();
  Routine DealHandle();
  Routine DrawHandle();
  bool m_bIsSelfCall = false;  // the player's decision has been shown
};

}  // namespace Quibb9
