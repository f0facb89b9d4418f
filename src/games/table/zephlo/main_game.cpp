#include "app/text/localization_system.h"
#include "engine/service/store.h"
#include "entry/visit.h"
#include "framework/game/core/ratio_ctrl.h"
#include "games/table/zephlo/states.h"

// The sic bo of the roof bar, and the same with a dealer: chooses the theme and sets the table up for the room.
class Zephlo_MainGame : public betting::TableGame {
 public:
  Ref<Zephlo_GlobalResource> GlobalResource;
  Ref<Zephlo_StateWait> m_stateWait;
  Ref<Zephlo_StateBetting> m_stateBetting;
  Ref<Zephlo_StatePlay> m_statePlay;
  Ref<Zephlo_StateResult> m_stateResult;
  Ref<betting::BetBar> m_betBarMgr;
  Ref<table::OddsTable> oddsTable;
  Ref<table::LimitsPage> limitsPage;
  Ref<Label> m_txtMinMaxTotalBet;
  Ref<Toggle> m_btnSocial;

  void onSocial();
  FIELDS_ON(TableGame, GlobalResource, m_stateWait, m_stateBetting, m_statePlay, m_stateResult, m_betBarMgr, oddsTable,
            limitsPage, m_txtMinMaxTotalBet, m_btnSocial)
  METHODS(onSocial)

 protected:
  void onStart() override;
  Routine setUp() override;
  void onInfoClick() override { GlobalResource->topBar->onInfoClick(); }
  Ref<betting::RoundState> stateOf(betting::RoundLink::EM_GAME_STATE stu) const override {
    return std::array<Ref<betting::RoundState>, 4>{m_stateWait, m_stateBetting, m_statePlay, m_stateResult}.at(
        size_t(stu - GAME_STATE_WAIT));
  }

 private:
  void setUpTable();
  static void MoveOldFile(int32_t slot);
};

REGISTER_COMPONENT(Zephlo_MainGame)

void Zephlo_MainGame::onStart() {
  const Zephlo_GlobalResource& hub = *GlobalResource;
  using enum betting::BarStatus;
  m_betBarMgr->looks[size_t(CONFIRM)] = m_betBarMgr->looks[size_t(SPIN)] = {-1, 0, -1, 0, 0, -1};
  m_betBarMgr->setStatus(UNREBET);
  hub.ThemeCtrl->marvosk->StartCount = {m_stateBetting.get(), &Zephlo_StateBetting::StartCount};
  hub.ThemeCtrl->SetThemeByGameId(Visit::gameID());
  join->dgBetting.add({hub.topBar->history.get(), &Zephlo_HistoryControl::RefreshHisInfoData});
  TableGame::onStart();
}

Routine Zephlo_MainGame::setUp() {
  const Zephlo_GlobalResource& hub = *GlobalResource;
  const int newest = table::entryOf(hub.join->data.m_vecDiceHistory, 0);
  setUpTable();
  for (const auto& slot : m_stateBetting->m_SaveBtn) MoveOldFile(slot->BtnID);
  m_stateBetting->setUp();
  m_stateBetting->m_btnAuto->on = false;
  m_btnSocial->interactable = true;
  hub.topBar->_setDiceResult(newest, false);
  hub.topBar->history->RefreshHisInfoData();
  hub._diceController->rest(newest);
  hub.lucky->clear();
  if (const auto dealer = hub.ThemeCtrl->dealer()) dealer->rest();
  co_return;
}

void Zephlo_MainGame::setUpTable() {
  using P = ZephloProtocol;
  const Zephlo_GlobalResource& hub = *GlobalResource;
  const Zephlo_GameData& data = hub.join->data;
  std::vector<int32_t> levels = data.m_ThemeSetting.m_vec_iBetLevel;
  if (!levels.empty()) levels.pop_back();  // the last one has no chip
  m_betBarMgr->worth = data.m_ThemeSetting.m_iMoneyRatio;
  pX_RatioCtrl::Instance().Ratio(data.m_ThemeSetting.m_iMoneyRatio);
  m_betBarMgr->setCoinUnitSent(levels);
  board->setUp(betting::limitsOf(data.m_ThemeSetting, int(hub.areas()), &P::limitClassOf), m_betBarMgr->kinds());
  book().rules.doubleNeedsMaxTotal = true;
  hub.table->SetOdds(P::spots(), data.m_vecOdds);
  for (size_t id = 0; id < hub.areas(); ++id) hub.area(id).makeRoomFor(hub.table->spots[id]);
  oddsTable->SetOdds(*hub.table);
  limitsPage->SetBetLimit(*hub.table);
  m_txtMinMaxTotalBet->text = text::format(
      "{0} {1} {2} - {3}", {hub.ThemeCtrl->GetGameName(), LocalizationSystem::GetLocalizedValue("id_limits"),
                            betting::shortAmount(book().limits.minOf(P::BET_ID_SMALL)),
                            betting::shortAmount(book().limits.maxOf(P::BET_ID_BIG))});
}

// Once all entries of the first theme shared one file.
void Zephlo_MainGame::MoveOldFile(int32_t slot) {
  const std::string folder = betting::SaveBet::userFolder(), name = text::format("/gamesave{0}.save", {slot});
  if (!files::has(folder + name)) return;
  for (const char* id : {"/3838", "/3840", "/3841", "/3842"})
    files::keep(folder + id + name, files::read(folder + name));
  files::remove(folder + name);
}

void Zephlo_MainGame::onSocial() {
  SndMgr->Play(m_btnSocial->on ? "_SocialOn" : "_SocialOff");
  for (size_t id = 0; id < GlobalResource->areas(); ++id)
    GlobalResource->area(id).m_OtherPlayerBetCoinRoot->object().setActive(m_btnSocial->on);
}
