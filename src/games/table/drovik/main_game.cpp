#include "framework/game/core/ratio_ctrl.h"
#include "games/table/drovik/states.h"

// The sic bo of the tea house: sets its table up for the room.
class Drovik_MainGame : public betting::TableGame {
 public:
  Ref<Drovik_GlobalResource> GlobalResource;
  Ref<Drovik_StateWait> m_stateWait;
  Ref<Drovik_StateBetting> m_stateBetting;
  Ref<Drovik_StatePlay> m_statePlay;
  Ref<Drovik_StateResult> m_stateResult;
  Ref<table::OddsTable> oddsTable;
  Ref<table::LimitsPage> limitsPage;
  FIELDS_ON(TableGame, GlobalResource, m_stateWait, m_stateBetting, m_statePlay, m_stateResult, oddsTable, limitsPage)

 protected:
  Routine setUp() override {
    const Drovik_GlobalResource& hub = *GlobalResource;
    const Drovik_GameData& data = hub.join->data;
    const table::SicBoSpots spots = DrovikProtocol::spots();
    pX_RatioCtrl::Instance().Ratio(data.m_ThemeSetting.m_iMoneyRatio);
    m_stateBetting->clear();
    hub.topBar->CloseHistoryInfoAndBtn();
    hub.betBar->setCoinUnitSent(data.m_ThemeSetting);
    board->setUp(betting::limitsOf(data.m_ThemeSetting, int(spots.size()), [](int area) { return area; }),
                 hub.betBar->kinds());
    book().rules.ignoresPressAtMax = book().rules.doubleNeedsMaxTotal = true;

    std::vector<int32_t> odds = data.m_vecOdds;
    for (int32_t& withStake : odds) --withStake;
    hub.table->SetOdds(spots, odds);
    oddsTable->SetOdds(*hub.table);
    limitsPage->SetBetLimit(*hub.table);

    const int newest = table::entryOf(data.m_vecDiceHistory, 0);
    hub.topBar->_setDiceResult(newest);
    hub._diceController->rest(newest);
    co_return;
  }

  void onInfoClick() override { GlobalResource->topBar->onInfoClick(); }

  Ref<betting::RoundState> stateOf(betting::RoundLink::EM_GAME_STATE stu) const override {
    const Ref<betting::RoundState> states[] = {m_stateWait, m_stateBetting, m_statePlay, m_stateResult};
    return states[stu - GAME_STATE_WAIT];
  }
};

REGISTER_COMPONENT(Drovik_MainGame)
