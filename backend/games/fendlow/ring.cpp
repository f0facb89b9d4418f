#include "ring.h"

namespace backend::fendlow {
namespace {

constexpr double kAlone = 3, kEntrance = 5, kThinking = 12, kGrace = 2, kShowing = 9, kAsking = 10;
constexpr int kRake = 5;  // of 100 of the pot

uint8_t share(int part, int all) { return all ? uint8_t((100 * part + all / 2) / all) : 0; }

}  // namespace

PlayerInfo Career::info(const std::string& name) const {
  PlayerInfo info;
  info.m_sUserName = name;
  info.m_byteHeadImgID = settings[HeadImg];
  info.m_byteDefaultPunchList.assign(settings.begin() + PunchID01, settings.end());
  const int all = std::accumulate(thrown.begin(), thrown.end(), 0);
  info.m_PlayerStatistics = {settings[ShowsPunchRate], share(thrown[0], all),  share(thrown[1], all),
                             share(thrown[2], all),    settings[ShowsWinRate], share(won, matches)};
  return info;
}

// --- who is there

Career& Ring::careerOf(uint32_t playerId) const {
  auto& all = house().shared.get<std::map<uint32_t, Career>>(theme().name);
  const auto [found, isNew] = all.try_emplace(playerId);
  Career& career = found->second;
  const bool isGuest = std::ranges::any_of(
      players(), [&](const auto& taken) { return taken.second.id == playerId && !taken.second.seat; });
  if (isNew && isGuest) {
    career.settings[ShowsPunchRate] = career.settings[ShowsWinRate] = 1;
    career.settings[HeadImg] = uint8_t(roll(chance(), kHeads));
    for (int& thrown : career.thrown) thrown = between(chance(), 20, 60);
    career.matches = between(chance(), 40, 90);
    career.won = career.matches * between(chance(), 35, 65) / 100;
  }
  return career;
}

int Ring::chairOf(uint32_t playerId) const {
  for (int chair = 0; m_fights && chair < 2; ++chair)
    if (m_fighters[size_t(chair)].id == playerId) return chair;
  return -1;
}

bool Ring::suits(int32_t stake, int32_t length) const {
  return !m_fights && (humans() == 0 || (humans() == 1 && m_stake == stake && m_length == length));
}

void Ring::woke() {
  every(0.5, [this] { matchUp(); });
  every(1, [this] { tell(); });
  every(6, [this] {
    for (const auto& [chair, player] : players())
      if (m_fights && !player.seat && happens(chance(), 0.5)) say(chair, uint8_t(roll(chance(), kEmojis)));
  });
}

void Ring::left(const Player& player) {
  m_shown.forget(player.chair);
  m_again.forget(player.chair);
}

void Ring::say(int chair, uint8_t emoji) const {
  for (const auto& [other, player] : players())
    if (player.seat)
      player.seat->reply(Protocol::G2U_CHATINFO_ACK, int32_t(0),
                         ChatInfo{uint8_t(other != chair), emoji, m_fighters[size_t(chair)].name});
}

// --- what they are told

RoomStatus Ring::statusFor(int chair) const {
  const auto infoOf = [&](int whose) {
    const Fighter& f = m_fighters[size_t(whose)];
    PlayerInfo info = careerOf(f.id).info(f.name);
    if (whose != chair) info.m_byteDefaultPunchList.clear();
    const bool isOpen = m_state != WaitPunch || whose == chair;
    info.m_iWinRound = f.roundsWon;
    info.m_byteResult = isOpen ? f.punch : RandomPunch;
    info.m_byteContinue = f.wantsMore;
    info.m_byteWinRound = f.hasWonRound;
    info.m_iTotalWin = f.totalWin;
    info.m_byteIsConfirm = f.hasPunched;
    return info;
  };
  return {int32_t(std::max(0.0, std::ceil(m_ends - now()))),
          m_round,
          infoOf(1 - chair),
          infoOf(chair),
          m_state,
          uint8_t(roundsNeeded())};
}

void Ring::tell() const {
  if (!m_fights) return;
  for (Seat* seat : seats())
    if (const int chair = chairOf(seat->playerId()); chair >= 0)
      seat->reply(Protocol::G2U_GAME_UPDATE_ACK, int32_t(0), m_serial, statusFor(chair));
}

void Ring::begin(State state, double secs) {
  m_state = state;
  m_ends = now() + secs;
  tell();
}

// --- a match

void Ring::matchUp() {
  const bool isFull = players().size() == 2;
  if (m_fights || !isFull || !humans() || (humans() == 1 && now() - m_waitsSince < kAlone)) return;
  for (const auto& [chair, player] : players()) {
    m_fighters[size_t(chair)] = {.id = player.id, .name = player.nickname, .purse = player.purse};
    if (player.seat) continue;
    m_fighters[size_t(chair)].name = madeUpName(chance());  // the guest who has stayed is another rival now
    house().shared.get<std::map<uint32_t, Career>>(theme().name).erase(player.id);
  }
  if (takeStakes()) return beginMatch(kEntrance);
  for (Seat* seat : seats()) {
    if (seat->purse().check(m_stake) == Refusal::None) continue;
    leave(*seat);
    seat->reply(Protocol::G2U_JOIN_ROOM_ACK, int32_t(Protocol::ERR_NUM_PLAYER_MONEY_NOT_ENOUGH_BET));
  }
}

bool Ring::takeStakes() {
  for (Fighter& f : m_fighters)
    if (f.purse->check(m_stake) != Refusal::None) return false;
  for (Fighter& f : m_fighters) f.purse->charge(m_stake);
  return true;
}

void Ring::beginMatch(double entrance) {
  m_fights = true;
  m_round = 0;
  for (Fighter& f : m_fighters) f = {.id = f.id, .name = f.name, .purse = f.purse};
  m_wish.clear();
  for (Seat* seat : seats())
    if (!seat->wish.empty()) m_wish = std::exchange(seat->wish, {}), m_wisher = playerAt(*seat).chair;
  openRound(entrance);
}

Punch Ring::presetOf(int chair) const {
  const Functional& settings = careerOf(m_fighters[size_t(chair)].id).settings;
  const auto preset = Punch(settings[size_t(PunchID01 + (m_round - 1) % kPresets)]);
  return preset == RandomPunch ? Punch(between(chance(), Rock, Scissors)) : preset;
}

void Ring::openRound(double pause) {
  ++m_round;
  ++m_serial;
  for (Fighter& f : m_fighters) f.punch = RandomPunch, f.hasPunched = f.hasWonRound = false;
  begin(WaitPunch, kThinking + pause);
  const auto heard = [this](int chair, Punch punch) {
    m_fighters[size_t(chair)].punch = punch;
    m_fighters[size_t(chair)].hasPunched = true;
    tell();
  };
  m_punches.ask({0, 1}, {
                            .secs = kThinking + pause + kGrace,
                            .ofGuest = [this](const Player& guest) { return presetOf(guest.chair); },
                            .ofSilent = [this](int chair) { return presetOf(chair); },
                            .heard = heard,
                            .over = [this] { decide(); },
                            .leastPause = 2 + pause,
                            .mostPause = 7 + pause,
                        });
}

void Ring::punch(const Seat& seat, Punch punch) { m_punches.answer(playerAt(seat).chair, punch); }
void Ring::shown(const Seat& seat) { m_shown.answer(playerAt(seat).chair, true); }
void Ring::wantsMore(const Seat& seat, bool more) { m_again.answer(playerAt(seat).chair, more); }

void Ring::decide() {
  Fighter &wisher = m_fighters[size_t(m_wisher)], &other = m_fighters[size_t(1 - m_wisher)];
  if (m_wish == "draw")
    other.punch = wisher.punch, m_wish.clear();
  else if (!m_wish.empty())
    other.punch = m_wish == "lose" ? winnerOver(wisher.punch) : beatenBy(wisher.punch);

  for (int chair = 0; chair < 2; ++chair) {
    Fighter& f = m_fighters[size_t(chair)];
    f.hasWonRound = beatenBy(f.punch) == m_fighters[size_t(1 - chair)].punch;
    f.roundsWon += f.hasWonRound;
    ++careerOf(f.id).thrown[size_t(f.punch - Rock)];
  }
  begin(RoundEnd, kShowing);
  whenShown(&Ring::endMatch);
}

void Ring::whenShown(void (Ring::*next)()) {
  m_shown.ask({0, 1}, {
                          .secs = kShowing,
                          .ofGuest = [](const Player&) { return true; },
                          .ofSilent = [](int) { return true; },
                          .heard = [](int, bool) {},
                          .over = [this, next] { (this->*next)(); },
                      });
}

void Ring::endMatch() {
  const auto winner = std::ranges::find_if(m_fighters, [&](auto& f) { return f.roundsWon == roundsNeeded(); });
  if (winner == m_fighters.end()) return openRound(0);
  winner->totalWin = 2 * m_stake * (100 - kRake) / 100;
  winner->purse->owe(winner->totalWin);
  ++careerOf(winner->id).won;
  for (Fighter& f : m_fighters) {
    ++careerOf(f.id).matches;
    f.purse->settle();
  }
  begin(GameEnd, kShowing);
  whenShown(&Ring::askForMore);
}

void Ring::askForMore() {
  begin(Continue, kAsking);
  const auto heard = [this](int chair, bool more) {
    m_fighters[size_t(chair)].wantsMore = more;
    tell();
    if (more) return;
    m_again.drop();
    after(1.5, [this] { part(); });  // the other one sees it
  };
  const auto goOn = [this] {
    if (!takeStakes()) return part();
    after(1, [this] { beginMatch(0); });
  };
  m_again.ask({0, 1}, {
                          .secs = kAsking,
                          .ofGuest = [this](const Player&) { return happens(chance(), 0.8); },
                          .ofSilent = [](int) { return false; },
                          .heard = heard,
                          .over = goOn,
                          .leastPause = 1.5,
                          .mostPause = 4,
                      });
}

void Ring::part() {
  begin(GameOver, 0);
  m_fights = false;
  for (Seat* seat : seats()) leave(*seat);
  restIfEmpty();
}

}  // namespace backend::fendlow
