#include "games/test/bad_line.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <ranges>
#include <set>

#include "app/main/game_app.h"
#include "engine/engine.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "net/transport/line.h"

namespace {

constexpr const char* kAside = "aside";
constexpr double kLong = 15;  // seconds, for a round

bool isInLobby() { return scene::current() == "Lobby3_1"; }

}  // namespace

BadLine::BadLine(GameVisit& visit, const GamePlayer& player) : m_visit(visit), m_player(player) {
  const double slow = std::exchange(visit.frame, 1 / 30.);  // other tests play them at a slow phone's rate
  for (const std::string& deal : player.deals) {
    const size_t from = m_server.journal().size();
    const double begun = Clock::real();
    const int64_t bet = m_server.books().bet;
    visit.play(deal);
    const auto [known, isNew] = m_rounds.try_emplace(deal);
    if (!isNew) continue;  // a later one may begin with what the round before has left
    Round& round = known->second;
    round.bet = m_server.books().bet - bet;
    round.lasts = Clock::real() - begun;
    const auto journal = m_server.journal();
    std::map<std::string, int> counts;
    for (size_t i = from; i < journal.size(); ++i)
      if (journal[i].key.starts_with("game>")) round.messages.push_back({journal[i].key, ++counts[journal[i].key]});
  }
  visit.frame = slow;
}

// --- a trial

void BadLine::tryOut(const std::string& trouble, Callback<void()> round) {
  const char* wanted = std::getenv("TRIAL");
  if (wanted && trouble.find(wanted) == std::string::npos) return;
  if (!m_visit.rests()) comeBack();
  m_read.clear();
  d.toleratesFailures = true;
  std::string fault;
  try {
    round();
    m_server.tell("clear");
    m_visit.run(8);  // a slow phone takes so long to read all that has waited
    playUntil("the game to rest", [this] { return m_visit.rests(); }, m_player.longestRound);
    m_visit.expectCredit();
    const std::string& usual = m_player.deals.front();
    if (m_rounds[usual].lasts < kLong) m_visit.play(usual);  // else the next trial shows whether it can be played
  } catch (const std::exception& e) {
    fault = e.what();
    m_server.tell("clear");
    m_visit.run(5);  // a game that ends may look as if it rested
  }
  d.toleratesFailures = false;
  if (std::getenv("BAD_LINE")) {
    std::string line =
        text::format("{0} | {1} | {2} {3}", {m_player.name, trouble, fault.empty() ? "ok" : fault, m_read});
    std::ranges::replace(line, '\n', ' ');
    std::puts(line.c_str());
    std::fflush(stdout);
  }
  EXPECT_EQ(fault, "") << trouble << "; the player has read: " << m_read;
}

void BadLine::tryOut(const Trouble& t) {
  const std::string round = t.deal.empty() ? "sitting out" : '"' + t.deal + '"';
  const std::string what = t.what == kAside ? text::format("{0} s aside", {t.seconds}) : t.what;
  const char* when = t.when == When::With ? "with" : "after";
  tryOut(text::format("{0}, {1} {2} the {3}. {4}", {round, what, when, t.message.nth, t.message.key}), [&] {
    playWith(t);
    if (t.what == "drop") playWith(t);  // and once more
  });
}

void BadLine::live() {
  m_visit.run(0.5);
  if (const std::string message = m_visit.confirmMessage(); !message.empty())
    m_read += "[" + message + "]";
  else if (scene::find("LoadingGame"))
    tapFirst(d, {"LoadingGame/Rooms/Classic"});
  else
    playOn(d, m_player);
}

void BadLine::playUntil(const std::string& what, Callback<bool()> over, double limit) {
  for (const double end = Clock::real() + limit; !over(); live()) {
    if (isInLobby()) throw Error("thrown out");
    if (Clock::real() > end) throw Error(text::format("waits {0:F0} s in vain for {1}", {limit, what}));
  }
}

// By chance a slot's may bring a special one, and so may the next at a table.
double BadLine::longestRound(const std::string& deal) {
  if (!m_player.isTimed) return m_player.longestRound;
  double special = 0;
  for (const auto& [name, round] : m_rounds) special = std::max(special, round.lasts);
  return m_rounds[deal].lasts + special + 40;
}

// The servers go on, and the client's next frame is there when the player takes the phone up again.
void BadLine::putAside(double seconds) {
  host::paused(true);
  m_server.time(Clock::real() + seconds);
  Loop::frame(seconds);
  host::paused(false);
}

void BadLine::playWith(const Trouble& t) {
  const double longest = longestRound(t.deal.empty() ? m_player.deals.front() : t.deal);
  const int before = m_server.count(t.message.key);
  const int due = t.when == When::With ? t.message.nth - 1 : t.message.nth;  // as many have come when it is made
  bool isMade = false, wasBusy = false;
  const auto hasMet = [&] {
    const int come = m_server.count(t.message.key) - before;
    if (!isMade && come >= due) {
      isMade = true;
      if (t.what == kAside)
        putAside(t.seconds);
      else
        m_server.tell(t.when == When::With ? "fault " + t.message.key + " 1 " + t.what : t.what);
    }
    wasBusy = wasBusy || !m_visit.rests();
    return come >= t.message.nth || (wasBusy && m_visit.rests());  // another round may lack the message
  };
  hasMet();
  if (!t.deal.empty()) {
    m_server.deal(t.deal);
    m_player.begin(d);
  }
  playUntil("the trouble", hasMet, longest);
  if (t.what != kAside)
    playUntil("its end", [end = Clock::real() + t.seconds] { return Clock::real() > end; }, t.seconds + 1);
  if (m_player.isTimed) playUntil("the round to go on", [this] { return !m_visit.rests(); }, longest);
  playUntil("the game to rest", [this] { return m_visit.rests(); }, longest);
}

