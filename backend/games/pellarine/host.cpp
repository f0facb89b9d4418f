#include "backend/core/bet_results.h"
#include "backend/rooms/timed_room.h"
#include "backend/table/table_host.h"
#include "games/table/pellarine/rules/avatars.h"
#include "pays.h"

namespace backend::pellarine {
namespace {

using P = PellarineProtocol;
using ::pellarine::avatars;
const std::vector<int32_t> levels{100, 500, 1000, 5000, 10000, 50000}, minBets{100, 100, 100},
    maxBets{5000, 100000, 20000};

// Nine seats round a bowl. Between the close and the throw the highest bettor sets the faces with which the dice are
// thrown, which changes nothing about their chances. Now and then a die splits, or one jumps out and all win.
class Table : public TimedRoom<Pellarine_DrawingInfo> {
 public:
  struct Career {  // of one player
    Pellarine_Achievement done{0, 0, {0, 0, 0}, {0, 0, 0, 0, 0, 0}, {}};
    int32_t avatar = 0;
  };
  explicit Table(Site site) : TimedRoom(site, rulesOf()) {}

  std::map<uint32_t, Career> careers;
  int16_t chosen = 0;

  bool takesBets() const { return phase() == Phase::Betting || !m_hasCalledChooser; }
  bool isChooser(const Seat& seat) const { return playerAt(seat).chair == m_chooser; }

  Pellarine_RecordInfo record() const {
    Pellarine_RecordInfo record;
    for (auto past = history().rbegin(); past != history().rend(); ++past)
      record.m_vecLastHis.push_back(past->m_iResultType == P::AllWin ? 0 : int16_t(table::sortedThrow(past->m_iDice)));
    return record;
  }

  Pellarine_Seats seating() {
    Pellarine_Seats all;
    for (int32_t chair = 0; chair < chairs(); ++chair) all.push_back({.m_iSeatID = chair});
    for (const auto& [chair, player] : players()) {
      if (!player.seat && !careers.contains(player.id)) careers[player.id].avatar = roll(chance(), avatars().size());
      const Career& career = careers[player.id];
      all[size_t(chair)] = {chair,
                            player.nickname,
                            int32_t(player.purse->credit()),
                            career.avatar,
                            leaderBoard(*this, player.id).m_stMyRanking.m_iRank,
                            career.done.m_vecHisRanking};
    }
    return all;
  }

  const Pellarine_Achievement& achievement(uint32_t playerId) {
    Pellarine_Achievement& done = careers[playerId].done;
    done.m_vecAvailableAvatar.resize(avatars().size());
    for (size_t id = 0; id < avatars().size(); ++id)
      done.m_vecAvailableAvatar[id] |= avatars()[id].progress(done) >= avatars()[id].target;
    return done;
  }

  void say(int chair, int32_t emoji) {
    broadcast(P::CHAT, std::vector<Pellarine_ChatInfo>{{0, seating()[size_t(chair)], emoji}});
  }

 private:
  static Rules rulesOf() {
    Rules rules{.seating = {.chairs = P::kSeats, .guests = 6},
                .chips = {100, 100, 200, 500},
                .waiting = 1,
                .betting = 20,
                .drawing = 11,
                .result = 10,
                .history = 100,
                .pastRounds = 43,
                .leastToJoin = 6};  // who comes too late to send a final bet hears of the next round first
    for (int area = 0; area < P::kAreas; ++area) {
      const size_t kind = size_t(P::limitClassOf(area));
      rules.areas.push_back({minBets[kind], maxBets[kind], kind == P::BET_LIMIT_SINGLE ? 6 : 1});
    }
    return rules;
  }

  // --- the draw

  std::vector<int> anyFaces() { return {between(chance(), 1, 6), between(chance(), 1, 6), between(chance(), 1, 6)}; }

  // A tester's wish is "dice", the faces, and "!" if all shall win.
  Pellarine_DrawingInfo draw(std::string_view special) override {
    std::vector<int> faces = anyFaces();
    const double luck = special.empty() ? fraction(chance()) : 1;
    const bool allWin = special == "allwin" || special.ends_with('!') || luck < 0.005;
    if (special == "triple") faces.assign(3, faces[0]);
    if (special == "split" || (!allWin && luck < 0.025)) faces.push_back((faces[2] + roll(chance(), 5)) % 6 + 1);
    if (special.starts_with("dice")) faces = table::facesOf(std::stoi(std::string(special.substr(4))));

    const bool splits = faces.size() == 4, isEven = splits && faces[2] + faces[3] == 7;
    Pellarine_DrawingInfo drawing{roll(chance(), P::kPaths),
                                  roll(chance(), P::kOppositeSplits) + (isEven ? 0 : P::kOppositeSplits),
                                  roll(chance(), 3),
                                  allWin   ? P::AllWin
                                  : splits ? P::SplitDie
                                           : P::Normal,
                                  int16_t(table::numberOf(faces)),
                                  {}};
    for (int area = 0; area < P::kAreas; ++area) drawing.m_WinFlag.push_back(oddsWon(area, faces, allWin) > 0);
    return drawing;
  }

