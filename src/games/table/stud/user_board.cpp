#include "games/table/stud/user_board.h"

#include <algorithm>
#include <cmath>

#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "net/client/user_client.h"

REGISTER_COMPONENT(stud::UserBoardCtl)

namespace stud {
namespace {

constexpr std::array<std::array<std::string_view, 8>, 4> NAME_ID{
    {{"Rosie", "Pearl", "Nell", "Ivy", "Marge", "Tess", "Wilma", "Coral"},
     {"Bruno", "Otto", "Gus", "Hank", "Mick", "Sal", "Rocco", "Finn"},
     {"Old Pete", "Salty", "Skipper", "Grey Bill", "Uncle Abe", "Pops", "Barnacle", "Gramps"},
     {"Tommy", "Jonah", "Pip", "Skip", "Archie", "Nico", "Ollie", "Scout"}}};

constexpr Color kPlain{1, 1, 1, 1}, kBetRaise{1, 0.72f, 0.3f, 1}, kCallCheck{0.55f, 0.95f, 0.75f, 1},
    kShowHand{1, 0.4f, 0.45f, 1}, kFold{0.75f, 0.72f, 0.7f, 1}, kMoney{1, 0.88f, 0.45f, 1};

}  // namespace

void UserBoardCtl::onCreate() {
  m_originPrent = object().parent();
  m_home = object().pos();
  m_titleAt = m_title->object().pos();
}

std::string UserBoardCtl::ownName() const {
  const auto* user = ::GameApp::user();
  return user ? user->userName() : "";
}

void UserBoardCtl::onUpdate() {
  if (m_beSeatInMode) return;
  const int seat = app->seatAt(m_index);
  const bool beShow = seat >= 0 && size_t(seat) < app->stakes.seats.size();
  m_container->setActive(beShow);
  if (!beShow) return;
  m_face->picture = m_faces.at(size_t(app->table->m_vIconNo[size_t(seat)]) % m_faces.size());
  SeatState& state = app->seats[size_t(seat)];
  m_face->color = app->stakes.seats[size_t(seat)].folded ? Color{0.5f, 0.5f, 0.5f, 1} : Color{};
  if (m_stateBackCountdown > 0 && (m_stateBackCountdown -= Clock::dt()) <= 0) {
    m_light->setActive(false);
    if (state.action != PLAYER_ACT_FOLD && state.action != PLAYER_ACT_ZEZURARU) state.action = PLAYER_ACT_NONE;
  }
  if (state.action == PLAYER_ACT_NONE || state.action != m_preAction) paint(seat);
  m_time->setEnabled(state.timeLeft > 0);
  m_time->fill = state.timeMax > 0 ? 1 - state.timeLeft / state.timeMax : 1;
}

void UserBoardCtl::paintMoney(const std::string& name, int seat) {
  m_light->setActive(false);
  m_title->object().setPos(m_titleAt);
  m_title->text = name;
  m_title->color = kPlain;
  m_value->color = kMoney;
  if (m_beLockDefaultMoneyText) return;
  const auto& stakes = app->stakes.seats;
  m_value->text = size_t(seat) < stakes.size()
                      ? text::number(app->credits(std::max(stakes[size_t(seat)].money - stakes[size_t(seat)].payed, 0)))
                      : "0";
}

void UserBoardCtl::say(std::string title, std::string value, Color color) {
  m_title->object().setPos(value.empty() ? Vec3{m_titleAt.x, 0, 0} : m_titleAt);
  m_title->text = std::move(title);
  m_value->text = std::move(value);
  m_title->color = m_value->color = color;
}

void UserBoardCtl::paint(int seat) {
  const SeatState& state = app->seats[size_t(seat)];
  const auto icon = size_t(app->table->m_vIconNo[size_t(seat)]), number = size_t(app->table->m_vNameNo[size_t(seat)]);
  const std::string name =
      m_index == 0 ? ownName() : std::string(NAME_ID[icon % NAME_ID.size()][number % NAME_ID[0].size()]);
  const auto credits = [this](int32_t amount) { return text::number(app->credits(amount)); };
  const auto words = [](const char* id) { return LocalizationSystem::GetLocalizedValue(id); };
  m_preAction = state.action;
  if (state.action == PLAYER_ACT_NONE) return paintMoney(name, seat);
  switch (state.action) {
    case PLAYER_ACT_CALL:
      say(words("id_rule_call"), credits(state.call), kCallCheck);
      break;
    case PLAYER_ACT_BET:
      say(words("id_rule_bet_3"), credits(state.call + state.raise), kBetRaise);
      break;
    case PLAYER_ACT_RAISE:
      say(words("id_rule_raise") + " " + credits(state.raise), words("id_rule_call") + " " + credits(state.call),
          kBetRaise);
      break;
    case PLAYER_ACT_FOLD:
      say(words("id_rule_fold"), "", kFold);
      break;
    case PLAYER_ACT_PASS:
      say(words("id_rule_check"), "", kCallCheck);
      break;
    default:
      say(name, words("id_rule_show_hand"), kShowHand);
  }
  m_light->setActive(true);
  const bool beStays = state.action == PLAYER_ACT_FOLD || state.action == PLAYER_ACT_ZEZURARU;
  if (beStays || m_stateBackCountdown <= 0) m_stateBackCountdown = userBoardStateCountdownTime;
  tween::killOn(m_container);
  m_container->setScale({1, 1, 1});
  tween::punch(m_container, {0.14f, 0.14f, 0}, 0.35f, 3, 0.5f);
}

// --- between two hands

void UserBoardCtl::ShowSeatInMode(bool beSeatInMode) {
  if (beSeatInMode && m_beSeatInMode) return;
  m_beSeatInMode = beSeatInMode;
  m_preAction = -1;
  object().setParent(beSeatInMode ? m_swapParent : m_originPrent, Keep::Local);
  object().setPos(beSeatInMode ? Vec3{} : m_home);
  m_container->setActive(beSeatInMode);
  m_time->setEnabled(false);
  if (!beSeatInMode) return;
  if (!app->table) m_face->picture = m_nobody;
  paintMoney(ownName(), app->table ? app->ownSeat() : 0);
}

Routine UserBoardCtl::SwitchSeatInMode() {
  constexpr float kHalf = 0.15f;
  co_await tween::scale(m_container, {0, 0, 1}, kHalf);
  ShowSeatInMode(!m_beSeatInMode);
  co_await tween::scale(m_container, {1, 1, 1}, kHalf);
}

Routine UserBoardCtl::RollUpBrinInMoney(int32_t from, int32_t to) {
  const int32_t unit = app->credits(std::max(app->selectedLevel().m_iBetUnit, 1));
  const float secs = bringInCountdownTime * (std::abs(to - from) < 500 ? 0.5f : 1);
  co_await m_count.count(m_value, from, to, unit, secs, {this, [this] {
    if (!sounds->isSoundPlaying("SD_run_money_big")) sounds->playOn(kMoneyChannel, "SD_run_money_big");
  }});
  sounds->StopSoundByOrder(kMoneyChannel);
}

}  // namespace stud