// Into the game again, whatever has become of it.
void BadLine::comeBack() {
  const bool toleratedFailures = std::exchange(d.toleratesFailures, true);
  for (const double end = Clock::real() + 400; Clock::real() < end && !isInLobby() && !m_visit.rests();) live();
  if (!isInLobby()) m_visit.leave();
  m_visit.run(3);
  m_visit.enter(m_player);
  d.toleratesFailures = toleratedFailures;
}

// --- the trials

void BadLine::trySilence() {
  constexpr std::array kSilences = {20, 35, 8, 60};
  const char* extent = std::getenv("BAD_LINE");
  const bool triesAll = extent && extent == std::string_view("all");
  std::set<std::string> known;
  size_t next = 0;
  for (const std::string& deal : m_player.deals) {
    const std::vector<Message>& messages = m_rounds[deal].messages;
    std::vector<Message> tried;
    for (const Message& message : messages)
      if (message.nth == 1 && (triesAll || known.insert(message.key).second)) tried.push_back(message);
    const bool isNew = !tried.empty();  // else one trial in its middle will do
    if (!isNew && !messages.empty()) tried.push_back(messages[messages.size() / 2]);
    const bool maySitOut = m_player.isTimed && deal == m_player.deals.front();
    for (const Message& message : tried)
      for (size_t i = triesAll ? 0 : kSilences.size() - 1; i < kSilences.size(); ++i, ++next) {
        const int seconds = kSilences[next % kSilences.size()];
        const std::string silence = "silence " + std::to_string(seconds);
        const bool isOdd = (next + next / 4) % 2;  // so that each length comes with both
        if (triesAll || isNew || isOdd) tryOut({deal, message, When::With, silence, seconds});
        if (triesAll || (isNew && isOdd)) tryOut({deal, message, When::After, silence, seconds});
        if (triesAll || !isOdd) tryOut({deal, message, When::After, kAside, seconds});
        if (maySitOut && (triesAll || isOdd)) tryOut({"", message, When::With, silence, seconds});
      }
  }
}

void BadLine::tryDeadConnections() {
  constexpr double kNoticed = Line::kDoubt + 3, kWayBack = 10;  // seconds, the latter with the network there
  const auto bets = m_rounds | std::views::values | std::views::transform(&Round::bet);
  const int64_t dearest = std::ranges::max(bets);
  const bool isFixed = std::ranges::min(bets) == dearest;  // among cards it may be what was lost
  for (const std::string& deal : {m_player.deals.front(), m_player.deals.back()})
    for (const int silence : {0, 60})
      tryOut(text::format("\"{0}\", the connections are dead, and all is silent for {1} s", {deal, silence}), [&] {
        const auto& messages = m_rounds[deal].messages;
        const std::string& middle = messages.at(messages.size() / 2).key;
        const int64_t bet = m_server.books().bet;
        const int come = m_server.count(middle);
        m_server.deal(deal);
        m_player.begin(d);
        playUntil("its middle", [&] { return m_server.count(middle) > come; }, longestRound(deal));
        m_server.tell("strand 1000");
        m_server.tell("silence " + std::to_string(silence));
        const auto hasComeBack = [wasAway = false]() mutable {
          const bool isLoading = bool(scene::find("LoadingGame"));
          wasAway |= isLoading;
          return wasAway && !isLoading && GameApp::isGameReady();
        };
        playUntil("play to go on", hasComeBack, std::max<double>(silence, kNoticed) + kWayBack);
        playUntil("the game to rest", [this] { return m_visit.rests(); }, longestRound(deal));
        if (isFixed && m_server.books().bet > bet + dearest) throw Error("the bet was paid twice");
      });
}

void BadLine::trySlowness() {
  for (const std::string& deal : {m_player.deals.front(), m_player.deals.back()})
    tryOut(text::format("\"{0}\", all comes 3 s late", {deal}), [&] {
      const double longest = longestRound(deal);
      m_server.tell("delay 3");
      m_server.deal(deal);
      m_player.begin(d);
      playUntil("the round to begin", [this] { return !m_visit.rests(); }, longest);
      playUntil("its end", [this] { return m_visit.rests(); }, longest);
    });
}

void BadLine::tryLateAndLostMessages() {
  const std::string& deal = m_player.deals.front();
  for (const Message& message : m_rounds[deal].messages) {
    if (message.nth != 1) continue;
    tryOut({deal, message, When::With, "delay 4", 4});
    tryOut({deal, message, When::With, "drop"});
  }
}

void BadLine::tryNewMoney() {
  for (const std::string& deal : {m_player.deals.front(), m_player.deals.back()}) {
    const auto& messages = m_rounds[deal].messages;
    tryOut({deal, messages.at(messages.size() / 2), When::After, "money +5000"});
  }
}
