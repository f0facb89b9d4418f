/*
 * Helpers shared by the lobby's features: a red dot mirrored in the game's list of icons, an
 * unfolding list of game names, checks of the player's balance after platform requests, and
 * conversions of Json lists. The balance helpers only raise a doubt at ClientNetwork; they never
 * set the credit themselves.
 */
#include "lobby/features/feature_parts.h"

#include <algorithm>

#include "app/config/refusal.h"
#include "app/sound/sound_manager.h"
#include "app/top/top_view_model.h"
#include "lobby/bars/in_game_event_manager.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(EventRedDot)
REGISTER_COMPONENT(InfoGameList)

void EventRedDot::show(bool is) {
  m_RedDot->setActive(is);
  InGameEventManager::Instance().SetRedDotShow(m_eventName, is);
}

void EventRedDot::onDestroy() {
  // Otherwise the game's list would keep a dot for an icon that is gone.
  if (InGameEventManager::Exists()) InGameEventManager::Instance().SetRedDotShow(m_eventName, false);
}

static constexpr float kUnfolding = 0.1f;
static constexpr Vec3 kFolded{1, 0, 1};

void InfoGameList::SetGameListText(const std::string& names) {
  m_GameListBtn->setActive(!names.empty());
  m_GameListText->text = names;
}

void InfoGameList::ShowGameList() {
  constexpr Vec2 kFrameBase{80, 18};
  // The frame follows the text but is no wider than the label's room: a text of 500 by 40 in a
  // room of 300 gives a frame of 380 by 58.
  const float room = m_GameListText->object().size().x;
  m_GameListFrameRT->setSize(kFrameBase +
                             Vec2{std::min(m_GameListText->preferred().x, room), m_GameListText->height()});
  m_GameListText->object().setSize({room, m_GameListText->height()});
  m_GameListRoot->setActive(true);
  m_GameListRoot->setScale(kFolded);
  tween::killOn(m_GameListRoot);
  tween::scale(m_GameListRoot, {1, 1, 1}, kUnfolding);
}

void InfoGameList::HideGameList() {
  tween::killOn(m_GameListRoot);
  // The list stays active while it folds and is hidden only at the end.
  tween::scale(m_GameListRoot, kFolded, kUnfolding).onDone({this, [this] { m_GameListRoot->setActive(false); }});
}

void checkBalance(const Json& reply) {
  const auto& user = ClientNetwork::Instance().m_userClient;
  // A reply without "Coin" says nothing about the balance, and before there is a user client there
  // is nothing to compare.
  if (user && reply["Asset"].has("Coin") && reply["Asset"]["Coin"].whole() != user->money())
    ClientNetwork::doubtCredit();
}

void askIfLost(const Vyrn::Asked& asked) {
  if (!asked.answered()) ClientNetwork::doubtCredit();
}

void tellFailure(const Vyrn::Asked& asked, Callback<void()> ok) {
  // Included here, so callers need not ask for the balance themselves. An answered request shows
  // its code, a lost one its status.
  askIfLost(asked);
  TopViewModel::Tell(asked.answered() ? refusalText(text::format("Error Code : {0}", {asked.code()}), asked.code())
                                      : refusalText(asked.status()),
                     std::move(ok));
}

void playEffect(Ref<Sound> clip) { plexaslib::SoundManager::Instance().PlaySound(clip); }

void replay(Object& effect) {
  // Activating an object that is already active would not restart it, so it is switched off first.
  effect.setActive(false);
  effect.setActive(true);
}

std::string joined(const std::vector<std::string>& words) {
  std::string all;
  // The comma comes only between two words that are not empty: "a", "", "b" give "a, b".
  for (const std::string& word : words) all += all.empty() || word.empty() ? word : ", " + word;
  return all;
}

std::vector<Json> itemsOf(const Json& many) {
  std::vector<Json> all;
  // An object yields its values without their keys; null, a number or a text yields an empty
  // vector.
  if (many.kind() != Json::List && many.kind() != Json::Object) return all;
  for (int i = 0; i < many.count(); ++i) all.push_back(many.at(i));
  return all;
}

std::vector<std::string> textsOf(const Json& list) {
  std::vector<std::string> all;
  for (const Json& item : itemsOf(list)) all.push_back(item.text());
  return all;
}