  int64_t pays(int area, int64_t bet, const Pellarine_DrawingInfo& drawing) const override {
    const int32_t won = oddsWon(area, table::facesOf(drawing.m_iDice), drawing.m_iResultType == P::AllWin);
    return won ? bet * (won + 1) : 0;
  }

  // --- the phases

  double opened(Phase phase, double seconds) override {
    if (phase == Phase::Result) book();
    return phase == Phase::Closed ? callChooser() : seconds;
  }

  double callChooser() {
    constexpr int64_t kLeastToChoose = 2500;
    constexpr double kLastBets = 1.5, kPause = 0.5;
    m_hasCalledChooser = false;
    m_chooser = -1;
    int64_t highest = kLeastToChoose - 1;
    for (const auto& [chair, player] : players())
      if (const int64_t total = stakeOf(player.id).total(); total > highest) highest = total, m_chooser = chair;
    const int secs = m_chooser < 0 ? 2 : 9;
    chosen = int16_t(table::numberOf(anyFaces()));

    after(kLastBets, [=, this] {
      m_hasCalledChooser = true;
      for (Seat* seat : seats())
        seat->reply(P::GAME_CHOOSE_DICE,
                    Pellarine_DiceChoose{roundNumber(), m_chooser < 0 ? P::Banker : P::Player, secs * 1000, m_chooser,
                                         isChooser(*seat), seating(), chosen});
    });
    for (int second = 1; second < secs; ++second) after(kLastBets + second, [=, this] { relayChoice(secs - second); });
    after(kLastBets + secs, [this] { broadcast(P::GAME_STOP_CHOOSE_DICE, roundNumber()); });
    return kLastBets + secs + kPause;
  }

  void relayChoice(int32_t secondsLeft) {
    if (players().contains(m_chooser) && !players().at(m_chooser).seat && secondsLeft > 2) {
      std::vector<int> faces = table::facesOf(chosen);
      faces[size_t(roll(chance(), 3))] = between(chance(), 1, 6);
      chosen = int16_t(table::numberOf(faces));
    }
    broadcast(P::UPDATE_CHOOSE_DICE, roundNumber(), secondsLeft * 1000, seating(), chosen);
  }

  // A week lasts so many rounds here; its three leaders have a placing for good.
  void book() {
    constexpr uint32_t kWeek = 12;
    const auto add = [](int32_t& sum, int64_t more) { sum = int32_t(std::min<int64_t>(sum + more, INT32_MAX)); };
    for (const auto& [id, stake] : stakes()) {
      Pellarine_Achievement& done = careers[id].done;
      add(done.m_iTotalBet, stake.total());
      add(done.m_iThisWeekTotalWin, stake.won());
      for (size_t single = 0; single < 6; ++single)
        done.m_vecBetFieldWinTimes[size_t(kFaceOfSingle[single] - 1)] += stake.wins[P::BET_ID_HULU + single] > 0;
    }
    const std::vector<Rank> ranks = ranking();
    for (size_t place = 0; roundNumber() % kWeek == 0 && place < std::min<size_t>(ranks.size(), 3); ++place)
      careers[ranks[place].id].done.m_vecHisRanking[place] += ranks[place].won > 0;
  }

  template <class Info>
  std::vector<Info> bySeat(Amounts Stake::* list) const {
    std::vector<Info> all;
    for (const auto& [chair, player] : players()) {
      const Amounts amounts = stakeOf(player.id).*list;
      all.push_back(
          {chair, int32_t(std::accumulate(amounts.begin(), amounts.end(), int64_t{0})), amountsAs<int32_t>(amounts)});
    }
    return all;
  }

  void tell(Seat& seat, Phase phase) override {
    const uint32_t id = seat.playerId();
    if (phase == Phase::Betting)
      seat.reply(P::GAME_BETTING, Pellarine_GameBetting{roundNumber(), millisecondsLeft(), record(), seating(),
                                                        leaderBoard(*this, id), achievement(id)});
    if (phase == Phase::Closed) seat.reply(P::GAME_STOP_BETTING, roundNumber());
    if (phase == Phase::Drawing) seat.reply(P::GAME_DRAWING, roundNumber(), outcome(), chosen, int32_t(0), seating());
    if (phase == Phase::Result)
      seat.reply(P::GAME_RESULTING, roundNumber(), int32_t(stakeOf(id).won()), amountsAs<int32_t>(stakeOf(id).wins),
                 seating(), bySeat<Pellarine_PlayerWinInfo>(&Stake::wins));
  }

  void tellBets(Seat& seat) override {
    seat.reply(P::UPDATE_BET_STATE, roundNumber(), millisecondsLeft(), seating(),
               bySeat<Pellarine_PlayerBetInfo>(&Stake::bets));
  }

