#include "games/table/stud/game_app.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "entry/loading/loading_bar.h"

REGISTER_COMPONENT(stud::GameApp)

namespace stud {

using plexaslib::GameErrorCode;

namespace {

void check(bool isSound) {
  if (!isSound) throw Error("this does not fit the table");
}

bool areCards(const Cards& cards) {
  return std::ranges::all_of(cards, [](int8_t card) { return isCard(card) || card == kHidden; });
}

// A list by seat that is longer or shorter than the table. Who is missing has shown nothing.
Cards cardsOf(Cards cards, int people) {
  cards.resize(size_t(people), kHidden);
  return cards;
}

}  // namespace

void GameApp::onStart() {
  link->rules.ignoresRefusals = true;
  link->admits = {this, [this](uint8_t type) {  // a hand is read only where a table was named
    return m_people > 0 || type < ZEZURARU_G2U_1ST_CARD_ACK || type > ZEZURARU_G2U_FINISH_KEEP;
  }};
  link->on<ZEZURARU_JOIN_LOBBY_COMPLETE>(ZEZURARU_G2U_JOIN_LOBBY_COMPLETE,
                                         {this, [this](const ZEZURARU_JOIN_LOBBY_COMPLETE& record) {
    check(!record.m_vLobbyList.empty());
    for (const LobbyInfo& one : record.m_vLobbyList) check(one.m_vTimeSet.size() >= kTurns);
    lobby = record;
    entered();
  }}).refused({this, [this](int32_t) { link->leaveFor(GameErrorCode::JOINGAME_GAME_SERVER_BAD_REJECTION); }});
  link->on<ZEZURARU_GAME_INFO_ACK>(ZEZURARU_G2U_GAME_INFO_ACK, {this, &GameApp::takeTable})
      .refused({this, [this](int32_t result) { later({this, [this, result] { joinResult = result; }}); }});

  link->on<ZEZURARU_1ST_CARD_ACK>(ZEZURARU_G2U_1ST_CARD_ACK, {this, [this](const ZEZURARU_1ST_CARD_ACK& ack) {
    check(areCards(ack.m_vGet1StCard) && isCard(ack.m_cSelfOpe));
    takeCards(0, {true, cardsOf(ack.m_vGet1StCard, m_people), ack.m_cSelfOpe, ack.m_cNowCall, {}, {}});
  }});
  for (const int turn : {1, 2})
    link->on<ZEZURARU_NEXT_CARD>(ofTurn(ZEZURARU_G2U_1ST_CARD_ACK, turn),
                                 {this, [this, turn](const ZEZURARU_NEXT_CARD& ack) {
      check(areCards(ack.m_vGetCard));
      takeCards(turn, {true, cardsOf(ack.m_vGetCard, m_people), kHidden, ack.m_cNowCall, {}, {}});
    }});
  link->on<ZEZURARU_4TH_CARD>(ZEZURARU_G2U_4TH_CARD, {this, [this](const ZEZURARU_4TH_CARD& ack) {
    check(isCard(ack.m_vGet4THCard));
    takeCards(3, {true, {}, ack.m_vGet4THCard, kNobody, {}, {}, ack.m_cCardType});
  }});
  for (int turn = 0; turn < kTurns; ++turn)
    link->on<ZEZURARU_ROLL_REQ>(ofTurn(ZEZURARU_G2U_1ST_ROLL_REQ, turn),
                                {this, [this, turn](const ZEZURARU_ROLL_REQ& ask) {
      later({this, [this, turn, ask] { turns[size_t(turn)].request = ask; }});
    }}).head(&CommandHead::none);
  for (int turn = 0; turn < kTurns - 1; ++turn)
    link->on<ZEZURARU_ROLL_UPDATA>(
        ofTurn(ZEZURARU_G2U_1ST_ROLL_UPDATA, turn),
        {this, [this, turn](const ZEZURARU_ROLL_UPDATA& update) { takeUpdate(turn, update); }});
  link->on<ZEZURARU_4TH_ROLL_UPDATA>(
      ZEZURARU_G2U_4TH_ROLL_UPDATA,
      {this, [this](const ZEZURARU_4TH_ROLL_UPDATA& record) { takeUpdate(kTurns - 1, record.update); }});
  link->on<ZEZURARU_4TH_CHOSE_CARD_UPDATA>(ZEZURARU_G2U_4TH_CHOSE_CARD_UPDATA, {this, &GameApp::takeChoice});
  link->on<ZEZURARU_SETTLE>(ZEZURARU_G2U_SETTLE, {this, &GameApp::takeSettle});
  link->onRaw(ZEZURARU_G2U_FINISH_KEEP,
              {this, [this](GameLink::Command&) { later({this, [this] { beRecvFinishKeep = true; }}); }});

  // --- heard at once
  link->onRaw(ZEZURARU_G2U_LEAVE_ACK, {this, [this](GameLink::Command&) { beRecvLeaveRoomAck = true; }});
  link->on<ZEZURARU_SHOWCARD_ACK>(ZEZURARU_G2U_SHOWCARD_ACK, {this, [this](const ZEZURARU_SHOWCARD_ACK& ack) {
    check(ack.m_cWhichOne < m_people && isCard(ack.m_cCard));
    cardShown(ack);
  }}).head(&CommandHead::none);
  link->on<ZEZURARU_RECOVER_INFO>(ZEZURARU_G2U_RECOVER_INFO, {this, [this](const ZEZURARU_RECOVER_INFO& info) {
    beNeedRecover = info.m_cNeedRecover == 1;
  }}).head(&CommandHead::none);
  link->onRaw(ZEZURARU_G2U_ALIVE_REQ, {this, [this](GameLink::Command&) { link->send(ZEZURARU_U2G_ALIVE_ACK); }});
  for (const auto& [type, code] : {std::pair{ZEZURARU_G2U_CHARGE_ACK, GameErrorCode::BET_ERROR},
                                   {ZEZURARU_G2U_KICK_OUT, GameErrorCode::SERVER_KICKOUT},
                                   {ZEZURARU_G2U_PLAYER_JOIN_GAME_FAIL, GameErrorCode::SERVER_KICKOUT}})
    link->onRaw(type, {this, [this, code](GameLink::Command&) { link->leaveFor(int32_t(code)); }});

  m_cheatPanel->chosen.set({this, [this](int32_t key) {
    if (key >= 0) link->send(ZEZURARU_U2G_CHEAT_REQ, key);  // the first line is the version
  }});
  link->open(kGameID, kGameName);
}

void GameApp::takeTable(const ZEZURARU_GAME_INFO_ACK& told) {
  const auto people = size_t(told.m_iPeople);
  check(people >= 2 && people <= kSeats && size_t(told.m_iSortID) < people &&
        size_t(told.m_iLobbyNo) < lobby.m_vLobbyList.size());
  m_people = told.m_iPeople;
  ZEZURARU_GAME_INFO_ACK record = told;
  for (Ints* list : {&record.m_vIconNo, &record.m_vNameNo, &record.m_iBringCoin}) list->resize(people);
  later({this, [this, record] {
    table = record;
    joinResult = 0;
  }});
}

void GameApp::takeCards(int number, const Turn& turn) {
  later({this, [this, number, turn] { turns[size_t(number)] = turn; }});
}

void GameApp::takeUpdate(int turn, const ZEZURARU_ROLL_UPDATA& update) {
  check(update.m_cLastCall < m_people && (update.m_cNowCall < m_people || update.m_cNowCall == kNobody));
  later({this, [this, turn, update] { turns[size_t(turn)].update = update; }});
}

void GameApp::takeChoice(const ZEZURARU_4TH_CHOSE_CARD_UPDATA& update) {
  check(areCards(update.m_cChoseCard) && (update.m_cNowCall < m_people || update.m_cNowCall == kNobody));
  later({this,
         [this, cards = cardsOf(update.m_cChoseCard, m_people), next = update.m_cNowCall] { choice = {cards, next}; }});
}

void GameApp::takeSettle(const ZEZURARU_SETTLE& told) {
  const auto people = size_t(m_people);
  check(areCards(told.m_vSelfOpe));
  ZEZURARU_SETTLE record = told;
  record.m_vSelfOpe = cardsOf(told.m_vSelfOpe, m_people);
  record.m_vWinner.resize(people);
  for (Ints* list : {&record.m_vWinLose, &record.m_vWinValue, &record.m_vWinPerValue}) list->resize(people);
  record.m_vCardType.resize(people, PRIZE_NONE);
  later({this, [this, record] { settle = record; }});
}

void GameApp::processACommand() {
  const bool isPlaying = table && !settle;  // a rival may use all his time
  const float thinks = isPlaying ? float(std::ranges::max(level().m_vTimeSet)) : 0;
  if (!m_patience.isOn()) m_patience.await(longestSilence + thinks, Patience::kNever);
  if (m_patience.isOver()) return link->joinAnew();
  if (m_cmdQueue.empty()) return;
  m_patience.stop();
  LoadingBar::goesOn();
  const auto take = m_cmdQueue.front();
  m_cmdQueue.pop_front();
  take();
}

int GameApp::placeOf(int seat) const { return int(std::ranges::find(places, seat) - places.begin()); }

void GameApp::clearHand() {
  m_cmdQueue.clear();
  m_patience.stop();
  stakes = {};
  seats = {};
  turns = {};
  turnIndex = 0;
  beShowCarded = beRecvFinishKeep = false;
  choice.reset(), settle.reset();
}

}  // namespace stud
