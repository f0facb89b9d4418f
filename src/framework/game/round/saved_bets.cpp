#include "framework/game/round/saved_bets.h"

#include "app/main/game_app.h"
#include "app/sound/sound_manager.h"
#include "engine/core/json.h"
#include "engine/service/http.h"
#include "engine/service/store.h"
#include "entry/visit.h"
#include "framework/game/round/bet_board.h"
#include "framework/game/round/bet_seat.h"
#include "net/client/user_client.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(betting::SaveBetBtn)

namespace betting {

SaveBet SaveBet::of(const BetBook::Bets& bets) {
  SaveBet saved;
  for (size_t area = 0; area < bets.size(); ++area) {
    if (bets[area] <= 0) continue;
    saved.BetID.push_back(int32_t(area));
    saved.BetValue.push_back(int32_t(bets[area]));
  }
  return saved;
}

std::string SaveBet::userFolder() {
  const auto* client = GameApp::user();
  // A name is the server's word, and must stay one folder's name.
  return "save/" + (client ? text::replaced(http::escape(client->userName()), "..", "%2E%2E") : "local");
}

std::string SaveBet::gameFolder() {
  const bool isLoaded = ClientNetwork::IsInstanceExist();
  return text::format("{0}/{1}", {userFolder(), isLoaded ? Visit::gameID() : 0});
}

std::string SaveBet::fileOf(int32_t slot) { return text::format("{0}/gamesave{1}.save", {gameFolder(), slot}); }

void SaveBet::write(const std::string& file) { files::keep(file, Json::of(*this).write()); }

std::optional<BetBook::Bets> SaveBet::read(const std::string& file, size_t areas) {
  if (!files::has(file)) return {};
  try {
    SaveBet saved;
    Json::parse(files::read(file)).fill(saved);
    BetBook::Bets bets(areas);
    for (size_t i = 0; i < saved.BetID.size(); ++i) bets.at(size_t(saved.BetID[i])) = std::max(saved.BetValue.at(i), 0);
    if (!saved.BetID.empty()) return bets;
  } catch (const std::exception& e) {
    log::write(log::Warning, text::format("{0} is damaged: {1}", {file, e.what()}));
  }
  return {};
}

void SaveBetBtn::connect(BetSeat& seat, const BetBoard& board) {
  m_seat = &seat;
  connect(board.book, {this, [this, &board](const BetBook::Bets& bets, Ref<Object> from) {
    const Refusal refusal = m_seat->load(bets);
    if (refusal == Refusal::None) board.flyFrom(from, loadFlight);
    return refusal;
  }});
}

void SaveBetBtn::onUpdate() {
  if (m_seat) setOpen(m_seat->isOpen());
  SwitchSaveBtn();
}

void SaveBetBtn::connect(const BetBook& book, Callback<Refusal(const BetBook::Bets&, Ref<Object>)> place) {
  m_book = &book;
  m_place = std::move(place);
  m_file = SaveBet::fileOf(BtnID);
  m_saved = SaveBet::read(m_file, book.bets().size());
}

void SaveBetBtn::setOpen(bool isOpen) {
  for (const auto& face : {FirstSaveObj, LoadObj, ReplaceObj}) face->get<Button>()->interactable = isOpen;
}

void SaveBetBtn::SwitchSaveBtn() {
  const bool hasBets = m_book && m_book->total() > 0;
  FirstSaveObj->setActive(!m_saved);
  LoadObj->setActive(m_saved && !hasBets);
  ReplaceObj->setActive(m_saved && hasBets);
}

void SaveBetBtn::_OnSave() {
  if (!m_book) return;
  if (m_book->total() == 0) return tell("Massage_Hint");
  SaveBet::of(m_book->bets()).write(m_file);
  if (m_saved) tell("Massage_Replace Success");
  m_saved = m_book->bets();
  plexaslib::SoundManager::Instance().PlaySound(_SaveMem);
}

void SaveBetBtn::LoadSave() {
  if (!m_saved || m_book->total() > 0) return;
  const Refusal refusal = m_place(*m_saved, LoadObj);
  if (refusal == Refusal::NotEnoughMoney) tell("Massage_Less Money");
  if (refusal == Refusal::None) plexaslib::SoundManager::Instance().PlaySound(_LoadMem);
}

void SaveBetBtn::tell(std::string_view message) {
  for (const auto& words : Msg->object().find("frame")->children()) words->setActive(words->name == message);
  tween::killOn(Msg);
  Msg->alpha = 1;
  Msg->object().setActive(true);
  tween::fade(Msg, 0, 0.3f).delay(messageTime).onDone({this, &SaveBetBtn::CloseMsg});
}

void SaveBetBtn::CloseMsg() { Msg->object().setActive(false); }

}  // namespace betting