  void woke() override {
    TimedRoom::woke();
    every(7, [this] {
      if (const Player who = oneOf(chance(), players()).second; !who.seat) say(who.chair, roll(chance(), P::kEmojis));
    });
  }

  int m_chooser = -1;  // the chair; none: the banker
  bool m_hasCalledChooser = false;
};

class Host : public TableHost {
 public:
  using TableHost::TableHost;

  void joined() override {
    table::ThemeInfo theme = themeInfo(*roomsOf<Table>(m_seat)[0]);
    theme.m_vecMinBet = minBets, theme.m_vecMaxBet = maxBets, theme.m_vec_iBetLevel = levels;
    m_seat.reply(P::JOIN_LOBBY_COMPLETE, int32_t(P::JOIN_LOBBY_SUCCESS), theme);
  }

  void command(Message& in) override {
    constexpr double kThrowTime = 8.6, kClearingTime = 1;
    if (in.type == P::JOIN_ROOM) return enter(in);
    if (!bettingRoom()) return;
    switch (in.type) {
      case P::BET:
        return bet(in);
      case P::CHOOSE_DICE:
        return choose(in);
      case P::GAME_DRAWING:
        return shownAfter(kThrowTime, in.read<uint32_t>(), Table::Phase::Drawing);
      case P::GAME_RESULTING: {  // a loser is done before the others' chips are paid
        const bool hasWon = room().stakeOf(m_seat.playerId()).won() > 0;
        return shownAfter(hasWon ? kClearingTime : kClearingTime + 3, in.read<uint32_t>(), Table::Phase::Result);
      }
      case P::CHEAT:
        return cheat(in);
      case P::CHAT:
        return room().say(room().playerAt(m_seat).chair, std::get<1>(in.read<int32_t, int32_t>()));
      case P::UPDATE_AVATAR:
        if (const int32_t id = in.i32(); table::entryOf(room().achievement(m_seat.playerId()).m_vecAvailableAvatar, id))
          room().careers[m_seat.playerId()].avatar = id;
    }
  }

  std::optional<Frame> nextRequest() override {
    if (!bettingRoom()) return frameOf(P::JOIN_ROOM, int32_t(10));
    const auto bets = room().plainBet(m_seat);
    if (!bets) return {};
    return frameOf(P::BET, room().roundNumber(), int32_t(std::ranges::max(*bets)), int32_t(table::BET_REQ_TYPE_FINAL),
                   amountsAs<uint32_t>(*bets));
  }

 private:
  Table& room() const { return static_cast<Table&>(*bettingRoom()); }

  void enter(Message& in) {
    in.i32();
    Table& room = enterAny<Table>(m_seat);
    const uint32_t id = m_seat.playerId();
    m_seat.reply(P::JOIN_ROOM, int32_t(P::PLAYER_JOINROOM_SUCCESS),
                 Pellarine_JoinRoomAck{room.roundNumber(), room.number(), room.playerAt(m_seat).chair, room.record(),
                                       odds, room.seating(), leaderBoard(room, id), room.achievement(id), 0});
    room.catchUp(m_seat);
  }

  // Only the final bet is answered: the client takes the first answer for the last word.
  void bet(Message& in) {
    const auto [round, total, type, bets] = in.read<uint32_t, int32_t, int32_t, std::vector<uint32_t>>();
    const Refusal refusal = room().takesBets() ? takeBets(round, type, amountsAs<int64_t>(bets)) : Refusal::OutOfPhase;
    const Table::Stake stake = room().stakeOf(m_seat.playerId());
    if (type == table::BET_REQ_TYPE_FINAL)
      m_seat.reply(P::BET, int32_t(betResultOf(refusal)), round, type, int32_t(stake.total()),
                   amountsAs<int32_t>(stake.bets));
  }

  void choose(Message& in) {
    const auto [round, type, dice] = in.read<uint32_t, int32_t, int16_t>();
    const bool isRight = round == room().roundNumber() && table::isThrow(dice);
    if (isRight && room().isChooser(m_seat)) room().chosen = dice;
    m_seat.reply(P::CHOOSE_DICE, int32_t(isRight), round, type, int8_t(room().isChooser(m_seat)), room().chosen);
  }

  void cheat(Message& in) {
    const auto [allWin, dice] = in.read<int32_t, int16_t>();
    const bool canBe = table::isThrow(dice) || (!allWin && table::isThrow(dice, 4));
    if (canBe) m_seat.wish = "dice" + std::to_string(dice) + (allWin ? "!" : "");
    m_seat.reply(P::CHEAT, int32_t(canBe ? 1 : 2), allWin);
  }
};

const bool isHosted = addGame({.name = P::kGameName,
                               .kind = "Casino",
                               .themes = {{"PX_Pellarine_01", {.minBet = 100, .maxBet = 200000, .isMoney = true}}},
                               .deals = {"triple", "split", "allwin"},
                               .host = hostOf<Host>,
                               .title = "Pellarine"});

}  // namespace
}  // namespace backend::pellarine
